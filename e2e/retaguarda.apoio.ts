import type { Locator } from '@playwright/test';
import { expect, type Telefone } from './teste.apoio';

/** The server's own page, in a tab beside the phone. Gives the way to the row with this text and this button. */
export async function retaguarda({ page, servico }: Telefone) {
  const pagina = await page.context().newPage();
  return async (texto: string, botao: string | RegExp) => {
    await pagina.goto(servico.pagina('/_dev/decisoes'));
    const linha = pagina.getByRole('row').filter({ hasText: texto });
    return linha.filter({ has: pagina.getByRole('button', { name: botao }) });
  };
}

/** Presses a button of that page, and waits until the page shows that it was done. */
export async function decidir(linha: Locator, name: string): Promise<void> {
  await linha.getByRole('button', { name }).click();
  await linha.page().waitForLoadState();
  await expect(linha.getByRole('button', { name })).toBeHidden();
}

/** A guardian reads the mail: follows the request's link, says yes, and finds the code in the next letter. */
export async function autorizarPeloCorreio({ page, servico }: Telefone, email: string): Promise<string> {
  const correio = await page.context().newPage();
  const daMae = (texto: string) =>
    correio.getByRole('row').filter({ hasText: email }).filter({ hasText: texto }).first();
  await correio.goto(servico.pagina('/_dev/correio'));
  await daMae('Pedido de autorização').getByRole('link').click();
  await correio.locator('tr:target').getByRole('button', { name: 'Autorizar' }).click();
  await daMae('dados de treino: aceite').waitFor();
  await correio.getByRole('link', { name: 'Correio' }).click();
  const carta = await daMae('O código do teu educando').innerText();
  await correio.close();
  return carta.split('código: ')[1]?.trim() ?? '';
}
