import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { abrirServico } from '@/e2e/servico.apoio';
import type { Telefone } from '@/e2e/Telefone.apoio';
import { falar, type PorTelefone, porTelefone, sossegar, visitar } from '@/e2e/visita.apoio';
import { POR_PASTA, VOLTA } from '@/e2e/volta';
import type { Paragem } from '@/e2e/volta/paragem';
import configuracao from '@/playwright.config';
import { LANGS, type Lang } from '@/shell/traducao';
import { ALTURA_DA_FOLHA, type Foto, folha } from './folhas';
import { fotografarMontra } from './montra';
import { prepararTelefone } from './telefone';

/** Another build's photos lie beside those of this one, to be compared. */
const PASTA = join('.fotos', process.env.APP_DIR ? 'outra' : 'atual');
const TEMAS = ['dark', 'light'] as const;
const ECRAS = [
  { width: 390, height: 844 },
  { width: 320, height: 640 },
] as const;
/** A long list is cut here. */
const ALTURA_MAXIMA = 5 * ALTURA_DA_FOLHA;
const POR_RESUMO = 8;

/** A name is a feature's folder, a stop, or with a star the beginning of stops' names. */
function escolher(nome: string): readonly Paragem[] {
  const daPasta = Object.entries(POR_PASTA).find(([pasta]) => pasta === nome)?.[1];
  const eEsta = (p: Paragem) => (nome.endsWith('*') ? p.nome.startsWith(nome.slice(0, -1)) : p.nome === nome);
  const paragens = daPasta ?? VOLTA.filter(eEsta);
  if (paragens.length) return paragens;
  console.error(`The tour has no “${nome}”. It has: ${VOLTA.map((p) => p.nome).join(', ')}.`);
  return process.exit(1);
}

/** Makes the window as tall as what scrolls in it. A list draws more rows once it has room, hence the rounds. */
async function esticar(page: Page, ecra: { width: number; height: number }): Promise<number> {
  let { height } = ecra;
  for (let vez = 0; ; vez++) {
    await page.setViewportSize({ ...ecra, height });
    await sossegar(page, 50);
    const escondido = await page.evaluate(() =>
      Math.max(
        0,
        ...[...document.querySelectorAll('div')]
          .filter((e) => e.scrollHeight > e.clientHeight && /auto|scroll/.test(getComputedStyle(e).overflowY))
          .map((e) => e.scrollHeight - e.clientHeight),
      ),
    );
    if (escondido < 2 || height === ALTURA_MAXIMA || vez === 4) return height;
    height = Math.min(height + escondido, ALTURA_MAXIMA);
  }
}

async function fotografar(telefone: Telefone, paragem: Paragem, lang: Lang): Promise<Foto[]> {
  const { page } = telefone;
  await page.setViewportSize(ECRAS[0]);
  const falhou = await visitar(telefone, paragem, lang).then(
    () => false,
    (erro: Error) => {
      console.error(`✗ ${paragem.nome} (${lang}): ${erro.message.split('\n').slice(0, 3).join(' ')}`);
      process.exitCode = 1;
      return true;
    },
  );
  const fotos: Foto[] = [];
  for (const ecra of ECRAS) {
    const altura = await esticar(page, ecra);
    for (const colorScheme of TEMAS) {
      await page.emulateMedia({ colorScheme });
      await sossegar(page, 50);
      const legenda = `${paragem.nome} · ${lang} · ${colorScheme}${altura === ALTURA_MAXIMA ? ' · cut' : ''}`;
      fotos.push({ legenda, png: await page.screenshot(), largura: ecra.width, altura, falhou });
    }
  }
  return fotos;
}

/** A sheet for each width, with both languages and themes side by side; a long screen goes on in further ones. */
async function guardar(browser: Browser, nome: string, fotos: readonly Foto[]): Promise<void> {
  for (const antiga of readdirSync(PASTA)) if (antiga.startsWith(`${nome}.`)) rmSync(join(PASTA, antiga));
  const ficheiros: string[] = [];
  for (const { width } of ECRAS) {
    const destas = fotos.filter((f) => f.largura === width);
    const total = Math.max(...destas.map((f) => f.altura));
    for (let n = 1, topo = 0; topo < total; n++, topo += ALTURA_DA_FOLHA) {
      const ficheiro = join(PASTA, `${nome}.${width}${n > 1 ? `-${n}` : ''}.png`);
      await folha(browser, ficheiro, destas, { topo, altura: Math.min(ALTURA_DA_FOLHA, total - topo) });
      ficheiros.push(ficheiro);
    }
  }
  console.log(ficheiros.join(' '));
}

async function numTelefone(browser: Browser, paragens: PorTelefone, fotos: Map<Paragem, Foto[]>) {
  const servico = await abrirServico();
  try {
    for (const lang of LANGS) {
      // Each language has a phone of its own: on the same one, what was typed at a stop would still be there.
      const telefone = await prepararTelefone(browser, servico, paragens[0]);
      if (lang !== 'pt') await falar(telefone, lang);
      for (const p of paragens) fotos.set(p, [...(fotos.get(p) ?? []), ...(await fotografar(telefone, p, lang))]);
      await telefone.page.context().close();
    }
  } finally {
    // A server that still runs would keep this process from ending.
    await servico.parar();
  }
  for (const p of paragens) await guardar(browser, p.nome, fotos.get(p) ?? []);
}

/** The first screenful of every stop, to see many at a glance. */
async function resumir(browser: Browser, primeiras: readonly Foto[]): Promise<void> {
  for (const antiga of readdirSync(PASTA)) if (antiga.startsWith('_resumo')) rmSync(join(PASTA, antiga));
  for (let n = 0; primeiras.length > 1 && n * POR_RESUMO < primeiras.length; n++) {
    const ficheiro = join(PASTA, `_resumo-${n + 1}.png`);
    const destas = primeiras.slice(n * POR_RESUMO, (n + 1) * POR_RESUMO);
    await folha(browser, ficheiro, destas, { colunas: POR_RESUMO / 2, altura: ECRAS[0].height });
    console.log(ficheiro);
  }
}

async function tirar(nomes: string[]): Promise<void> {
  if (nomes[0] === 'montra') {
    const browser = await chromium.launch(configuracao.use?.launchOptions);
    await fotografarMontra(browser, nomes.slice(1));
    return browser.close();
  }
  const paragens = nomes.length ? [...new Set(nomes.flatMap(escolher))] : VOLTA;
  mkdirSync(PASTA, { recursive: true });
  const browser = await chromium.launch(configuracao.use?.launchOptions);
  const fotos = new Map<Paragem, Foto[]>();
  const fila = porTelefone(paragens);
  const trabalhar = async () => {
    for (let grupo = fila.shift(); grupo; grupo = fila.shift()) {
      const nomesDeste = grupo.map((p) => p.nome).join(', ');
      // One phone's failure doesn't end the run: the photos of the others are still worth having.
      await numTelefone(browser, grupo, fotos).catch((erro: Error) => {
        console.error(`✗ ${nomesDeste}: ${erro.message}`);
        process.exitCode = 1;
      });
    }
  };
  await Promise.all(Array.from({ length: Number(configuracao.workers) }, trabalhar));
  await resumir(
    browser,
    paragens.flatMap((p) => fotos.get(p)?.[0] ?? []),
  );
  await browser.close();
}

tirar(process.argv.slice(2)).catch((erro) => {
  console.error(erro);
  process.exit(1);
});
