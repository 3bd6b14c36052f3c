import { metadeDe } from '@/shell/metades';
import { getActiveLang, translate } from '@/shell/traducao';

/** A finding or an advice in the reader's language; what we don't know stays as it comes. */
export function lerAchado(dito: string): string {
  if (getActiveLang() === 'pt') return dito;
  const conhecido = Object.entries(metadeDe('pt')?.achados ?? {}).find(([, pt]) => pt === dito);
  return conhecido ? translate(getActiveLang(), `achados.${conhecido[0]}`) : dito;
}
