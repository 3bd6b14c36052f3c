import { readdirSync } from 'node:fs';
import { faltasDeAcesso } from './acessibilidade.apoio';
import { abrirServico, type Servico } from './servico.apoio';
import { Telefone } from './Telefone.apoio';
import { expect, test } from './teste.apoio';
import { porTelefone, preparar, sossegar, visitar } from './visita.apoio';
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

for (const paragens of porTelefone(VOLTA)) {
  test.describe(() => {
    // They share a phone, so one after the other.
    test.describe.configure({ mode: 'default' });
    let servico: Servico;
    let telefone: Telefone;
    let erros: string[] = [];

    test.beforeAll(async ({ browser }) => {
      servico = await abrirServico();
      telefone = await Telefone.novo(await browser.newPage(), servico, 'volta');
      telefone.page.on('pageerror', (erro) => erros.push(erro.message));
      await preparar(telefone, paragens[0]);
    });
    test.afterAll(async () => {
      await telefone.desligar();
      await telefone.page.context().close();
      await servico.parar();
    });

    for (const paragem of paragens) {
      test(`stop ${paragem.nome}`, async () => {
        const { page } = telefone;
        erros = [];
        await page.emulateMedia({ colorScheme: 'light' });
        await visitar(telefone, paragem);

        const faltas = await faltasDeAcesso(page, paragem.coresFixas);
        await page.emulateMedia({ colorScheme: 'dark' });
        await sossegar(page, 50);
        faltas.push(...(await faltasDeAcesso(page, paragem.coresFixas, 'color-contrast')));
        expect(faltas).toEqual([]);
        expect(erros).toEqual([]);
      });
    }
  });
}
