import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { faltasDeAcesso } from './acessibilidade.apoio';
import { abrirServico, type Servico } from './servico.apoio';
import { Telefone } from './Telefone.apoio';
import { expect, test } from './teste.apoio';
import { falar, porTelefone, preparar, sossegar, visitar } from './visita.apoio';
import { VOLTA } from './volta';
import type { Paragem } from './volta/paragem';

/** The router's own files, and the page that is itself a test. */
const SEM_PARAGEM = /^[_+]|^casos$/;

test('every route has a stop', () => {
  const rotas = readdirSync('app', { recursive: true, encoding: 'utf8' })
    .filter((f) => f.endsWith('.tsx'))
    .map((f) => f.replaceAll('\\', '/').replace(/\.tsx$/, ''));
  expect(rotas).toContain('index');
  expect(rotas.filter((rota) => !SEM_PARAGEM.test(rota) && !VOLTA.some((p) => p.rota === rota))).toEqual([]);
});

/** What Portuguese says of a failure, or to somebody signed out. */
const FALHA_EM_PORTUGUES = /ligação|sessão|não foi possível|falhou|tentar/i;

/** In English, a phone without network or account shows whatever tells its failures in Portuguese alone. */
async function faltasDoQueDiz(page: Page, { rota }: Paragem): Promise<string[]> {
  const linhas = (await page.locator('body').innerText()).split('\n');
  // The board speaks Portuguese to everybody.
  const faltas = rota === 'prancheta' ? [] : linhas.filter((linha) => FALHA_EM_PORTUGUES.test(linha));
  const mandaEntrar = linhas.find((linha) => /^(please )?sign in\b.*\.$/i.test(linha));
  const entrada = page.getByRole('button', { name: /^(go to account|sign in)/i });
  if (mandaEntrar && !(await entrada.count())) faltas.push(`no way to the account: ${mandaEntrar}`);
  return faltas;
}

for (const paragens of porTelefone(VOLTA)) {
  test.describe(() => {
    // These stops share a phone, so they are visited one after the other.
    test.describe.configure({ mode: 'default' });
    let servico: Servico;
    let telefone: Telefone;
    let erros: string[] = [];
    const lang = paragens[0].quem && !paragens[0].semRede ? 'pt' : 'en';

    test.beforeAll(async ({ browser }) => {
      servico = await abrirServico({ acrescentos: !!paragens[0].acrescento });
      telefone = await Telefone.novo(await browser.newPage(), servico, 'volta');
      telefone.page.on('pageerror', (erro) => erros.push(erro.message));
      await preparar(telefone, paragens[0]);
      if (lang === 'en') await falar(telefone, lang);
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
        await visitar(telefone, paragem, lang);

        const faltas = await faltasDeAcesso(page);
        if (lang === 'en') faltas.push(...(await faltasDoQueDiz(page, paragem)));
        await page.emulateMedia({ colorScheme: 'dark' });
        await sossegar(page, 50);
        faltas.push(...(await faltasDeAcesso(page, 'color-contrast')));
        expect(faltas).toEqual([]);
        expect(erros).toEqual([]);
      });
    }
  });
}
