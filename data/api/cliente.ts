import { criarAudiencia } from '@/data/criarAudiencia';
import { PRODUTO } from '@/data/produto';
import { VERSAO_APP } from '@/platform/construcao';
import { enviarFormulario } from '@/platform/envio';
import type { Parte } from '@/platform/envio.tipos';
import { API_BASE } from './ambiente';
import { getAuth } from './auth';

type Metodo = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

const SEM_LIGACAO = 'Sem ligação ao servidor. Verifica a internet.';
const SESSAO_EXPIRADA = 'Sessão inválida ou expirada.';

/** A request that hangs would hold the only sync slot for ever. */
export const LIMITE_MS = 20_000;
export const LIMITE_LONGO_MS = 120_000;

/**
 * What every server call fails with: a message for the person. Without `status` no usable answer came, and work that
 * must arrive is kept for a later try; with one, the server refused.
 */
export class ApiError extends Error {
  constructor(
    message: string,
    readonly status?: number,
    readonly body?: Record<string, unknown>,
    /** False for the page of a proxy or a login portal, whose status says nothing about the server's records. */
    readonly daApi = false,
  ) {
    super(message);
  }
}

export const semLigacao = () => new ApiError(SEM_LIGACAO);
export const semLogin = (mensagem: string) => new ApiError(mensagem, undefined, undefined, true);
export const loginExpirado = () => semLogin(`${SESSAO_EXPIRADA} Inicia sessão de novo.`);

/** True when no usable answer came: for want of a network, or because a Wi-Fi's login page answered. */
export const faltaRede = (erro: unknown) => erro instanceof ApiError && erro.message === SEM_LIGACAO;

/** True when the server itself says that it no longer knows the sign-in, or there is none left to ask with. */
export const loginMorto = (erro: unknown) => erro instanceof ApiError && erro.status === undefined && erro.daApi;

/** True when the server itself says that the record is gone. */
export const jaNaoExiste = (erro: unknown) => erro instanceof ApiError && erro.status === 404 && erro.daApi;

/** True when the server itself says that the record is gone, or isn't this account's to see. */
export const semAcesso = (erro: unknown) =>
  erro instanceof ApiError && erro.daApi && (erro.status === 403 || erro.status === 404);

/** True when the server itself refused what was typed, like a code that nobody has. */
export const recusouOEscrito = (erro: unknown) =>
  erro instanceof ApiError && erro.daApi && (erro.status === 404 || erro.status === 422);

/** Statuses that ask for another try; they say nothing about the records. */
const TENTAR_DE_NOVO = [408, 425, 429];

/** Whether the service itself refused for good, so that asking again would get the same answer. */
export const recusouDeVez = (erro: unknown): boolean =>
  erro instanceof ApiError &&
  erro.daApi &&
  erro.status !== undefined &&
  erro.status >= 400 &&
  erro.status < 500 &&
  !TENTAR_DE_NOVO.includes(erro.status);

type AoExpirar = (token: string) => void;
let aoExpirar: AoExpirar | null = null;

/** Installs what runs when the server no longer knows the stored sign-in; null removes it. */
export function setUnauthorizedHandler(tratar: AoExpirar | null): void {
  aoExpirar = tratar;
}

const apagadas = criarAudiencia<[conta: number]>();

/**
 * Calls its listener when the server says that an account was deleted which is, or was, signed in on this phone. It may
 * be called again while the listener is at work.
 */
export const aoApagaremConta = apagadas.ouvir;

/**
 * Hears that the server refused a token. An older sign-in's token says nothing about whoever is signed in now, and the
 * number of a deleted account counts only where it fits the token's sign-in.
 */
async function loginRecusado(token: string | undefined, corpo: unknown): Promise<void> {
  if (!token) return;
  const auth = await getAuth().catch(() => null);
  const atual = auth?.token === token;
  const { conta_eliminada: conta } = (corpo ?? {}) as { conta_eliminada?: unknown };
  if (typeof conta === 'number' && atual === (conta === auth?.user.id)) apagadas.avisar(conta);
  else if (atual) aoExpirar?.(token);
}

const emCurso = new Map<AbortController, string | undefined>();

/** Cuts the requests of a sign-in that has ended; to their callers they were not delivered. */
export function cortarPedidos(token: string): void {
  for (const [controlo, deQuem] of emCurso) if (deQuem === token) controlo.abort();
}

