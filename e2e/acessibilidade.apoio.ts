import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type Axe from 'axe-core';
import { tokensFor } from '@/shell/cores';
import { PALETAS } from '@/ui/paletas.dados';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

/** The brands' own accents, on which contrast is their own affair. (On a gradient none is measured.) */
const ACENTOS = new Set(
  Object.keys(PALETAS).flatMap((edicao) =>
    (['light', 'dark'] as const).map((tema) => tokensFor(tema, edicao).accent.toLowerCase()),
  ),
);
const BRILHOS = Object.values(PALETAS).map(({ brilhoEcra }) => brilhoEcra);

/**
 * Runs in the page. Contrast can't be measured on the glow of the dark screens, so it becomes its brightest colour, nor
 * under the empty views that widen a touch area, so they go. Returns what brings both back.
 */
function alisar(brilhos: string[]): () => void {
  const mudados: [HTMLElement | SVGElement, string | null][] = [];
  const vestir = (elemento: HTMLElement | SVGElement, estilo: string) => {
    mudados.push([elemento, elemento.getAttribute('style')]);
    elemento.style.cssText += estilo;
  };
  for (const gradiente of document.querySelectorAll('radialGradient')) {
    const cor = gradiente.querySelector('stop')?.getAttribute('stop-color') ?? '';
    const desenho = gradiente.closest('svg');
    if (!desenho?.parentElement || !brilhos.includes(cor)) continue;
    vestir(desenho, ';display:none');
    vestir(desenho.parentElement, `;background:${cor}`);
  }
  for (const vazio of document.querySelectorAll<HTMLElement>('div:empty')) {
    const { position, backgroundColor, backgroundImage } = getComputedStyle(vazio);
    if (position === 'absolute' && backgroundColor === 'rgba(0, 0, 0, 0)' && backgroundImage === 'none')
      vestir(vazio, ';display:none');
  }
  return () => {
    for (const [elemento, estilo] of mudados) elemento.setAttribute('style', estilo ?? '');
  };
}

const CONTROLOS = 'button link tab radio checkbox switch textbox searchbox combobox slider spinbutton menuitem';
/** A control's line in the page's outline, with no name after its role. */
const SEM_NOME = new RegExp(`^\\s*- (${CONTROLOS.replaceAll(' ', '|')})(?![\\w]| ["/]).*`, 'gm');
/**
 * By design the level card is named after the screen that it opens (on the phone its texts are read as a hint), and a
 * player's round button by the full name, without the shirt number that it shows. The board's tools and
 * templates are named in full too, whatever letters their picture holds.
 */
const DE_NOME_FIXO = /aria-label="O meu nível"|data-testid="(camisola|com-desenho)"/;

/** What keeps somebody with a screen reader or weak sight from using the open screen; `so` checks one rule alone. */
export async function faltasDeAcesso(page: Page, so?: string): Promise<string[]> {
  // `axe-core` is half a megabyte: a page that has it needn't be sent it again.
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(`(() => { ${AXE} })()`);
  const desfazer = await page.evaluateHandle(alisar, BRILHOS);
  const { violations, incomplete } = await page.evaluate(
    (regra) =>
      (globalThis as unknown as { axe: typeof Axe }).axe.run({
        resultTypes: ['violations', 'incomplete'],
        ...(regra && { runOnly: [regra] }),
      }),
    so,
  );
  await desfazer.evaluate((f) => f());
  const graves = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes
        .filter(({ any }) => id !== 'color-contrast' || !ACENTOS.has(any[0]?.data?.bgColor))
        .filter(({ html }) => id !== 'label-content-name-mismatch' || !DE_NOME_FIXO.test(html))
        .map(({ html, failureSummary }) => `${id}: ${html.replace(/ (class|style)="[^"]*"/g, '')} ${failureSummary}`),
    );
  // Text in its background's own colour is no violation to `axe-core`, only something that somebody should look at.
  const invisiveis = incomplete
    .flatMap(({ nodes }) => nodes.filter(({ any }) => any[0]?.data?.messageKey === 'equalRatio'))
    .map(({ html }) => `color-contrast: in its background's colour: ${html.replace(/ (class|style)="[^"]*"/g, '')}`);
  graves.push(...invisiveis);
  if (so) return graves;
  const semNome = (await page.locator('body').ariaSnapshot()).match(SEM_NOME) ?? [];
  return [...graves, ...semNome.map((linha) => `a control without a name: ${linha.trim()}`)];
}
