import { criarGestorBle, getOrvelBleModule } from '@/platform/bluetooth';
import type { Bluetooth } from '@/platform/bluetooth.tipos';
import { BleGuestTransport } from './BleGuestTransport';
import { BleHostTransport } from './BleHostTransport';
import { createBlePlxCentralAdapter, type EstadoDaLigacao } from './centralAdapter';
import type { RoomTransport } from './deviceMessage';
import { createNativeBlePeripheralAdapter } from './peripheralAdapter';

export type { EstadoDaLigacao };

/** What the transports take from the phone. A test passes one of `radio.apoio.ts`. */
export interface AparelhoBle extends Bluetooth {
  agora(): number;
  aleatorio(): number;
}

export const ESTE_APARELHO: AparelhoBle = {
  criarGestorBle,
  getOrvelBleModule,
  agora: () => Date.now(),
  aleatorio: () => Math.random(),
};

/** In a build without the host's module, `join` fails and says so. Call `leave` after a failed `join` too. */
export const criarAnfitriaoBle = (aparelho = ESTE_APARELHO): RoomTransport =>
  new BleHostTransport(createNativeBlePeripheralAdapter(aparelho.getOrvelBleModule), aparelho.agora);

/** A guest with a manager of its own, which `leave` destroys. Call `leave` after a failed `join` too. */
export function criarConvidadoBle(
  onEstado?: (estado: EstadoDaLigacao) => void,
  aparelho = ESTE_APARELHO,
): RoomTransport {
  const gestor = aparelho.criarGestorBle();
  const adapter = createBlePlxCentralAdapter(gestor, onEstado);
  const disconnect = () => adapter.disconnect().finally(() => gestor.destroy());
  return new BleGuestTransport({ ...adapter, disconnect }, aparelho.agora, aparelho.aleatorio);
}
