/** Clips that are filmed and not sent yet: the phone has the only copy. */
import { CLIPE, donoDosRegistos, getSettings, guardarRascunho, lerRascunho, uuid } from '@/data/store';
import { haVideo, largarRetidos, largarVideo, reterVideo } from '@/platform/videos';
import type { Video } from '@/platform/videos.tipos';
import { criarTurno } from './criarTurno';
import type { PoseAnalise } from './tipos';

/**
 * One change after another: until a copy that was moved has its note, nobody may take it for a forgotten one; and of
 * several choices the last counts.
 */
const aVez = criarTurno();

export interface Clipe extends Pick<PoseAnalise, 'vista'> {
  id: string;
  /** Null while nobody has been chosen for it, or several have. */
  atletaId: string | null;
  video: Video;
  /**
   * The clip stays when its screen is left: sending it was tried, and the server may yet take it, or it comes from the
   * list.
   */
  fica: boolean;
  /** When the camera made it, and the view that was chosen then. Of any other clip the phone's library has the original. */
  filmado?: Pick<PoseAnalise, 'vista'> & { em: string };
  /** Whether the child who was chosen is this clip's or another one's, nobody knows. */
  trocado?: boolean;
}

/** Clips that are being sent, also from a screen that was left: offered in the list, they would be sent twice. */
const aCaminho = new Set<string>();
export const seguir = ({ id }: Clipe) => void aCaminho.add(id);
export const parou = ({ id }: Clipe) => void aCaminho.delete(id);

const qualDe = ({ atletaId, id }: Clipe) => `${atletaId ?? ''}:${id}`;
const pastaDaConta = async () => String((await donoDosRegistos()) ?? 'sem-conta');

/** Without its note a clip is deleted: unlike with a draft, a phone that can't write says so at once. */
async function anotar(clipe: Clipe): Promise<void> {
  await guardarRascunho(CLIPE, qualDe(clipe), clipe);
  if (!(await lerRascunho(CLIPE, qualDe(clipe)))) throw new Error('O telemóvel não tem espaço para guardar o clipe.');
}

/** Takes over the copy of a clip that has just been filmed or chosen, so that it outlasts the app's run. */
export const guardarClipe = (
  video: Video,
  de: Pick<Clipe, 'atletaId' | 'vista' | 'filmado' | 'trocado'>,
): Promise<Clipe> =>
  aVez(async () => {
    const clipe = { ...de, id: uuid(), video: await reterVideo(video, await pastaDaConta()), fica: false };
    await anotar(clipe);
    return clipe;
  });

export const mudarClipe = (antes: Clipe, mudanca: Partial<Clipe>): Promise<Clipe> =>
  aVez(async () => {
    const clipe = { ...antes, ...mudanca };
    // The new note first: a copy that has none when the app ends is taken for a forgotten one.
    await anotar(clipe);
    if (qualDe(antes) !== qualDe(clipe)) await guardarRascunho(CLIPE, qualDe(antes), null);
    return clipe;
  });

/**
 * Puts a clip aside when another takes its place on the screen. What the camera made, or may be another child's, waits
 * in the list.
 */
export function porDeParte(clipe: Clipe): Promise<unknown> {
  const { vista, filmado, trocado } = clipe;
  if (!filmado && !trocado) return largarClipe(clipe);
  // A view that was chosen after the filming is meant for the next clip, not for this one.
  return mudarClipe(clipe, { fica: true, vista: filmado?.vista ?? vista });
}

/** Deletes the app's copy of a clip, once it is sent or given up. The one in the phone's library stays. */
export const largarClipe = (clipe: Clipe): Promise<void> =>
  aVez(async () => {
    await guardarRascunho(CLIPE, qualDe(clipe), null);
    largarVideo(clipe.video.uri);
  });

/** In the order in which they were filmed. Copies whose athlete has left the phone go. */
export const clipesPorEnviar = (): Promise<Clipe[]> =>
  aVez(async () => {
    const pasta = await pastaDaConta();
    const textos = Object.values(await getSettings(`rascunho do ${CLIPE}:`));
    const notas = textos.map((texto) => JSON.parse(texto) as Clipe).filter(({ video }) => haVideo(video.uri));
    const ficam = notas.map(({ video }) => video.uri);
    // Another account's records may have opened meanwhile.
    if (pasta === (await pastaDaConta())) largarRetidos(pasta, ficam);
    // Of two notes of one clip, between which the app ended, the later counts.
    return [...new Map(notas.map((clipe) => [clipe.id, clipe])).values()].filter(({ id }) => !aCaminho.has(id));
  });

/** Deletes an account's copies, once the account is no more and its notes with it. */
export const largarClipesDaConta = (conta: number): Promise<void> => aVez(async () => largarRetidos(String(conta), []));
