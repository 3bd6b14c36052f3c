import { eDaApi, entregar } from '@/data/api/cliente';
import { PermanentError, type Sender, TransientError, UnreachedError } from './OfflineQueue';

interface Definicoes {
  apiBaseUrl: string;
  authToken: string;
  timeoutMs?: number;
  request?: (url: string, opcoes: RequestInit) => Promise<Pick<Response, 'status' | 'text'>>;
}

/** Sends the operations of a queue. A login that has expired is left for the rest of the app to notice. */
export function createHttpSender({ apiBaseUrl, authToken, timeoutMs = 10_000, request }: Definicoes): Sender {
  const headers = {
    'Content-Type': 'application/json',
    Accept: 'application/json',
    Authorization: `Bearer ${authToken}`,
  };
  // An expired token never works again, and each further try that met an overloaded server would use up an attempt.
  let expirou = false;
  return async ({ endpoint, method, body }) => {
    if (expirou) throw new UnreachedError('HTTP 401');
    const pedir = async (signal: AbortSignal) => {
      const opcoes = { method, headers, body: body && JSON.stringify(body), signal };
      const resposta = await (request ?? fetch)(apiBaseUrl + endpoint, opcoes);
      return { status: resposta.status, texto: await resposta.text() };
    };
    const { status, texto } = await entregar(authToken, timeoutMs, pedir, (erro) => erro).catch((erro: Error) => {
      throw new UnreachedError(`rede: ${erro.message}`);
    });
    if (!eDaApi(texto)) throw new UnreachedError('rede: a resposta não é do serviço');
    if (status >= 200 && status < 300) return;
    expirou = status === 401;
    if (expirou) throw new UnreachedError('HTTP 401');
    const Falha = status === 408 || status === 429 || status >= 500 ? TransientError : PermanentError;
    throw new Falha(`HTTP ${status}`);
  };
}
