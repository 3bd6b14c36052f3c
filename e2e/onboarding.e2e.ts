import { expect, type Page, test } from '@playwright/test';
import type { Auth, ListasDoSync } from '../data/tipos';
import {
  abrir,
  abrirComo,
  type Edicao,
  entrar,
  noServidor,
  novaPessoa,
  PALAVRA_PASSE,
  pedidos,
  rede,
  responde,
} from './telefone';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const alerta = (page: Page) => page.getByRole('alertdialog');
const titulo = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

async function ok(page: Page): Promise<void> {
  await alerta(page).getByRole('button', { name: 'OK' }).click();
  await expect(alerta(page)).toBeHidden();
}

async function escreverAtleta(page: Page, nome: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Nome' }).fill(nome);
  await botao(page, 'Adicionar atleta').click();
  await expect(page.getByText(nome, { exact: true })).toBeVisible();
}

async function reagir(page: Page): Promise<void> {
  await botao(page, '3').click();
  await botao(page, 'Começar').click();
  for (let vez = 1; vez <= 3; vez++) await page.getByRole('button', { name: 'JÁ!' }).click();
  await expect(page.getByText('Registado no Top 100')).toBeVisible();
}

async function codigoDeTreinador(page: Page): Promise<string> {
  const conta = { nome: 'Ivo', email: 'ivo@teste.test', password: PALAVRA_PASSE, perfil: 'treinador_gr' };
  const { token } = (await noServidor(page, 'POST', '/_telefone/ivo/api/register', conta)) as Auth;
  const codigo = await noServidor(page, 'GET', '/_telefone/ivo/api/coach/code', undefined, token);
  return (codigo as { coach_code: string }).coach_code;
}

/** The rows of each push that this phone has sent. */
async function enviados(page: Page, telefone: string, edicao: Edicao) {
  const todos = await pedidos(page, telefone, edicao, '/sync/push');
  return todos.map(({ corpo }) => {
    const { atletas, resultados } = corpo as unknown as ListasDoSync;
    return { atletas: atletas.map(({ nome, user_id }) => user_id && nome), resultados: resultados.length };
  });
}

test('who trained without an account finds the old profile again, and its results arrive as theirs', async ({
  page,
}) => {
  const email = await novaPessoa(page, 'voltou', 'atleta');
  await responde(page, { ritmo: 0.05 });
  await abrir(page, 'voltou', 'orvel', '/atletas');
  await escreverAtleta(page, 'Nuno');
  await escreverAtleta(page, 'Irmã do Nuno');
  await abrir(page, 'voltou', 'orvel', '/drills/reacao-simples');
  await reagir(page);

  await abrir(page, 'voltou', 'orvel', '/conta');
  await entrar(page, email);
  await expect(titulo(page, 'Já usaste a app aqui?')).toBeVisible();
  expect(await enviados(page, 'voltou', 'orvel')).toEqual([]);
  await expect(page.getByText(/· 1 treino · criado a \d\d\/\d\d\/\d{4}/)).toBeVisible();
  await botao(page, 'É o meu — adotar').first().click();

  const nome = page.getByRole('textbox', { name: 'Nome' });
  await expect(nome).toHaveValue('Nuno');
  await expect(page.getByText('Posição: guarda-redes.')).toBeVisible();
  await nome.fill('  ');
  await botao(page, 'Continuar').click();
  await expect(alerta(page)).toContainText('Escreve o teu nome.');
  await ok(page);
  await nome.fill('Nuno Reis');
  await botao(page, 'Continuar').click();
  await expect(alerta(page)).toContainText('Escolhe o sexo');
  await ok(page);
  await page.getByRole('radio', { name: 'Masculino' }).click();
  for (let vez = 0; vez < 4; vez++) await botao(page, 'Ano: menos um').click();
  await rede(page, 'voltou', 'orvel', { falhas: [{ efeito: 'cortar', caminho: '/sync', vezes: 1 }] });
  await botao(page, 'Continuar').click();

  await expect(titulo(page, 'Tens um treinador?')).toBeVisible();
  await page.getByRole('textbox').fill('nenhum');
  await botao(page, 'Enviar pedido e entrar').click();
  await expect(alerta(page)).toContainText('Código inválido');
  await ok(page);
  await page.getByRole('textbox').fill(` ${await codigoDeTreinador(page)} `);
  await botao(page, 'Enviar pedido e entrar').click();
  await expect(alerta(page)).toContainText('O teu treinador vai receber o pedido');
  await ok(page);
  await expect(titulo(page, 'voltou')).toBeVisible();
  await expect
    .poll(() => enviados(page, 'voltou', 'orvel'))
    .toContainEqual({
      atletas: expect.arrayContaining(['Nuno Reis']),
      resultados: 1,
    });

  await abrir(page, 'voltou', 'orvel', '/onboarding');
  await expect(titulo(page, 'voltou')).toBeVisible();
});

