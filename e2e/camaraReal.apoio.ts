import { resolve } from 'node:path';
import config from '../playwright.config';

const { launchOptions } = config.use ?? {};

/** A drawing of 640 × 480 in which the detector finds a person. In the picture's own pixels: */
export const PESSOA = { pulsoDireito: { x: 205, y: 130 }, pulsoEsquerdo: { x: 408, y: 252 }, ancaY: 255 };

/** For `test.use`, at the top of a file: a browser whose camera sees that drawing. */
export const COM_CAMARA = {
  permissions: ['camera'],
  launchOptions: {
    ...launchOptions,
    args: [
      ...(launchOptions?.args ?? []),
      // A browser without a window can't show the question for the camera.
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      // A JPEG in 4:2:0; with any other the camera opens and nobody is ever found.
      `--use-file-for-fake-video-capture=${resolve('e2e/imagens/pessoa.mjpeg')}`,
    ],
  },
};
