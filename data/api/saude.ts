import type { Medicao, PoseAnalise } from '@/data/tipos';
import { enviar } from './cliente';
import type { EstadoDoModulo } from './encarregados';
import { tipoDeDocumento } from './ficheiros';
import { del, get, type Id, patch, post, rota } from './pedidos';

/** A physiotherapist's link to an athlete, asked for by the guardian. */
export interface VinculoDoFisio {
  id: number;
  status: 'pendente' | 'aceite' | (string & {});
  atleta_id: string;
  atleta_nome: string;
}
/** An observation in the service's plain wording; a referral has its title and `encaminhamento` alone. */
interface ObservacaoSimples {
  faltaId: string;
  titulo: string;
  margemTexto?: string;
  confiancaTexto?: string;
  encaminhamento?: string;
}
/** A finished posture analysis, as the people who look after an athlete get it. */
export type AnaliseLida = Pick<PoseAnalise, 'id' | 'vista' | 'avaliacao' | 'metricas' | 'status' | 'createdAt'>;
export type AnaliseDaFicha = AnaliseLida & { observacoes?: ObservacaoSimples[] };
/** An athlete as their physiotherapist sees them. */
export interface FichaFisio {
  atleta: { nome: string; dataNascimento: string; posicao: string; sexo: string | null };
  /** Oldest first. */
  medicoes: Pick<Medicao, 'tipo' | 'valor'>[];
  analises: AnaliseDaFicha[];
  /** The guardian has technical analysis switched off. */
  poseDesligada: boolean;
}
/** A physiotherapist's note about an athlete; only `resumo` reaches the guardian. */
export interface NotaFisio {
  id: number;
  em?: string | null;
  nota: string;
  resumo: string | null;
}
export interface EstadoClinico {
  estado: 'alta' | (string & {});
  label: string;
  nota?: string | null;
  /** The physiotherapist who set it no longer follows the athlete. */
  orfao: boolean;
  fisio_nome: string | null;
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
/** A plan as the physiotherapist who prescribed it sees it. */
export type PlanoDoFisio = PlanoFisio & { arquivado: boolean };
interface NovoPlanoFisio {
  atletaId: string;
  titulo: string;
  objetivo?: string;
  /** The day on which it begins, by the phone's calendar. */
  inicio: string;
  itens: ItemPlanoFisio[];
  client_op_id: string;
}
/** An exercise that a physiotherapist wrote. */
export interface ExercicioFisio {
  id: number;
  nome: string;
  categoria: ItemPlanoFisio['categoria'];
}
/** A plan as the coach sees it: what and how much, never how. */
type PlanoPrescrito = PlanoFisio<Pick<ItemPlanoFisio, 'nome' | 'series' | 'repeticoes'>>;
/** A message between an athlete's guardian and physiotherapist. */
export interface MensagemClinica {
  id: number;
  autor: 'fisio' | 'ee';
  /** The writer's name, where the athlete has several physiotherapists. */
  de?: string;
  tipo: 'mensagem' | 'recomendacao';
  texto: string | null;
  anexo?: { nome: string } | null;
  em: string;
  /** The physiotherapist allows it to be shared with the coach. */
  partilhavel_treinador: boolean;
  /** The guardian has shared it. */
  partilhado: boolean;
  /** The guardian has done what was recommended. */
  recomendacao_feita: boolean;
}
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
  nota: number | null;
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
  teste: Omit<TesteEscolar, 'id'> & { client_op_id: string },
) => post(token, rota`/escolar/${atletaId}/testes`, teste);
export const apiAtualizarTesteEscolar = (token: string, testeId: number, campos: Pick<TesteEscolar, 'nota'>) =>
  patch(token, rota`/escolar/testes/${testeId}`, campos);
export const apiApagarTesteEscolar = (token: string, testeId: number) => del(token, rota`/escolar/testes/${testeId}`);

export const apiFisioVinculos = (token: string) => get<{ links: VinculoDoFisio[] }>(token, '/fisio/vinculos');
export const apiFisioDecidir = (token: string, vinculoId: Id, decisao: 'accept' | 'reject') =>
  post(token, rota`/fisio/vinculos/${vinculoId}/${decisao}`);
