import { useTheme } from '@/shell/tema';
import { VEREDICTO_COR } from '@/ui/constantes';

/** Text that tells a state by its colour; on a light background the usual ones are too pale to read. */
export function useCoresDeEstado(): Record<'bom' | 'aviso' | 'mau', string> {
  const { theme, tokens } = useTheme();
  if (theme === 'light') return { bom: tokens.success, aviso: '#8A5B00', mau: tokens.danger };
  return { bom: VEREDICTO_COR.bom, aviso: VEREDICTO_COR.aceitavel, mau: VEREDICTO_COR.mau };
}
