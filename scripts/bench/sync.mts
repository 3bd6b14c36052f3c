// Measures whole sync runs against the development server, with the phone's store under Node and in a browser: a full
// pull of 10,000 results, 1,000 rows to send, and a run with nothing to do. Run it alone with `npm run bench -- sync`.
import { type Browser, chromium, type Page } from '@playwright/test';
import { cenario } from '../../server/cenario.apoio';
import { comLigacoes } from '../../ui/semPartir';
import { construirParaNavegador, encontrarChromium } from '../comum.mjs';
import { comPrazo, mostrar, titulo } from '../cronometro';

const VEZES = { noNode: 15, noNavegador: 5 };

declare global {
  /** When the first reply to a pull had arrived. */
  var respondido: number | undefined;
  var corrida: Promise<Corrida>;
}

type Cenario = Awaited<ReturnType<typeof cenario>>;

/** A coach whose results are on the server already, sent by another phone. */
async function treinadorCom({ pessoa }: Cenario, quem: string, quantos: number): Promise<string> {
  const { push } = await pessoa(quem, 'treinador_gr');
  const createdAt = '2026-01-01T10:00:00.000Z';
  const atleta = { id: `${quem}-atleta`, nome: 'João', dataNascimento: '2010-05-01', escalao: 'Sub-17', posicao: 'GR' };
  const resultados = Array.from({ length: quantos }, (_, i) => ({
    id: `${quem}-${String(i).padStart(8, '0')}-4a53-9d2b-0f6e5a4b3c2d`,
    atletaId: atleta.id,
    atletaNome: atleta.nome,
    drill: 'reacao',
    levelId: 't5',
    speed: 0,
    modo: 'cronometrada',
    targetMode: 'temporizado',
    duracaoMs: 250 + (i % 100),
    pontos: 300 + (i % 200),
    acertos: 5,
    erros: 0,
    falsosPositivos: 0,
    createdAt,
  }));
  await push({ atletas: [{ ...atleta, createdAt }], resultados });
  return `${quem}@teste.test`;
}

/** How long the server took for the requests of a phone; what remains of a run is the phone's own. */
function tempoDoServidor({ servidor }: Cenario, telefone: string): number {
  const pedidos = servidor.telefones.registo(telefone);
  servidor.telefones.limparRegisto(telefone);
  return pedidos.reduce((soma, { ms }) => soma + ms, 0);
}

/** Notes when the first reply to a pull was there, under Node and in a page. */
function notarRespostas(): void {
  const pedir = globalThis.fetch;
  globalThis.fetch = async (...pedido) => {
    const resposta = await pedir(...pedido);
    const ler = resposta.text.bind(resposta);
    resposta.text = async () => {
      const texto = await ler();
      if (resposta.url.includes('/sync/pull')) globalThis.respondido ??= performance.now();
      return texto;
    };
    return resposta;
  };
}

async function medirNoNode(mundo: Cenario, muitos: string): Promise<void> {
  const nome = 'node.orvel';
  const guardados = new Map<string, string>();
  Object.assign(globalThis, {
    __MANIFESTO__: JSON.stringify({ extra: { apiBase: mundo.servidor.api(nome) } }),
    localStorage: {
      getItem: (chave: string) => guardados.get(chave) ?? null,
      setItem: (chave: string, valor: string) => guardados.set(chave, valor),
      removeItem: (chave: string) => guardados.delete(chave),
    },
  });
  const { apiLogin } = await import('@/data/api');
  const { comecarLogin } = await import('@/data/login');
  const { getDb, ligarConteudo } = await import('@/data/store');
  const { resetSyncState, runSync } = await import('@/data/sync');
  ligarConteudo({
    versaoDoCatalogo: 1,
    catalogo: async () => [],
    planosBase: async () => [],
    rotina: async () => null,
  });
  const auth = await apiLogin(muitos, 'treino123');
  if (!('token' in auth)) throw new Error('Nobody is signed in.');
  await comecarLogin(auth);
  const db = await getDb();

  const medir = async (preparar: () => Promise<unknown>) => {
    const corridas: { toda: number; desdeAResposta: number }[] = [];
    for (let i = 0; i < VEZES.noNode; i++) {
      await preparar();
      tempoDoServidor(mundo, nome);
      globalThis.respondido = undefined;
      const inicio = performance.now();
      await runSync(auth.token);
      const fim = performance.now();
      corridas.push({
        toda: fim - inicio - tempoDoServidor(mundo, nome),
        desdeAResposta: fim - (globalThis.respondido ?? Number.NaN),
      });
    }
    return corridas;
  };
  notarRespostas();
  const novos = await medir(async () => {
    await db.run('DELETE FROM resultados');
    await resetSyncState();
  });
  const repetidos = await medir(resetSyncState);
  const enviados = await medir(() =>
    db.run('UPDATE resultados SET syncedAt = NULL WHERE id IN (SELECT id FROM resultados LIMIT 1000)'),
  );
  const vazias = await medir(async () => {});

  // The server writes its long reply in this same process: only what follows is the phone's.
  titulo('In Node, from the answer');
  const desdeAResposta = (corridas: typeof novos) => corridas.map((c) => c.desdeAResposta);
  mostrar('storing 10,000 results', desdeAResposta(novos), 100);
  mostrar('storing them again', desdeAResposta(repetidos));
  titulo('In Node, with the journey');
  const todas = (corridas: typeof novos) => corridas.map((c) => c.toda);
  mostrar('sending 1000 rows', todas(enviados));
  mostrar('a run with nothing to do', todas(vazias));
}

