import { carregarSom, prepararSom } from '@/platform/som';
import type { Som } from '@/platform/som.tipos';
import { FICHEIROS_DOS_SONS, type NomeDoSom } from './ficheirosDosSons';

/**
 * The drill's sounds, null while unloaded. Each loading has its own map, by which it notices that it was called off.
 */
let carregados: Map<NomeDoSom, Som> | null = null;

/** Answers a sound that fails: the drill goes on in silence rather than stopping. */
const calar = () => undefined;

export async function loadSounds(): Promise<void> {
  if (carregados) return;
  const estes = new Map<NomeDoSom, Som>();
  carregados = estes;
  await prepararSom().catch(calar);
  for (const nome of Object.keys(FICHEIROS_DOS_SONS) as NomeDoSom[]) {
    if (carregados !== estes) return;
    const som = await carregarSom(FICHEIROS_DOS_SONS[nome]).catch(calar);
    if (carregados !== estes) await som?.largar().catch(calar);
    else if (som) estes.set(nome, som);
  }
}

export async function unloadSounds(): Promise<void> {
  const sons = [...(carregados?.values() ?? [])];
  carregados = null;
  await Promise.all(sons.map((som) => som.largar().catch(calar)));
}

const tocar = (nome: NomeDoSom) => async (): Promise<void> => carregados?.get(nome)?.tocar().catch(calar);

export const playTick = tocar('tick');
export const playGo = tocar('go');
export const playHitGreen = tocar('green');
export const playHitRed = tocar('red');
