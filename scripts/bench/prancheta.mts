// How smoothly the board follows a drag and a pinch over 40 realistic figures, and how fast its field sheet opens.
// Run it alone with `npm run bench -- prancheta`.
import { setTimeout as pausa } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { campoDe, naTela } from '../../e2e/prancheta.apoio';
import { anotar, comBancada, medirGesto, medirToque, mostrar, novoTelefone, titulo } from '../cronometro';
import { guardarQuarenta } from '../quarentaPecas';

const MOVIMENTOS = 180;
const ABERTURAS = 5;

/** `mover` gets how far the gesture is, 0 to 1. */
async function medirFluidez(page: Page, figura: string, mover: (parte: number) => Promise<unknown>): Promise<void> {
  const frames = await medirGesto(page, MOVIMENTOS, mover);
  // The rate comes from the total time, not from an average of rates: 90 frames of 16 ms and 10 of
  // 56 ms last 2,000 ms, which makes 50 frames a second. Such an average hides a single stall, so
  // the longest frame is printed beside it.
  const porSegundo = (1000 * frames.length) / frames.reduce((soma, ms) => soma + ms, 0);
  console.log(
    `  ${figura.padEnd(31)} ${porSegundo.toFixed(0)} frames/s · the longest ${Math.max(...frames).toFixed(0)} ms`,
  );
  anotar(figura, porSegundo, 'frames/s', { desde: 60 });
}

async function medir(page: Page, lentidao: number): Promise<void> {
  titulo(lentidao > 1 ? `With the processor ${lentidao} times slower` : 'At normal speed');
  // Nothing is timed until all the pieces are loaded.
  await page.getByText('Passo 1 de 1 · 40 peças').waitFor();
  const { cdp, dedos } = await naTela(page);
  console.log(`  ${await campoDe(page).locator('path, circle, ellipse, rect').count()} shapes on the pitch`);
  // The processor is slowed only now, so loading the board runs at full speed. The pause after it
  // lets the page settle before the first touch.
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: lentidao });
  await pausa(1500);

  await dedos('touchStart', [0, 0]);
  // The finger swings twice from side to side, between -80 and 120, while it moves down by 150. An
  // eighth of the way through, it is at 120 across and 18.75 down.
  await medirFluidez(page, 'dragging a piece', (parte) =>
    dedos('touchMove', [20 + 100 * Math.sin(4 * Math.PI * parte), 150 * parte]),
  );
  await dedos('touchEnd');
  // Proves that the finger dragged a piece.
  await page.getByText('40 peças · por gravar').waitFor();

  await dedos('touchStart', [-50, 0], [50, 0]);
  // Half the distance between the fingers goes from 50 to 150 at the middle and back to 50, so the
  // pinch opens threefold and closes again. It starts where the fingers were put down, without a
  // jump, and drifts down by 40.
  await medirFluidez(page, 'zooming in and out', (parte) => {
    const meio = 50 * 3 ** Math.sin(Math.PI * parte);
    return dedos('touchMove', [-meio, 40 * parte], [meio, 40 * parte]);
  });
  await dedos('touchEnd');

  const campo = page.getByRole('button', { name: 'Campo: modalidade e vista' });
  // The same tap is timed to two different ends: the sheet itself, and a thumbnail drawn inside
  // it.
  for (const [figura, aparece] of [
    ['opening the field sheet', '[role=dialog]'],
    ['… with the 14 thumbnails', '[aria-label="Perspetiva: Canto direito"] svg'],
  ] as const) {
    const tempos: number[] = [];
    for (let i = 0; i < ABERTURAS; i++) {
      tempos.push(await medirToque(campo, aparece, { pausaMs: 400 }));
      // Closes the sheet, so that the next round's tap opens it afresh.
      await page.keyboard.press('Escape');
    }
    mostrar(figura, tempos);
  }
}

await comBancada(async (servico, browser) => {
  await guardarQuarenta(servico);
  // Each speed gets its own phone, so neither the slowed processor nor the moved piece and zoom of
  // one round reaches the next.
  for (const lentidao of [1, 4]) {
    const page = await novoTelefone(browser);
    await page.goto(`http://x${lentidao}.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/prancheta?ex=quarenta`);
    await medir(page, lentidao);
    await page.close();
  }
});
