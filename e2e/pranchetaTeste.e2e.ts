import { expect, test } from './teste.apoio';

test.use({ hasTouch: true });

test("the board's test page zooms and pans by two fingers and by the mouse, and the page stays still", async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana', '/configuracoes');
  await page.getByText('Spike da prancheta').click();
  const relvado = page.getByRole('img', { name: 'Relvado de teste' });
  await relvado.evaluate((vista) => vista.scrollIntoView({ block: 'center' }));
  await relvado.hover();
  const caixa = await relvado.boundingBox();
  const [x, y] = [Math.round(caixa?.x ?? 0) + 150, Math.round(caixa?.y ?? 0) + 150];
  const le = async (...textos: string[]) => {
    for (const texto of textos) await expect(page.getByText(texto, { exact: true })).toBeVisible();
  };
  const cdp = await page.context().newCDPSession(page);
  const toque = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...dedos: [number, number][]) =>
    cdp.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: dedos.map(([dx, dy], id) => ({ x: x + dx, y: y + dy, id })),
    });

  await toque('touchStart', [-30, 60]);
  await toque('touchMove', [-30, 0]);
  await le('dedos: 1', 'zoom: 1×', 'mov: 0,0');
  await toque('touchStart', [-30, 0], [30, 0]);
  await toque('touchMove', [-50, -40], [70, -40]);
  await le('dedos: 2', 'zoom: 2×', 'mov: 10,-40');
  await toque('touchEnd', [-50, -40]);
  await le('dedos: 1');
  await toque('touchEnd');
  await le('dedos: 0', 'zoom: 2×', 'RESPOSTA 3: a casca NÃO rolou — sem colisão');

  const arrastar = async (button: 'left' | 'right') => {
    await page.mouse.move(x, y);
    await page.mouse.down({ button });
    await page.mouse.move(x + 20, y + 30, { steps: 3 });
    await page.mouse.up({ button });
  };
  await arrastar('left');
  await arrastar('right');
  await le('mov: 30,-10');
  await page.keyboard.down('Shift');
  await arrastar('left');
  await page.keyboard.up('Shift');
  await le('mov: 50,20');
  for (let i = 0; i < 3; i++) await page.mouse.wheel(0, -300);
  await le('zoom: 4×');
  expect(await relvado.boundingBox()).toEqual(caixa);
});
