import type { Assiduidade, EstadoNaConvocatoria, LinhaDeConvocatoria, MotivoDeFalta } from '@/data/api';

/** "fora" exists only on the phone: it is the state of whoever has no line. */
export type EstadoNoJogo = EstadoNaConvocatoria | 'fora';

export const MOTIVOS = ['escola', 'familia', 'outro'] as const satisfies readonly MotivoDeFalta[];

type ComResposta = Pick<LinhaDeConvocatoria, 'estado' | 'resposta'>;

/** The key of the text for a line's answer; only whoever is called up has one. */
export function chaveDaResposta(linha: ComResposta | undefined) {
  if (linha?.estado !== 'convocado') return null;
  if (linha.resposta === 'confirmado') return 'jogo.respostaConfirmou';
  return linha.resposta === 'nao_pode' ? 'jogo.respostaNaoPode' : 'jogo.respostaSem';
}

export interface ResumoDasRespostas {
  convocados: number;
  confirmaram: number;
  naoPodem: number;
  semResposta: number;
}

export function resumoDasRespostas(linhas: readonly ComResposta[]): ResumoDasRespostas {
  const convocados = linhas.filter(({ estado }) => estado === 'convocado');
  const com = (resposta: ComResposta['resposta']) => convocados.filter((linha) => linha.resposta === resposta).length;
  return {
    convocados: convocados.length,
    confirmaram: com('confirmado'),
    naoPodem: com('nao_pode'),
    semResposta: com('pendente'),
  };
}

/** Null while nothing was marked. */
export function percentagemDeAssiduidade({ jogos, jogos_presente, treinos, treinos_presente }: Assiduidade) {
  const total = jogos + treinos;
  // Multiplied first: 23 / 40 * 100 falls just short of 57.5.
  return total ? Math.round(((jogos_presente + treinos_presente) * 100) / total) : null;
}
