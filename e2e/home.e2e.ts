import { expect, type Page, test } from '@playwright/test';
import type { Auth } from '../data/tipos';
import {
  abrir,
  abrirComo,
  type Edicao,
  endereco,
  entrar,
  noServidor,
  novaPessoa,
  PALAVRA_PASSE,
  rede,
  responde,
} from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const titulo = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const alerta = (page: Page) => page.getByRole('alertdialog');

/** What somebody does on another phone of theirs. */
async function noutroTelefone(page: Page, email: string) {
  const { token, user } = (await noServidor(page, 'POST', '/_telefone/outro/api/login', {
    email,
    password: PALAVRA_PASSE,
  })) as Auth;
  const pedir = async (method: string, caminho: string, data?: unknown) => {
    const url = `http://127.0.0.1:${process.env.PORTA_DOS_TESTES ?? '8097'}/_telefone/outro/api${caminho}`;
    const resposta = await page.request.fetch(url, { method, data, headers: { Authorization: `Bearer ${token}` } });
    expect(resposta.ok(), caminho).toBe(true);
  };
  return { id: user.id, pedir };
}

const CASAS: readonly [Edicao, string | null, string, string][] = [
  ['orvel', null, 'Atleta', 'A minha análise'],
  ['orvel', 'ana', 'Ana Figueiredo', 'Atletas plantel'],
  ['orvel', 'tomas', 'Tomás', 'Dia de jogo'],
  ['orvel', 'helena', 'Helena', 'Análises técnicas'],
  ['orvel', 'filipa', 'Filipa', 'Tomás Nogueira ficha'],
  ['orvel', 'jorge', 'Jorge', 'Página do clube'],
  ['orvel', 'sonia', 'Esta app não é a tua', 'A minha conta'],
  ['brenn', null, 'Brenn Sulo', 'Entrar ou criar conta'],
  ['brenn', 'carla', 'À espera de ser nomeado pelo treinador principal', 'Copiar o código'],
  ['brenn', 'sonia', 'Sónia', 'Quotas e documentos Atlético da Ribeira'],
  ['brenn', 'tomas', 'Esta app não é a tua', 'A minha conta'],
  ['quiro', null, 'Atleta', 'Dia de jogo'],
  ['quiro', 'ana', 'Esta app não é a tua', 'A minha conta'],
  ['quiro', 'alice', 'Alice Monteiro', 'Prancheta de drills'],
];

test('each edition opens on the home of whoever is signed in', async ({ page }) => {
  test.slow();
  await responde(page, {});
  for (const [edicao, quem, diz, leva] of CASAS) {
    const telefone = `casa-${quem ?? 'vazia'}`;
    if (quem) await abrirComo(page, quem, telefone, edicao);
    else await abrir(page, telefone, edicao);
    await expect(titulo(page, diz), `${quem} ${edicao}`).toBeVisible();
    await expect(botao(page, leva).first(), `${quem} ${edicao}`).toBeVisible();
  }
});

test('a second tap opens no second screen, so one Back leads home', async ({ page }) => {
  await responde(page, {});
  await abrir(page, 'apressado', 'orvel');
  await botao(page, 'Os meus treinos').evaluate((cartao: HTMLElement) => {
    cartao.click();
    setTimeout(() => cartao.click(), 30);
  });
  await page.waitForURL(/meus-treinos/);
  await page.waitForTimeout(200);
  await page.keyboard.press('Escape');
  await expect(titulo(page, 'Atleta')).toBeVisible();
});

