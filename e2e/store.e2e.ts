import { expect, test } from '@playwright/test';
import { abrir } from './telefone';

test('the store does in the browser what it does under Node', async ({ page }) => {
  test.slow();
  await abrir(page, 'casos', 'orvel', '/casos');
  await expect(page.getByRole('heading', { name: /^(\d+) \/ \1$/ })).toBeVisible({ timeout: 90_000 });
  await expect(page.getByText('✓').first()).toBeVisible();
  expect(await page.getByText('✗').allTextContents()).toEqual([]);
});
