/** Clips that are filmed and not sent yet: the phone has the only copy. */
import { contaAberta, getSettings, guardarRascunho, uuid } from '@/data/store';
import { haVideo, largarRetidos, largarVideo, reterVideo } from '@/platform/videos';
import type { Video } from '@/platform/videos.tipos';
import { criarTurno } from './criarTurno';
import type { PoseAnalise } from './tipos';

const QUE = 'clipe';
/** Between the move of a copy and the note of it, nobody may take it for a forgotten one. */
const aVez = criarTurno();

export interface Clipe extends Pick<PoseAnalise, 'vista'> {
  id: string;
  /** Null while nobody has been chosen for it. */
  atletaId: string | null;
  video: Video;
  /** It could not be sent for want of a network. */
  semRede: boolean;
}

const qualDe = ({ atletaId, id }: Clipe) => `${atletaId ?? ''}:${id}`;
const pastaDaConta = async () => String((await contaAberta()) ?? 'sem-conta');

/** Takes over the copy of a clip that has just been filmed or chosen, so that it outlasts the app's run. */
export const guardarClipe = (video: Video, de: Pick<Clipe, 'atletaId' | 'vista'>): Promise<Clipe> =>
  aVez(async () => {
    const clipe = { ...de, id: uuid(), video: await reterVideo(video, await pastaDaConta()), semRede: false };
    await guardarRascunho(QUE, qualDe(clipe), clipe);
    return clipe;
  });

export async function mudarClipe(antes: Clipe, mudanca: Partial<Clipe>): Promise<Clipe> {
  const clipe = { ...antes, ...mudanca };
  if (qualDe(antes) !== qualDe(clipe)) await guardarRascunho(QUE, qualDe(antes), null);
  await guardarRascunho(QUE, qualDe(clipe), clipe);
  return clipe;
}

/** Once it is sent, or given up. The copy in the phone's library stays. */
export async function largarClipe(clipe: Clipe): Promise<void> {
  await guardarRascunho(QUE, qualDe(clipe), null);
  largarVideo(clipe.video.uri);
}

/** In the order in which they were filmed. Copies whose athlete has left the phone go. */
export const clipesPorEnviar = (): Promise<Clipe[]> =>
  aVez(async () => {
    const textos = Object.values(await getSettings(`rascunho do ${QUE}:`));
    const clipes = textos.map((texto) => JSON.parse(texto) as Clipe).filter(({ video }) => haVideo(video.uri));
    const ficam = clipes.map(({ video }) => video.uri);
    largarRetidos(await pastaDaConta(), ficam);
    return clipes;
  });
