import { expect, type Page } from '@playwright/test';
import type { Perfil } from '../data/produto';
import type { Telefone } from '../platform/telefone.web';

const PORTA = process.env.PORTA_DOS_TESTES ?? '8097';
const SERVIDOR = `http://127.0.0.1:${PORTA}`;

export type Edicao = 'orvel' | 'brenn' | 'quiro';

/** The address of a phone. Give each test a name of its own: the tests run side by side. */
export const endereco = (telefone: string, edicao: Edicao, caminho = '/') =>
  `http://${telefone}.${edicao}.localhost:${PORTA}${caminho}`;

/** Opens the app on a phone, once the splash has gone. */
export async function abrir(page: Page, telefone: string, edicao: Edicao, caminho = '/'): Promise<void> {
  await page.goto(endereco(telefone, edicao, caminho));
  await semSplash(page);
}

/** Opens the app already signed in as one of the sample people. */
export async function abrirComo(page: Page, pessoa: string, telefone: string, edicao: Edicao): Promise<void> {
  await page.goto(endereco(telefone, edicao, `/_dev/entrar?como=${pessoa}`));
  await page.waitForURL(endereco(telefone, edicao));
  await semSplash(page);
}

async function semSplash(page: Page): Promise<void> {
  // Before the app draws there is no splash either.
  await expect(page.locator('#root')).not.toBeEmpty();
  await expect(page.getByTestId('splash')).toHaveCount(0);
}

/**
 * Asks the server for something that its own pages do: decide for others, change a phone's network. With somebody's
 * token, for what they do on another phone.
 */
export async function noServidor(
  page: Page,
  metodo: string,
  caminho: string,
  dados?: unknown,
  token?: string,
): Promise<unknown> {
  const headers: Record<string, string> = token ? { Authorization: `Bearer ${token}` } : {};
  const resposta = await page.request.fetch(SERVIDOR + caminho, { method: metodo, data: dados, headers });
  const texto = await resposta.text();
  expect(resposta.ok(), `${metodo} ${caminho}: ${texto}`).toBe(true);
  return texto ? JSON.parse(texto) : null;
}

interface Rede {
  semRede?: boolean;
  atrasoMs?: number;
  respostaMs?: number;
  falhas?: {
    efeito: 'recusar' | 'cortar' | 'perder';
    metodo?: string;
    caminho?: string;
    vezes?: number;
    estado?: number;
  }[];
}

/** Sets the network of one phone; what isn't named goes back to normal. */
export const rede = (page: Page, telefone: string, edicao: Edicao, condicoes: Rede) =>
  noServidor(page, 'PUT', `/_dev/telefones/${telefone}.${edicao}`, condicoes);

/** How the phone itself answers: its sensor, its permissions, its Google accounts. For pages opened from here on. */
export const responde = (page: Page, telefone: Partial<Telefone>) =>
  page.addInitScript((respostas) => Object.assign(globalThis, { telefone: respostas }), {
    permissaoDeAvisos: 'granted',
    ...telefone,
  });

/** Changes its answers on the open page. */
export const passaAResponder = (page: Page, telefone: Partial<Telefone>) =>
  page.evaluate(
    (respostas) => Object.assign((globalThis as { telefone?: object }).telefone ?? {}, respostas),
    telefone,
  );

export const PALAVRA_PASSE = 'treino123';

/** Somebody who signed up elsewhere, so that a test changes no sample person. Gives the address to sign in with. */
export async function novaPessoa(page: Page, quem: string, perfil: Perfil): Promise<string> {
  const email = `${quem}@teste.test`;
  const dados = { nome: quem, email, password: PALAVRA_PASSE, perfil };
  await noServidor(page, 'POST', `/_telefone/${quem}/api/register`, dados);
  return email;
}

/** Fills in the account screen's form and sends it. */
export async function entrar(page: Page, email: string, palavraPasse = PALAVRA_PASSE): Promise<void> {
  await page.getByRole('tab', { name: 'Iniciar sessão' }).click();
  await page.getByPlaceholder('Email').fill(email);
  await page.getByPlaceholder('Palavra-passe').fill(palavraPasse);
  await page.getByRole('button', { name: 'Entrar', exact: true }).click();
}

export interface Registado {
  metodo: string;
  caminho: string;
  estado: number;
  corpo: Record<string, unknown> | null;
}

/** What a phone has asked of the server at this address, oldest first. */
export async function pedidos(page: Page, telefone: string, edicao: Edicao, caminho: string): Promise<Registado[]> {
  const { pedidos } = (await noServidor(page, 'GET', `/_dev/registo?telefone=${telefone}.${edicao}`)) as {
    pedidos: Registado[];
  };
  return pedidos.filter((p) => p.caminho === caminho);
}
