import type { Assignment } from '@/data/tipos';

/** The trainings of one day with one title, given to one team or to one athlete. */
export interface GrupoDeAtribuicoes {
  date: string;
  nome: string;
  team: string | null;
  atleta: string | null;
  team_id: number | null;
  atleta_id: string | null;
  done: number;
  total: number;
  cor: CorDeLinha;
  frac: string;
  /** Still on this phone alone. */
  porSincronizar: boolean;
}

export const CORES = { jogo: '#CC6B52', sessao: '#4AA3E0', feito: '#46BE71', pendente: '#E0A73E' } as const;
export type CorDeLinha = (typeof CORES)[keyof typeof CORES];

/** Two teams or two athletes may bear one name, so a name only counts where there is no id. */
function destinatario({ team, atleta, atleta_id }: Assignment) {
  if (team) return ['equipa', team.id ?? team.name];
  return ['atleta', atleta?.id ?? atleta_id ?? atleta?.nome];
}

export function juntarPor<T>(lista: readonly T[], chaveDe: (um: T) => string): Map<string, T[]> {
  const juntos = new Map<string, T[]>();
  for (const um of lista) {
    const chave = chaveDe(um);
    const iguais = juntos.get(chave);
    if (iguais) iguais.push(um);
    else juntos.set(chave, [um]);
  }
  return juntos;
}

const diaDe = ({ scheduled_for }: Assignment) => scheduled_for?.slice(0, 10) ?? '';

function grupoDe(treinos: Assignment[]): GrupoDeAtribuicoes {
  const primeiro = treinos[0] as Assignment;
  const { id, title, team, atleta, atleta_id } = primeiro;
  const done = treinos.filter(({ status }) => status === 'completed').length;
  const total = treinos.length;
  return {
    date: diaDe(primeiro),
    nome: title,
    team: team?.name ?? null,
    atleta: atleta?.nome ?? null,
    team_id: team?.id ?? null,
    atleta_id: atleta?.id ?? atleta_id ?? null,
    done,
    total,
    cor: done >= total / 2 ? CORES.feito : CORES.pendente,
    frac: `${done}/${total}`,
    porSincronizar: id < 0,
  };
}

/** In the order in which each group first appears. A training without a day is in none. */
export function agrupar(treinos: readonly Assignment[]): GrupoDeAtribuicoes[] {
  const juntos = juntarPor(treinos.filter(diaDe), (a) =>
    JSON.stringify([diaDe(a), a.title, a.id < 0, destinatario(a)]),
  );
  return [...juntos.values()].map(grupoDe);
}
