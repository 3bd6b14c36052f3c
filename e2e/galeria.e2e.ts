import { expect, type Route, test } from '@playwright/test';
import { abrirComo } from './telefone';

const PORTA = process.env.PORTA_DOS_TESTES ?? '8097';
const galeria = (edicao: string, lang = 'pt') => `http://galeria.${edicao}.localhost:${PORTA}/galeria?lang=${lang}`;

test('an alert keeps the rest out of reach, Back answers nothing, and an action may ask again', async ({ page }) => {
  await page.goto(galeria('orvel'));
  const abrir = page.getByRole('button', { name: 'appAlert: Terminar sessão' });
  const alerta = page.getByRole('alertdialog');
  await abrir.click();
  await expect(alerta).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(abrir).not.toBeFocused();
  await page.keyboard.press('Escape');
  await expect(alerta).toBeHidden();
  await expect(abrir).toBeFocused();

  await page.keyboard.press('Enter');
  await alerta.getByRole('button', { name: 'Terminar' }).click();
  await expect(alerta.getByRole('heading')).toHaveText('Feito');
  await alerta.getByRole('button', { name: 'OK' }).click();
  await expect(alerta).toBeHidden();
});

test('the splash ends even when no animation runs', async ({ page }) => {
  await page.addInitScript(() => {
    window.requestAnimationFrame = () => 0;
  });
  await page.goto(galeria('quiro'));
  const fora = page.getByRole('button', { name: 'fora', exact: true });
  await fora.click();
  await expect(fora).toHaveAttribute('aria-pressed', 'true');
});

test('every control has a name in the language of the app', async ({ page }) => {
  await page.goto(galeria('brenn', 'en'));
  await page.getByRole('button', { name: 'Month: one up' }).first().click();
  await expect(page.getByRole('group', { name: 'Month' }).first()).toContainText('Mar');
  await page.getByRole('switch', { name: 'Yes' }).click();
  await expect(page.getByRole('switch', { name: 'No' })).toBeChecked();
  for (const papel of ['button', 'switch', 'textbox', 'searchbox', 'img'] as const) {
    await expect(page.getByRole(papel).first()).toBeVisible();
    await expect(page.getByRole(papel, { name: /^$/ })).toHaveCount(0);
  }
});

test('the photo is fetched with the session, and without one the initial shows', async ({ page }) => {
  const avatar = page.getByRole('button', { name: 'A minha conta' });
  const ponto = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');
  let ha = true;
  await page.route('**/api/me/photo?*', (rota) => {
    const comSessao = rota.request().headers().authorization?.startsWith('Bearer ');
    return rota.fulfill(ha && comSessao ? { contentType: 'image/gif', body: ponto } : { status: 404 });
  });
  await page.goto(`http://ana.orvel.localhost:${PORTA}/_dev/entrar?como=ana`);
  await page.waitForURL('**/');
  await page.goto(galeria('orvel').replace('galeria.', 'ana.'));
  await expect(avatar.locator('img')).toHaveAttribute('src', /^blob:/);
  ha = false;
  await page.reload();
  await expect(avatar).toHaveText('A');
});

test('a press counts although the photo under the finger is drawn meanwhile', async ({ page }) => {
  let responder: (foto: Route) => void = () => {};
  const pedida = new Promise<Route>((resolve) => {
    responder = resolve;
  });
  await page.route('**/api/me/photo?*', responder);
  await abrirComo(page, 'ana', 'dedo', 'orvel');
  const avatar = page.getByRole('button', { name: 'A minha conta' });
  await avatar.hover();
  await page.mouse.down();
  await (await pedida).fulfill({ status: 404 });
  await expect(avatar).toHaveText('A');
  await page.mouse.up();
  await expect(page).toHaveURL(/conta/);
});
