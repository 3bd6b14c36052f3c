/**
 * Records that the app, the store and the server share: the rows of the synced tables, the account, and what the
 * sync exchange carries. Columns keep the names of the database.
 */
import type { Perfil, Publico, Tipo } from './produto';

export type Escalao =
  'Sub-5' | 'Sub-7' | 'Sub-9' | 'Sub-11' | 'Sub-13' | 'Sub-15' | 'Sub-17' | 'Sub-19' | 'Sub-23' | 'Sénior';
export type Fase = 'iniciacao' | 'formacao' | 'rendimento';
export type Posicao = 'GR' | 'campo' | 'def' | 'med' | 'ala' | 'av';
export type Sexo = 'M' | 'F';

interface Linha {
  id: string;
  createdAt: string;
  /** Null while the row holds a change that the server has not acknowledged. */
  syncedAt: string | null;
}

export interface Atleta extends Linha {
  nome: string;
  /** YYYY-MM-DD */
  dataNascimento: string;
  escalao: string;
  posicao: string;
  sexo: Sexo | null;
  /** The account whose own profile this is; null for an athlete of a squad without account. */
  user_id: number | null;
}

type ModoDoDrill = 'cronometrada' | 'livre';
export type TargetMode = 'temporizado' | 'sequencial' | 'sequencialVermelhos';

export interface Resultado extends Linha {
  atletaId: string;
  atletaNome: string;
  drill: string;
  levelId: string;
  speed: number;
  modo: ModoDoDrill;
  sequencial?: number;
  targetMode: TargetMode;
  duracaoMs: number;
  pontos: number;
  acertos: number;
  erros: number;
  falsosPositivos: number;
  assignment_id: string | null;
}

export type ProposalStatus = 'none' | 'pending' | 'approved' | 'rejected';

/** What an exercise of the built-in catalogue holds; its order and ids are stable keys. */
export interface ExercicioBase {
  id: string;
  nome: string;
  categoria: string;
  subcategoria?: string | null;
  fase: Fase;
  escalaoMin: Escalao;
  escalaoMax: Escalao;
  duracaoMin: number;
  intensidade: number;
  material: string;
  descricao: string;
  publico?: Publico | null;
  oculto?: boolean;
}

export interface Exercicio extends Linha {
  origem: 'base' | 'custom';
  nome: string;
  categoria: string;
  subcategoria: string | null;
  proposalStatus: ProposalStatus | null;
  copiaDe: string | null;
  publico: Publico | null;
  oculto: number;
  fase: string;
  escalaoMin: string;
  escalaoMax: string;
  duracaoMin: number;
  intensidade: number;
  material: string;
  descricao: string;
}

export interface Mesociclo extends Linha {
  nome: string;
  inicio: string;
  fim: string;
  foco: string;
}

type TargetType = 'group' | 'athlete';
/** The parameters of a plan or instance item. Only `paramsVersion` is always there. */
export type Params = { paramsVersion: number } & Record<string, unknown>;

export interface SessionPlan extends Linha {
  nome: string;
  escalao: string;
  fase: string;
  origin: 'manual' | 'generated';
  targetType: TargetType;
  targetRef: string | null;
  createdBy: string;
}

export interface SessionPlanItem extends Linha {
  planId: string;
  ordem: number;
  exerciseId: string;
  autonomo: boolean;
  sets: number | null;
  restSec: number | null;
  durationSec: number | null;
  notes: string | null;
  params: Params;
}

/** A built-in session plan; the ids are stable keys, the same on every phone. */
export interface PlanoBase {
  id: string;
  nome: string;
  escalao: Escalao;
  fase: Fase;
  itens: readonly {
    id: string;
    exerciseId: string;
    ordem: number;
    sets?: number;
    restSec?: number;
    durationSec?: number;
    params: Params;
  }[];
}

export interface SessionInstance extends Linha {
  planId: string | null;
  targetType: TargetType;
  targetRef: string | null;
  presencas: string[];
  ausencias: Record<string, string> | null;
  date: string;
  status: 'planeada' | 'realizada';
}

export type Done = 'nao' | 'sim' | 'parcial' | 'cortado';

export interface SessionInstanceItem extends Linha {
  instanceId: string;
  ordem: number;
  exerciseId: string;
  exerciseNome: string;
  exerciseCategoria: string;
  sets: number | null;
  restSec: number | null;
  durationSec: number | null;
  notes: string | null;
  params: Params;
  done: Done;
  cargaKg: number | null;
  notasExec: string | null;
  resultRef: string | null;
}

/** One measure of a posture, with its standard deviation. Only rows from the server carry a class. */
export interface Metrica {
  valor: number | null;
  std: number | null;
  classe: string | null;
}

export interface PoseAnalise extends Linha {
  atletaId: string | null;
  atletaNome: string | null;
  instanceItemId: string | null;
  vista: 'frontal' | 'lateral';
  avaliacao: string | null;
  faltas: string | null;
  metricas: Record<string, Metrica>;
  status: 'a_processar' | 'pendente' | 'pronta' | 'falhou' | 'feita' | 'erro';
}

