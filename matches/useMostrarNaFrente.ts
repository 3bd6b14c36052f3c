import { useNavigation } from 'expo-router';
import { recarregarAVista } from '@/shell/carregar';

/** After a change. Whoever left the screen while it was under way is on one that read how things were before. */
export function useMostrarNaFrente(): () => void {
  const navegacao = useNavigation();
  return () => {
    if (!navegacao.isFocused()) void recarregarAVista();
  };
}
