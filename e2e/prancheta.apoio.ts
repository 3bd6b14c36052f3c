import { expect, type Locator, type Page } from '@playwright/test';

type Dedo = readonly [x: number, y: number];

export const campoDe = (page: Page) => page.getByRole('img', { name: 'Campo da prancheta' });

/** The board's canvas under the mouse and under real fingers. Points count from its middle. */
export async function naTela(page: Page) {
  const cdp = await page.context().newCDPSession(page);
  await campoDe(page).hover();
  // The picture is fitted a moment after the canvas has its size, and what a finger does in between is dropped. Once it
  // fits it sticks out equally far on all sides.
  await expect
    .poll(() =>
      campoDe(page).evaluate((tela) => {
        const { width, height } = tela.querySelector('svg') ?? {};
        if (!width || !height) return false;
        const [aoLado, emCima] = [width.baseVal.value - tela.clientWidth, height.baseVal.value - tela.clientHeight];
        return Math.abs(aoLado - emCima) < 1;
      }),
    )
    .toBe(true);
  const caixa = await campoDe(page).boundingBox();
  if (!caixa) throw new Error('The board has no canvas.');
  const { width, height } = caixa;
  const naPagina = ([x, y]: Dedo) => ({ x: caixa.x + width / 2 + x, y: caixa.y + height / 2 + y });
  /** Waits for the canvas: just after a sheet or an alert has gone, the board takes no touch. */
  async function ir([x, y]: Dedo) {
    await campoDe(page).hover({ position: { x: width / 2 + x, y: height / 2 + y } });
  }
  /** All in one go: with pauses in between, a busy computer would make a long press of it. */
  async function arrastar(de: Dedo, ate: Dedo, button: 'left' | 'right' = 'left') {
    await ir(de);
    const rato = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', ponto: Dedo, buttons: number) =>
      cdp.send('Input.dispatchMouseEvent', { type, ...naPagina(ponto), button, buttons, clickCount: 1 });
    const premido = button === 'left' ? 1 : 2;
    await Promise.all([
      rato('mousePressed', de, premido),
      rato('mouseMoved', ate, premido),
      rato('mouseReleased', ate, 0),
    ]);
  }
  /** The fingers that are down; a `touchEnd` names those that lift, or none for all. */
  const dedos = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...dedos: Dedo[]) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: dedos.map((dedo, id) => ({ ...naPagina(dedo), id })) });
  return {
    cdp,
    ir,
    arrastar,
    clicar: (ponto: Dedo) => arrastar(ponto, ponto),
    /** Holds the button until a sheet opens. */
    async premir(ponto: Dedo) {
      await ir(ponto);
      await page.mouse.down();
      await page.getByRole('dialog').waitFor();
      await page.mouse.up();
    },
    dedos,
    /** One finger: a tap, or a drag; in one go too. */
    async dedo([x, y]: Dedo, [ateX, ateY]: Dedo = [x, y]) {
      await Promise.all([
        dedos('touchStart', [x, y]),
        dedos('touchMove', [(x + ateX) / 2, (y + ateY) / 2]),
        dedos('touchMove', [ateX, ateY]),
        dedos('touchEnd'),
      ]);
    },
    /** The middle of something drawn on it. */
    async onde(desenhado: Locator): Promise<Dedo> {
      const { x, y, width: w, height: h } = (await desenhado.boundingBox()) ?? caixa;
      return [x + w / 2 - caixa.x - width / 2, y + h / 2 - caixa.y - height / 2];
    },
  };
}
