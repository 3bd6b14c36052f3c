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

  // The clock all but stands still: a screen that took no touch at first would refuse these.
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
  // What came late has its guard, which waits for this clock.
  await page.clock.runFor(500);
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

/**
 * Runs in the page: on each frame, where these texts stand once they are drawn, and whether a press where the first one's
 * button stands, or stood up to 300 ms ago, would hit another one.
 */
function vigiar(textos: string[]): void {
  const vigia = { lugares: textos.map((): number[] => []), enganos: [] as string[] };
  const antes: { x: number; y: number; em: number }[] = [];
  const ver = () => {
    requestAnimationFrame(ver);
    const escritos = [...document.querySelectorAll<HTMLElement>('[dir=auto]')];
    const achados = textos.map((texto) => escritos.find((e) => e.textContent.includes(texto)));
    achados.forEach((achado, i) => {
      const y = achado?.checkVisibility({ visibilityProperty: true }) && achado.getBoundingClientRect().y;
      if (typeof y === 'number' && vigia.lugares[i]?.at(-1) !== y) vigia.lugares[i]?.push(y);
    });
    const botao = achados[0]?.closest('[role=button]');
    if (!botao) return;
    const { x, y, width, height } = botao.getBoundingClientRect();
    const em = performance.now();
    antes.push({ x: x + width / 2, y: y + height / 2, em });
    for (const lugar of antes.filter((l) => em - l.em <= 300)) {
      const outro = document.elementFromPoint(lugar.x, lugar.y)?.closest('[role=button]');
      if (outro && outro !== botao) vigia.enganos.push(outro.textContent);
    }
  };
  requestAnimationFrame(ver);
  Object.assign(globalThis, { vigia });
}

test('late cards never come under the finger, and from the second opening on nothing moves', async ({
  telefone,
  page,
}) => {
  const textos = ['Quem está conectado', 'Aceitar', 'Falta responder', 'Há um pedido de autorização'];
  await page.setViewportSize({ width: 390, height: 1600 });
  await page.addInitScript(vigiar, textos);
  await telefone.rede({ respostaMs: 3000 });
  const abrirEVer = async (abrir: () => Promise<void>) => {
    // The last load to end: from then on the cards' heights are kept.
    const ultima = page.waitForResponse(/\/me\/documentos$/);
    await abrir();
    // The call-up can be asked for only once the children have come, and may follow the other cards.
    for (const texto of textos) await expect(telefone.texto(texto).first()).toBeVisible();
    await ultima;
    await page.waitForTimeout(500);
    return page.evaluate(() => (globalThis as unknown as { vigia: { lugares: number[][]; enganos: string[] } }).vigia);
  };
  const primeira = await abrirEVer(() => telefone.abrirComo('helena'));
  expect(primeira.enganos).toEqual([]);
  expect(primeira.lugares[0]?.length).toBeGreaterThan(1);

  const depois = await abrirEVer(() => telefone.reabrir());
  expect(depois).toEqual({ lugares: primeira.lugares.map((lugares) => lugares.slice(-1)), enganos: [] });
});

test('a press counts for the tab that it began on, also when late cards move that away', async ({ telefone, page }) => {
  await telefone.abrirComo('ana', '/atletas');
  const cartoes = await telefone.reter('/atletas/');
  await telefone
    .botao(/^Tomás Nogueira/)
    .first()
    .click();
  const aba = telefone.separador('Desempenho');
  await aba.hover();
  const altura = async () => (await aba.boundingBox())?.y;
  const antes = await altura();
  await page.mouse.down();
  cartoes.soltar();
  await expect.poll(altura).not.toBe(antes);
  await page.mouse.up();
  await expect(aba).toHaveAttribute('aria-selected', 'true');

  // Whoever thinks better of it moves off before letting go.
  const outra = telefone.separador('Corpo');
  await outra.hover();
  await page.mouse.down();
  await telefone.titulo('Ficha do atleta').hover();
  await page.mouse.up();
  await expect(aba).toHaveAttribute('aria-selected', 'true');
});
