import type { DadosDoJogo, LinhaDeConvocatoria, MinutosDoAtleta } from '@/data/api';
import { chaveDaResposta, type EstadoNoJogo } from '../registos/convocatoria';
import { jaPassou } from '../registos/jogo';

export type Membro = Pick<LinhaDeConvocatoria, 'atleta_id' | 'atleta'>;

/** A member of the team in one game; the figures are the texts of their boxes. */
export interface LinhaDoPlantel {
  id: string;
  nome: string;
  estado: EstadoNoJogo;
  minutos: string;
  sofridos: string;
  resposta: ReturnType<typeof chaveDaResposta>;
}

interface Plantel {
  membros: readonly Membro[];
  convocatoria: readonly LinhaDeConvocatoria[];
}

/** What was tapped and typed but not saved yet, by athlete. */
export type Mudancas = Record<string, Partial<Pick<LinhaDoPlantel, 'estado' | 'minutos' | 'sofridos'>>>;

/** Whether anything differs from what is stored: a value that was changed and put back doesn't. */
export const temMudancas = ({ membros, convocatoria }: Plantel, mudancas: Mudancas): boolean =>
  fundir(membros, convocatoria, {}, '').some((guardada) =>
    (['estado', 'minutos', 'sofridos'] as const).some(
      (campo) => (mudancas[guardada.id]?.[campo] ?? guardada[campo]) !== guardada[campo],
    ),
  );

/** A line for each member, in the team's order. */
export function fundir(
  membros: readonly Membro[],
  convocatoria: readonly LinhaDeConvocatoria[],
  mudancas: Mudancas,
  semNome: string,
): LinhaDoPlantel[] {
  const linhas = new Map(convocatoria.map((linha) => [linha.atleta_id, linha]));
  return membros.map(({ atleta_id: id, atleta }) => {
    const linha = linhas.get(id);
    const mudada = mudancas[id];
    const estado = mudada?.estado ?? linha?.estado ?? 'fora';
    return {
      id,
      nome: atleta?.nome || semNome,
      estado,
      minutos: mudada?.minutos ?? String(linha?.minutos ?? ''),
      sofridos: mudada?.sofridos ?? String(linha?.golos_sofridos ?? ''),
      resposta: estado === 'convocado' ? chaveDaResposta(linha) : null,
    };
  });
}

/**
 * The whole call-up: whoever is left out of it loses their line. So once a game is over, the lines of athletes who have
 * left the team since go back as they came, and keep their minutes.
 */
export function convocatoriaAEnviar(
  plantel: readonly LinhaDoPlantel[],
  { jogo, convocatoria }: { jogo: Pick<DadosDoJogo, 'data' | 'ficha_fechada_em'>; convocatoria: LinhaDeConvocatoria[] },
  agora: Date,
): Pick<LinhaDeConvocatoria, 'atleta_id' | 'estado'>[] {
  const acabou = jaPassou(jogo, agora) || !!jogo.ficha_fechada_em;
  const sairam = acabou ? convocatoria.filter(({ atleta_id }) => !plantel.some(({ id }) => id === atleta_id)) : [];
  return [
    ...plantel.flatMap(({ id, estado }) => (estado === 'fora' ? [] : { atleta_id: id, estado })),
    ...sairam.map(({ atleta_id, estado }) => ({ atleta_id, estado })),
  ];
}

/** Stored minutes can't be cleared: an empty box sends nothing. */
export const minutosAEnviar = (plantel: readonly LinhaDoPlantel[]): MinutosDoAtleta[] =>
  plantel
    .filter(({ estado, minutos }) => estado === 'convocado' && minutos !== '')
    .map(({ id, minutos, sofridos }) => ({
      atleta_id: id,
      minutos: Number(minutos),
      ...(sofridos !== '' && { golos_sofridos: Number(sofridos) }),
    }));

/** The lines as the server has them once it has taken these minutes. */
export const comMinutos = (convocatoria: readonly LinhaDeConvocatoria[], enviados: readonly MinutosDoAtleta[]) =>
  convocatoria.map((linha) => {
    const enviado = enviados.find(({ atleta_id }) => atleta_id === linha.atleta_id);
    return enviado ? { ...linha, golos_sofridos: null, ...enviado } : linha;
  });
