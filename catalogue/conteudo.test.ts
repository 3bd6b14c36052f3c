/*
 * Walks the import graph by reading source text, to prove that the large content tables stay out
 * of the script that the app loads at the start. Paths are relative to the project's root, where
 * the tests must run.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { expect, test } from 'vitest';

const PORTAS = ['catalogue/conteudo.ts', 'catalogue/field/exerciciosDeCampo.ts'];
const DE_CAMPO = /^catalogue\/field\/serie/;
const TABELAS = /^catalogue\/(field\/serie|gr\/|rotinas\/.*\.dados\.ts$)/;
/** An import or re-export that brings code along, or an `import()`. */
const IMPORTS = /^(?:import|export) (?!type )[^;']*?from '([^']+)'|\bimport\('([^']+)'\)/gm;

function importados(ficheiro: string): { alvo: string; adiado: boolean }[] {
  return [...readFileSync(ficheiro, 'utf8').matchAll(IMPORTS)].flatMap(([, logo, adiado]) => {
    const nome = logo ?? adiado ?? '';
    const base = nome.startsWith('@/') ? nome.slice(2) : posix.join(posix.dirname(ficheiro), nome);
    // Packages match no file under these endings and drop out here.
    const alvos = ['.ts', '.tsx', '/index.ts'].map((fim) => base + fim).filter(existsSync);
    return alvos.map((alvo) => ({ alvo, adiado: !!adiado }));
  });
}

/** The imports by which somebody would reach `tabelas` from these files without going through a lazy door. */
function atalhos(partida: string[], tabelas: RegExp): string[] {
  // A set hands out members added while it is being looped over, so this one loop visits the whole
  // graph, and cycles end by themselves.
  const alcancados = new Set(partida);
  const achados: string[] = [];
  for (const ficheiro of alcancados) {
    for (const { alvo, adiado } of importados(ficheiro)) {
      // A table counts as found even behind `import()`; just the doors may be loaded that way
      // without being followed.
      if (tabelas.test(alvo)) achados.push(`${ficheiro} → ${alvo}`);
      else if (!adiado || !PORTAS.includes(alvo)) alcancados.add(alvo);
    }
  }
  // Guards against a pattern that matches nothing, which would make the empty results below
  // meaningless.
  expect(alcancados.size).toBeGreaterThan(partida.length);
  return achados;
}

test('the app reaches the content tables only through the lazy doors, and the field series only through their own', () => {
  const rotas = readdirSync('app', { recursive: true, encoding: 'utf8' }).filter((f) => f.endsWith('.tsx'));
  const daApp = rotas.map((rota) => `app/${rota.replaceAll('\\', '/')}`);
  expect(atalhos(daApp, TABELAS)).toEqual([]);
  expect(atalhos(['catalogue/conteudo.ts'], DE_CAMPO)).toEqual([]);
});
