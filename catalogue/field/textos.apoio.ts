import { ROTULO } from '../emLinhas';
import type { ExercicioDeCampo } from './exerciciosDeCampo';
import { type Falha, simples } from './falha.apoio';
import { eCorrida } from './forma.apoio';

export interface Par {
  ids: readonly [string, string];
  /** How much the two have in common, from 0 to 1: of the shorter text, or of the fuller drawing. */
  parte: number;
}

const SECCAO = new RegExp(`(?:^|\\. )(${ROTULO}): `);

/** The sections that tell an exercise from the others: every one but the set-up and the dose, in plain words. */
function seccoes(descricao: string): { rotulo: string; palavras: string[] }[] {
  const [inicio = '', ...resto] = descricao.split(SECCAO);
  const todas = [{ rotulo: '', texto: inicio }];
  for (let i = 0; i < resto.length; i += 2) todas.push({ rotulo: resto[i] ?? '', texto: resto[i + 1] ?? '' });
  return todas
    .filter(({ rotulo, texto }) => texto && rotulo !== 'Organização' && rotulo !== 'Séries')
    .map(({ rotulo, texto }) => ({ rotulo, palavras: simples(texto).match(/[a-z]+/g) ?? [] }));
}

const sequencias = (palavras: readonly string[], n: number) =>
  new Set(palavras.slice(n - 1).map((_, i) => palavras.slice(i, i + n).join(' ')));

/** Every pair of descriptions with a run of three words in common, the likest first. */
export function paresDeTextos(exercicios: readonly ExercicioDeCampo[]): Par[] {
  const grupos = exercicios.map(({ id, descricao }) => ({
    id,
    de: sequencias(
      seccoes(descricao).flatMap(({ palavras }) => palavras),
      3,
    ),
  }));
  const onde = new Map<string, number[]>();
  const pares: Par[] = [];
  grupos.forEach((b, j) => {
    const comuns = new Map<number, number>();
    for (const sequencia of b.de) {
      const outros = onde.get(sequencia) ?? [];
      for (const i of outros) comuns.set(i, (comuns.get(i) ?? 0) + 1);
      onde.set(sequencia, [...outros, j]);
    }
    for (const [i, quantas] of comuns) {
      const a = grupos[i];
      if (a) pares.push({ ids: [a.id, b.id], parte: quantas / Math.min(a.de.size, b.de.size) });
    }
  });
  return pares.sort((a, b) => b.parte - a.parte);
}

/**
 * How much two descriptions may have in common. It is more in the first two series, whose set-up has no section of its
 * own and is therefore compared too.
 */
const limite = (ids: readonly string[]) => (ids.every(eCorrida) ? 2 / 5 : 1 / 4);

function porTexto(exercicios: readonly ExercicioDeCampo[], textos: (descricao: string) => Iterable<string>) {
  const ids = new Map<string, string[]>();
  for (const { id, descricao } of exercicios)
    for (const texto of new Set(textos(descricao))) ids.set(texto, [...(ids.get(texto) ?? []), id]);
  return [...ids];
}

const repetidas = (exercicios: readonly ExercicioDeCampo[]) =>
  porTexto(exercicios, (descricao) =>
    seccoes(descricao).flatMap(({ rotulo, palavras }) => (rotulo ? [palavras.join(' ')] : [])),
  ).filter(([, ids]) => ids.length > 1);

const batidas = (exercicios: readonly ExercicioDeCampo[]) =>
  porTexto(exercicios, (descricao) =>
    seccoes(descricao).flatMap(({ palavras }) => [...sequencias(palavras, 8)]),
  ).filter(([, ids]) => ids.length > 2);

/** No entry says again what another one says, and `nomes` of the rest of the catalogue stay theirs. */
export function textos(exercicios: readonly ExercicioDeCampo[], nomes: readonly string[] = []): Falha[] {
  const falha = (ids: readonly string[], oQue: string): Falha => ({ regra: 'textos', ids, oQue });
  const vistos = new Map(nomes.map((nome) => [simples(nome), 'outro exercício do catálogo']));
  const nomesRepetidos = exercicios.flatMap(({ id, nome }) => {
    const outro = vistos.get(simples(nome));
    vistos.set(simples(nome), id);
    return outro ? [falha([id], `tem o nome de ${outro}: ${nome}`)] : [];
  });
  return [
    ...nomesRepetidos,
    ...paresDeTextos(exercicios)
      .filter(({ ids, parte }) => parte >= limite(ids))
      .map(({ ids, parte }) => falha(ids, `as descrições têm ${Math.round(parte * 100)} % em comum`)),
    ...repetidas(exercicios).map(([texto, ids]) => falha(ids, `secção repetida: ${texto}`)),
    ...batidas(exercicios).map(([texto, ids]) => falha(ids, `frase batida: ${texto}`)),
  ];
}