interface Corrida {
  ms: number;
  /** The longest time without a frame: a tap waits that long at most. */
  parada: number;
}

/** Presses a row of the settings and waits for what it says at the end; the time counts from the reply to the pull. */
async function premir(page: Page, linha: string, fim: string): Promise<Corrida> {
  await page.evaluate((esperado) => {
    globalThis.respondido = undefined;
    globalThis.corrida = new Promise((resolve) => {
      let parada = 0;
      let antes = performance.now();
      const ver = () => {
        const agora = performance.now();
        parada = Math.max(parada, agora - antes);
        antes = agora;
        if (!document.body.textContent?.includes(esperado)) return requestAnimationFrame(ver);
        return resolve({ ms: agora - (globalThis.respondido ?? Number.NaN), parada });
      };
      requestAnimationFrame(ver);
    });
  }, fim);
  await page.getByRole('button', { name: linha }).click();
  const confirmar = page.getByRole('alertdialog').getByRole('button', { name: 'Reenviar tudo' });
  if (linha.startsWith('Forçar')) await confirmar.click();
  return comPrazo(page.evaluate(() => globalThis.corrida));
}

async function medirNoNavegador(browser: Browser, mundo: Cenario, muitos: string, alguns: string): Promise<void> {
  const { porta, telefones } = mundo.servidor;
  const semRede = (telefone: string, sem: boolean) =>
    telefones.definir(telefone, { falhas: sem ? [{ efeito: 'cortar' }] : [] });
  const abrir = async (telefone: string, conta: string) => {
    const contexto = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'pt-PT' });
    const page = await contexto.newPage();
    // The compiler marks named functions with a helper that the page doesn't have.
    await page.addInitScript('globalThis.__name = (f) => f; globalThis.telefone = { permissaoDeAvisos: "denied" }');
    await page.addInitScript(notarRespostas);
    const endereco = `http://${telefone}.localhost:${porta}`;
    semRede(telefone, true);
    await page.goto(`${endereco}/_dev/entrar?como=${encodeURIComponent(conta)}`);
    telefones.limparRegisto(telefone);
    await page.goto(`${endereco}/configuracoes`);
    await page.getByTestId('splash').waitFor({ state: 'detached' });
    // The sync run that each start makes has to fail first, else it would take the rows that are to be measured.
    while (!telefones.registo(telefone).some((pedido) => pedido.caminho === '/sync/push'))
      await page.waitForTimeout(20);
    await page.waitForTimeout(200);
    semRede(telefone, false);
    return page;
  };
  const receber: Corrida[] = [];
  const enviar: Corrida[] = [];
  const vazia: Corrida[] = [];
  for (let i = 0; i < VEZES.noNavegador; i++) {
    const cheia = await abrir(`muitos${i}.orvel`, muitos);
    receber.push(await premir(cheia, 'Sincronizar agora', 'recebidos 10001'));
    vazia.push(await premir(cheia, 'Sincronizar agora', comLigacoes('enviados 0 · recebidos 0')));
    await cheia.context().close();
    const outra = await abrir(`alguns${i}.orvel`, alguns);
    await premir(outra, 'Sincronizar agora', 'recebidos 1001');
    enviar.push(await premir(outra, 'Forçar re-sincronização', 'enviados 1001'));
    await outra.context().close();
  }
  const ms = (corridas: Corrida[]) => corridas.map((c) => c.ms);
  titulo('In the browser, from the answer');
  mostrar('storing 10,000 results', ms(receber), 1000);
  mostrar(
    "a tap's longest wait",
    receber.map((c) => c.parada),
  );
  mostrar('storing 1000 rows sent again', ms(enviar));
  mostrar('a run with nothing to do', ms(vazia));
}

construirParaNavegador();
const mundo = await cenario({ app: 'dist' });
const muitos = await treinadorCom(mundo, 'muitos', 10_000);
const alguns = await treinadorCom(mundo, 'alguns', 1000);
await medirNoNode(mundo, muitos);
const browser = await chromium.launch({
  executablePath: encontrarChromium(),
  args: process.getuid?.() === 0 ? ['--no-sandbox'] : [],
});
await medirNoNavegador(browser, mundo, muitos, alguns);
await browser.close();
await mundo.servidor.parar();
