import { expect, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

test('a change of language reaches every open screen and leaves each as it was', async ({ telefone, page }) => {
  await page.setViewportSize({ width: 390, height: 400 });
  await preparar(telefone, { quem: null, edicao: 'orvel' });
  await telefone.abrir('/configuracoes');
  const ingles = page.getByRole('radio', { name: 'English' });
  await ingles.evaluate((opcao) => opcao.scrollIntoView({ block: 'center' }));
  await sossegar(page);
  const lugar = await ingles.boundingBox();
  await ingles.click();
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');
  expect((await ingles.boundingBox())?.y).toBe(lugar?.y);
  // Nothing shows when the choice has been written.
  await sossegar(page);

  // At the next start the store is slow: two screens are in use by the time that the language comes.
  let responder = () => {};
  const store = new Promise<void>((resolve) => {
    responder = resolve;
  });
  await page.route('**/worker-*.js', (pedido) => store.then(() => pedido.continue()));
  await page.goto(telefone.endereco('/global'));
  await telefone.opcao('Simon').click();
  await expect(telefone.texto('Rápido')).toBeVisible();
  await page.getByRole('button', { name: /conta/i }).click();
  await telefone.separador('Criar conta').click();
  await page.getByPlaceholder('Email').fill('a.meio@');
  await expect(page.getByText('Encarregado de Educação', { exact: true })).toBeVisible();
  responder();

  // These labels are read through getters, by components that are given nothing new.
  await expect(page.getByText('Parent or guardian', { exact: true })).toBeVisible();
  await expect(page.getByPlaceholder('Email')).toHaveValue('a.meio@');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Target', { exact: true })).toBeVisible();
  await expect(page.getByText('Fast', { exact: true })).toBeVisible();
});
