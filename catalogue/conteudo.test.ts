import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { expect, test } from 'vitest';

const PORTA = 'catalogue/conteudo.ts';
const TABELAS = /^catalogue\/(field\/|gr\/|rotinas\/.*\.dados\.ts$)/;
/** An import or re-export that brings code along, or an `import()`. */
const IMPORTS = /^(?:import|export) (?!type )[^;']*?from '([^']+)'|\bimport\('([^']+)'\)/gm;

function importados(ficheiro: string): { alvo: string; adiado: boolean }[] {
  return [...readFileSync(ficheiro, 'utf8').matchAll(IMPORTS)].flatMap(([, logo, adiado]) => {
    const nome = logo ?? adiado ?? '';
    const base = nome.startsWith('@/') ? nome.slice(2) : posix.join(posix.dirname(ficheiro), nome);
    const alvos = ['.ts', '.tsx', '/index.ts'].map((fim) => base + fim).filter(existsSync);
    return alvos.map((alvo) => ({ alvo, adiado: !!adiado }));
  });
}

test('the app reaches the content tables only through the lazy door', () => {
  const rotas = readdirSync('app', { recursive: true, encoding: 'utf8' }).filter((f) => f.endsWith('.tsx'));
  const alcancados = new Set(rotas.map((rota) => `app/${rota.replaceAll('\\', '/')}`));
  const atalhos: string[] = [];
  for (const ficheiro of alcancados) {
    for (const { alvo, adiado } of importados(ficheiro)) {
      if (TABELAS.test(alvo)) atalhos.push(`${ficheiro} → ${alvo}`);
      else if (alvo !== PORTA || !adiado) alcancados.add(alvo);
    }
  }
  expect(alcancados).toContain('catalogue/ecras.ts');
  expect(atalhos).toEqual([]);
});