test('a child trains at once, but only the own record leaves the phone until the guardian agrees', async ({ page }) => {
  const email = await novaPessoa(page, 'crianca', 'atleta');
  await responde(page, { ritmo: 0.05 });
  await abrir(page, 'crianca', 'quiro', '/conta');
  await entrar(page, email);
  await expect(titulo(page, 'O teu perfil')).toBeVisible();
  await expect(page.getByText('guarda-redes')).toBeHidden();
  await page.getByRole('radio', { name: 'Feminino' }).click();
  await rede(page, 'crianca', 'quiro', { semRede: true });
  await botao(page, 'Continuar').click();

  await expect(titulo(page, 'Autorização do encarregado')).toBeVisible();
  await page.getByRole('textbox', { name: 'Nome do encarregado' }).fill('Marta');
  await page.getByRole('textbox', { name: 'Email do encarregado' }).fill('mae');
  await botao(page, 'Enviar pedido').click();
  await expect(alerta(page)).toContainText('Escreve o email');
  await ok(page);
  await page.getByRole('textbox', { name: 'Email do encarregado' }).fill(' Mae@Teste.test ');
  await botao(page, 'Enviar pedido').click();
  await expect(alerta(page)).toContainText('Sem ligação ao servidor');
  await ok(page);
  await rede(page, 'crianca', 'quiro', {});
  await botao(page, 'Enviar pedido').click();
  await expect(titulo(page, 'Pedido enviado')).toBeVisible();
  const [pedido] = (await pedidos(page, 'crianca', 'quiro', '/consents')).filter((p) => p.estado === 204);
  expect(pedido?.corpo).toMatchObject({ guardian_email: 'mae@teste.test', guardian_name: 'Marta' });
  await botao(page, 'Entrar na app').click();

  await abrir(page, 'crianca', 'quiro', '/drills/reacao-simples');
  await reagir(page);
  await abrir(page, 'crianca', 'quiro');
  await expect(page.getByText('Guardado só neste telemóvel')).toBeVisible();
  const antes = await enviados(page, 'crianca', 'quiro');
  expect(antes.length).toBeGreaterThan(0);
  expect(antes).toEqual(antes.map(() => ({ atletas: ['crianca'], resultados: 0 })));

  await noServidor(page, 'POST', '/_dev/consentimentos', { atleta: email, genero: 'dados', estado: 'aceite' });
  await page.reload();
  await expect
    .poll(() => enviados(page, 'crianca', 'quiro'))
    .toContainEqual(expect.objectContaining({ resultados: 1 }));
});

test('on a new phone without a network, nobody makes a second profile', async ({ page }) => {
  await responde(page, {});
  await rede(page, 'novo-tomas', 'orvel', { semRede: true });
  await abrirComo(page, 'tomas', 'novo-tomas', 'orvel');
  await abrir(page, 'novo-tomas', 'orvel', '/onboarding');
  await expect(titulo(page, 'O teu perfil ainda não chegou')).toBeVisible();
  await botao(page, 'Tentar de novo').click();
  await expect(botao(page, 'Tentar de novo')).toBeVisible();
  await rede(page, 'novo-tomas', 'orvel', {});
  await botao(page, 'Tentar de novo').click();
  await expect(titulo(page, 'Tomás')).toBeVisible();
});
