// How soon a frame of the camera shows as the hand's marker and as a hit, on the level with the most zones. Run it
// alone with `npm run bench -- alvos`.
import type { Marco } from '../../platform/camara.tipos';
import { marcosDaFigura } from '../../platform/marcosDaFigura';
import type { Telefone } from '../../platform/telefone.web';
import { comBancada, mostrar, novoTelefone, titulo, UM_FRAME } from '../cronometro';

const FOTOGRAMAS = 450;
/** The hand reaches the green three times a second. */
const POR_ACERTO = 10;

/**
 * Runs in the page: hands in 30 frames a second. Each is timed until the page holds its effect, laid out: from then on
 * it only waits for the screen's next refresh.
 */
async function jogar([figura, fotogramas, porAcerto]: readonly [Marco[], number, number]) {
  const { telefone } = globalThis as unknown as { telefone: Telefone };
  Object.assign(telefone, { camara: 'guiao', guiao: [] });
  const no = (id: string) => document.querySelector(`[data-testid=${id}]`) as HTMLElement;
  const lugarDaMarca = () => no('marca-direita').getBoundingClientRect().x;
  const tempos = { marca: [] as number[], acerto: [] as number[] };

  const comeco = performance.now();
  for (let n = 1; n <= fotogramas; n++) {
    await new Promise((seguir) => setTimeout(seguir, comeco + (n * 1000) / 30 - performance.now()));
    const acerta = n % porAcerto === 0;
    const { x, y, width, height } = no('zona-green').getBoundingClientRect();
    // Between hits the hand waves just above the view, where no zone is.
    const mao = acerta
      ? { x: 1 - (x + width / 2) / innerWidth, y: (y + height / 2) / innerHeight }
      : { x: 0.2 + 0.6 * (n % 2), y: -0.01 };
    const marcos = figura.map((marco, i) => (i === 16 ? { ...mao, visibility: 1 } : marco));
    const antes = { marca: lugarDaMarca(), pontos: no('pontos').textContent };

    const inicio = performance.now();
    telefone.detetor?.entregar(marcos);
    if (acerta) {
      // A hit shows before the event loop turns, so awaiting nothing is enough. One that needed a turn fails below.
      for (let vez = 0; vez < 10 && no('pontos').textContent === antes.pontos; vez++) await null;
      if (no('pontos').textContent === antes.pontos) throw new Error('The hit did not show.');
      no('zona-green').getBoundingClientRect();
    } else if (lugarDaMarca() === antes.marca) throw new Error('The marker did not move.');
    tempos[acerta ? 'acerto' : 'marca'].push(performance.now() - inicio);
  }
  return tempos;
}

await comBancada(async (servico, browser) => {
  const page = await novoTelefone(browser);
  await page.addInitScript("globalThis.telefone.camara = 'guiao'");
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto(`http://alvos.orvel.localhost:${servico.porta}/_dev/entrar?como=tomas#/drills/pose-spike`);
  const botao = (name: string) => page.getByRole('button', { name, exact: true });
  for (let i = 0; i < 4; i++) await page.getByRole('slider', { name: 'Nível' }).press('ArrowRight');
  for (const name of ['Livre', 'Seq.+vermelhos']) await page.getByRole('radio', { name }).click();
  await botao('Começar').click();
  await botao('Começar assim mesmo').click();
  await botao('Parar').waitFor();

  const cdp = await page.context().newCDPSession(page);
  for (const rate of [1, 4]) {
    await cdp.send('Emulation.setCPUThrottlingRate', { rate });
    const { marca, acerto } = await page.evaluate(jogar, [
      marcosDaFigura({ maoEsquerda: null }),
      FOTOGRAMAS,
      POR_ACERTO,
    ] as const);
    const zonas = await page.locator('[data-testid=zona-vazia]').count();
    titulo(`${zonas} zones, 30 frames per second${rate > 1 ? `, processor ${rate} times slower` : ''}`);
    mostrar('from the frame to the marker', marca, UM_FRAME);
    mostrar('from the frame to the hit', acerto, UM_FRAME);
  }
});
