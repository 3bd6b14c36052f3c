import type { Assignment, AssignmentItem, Exercicio } from '@/data/tipos';
import { t } from '@/shell/traducao';
import { diaMes } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { notasVisiveis } from '../aquecimento';

/** What the phone's library says of each exercise, by id. */
export type Biblioteca = ReadonlyMap<string, Pick<Exercicio, 'descricao' | 'material'>>;

/** Whether a training came from the coach's phone by Bluetooth: the server may not know it yet. */
export const eCopiaBle = ({ id }: Assignment): boolean => id < 0;

const dataLegivel = (valor: string | null): string => (valor ? diaMes(valor) : t('meusTreinos.noDate'));

export const metaDoTreino = (treino: Assignment): string =>
  porPontos(dataLegivel(treino.scheduled_for), treino.team?.name, eCopiaBle(treino) && t('meusTreinos.toSync'));

export function estadoDoTreino({ status, concluida_por }: Assignment): string {
  if (status !== 'completed') return t('meusTreinos.toDo');
  const concluido = t('meusTreinos.completed');
  if (concluida_por === 'atleta') return `${concluido} ${t('meusTreinos.byYou')}`;
  return concluida_por === 'treinador' ? `${concluido} ${t('meusTreinos.byCoach')}` : concluido;
}

const duracao = (segundos: number): string =>
  segundos < 60 ? `${segundos}s` : t('sessaoInstancia.min', { n: Math.round(segundos / 60) });

const resumoItem = ({ sets, durationSec, restSec }: AssignmentItem): string =>
  porPontos(
    sets && `${sets} ${t(sets === 1 ? 'meusTreinos.set' : 'meusTreinos.sets')}`,
    durationSec && duracao(durationSec),
    restSec && t('meusTreinos.rest', { n: restSec }),
  );

/** The lines under an item's name; an empty one isn't shown. The library fills in what the item lacks. */
export function linhasDoItem(item: AssignmentItem, biblioteca?: Biblioteca) {
  const exercicio = biblioteca?.get(item.exerciseId);
  const mat = item.material || exercicio?.material;
  const note = notasVisiveis(item.notes);
  return {
    resumo: resumoItem(item),
    descricao: item.descricao || exercicio?.descricao || '',
    material: mat && mat !== 'Nenhum' ? t('meusTreinos.material', { mat }) : '',
    nota: note ? t('meusTreinos.note', { note }) : '',
  };
}
