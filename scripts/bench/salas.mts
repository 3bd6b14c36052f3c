// Measures the drills on several phones, by the browser's own trace: how far apart four phones light for one instant,
// and how true a reaction time is in the room and on a Flash target. Run it alone with `npm run bench -- salas`.
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pausa } from 'node:timers/promises';
import { type Browser, chromium, expect } from '@playwright/test';
import { abrirServico, type Servico } from '../../e2e/servico.apoio';
import { Telefone } from '../../e2e/Telefone.apoio';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { titulo } from '../cronometro';
import { comCarga, estimulosDe, FRAME_MS, reacoesDe, resumir, tocar, tracar } from '../traco.mjs';

/** A phone estimates the room's clock once, so its error stays for a whole room: `SALAS=20` steadies the figure. */
const SALAS = Number(process.env.SALAS ?? 3);
const POR_SALA = 3;
const ALVOS = 12;
/** A stimulus every 900 ms in the room, so that no late tap meets the next one; 280 ms from a tap to the next target. */
const NIVEL = { sala: 8, flash: 15 };
const DESVIOS_MS = [-240_000, 180_000, 420_000, -90_000];
const LIGACOES = { canal: /^Online/, rádio: /^Offline/ };

const ate = (valor: () => unknown) => expect.poll(valor, { intervals: [50], timeout: 30_000 });

