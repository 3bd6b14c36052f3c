/*
 * Tries the shared controls on the gallery page, and the account photo in the avatar button, by
 * means of roles, accessible names, focus and keys. What a device may impose, such as missing
 * animation frames, less motion or a slow photo, is arranged in the page or its routes before the
 * thing it affects appears.
 */
import type { Route } from '@playwright/test';
import { expect, test } from './teste.apoio';

test('an alert keeps the rest out of reach, Back answers nothing, and an action may ask again', async ({
  telefone,
  page,
}) => {
  await telefone.abrir('/galeria');
  const abrir = page.getByRole('button', { name: 'appAlert: Terminar sessão' });
  const { alerta } = telefone;
  await abrir.click();
  await expect(alerta).toBeFocused();
  // Stepping backwards from the alert would reach the button behind it if focus could leave.
  await page.keyboard.press('Shift+Tab');
  await expect(abrir).not.toBeFocused();
  await telefone.voltar();
  await expect(alerta).toBeHidden();
  // Focus returns to the button that opened the alert, and the Enter below relies on that.
  await expect(abrir).toBeFocused();

  await page.keyboard.press('Enter');
  await alerta.getByRole('button', { name: 'Terminar' }).click();
  // The action opens a second alert, which the closing of the first must not take away with it.
  await expect(alerta.getByRole('heading')).toHaveText('Feito');
  await alerta.getByRole('button', { name: 'OK' }).click();
  await expect(alerta).toBeHidden();
});

test('the splash ends even when no animation runs', async ({ telefone, page }) => {
  telefone.edicao = 'quiro';
  // Runs before the page's own scripts, so the splash finds no working animation frame from the
  // start: callbacks are accepted and not called.
  await page.addInitScript(() => {
    window.requestAnimationFrame = () => 0;
  });
  await telefone.responde({ splash: true });
  await page.goto(telefone.endereco('/galeria'));
  await expect(page.getByTestId('splash')).toBeVisible();
  const fora = telefone.botao('fora');
  // The click waits until the button can receive it, so it goes through once the splash no longer
  // covers it.
  await fora.click();
  await expect(fora).toHaveAttribute('aria-pressed', 'true');
});

test('the space bar turns what a finger turns, and a sheet stands still for whoever asked for less motion', async ({
  telefone,
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await telefone.abrir('/galeria');
  for (const papel of ['switch', 'checkbox', 'radio', 'tab'] as const) {
    const parado = page.getByRole(papel, papel === 'tab' ? { selected: false } : { checked: false });
    // Pins the element itself. The locator looks for controls that are off, so after the key press
    // it would find a different one.
    const outro = await parado.first().elementHandle();
    await outro?.press('Space');
    const estado = papel === 'tab' ? 'aria-selected' : 'aria-checked';
    await expect.poll(() => outro?.getAttribute(estado), papel).toBe('true');
  }
  // Without frames an animated sheet would stay at its starting offset. The identity matrix below
  // means no shift and no scaling.
  await page.evaluate(() => {
    window.requestAnimationFrame = () => 0;
  });
  await telefone.botao('Janela emBaixo').click();
  await expect(page.getByRole('dialog')).toHaveCSS('transform', 'matrix(1, 0, 0, 1, 0, 0)');
});

test('every control has a name in the language of the app', async ({ telefone, page }) => {
  telefone.edicao = 'brenn';
  await telefone.abrir('/galeria?lang=en');
  await page.getByRole('button', { name: 'Month: one up' }).first().click();
  await expect(page.getByRole('group', { name: 'Month' }).first()).toContainText('Mar');
  await page.getByRole('switch', { name: 'Yes' }).click();
  await expect(page.getByRole('switch', { name: 'No' })).toBeChecked();
  for (const papel of ['button', 'switch', 'textbox', 'searchbox', 'img'] as const) {
    // Makes sure the role occurs at all; otherwise the count of nameless ones would be zero for
    // want of any.
    await expect(page.getByRole(papel).first()).toBeVisible();
    await expect(page.getByRole(papel, { name: /^$/ })).toHaveCount(0);
  }
});

test('the photo is fetched with the session, and without one the initial shows', async ({ telefone, page }) => {
  const avatar = page.getByRole('button', { name: 'A minha conta' });
  const ponto = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');
  let ha = true;
  let pedidas = 0;
  await page.route('**/api/me/photo?*', (rota) => {
    pedidas += 1;
    // An image address alone sends no such header and would get the 404, so the photo shows only
    // if it was fetched with the session.
    const comSessao = rota.request().headers().authorization?.startsWith('Bearer ');
    return rota.fulfill(ha && comSessao ? { contentType: 'image/gif', body: ponto } : { status: 404 });
  });
  await telefone.abrirComo('ana');
  await expect(avatar.locator('img')).toHaveAttribute('src', /^data:image/);
  ha = false;
  // The initial also stands there before the answer, so that has to have come.
  const semFoto = page.waitForResponse('**/api/me/photo?*');
  await telefone.reabrir();
  await semFoto;
  await expect(avatar).toHaveText('A');
  pedidas = 0;
  await avatar.click();
  await expect(telefone.texto('ana@exemplo.test')).toBeVisible();
  // Opening the account from the avatar asks for the photo no second time.
  expect(pedidas).toBe(0);
});

test('a press counts although the photo under the finger is drawn meanwhile', async ({ telefone, page }) => {
  let responder: (foto: Route) => void = () => {};
  // Holds the photo's request open until the test answers it. The executor runs at once, so
  // responder is already the real resolve when the route is registered.
  const pedida = new Promise<Route>((resolve) => {
    responder = resolve;
  });
  await page.route('**/api/me/photo?*', responder);
  await telefone.abrirComo('ana');
  const avatar = page.getByRole('button', { name: 'A minha conta' });
  await avatar.hover();
  await page.mouse.down();
  // The answer comes between press and release. If drawing the initial replaced the button, the
  // release would land on another element and the button would get no click.
  await (await pedida).fulfill({ status: 404 });
  await expect(avatar).toHaveText('A');
  await page.mouse.up();
  await expect(page).toHaveURL(/conta/);
});
