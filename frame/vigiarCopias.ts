import { aoMudarAuth, getAuth } from '@/data/api';
import { clipesPorEnviar } from '@/data/clipes';
import { aoSairemAtletas } from '@/data/store';
import { apagarDescargas } from '@/platform/descargas';
import { largarDocumento } from '@/platform/documentos';
import { arrumarVideos, esvaziarSeletor } from '@/platform/videos';

/** At a start a clip that was being filmed when the app was ended stays, so that the person finds it again. */
const NO_INICIO = [apagarDescargas, largarDocumento, arrumarVideos];
/** When somebody signs out, the chosen clips stay: one may still be on its way, and its screen deletes it. */
const COM_O_LOGIN = [apagarDescargas, largarDocumento, esvaziarSeletor];

function apagarCopias(copias: readonly (() => void)[]): void {
  for (const apagar of copias) {
    try {
      apagar();
    } catch {
      // What can't be deleted must not keep the app from starting; the next start tries again.
    }
  }
}

/**
 * Deletes the app's copies of papers, photos and clips: now, and whenever a sign-in ends until the result is called.
 */
export function vigiarCopias(): () => void {
  apagarCopias(NO_INICIO);
  const acabou = () => apagarCopias(COM_O_LOGIN);
  const parar = [
    aoMudarAuth(() => void getAuth().then((auth) => auth || acabou(), acabou)),
    // The clips of a child who has left the phone go with the child.
    aoSairemAtletas(() => void clipesPorEnviar().catch(() => {})),
  ];
  return () => {
    for (const um of parar) um();
  };
}
