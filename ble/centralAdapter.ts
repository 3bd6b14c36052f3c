import { type Anuncio, type GestorBle, PROCURA_CONTINUA, type Subscricao } from '@/platform/bluetooth.tipos';
import { base64ToBytes } from './base64';
import { BLE_FALLBACK_MTU, BLE_PREFERRED_MTU, OQ_RX_CHAR_UUID, OQ_SERVICE_UUID, OQ_TX_CHAR_UUID } from './constantes';
import { chamarAParte } from './criarOuvintes';
import { ErroBle, emPalavras } from './ErroBle';

/** Connected; the link was lost and is being looked for; given up. */
export type EstadoDaLigacao = 'ligado' | 'a-religar' | 'perdido';

/** What a guest needs of the phone's Bluetooth. Frames are base64. */
export interface BleCentralAdapter {
  scanAndConnect(serviceUuid: string, roomCode: string): Promise<void>;
  writeRx(base64: string): Promise<void>;
  /** The listener goes on hearing after a reconnection. Gives the function that ends it. */
  subscribeTx(listener: (base64: string) => void): () => void;
  negotiatedMtu(): number;
  /** Also ends a search, a reconnection, and a connection that completes late. */
  disconnect(): Promise<void>;
}

const PROCURA_MS = 15_000;
const TENTATIVAS = 5;
const ENTRE_TENTATIVAS_MS = 2000;

/** A host that advertises the service without a code is taken for any room. */
function ehDaSala({ serviceUUIDs, serviceData }: Anuncio, serviceUuid: string, roomCode: string): boolean {
  const ehOServico = (uuid: string) => uuid.toLowerCase() === serviceUuid.toLowerCase();
  if (!serviceUUIDs?.some(ehOServico)) return false;
  const dados = Object.entries(serviceData ?? {}).find(([uuid]) => ehOServico(uuid))?.[1];
  const codigo = String.fromCharCode(...base64ToBytes(dados ?? ''));
  return !codigo || codigo === roomCode;
}

/** Ignores the failure of stopping what may have stopped already. */
const semQueixa = () => {};

export function createBlePlxCentralAdapter(
  manager: GestorBle,
  onEstado?: (estado: EstadoDaLigacao) => void,
): BleCentralAdapter {
  let sala = { serviceUuid: '', roomCode: '' };
  let device: string | null = null;
  let mtu = BLE_FALLBACK_MTU;
  let txListener: ((base64: string) => void) | null = null;
  let txSubscription: Subscricao | null = null;
  let disconnectWatcher: Subscricao | null = null;
  let closing = false;
  let interromper: (() => void) | null = null;

  const contar = (estado: EstadoDaLigacao) => chamarAParte(() => closing || onEstado?.(estado));

  /** A wait that `disconnect` cuts short. `comecar` gives the function that cleans up after it. */
  function aguardar<T>(comecar: (resolve: (valor: T) => void, reject: (erro: unknown) => void) => () => void) {
    if (closing) return Promise.reject(new ErroBle('naoLigado'));
    let limpar: (() => void) | undefined;
    return new Promise<T>((resolve, reject) => {
      interromper = () => reject(new ErroBle('naoLigado'));
      limpar = comecar(resolve, reject);
    }).finally(() => limpar?.());
  }

  const procurar = () =>
    aguardar<string>((resolve, reject) => {
      const espera = setTimeout(() => reject(new ErroBle('naoEncontrada')), PROCURA_MS);
      manager
        .startDeviceScan(null, { allowDuplicates: false, scanMode: PROCURA_CONTINUA }, (erro, anuncio) => {
          if (erro) reject(erro);
          else if (anuncio && ehDaSala(anuncio, sala.serviceUuid, sala.roomCode)) resolve(anuncio.id);
        })
        .catch(reject);
      return () => {
        clearTimeout(espera);
        manager.stopDeviceScan().catch(semQueixa);
      };
    });

  const bluetoothLigado = () =>
    aguardar<void>((resolve) => {
      const subscricao = manager.onStateChange((estado) => estado === 'PoweredOn' && resolve(), true);
      return () => subscricao.remove();
    });

  const pausa = () =>
    aguardar<void>((resolve) => {
      const espera = setTimeout(resolve, ENTRE_TENTATIVAS_MS);
      return () => clearTimeout(espera);
    });

  async function ligar(): Promise<void> {
    const id = await procurar();
    const desistirSeFechou = () => {
      if (closing) throw new ErroBle('naoLigado');
    };
    desistirSeFechou();
    await manager.connectToDevice(id);
    try {
      desistirSeFechou();
      const concedido = await manager.requestMTUForDevice(id, BLE_PREFERRED_MTU).catch(() => null);
      mtu = concedido?.mtu || BLE_FALLBACK_MTU;
      await manager.discoverAllServicesAndCharacteristicsForDevice(id);
      desistirSeFechou();
    } catch (erro) {
      await manager.cancelDeviceConnection(id).catch(semQueixa);
      throw erro;
    }
    device = id;
    ouvirTx();
    disconnectWatcher = manager.onDeviceDisconnected(id, () => void religar());
    contar('ligado');
  }

  function deixarTx(): void {
    txSubscription?.remove();
    txSubscription = null;
  }

  function ouvirTx(): void {
    deixarTx();
    if (!device || !txListener) return;
    // An error here is a lost link, which the watcher hears of too.
    txSubscription = manager.monitorCharacteristicForDevice(device, OQ_SERVICE_UUID, OQ_TX_CHAR_UUID, (erro, tx) => {
      if (!erro && tx?.value) txListener?.(tx.value);
    });
  }

  function esquecerLigacao(): void {
    disconnectWatcher?.remove();
    disconnectWatcher = null;
    deixarTx();
    device = null;
  }

  /**
   * Looks for a lost link. Only the watcher of a link starts this, and there is none until it has succeeded: so one
   * runs at a time.
   */
  async function religar(): Promise<void> {
    esquecerLigacao();
    contar('a-religar');
    for (let tentativa = 0; tentativa < TENTATIVAS && !closing; tentativa++) {
      try {
        await bluetoothLigado();
        return await ligar();
      } catch {
        await pausa().catch(semQueixa);
      }
    }
    contar('perdido');
  }

  return {
    scanAndConnect(serviceUuid, roomCode) {
      sala = { serviceUuid, roomCode };
      closing = false;
      return ligar().catch((erro) => Promise.reject(emPalavras(erro)));
    },
    async writeRx(base64) {
      if (!device) throw new ErroBle('naoLigado');
      await manager.writeCharacteristicWithResponseForDevice(device, OQ_SERVICE_UUID, OQ_RX_CHAR_UUID, base64);
    },
    subscribeTx(listener) {
      txListener = listener;
      ouvirTx();
      return () => {
        txListener = null;
        deixarTx();
      };
    },
    negotiatedMtu: () => mtu,
    async disconnect() {
      closing = true;
      interromper?.();
      const ligado = device;
      esquecerLigacao();
      if (ligado) await manager.cancelDeviceConnection(ligado).catch(semQueixa);
    },
  };
}
