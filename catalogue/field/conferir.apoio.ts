/*
 * Runs six sets of rules over the same entries and settles their faults against EXCECOES: a
 * matched fault is dropped, and an exception that matches nothing becomes a fault itself.
 */
import { desenhos } from './desenhos.apoio';
import { EXCECOES } from './excecoes.apoio';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import type { Falha } from './falha.apoio';
import { forma } from './forma.apoio';
import { material } from './material.apoio';
import { movimento } from './movimento.apoio';
import { seguranca } from './seguranca.apoio';
import { textos } from './textos.apoio';

/** Everything that the rules have against these entries; `nomes` are those of the rest of the catalogue. */
export function conferir(exercicios: readonly ExercicioDeCampo[], nomes: readonly string[]): Falha[] {
  const falhas = [
    ...forma(exercicios),
    ...textos(exercicios, nomes),
    ...desenhos(exercicios),
    ...material(exercicios),
    ...movimento(exercicios),
    ...seguranca(exercicios),
  ];
  // All three must fit, and a fault against a pair is excused by an exception for either id.
  const excetuada = (e: (typeof EXCECOES)[number], f: Falha) =>
    f.regra === e.regra && f.ids.includes(e.id) && f.oQue.includes(e.oQue);
  // Exceptions for entries that weren't passed in are left out, or a call with two sample entries
  // would report the others' exceptions as unneeded.
  const aMais = EXCECOES.filter(
    (e) => exercicios.some(({ id }) => id === e.id) && !falhas.some((falha) => excetuada(e, falha)),
  );
  return [
    ...falhas.filter((falha) => !EXCECOES.some((e) => excetuada(e, falha))),
    ...aMais.map(({ id, regra }): Falha => ({ regra, ids: [id], oQue: 'tem uma exceção de que não precisa' })),
  ];
}

export const emTexto = ({ regra, ids, oQue }: Falha) => `${ids.join(' e ')} · ${regra} · ${oQue}`;
