import { expect, type Page, test } from '@playwright/test';
import type { Auth } from '../data/tipos';
import type { AvisoAgendado } from '../platform/avisos.tipos';
import { abrir, abrirComo, noServidor, novaPessoa, PALAVRA_PASSE, pedidos, rede, responde } from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const opcao = (page: Page, name: string) => page.getByRole('radio', { name });
const alerta = (page: Page) => page.getByRole('alertdialog');

/** Signs in on another phone; gives the session's token. */
const noutroTelefone = async (page: Page, email: string, password = PALAVRA_PASSE) =>
  ((await noServidor(page, 'POST', '/_telefone/outro/api/login', { email, password })) as Auth).token;

const avisosAgendados = (page: Page) =>
  page.evaluate(() => {
    const { avisos } = globalThis as unknown as { avisos: { agendados: () => AvisoAgendado[] } };
    return avisos.agendados().map(({ id }) => id);
  });

test('a sync by hand says what it moved or why not, and everything can be sent again beside it', async ({ page }) => {
  const email = await novaPessoa(page, 'acertos', 'treinador_gr');
  const token = await noutroTelefone(page, email);
  const criar = (id: string) =>
    noServidor(
      page,
      'POST',
      '/_telefone/outro/api/sync/push',
      { atletas: [{ id, nome: id, dataNascimento: '2010-01-01', createdAt: '2026-01-01T00:00:00.000Z' }] },
      token,
    );
  await responde(page, {});
  await abrirComo(page, email, 'acertos', 'orvel');
  await expect.poll(async () => (await pedidos(page, 'acertos', 'orvel', '/sync/pull')).length).toBeGreaterThan(0);
  await abrir(page, 'acertos', 'orvel', '/configuracoes');
  const agora = botao(page, 'Sincronizar agora');
  await agora.click();
  await expect(agora).toContainText('enviados 0 · recebidos 0');

  await rede(page, 'acertos', 'orvel', { semRede: true });
  await agora.click();
  await expect(agora).toContainText('Sem ligação ao servidor. Verifica a internet.');

  await criar('acertos-1');
  await criar('acertos-2');
  await rede(page, 'acertos', 'orvel', { respostaMs: 500 });
  await agora.click();
  await expect(agora).toContainText('a sincronizar…');
  await botao(page, 'Forçar re-sincronização').click();
  await alerta(page).getByRole('button', { name: 'Reenviar tudo' }).click();
  await expect(agora).toContainText('reenviado tudo · enviados 2 · recebidos 2');
  const enviados = await pedidos(page, 'acertos', 'orvel', '/sync/push');
  expect(enviados.at(-1)?.corpo?.atletas).toHaveLength(2);
});

test('the password changes only with the old one', async ({ page }) => {
  const email = await novaPessoa(page, 'chaves', 'encarregado');
  await responde(page, {});
  await abrirComo(page, email, 'chaves', 'quiro');
  await abrir(page, 'chaves', 'quiro', '/configuracoes');
  await botao(page, 'Alterar palavra-passe').click();
  const mudar = async (atual: string, nova: string) => {
    await page.getByPlaceholder('Palavra-passe atual').fill(atual);
    await page.getByPlaceholder('Nova palavra-passe').fill(nova);
    await botao(page, 'Guardar').click();
  };
  await mudar(PALAVRA_PASSE, '12345');
  await expect(page.getByRole('alert')).toHaveText('A nova palavra-passe deve ter pelo menos 6 caracteres.');
  expect(await pedidos(page, 'chaves', 'quiro', '/password')).toHaveLength(0);
  await mudar('outra coisa', ' nova 1 ');
  await expect(page.getByRole('alert')).toContainText('atual');
  await mudar(PALAVRA_PASSE, ' nova 1 ');
  await expect(alerta(page)).toContainText('Palavra-passe alterada.');
  await botao(page, 'OK').click();
  await expect(botao(page, 'Alterar palavra-passe')).toBeVisible();
  expect(await noutroTelefone(page, email, ' nova 1 ')).toBeTruthy();
});

test('theme, language and daily phrase hold at once and after a restart', async ({ page }) => {
  const email = await novaPessoa(page, 'frases', 'atleta');
  await responde(page, { permissaoDeAvisos: 'undetermined' });
  await abrirComo(page, email, 'frases', 'orvel');
  const permitir = page.getByRole('button', { name: 'Permitir', exact: true });
  await permitir.click();
  await expect(permitir).toBeHidden();
  await expect.poll(() => avisosAgendados(page)).toEqual(['frase-diaria']);

  await botao(page, 'A minha conta').click();
  await botao(page, 'Configurações').click();
  const cor = () => page.getByRole('heading', { level: 1 }).evaluate((titulo) => getComputedStyle(titulo).color);
  await opcao(page, 'Escuro').click();
  const escura = await cor();
  await opcao(page, 'Claro').click();
  await expect.poll(cor).not.toBe(escura);
  await botao(page, 'Procurar atualizações').click();
  await opcao(page, 'English').click();
  await expect(botao(page, 'Check for updates Updates unavailable')).toBeVisible();
  const frase = page.getByRole('switch', { name: 'Phrase of the day' });
  await frase.click();
  await expect.poll(() => avisosAgendados(page)).toEqual([]);

  await page.reload();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await expect(opcao(page, 'Light')).toBeChecked();
  await expect(frase).not.toBeChecked();

  // Asked again, the person signs out before answering.
  await frase.click();
  await expect(permitir).toBeVisible();
  await opcao(page, 'Português').click();
  await botao(page, 'Voltar').click();
  await botao(page, 'A minha conta').click();
  await botao(page, 'Terminar sessão').click();
  await alerta(page).getByRole('button', { name: 'Terminar' }).click();
  await expect(page.getByPlaceholder('Email')).toBeVisible();
  await permitir.click();
  await page.waitForTimeout(300);
  expect(await avisosAgendados(page)).toEqual([]);
});
