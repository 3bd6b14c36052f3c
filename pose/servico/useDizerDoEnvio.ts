import { useNavigation } from 'expo-router';
import { useState } from 'react';
import { vezDoLogin } from '@/data/api/auth';
import { appAlert } from '@/ui';

/**
 * Gives what tells why a clip could not be sent: in the screen's own line or, since sending takes minutes, in an alert
 * to who has left the screen meanwhile. Signing out cuts the sending off, and says nothing.
 */
export function useDizerDoEnvio(titulo: string, naLinha: (erro: string) => void): (erro: string) => void {
  const navegacao = useNavigation();
  const [vez] = useState(vezDoLogin);
  return (erro) => {
    if (navegacao.isFocused()) naLinha(erro);
    else if (vez === vezDoLogin()) appAlert(titulo, erro);
  };
}
