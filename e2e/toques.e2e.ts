import { campoDe } from './prancheta.apoio';
import { expect, type Telefone, test } from './teste.apoio';

async function tocar({ page }: Telefone) {
  await page.mouse.down();
  await page.mouse.up();
}

test('a new screen takes every touch at once, but for the second tap of a double one', async ({ telefone, page }) => {
  const { pathname: casa } = new URL(telefone.endereco());
  const ecra = () => new URL(page.url()).pathname;
  await page.clock.install();
  await telefone.abrir();
  await telefone.botao(/Treina agora/).click();
  await expect(telefone.titulo('Reação e movimento')).toBeVisible();
  await telefone.voltar();
  await telefone.botao(/Treina agora/).hover();
  await telefone.pararRelogio();

  await tocar(telefone);
  await expect(telefone.titulo('Reação e movimento')).toBeVisible();
  await page.clock.runFor(200);
  await tocar(telefone);
  await page.clock.runFor(1000);
  expect(ecra()).toBe('/drills');
  await tocar(telefone);
  await expect.poll(ecra).toMatch(/drills.+/);
  await telefone.voltar();

  // While no time passes, a guard would stay where it is.
  await telefone.botao('Voltar').click();
  await expect.poll(ecra).toBe(casa);
  await page.clock.runFor(100);
  await telefone.botao(/Os meus treinos/).click();
  await expect.poll(ecra).toBe('/meus-treinos');
  await telefone.voltar();
  await page.setViewportSize({ width: 390, height: 400 });
  await telefone.botao(/Treina agora/).click();
  await telefone.titulo('Reação e movimento').hover();
  await page.mouse.wheel(0, 100);
  await expect(telefone.titulo('Reação e movimento')).not.toBeInViewport();
});

test('a double tap on the way to the board places no piece', async ({ telefone, page }) => {
  await page.clock.install();
  await telefone.abrirComo('ana');
  await telefone.botao(/Prancheta de drills/).hover();
  await telefone.pararRelogio();
  await tocar(telefone);
  await expect(campoDe(page)).toBeVisible();
  await page.clock.runFor(200);
  await tocar(telefone);
  await page.clock.runFor(1000);
  await expect(telefone.texto('0 peças')).toBeVisible();
  await tocar(telefone);
  await expect(telefone.texto('1 peça')).toBeVisible();
});

test('a spinner has its room at once, and shows only when the answer takes a while', async ({ telefone, page }) => {
  await page.clock.install();
  await telefone.abrirComo('tomas');
  await telefone.botao(/Classificações/).hover();
  await telefone.rede({ respostaMs: 30_000 });
  await telefone.pararRelogio();
  await telefone.botao(/Classificações/).click();
  const espera = page.getByRole('progressbar', { name: 'A carregar…' });
  await expect(espera).toBeVisible();
  await page.clock.runFor(200);
  await expect(espera.locator('svg')).toBeHidden();
  const lugar = await espera.boundingBox();
  await page.clock.runFor(100);
  await expect(espera.locator('svg')).toBeVisible();
  expect(await espera.boundingBox()).toEqual(lugar);
});
