/*
 * Gives the host's native module and the guest's manager, the latter through `partilharGestor`.
 */
import { requireOptionalNativeModule } from 'expo';
import { BleManager } from 'react-native-ble-plx';
import type { GestorBle, OrvelBlePeripheral } from './bluetooth.tipos';
import { partilharGestor } from './partilharGestor';

let modulo: OrvelBlePeripheral | null = null;

export function getOrvelBleModule(): OrvelBlePeripheral | null {
  // Only a module that was found is kept; after null the next call looks again.
  modulo ??= requireOptionalNativeModule<OrvelBlePeripheral>('OrvelBlePeripheral');
  return modulo;
}

export const criarGestorBle: () => GestorBle = partilharGestor(() => new BleManager());
