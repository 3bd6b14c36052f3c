import { marcosDaFigura } from '@/platform/marcosDaFigura';
import { expect, test } from './teste.apoio';
import { idDaLinha } from './volta/paragem';

const REGISTAR = 'Registar salto (4 s)';
const DE_PE = marcosDaFigura();

test('a coach estimates a jump without network, with and without calibration', async ({ telefone, servico, page }) => {
  const { sql, valores } = idDaLinha('atletas', { nome: 'Tomás Nogueira' });
  const tomas = await servico.db.first<{ id: string }>(sql, valores);
  await page.clock.install();
  await telefone.abrirComo('ana', `/atleta-avaliacao?atletaId=${tomas?.id}&name=Tomas&protocolKey=vertical_jump`);
  await telefone.botao('+ Registar').click();
  await telefone.rede({ semRede: true });
  await telefone.botao(/^Medir com câmara/).click();
  await expect(telefone.texto('anca visível')).toBeVisible();
  await telefone.pararRelogio();

  const saltar = async () => {
    await telefone.filmar({ ve: DE_PE, ms: 1500 }, { ve: marcosDaFigura({ subida: 0.15 }), ms: 200 }, { ve: DE_PE });
    await telefone.botao(REGISTAR).click();
    await expect(telefone.texto('● a gravar…')).toBeVisible();
    await page.clock.runFor(2000);
    // A second press must not throw away what was recorded.
    await telefone.botao('A gravar… salta agora').click();
    await page.clock.runFor(2000);
    await expect(
      telefone.texto(/^deslocamento 15,0% do frame\s· baseline 0,570\s· pico 0,420\s· 12\d amostras$/),
    ).toBeVisible();
  };
  await saltar();
  await expect(telefone.texto('sem cm (falta calibração)')).toBeVisible();
  await telefone.campo(/^Comprimento/).fill(' 48,5 ');
  await saltar();
  await expect(telefone.texto('29,1 cm')).toBeVisible();
  await expect(telefone.texto('⚠')).toBeHidden();

  await telefone.filmar({ ve: 'ninguem' });
  await telefone.botao(REGISTAR).click();
  await expect(telefone.texto('29,1 cm')).toBeHidden();
  await page.clock.runFor(4000);
  await expect(telefone.texto('anca não vista')).toBeVisible();
  await expect(telefone.texto('⚠ Poucas amostras')).toBeVisible();
});

test('the camera asks once, falls back to the CPU for one showing, and is off when the app is not in front', async ({
  telefone,
  page,
}) => {
  const painel = page.getByRole('dialog', { name: 'Câmara' });
  await telefone.responde({ camara: 'perguntar' });
  await telefone.abrir('/spike-impulsao');
  await telefone.botao('Não permitir').click();
  await expect(telefone.texto('Sem permissão de câmara.')).toBeVisible();
  await telefone.naFrente(false);
  await telefone.naFrente(true);
  await telefone.botao(REGISTAR).click();
  await expect(telefone.texto('⚠ Poucas amostras')).toBeVisible();
  await expect(painel).toBeHidden();
  expect(await telefone.detetor()).toBeNull();

  await page.clock.install();
  await telefone.reabrir();
  await telefone.botao('Figura simulada').click();
  await expect(telefone.texto('Simulação')).toBeVisible();
  await expect(telefone.texto('anca visível')).toBeVisible();
  await telefone.pararRelogio();
  await telefone.campo(/^Comprimento/).fill('50');
  await telefone.botao(REGISTAR).click();
  await page.clock.runFor(1500);
  await page.keyboard.press('ArrowUp');
  await page.clock.runFor(2500);
  await expect(telefone.texto(/^(30|29,9) cm$/)).toBeVisible();
  await page.clock.resume();

  expect(await telefone.detetor()).toBe('gpu');
  await telefone.filmar({ ve: { code: 1, message: 'Sem GPU.' } }, { ve: DE_PE });
  await expect.poll(telefone.detetor).toBe('cpu');
  await telefone.naFrente(false);
  await expect.poll(telefone.detetor).toBeNull();
  await telefone.naFrente(true);
  await expect.poll(telefone.detetor).toBe('gpu');
});

test('a coach checks the cameras from the settings and copies the report', async ({ telefone, page }) => {
  const formato = (maxFps: number, videoWidth: number, videoHeight: number) => ({ maxFps, videoWidth, videoHeight });
  const formats = [formato(29.97, 1280, 720), formato(60, 1280, 720), formato(30, 3840, 2160)];
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await telefone.responde({
    camara: 'recusada',
    camaras: [
      { id: '1', name: '', position: 'front', formats: [formato(120, 640, 480)] },
      { id: '0', name: 'Principal', position: 'back', formats },
    ],
  });
  await telefone.abrirComo('ana', '/configuracoes');
  await telefone.botao(/^Diagnóstico de câmara/).click();
  await telefone.botao('Verificar').click();
  await expect(telefone.texto('Sem permissão de câmara.')).toBeVisible();
  await expect(telefone.botao('Copiar relatório')).toBeHidden();

  await telefone.responde({ camara: 'figura' });
  await telefone.botao('Verificar').click();
  const veredicto = telefone.titulo('60 fps — chega para os cronometrados');
  await expect(veredicto).toBeVisible();
  await expect(telefone.texto('Sem permissão de câmara.')).toBeHidden();
  await telefone.botao('Copiar relatório').click();
  await expect(telefone.botao('Copiado')).toBeVisible();
  expect((await page.evaluate(() => navigator.clipboard.readText())).split('\n')).toEqual([
    'Orvel Quane — diagnóstico de câmara (android)',
    '',
    'front · 1 · 1 formatos',
    '  120 fps — melhor 640×480 (1 formatos)',
    '',
    'back · Principal · 3 formatos',
    '  60 fps — melhor 1280×720 (1 formatos)',
    '  30 fps — melhor 3840×2160 (2 formatos)',
  ]);

  await telefone.responde({ camaras: [] });
  await telefone.botao('Verificar de novo').click();
  await expect(telefone.texto('Nenhuma câmara encontrada.')).toBeVisible();
  await expect(veredicto).toBeVisible();
  await expect(telefone.botao('Copiar relatório')).toBeVisible();
});
