/*
 * Works the drawing board with raw touches, saves, and compares the diagram that the server then
 * holds. The gestures build on one another, so their order decides what is saved.
 */
import { expect, test } from './teste.apoio';

test('historias/prancheta: fingers place, drag, draw and pinch, and what was typed counts when Back closes its sheet', async ({
  telemovel,
  servico,
}) => {
  const android = telemovel();
  const dedos = android.dedos.bind(android, 'Campo da prancheta');
  async function gesto(de: [number, number], ate = de) {
    await dedos('Start', de);
    await dedos('Move', ate);
    await android.sossegar();
    await dedos('End', ate);
    await android.sossegar();
  }
  await android.entrarComo('ana');
  await android.arrancar('/prancheta?ex=novo');
  await android.ver('0 peças');
  await gesto([60, 60]);
  // Drags the piece just placed to 0,0, which the saved `x: 0` confirms.
  await gesto([60, 60], [0, 0]);
  await android.tocar('Todas as ferramentas');
  await android.tocar('Trajetória');
  await android.sossegar();
  await gesto([-100, 50], [100, 80]);

  // Two fingers spread from 80 to 320 apart. One arc is expected in the end, so neither they nor
  // the finger that moves on alone may leave a stroke.
  await dedos('Start', [-40, 0]);
  await dedos('Start', [-40, 0], [40, 0]);
  await dedos('Move', [-160, 0], [160, 0]);
  await dedos('End', [-160, 0], [160, 0]);
  await dedos('Move', [-100, 90]);
  await dedos('End', [-100, 90]);
  await android.ver('2 m');

  // The label is typed before this touch ends.
  await dedos('Start', [0, 0]);
  await android.escrever('Etiqueta', 'Rita');
  await dedos('End', [0, 0]);
  await android.voltar();
  for (const botao of ['Símbolos', 'Novo passo', 'Campo: modalidade e vista']) {
    await android.tocar(botao);
    await android.sossegar();
  }
  // The decimal comma must arrive as the number 100.5.
  await android.escrever('Comprimento do campo, em metros', '100,5');
  await android.voltar();
  await android.tocar('Gravar o desenho');
  await android.ver('Desenho gravado');

  const { diagrama } = await (await servico.como('ana')).pedir<{ diagrama: string }>('GET', '/diagramas/novo');
  expect(JSON.parse(diagrama)).toMatchObject({
    steps: [[{ t: 'gk', x: 0, lbl: 'Rita' }, { t: 'arc' }]],
    field: { f11: { L: 100.5, W: 68 } },
    style: 'real',
  });
});
