import type { Escalao, Fase } from './tipos';

/** The age groups from youngest to oldest; this order is theirs everywhere. */
export const ESCALOES = [
  'Sub-5',
  'Sub-7',
  'Sub-9',
  'Sub-11',
  'Sub-13',
  'Sub-15',
  'Sub-17',
  'Sub-19',
  'Sub-23',
  'Sénior',
] as const satisfies readonly Escalao[];

export const NOME_DO_ESCALAO: Readonly<Record<Escalao, string>> = {
  'Sub-5': 'Pré-petizes',
  'Sub-7': 'Petizes',
  'Sub-9': 'Traquinas',
  'Sub-11': 'Benjamins',
  'Sub-13': 'Infantis',
  'Sub-15': 'Iniciados',
  'Sub-17': 'Juvenis',
  'Sub-19': 'Juniores',
  'Sub-23': 'Sub-23',
  Sénior: 'Seniores',
};

export const FASES: readonly { id: Fase; label: string }[] = [
  { id: 'iniciacao', label: 'Iniciação' },
  { id: 'formacao', label: 'Formação' },
  { id: 'rendimento', label: 'Rendimento' },
];

/** The oldest age of each group but the last. */
const IDADE_MAXIMA: readonly [number, Escalao][] = [
  [4, 'Sub-5'],
  [6, 'Sub-7'],
  [8, 'Sub-9'],
  [10, 'Sub-11'],
  [12, 'Sub-13'],
  [14, 'Sub-15'],
  [16, 'Sub-17'],
  [18, 'Sub-19'],
  [22, 'Sub-23'],
];

const AGOSTO = 7;

export function escalaoDaIdade(idade: number): Escalao {
  return IDADE_MAXIMA.find(([maxima]) => idade <= maxima)?.[1] ?? 'Sénior';
}

/** The season's year; a season starts in August. */
export function seasonYear(data: Date = new Date()): number {
  return data.getMonth() >= AGOSTO ? data.getFullYear() : data.getFullYear() - 1;
}

/** The year as written: as a point in time, a birth on 1 January falls in the year before, west of Greenwich. */
function anoDe(nascimento: string | Date): number {
  const escrito = typeof nascimento === 'string' ? /^\d{4}(?=-|$)/.exec(nascimento)?.[0] : undefined;
  return escrito ? Number(escrito) : new Date(nascimento).getFullYear();
}

export function ageAtSeason(nascimento: string | Date, data: Date = new Date()): number {
  return seasonYear(data) - anoDe(nascimento);
}

/** The group of an athlete; a birth date that is none gives the oldest. */
export function escalaoFor(nascimento: string | Date, data: Date = new Date()): Escalao {
  return escalaoDaIdade(ageAtSeason(nascimento, data));
}

/** As `escalaoFor`, but null for a birth date that is none. */
export function escalaoDoNascimento(nascimento: string | null | undefined, data: Date = new Date()): Escalao | null {
  return !nascimento || Number.isNaN(Date.parse(nascimento)) ? null : escalaoFor(nascimento, data);
}

export function escalaoIndex(escalao: string | null | undefined): number {
  return (ESCALOES as readonly (string | null | undefined)[]).indexOf(escalao);
}

export function escalaoMaisNovo(escaloes: readonly (string | null | undefined)[]): Escalao | null {
  return ESCALOES.find((escalao) => escaloes.includes(escalao)) ?? null;
}

/** Whether an exercise serves athletes of a group. Only its oldest group counts: younger ones may always be set. */
export function serveAoEscalao(exercicio: { escalaoMax?: string | null }, escalao: string | null | undefined): boolean {
  const grupo = escalaoIndex(escalao);
  const maximo = escalaoIndex(exercicio.escalaoMax);
  return grupo < 0 || maximo < 0 || maximo >= grupo;
}

export function faseFor(escalao: string): Fase {
  const i = escalaoIndex(escalao);
  if (i >= 0 && i <= ESCALOES.indexOf('Sub-11')) return 'iniciacao';
  return i >= 0 && i <= ESCALOES.indexOf('Sub-17') ? 'formacao' : 'rendimento';
}

export function faseLabel(fase: string): string {
  return FASES.find(({ id }) => id === fase)?.label ?? fase;
}

/** Athletes by group, youngest first, then those whose group is unknown; by name within each. */
export function groupByEscalao<T extends { escalao: string; nome: string }>(
  atletas: readonly T[],
): { escalao: string; atletas: T[] }[] {
  const grupos = new Map<string, T[]>();
  for (const atleta of atletas) grupos.set(atleta.escalao, [...(grupos.get(atleta.escalao) ?? []), atleta]);
  const { compare } = new Intl.Collator();
  const lugar = (escalao: string) => (escalaoIndex(escalao) < 0 ? ESCALOES.length : escalaoIndex(escalao));
  return [...grupos]
    .map(([escalao, grupo]) => ({ escalao, atletas: grupo.sort((a, b) => compare(a.nome, b.nome)) }))
    .sort((a, b) => lugar(a.escalao) - lugar(b.escalao));
}
