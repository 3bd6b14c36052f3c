// Draws the brand images of the three editions from their emblems: node --import tsx scripts/marca.mts
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium } from '@playwright/test';
import type { ProdutoId } from '../data/produto.ts';
import { EMBLEMA_DARK } from '../ui/emblema.dados.ts';
import { encontrarChromium } from './comum.mjs';

const letra = readFileSync('assets/fonts/Sora_800ExtraBold.ttf', 'base64');
const desenho = (id: ProdutoId) => readFileSync(`assets/marca/${id}/emblema.svg`, 'utf8');

interface Marca {
  palavra: [string, string];
  emblema: string;
  /** Width and height of the start image, the height of the emblem in it and the size of the name below. */
  arranque: { ficheiro: string; largura: number; altura: number; emblema: number; nome: number };
  /** Size of the emblem as an image of its own. */
  imagem?: { largura: number; altura: number };
  /** The name's second word. */
  cor: string;
  fundo: string;
  /** Height of the emblem on the app's icon, of 1024: round launchers cut off all but the middle 600. */
  icone: number;
}

const MARCAS: Record<ProdutoId, Marca> = {
  orvel_quane: {
    palavra: ['ORVEL', 'QUANE'],
    emblema: EMBLEMA_DARK,
    arranque: { ficheiro: 'assets/images/orvelquane-logo.png', largura: 220, altura: 182, emblema: 140, nome: 25 },
    cor: '#E6C57C',
    fundo: '#080C09',
    icone: 520,
  },
  brenn_sulo: {
    palavra: ['BRENN', 'SULO'],
    emblema: desenho('brenn_sulo'),
    arranque: {
      ficheiro: 'assets/marca/brenn_sulo/arranque.png',
      largura: 200,
      altura: 241,
      emblema: 136,
      nome: 42,
    },
    imagem: { largura: 512, altura: 350 },
    cor: '#F26A1B',
    fundo: '#0A2535',
    icone: 350,
  },
  quiro_danvel: {
    palavra: ['QUIRO', 'DANVEL'],
    emblema: desenho('quiro_danvel'),
    arranque: {
      ficheiro: 'assets/marca/quiro_danvel/arranque.png',
      largura: 190,
      altura: 295,
      emblema: 194,
      nome: 38,
    },
    imagem: { largura: 471, altura: 512 },
    cor: '#C6D031',
    fundo: '#12304A',
    icone: 500,
  },
};

const navegador = await chromium.launch({ executablePath: encontrarChromium(), args: ['--no-sandbox'] });

async function fotografar(ficheiro: string, largura: number, altura: number, escala: number, corpo: string) {
  const pagina = await navegador.newPage({ viewport: { width: largura, height: altura }, deviceScaleFactor: escala });
  await pagina.setContent(`<style>
    @font-face { font-family: Sora; src: url(data:font/ttf;base64,${letra}) }
    body { margin: 0; height: 100vh; display: flex; flex-direction: column; align-items: center; justify-content: center }
    svg { display: block }
    p { margin: 0; font: 1em/1.15 Sora; letter-spacing: 0.02em; text-align: center; color: #f4f7f2 }
  </style>${corpo}`);
  await pagina.evaluate(() => document.fonts.ready);
  mkdirSync(dirname(ficheiro), { recursive: true });
  await pagina.screenshot({ path: ficheiro, omitBackground: true });
  await pagina.close();
  console.log(ficheiro);
}

const comAltura = (svg: string, altura: number) => svg.replace('<svg ', `<svg height="${altura}" `);

/** The emblem as Android shows it beside a notice: white, and transparent where it has the background's colour. */
const emBranco = (svg: string, fundo: string) =>
  `<style>svg { width: 88px; height: 88px } mask path { fill: #fff } mask path[fill="${fundo}"] { fill: #000 }</style>
  ${svg.replace(/(<svg[^>]*>)(.*)(?=<\/svg>)/s, '$1<mask id="forma">$2</mask><rect width="100%" height="100%" fill="#fff" mask="url(#forma)"/>')}`;

for (const [id, { palavra, emblema, arranque, imagem, cor, fundo, icone }] of Object.entries(MARCAS)) {
  const [primeira, segunda] = palavra;
  const nome = `${primeira}${imagem ? '<br>' : ' '}<span style="color:${cor}">${segunda}</span>`;
  const { ficheiro, largura, altura } = arranque;
  const espaco = altura - arranque.emblema - 1.15 * arranque.nome * (imagem ? 2 : 1);
  await fotografar(
    ficheiro,
    largura,
    altura,
    3,
    `${comAltura(emblema, arranque.emblema)}<p style="font-size:${arranque.nome}px;margin-top:${espaco}px">${nome}</p>`,
  );
  if (imagem) {
    const { largura, altura } = imagem;
    await fotografar(`assets/marca/${id}/emblema.png`, largura, altura, 1, comAltura(emblema, altura));
  }
  const centro = `<style>body { background: ${fundo} }</style>${comAltura(emblema, icone)}`;
  await fotografar(`assets/marca/${id}/icone.png`, 1024, 1024, 1, centro);
  await fotografar(`assets/marca/${id}/aviso.png`, 96, 96, 1, emBranco(emblema, fundo));
}
await navegador.close();
