import { escalaoDoNascimento } from '@/data/escaloes';
import type {
  Atleta,
  Exercicio,
  Medicao,
  Mesociclo,
  PoseAnalise,
  Resultado,
  SessionInstance,
  SessionInstanceItem,
  SessionPlan,
  SessionPlanItem,
} from '@/data/tipos';
import { eLista, eObjeto, lerJson } from './linhas';
import { parseParams } from './params';

/** This file turns stored rows into records: JSON columns into what they hold, 0 and 1 into booleans. */

/** What the phone notes beside a row for its next push, and no record holds. */
export interface ComNota {
  /**
   * Which columns were changed since the server last had the row, as a list; null while it is in sync, and where all of
   * them count.
   */
  mudadas: string | null;
}
export type Anotada<T> = T & ComNota;

type Guardada<T, Texto extends keyof T> = Anotada<Omit<T, Texto> & Record<Texto, string | null>>;

export type LinhaDeItemDoPlano = Guardada<Omit<SessionPlanItem, 'autonomo'>, 'params'> & { autonomo: number };
export type LinhaDeInstancia = Guardada<SessionInstance, 'presencas' | 'ausencias'>;
export type LinhaDeItemDaInstancia = Guardada<SessionInstanceItem, 'params'>;
export type LinhaDePoseAnalise = Guardada<PoseAnalise, 'metricas'> & {
  jobId: string | null;
  pollUrl: string | null;
  readToken: string | null;
};

/** The age group follows from the birth date: the stored one may be last season's. */
export const lerAtleta = <L extends Anotada<Atleta>>({ mudadas, ...linha }: L) => ({
  ...linha,
  escalao: escalaoDoNascimento(linha.dataNascimento) ?? linha.escalao,
});

/** A built-in plan that waits for the first pull is marked with an empty text; to readers it is simply not sent. */
const porSincronizar = (syncedAt: string | null) => syncedAt || null;

export const lerPlano = ({ mudadas, ...linha }: Anotada<SessionPlan>): SessionPlan => ({
  ...linha,
  syncedAt: porSincronizar(linha.syncedAt),
});

export const lerItemDoPlano = ({ mudadas, ...linha }: LinhaDeItemDoPlano): SessionPlanItem => ({
  ...linha,
  autonomo: linha.autonomo !== 0,
  params: parseParams(linha.params),
  syncedAt: porSincronizar(linha.syncedAt),
});

function lerAusencias(texto: string | null): Record<string, string> | null {
  const lidas = lerJson<unknown>(texto, (lido): lido is unknown => true, undefined);
  if (lidas === undefined) return null;
  return eObjeto(lidas) ? (lidas as Record<string, string>) : {};
}

export const lerInstancia = ({ mudadas, ...linha }: LinhaDeInstancia): SessionInstance => ({
  ...linha,
  presencas: lerJson(linha.presencas, eLista, []) as string[],
  ausencias: lerAusencias(linha.ausencias),
});

export const lerItemDaInstancia = ({ mudadas, ...linha }: LinhaDeItemDaInstancia): SessionInstanceItem => ({
  ...linha,
  params: parseParams(linha.params),
});

/** The job at the analysis service stays on the phone: it is no part of the record. */
export const lerPoseAnalise = ({ jobId, pollUrl, readToken, mudadas, ...linha }: LinhaDePoseAnalise): PoseAnalise => ({
  ...linha,
  atletaNome: linha.atletaNome ?? '',
  avaliacao: linha.avaliacao || null,
  faltas: linha.faltas ?? '',
  metricas: lerJson(linha.metricas, eObjeto, {}) as PoseAnalise['metricas'],
  status: linha.status || 'feita',
});

export const comoEsta = <T>({ mudadas, ...linha }: Anotada<T>) => linha as T;

/** For each list of the sync exchange, how its rows read. */
export const LEITURA = {
  atletas: lerAtleta<Anotada<Atleta>>,
  resultados: comoEsta<Resultado>,
  exercicios: comoEsta<Exercicio>,
  mesociclos: comoEsta<Mesociclo>,
  sessionPlans: lerPlano,
  sessionPlanItems: lerItemDoPlano,
  sessionInstances: lerInstancia,
  sessionInstanceItems: lerItemDaInstancia,
  poseAnalises: lerPoseAnalise,
  measurements: comoEsta<Medicao>,
};
