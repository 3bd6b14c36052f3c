import type { DadosDoJogo, MudancaDoJogo } from '@/data/api';
import { ESCALOES } from '@/data/escaloes';
import { textoAGuardar } from '@/shell/useFormulario';

function numeroAGuardar(escrito: string | undefined): number | null | undefined {
  const texto = textoAGuardar(escrito);
  return texto == null ? texto : Number(texto);
}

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

/** The changed details as they are sent. The server judges their formats. */
export const detalhesAEnviar = (mudados: Partial<Detalhes>): MudancaDoJogo => ({
  data: mudados.data?.trim(),
  hora: textoAGuardar(mudados.hora),
  concentracao: textoAGuardar(mudados.concentracao),
  resposta_ate: textoAGuardar(mudados.prazo),
  duracao_min: numeroAGuardar(mudados.duracao),
  escalao: textoAGuardar(mudados.escalao),
});

/** The age groups to choose from, with the game's own: a calendar may bring one under a name of its own. */
export const escaloesPara = (escalao: string | null): readonly string[] =>
  escalao && !ESCALOES.some((nome) => nome === escalao) ? [escalao, ...ESCALOES] : ESCALOES;

type Golos = Pick<DadosDoJogo, 'golos_casa' | 'golos_fora'>;
/** The score's two boxes. */
export type Marcador = Record<'casa' | 'fora', string>;

export const marcadorDe = ({ golos_casa, golos_fora }: Golos): Marcador => ({
  casa: String(golos_casa ?? ''),
  fora: String(golos_fora ?? ''),
});

export const golosAEnviar = ({ casa, fora }: Partial<Marcador>): MudancaDoJogo => ({
  golos_casa: numeroAGuardar(casa),
  golos_fora: numeroAGuardar(fora),
});
