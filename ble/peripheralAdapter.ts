/*
 * Puts the phone's native Bluetooth module behind the few calls that a host makes. The module is
 * looked up anew on each call, so creating the adapter works in a build that has none, and the
 * failure comes with first use.
 */
import type { OrvelBlePeripheral } from '@/platform/bluetooth.tipos';
import { OQ_RX_CHAR_UUID, OQ_TX_CHAR_UUID } from './constantes';
import { ErroBle, emPalavras } from './ErroBle';

/** What a host needs of the phone's Bluetooth. Frames are base64. */
export interface BlePeripheralAdapter {
  startAdvertising(serviceUuid: string, roomCode: string): Promise<void>;
  notifyTx(base64: string): Promise<void>;
  /** Gives the function that removes the listener. */
  onRxWrite(listener: (base64: string, remetente?: string) => void): () => void;
  /** 0 when there is none. */
  negotiatedMtu(): number;
  stop(): Promise<void>;
}

export function createNativeBlePeripheralAdapter(
  procurarModulo: () => OrvelBlePeripheral | null,
): BlePeripheralAdapter {
  // For the calls that cannot do without the module. Inside the `async` ones its error becomes a
  // rejection; `onRxWrite` and `negotiatedMtu` throw it at once.
  function modulo(): OrvelBlePeripheral {
    const encontrado = procurarModulo();
    if (!encontrado) throw new ErroBle('semAnfitriao');
    return encontrado;
  }

  return {
    // Only the module's own rejection goes through `emPalavras`. A missing module throws before
    // there is a promise to catch, so `semAnfitriao` arrives as it is.
    startAdvertising: async (serviceUuid, roomCode) =>
      modulo()
        .startAdvertising(serviceUuid, roomCode, OQ_TX_CHAR_UUID, OQ_RX_CHAR_UUID)
        .catch((erro) => Promise.reject(emPalavras(erro))),
    notifyTx: async (base64) => modulo().notifyTx(base64),
    onRxWrite(listener) {
      const subscricao = modulo().addListener('onRxWrite', ({ base64, deviceId }) => listener(base64, deviceId));
      return () => subscricao.remove();
    },
    negotiatedMtu: () => modulo().negotiatedMtu(),
    // Does nothing without a module, so that `leave` can follow a `join` that failed for lack of
    // one.
    stop: async () => procurarModulo()?.stop(),
  };
}
