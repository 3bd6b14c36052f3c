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
