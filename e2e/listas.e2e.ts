/*
 * Drives the app's lists in a browser and measures what a person would feel: how large a touch
 * target is, where rows and chips stand, and which rows remain when the server fails. Two helpers
 * turn a locator into numbers, its drawn box and the run of pixels that answers a finger, and the
 * tests compare those with fixed limits. Scrolling to an edge repeats wheel and measurement
 * together until they agree. The failure test goes through its network states in order, since each
 * one starts from the list that the one before left.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './teste.apoio';

/** The top left corner and the size of what is drawn. */
const caixa = (alvo: Locator) => alvo.evaluate((no) => no.getBoundingClientRect().toJSON() as DOMRect);

/** The smaller of the width and the height over which a finger meets this, measured through its middle. */
const alcance = (alvo: Locator) =>
  alvo.evaluate((no) => {
    const { x, y, width, height } = no.getBoundingClientRect();
    // Eighty offsets one pixel apart, from -39.5 to 39.5, so the count tops out at 80. A target
    // with 44 free pixels across its middle counts 44.
    const desvios = Array.from({ length: 80 }, (_, i) => i - 39.5);
    // The topmost element at the point must be the target or lie inside it. A neighbour drawn over
    // the edge therefore lowers the count, and so does a point outside the viewport, where
    // `elementFromPoint` gives null.
    const toca = (dx: number, dy: number) =>
      no.contains(document.elementFromPoint(x + width / 2 + dx, y + height / 2 + dy));
    return Math.min(desvios.filter((d) => toca(d, 0)).length, desvios.filter((d) => toca(0, d)).length);
  });

test('the search field and chips take a whole finger, and a mouse moves a row of chips', async ({ telefone, page }) => {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('rui', '/exercicios');
  const categorias = page.getByRole('radiogroup', { name: 'Categoria' }).getByRole('radio');
  await expect(categorias.nth(8)).toBeAttached();

  // Right after the exercises have come, nothing on the screen takes a finger.
  await page.getByRole('searchbox').hover();
  const emFilas = ['Todas', 'Todas as fases', 'Todos os escalões'].map((nome) => telefone.opcao(nome));
  for (const alvo of [page.getByRole('searchbox'), telefone.opcao('GR'), ...emFilas]) {
    expect.soft(await alcance(alvo), String(alvo)).toBeGreaterThanOrEqual(44);
  }

  const ultima = categorias.last();
  await expect(ultima).not.toBeInViewport();
  await telefone.opcao('Todas').hover();
  await page.mouse.wheel(0, 3000);
  await expect(ultima).toBeInViewport({ ratio: 0.9 });

  // The chip stays under the mouse during the drag, and is not chosen by it.
  const { x, y } = await caixa(ultima);
  await page.mouse.move(x + 10, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 70, y + 10, { steps: 6 });
  await page.mouse.up();
  // The pointer went from x + 10 to x + 70, so the chip must have moved 60 with it. Precision -1
  // accepts a difference below 5 pixels.
  expect((await caixa(ultima)).x).toBeCloseTo(x + 60, -1);
  await expect(telefone.opcao('Todas')).toBeChecked();
  await page.mouse.click(x + 70, y + 10);
  await expect(ultima).toBeChecked();
});

test("rows pass to the phone's very edges, and the first and the last stand clear of them", async ({
  telefone,
  page,
}) => {
  const altura = page.viewportSize()?.height ?? 0;
  await telefone.abrirComo('ana', '/atletas');
  const titulo = telefone.titulo('Atletas');
  const emCima = (await caixa(titulo)).y;
  const noCartao = (y: number) =>
    page.evaluate((y) => !!document.elementFromPoint(195, y)?.closest('[data-testid=atleta-do-plantel]'), y);
  // A finger scrolls from the corner too.
  await page.mouse.move(1, altura - 1);
  for (const bordo of [1, altura - 1]) {
    await expect(async () => {
      await page.mouse.wheel(0, 30);
      expect(await noCartao(bordo)).toBe(true);
    }).toPass({ intervals: [50] });
  }

  const fim = telefone.texto(/^Toca para abrir/);
  await expect(async () => {
    await page.mouse.wheel(0, 9000);
    expect(altura - (await caixa(fim)).bottom).toBeCloseTo(28, 0);
  }).toPass({ intervals: [50] });
  await page.mouse.wheel(0, -9000);
  await expect.poll(async () => (await caixa(titulo)).y).toBe(emCima);
});

test('a loaded list outlasts a failing server and a lost network, but not a refusal', async ({ telefone }) => {
  await telefone.abrirComo('ana', '/global?drill=reacao&levelId=t5');
  const linha = telefone.texto('Tomás N.');
  await expect(linha).toBeVisible();
  const responde = (estado: number) => ({ falhas: [{ efeito: 'recusar' as const, caminho: '/ranking', estado }] });
  // Leaves the list of 5 attempts and comes back to it under the given network. The retry button
  // is awaited in between, so the failure has been met before the list under test is asked for
  // again.
  const voltarCom = async (rede: Parameters<typeof telefone.rede>[0]) => {
    await telefone.rede(rede);
    await telefone.opcao('3 tentativas').click();
    await expect(telefone.botao('Tentar de novo')).toBeVisible();
    await telefone.opcao('5 tentativas').click();
  };

  await voltarCom(responde(500));
  await expect(telefone.texto('O serviço está indisponível.')).toBeVisible();
  await expect(linha).toBeVisible();

  await voltarCom({ semRede: true });
  await expect(telefone.texto('Sem ligação ao servidor.')).toBeVisible();
  await expect(linha).toBeVisible();

  await voltarCom(responde(403));
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  // A refusal takes the row away, where the 500 and the lost network above left it standing.
  await expect(linha).toBeHidden();

  // The row is gone from memory too, not only from the screen.
  await voltarCom({ semRede: true });
  await expect(telefone.texto('Sem ligação ao servidor.')).toBeVisible();
  await expect(linha).toBeHidden();
});
