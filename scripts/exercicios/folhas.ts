/*
 * Draws exercises as static markup, arranges them on sheets and photographs these with Chromium
 * into PNG files under `.folhas`. Both exported functions empty their folder before writing to it,
 * split the exercises with `emFolhas`, build the entries through `entrada` and hand all sheets to
 * `fotografar`. One shows names and texts, while the other shows letters and puts descriptions and
 * solutions in text files. `colunas` decides both how entries are packed and how wide they are, so
 * the two must keep using it together.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { caixaDosElementos, enquadrar, frameNoEcra, MARGENS_AO_ALTO } from '@/board/geometria/enquadramento';
import { medidasDe, templateAMostrar } from '@/board/geometria/templates';
import { type Diagrama, modDims } from '@/catalogue/diagrama';
import { comMovimento } from '@/catalogue/diagrama/movimento';
import { PARECIDOS } from '@/catalogue/field/excecoes.apoio';
import type { ExercicioBase } from '@/data/tipos';
import configuracao from '@/playwright.config';
import { Html, html } from '@/server/dev/html';
import { DesenhoParado } from './DesenhoParado';

export type Desenhado = ExercicioBase & { desenho: Diagrama };

/** The board's canvas on a phone that is held upright. */
const TELA = { largura: 390, altura: 600 };
const MARGEM = 8;
const POR_FILA = 4;
const FILAS = 3;
const POR_FOLHA = 6;
const CEGAS = 10;
/**
 * 4 × (390 + 8) + 8 = 1600 pixels: four canvases, the gaps between them and a margin at both
 * edges.
 */
const LARGURA = POR_FILA * (TELA.largura + MARGEM) + MARGEM;

/** How much of the canvas's height the drawing takes: the pitch goes on above and below. */
function alturaUsada({ mod, view, template, steps }: Diagrama): number {
  const dims = modDims(mod);
  const caixa = caixaDosElementos(steps, dims);
  // Without a box there is nothing to crop to, so the whole canvas is kept.
  if (!caixa) return TELA.altura;
  const ecra = { dims, template: templateAMostrar(template, view), margens: MARGENS_AO_ALTO, ...TELA };
  const pontosPorMetro = frameNoEcra(ecra, caixa).plan.s * enquadrar(TELA.largura, TELA.altura).k;
  return Math.min(TELA.altura, Math.ceil(medidasDe(caixa).h * pontosPorMetro) + MARGEM);
}

const emMovimento = ({ desenho }: Desenhado) => comMovimento(desenho);
/**
 * One or two steps take two columns, more take four. The steps are counted after `comMovimento`,
 * because those are the ones that `entrada` draws.
 */
const colunas = (e: Desenhado) => (emMovimento(e).steps.length <= POR_FILA / 2 ? POR_FILA / 2 : POR_FILA);

/** An entry under its words, every step side by side and as large as on the phone. */
function entrada(e: Desenhado, palavras: Html): Html {
  const diagrama = emMovimento(e);
  const altura = alturaUsada(diagrama);
  const passos = diagrama.steps.map((_, passo) => {
    const svg = renderToStaticMarkup(createElement(DesenhoParado, { diagrama, passo, ...TELA }));
    // The negative margin centres the crop: at a height of 400 the 600-high drawing moves up by
    // 100, and the hidden overflow cuts off another 100 below.
    return html`<div class="passo" style="height:${altura}px"><div style="margin-top:${(altura - TELA.altura) / 2}px">${new Html(svg)}</div></div>`;
  });
  // Two columns make 2 × 398 − 8 = 788 pixels; two such entries and the gap of 8 fill the 1584
  // inside the body's padding.
  return html`<div style="width:${colunas(e) * (TELA.largura + MARGEM) - MARGEM}px">${palavras}<div class="passos">${passos}</div></div>`;
}

const comTexto = (e: Desenhado) =>
  entrada(
    e,
    html`<b>${e.id} · ${e.nome}</b> · ${e.escalaoMin} a ${e.escalaoMax} · ${e.duracaoMin} min · ${e.subcategoria}<br><i>${e.material}</i><br>${e.descricao}`,
  );

const ESTILO = `*{box-sizing:border-box}body{margin:0;padding:${MARGEM}px;width:${LARGURA}px;display:flex;flex-wrap:wrap;
  gap:12px ${MARGEM}px;align-items:flex-start;background:#fff;color:#111;font:14px/1.35 Inter_400Regular}
  .passos{display:flex;flex-wrap:wrap;gap:${MARGEM}px;margin-top:4px}.passo{width:${TELA.largura}px;overflow:hidden}`;

