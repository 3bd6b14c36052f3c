import type { AlertaEscolar, AtletaNaEscola, TesteEscolar } from '@/data/api';
import { addDays } from '@/data/dias';

/** Points of 100 by which a grade has to drop. */
const QUEDA = 10;
const DIAS_PROXIMOS = 14;
const DIAS_RECENTES = 30;
/** A home speaks of a drop for so long; the follow-up itself shows the latest grades whatever their age. */
const DIAS_DE_ALERTA = 60;

const semAcentos = (texto: string) => texto.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** As a percentage; the rounding only takes away what the division adds, as in 86.99999999999999. */
const percentagem = ({ nota, nota_max }: TesteEscolar) => Math.round(((nota ?? 0) * 100_000) / nota_max) / 1000;

/** An alert, and the test whose grade is the lower one, with its day. */
type AlertaDoTeste = AlertaEscolar & { teste: number; data: string };

/** The subjects whose latest grade is well below the one before; the tests come oldest first. */
export function alertasDe(testes: readonly TesteEscolar[]): AlertaDoTeste[] {
  const ultimas = new Map<string, { disciplina: string; teste: number; data: string; de?: number; para: number }>();
  for (const teste of testes) {
    if (teste.nota === null) continue;
    const { id, disciplina, data } = teste;
    const chave = semAcentos(disciplina);
    ultimas.set(chave, { disciplina, teste: id, data, de: ultimas.get(chave)?.para, para: percentagem(teste) });
  }
  return [...ultimas.values()].flatMap(({ de, ...alerta }) =>
    de !== undefined && de - alerta.para >= QUEDA ? { ...alerta, de } : [],
  );
}

export const semTeste = ({ disciplina, de, para }: AlertaDoTeste): AlertaEscolar => ({ disciplina, de, para });

/** The alerts of the last weeks, for a badge; the tests come oldest first. */
export const contarAlertas = (testes: readonly TesteEscolar[], hoje: string): number =>
  alertasDe(testes).filter(({ data }) => data >= addDays(hoje, -DIAS_DE_ALERTA)).length;

/** What a coach is told of an athlete's tests, which come oldest first. */
export function resumoEscolar(
  testes: readonly TesteEscolar[],
  hoje: string,
): Pick<AtletaNaEscola, 'alertas' | 'proximos' | 'recentes'> {
  const entre = (de: number, ate: number) =>
    testes.filter(({ data }) => data >= addDays(hoje, de) && data <= addDays(hoje, ate));
  return {
    alertas: alertasDe(testes).map(semTeste),
    proximos: entre(0, DIAS_PROXIMOS).filter(({ nota }) => nota === null),
    recentes: entre(-DIAS_RECENTES, 0)
      .filter(({ nota }) => nota !== null)
      .reverse(),
  };
}
