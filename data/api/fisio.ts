import type { Medicao } from '@/data/tipos';
import { enviar } from './cliente';
import { tipoDeDocumento } from './ficheiros';
import { del, get, type Id, post, rota } from './pedidos';
import type { AnaliseLida, ItemPlanoFisio, PlanoFisio } from './saude';

/** An observation in the service's plain wording; a referral has its title and `encaminhamento` alone. */
interface ObservacaoSimples {
  faltaId: string;
  titulo: string;
  margemTexto?: string;
  confiancaTexto?: string;
  encaminhamento?: string;
}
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
/** A plan as the physiotherapist who prescribed it sees it. */
export type PlanoDoFisio = PlanoFisio & { arquivado: boolean };
interface NovoPlanoFisio {
  atletaId: string;
  titulo: string;
  objetivo?: string;
  /** The day on which it begins, by the phone's calendar. */
  inicio: string;
  itens: ItemPlanoFisio[];
  client_op_id?: string;
}
/** An exercise that a physiotherapist wrote. */
export interface ExercicioFisio {
  id: number;
  nome: string;
  categoria: ItemPlanoFisio['categoria'];
}
/** A message between an athlete's guardian and physiotherapist. */
export interface MensagemClinica {
  id: number;
  autor: 'fisio' | 'ee';
  /** The writer's name, where the athlete has several guardians or physiotherapists. */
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

export const apiFichaFisio = (token: string, atletaId: string) =>
  get<FichaFisio>(token, rota`/fisio/ficha?atleta_id=${atletaId}`);
export const apiNotasFisio = (token: string, atletaId: string) =>
  get<{ notas: NotaFisio[] }>(token, rota`/fisio/notas?atleta_id=${atletaId}`);
export const apiGuardarNotaFisio = (
  token: string,
  { atletaId: atleta_id, ...nota }: { atletaId: string; nota: string; resumo: string | null; client_op_id?: string },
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
export const apiMarcarPartilhavel = (token: string, id: Id, partilhavel?: boolean) =>
  post(token, rota`/clinical-messages/${id}/partilhavel`, { partilhavel });
export const apiPartilharMensagem = (token: string, id: Id) => post(token, rota`/clinical-messages/${id}/partilhar`);
export const apiRecomendacaoFeita = (token: string, id: Id) =>
  post(token, rota`/clinical-messages/${id}/recomendacao-feita`);
