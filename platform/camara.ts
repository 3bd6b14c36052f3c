import type { ComponentType } from 'react';
// biome-ignore lint/correctness/useReactNativePlatformComponents: the browser has its own half of this file.
import { PermissionsAndroid } from 'react-native';
import type { CamaraDePoseProps, DispositivoDeCamara } from './camara.tipos';

const CAMARA = 'android.permission.CAMERA';

export const temPermissaoDaCamara = (): Promise<boolean> => PermissionsAndroid.check(CAMARA);

/** Asks the person, unless they have allowed it already. */
export const pedirCamara = async (): Promise<boolean> => (await PermissionsAndroid.request(CAMARA)) === 'granted';

// Both libraries start their native halves when they are imported, so that waits until a camera is wanted.

export const listarCamaras = async (): Promise<DispositivoDeCamara[]> =>
  (await import('react-native-vision-camera')).Camera.getAvailableCameraDevices();

export const carregarCamaraDePose = async (): Promise<ComponentType<CamaraDePoseProps>> =>
  (await import('./CamaraDePose')).CamaraDePose;
