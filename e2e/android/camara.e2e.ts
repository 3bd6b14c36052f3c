import { fontesDoPacote } from './pacote.apoio';
import { expect, test } from './teste.apoio';

test('historias/camara: the detector falls back to the CPU, its landmarks follow the screen, and it is let go', async ({
  telemovel,
}) => {
  const android = telemovel();
  const doDetetor = () => android.feito.filter((f) => f.includes('detetor'));
  await android.arrancar('/spike-impulsao');
  await android.ver('anca visível');
  expect(doDetetor()).toEqual(['detetor na GPU', 'detetor na CPU']);

  // Hips at 0.57 of a picture 480 high, of which the view shows the middle 320.
  await android.tocar('Registar salto');
  await android.ver('baseline 0,605');

  // On this side the sensor's picture is upright as it comes, and the hips lie at 0.3 of its height.
  await android.rodarCamara('landscape-right');
  await android.tocar('Registar salto');
  await android.ver('baseline 0,300');

  await android.abrir('/camera-diagnostico');
  await android.tocar('Verificar');
  await android.ver('60 fps — chega para os cronometrados');
  expect(doDetetor().slice(2)).toEqual(['largar detetor']);
});

test('historias/camara: neither the drawn figure nor anything else of the browser phone is in the bundle', () => {
  const fontes = fontesDoPacote();
  expect(fontes).toContain('/platform/CamaraDePose.tsx');
  expect(fontes.filter((f) => /^\/platform\/(marcosDaFigura|.*\.web\.)|@mediapipe\//.test(f))).toEqual([]);
});

test('historias/alvos: the drill counts down aloud, is ranked, and lets its sounds go', async ({ telemovel }) => {
  const android = telemovel();
  const feito = (verbo: string) => android.feito.filter((f) => f.startsWith(verbo)).map((f) => f.slice(verbo.length));
  await android.entrarComo('tomas');
  await android.arrancar();
  await android.abrir('/drills/pose-spike');
  await android.tocar('Começar');
  await android.ver('Coloca-te no enquadramento');
  await android.tocar('Começar assim mesmo');
  await android.tocar('Parar');
  await android.ver('· Base · vel 3');
  expect(feito('tocar som ').slice(0, 4)).toEqual(['tick', 'tick', 'tick', 'go']);

  await android.tocar('Fechar');
  await android.tocar('Voltar');
  await expect.poll(() => feito('largar som ')).toEqual(['tick', 'go', 'hit_green', 'hit_red']);
});
