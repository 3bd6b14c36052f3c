import { ESCALOES, escalaoIndex } from '@/data/escaloes';
import { PARAMS_VERSION } from '@/data/store/params';
import type { Exercicio, SessionPlan, SessionPlanItem } from '@/data/tipos';
import { mudadosDe, type Tocados } from '@/shell/useFormulario';

/**
 * The longest name of a plan: the server refuses a longer title for a training, and a queue would offer it for ever.
 */
export const NOME_MAXIMO = 200;

type Campos = Pick<
  SessionPlanItem,
  'exerciseId' | 'autonomo' | 'sets' | 'restSec' | 'durationSec' | 'notes' | 'params'
>;

export interface ItemEditado extends Campos {
  /** The id of its row; until that is stored, a name of its own. */
  chave: string;
}

/** What the editor changes of a plan. */
export interface PlanoEditado extends Pick<SessionPlan, 'nome' | 'escalao' | 'fase'> {
  itens: readonly ItemEditado[];
}

export const PLANO_NOVO: PlanoEditado = { nome: '', escalao: 'Sub-15', fase: 'formacao', itens: [] };

export const planoEditado = (
  { nome, escalao, fase }: SessionPlan,
  itens: readonly SessionPlanItem[],
): PlanoEditado => ({
  nome,
  escalao,
  fase,
  itens: itens.map(({ id, planId, ordem, createdAt, syncedAt, ...item }) => ({ ...item, chave: id })),
});

/** What the coach has typed, each field with what it was typed over. */
export type Escritos = Tocados<PlanoEditado>;

/** A draft as older versions of the app kept it: they didn't note what it was typed over. */
interface RascunhoInteiro {
  id: string | null;
  forma: Omit<PlanoEditado, 'itens'>;
  itens: readonly (ItemEditado & { id?: string })[];
}

/**
 * Reads a draft, also as older versions kept it. Their changes to a stored plan have no `de`: nobody can tell whether a
 * field was changed here or elsewhere.
 */
export function lerEscritos(rascunho: Escritos | RascunhoInteiro | null): Escritos | null {
  if (!rascunho || !('forma' in rascunho)) return rascunho;
  const { id: plano, forma, itens } = rascunho;
  const { nome, escalao, fase } = forma;
  const escrito = {
    nome,
    escalao,
    fase,
    itens: itens.map(({ id, ...item }) => ({ ...item, chave: id ?? item.chave })),
  };
  const de = plano ? undefined : PLANO_NOVO;
  const campos = Object.keys(escrito) as (keyof PlanoEditado)[];
  return Object.fromEntries(campos.map((campo) => [campo, { de: de?.[campo], para: escrito[campo] }]));
}

/** An item as one text, whatever the ids of its row and the order of its parameters. */
const conteudo = ({ exerciseId, autonomo, sets, restSec, durationSec, notes, params }: ItemEditado) =>
  JSON.stringify([exerciseId, autonomo, sets, restSec, durationSec, notes || null, Object.entries(params).sort()]);

const mesmosItens = (uns: readonly ItemEditado[], outros: readonly ItemEditado[]): boolean =>
  uns.length === outros.length && uns.every((um, i) => conteudo(um) === conteudo(outros[i] as ItemEditado));

/** What a save has to write. */
export function mudadosNoPlano(escritos: Escritos, guardado: PlanoEditado): Partial<PlanoEditado> {
  const { itens, ...resto } = mudadosDe(escritos, guardado);
  return itens && !mesmosItens(itens, guardado.itens) ? { ...resto, itens } : resto;
}

/**
 * What is stored in those fields that only the coach can decide. Two lists of exercises can't be laid together: where
 * the stored one is no longer the one over which she typed, one of them has to go.
 */
export function disputados(escritos: Escritos, guardado: PlanoEditado): Partial<PlanoEditado> {
  const { itens, ...outros } = escritos;
  const disputa: Partial<PlanoEditado> = {};
  for (const campo of Object.keys(outros) as (keyof typeof outros)[]) {
    const escrito = outros[campo];
    if (escrito && escrito.de === undefined && escrito.para !== guardado[campo]) disputa[campo] = guardado[campo];
  }
  const seguem =
    !itens || mesmosItens(itens.para, guardado.itens) || (itens.de && mesmosItens(itens.de, guardado.itens));
  return seguem ? disputa : { ...disputa, itens: guardado.itens };
}

export type Passo = (plano: PlanoEditado) => Partial<PlanoEditado>;

/** Stops at both ends; from a group that isn't in the list either way leads to the first. */
export const setEscalao =
  (delta: 1 | -1): Passo =>
  ({ escalao }) => ({ escalao: ESCALOES[Math.max(0, escalaoIndex(escalao) + delta)] ?? escalao });

export const addExercicio =
  ({ id: exerciseId, duracaoMin }: Pick<Exercicio, 'id' | 'duracaoMin'>, chave: string): Passo =>
  ({ itens }) => {
    const vazio = {
      autonomo: false,
      sets: null,
      restSec: null,
      notes: null,
      params: { paramsVersion: PARAMS_VERSION },
    };
    return { itens: [...itens, { ...vazio, chave, exerciseId, durationSec: duracaoMin * 60 }] };
  };

export const moveItem =
  (index: number, delta: 1 | -1): Passo =>
  ({ itens }) => {
    const [item, vizinho] = [itens[index], itens[index + delta]];
    if (!item || !vizinho) return {};
    return { itens: itens.map((um) => (um === item ? vizinho : um === vizinho ? item : um)) };
  };

export const removeItem =
  (index: number): Passo =>
  ({ itens }) => ({ itens: itens.filter((_, i) => i !== index) });

export const updateItem =
  (index: number, mudanca: Partial<Campos>): Passo =>
  ({ itens }) => ({ itens: itens.map((item, i) => (i === index ? { ...item, ...mudanca } : item)) });

/** An empty value takes the key away. The keys that have no field stay. */
export const setParam =
  (index: number, chave: 'reps' | 'weightKg' | 'tempo', valor: number | string | null): Passo =>
  (plano) => {
    const item = plano.itens[index];
    if (!item) return {};
    const params = { ...item.params, [chave]: valor };
    if (valor === null || valor === '') delete params[chave];
    return updateItem(index, { params })(plano);
  };
