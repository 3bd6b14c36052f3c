import type { JogoDoAtleta } from '@/data/api';
import { escreverMomento } from '@/shell/escreverMomento';
import { t } from '@/shell/traducao';
import { diaMes } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import type { diaDeJogo } from './diaDeJogo.textos';

/** The child whose games a guardian reads; null when the athlete reads their own. */
export type Educando = { nome: string } | null;

type DoEncarregado<K> = K extends `ee_${infer Nome}` ? Nome : never;
type ComVariante = keyof typeof diaDeJogo & DoEncarregado<keyof typeof diaDeJogo>;

/** One of the texts that speak to the athlete, or to a guardian about the child. */
export const variante = (chave: ComVariante, educando: Educando, motivo = ''): string =>
  t(`diaDeJogo.${educando ? 'ee_' : ''}${chave}`, { nome: educando?.nome ?? '', motivo });

const onde = ({ em_casa }: JogoDoAtleta) => t(em_casa ? 'diaDeJogo.casa' : 'diaDeJogo.fora');

export const quandoEOnde = (jogo: JogoDoAtleta): string =>
  porPontos(diaMes(jogo.data), jogo.hora?.slice(0, 5), onde(jogo), jogo.competicao);

/** Null while there is no answer. */
export function respostaDada({ resposta, resposta_motivo }: JogoDoAtleta, educando: Educando): string | null {
  if (resposta === 'confirmado') return variante('vais', educando);
  if (resposta !== 'nao_pode') return null;
  return variante('naoVais', educando, t(`diaDeJogo.motivo_${resposta_motivo ?? 'outro'}`));
}

/** Says who answered a call-up, but doesn't tell athletes of their own answer. */
export function quemRespondeu({ resposta_papel }: JogoDoAtleta, educando: Educando): string | null {
  if (resposta_papel === 'encarregado') return variante('respondeuEncarregado', educando);
  if (resposta_papel === 'treinador') return t('diaDeJogo.respondeuTreinador');
  return resposta_papel === 'atleta' && educando ? t('diaDeJogo.ee_respondeuAtleta', educando) : null;
}

/** A deadline as its weekday and time. */
export const prazoLegivel = (prazo: string): string =>
  escreverMomento(new Date(prazo), { weekday: 'long', hour: '2-digit', minute: '2-digit' });

function participacao({ estado, minutos, parte }: JogoDoAtleta): string {
  if (estado !== 'convocado') return t('diaDeJogo.indisponivel');
  if (minutos == null) return t('diaDeJogo.porRegistar');
  return porPontos(t('diaDeJogo.jogou', { min: minutos }), parte && t(`diaDeJogo.parte_${parte}`));
}

const CONTAGENS = {
  golos: ['umGolo', 'nGolos'],
  assistencias: ['umaAssistencia', 'nAssistencias'],
  defesas: ['umaDefesa', 'nDefesas'],
  amarelos: ['umAmarelo', 'nAmarelos'],
  sofridos: ['umSofrido', 'nSofridos'],
} as const;
const DA_FICHA = ['golos', 'assistencias', 'defesas', 'amarelos'] as const;

function contar(oQue: keyof typeof CONTAGENS, n: number): string {
  const [um, varios] = CONTAGENS[oQue];
  return n === 1 ? t(`diaDeJogo.${um}`) : t(`diaDeJogo.${varios}`, { n });
}

/** What the athlete did in a past game. That no goal was conceded is worth telling; that none was scored isn't. */
export function oQueFez(jogo: JogoDoAtleta): string {
  const { estatisticas: ficha, titular, golos_sofridos } = jogo;
  return porPontos(
    onde(jogo),
    participacao(jogo),
    ficha && titular && t('diaDeJogo.titular'),
    ...DA_FICHA.map((campo) => ficha && ficha[campo] > 0 && contar(campo, ficha[campo])),
    ficha && (ficha.vermelho || ficha.amarelos > 1) && t('diaDeJogo.expulso'),
    golos_sofridos != null && contar('sofridos', golos_sofridos),
  );
}
