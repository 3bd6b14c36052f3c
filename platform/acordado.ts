import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** Keeps the display on until the returned function is called. A phone that can't do so plays all the same. */
export function manterAcordado(etiqueta: string): () => void {
  activateKeepAwakeAsync(etiqueta).catch(() => {});
  return () => void deactivateKeepAwake(etiqueta).catch(() => {});
}
