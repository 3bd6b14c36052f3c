// How smoothly the board follows a drag and a pinch over 40 realistic figures, and how fast its field sheet opens.
// Run it alone with `npm run bench -- prancheta`.
import { setTimeout as pausa } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { campoDe, naTela } from '../../e2e/prancheta.apoio';
import { anotar, comBancada, medirToque, mostrar, novoTelefone, titulo } from '../cronometro';

const MOVIMENTOS = 180;
const FRAME_MS = 1000 / 60;
const ABERTURAS = 5;

/** Eight rows of five on the working square, where figures are large enough to show; one is in the very middle. */
const FIGURAS = Array.from({ length: 40 }, (_, i) => ({
  id: i + 1,
  t: ['gk', 'mate', 'att', 'coach'][i % 4] ?? 'gk',
  x: ((i % 5) - 2) * 2,
  y: [0, 1.5, 3, 4.5, 6, 8, 10, 12][Math.floor(i / 5)] ?? 0,
  z: 0,
}));

declare global {
  var instantes: number[];
}

/** Runs in the page. */
function contarFrames(): void {
  const instantes: number[] = [];
  globalThis.instantes = instantes;
  const contar = () => {
    instantes.push(performance.now());
    if (globalThis.instantes === instantes) requestAnimationFrame(contar);
  };
  requestAnimationFrame(contar);
}

/** A move for each frame, sent without waiting for the page, as a finger does. `mover` gets how far it is, 0 to 1. */
async function medirGesto(page: Page, figura: string, mover: (parte: number) => Promise<unknown>): Promise<void> {
  await page.evaluate(contarFrames);
  const inicio = performance.now();
  const enviados: Promise<unknown>[] = [];
  for (let i = 1; i <= MOVIMENTOS; i++) {
    enviados.push(mover(i / MOVIMENTOS));
    await pausa(Math.max(0, inicio + i * FRAME_MS - performance.now()));
  }
  await Promise.all(enviados);
  const instantes = await page.evaluate(() => globalThis.instantes);
  const frames = instantes.slice(1).map((instante, i) => instante - (instantes[i] ?? instante));
  const porSegundo = (1000 * frames.length) / frames.reduce((soma, ms) => soma + ms, 0);
  console.log(
    `  ${figura.padEnd(31)} ${porSegundo.toFixed(0)} frames/s · o mais longo ${Math.max(...frames).toFixed(0)} ms`,
  );
  anotar(figura, porSegundo, 'frames/s', { desde: 60 });
}

async function medir(page: Page, lentidao: number): Promise<void> {
  titulo(lentidao > 1 ? `Com o processador ${lentidao} vezes mais lento` : 'À velocidade normal');
  await page.getByText('Passo 1 de 1 · 40 peças').waitFor();
  const { cdp, dedos } = await naTela(page);
  console.log(`  ${await campoDe(page).locator('path, circle, ellipse, rect').count()} formas no campo`);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: lentidao });
  await pausa(1500);

  await dedos('touchStart', [0, 0]);
  await medirGesto(page, 'arrastar uma peça', (parte) =>
    dedos('touchMove', [20 + 100 * Math.sin(4 * Math.PI * parte), 150 * parte]),
  );
  await dedos('touchEnd');
  // Proof that a piece was taken.
  await page.getByText('40 peças · por gravar').waitFor();

  await dedos('touchStart', [-50, 0], [50, 0]);
  await medirGesto(page, 'ampliar e reduzir', (parte) => {
    const meio = 50 * 3 ** Math.sin(Math.PI * parte);
    return dedos('touchMove', [-meio, 40 * parte], [meio, 40 * parte]);
  });
  await dedos('touchEnd');

  const campo = page.getByRole('button', { name: 'Campo: modalidade e vista' });
  for (const [figura, aparece] of [
    ['abrir a folha do campo', '[role=dialog]'],
    ['… com as 14 miniaturas', '[aria-label="Perspetiva: Canto direito"] svg'],
  ] as const) {
    const tempos: number[] = [];
    for (let i = 0; i < ABERTURAS; i++) {
      tempos.push(await medirToque(campo, aparece, { pausaMs: 400 }));
      await page.keyboard.press('Escape');
    }
    mostrar(figura, tempos);
  }
}

const { novoDiagrama, serializar } = await import('../../catalogue/diagrama/diagrama');
await comBancada(async (servico, browser) => {
  const diagrama = serializar(novoDiagrama({ steps: [FIGURAS], template: 'quadrado', style: 'real' }));
  await (await servico.como('ana')).pedir('PUT', '/diagramas/quarenta', { diagrama });
  for (const lentidao of [1, 4]) {
    const page = await novoTelefone(browser);
    await page.goto(`http://x${lentidao}.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/prancheta?ex=quarenta`);
    await medir(page, lentidao);
    await page.close();
  }
});