/** The screen only offers rooms that light one phone at a time. In this copy of the build it asks for all at once. */
function comTodosDeUmaVez(construcao: string): string {
  const pasta = mkdtempSync(join(tmpdir(), 'salas-'));
  cpSync(construcao, pasta, { recursive: true });
  const umDeCadaVez = /sync_mode:(["'])single_random\1(?=,difficulty_level)/;
  const ficheiro = readdirSync(pasta, { recursive: true })
    .map((nome) => join(pasta, String(nome)))
    .find((nome) => nome.endsWith('.js') && umDeCadaVez.test(readFileSync(nome, 'utf8')));
  if (!ficheiro) throw new Error('The app no longer asks for the room as this benchmark expects.');
  writeFileSync(ficheiro, readFileSync(ficheiro, 'utf8').replace(umDeCadaVez, 'sync_mode:"all_simultaneous"'));
  return pasta;
}

/** Runs in the page: marks each light for the trace, and tells the robot once it shows. Each light is a new element. */
function marcarLuzes(nome: string) {
  let ultima: Node | null = null;
  new MutationObserver(() => {
    const luz = document.evaluate('//div[text()="TOCA"]', document, null, XPathResult.FIRST_ORDERED_NODE_TYPE);
    if (!luz.singleNodeValue || luz.singleNodeValue === ultima) return;
    ultima = luz.singleNodeValue;
    performance.mark(nome);
  }).observe(document, { subtree: true, childList: true });
  // Tells the robot that a light's first frame has shown. On a busy computer that is long after the light was drawn,
  // and a tap too soon after it doesn't count. The app has nothing but its lights reported here.
  new PerformanceObserver((lista) => {
    for (const _ of lista.getEntries()) Reflect.get(globalThis, 'acendeu')();
  }).observe({ type: 'element' });
}

/** A phone with a wrong clock and slow links, and a robot that taps what lights. */
async function abrirTelefone(browser: Browser, servico: Servico, desvioMs: number, i: number) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  const telefone = Object.assign(await Telefone.novo(page, servico, `telefone-${i}`), { toques: 0 });
  const cdp = await page.context().newCDPSession(page);
  await page.exposeFunction('acendeu', async () => {
    await pausa(160 + Math.random() * 80);
    await tocar(cdp);
    telefone.toques += 1;
  });
  await page.addInitScript(marcarLuzes, telefone.nome);
  await telefone.relogio(desvioMs);
  await telefone.abrirComo('ana', '/drills/sala-reacao');
  await ate(() => telefone.pedidos(/sync\/pull/).length).toBeGreaterThan(0);
  await telefone.rede({ atrasoMs: 10, respostaMs: 10, variacaoMs: 50 });
  // A link has the delays of both its ends, and every link ends at the host.
  if (i > 0) await telefone.radio({ atrasoMs: 10, variacaoMs: 50 });
  return telefone;
}
type Robo = Awaited<ReturnType<typeof abrirTelefone>>;
type Traco = Awaited<ReturnType<typeof tracar>>;

async function escolherNivel({ page }: Robo, nivel: number): Promise<void> {
  await page.getByRole('slider').focus();
  for (let i = 1; i < nivel; i++) await page.keyboard.press('ArrowRight');
}

async function entrar(convidado: Robo, anfitriao: Robo, botao: string, espera: string): Promise<void> {
  await convidado.campo('Código da sala').fill(await anfitriao.page.getByTestId('codigo-da-sala').innerText());
  await convidado.botao(botao).click();
  await convidado.texto(espera).waitFor();
}

/** The times that a phone sent to its last room, less the true ones. */
async function erros(telefone: Robo, traco: Traco, quantos: number): Promise<number[]> {
  const enviados = () => telefone.pedidos(/\/results$/);
  await ate(() => enviados().length).toBe(quantos);
  const reais = reacoesDe(traco, telefone.nome);
  if (reais.length !== quantos) throw new Error(`${quantos} times for ${reais.length} taps`);
  return enviados().map(({ corpo }, i) => Number(corpo?.reaction_time_ms) - (reais[i] ?? Number.NaN));
}

/** Begins to count the taps and the requests anew, and traces until each phone has tapped so many lights. */
function jogar(browser: Browser, comecar: () => Promise<void>, telefones: Robo[], luzes: number): Promise<Traco> {
  for (const telefone of telefones) telefone.toques = 0;
  telefones[0]?.servico.telefones.limparRegisto();
  return tracar(browser, async () => {
    await comecar();
    await ate(() => telefones.map(({ toques }) => toques)).toEqual(telefones.map(() => luzes));
    await pausa(100);
  });
}

async function medirSalas(browser: Browser, telefones: [Robo, ...Robo[]]) {
  const [anfitriao, ...convidados] = telefones;
  const todos = (passo: (telefone: Robo) => Promise<unknown>) => Promise.all(telefones.map(passo));
  const medido = { canal: [] as number[], rádio: [] as number[], sala: [] as number[] };

  for (const ligacao of ['canal', 'rádio'] as const) {
    await todos((telefone) => telefone.opcao(LIGACOES[ligacao]).click());
    for (let sala = 0; sala < SALAS; sala++) {
      await anfitriao.botao('Criar sala (anfitrião)').click();
      await Promise.all(convidados.map((c) => entrar(c, anfitriao, 'Entrar', 'À espera do anfitrião')));
      if (ligacao === 'rádio') await anfitriao.texto(`Atletas ligados: ${telefones.length}`).waitFor();
      const traco = await jogar(browser, () => anfitriao.botao('Iniciar treino').click(), telefones, POR_SALA);

      const luzes = telefones.map(({ nome }) => estimulosDe(traco, nome));
      for (let i = 0; i < POR_SALA; i++) {
        const instantes = luzes.map((suas) => suas[i]?.mostrado ?? Number.NaN);
        medido[ligacao].push(Math.max(...instantes) - Math.min(...instantes));
      }
      if (ligacao === 'canal') for (const t of telefones) medido.sala.push(...(await erros(t, traco, POR_SALA)));
      // Nobody has to end the room: it ends by itself, on a busy computer before a button could be pressed.
      await todos((telefone) => telefone.botao('Nova sala').click());
    }
  }
  return medido;
}

async function abrirFlash(comando: Robo, alvo: Robo): Promise<void> {
  await Promise.all([comando, alvo].map((telefone) => telefone.abrir('/drills/flash')));
  await comando.botao('Criar sala (comando)').click();
  await entrar(alvo, comando, 'Entrar como alvo', 'À espera do comando');
  await comando.texto('Alvos ligados: 1').waitFor();
  await comando.campo('Por nº de alvos').fill(String(ALVOS));
  await escolherNivel(comando, NIVEL.flash);
}

async function medirFlash(browser: Browser, comando: Robo, alvo: Robo): Promise<number[]> {
  await comando.opcao('Mafalda Rosa').click();
  const traco = await jogar(browser, () => comando.botao('Iniciar run').click(), [alvo], ALVOS);
  await comando.botao('Nova run (outro atleta)').click();
  return erros(alvo, traco, ALVOS);
}

const emDescansoEOcupado = async <T,>(medir: () => Promise<T>): Promise<[T, T]> => [
  await medir(),
  await comCarga(medir),
];

function mostrar(medido: string, oQue: string, [descanso = [], ocupado = []]: number[][]): void {
  titulo(medido);
  const ate = { mediana: FRAME_MS };
  resumir('at rest', oQue, descanso, ate);
  resumir('busy', oQue, ocupado, ate);
}

const construcao = process.env.APP_DIR ?? 'dist';
construirParaNavegador(construcao);
const app = comTodosDeUmaVez(construcao);
const servico = await abrirServico({ app });
const browser = await chromium.launch({ executablePath: encontrarChromium() });
try {
  const abertos = await Promise.all(DESVIOS_MS.map((desvio, i) => abrirTelefone(browser, servico, desvio, i)));
  const telefones = abertos as [Robo, Robo, ...Robo[]];
  const [primeiro, segundo] = telefones;
  console.log(`Clocks wrong by minutes, 10 to 60 ms each way (a frame is ${FRAME_MS.toFixed(1)} ms)`);

  await escolherNivel(primeiro, NIVEL.sala);
  await primeiro.campo('Por nº de estímulos').fill(String(POR_SALA));
  const salas = await emDescansoEOcupado(() => medirSalas(browser, telefones));
  const de = (figura: keyof (typeof salas)[0]) => salas.map((medido) => medido[figura]);
  mostrar('From the first to the last of four phones to light up, by the channel', 'lights', de('canal'));
  mostrar('From the first to the last of four phones to light up, by radio', 'lights', de('rádio'));
  mostrar('Reaction measured minus true reaction, in the room', 'taps', de('sala'));

  await abrirFlash(primeiro, segundo);
  const flash = await emDescansoEOcupado(() => medirFlash(browser, primeiro, segundo));
  mostrar('Reaction measured minus true reaction, on a Flash target', 'taps', flash);
} finally {
  await browser.close();
  await servico.parar();
  rmSync(app, { recursive: true, force: true });
}