/** Waits for the whole reply, up to the limit. */
export async function entregar<R>(
  token: string | undefined,
  limiteMs: number,
  pedir: (sinal: AbortSignal) => Promise<R>,
  traduzir: (erro: unknown) => unknown = semLigacao,
): Promise<R> {
  const controlo = new AbortController();
  const relogio = setTimeout(() => controlo.abort(), limiteMs);
  emCurso.set(controlo, token);
  try {
    const resposta = await pedir(controlo.signal);
    // On Android a body that is cut short ends as if it were whole.
    if (controlo.signal.aborted) throw semLigacao();
    return resposta;
  } catch (erro) {
    throw controlo.signal.aborted ? semLigacao() : traduzir(erro);
  } finally {
    clearTimeout(relogio);
    emCurso.delete(controlo);
  }
}

/** An empty text is an empty record; undefined is a text that the API did not write. */
export function lerJson(texto: string): unknown {
  if (!texto.trim()) return {};
  try {
    return JSON.parse(texto) ?? {};
  } catch {
    return undefined;
  }
}

/** False for the page of a proxy or of a Wi-Fi's login. */
export const eDaApi = (texto: string): boolean => lerJson(texto) !== undefined;

const mensagemDe = (corpo: unknown): string | undefined => {
  const { message } = (corpo ?? {}) as { message?: unknown };
  return typeof message === 'string' && message ? message : undefined;
};

export const correuBem = (status: number) => status >= 200 && status < 300;

/** One JSON request: the parsed reply, or an `ApiError`. */
export async function req<R = unknown>(
  path: string,
  method: Metodo = 'GET',
  body?: unknown,
  token?: string,
  limiteMs = LIMITE_MS,
): Promise<R> {
  const headers: Record<string, string> = {
    'Content-Type': 'application/json',
    Accept: 'application/json',
    'X-Client': 'android',
    'X-Client-Version': VERSAO_APP,
    'X-Produto': PRODUTO.id,
  };
  if (token) headers.Authorization = `Bearer ${token}`;
  const { status, texto } = await entregar(token, limiteMs, async (signal) => {
    const opcoes: RequestInit = { method, headers, cache: 'no-store', signal };
    if (body !== undefined) opcoes.body = JSON.stringify(body);
    const resposta = await fetch(API_BASE + path, opcoes);
    return { status: resposta.status, texto: await resposta.text() };
  });
  const corpo = lerJson(texto);
  // Without a token no login has expired: it is a password that was refused.
  if (status === 401 && (token || !mensagemDe(corpo))) {
    await loginRecusado(token, corpo);
    throw loginExpirado();
  }
  if (!correuBem(status)) {
    const recusa = (corpo ?? {}) as Record<string, unknown>;
    throw new ApiError(mensagemDe(corpo) ?? `Erro ${status}`, status, recusa, corpo !== undefined);
  }
  // A Wi-Fi login page answers 200 to everything; nothing may count as delivered because of it.
  if (corpo === undefined) throw semLigacao();
  // A GET is always answered with a body; without one, on Android, the connection broke after the headers.
  if (method === 'GET' && !texto.trim()) throw semLigacao();
  return corpo as R;
}

/** The caller for endpoints without a function of their own. */
export const apiCall =
  (token: string) =>
  <R = unknown>(path: string, { method = 'GET', body }: { method?: Metodo; body?: unknown } = {}) =>
    req<R>(path, method, body, token);

interface OpcoesDoEnvio {
  /** The text for a refusal without a `message`. */
  recusa?: (status: number, corpo: unknown) => string;
  comProduto?: boolean;
  limiteMs?: number;
  /** The video of a telestration reports every refusal as it comes, also that of an expired sign-in. */
  recusasComoVem?: boolean;
}

/** One form with files. Its refusals carry neither `status` nor `body`. */
export async function enviar<R = void>(
  token: string,
  path: string,
  partes: readonly Parte[],
  { recusa = (s) => `Erro ${s}`, comProduto, limiteMs = LIMITE_LONGO_MS, recusasComoVem }: OpcoesDoEnvio = {},
): Promise<R> {
  const cabecalhos: Record<string, string> = { Accept: 'application/json', Authorization: `Bearer ${token}` };
  if (comProduto) cabecalhos['X-Produto'] = PRODUTO.id;
  const { status, texto } = await entregar(token, limiteMs, (sinal) =>
    enviarFormulario(API_BASE + path, cabecalhos, partes, sinal),
  );
  const corpo = lerJson(texto);
  if (status === 401 && !recusasComoVem) {
    await loginRecusado(token, corpo);
    throw new ApiError(SESSAO_EXPIRADA);
  }
  if (!correuBem(status)) throw new ApiError(mensagemDe(corpo) ?? recusa(status, corpo));
  if (corpo === undefined) throw semLigacao();
  return corpo as R;
}
