/*
 * Blocks and allows screen capture by handing each call to expo-screen-capture.
 */
import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

export const bloquearCaptura = (): Promise<void> => preventScreenCaptureAsync();

export const permitirCaptura = (): Promise<void> => allowScreenCaptureAsync();
