import type { Ficheiro, Parte } from '@/platform/envio.tipos';
import { LIMITE_DO_VIDEO_MS } from './analises';
import { enviar } from './cliente';
import { del, get, type Id, post, put, rota } from './pedidos';

export type FerramentaDeTelestracao = 'seta' | 'circulo' | 'texto' | 'linha' | 'zona' | 'lupa' | 'comparar' | 'medida';

/** Where a mark is at `t` milliseconds of the clip, in fractions of the stage. Only some tools have a second point. */
export interface ChaveDeMarca {
  t: number;
  x: number;
  y: number;
  x2?: number;
  y2?: number;
}

export interface MarcaDeTelestracao {
  id: string;
  tipo: FerramentaDeTelestracao;
  nome?: string | null;
  cor?: string | null;
  texto?: string | null;
  /** At least one, in the order of their instants. */
  chaves: ChaveDeMarca[];
}

/** What the coach writes of a telestration. */
export interface TelestracaoGravada {
  titulo: string | null;
  nota: string | null;
  visivel_ao_atleta: boolean;
  duracao_ms: number | null;
  marcas?: MarcaDeTelestracao[];
}

/** A coach's marks and note on one clip of an athlete. */
export interface DadosDeTelestracao extends TelestracaoGravada {
  id: number;
  /** Not every service tells it. */
  atleta_id?: string | null;
  tem_video: boolean;
  /** The athlete's guardian has switched technical analysis off. */
  sem_clipes?: boolean;
  posso_editar: boolean;
  /** When the clip is deleted; marks and note stay. */
  expira_em: string | null;
  visto_em: string | null;
  limites: { segundos: number; bytes: number };
}

type Uma = { telestracao: DadosDeTelestracao };
type Varias<C extends keyof DadosDeTelestracao> = { telestracoes?: Pick<DadosDeTelestracao, C>[] | null };

/** What coaches have shared with the athlete who asks, newest first. */
export const apiMinhasTelestracoes = (token: string) =>
  get<Varias<'id' | 'titulo' | 'nota' | 'visto_em'>>(token, '/me/telestracoes');
export const apiTelestracoesDoExercicio = (token: string, instanceItemId: string) =>
  get<Varias<'id' | 'atleta_id'>>(token, rota`/telestracoes?instance_item_id=${instanceItemId}`);
export const apiTelestracao = (token: string, id: Id) => get<Uma>(token, rota`/telestracoes/${id}`);
export const apiTelestracaoCriar = (
  token: string,
  telestracao: { atleta_id: string; instance_item_id: string; titulo: string | null },
) => post<Uma>(token, '/telestracoes', telestracao);
export const apiTelestracaoGravar = (token: string, id: Id, documento: TelestracaoGravada) =>
  put<Uma>(token, rota`/telestracoes/${id}`, documento);
export const apiTelestracaoApagar = (token: string, id: Id) => del(token, rota`/telestracoes/${id}`);
export const apiTelestracaoEndereco = (token: string, id: Id) =>
  get<{ url: string }>(token, rota`/telestracoes/${id}/video-url`);
export const apiTelestracaoVisto = (token: string, id: Id) =>
  post<{ visto_em: string }>(token, rota`/telestracoes/${id}/visto`);
export const apiTelestracaoSubirVideo = (token: string, id: Id, ficheiro: Ficheiro, duracaoMs?: number | null) => {
  const partes: Parte[] = [['ficheiro', ficheiro]];
  if (duracaoMs != null) partes.push(['duracao_ms', String(Math.round(duracaoMs))]);
  return enviar<Uma>(token, rota`/telestracoes/${id}/video`, partes, {
    recusa: (status) => `A subida falhou (${status}).`,
    limiteMs: LIMITE_DO_VIDEO_MS,
    recusasComoVem: true,
  });
};
