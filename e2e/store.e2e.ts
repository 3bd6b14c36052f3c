import { expect, test } from './teste.apoio';

test('the store does in the browser what it does under Node', async ({ telefone, page }) => {
  telefone.nome = 'casos';
  await telefone.abrir('/casos');
  await expect(page.getByRole('heading', { name: /^(\d+) \/ \1$/ })).toBeVisible({ timeout: 90_000 });
  await expect(telefone.texto('✓').first()).toBeVisible();
  expect(await telefone.texto('✗').allTextContents()).toEqual([]);
});
