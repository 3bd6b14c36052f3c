import type { Locator, Page } from '@playwright/test';

type Dedo = readonly [x: number, y: number];

export const campoDe = (page: Page) => page.getByRole('img', { name: 'Campo da prancheta' });

/** The board's canvas under the mouse and under real fingers. Points count from its middle. */
export async function naTela(page: Page) {
  const cdp = await page.context().newCDPSession(page);
  await campoDe(page).hover();
  const caixa = await campoDe(page).boundingBox();
  if (!caixa) throw new Error('The board has no canvas.');
  const { width, height } = caixa;
  const naPagina = ([x, y]: Dedo) => ({ x: caixa.x + width / 2 + x, y: caixa.y + height / 2 + y });
  /** Waits for the canvas: just after a sheet or an alert has gone, the board takes no touch. */
  async function ir([x, y]: Dedo) {
    await campoDe(page).hover({ position: { x: width / 2 + x, y: height / 2 + y } });
  }
  async function arrastar(de: Dedo, ate: Dedo, button: 'left' | 'right' = 'left') {
    await ir(de);
    await page.mouse.down({ button });
    const { x, y } = naPagina(ate);
    await page.mouse.move(x, y, { steps: 3 });
    await page.mouse.up({ button });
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
    /** One finger: a tap, or a drag. */
    async dedo(de: Dedo, ate?: Dedo) {
      await dedos('touchStart', de);
      if (ate)
        for (const t of [0.5, 1])
          await dedos('touchMove', [de[0] + (ate[0] - de[0]) * t, de[1] + (ate[1] - de[1]) * t]);
      await dedos('touchEnd');
    },
    /** The middle of something drawn on it. */
    async onde(desenhado: Locator): Promise<Dedo> {
      const { x, y, width: w, height: h } = (await desenhado.boundingBox()) ?? caixa;
      return [x + w / 2 - caixa.x - width / 2, y + h / 2 - caixa.y - height / 2];
    },
  };
}
