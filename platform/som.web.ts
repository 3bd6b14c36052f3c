import { Asset } from 'expo-asset';
import type { Som } from './som.tipos';
import { telefone } from './telefone.web';

/** Not an audio element: rewinding one takes the page milliseconds at every hit. */
let saida: AudioContext | undefined;

/** A browser has no silent mode, and no say over other programs' audio. */
export async function prepararSom(): Promise<void> {}

export async function carregarSom(ficheiro: number): Promise<Som> {
  saida ??= new AudioContext();
  const context = saida;
  const { uri } = Asset.fromModule(ficheiro);
  const buffer = await context.decodeAudioData(await (await fetch(uri)).arrayBuffer());
  const nome = /(\w+)(\.\w+)?\.wav/.exec(uri)?.[1] ?? uri;
  const { carregados, tocados } = telefone.sons;
  let aTocar: AudioBufferSourceNode | undefined;
  carregados.push(nome);
  return {
    async tocar() {
      aTocar?.stop();
      aTocar = new AudioBufferSourceNode(context, { buffer });
      aTocar.connect(context.destination);
      aTocar.start();
      // A page may sound only once somebody has touched it.
      if (context.state !== 'running') await context.resume();
      tocados.push(nome);
    },
    async largar() {
      aTocar?.stop();
      carregados.splice(carregados.indexOf(nome), 1);
      if (!carregados.length) await context.suspend();
    },
  };
}
