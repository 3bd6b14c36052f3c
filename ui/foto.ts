import type { ImageProps } from 'react-native';

let versao = Date.now();

/** Stands in the addresses of photos, so that a changed photo is fetched anew instead of coming from the cache. */
export const versaoFoto = (): number => versao;

export function marcarFotoMudada(): void {
  // Two changes within a millisecond still need two addresses.
  versao = Math.max(Date.now(), versao + 1);
}

export interface FotoProps extends Omit<ImageProps, 'source' | 'onError'> {
  uri: string;
  token: string;
  /** For a picture that may be withdrawn: Android would keep it on disk, and show it again without asking. */
  soEmMemoria?: boolean;
  onError?: () => void;
}
