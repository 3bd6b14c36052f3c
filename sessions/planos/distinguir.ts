import { FASES } from '@/data/escaloes';
import { t } from '@/shell/traducao';
import { escreverNumero } from '@/ui/numero';
import { porPontos } from '@/ui/porPontos';
import { AQUECIMENTO_SUGERIDO } from '../aquecimento';
import type { ItemEditado, PlanoEditado } from './rascunho';

const numero = (valor: unknown) => (typeof valor === 'number' ? escreverNumero(valor) : '—');

const textoDasNotas = (notas: string | null) =>
  notas === AQUECIMENTO_SUGERIDO
    ? t('sessaoPlano.aquecimentoSugerido')
    : notas
      ? `«${notas.slice(0, 40)}»`
      : t('sessaoPlano.semNotas');

const textosDoItem = ({ sets, restSec, durationSec, params, notes, autonomo }: ItemEditado) => [
  `${t('sessaoPlano.serie')} ${numero(sets)}`,
  `${t('sessaoPlano.descanso')} ${numero(restSec)}`,
  `${t('sessaoPlano.duracao')} ${numero(durationSec)}`,
  `${t('sessaoPlano.reps')} ${numero(params.reps)}`,
  `${t('sessaoPlano.peso')} ${numero(params.weightKg)}`,
  `${t('sessaoPlano.tempo')} ${params.tempo ?? '—'}`,
  textoDasNotas(notes),
  `${t('sessaoPlano.executaSozinho')} ${t(autonomo ? 'common.yes' : 'common.no')}`,
];

type NomeDe = (exercicio: string) => string;

/**
 * All that a plan says, text by text, beginning with what a coach knows it by. Two plans with as many exercises have as
 * many texts, so these can be compared one by one.
 */
const textosDe = ({ nome, escalao, fase, itens }: PlanoEditado, nomeDe: NomeDe) => [
  `${itens.length} ${t(itens.length === 1 ? 'sessoes.exerciseOne' : 'sessoes.exerciseMany')}`,
  ...itens.map(({ exerciseId }, i) => `${i + 1} · ${nomeDe(exerciseId)}`),
  ...itens.flatMap((item) => textosDoItem(item).map((texto) => porPontos(nomeDe(item.exerciseId), texto))),
  nome,
  escalao,
  FASES.find(({ id }) => id === fase)?.label ?? fase,
];

/** Names each of two versions of a plan by the first thing in which they differ. */
export function distinguir(uma: PlanoEditado, outra: PlanoEditado, nomeDe: NomeDe): [string, string] {
  const [desta, daOutra] = [textosDe(uma, nomeDe), textosDe(outra, nomeDe)];
  const lugar = desta.findIndex((texto, i) => texto !== daOutra[i]);
  return [desta[lugar] ?? '', daOutra[lugar] ?? ''];
}
