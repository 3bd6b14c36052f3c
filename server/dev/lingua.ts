import { AsyncLocalStorage } from 'node:async_hooks';
import type { IncomingMessage } from 'node:http';
import type { Lang } from '@/shell/traducao';

export const LINGUAS: readonly Lang[] = ['pt', 'en'];

/** The language chosen on the start page, else the first of the browser's that the page speaks. */
export function linguaDe({ headers }: IncomingMessage, { searchParams }: URL): Lang {
  const guardada = /(?:^|; )lingua=(\w+)/.exec(headers.cookie ?? '')?.[1];
  const doBrowser = (headers['accept-language'] ?? '').split(',').map((l) => l.trim().slice(0, 2).toLowerCase());
  const pedidas = [searchParams.get('lingua'), guardada, ...doBrowser];
  return pedidas.flatMap((pedida) => LINGUAS.filter((l) => l === pedida))[0] ?? 'en';
}

const aEscrever = new AsyncLocalStorage<Lang>();

/** Makes one of the server's own pages in a language: all that `dizer` says until it is done is in that one. */
export const emLingua = <T>(lingua: Lang, fazer: () => T): T => aEscrever.run(lingua, fazer);

export const linguaDaPagina = (): Lang => aEscrever.getStore() ?? 'pt';

/** What a page of the server's own says. Labels that are made when a file loads don't know the page's language yet. */
export const dizer = (pt: string, en: string): string => (linguaDaPagina() === 'en' ? en : pt);

/** How far a record has come, by the word that the server stores. */
const ESTADOS: Record<string, string> = {
  pendente: 'pending',
  aceite: 'accepted',
  recusado: 'refused',
  declinado: 'declined',
  recusada: 'refused',
  rejeitado: 'refused',
  rejeitada: 'refused',
  terminada: 'ended',
  retirado: 'removed',
  aprovada: 'approved',
  desconhecido: 'unknown',
};

export const dizerEstado = (estado: unknown): string =>
  dizer(String(estado), ESTADOS[String(estado)] ?? String(estado));
