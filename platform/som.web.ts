import { Asset } from 'expo-asset';
import type { Som } from './som.tipos';
import { telefone } from './telefone.web';

/** A browser has no silent mode, and no say over other programs' audio. */
export async function prepararSom(): Promise<void> {}

export async function carregarSom(ficheiro: number): Promise<Som> {
  const { uri } = Asset.fromModule(ficheiro);
  const nome = /(\w+)(\.\w+)?\.wav/.exec(uri)?.[1] ?? uri;
  const { carregados, tocados } = telefone.sons;
  const audio = new Audio(uri);
  await new Promise((oncanplaythrough, onerror) => Object.assign(audio, { oncanplaythrough, onerror }));
  carregados.push(nome);
  return {
    async tocar() {
      audio.currentTime = 0;
      tocados.push(nome);
      await audio.play();
    },
    async largar() {
      carregados.splice(carregados.indexOf(nome), 1);
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
