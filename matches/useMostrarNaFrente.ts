import { useNavigation } from 'expo-router';
import { recarregarAVista } from '@/shell/carregar';

/** To be called after a change: whoever left the screen meanwhile is on one that read how things were before. */
export function useMostrarNaFrente(): () => void {
  const navegacao = useNavigation();
  return () => {
    if (!navegacao.isFocused()) void recarregarAVista();
  };
}