test('nothing of one athlete is left for the next person on the phone', async ({ page }) => {
  const seguinte = await novaPessoa(page, 'seguinte', 'atleta');
  await responde(page, {});
  await abrirComo(page, 'tomas', 'herdado', 'orvel');
  await expect(titulo(page, 'Treino condicionado')).toBeVisible();
  await expect(titulo(page, 'vs Desportivo da Encosta')).toBeVisible();

  await botao(page, 'A minha conta').click();
  await botao(page, 'Terminar sessão').click();
  await alerta(page).getByRole('button', { name: 'Terminar' }).click();
  await expect(page.getByPlaceholder('Email')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(titulo(page, 'Atleta')).toBeVisible();
  await expect(page.getByText(/Tomás|condicionado|Encosta/)).toHaveCount(0);

  await botao(page, 'A minha conta').click();
  await rede(page, 'herdado', 'orvel', {
    falhas: [
      { efeito: 'cortar', caminho: '/me' },
      { efeito: 'cortar', caminho: '/atletas' },
    ],
  });
  await entrar(page, seguinte);
  await page.waitForURL(/onboarding/);
  await page.goto(endereco('herdado', 'orvel'));
  await expect(titulo(page, 'seguinte')).toBeVisible();
  await expect(page.getByText(/Tomás|condicionado|Encosta/)).toHaveCount(0);
});

test('a guardian links a child by code, answers a suggestion, and keeps the child in view offline', async ({
  page,
}) => {
  const filha = await noutroTelefone(page, await novaPessoa(page, 'rosa', 'atleta'));
  const atleta_id = `self-${filha.id}`;
  const mae = await novaPessoa(page, 'mae', 'encarregado');
  await filha.pedir('POST', '/consents', { atleta_id, guardian_email: mae });
  const quem = { atleta: String(filha.id) };
  const aceite = { ...quem, genero: 'dados', estado: 'aceite' };
  const { codigo } = (await noServidor(page, 'POST', '/_dev/consentimentos', aceite)) as { codigo: string };
  await noServidor(page, 'POST', '/_dev/ligacoes', { ...quem, treinador: 'ana', estado: 'aceite' });

  await responde(page, {});
  await abrir(page, 'familia', 'orvel', '/conta');
  await entrar(page, mae);
  await botao(page, 'Fechar').click();
  await botao(page, 'Ligar educando').click();
  await page.getByPlaceholder('Código (8 caracteres)').fill('nada');
  await botao(page, 'Ligar educando').click();
  await expect(alerta(page)).toContainText('Não foi possível ligar');
  await botao(page, 'OK').click();
  await page.getByPlaceholder('Código (8 caracteres)').fill(` ${codigo.toLowerCase()} `);
  await botao(page, 'Ligar educando').click();
  await expect(alerta(page)).toContainText('rosa está agora ligado à tua conta.');
  await botao(page, 'OK').click();

  await expect(botao(page, 'Dispensar')).toBeVisible();
  await rede(page, 'familia', 'orvel', { semRede: true });
  await botao(page, 'Dispensar').click();
  await expect(alerta(page)).toContainText('Sem ligação ao servidor');
  await botao(page, 'OK').click();
  await botao(page, 'Peso e altura').click();
  await expect(page).toHaveURL(new RegExp(`ee-medicoes.atletaId=${atleta_id}&nome=rosa`));
  await page.keyboard.press('Escape');
  await expect(page.getByText('rosa')).toBeVisible();

  await rede(page, 'familia', 'orvel', {});
  await botao(page, 'Aceitar').click();
  await expect(page).toHaveURL(new RegExp(`ee-partilhas.atletaId=${atleta_id}`));
  await page.keyboard.press('Escape');
  await expect(botao(page, 'Peso e altura')).toBeVisible();
  await expect(botao(page, 'Aceitar')).toHaveCount(0);
});

test('an athlete gets an earlier history back; only a refusal that lasts gives it up', async ({ page }) => {
  const email = await novaPessoa(page, 'volta', 'atleta');
  const antes = await noutroTelefone(page, email);
  const nascida = { dataNascimento: `${new Date().getFullYear() - 20}-05-05`, createdAt: '2026-01-01T00:00:00.000Z' };
  const orfao = (id: string) => ({ id, nome: 'Antes', ...nascida });
  await antes.pedir('POST', '/sync/push', {
    atletas: [
      { id: `self-${antes.id}`, nome: 'Volta', user_id: antes.id, ...nascida },
      orfao('volta-1'),
      orfao('volta-2'),
    ],
  });
  const recusar = (estado: number) =>
    rede(page, 'volta', 'orvel', { falhas: [{ efeito: 'recusar', estado, caminho: '/atletas/volta' }] });

  await responde(page, {});
  await abrir(page, 'volta', 'orvel', '/conta');
  // The first sync ends when the home is already in front.
  await rede(page, 'volta', 'orvel', { respostaMs: 500 });
  await entrar(page, email);
  await botao(page, 'Fechar').click();
  await expect(botao(page, 'Medir altura e peso')).toBeVisible();
  await recusar(429);
  await botao(page, 'É o meu').click();
  await expect(alerta(page)).toContainText('Não foi possível recuperar');
  await botao(page, 'OK').click();
  await recusar(403);
  await botao(page, 'É o meu').click();
  await expect(alerta(page)).toContainText('Esse perfil não é da tua conta');
  await botao(page, 'OK').click();
  await expect(botao(page, 'É o meu')).toHaveCount(0);

  await rede(page, 'volta', 'orvel', {});
  await botao(page, 'Medir altura e peso').click();
  await expect(page).toHaveURL(/perfil$/);
  await page.keyboard.press('Escape');
  await botao(page, 'É o meu').click();
  await expect(alerta(page)).toContainText('Histórico recuperado');
  await botao(page, 'OK').click();
  await page.reload();
  await expect(botao(page, 'Medir altura e peso')).toBeVisible();
  await expect(botao(page, 'É o meu')).toHaveCount(0);
});
