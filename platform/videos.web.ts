import { pedirFicheiro } from './galeria.web';
import { telefone } from './telefone.web';
import { type OrigemDoVideo, VIDEO_SEM_DADOS, type Video, type VideoEscolhido } from './videos.tipos';

/** Null for a clip that the browser can't read, or that doesn't say how long it is. */
function duracaoMs(uri: string): Promise<number | null> {
  const leitor = Object.assign(document.createElement('video'), { preload: 'metadata', src: uri });
  return new Promise((resolve) => {
    leitor.onerror = () => resolve(null);
    leitor.onloadedmetadata = () => {
      resolve(Number.isFinite(leitor.duration) ? Math.round(leitor.duration * 1000) || null : null);
      leitor.removeAttribute('src');
      leitor.load();
    };
  });
}

/** One of the computer's own clips stands for a recorded one and for one of the phone's library. */
export async function escolherVideo(origem: OrigemDoVideo, _maxSegundos: number): Promise<VideoEscolhido> {
  if (origem === 'camara' && telefone.camara === 'recusada') return { tipo: 'semPermissao' };
  const ficheiro = await pedirFicheiro('video/*');
  if (!ficheiro) return { tipo: 'cancelado' };
  const uri = URL.createObjectURL(ficheiro);
  telefone.videos.push(uri);
  const video = {
    uri,
    nome: ficheiro.name || VIDEO_SEM_DADOS.nome,
    tipo: ficheiro.type || VIDEO_SEM_DADOS.tipo,
    duracaoMs: await duracaoMs(uri),
    bytes: ficheiro.size,
  };
  return { tipo: 'escolhido', video };
}

/** A browser tab keeps its clips in memory, so none outlasts it. */
export const arrumarVideos = (): void => {};
export const esvaziarSeletor = (): void => {};
export const recuperarVideo = async (): Promise<Video | null> => null;

export const reterVideo = async (video: Video, _conta: string): Promise<Video> => video;
export const haVideo = (uri: string): boolean => telefone.videos.includes(uri);
export const largarRetidos = (_conta: string, _menos: readonly string[]): void => {};

export function largarVideo(uri: string): void {
  URL.revokeObjectURL(uri);
  telefone.videos = telefone.videos.filter((copia) => copia !== uri);
}
