import { useNavigation } from 'expo-router';
import { useNavegar } from './navegar';

/** Goes back after a request. Whoever left the screen while it was under way is not sent one screen further. */
export function useVoltarDaqui(): () => void {
  const navegacao = useNavigation();
  const { voltar } = useNavegar();
  return () => {
    if (navegacao.isFocused()) voltar();
  };
}