const letras = () =>
  readdirSync('assets/fonts')
    .filter((f) => f.endsWith('.ttf'))
    .map((f) => {
      const dados = readFileSync(join('assets/fonts', f)).toString('base64');
      // The family is the file's name without its ending, so `ESTILO` must name a font exactly as
      // its file is called.
      return `@font-face{font-family:${f.replace('.ttf', '')};src:url(data:font/ttf;base64,${dados})}`;
    })
    .join('');

/** Photographs sheets into a folder, in place of what it held. */
async function fotografar(pasta: string, folhas: readonly { nome: string; conteudo: readonly Html[] }[]) {
  const browser = await chromium.launch(configuracao.use?.launchOptions);
  const page = await browser.newPage({ viewport: { width: LARGURA, height: 400 } });
  // Fonts and styles are set once; each sheet then replaces only the body, and the embedded fonts
  // aren't sent again.
  await page.setContent(`<!doctype html><style>${letras()}${ESTILO}</style><body>`);
  for (const { nome, conteudo } of folhas) {
    await page.locator('body').evaluate(async (body, dentro) => {
      body.innerHTML = dentro;
      await document.fonts.ready;
    }, html`${conteudo}`.texto);
    const ficheiro = join(pasta, `${nome}.png`);
    await page.screenshot({ path: ficheiro, fullPage: true });
    console.log(ficheiro);
  }
  await browser.close();
}

function pastaVazia(nome: string): string {
  const pasta = join('.folhas', nome);
  // `force` lets this pass when the folder doesn't exist yet.
  rmSync(pasta, { recursive: true, force: true });
  mkdirSync(pasta, { recursive: true });
  return pasta;
}

/** At most six entries a sheet, fewer where drawings have many steps. */
function emFolhas(exercicios: readonly Desenhado[]): Desenhado[][] {
  const folhas: Desenhado[][] = [];
  let ocupadas = 0;
  for (const e of exercicios) {
    const folha = folhas.at(-1);
    // Twelve columns hold six entries of two columns or three of four. Only the last sheet is
    // tried, which keeps the exercises in their order.
    if (folha && folha.length < POR_FOLHA && ocupadas + colunas(e) <= FILAS * POR_FILA) {
      folha.push(e);
      ocupadas += colunas(e);
    } else {
      folhas.push([e]);
      ocupadas = colunas(e);
    }
  }
  return folhas;
}

export async function folhasDe(exercicios: readonly Desenhado[], nome: string): Promise<void> {
  const folhas = emFolhas(exercicios).map((destes, i) => ({ nome: `${i + 1}`, conteudo: destes.map(comTexto) }));
  await fotografar(pastaVazia(nome), folhas);
}

/**
 * Each value gets one random key before sorting, so comparisons stay consistent, and the given
 * list is left as it was.
 */
const baralhar = <T>(lista: readonly T[]): T[] =>
  lista
    .map((valor) => ({ valor, ordem: Math.random() }))
    .sort((a, b) => a.ordem - b.ordem)
    .map(({ valor }) => valor);

/**
 * Exercises in a group of `PARECIDOS` keep their notes; the others get a copy without text
 * elements, and the original drawing isn't changed.
 */
const semNotas = (e: Desenhado): Desenhado =>
  PARECIDOS.some((grupo) => grupo.includes(e.id))
    ? e
    : { ...e, desenho: { ...e.desenho, steps: e.desenho.steps.map((passo) => passo.filter(({ t }) => t !== 'text')) } };

/** Drawings under letters, ten at a time; beside them their descriptions in another order, and the solution. */
export async function folhasCegas(exercicios: readonly Desenhado[], nome: string): Promise<void> {
  const pasta = pastaVazia(`${nome}-cegas`);
  const todos = baralhar(exercicios);
  const folhas = [];
  for (let n = 1; todos.length; n++) {
    // `splice` empties the shuffled copy, which ends the loop: 23 exercises make rounds of 10, 10
    // and 3.
    const destes = todos.splice(0, CEGAS).map(semNotas);
    // The keys are the very objects that `semNotas` returned. Shuffling and packing pass these on
    // without copying, otherwise the lookups of letters below would find nothing.
    const letra = new Map(destes.map((e, i) => [e, String.fromCharCode(65 + i)]));
    const textos = baralhar(destes);
    const linhas = textos.map((e, i) => `${i + 1}. ${e.material}. ${e.descricao}\n`);
    const solucao = textos.map((e, i) => `${i + 1} = ${letra.get(e)} (${e.id})`);
    writeFileSync(join(pasta, `${n}-descricoes.txt`), linhas.join('\n'));
    writeFileSync(join(pasta, `${n}-solucao.txt`), solucao.join('\n'));
    for (const [i, folha] of emFolhas(destes).entries())
      folhas.push({ nome: `${n}-${i + 1}`, conteudo: folha.map((e) => entrada(e, html`<b>${letra.get(e)}</b>`)) });
  }
  await fotografar(pasta, folhas);
}
