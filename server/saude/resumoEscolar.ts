import type { AlertaEscolar, AtletaNaEscola, TesteEscolar } from '@/data/api';
import { somarDias } from '@/data/dias';

/** Points of 100 by which a grade has to drop. */
const QUEDA = 10;
const DIAS_PROXIMOS = 14;
const DIAS_RECENTES = 30;

const semAcentos = (texto: string) => texto.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** The subjects whose latest grade is well below the one before. */
function alertasDe(testes: readonly TesteEscolar[]): AlertaEscolar[] {
  const ultimas = new Map<string, { disciplina: string; de?: number; para: number }>();
  for (const { disciplina, nota, nota_max } of testes) {
    if (nota === null) continue;
    const chave = semAcentos(disciplina);
    ultimas.set(chave, { disciplina, de: ultimas.get(chave)?.para, para: Math.round((nota * 100) / nota_max) });
  }
  return [...ultimas.values()].flatMap(({ disciplina, de, para }) =>
    de !== undefined && de - para >= QUEDA ? { disciplina, de, para } : [],
  );
}

/** What a coach is told of an athlete's tests, which come oldest first. */
export function resumoEscolar(
  testes: readonly TesteEscolar[],
  hoje: string,
): Pick<AtletaNaEscola, 'alertas' | 'proximos' | 'recentes'> {
  const entre = (de: number, ate: number) =>
    testes.filter(({ data }) => data >= somarDias(hoje, de) && data <= somarDias(hoje, ate));
  return {
    alertas: alertasDe(testes),
    proximos: entre(0, DIAS_PROXIMOS).filter(({ nota }) => nota === null),
    recentes: entre(-DIAS_RECENTES, 0)
      .filter(({ nota }) => nota !== null)
      .reverse(),
  };
}
