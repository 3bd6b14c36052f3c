import { useState } from 'react';
import { marcarFotoMudada, versaoFoto } from './foto';

/** Which version of a picture to show, and whether there is one: unknown until it has loaded. */
export function useVersaoDaFoto() {
  const [versao, setVersao] = useState(versaoFoto);
  const [existe, saber] = useState<boolean>();
  /** After a new picture was sent, or the picture removed: every screen fetches it anew. */
  const mudou = (ha: boolean) => {
    marcarFotoMudada();
    setVersao(versaoFoto());
    saber(ha);
  };
  return { versao, existe, saber, mudou };
}
