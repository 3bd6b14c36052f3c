/*
 * Plays the phone's notices in a browser page. Scheduled notices are only stored as a list under
 * one key: no timer here fires them. Arriving ones come from the server's event stream or from the
 * console through `receber`, which tells the `aReceber` listeners first and the `ouvintes` only if
 * the person opens the panel's notice. The stream isn't opened until `tokenDePush` is first
 * called, so no server notice arrives before that.
 */
import type { AvisoAgendado, AvisoTocado, PermissaoDeAvisos } from './avisos.tipos';
import { lembrar, painel, telefone } from './telefone.web';

/**
 * The browser phone's notices. Scheduled ones are kept in the origin's storage (`avisos.agendados()` reads them);
 * `avisos.receber(...)` lets one arrive, to be tapped or not, as the server's do. The address `/?aviso={"id":…,"data":{…}}` opens the app
 * as a tapped notice would.
 */
const CHAVE = 'avisos';
const ouvintes = new Set<(aviso: AvisoTocado) => void>();
const aReceber = new Set<(data: AvisoTocado['data']) => void>();

/**
 * The list passes through JSON, so a `quando.data` stored as a `Date` comes back as an ISO string.
 */
function agendados(): AvisoAgendado[] {
  return JSON.parse(localStorage.getItem(CHAVE) ?? '[]');
}

function guardar(lista: AvisoAgendado[]): void {
  localStorage.setItem(CHAVE, JSON.stringify(lista));
}

function tocar(aviso: AvisoTocado): void {
  for (const ouvinte of ouvintes) ouvinte(aviso);
}

async function receber(aviso: AvisoTocado & { titulo: string; corpo?: string }): Promise<void> {
  // These listeners hear of the notice before the panel is answered, so a dismissed one still
  // counts as received.
  for (const ouvinte of aReceber) ouvinte(aviso.data);
  const abrir = await painel(aviso.titulo, aviso.corpo ?? '', [
    { rotulo: 'Abrir', valor: true },
    { rotulo: 'Dispensar', valor: false },
  ]);
  if (abrir) tocar({ id: aviso.id, data: aviso.data });
}

declare global {
  var avisos: { agendados: typeof agendados; receber: typeof receber; tocar: typeof tocar };
}
globalThis.avisos = { agendados, receber, tocar };

export function mostrarAvisosComAppAberta(): void {}

export async function permissaoDeAvisos(): Promise<PermissaoDeAvisos> {
  return telefone.permissaoDeAvisos;
}

export async function pedirPermissaoDeAvisos(): Promise<PermissaoDeAvisos> {
  // The person is asked only once: after an answer, `denied` is returned as it stands, without a
  // new panel.
  if (telefone.permissaoDeAvisos === 'undetermined') {
    telefone.permissaoDeAvisos = await painel<PermissaoDeAvisos>('Avisos', 'A app pode enviar-te avisos?', [
      { rotulo: 'Permitir', valor: 'granted' },
      { rotulo: 'Não permitir', valor: 'denied' },
    ]);
    lembrar();
  }
  return telefone.permissaoDeAvisos;
}

export async function criarCanal(_id: string, _nome: string): Promise<void> {}

export async function agendarAviso(aviso: AvisoAgendado): Promise<void> {
  // An `id` is kept once: scheduling it again drops the old entry and puts the new one at the end.
  guardar([...agendados().filter((a) => a.id !== aviso.id), aviso]);
}

export async function cancelarAviso(id: string): Promise<void> {
  guardar(agendados().filter((a) => a.id !== id));
}

/**
 * Holds the promise rather than its result, so that calls made while the stream is still opening
 * share one connection.
 */
let aEscuta: Promise<unknown> | undefined;

/** The development server stands in for the push service. After a failure the browser connects again by itself. */
function escutarOServidor(): Promise<unknown> {
  const canal = new EventSource('/_avisos');
  canal.onmessage = ({ data }) => void receber(JSON.parse(data));
  // An error resolves the promise too; otherwise a server that is down would leave `tokenDePush`
  // waiting.
  return new Promise((seguir) => Object.assign(canal, { onopen: seguir, onerror: seguir }));
}

export async function tokenDePush(_projectId: string): Promise<string | null> {
  aEscuta ??= escutarOServidor();
  await aEscuta;
  return `navegador:${location.hostname}`;
}

export function aoTocarAviso(tratar: (aviso: AvisoTocado) => void): () => void {
  ouvintes.add(tratar);
  return () => ouvintes.delete(tratar);
}

export function aoReceberAviso(tratar: (data: AvisoTocado['data']) => void): () => void {
  aReceber.add(tratar);
  return () => aReceber.delete(tratar);
}

export async function ultimoAvisoTocado(): Promise<AvisoTocado | null> {
  const texto = new URLSearchParams(location.search).get('aviso');
  return texto ? JSON.parse(texto) : null;
}
