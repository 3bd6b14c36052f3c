import { manifestoNativo } from './construcao.web';

let desvioMs: number | null = null;

/** Puts the browser phone's clock ahead, or behind. As on a phone, that moves its dates, and not its timers. */
function errarRelogio(ms: number): void {
  if (desvioMs === null) {
    const Certa = Date;
    const agora = () => Certa.now() + (desvioMs ?? 0);
    globalThis.Date = new Proxy(Certa, {
      construct: (_, dados, classe) => Reflect.construct(Certa, dados.length ? dados : [agora()], classe),
      get: (_, nome) => (nome === 'now' ? agora : Reflect.get(Certa, nome)),
    });
  }
  desvioMs = ms;
}

// A test calls it on an open phone; one that opens finds its clock in the manifest.
Object.assign(globalThis, { errarRelogio });
const doManifesto = JSON.parse(manifestoNativo() ?? '{}').extra?.desvioDoRelogioMs;
if (doManifesto) errarRelogio(doManifesto);
