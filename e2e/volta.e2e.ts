import { readdirSync } from 'node:fs';
import { faltasDeAcesso } from './acessibilidade.apoio';
import { expect, test } from './teste.apoio';
import { preparar, sossegar, visitar } from './visita.apoio';
import { VOLTA } from './volta';

/** The router's own files, and the page that is itself a test. */
const SEM_PARAGEM = /^[_+]|^casos$/;

test('every route has a stop', () => {
  const rotas = readdirSync('app', { recursive: true, encoding: 'utf8' })
    .filter((f) => f.endsWith('.tsx'))
    .map((f) => f.replaceAll('\\', '/').replace(/\.tsx$/, ''));
  expect(rotas).toContain('index');
  expect(rotas.filter((rota) => !SEM_PARAGEM.test(rota) && !VOLTA.some((p) => p.rota === rota))).toEqual([]);
});

for (const paragem of VOLTA) {
  test(`stop ${paragem.nome}`, async ({ telefone, page }) => {
    const erros: string[] = [];
    page.on('pageerror', (erro) => erros.push(erro.message));
    await preparar(telefone, paragem);
    await visitar(telefone, paragem);

    const faltas = await faltasDeAcesso(page, paragem.coresFixas);
    await page.emulateMedia({ colorScheme: 'dark' });
    await sossegar(page, 50);
    faltas.push(...(await faltasDeAcesso(page, paragem.coresFixas, 'color-contrast')));
    expect(faltas).toEqual([]);
    expect(erros).toEqual([]);
  });
}
