import { aoMudarAuth, getAuth } from '@/data/api';
import { apagarDescargas } from '@/platform/descargas';
import { largarDocumento } from '@/platform/documentos';

function apagarCopias(): void {
  for (const apagar of [apagarDescargas, largarDocumento]) {
    try {
      apagar();
    } catch {
      // It must not keep the app from starting; the next start tries again.
    }
  }
}

/** Deletes the downloaded and the picked documents: now, and whenever a session ends until the result is called. */
export function vigiarCopias(): () => void {
  apagarCopias();
  return aoMudarAuth(() => void getAuth().then((auth) => auth || apagarCopias(), apagarCopias));
}
