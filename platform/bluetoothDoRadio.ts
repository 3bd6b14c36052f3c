/*
 * Imitates the Bluetooth host and guest by sending orders over a line to a radio. `criarLinha`
 * numbers each order and settles its promise when the answer with that number comes; other
 * messages go to `contar`, which hands them to the listeners of their `tipo`. The module and each
 * manager have a line and listeners of their own. A line that ends by itself is told as signals
 * too, an MTU of 0 for the host and `caiu` for the guest, so callers need no separate path for it.
 */
import type { Bluetooth, GestorBle, OrvelBlePeripheral, Subscricao } from './bluetooth.tipos';
import type { AbrirFio, Ordem, Resposta, Sinal } from './radio.tipos';

type Ouvinte = (sinal: Sinal) => void;
type De<T> = Extract<Sinal, { tipo: T }>;

function criarSinais() {
  const ouvintes = new Set<Ouvinte>();
  return {
    contar(sinal: Sinal): void {
      // The copy fixes who hears this signal: a listener added meanwhile waits for the next one.
      for (const ouvinte of [...ouvintes]) ouvinte(sinal);
    },
    ouvir<T extends Sinal['tipo']>(tipo: T, ouvinte: (sinal: De<T>) => void): Subscricao {
      const seForDoTipo: Ouvinte = (sinal) => sinal.tipo === tipo && ouvinte(sinal as De<T>);
      ouvintes.add(seForDoTipo);
      return { remove: () => void ouvintes.delete(seForDoTipo) };
    },
  };
}

/** Requests and their answers over a line that opens when it is first needed, and again after it has ended. */
function criarLinha(abrir: AbrirFio, contar: Ouvinte, aoPartir: () => void) {
  const porResponder = new Map<number, (resposta: Resposta) => void>();
  let fio: ReturnType<AbrirFio> | null = null;
  let ultimo = 0;

  // `fio` is cleared first, so the old line's own report of its end is ignored. Each waiting
  // request is then rejected as cancelled instead of hanging.
  function fechar(): void {
    fio?.fechar();
    fio = null;
    for (const responder of [...porResponder.values()]) responder({ erro: { message: 'Operation was cancelled' } });
  }

  // `abrir` must not call back before it returns, since both callbacks read `este`. Comparing it
  // with `fio` drops whatever a closed or replaced line still says.
  function abrirFio() {
    const este = abrir(
      (sinal) => {
        if (fio !== este) return;
        if (sinal.tipo === 'resposta') porResponder.get(sinal.n)?.(sinal);
        else contar(sinal);
      },
      () => {
        if (fio !== este) return;
        fechar();
        aoPartir();
      },
    );
    return este;
  }

  const pedir = (ordem: Ordem) =>
    new Promise<number | undefined>((resolve, reject) => {
      // Numbers go on rising across reopened lines: if the last request on one line was 3, the
      // first on the next is 4, so no answer can settle the wrong promise.
      const n = ++ultimo;
      porResponder.set(n, ({ valor, erro }) => {
        porResponder.delete(n);
        // Copies the radio's error fields onto a real `Error`, so callers can read more than its
        // message.
        if (erro) reject(Object.assign(new Error(erro.message), erro));
        else resolve(valor);
      });
      fio ??= abrirFio();
      fio.enviar({ ...ordem, n });
    });

  return { pedir, fechar };
}

function criarModulo(abrir: AbrirFio): OrvelBlePeripheral {
  const { contar, ouvir } = criarSinais();
  let mtu = 0;
  const linha = criarLinha(abrir, contar, () => contar({ tipo: 'mtu', mtu: 0 }));
  ouvir('mtu', (sinal) => {
    mtu = sinal.mtu;
  });
  return {
    startAdvertising: async (servico, codigo) => void (await linha.pedir({ faz: 'anunciar', servico, codigo })),
    notifyTx: async (base64) => void (await linha.pedir({ faz: 'notificar', base64 })),
    negotiatedMtu: () => mtu,
    async stop() {
      linha.fechar();
      // `fechar` doesn't call `aoPartir`, so no signal resets the size here.
      mtu = 0;
    },
    addListener: (_, ouvinte) => ouvir('escrito', ouvinte),
  };
}

function criarGestor(abrir: AbrirFio): GestorBle {
  const { contar, ouvir } = criarSinais();
  // Ids stay here once a connection was asked for, so a lost line reports `caiu` even for devices
  // already disconnected.
  const conhecidos = new Set<string>();
  const linha = criarLinha(abrir, contar, () => {
    for (const id of conhecidos) contar({ tipo: 'caiu', id });
  });
  let procura: Subscricao | undefined;
  let destruido = false;

  // Without this check a request after `destroy` would open a new line, as `criarLinha` does
  // whenever it has none.
  const pedir = (ordem: Ordem) =>
    destruido ? Promise.reject(new Error('BleManager was destroyed')) : linha.pedir(ordem);

  return {
    async startDeviceScan(_filtro, _opcoes, ouvinte) {
      // Listens before asking, so no early sighting is missed. A failed request reaches `ouvinte`
      // and doesn't reject.
      procura = ouvir('visto', ({ anuncio }) => ouvinte(null, anuncio));
      await pedir({ faz: 'procurar', sim: true }).catch((erro) => ouvinte(erro, null));
    },
    async stopDeviceScan() {
      procura?.remove();
      await pedir({ faz: 'procurar', sim: false });
    },
    connectToDevice(id) {
      conhecidos.add(id);
      return pedir({ faz: 'ligar', id });
    },
    requestMTUForDevice: async (id, mtu) => ({ mtu: await pedir({ faz: 'mtu', id, mtu }) }),
    discoverAllServicesAndCharacteristicsForDevice: (id) => pedir({ faz: 'descobrir', id }),
    monitorCharacteristicForDevice(id, _servico, _caracteristica, ouvinte) {
      const subscricao = ouvir('notificado', (sinal) => sinal.id === id && ouvinte(null, { value: sinal.base64 }));
      // A failure goes to `ouvinte`, also that of the unsubscribing, which can thus arrive after
      // `remove`.
      const subscrever = (sim: boolean) => pedir({ faz: 'ouvir', id, sim }).catch((erro) => ouvinte(erro, null));
      subscrever(true);
      return {
        remove() {
          subscricao.remove();
          subscrever(false);
        },
      };
    },
    writeCharacteristicWithResponseForDevice: (id, _servico, _caracteristica, base64) =>
      pedir({ faz: 'escrever', id, base64 }),
    onDeviceDisconnected: (id, ouvinte) => ouvir('caiu', (sinal) => sinal.id === id && ouvinte()),
    cancelDeviceConnection: (id) => pedir({ faz: 'desligar', id }),
    onStateChange(ouvinte, comOAtual) {
      // A radio that can't be reached isn't switched off: the scan that follows tells the failure.
      if (comOAtual) pedir({ faz: 'estado' }).catch(() => ouvinte('PoweredOn'));
      return ouvir('estado', ({ ligado }) => ouvinte(ligado ? 'PoweredOn' : 'PoweredOff'));
    },
    async destroy() {
      destruido = true;
      linha.fechar();
    },
  };
}

/** The host's module and the guest's manager of a phone whose air is the development server's radio. */
export function bluetoothDoRadio(abrir: AbrirFio): Bluetooth {
  // The module is one for all calls, whereas each manager is new, so destroying one leaves the
  // others working.
  const modulo = criarModulo(abrir);
  return { getOrvelBleModule: () => modulo, criarGestorBle: () => criarGestor(abrir) };
}