export type DecisaoSobreObservacao = 'aceite' | 'descartada' | 'reposta';

export interface Medicao extends Linha {
  atleta_id: string;
  /** Height in centimetres, weight in kilograms. */
  tipo: 'altura' | 'peso';
  valor: number;
  medido_em: string;
}

/** The ten record lists as they travel, in the order of the exchange. */
export interface ListasDoSync {
  atletas: Atleta[];
  resultados: Resultado[];
  exercicios: Exercicio[];
  mesociclos: Mesociclo[];
  sessionPlans: SessionPlan[];
  sessionPlanItems: SessionPlanItem[];
  sessionInstances: SessionInstance[];
  sessionInstanceItems: SessionInstanceItem[];
  poseAnalises: PoseAnalise[];
  measurements: Medicao[];
}

/**
 * The columns that were changed since the server had a row last, by the row's id. For a session also the athletes who were
 * marked, as `data/presencas.ts` names them.
 */
export type Mudancas = Record<string, string[]>;

/** Lists travel under their own names, tombstones and deletions under the table's. */
export const TABELA_DA_LISTA = {
  atletas: 'atletas',
  resultados: 'resultados',
  exercicios: 'exercicios',
  mesociclos: 'mesociclos',
  sessionPlans: 'session_plans',
  sessionPlanItems: 'session_plan_items',
  sessionInstances: 'session_instances',
  sessionInstanceItems: 'session_instance_items',
  poseAnalises: 'pose_analyses',
  measurements: 'athlete_measurements',
} as const satisfies Record<keyof ListasDoSync, string>;
export type ListaDoSync = keyof ListasDoSync;
export type TabelaDoSync = (typeof TABELA_DA_LISTA)[ListaDoSync];
/** What a row of this list carries to the server and back. */
export type ColunaDoSync<L extends ListaDoSync> = Exclude<keyof ListasDoSync[L][number], 'syncedAt'>;

export interface RespostaDoPush {
  serverTime: string;
  /** The server holds the data back until a minor's guardian consents; nothing of this push was kept. */
  pending?: boolean;
  /** The blocks whose new start or end didn't fit what another phone had written: they keep their dates. */
  datasRecusadas?: string[];
}

export interface Apagado {
  collection: string;
  id: string;
}

/** Pulled rows may lack fields; the store's upserts fill in the defaults. */
export type RespostaDoPull = { [L in ListaDoSync]?: Record<string, unknown>[] } & {
  serverTime: string;
  deletions?: Apagado[];
  /** Of the deleted athletes, into whom some were merged. */
  fundidos?: Record<string, string>;
  soLeitura?: string[];
  niveis?: Record<string, unknown>;
};

export interface AlteracaoDoCatalogo {
  exercicio_id: string;
  campos: Partial<Record<keyof ExercicioBase, unknown>>;
  publico: Publico | null;
  oculto: boolean;
}

export interface Verificacao {
  necessaria: boolean;
  /** Null: no document was sent yet. An absent value does not count as that. */
  pedido?: null | 'pendente' | 'rejeitada' | (string & {});
  acesso?: 'fechado' | 'graca' | (string & {});
  graca_ate?: string | null;
  motivo?: string | null;
}

/** The account as the server sends it. */
export interface User {
  id: number;
  nome: string;
  email: string;
  telefone?: string | null;
  clube?: string | null;
  tipo: Tipo;
  perfil: Perfil;
  is_admin?: boolean;
  verificado?: boolean;
  two_factor?: boolean;
  /**
   * What a link sent by e-mail is still needed for: to say that the account is its owner's, or to give it a password.
   */
  link_por_email?: 'confirmar' | 'palavraPasse' | null;
  verificacao?: Verificacao;
}

export interface Auth {
  token: string;
  user: User;
}

/** What a training takes from an item of its plan. */
export type ItemDoTreino = Pick<
  SessionPlanItem,
  'ordem' | 'exerciseId' | 'sets' | 'restSec' | 'durationSec' | 'notes' | 'autonomo'
>;

export interface AssignmentItem {
  id: number;
  ordem: number;
  exerciseId: string;
  exerciseNome: string;
  descricao: string | null;
  material: string | null;
  sets: number | null;
  restSec: number | null;
  durationSec: number | null;
  notes: string | null;
  autonomo: boolean;
}

/** A training that a coach assigned, as the server sends it and as the phone caches it. */
export interface Assignment {
  /** Negative for a copy received phone to phone, which the server may not know yet. */
  id: number;
  team_id: number | null;
  atleta_id: string;
  session_id: string | null;
  title: string;
  notes: string | null;
  scheduled_for: string | null;
  status: 'completed' | (string & {});
  completed_at: string | null;
  concluida_por: 'atleta' | 'treinador' | null;
  client_op_id: string | null;
  atleta?: { id: string; nome: string } | null;
  team?: { id: number; name: string } | null;
  items: AssignmentItem[];
}
