import { nomeDoServidor } from './nomeDoServidor';

export const nomeDoProtocolo = (chave: string, label: string): string =>
  nomeDoServidor(`atletaAvaliacao.protocolo_${chave}`, label);
