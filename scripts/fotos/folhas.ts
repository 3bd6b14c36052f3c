import type { Browser } from '@playwright/test';
import { html } from '@/server/dev/html';

export interface Foto {
  legenda: string;
  png: Buffer;
  largura: number;
  altura: number;
  /** The screen didn't show what it should. */
  falhou: boolean;
}

const MARGEM = 10;
const LEGENDA = 24;
/** A viewer shrinks a taller sheet until its small texts can't be read. */
export const ALTURA_DA_FOLHA = 1700;

/** Lays photos in rows of `colunas`, each cut to the stretch from `topo` that is `altura` high. */
export async function folha(
  browser: Browser,
  ficheiro: string,
  fotos: readonly Foto[],
  { colunas = fotos.length, topo = 0, altura }: { colunas?: number; topo?: number; altura: number },
): Promise<void> {
  const largura = Math.max(...fotos.map((f) => f.largura));
  const page = await browser.newPage({
    viewport: {
      width: Math.min(colunas, fotos.length) * (largura + MARGEM) + MARGEM,
      height: Math.ceil(fotos.length / colunas) * (altura + LEGENDA) + MARGEM,
    },
  });
  const figuras = fotos.map(
    ({ legenda, png, falhou }) => html`<div style="width:${largura}px;margin-left:${MARGEM}px">
      <div style="height:${LEGENDA}px;overflow:hidden;background:${falhou ? '#c00' : 'none'}">${legenda}</div>
      <div style="height:${altura}px;overflow:hidden">
        <img style="margin-top:-${topo}px" src="data:image/png;base64,${png.toString('base64')}"></div></div>`,
  );
  const estilo = `margin:0;display:flex;flex-wrap:wrap;background:#666;color:#fff;font:600 14px/${LEGENDA}px system-ui`;
  await page.setContent(html`<!doctype html><body style="${estilo}">${figuras}</body>`.texto);
  await page.screenshot({ path: ficheiro });
  await page.close();
}
