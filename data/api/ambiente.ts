import { EXTRA } from '@/data/produto';

export interface TempoReal {
  /** The channel's application key. */
  key: string;
  host: string;
  port: number;
  scheme: 'https' | 'http';
}

const pagina = process.env.EXPO_OS === 'web' ? globalThis.location?.origin : undefined;

/** The browser app is served by the same host as the API, so that each host name is a phone of its own. */
export const API_BASE: string = pagina ? `${pagina}/api` : String(EXTRA.apiBase ?? '');

const tempoReal = EXTRA.tempoReal as TempoReal | undefined;

/** Null in a build without a real-time channel. */
export const REVERB_CONFIG: TempoReal | null = tempoReal?.key && tempoReal.host ? tempoReal : null;
