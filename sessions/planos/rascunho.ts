import { ESCALOES, escalaoIndex } from '@/data/escaloes';
import { PARAMS_VERSION } from '@/data/store/params';
import type { Exercicio, SessionPlan, SessionPlanItem } from '@/data/tipos';

/** The server takes no longer title for a training, and a queue would offer it for ever. */
export const NOME_MAXIMO = 200;

type Forma = Pick<SessionPlan, 'nome' | 'escalao' | 'fase' | 'origin' | 'targetType' | 'targetRef'>;
type Campos = Pick<
  SessionPlanItem,
  'exerciseId' | 'autonomo' | 'sets' | 'restSec' | 'durationSec' | 'notes' | 'params'
>;

export interface ItemEditado extends Campos {
  /** Names the item while the editor is open, also before it is stored. */
  chave: string;
  id?: string;
}

/** A plan as it stands in the editor. */
export interface Rascunho {
  /** Null until the first save. */
  id: string | null;
  forma: Forma;
  itens: readonly ItemEditado[];
}

export const PLANO_NOVO: Rascunho = {
  id: null,
  forma: { nome: '', escalao: 'Sub-15', fase: 'formacao', origin: 'manual', targetType: 'group', targetRef: null },
  itens: [],
};

export const rascunhoDe = (
  { id, nome, escalao, fase, origin, targetType, targetRef }: SessionPlan,
  itens: readonly SessionPlanItem[],
): Rascunho => ({
  id,
  forma: { nome, escalao, fase, origin, targetType, targetRef },
  itens: itens.map(({ planId, ordem, createdAt, syncedAt, ...item }) => ({ ...item, chave: item.id })),
});

/** Whether two drafts would be saved as the same plan. */
export const mesmoPlano = (um: Rascunho, outro: Rascunho): boolean => {
  const conteudo = ({ forma, itens }: Rascunho) =>
    JSON.stringify([forma, itens.map(({ id, chave, ...campos }) => campos)]);
  return conteudo(um) === conteudo(outro);
};

export type Passo = (rascunho: Rascunho) => Rascunho;

export const setForma =
  (mudanca: Partial<Forma>): Passo =>
  (r) => ({ ...r, forma: { ...r.forma, ...mudanca } });

/** Stops at both ends; from a group that isn't in the list either way leads to the first. */
export const setEscalao =
  (delta: 1 | -1): Passo =>
  (r) => {
    const escalao = ESCALOES[Math.max(0, escalaoIndex(r.forma.escalao) + delta)];
    return escalao ? setForma({ escalao })(r) : r;
  };

export const addExercicio =
  ({ id: exerciseId, duracaoMin }: Pick<Exercicio, 'id' | 'duracaoMin'>, chave: string): Passo =>
  (r) => {
    const vazio = {
      autonomo: false,
      sets: null,
      restSec: null,
      notes: null,
      params: { paramsVersion: PARAMS_VERSION },
    };
    return { ...r, itens: [...r.itens, { ...vazio, chave, exerciseId, durationSec: duracaoMin * 60 }] };
  };

export const moveItem =
  (index: number, delta: 1 | -1): Passo =>
  (r) => {
    const [item, vizinho] = [r.itens[index], r.itens[index + delta]];
    if (!item || !vizinho) return r;
    return { ...r, itens: r.itens.map((um) => (um === item ? vizinho : um === vizinho ? item : um)) };
  };

export const removeItem =
  (index: number): Passo =>
  (r) => ({ ...r, itens: r.itens.filter((_, i) => i !== index) });

export const updateItem =
  (index: number, mudanca: Partial<Campos>): Passo =>
  (r) => ({ ...r, itens: r.itens.map((item, i) => (i === index ? { ...item, ...mudanca } : item)) });

/** An empty value takes the key away. The keys that have no field stay. */
export const setParam =
  (index: number, chave: 'reps' | 'weightKg' | 'tempo', valor: number | string | null): Passo =>
  (r) => {
    const item = r.itens[index];
    if (!item) return r;
    const params = { ...item.params, [chave]: valor };
    if (valor === null || valor === '') delete params[chave];
    return updateItem(index, { params })(r);
  };

/** The ids that a save gave, laid over whatever was edited while it ran. */
export const comIds =
  (id: string, dosItens: ReadonlyMap<string, string | undefined>): Passo =>
  (r) => ({ ...r, id, itens: r.itens.map((item) => ({ ...item, id: dosItens.get(item.chave) ?? item.id })) });
