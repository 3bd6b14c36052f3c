import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** Lets the screen follow the phone, as far as its owner's settings allow, or stands it upright again. */
export function deixarRodar(pode: boolean): void {
  lockAsync(pode ? OrientationLock.DEFAULT : OrientationLock.PORTRAIT_UP).catch(() => {});
}
