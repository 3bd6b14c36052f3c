import type { DadosDoJogo, MudancaDoJogo } from '@/data/api';
import { ESCALOES } from '@/data/escaloes';

const numeroOuNulo = (texto: string) => (texto === '' ? null : Number(texto));

/** The header's form, as it is typed. */
export type Detalhes = Record<'data' | 'hora' | 'concentracao' | 'prazo' | 'duracao' | 'escalao', string>;

export const detalhesDe = (jogo: DadosDoJogo): Detalhes => ({
  data: jogo.data,
  hora: jogo.hora?.slice(0, 5) ?? '',
  concentracao: jogo.concentracao?.slice(0, 5) ?? '',
  prazo: jogo.resposta_ate?.slice(0, 16).replace('T', ' ') ?? '',
  duracao: String(jogo.duracao_min || ''),
  escalao: jogo.escalao ?? '',
});

/** The server judges the formats. An edition that doesn't record games leaves alone the fields that it doesn't show. */
export const detalhesAEnviar = (escritos: Detalhes, registoDeJogo: boolean): MudancaDoJogo => ({
  data: escritos.data.trim(),
  hora: escritos.hora.trim() || null,
  ...(registoDeJogo && {
    concentracao: escritos.concentracao.trim() || null,
    resposta_ate: escritos.prazo.trim() || null,
    duracao_min: numeroOuNulo(escritos.duracao),
    escalao: escritos.escalao || null,
  }),
});

/** A calendar may bring an age group under a name of its own. */
export const escaloesPara = (escalao: string | null): readonly string[] =>
  escalao && !ESCALOES.some((nome) => nome === escalao) ? [escalao, ...ESCALOES] : ESCALOES;

type Golos = Pick<DadosDoJogo, 'golos_casa' | 'golos_fora'>;
/** The score's two boxes. */
export type Marcador = Record<'casa' | 'fora', string>;

export const marcadorDe = ({ golos_casa, golos_fora }: Golos): Marcador => ({
  casa: String(golos_casa ?? ''),
  fora: String(golos_fora ?? ''),
});

/** Null when there is nothing to store and nothing stored to clear. */
export function golosAEnviar({ casa, fora }: Marcador, guardados: Golos): Golos | null {
  if (!casa && !fora && guardados.golos_casa == null && guardados.golos_fora == null) return null;
  return { golos_casa: numeroOuNulo(casa), golos_fora: numeroOuNulo(fora) };
}
