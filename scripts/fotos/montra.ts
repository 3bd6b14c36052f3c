import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser } from '@playwright/test';
import { abrirServico } from '@/e2e/servico.apoio';
import { falar, sossegar, visitar } from '@/e2e/visita.apoio';
import { VOLTA } from '@/e2e/volta';
import { COMECOS } from '@/server/dev/inicio';
import { IMAGENS } from '@/server/dev/rotas';
import { LANGS, type Lang } from '@/shell/traducao';
import { prepararTelefone } from './telefone';

interface Quadro {
  imagem: string;
  /** A stop of the tour. */
  paragem: string;
  linguas?: readonly Lang[];
  tema?: 'light' | 'dark';
}

/** What stands for the app: the start page's pictures, and those that only the README has. */
const MONTRA: readonly Quadro[] = [
  ...COMECOS,
  ...Object.entries({
    prancheta: 'prancheta',
    convocados: 'ficha-convocados',
    progresso: 'dashboard',
    ligacoes: 'ee-treinadores',
    secretaria: 'secretaria',
  }).map(([imagem, paragem]): Quadro => ({ imagem, paragem, linguas: ['en'], tema: 'dark' })),
];

/** A small WebP for each picture and language; names choose some of the pictures. */
export async function fotografarMontra(browser: Browser, nomes: readonly string[]): Promise<void> {
  mkdirSync(IMAGENS, { recursive: true });
  const servico = await abrirServico();
  for (const { imagem, paragem: nome, linguas = LANGS, tema = 'light' } of MONTRA) {
    if (nomes.length && !nomes.includes(imagem)) continue;
    const paragem = VOLTA.find((p) => p.nome === nome);
    if (!paragem) throw new Error(`The tour has no “${nome}”.`);
    const telefone = await prepararTelefone(browser, servico, paragem);
    await telefone.page.emulateMedia({ colorScheme: tema });
    for (const lang of linguas) {
      await falar(telefone, lang);
      await visitar(telefone, paragem, lang);
      await sossegar(telefone.page);
      // The live bench scrolls down to its questions by itself, but the score at its top belongs to the picture.
      await telefone.page.mouse.wheel(0, -1000);
      await telefone.page.waitForTimeout(500);
      const ficheiro = join(IMAGENS, `${imagem}.${lang}.webp`);
      writeFileSync(ficheiro, await emWebp(browser, await telefone.page.screenshot()));
      console.log(ficheiro);
    }
    await telefone.page.context().close();
  }
  await servico.parar();
}

async function emWebp(browser: Browser, png: Buffer): Promise<Buffer> {
  const page = await browser.newPage();
  const base64 = await page.evaluate(async (dados) => {
    const imagem = Object.assign(new Image(), { src: `data:image/png;base64,${dados}` });
    await imagem.decode();
    const tela = Object.assign(document.createElement('canvas'), { width: imagem.width, height: imagem.height });
    tela.getContext('2d')?.drawImage(imagem, 0, 0);
    return tela.toDataURL('image/webp', 0.8).split(',')[1] ?? '';
  }, png.toString('base64'));
  await page.close();
  return Buffer.from(base64, 'base64');
}
