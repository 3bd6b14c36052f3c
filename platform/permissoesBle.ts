// biome-ignore lint/correctness/useReactNativePlatformComponents: this is Android's half; the browser has its own.
import { PermissionsAndroid, Platform } from 'react-native';

const ANDROID_12 = 31;

/** True when all that Bluetooth needs is granted. Before Android 12 that is the precise location. */
export async function pedirPermissoesBle(): Promise<boolean> {
  const { BLUETOOTH_SCAN, BLUETOOTH_CONNECT, BLUETOOTH_ADVERTISE, ACCESS_FINE_LOCATION } =
    PermissionsAndroid.PERMISSIONS;
  const pedidas =
    Number(Platform.Version) >= ANDROID_12
      ? [BLUETOOTH_SCAN, BLUETOOTH_CONNECT, BLUETOOTH_ADVERTISE]
      : [ACCESS_FINE_LOCATION];
  const respostas = await PermissionsAndroid.requestMultiple(pedidas);
  return pedidas.every((pedida) => respostas[pedida] === PermissionsAndroid.RESULTS.GRANTED);
}
