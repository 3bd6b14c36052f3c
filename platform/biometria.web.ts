/*
 * Answers the sensor's questions from `telefone`, read afresh at each call. `falhas.biometria`
 * makes all three functions fail, while the mode `erro` fails only in `autenticar`.
 */
import { painel, telefone } from './telefone.web';

/** A sensor that asks the person at the browser; `telefone.biometria` answers in their place. */
function sensor(): typeof telefone.biometria {
  if (telefone.falhas.biometria) throw new Error('O sensor não respondeu.');
  return telefone.biometria;
}

export async function temSensor(): Promise<boolean> {
  return sensor() !== 'nenhuma';
}

export async function temBiometriaRegistada(): Promise<boolean> {
  return sensor() !== 'nenhuma';
}

export async function autenticar(mensagem: string, cancelar: string): Promise<boolean> {
  const modo = sensor();
  if (modo === 'erro') throw new Error('O sensor não respondeu.');
  // Only `perguntar` shows the panel; `aceita` passes at once and other modes, `nenhuma` included,
  // give false.
  if (modo !== 'perguntar') return modo === 'aceita';
  return painel('Impressão digital', mensagem, [
    { rotulo: 'Tocar no sensor', valor: true },
    { rotulo: cancelar, valor: false },
  ]);
}
