import { lerNumero } from '@/ui/numero';
import { COM_CAMARA, PESSOA } from './camaraReal.apoio';
import { centroDe } from './centroDe.apoio';
import { expect, test } from './teste.apoio';

test.use(COM_CAMARA);

/** On a busy computer the detector takes long to start. */
const ARRANQUE = { timeout: 100_000 };

test('the real detector finds a drawn person without the internet, also when reopened, and lets the camera go', async ({
  telefone,
  page,
}) => {
  test.setTimeout(3 * ARRANQUE.timeout);
  const deFora: string[] = [];
  page.on('request', (pedido) => {
    if (/^http/.test(pedido.url()) && !pedido.url().startsWith(telefone.endereco())) deFora.push(pedido.url());
  });
  const video = page.locator('video');
  await telefone.responde({ camara: 'perguntar' });
  await telefone.rede({ semRede: true });
  await telefone.abrir('/spike-impulsao');
  await telefone.botao('Câmara do computador').click();
  await expect(telefone.texto('anca visível')).toBeVisible(ARRANQUE);

  const faixa = await video.evaluateHandle((v: HTMLVideoElement) => (v.srcObject as MediaStream).getTracks()[0]);
  await telefone.naFrente(false);
  await expect.poll(() => faixa.evaluate((f) => f?.readyState)).toBe('ended');
  await expect(telefone.texto('anca não vista')).toBeVisible();
  await telefone.naFrente(true);
  await expect(telefone.texto('anca visível')).toBeVisible(ARRANQUE);

  // However slowly the frames come, the recording gets 25 of them, all at rest. The detector needs its clock running.
  await video.evaluate((v: HTMLVideoElement) => {
    const [agora, marcar] = [Date.now(), setTimeout];
    const apos = (quantos: number, fazer: () => void): number =>
      v.requestVideoFrameCallback(quantos ? () => apos(quantos - 1, fazer) : fazer);
    Date.now = () => agora;
    Object.assign(globalThis, {
      setTimeout: (fazer: () => void, ms: number) => (ms === 4000 ? void apos(25, fazer) : marcar(fazer, ms)),
    });
  });
  await telefone.botao('Registar salto (4 s)').click();
  const crus = await telefone.texto(/^deslocamento/).innerText(ARRANQUE);
  expect(lerNumero(/baseline ([\d,]+)/.exec(crus)?.[1] ?? '')).toBeCloseTo(PESSOA.ancaY / 480, 1);

  await telefone.abrir('/camera-diagnostico');
  await telefone.botao('Verificar').click();
  await telefone.botao('Câmara do computador').click();
  await expect(telefone.texto('melhor 640×480')).toBeVisible();
  expect(deFora).toEqual([]);
});

test('the markers lie on the hands of a real picture: mirrored, cropped, upright and on its side', async ({
  telefone,
  page,
}, info) => {
  test.setTimeout(3 * ARRANQUE.timeout);
  await telefone.responde({ camara: 'real' });
  await telefone.abrirComo('tomas', '/drills/pose-spike');
  await telefone.botao('Começar').click(ARRANQUE);

  // The picture is 640 × 480. Upright it is enlarged 1.5 times and loses its sides, on its side 1.25 times, and loses
  // its top and bottom.
  for (const { width, height, escala } of [
    { width: 400, height: 720, escala: 1.5 },
    { width: 800, height: 380, escala: 1.25 },
  ]) {
    await page.setViewportSize({ width, height });
    for (const [lado, pulso] of [
      ['direita', PESSOA.pulsoDireito],
      ['esquerda', PESSOA.pulsoEsquerdo],
    ] as const) {
      const mao = { x: width / 2 - (pulso.x - 320) * escala, y: height / 2 + (pulso.y - 240) * escala };
      const desvio = async () => {
        const marca = await centroDe(page.getByTestId(`marca-${lado}`));
        return Math.hypot(marca.x - mao.x, marca.y - mao.y) / escala;
      };
      await expect.poll(desvio, ARRANQUE).toBeLessThan(20);
    }
    await page.screenshot({ path: info.outputPath(`${width}.png`) });
  }
});
