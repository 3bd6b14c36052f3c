import type { SessaoDaLista, TreinoDaEquipa } from '@/data/api';
import { groupByEscalao } from '@/data/escaloes';
import type { Atleta } from '@/data/tipos';
import type { EquipaVista } from './leituras';
import type { LinhaDeMembro } from './membros';
import { podeEditarEquipa, podeRegistar } from './papeis';

type Titulo = 'atletas' | 'sessoes' | 'treinos';
type Nota =
  | 'equipa.noAthletes'
  | 'avaliacoes.noAthletes'
  | 'pessoal.semSessoesEquipa'
  | 'equipa.noAssignments'
  | 'equipa.noAssignmentsToSee';

/** What the team's list shows, row by row. */
export type LinhaDaLista = { chave: string } & (
  | { tipo: 'titulo'; de: Titulo; quantos: number }
  | { tipo: 'nota'; texto: Nota }
  | { tipo: 'escalao'; escalao: string }
  | { tipo: 'candidato'; atleta: Atleta; dentro: boolean }
  | { tipo: 'todosNaEquipa' }
  | { tipo: 'fimDosCandidatos' }
  /** `atleta` only if the phone has them. Members stand in one card, of which each is a slice. */
  | { tipo: 'membro'; membro: LinhaDeMembro; atleta: Atleta | undefined; lugar: number; de: number }
  | { tipo: 'sessao'; sessao: SessaoDaLista }
  | { tipo: 'treino'; treino: TreinoDaEquipa; nome: string }
);

/** A section's title, its rows and, where there are none, what stands in their place. */
const seccao = (de: Titulo, quantos: number, linhas: readonly LinhaDaLista[], vazia: Nota): LinhaDaLista[] => [
  { tipo: 'titulo', chave: de, de, quantos },
  ...(linhas.length ? linhas : [{ tipo: 'nota', chave: vazia, texto: vazia } as const]),
];

/** Whoever is added keeps the place in the panel, so that under quick taps no name takes that of another. */
function painel(plantel: readonly Atleta[], membros: readonly LinhaDeMembro[], antes: readonly LinhaDeMembro[]) {
  const esta = (lista: readonly LinhaDeMembro[], id: string) => lista.some(({ atleta_id }) => atleta_id === id);
  const grupos = groupByEscalao(plantel.filter(({ id }) => !esta(membros, id) || !esta(antes, id)));
  const linhas = grupos.flatMap(({ escalao, atletas }): LinhaDaLista[] => [
    { tipo: 'escalao', chave: `escalao ${escalao}`, escalao },
    ...atletas.map((atleta) => {
      const dentro = esta(membros, atleta.id);
      return { tipo: 'candidato', chave: `candidato ${atleta.id}`, atleta, dentro } as const;
    }),
  ]);
  const todos = { tipo: 'todosNaEquipa', chave: 'todos' } as const;
  return [...(linhas.length ? linhas : [todos]), { tipo: 'fimDosCandidatos', chave: 'fim dos candidatos' } as const];
}

interface Dados {
  equipa: Pick<EquipaVista, 'membros' | 'treinos' | 'papel'>;
  /** The phone's athletes. */
  plantel: readonly Atleta[];
  /** Nothing while they aren't this role's to see, or haven't come. */
  sessoes?: readonly SessaoDaLista[] | null;
  /** Who was in the team when the panel opened that adds athletes; nothing while it is closed. */
  antesDoPainel?: readonly LinhaDeMembro[];
}

export function linhasDaEquipa({ equipa, plantel, sessoes, antesDoPainel }: Dados): LinhaDaLista[] {
  const { membros, treinos, papel } = equipa;
  const atletas = new Map(plantel.map((atleta) => [atleta.id, atleta]));
  const nomes = new Map(membros.map(({ atleta_id, nome }) => [atleta_id, nome]));
  const dosMembros = membros.map((membro, lugar) => ({
    ...({ tipo: 'membro', chave: `membro ${membro.atleta_id}` } as const),
    membro,
    atleta: atletas.get(membro.atleta_id),
    lugar,
    de: membros.length,
  }));
  const dosTreinos = treinos.map((treino) => {
    const { id, atleta, atleta_id } = treino;
    const nome = atleta?.nome || nomes.get(atleta_id) || atletas.get(atleta_id)?.nome || atleta_id;
    return { tipo: 'treino', chave: `treino ${id}`, treino, nome } as const;
  });
  const dasSessoes = sessoes?.map((sessao) => ({ tipo: 'sessao', chave: `sessao ${sessao.id}`, sessao }) as const);
  const comPainel = antesDoPainel ? [...painel(plantel, membros, antesDoPainel), ...dosMembros] : dosMembros;
  // Only those who can add or assign something are told how.
  const semAtletas = podeEditarEquipa(papel) ? 'equipa.noAthletes' : 'avaliacoes.noAthletes';
  const semTreinos = podeRegistar(papel) ? 'equipa.noAssignments' : 'equipa.noAssignmentsToSee';
  return [
    ...seccao('atletas', membros.length, comPainel, semAtletas),
    ...(dasSessoes ? seccao('sessoes', dasSessoes.length, dasSessoes, 'pessoal.semSessoesEquipa') : []),
    ...seccao('treinos', treinos.length, dosTreinos, semTreinos),
  ];
}
