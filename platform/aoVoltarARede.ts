import { aoMudarRede } from './rede';

/** Calls `tratar` each time the phone gets a network after it had none. */
export function aoVoltarARede(tratar: () => void): () => void {
  let tinha = true;
  return aoMudarRede((tem) => {
    const voltou = tem && !tinha;
    tinha = tem;
    if (voltou) tratar();
  });
}
