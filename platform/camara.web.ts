/*
 * Chooses between a simulated camera and the browser's real ones, by what `fonteDaCamara` says.
 * `pedirCamara` settles the source first and asks the browser only if it is `real`;
 * `temPermissaoDaCamara` then answers without asking anybody.
 */
import type { ComponentType } from 'react';
import { CamaraDePose } from './CamaraDePose.web';
import type { CamaraDePoseProps, DispositivoDeCamara } from './camara.tipos';
import { escolherFonte, fonteDaCamara } from './fonteDaCamara.web';
import { telefone } from './telefone.web';

const SIMULADA: DispositivoDeCamara = {
  id: 'simulada',
  name: 'Figura simulada',
  position: 'front',
  formats: [{ maxFps: 30, videoWidth: 640, videoHeight: 480 }],
};
const POSICOES: Record<string, string> = { user: 'front', environment: 'back' };

/**
 * Known only after `pedirCamara` has run in this page: until then a real camera counts as not
 * permitted.
 */
let navegadorDeixa = false;

/** A computer without a camera has refused nothing: its list is empty. */
async function pedirAoNavegador(): Promise<boolean> {
  try {
    // The stream is wanted only for the browser's question; unless its tracks are stopped, the
    // camera stays on.
    for (const faixa of (await navigator.mediaDevices.getUserMedia({ video: true })).getTracks()) faixa.stop();
    return true;
  } catch (erro) {
    return (erro as Error).name !== 'NotAllowedError';
  }
}

export async function temPermissaoDaCamara(): Promise<boolean> {
  return fonteDaCamara() === 'real' ? navegadorDeixa : fonteDaCamara() !== 'recusada';
}

export async function pedirCamara(): Promise<boolean> {
  if ((await escolherFonte()) === 'real') navegadorDeixa = await pedirAoNavegador();
  return temPermissaoDaCamara();
}

/** A browser tells only a camera's top rate and top size: one format. */
function dispositivoDe(entrada: InputDeviceInfo): DispositivoDeCamara {
  const { facingMode, frameRate, width, height } = entrada.getCapabilities();
  // A missing or zero maximum leaves `formats` empty. A `facingMode` of `['user']` gives `front`,
  // and an empty one gives `external`.
  const [maxFps, videoWidth, videoHeight] = [frameRate?.max, width?.max, height?.max];
  return {
    id: entrada.deviceId,
    name: entrada.label,
    position: POSICOES[facingMode?.[0] ?? ''] ?? 'external',
    formats: maxFps && videoWidth && videoHeight ? [{ maxFps, videoWidth, videoHeight }] : [],
  };
}

export async function listarCamaras(): Promise<DispositivoDeCamara[]> {
  // A list set on `telefone` wins over the source, even an empty one, which plays a phone without
  // cameras.
  if (telefone.camaras) return telefone.camaras;
  if (fonteDaCamara() !== 'real') return [SIMULADA];
  const todos = await navigator.mediaDevices.enumerateDevices();
  return todos.filter((d): d is InputDeviceInfo => d.kind === 'videoinput').map(dispositivoDe);
}

export const carregarCamaraDePose = async (): Promise<ComponentType<CamaraDePoseProps>> => CamaraDePose;