export const apiFichaFisio = (token: string, atletaId: string) =>
  get<FichaFisio>(token, rota`/fisio/ficha?atleta_id=${atletaId}`);
export const apiNotasFisio = (token: string, atletaId: string) =>
  get<{ notas: NotaFisio[] }>(token, rota`/fisio/notas?atleta_id=${atletaId}`);
export const apiGuardarNotaFisio = (
  token: string,
  { atletaId: atleta_id, ...nota }: { atletaId: string; nota: string; resumo: string | null; client_op_id: string },
) => post(token, '/fisio/notas', { atleta_id, ...nota });
export const apiApagarNotaFisio = (token: string, notaId: Id) => del(token, rota`/fisio/notas/${notaId}`);
export const apiPlanosFisio = (token: string, atletaId: string) =>
  get<{ planos: PlanoDoFisio[] }>(token, rota`/fisio/planos?atleta_id=${atletaId}`);
export const apiCriarPlanoFisio = (token: string, { atletaId: atleta_id, ...plano }: NovoPlanoFisio) =>
  post(token, '/fisio/planos', { atleta_id, ...plano });
export const apiArquivarPlanoFisio = (token: string, planoId: Id) =>
  post(token, rota`/fisio/planos/${planoId}/arquivar`);
export const apiExerciciosFisio = (token: string) => get<{ exercicios: ExercicioFisio[] }>(token, '/fisio/exercicios');
export const apiCriarExercicioFisio = (
  token: string,
  exercicio: Pick<ExercicioFisio, 'nome' | 'categoria'> & { descricao?: string },
) => post<{ exercicio: ExercicioFisio }>(token, '/fisio/exercicios', exercicio);
export const apiMeusPlanosFisio = (token: string) => get<{ planos: PlanoFisio[] }>(token, '/me/fisio-planos');
export const apiPlanosFisioDoAtleta = (token: string, atletaId: string) =>
  get<{ planos: PlanoPrescrito[] }>(token, rota`/atletas/${atletaId}/fisio-planos`);

export const apiNotasClinicasTreinador = (token: string, atletaId: string) =>
  get<{ mensagens: NotaClinica[] }>(token, rota`/atletas/${atletaId}/notas-clinicas`);
export const apiEstadoClinico = (token: string, atletaId: string) =>
  get<{ atual: EstadoClinico | null }>(token, rota`/atletas/${atletaId}/estado-clinico`);
export const apiEstadosClinicosDoTreinador = (token: string) =>
  get<{ estados: (EstadoClinico & { atleta_id: string })[] }>(token, '/coach/estado-clinico');
/** `sou` is the side on which the signed-in person writes; `nome` is the athlete's. */
export const apiChatClinico = (token: string, atletaId: string) =>
  get<{ sou: MensagemClinica['autor']; nome?: string; mensagens: MensagemClinica[] }>(
    token,
    rota`/atletas/${atletaId}/chat-clinico`,
  );
export const apiEnviarMensagemClinica = (
  token: string,
  atletaId: string,
  mensagem: { texto: string; tipo: MensagemClinica['tipo'] },
) => post(token, rota`/atletas/${atletaId}/chat-clinico`, mensagem);
export const apiEnviarMensagemClinicaAnexo = (
  token: string,
  atletaId: string,
  uri: string,
  nome: string,
  texto?: string | null,
) =>
  enviar(token, rota`/atletas/${atletaId}/chat-clinico`, [
    ['anexo', { uri, nome, tipo: tipoDeDocumento(nome) }],
    ...(texto ? [['texto', texto] as const] : []),
  ]);
export const apiMarcarPartilhavel = (token: string, id: Id, partilhavel: boolean) =>
  post(token, rota`/clinical-messages/${id}/partilhavel`, { partilhavel });
export const apiPartilharMensagem = (token: string, id: Id) => post(token, rota`/clinical-messages/${id}/partilhar`);
export const apiRecomendacaoFeita = (token: string, id: Id) =>
  post(token, rota`/clinical-messages/${id}/recomendacao-feita`);
