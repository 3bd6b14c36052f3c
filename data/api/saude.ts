import type { PoseAnalise } from '@/data/tipos';
import type { EstadoDoModulo } from './encarregados';
import { del, get, type Id, patch, post, rota } from './pedidos';

/** A physiotherapist's link to an athlete, asked for by the guardian. */
export interface VinculoDoFisio {
  id: number;
  status: 'pendente' | 'aceite' | (string & {});
  atleta_id: string;
  atleta_nome: string;
}
/** A finished posture analysis, as the people who look after an athlete get it. */
export type AnaliseLida = Pick<PoseAnalise, 'id' | 'vista' | 'avaliacao' | 'metricas' | 'status' | 'createdAt'>;
/** Of a whole squad, an older service tells no more than `estado` and `label`. */
export interface EstadoClinico {
  estado: 'alta' | (string & {});
  label: string;
  nota?: string | null;
  /** The physiotherapist who set it no longer follows the athlete. */
  orfao?: boolean;
  fisio_nome?: string | null;
}
export interface ItemPlanoFisio {
  nome: string;
  categoria: 'mobilidade' | 'forca' | 'pliometria';
  series: number | null;
  /** Free text: a count, a time, a count for each side. */
  repeticoes: string | null;
  /** How to do it; between the physiotherapist and the athlete. */
  execucao: string | null;
  minutos: number | null;
  intensidade: 'baixa' | 'media' | 'alta';
}
export interface PlanoFisio<Item = ItemPlanoFisio> {
  id: number;
  titulo: string;
  objetivo: string | null;
  itens: Item[];
}
/** A plan as the coach sees it: what and how much, never how. */
type PlanoPrescrito = PlanoFisio<Pick<ItemPlanoFisio, 'nome' | 'series' | 'repeticoes'>>;
/** A message of the clinical chat that the guardian shared with the coach. */
export interface NotaClinica {
  id: number;
  de: string | null;
  tipo: 'mensagem' | 'recomendacao';
  texto: string | null;
  anexo: { nome: string } | null;
  /** When it was written. */
  em?: string;
}

export interface TesteEscolar {
  id: number;
  disciplina: string;
  data: string;
  nota?: number | null;
  nota_max: 20 | 5 | 100;
}
/** A grade that dropped; both as percentages of their scales. */
export interface AlertaEscolar {
  disciplina: string;
  de: number;
  para: number;
}
export interface DadosEscolares {
  /** Of the consent to the school follow-up. */
  estado: EstadoDoModulo;
  pode_escrever: boolean;
  pode_apagar: boolean;
  testes: TesteEscolar[];
  alertas: AlertaEscolar[];
}
export interface AtletaNaEscola {
  atleta_id: string;
  atleta_nome: string;
  alertas: AlertaEscolar[];
  proximos: TesteEscolar[];
  recentes: TesteEscolar[];
}

export const apiEscolarTreinador = (token: string) => get<{ atletas: AtletaNaEscola[] }>(token, '/escolar');
export interface ContaEscolar {
  n: number;
  alertas: number;
  /** Missing from an older service. */
  resumos?: { atleta_id: string; proximos: number; alertas: number }[];
}
const contarEscolar = (token: string) => get<ContaEscolar | { atletas: AtletaNaEscola[] }>(token, '/escolar?resumo=1');

/** How many athletes a coach follows at school, and how many grades dropped lately. */
export async function apiContarEscolar(token: string): Promise<ContaEscolar> {
  const resposta = await contarEscolar(token);
  if ('n' in resposta) return resposta;
  // A service that doesn't count yet sends the list.
  const { atletas } = resposta;
  return { n: atletas.length, alertas: atletas.reduce((total, { alertas }) => total + alertas.length, 0) };
}
export const apiEscolar = (token: string, atletaId: string) => get<DadosEscolares>(token, rota`/escolar/${atletaId}`);
/** Null for an athlete whom the coach doesn't follow at school. */
export async function apiEscolarResumo(
  token: string,
  atletaId: string,
): Promise<{ proximos: number; alertas: number } | null> {
  const conta = await contarEscolar(token);
  if ('resumos' in conta && conta.resumos) return conta.resumos.find((a) => a.atleta_id === atletaId) ?? null;
  // An older service is asked about each, and refuses where nobody has consented.
  return get(token, rota`/escolar/${atletaId}?resumo=1`);
}
export const apiCriarTesteEscolar = (
  token: string,
  atletaId: string,
  teste: Omit<TesteEscolar, 'id'> & { client_op_id?: string },
) => post(token, rota`/escolar/${atletaId}/testes`, teste);
export const apiAtualizarTesteEscolar = (token: string, testeId: number, campos: Pick<TesteEscolar, 'nota'>) =>
  patch(token, rota`/escolar/testes/${testeId}`, campos);
export const apiApagarTesteEscolar = (token: string, testeId: number) => del(token, rota`/escolar/testes/${testeId}`);

export const apiFisioVinculos = (token: string) => get<{ links: VinculoDoFisio[] }>(token, '/fisio/vinculos');
export const apiFisioDecidir = (token: string, vinculoId: Id, decisao: 'accept' | 'reject') =>
  post(token, rota`/fisio/vinculos/${vinculoId}/${decisao}`);
export const apiMeusPlanosFisio = (token: string) => get<{ planos: PlanoFisio[] }>(token, '/me/fisio-planos');
export const apiPlanosFisioDoAtleta = (token: string, atletaId: string) =>
  get<{ planos: PlanoPrescrito[] }>(token, rota`/atletas/${atletaId}/fisio-planos`);

export const apiNotasClinicasTreinador = (token: string, atletaId: string) =>
  get<{ mensagens: NotaClinica[] }>(token, rota`/atletas/${atletaId}/notas-clinicas`);
export const apiEstadoClinico = (token: string, atletaId: string) =>
  get<{ atual: EstadoClinico | null }>(token, rota`/atletas/${atletaId}/estado-clinico`);
export const apiEstadosClinicosDoTreinador = (token: string) =>
  get<{ estados: (EstadoClinico & { atleta_id: string })[] }>(token, '/coach/estado-clinico');
