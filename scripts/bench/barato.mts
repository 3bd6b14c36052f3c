// How the commonest taps and the long lists feel on a cheap phone: one whose processor is four times slower.
// Run it alone with `npm run bench -- barato`.
import type { Browser, CDPSession, Locator, Page } from '@playwright/test';
import { naTela } from '../../e2e/prancheta.apoio';
import type { Servico } from '../../e2e/servico.apoio';
import {
  comBancada,
  medirFrames,
  medirGesto,
  medirRespostas,
  medirToque,
  mostrar,
  novoTelefone,
  recomecar,
  titulo,
} from '../cronometro';
import { guardarQuarenta } from '../quarentaPecas';

/**
 * Factor for the browser's processor throttling: 4 makes it four times slower, while the 1 that
 * abrir sets first means no slowing.
 */
const LENTIDAO = 4;
/**
 * Figures kept for each measurement that is repeated; medirCaso starts the app once more than
 * this.
 */
const VOLTAS = 3;
const ATLETAS = 300;
/** Pixels a second: a hard fling. */
const VELOCIDADE = 6000;
const MOVIMENTOS = 90;
/**
 * Aims for mostrar. The keys responde and mostra are also the names of the figures that
 * medirRespostas gives, so mostrarToque can look up both by one name.
 */
const ALVO = { responde: 100, mostra: 300, frame: 100 };

/** What is tapped, and the pattern of a text that only the data of what opens bring. */
type Toque = readonly [botao: string, mostra: string];

/**
 * quem signs in and, together with edicao, also forms the host name. Without caminho the case
 * starts at the home, the default of abrir.
 */
interface Caso {
  onde: string;
  quem: string;
  edicao: 'orvel' | 'brenn';
  caminho?: string;
  toques: readonly Toque[];
}

/** The first four cards of each home, or as many as it has, then the ways from there to what is used most. */
const CASOS: readonly Caso[] = [
  {
    onde: "Goalkeeper coach's home",
    quem: 'ana',
    edicao: 'orvel',
    toques: [
      ['Reação e movimento', 'memoriza e repete a sequência'],
      ['Treinos', 'Cruzamentos e jogo aéreo'],
      ['Atletas', 'Afonso Barreto'],
      ['Desempenho', 'Guarda-redes da formação'],
    ],
  },
  {
    onde: "Head coach's home",
    quem: 'rui',
    edicao: 'brenn',
    toques: [
      ['Reação e movimento', 'memoriza e repete a sequência'],
      ['Treinos', '4 exercícios'],
      ['Atletas', 'Alice Fontes'],
      ['Desempenho', 'Juvenis femininos'],
    ],
  },
  {
    onde: "Athlete's home",
    quem: 'tomas',
    edicao: 'orvel',
    toques: [
      ['Treina agora', 'memoriza e repete a sequência'],
      ['Os meus treinos', 'Recuperação do joelho'],
      ['A minha análise', 'Quase lá!'],
      ['Classificações', 'Leonor S.'],
    ],
  },
  {
    onde: "Guardian's home",
    quem: 'helena',
    edicao: 'orvel',
    toques: [
      ['Dia de jogo', 'Operário de Lagares'],
      ['Quem está conectado', 'Retirar'],
      ['Acompanhamento clínico', 'Ainda sem mensagens'],
      ['Análises técnicas', 'Postura · vista de lado'],
    ],
  },
  {
    onde: "Physiotherapist's home",
    quem: 'filipa',
    edicao: 'orvel',
    toques: [['Tomás Nogueira', 'Altura ao longo do tempo']],
  },
  {
    onde: "Club director's home",
    quem: 'jorge',
    edicao: 'brenn',
    toques: [
      ['Página do clube', 'Henrique Sarmento'],
      ['Visão do clube', 'Guarda-redes da formação'],
    ],
  },
  {
    onde: "Club office's home",
    quem: 'sonia',
    edicao: 'brenn',
    toques: [
      ['Administrativo', 'Guarda-redes da formação'],
      ['Quotas e documentos', 'Mensalidade'],
    ],
  },
  {
    onde: 'Squad',
    quem: 'ana',
    edicao: 'orvel',
    caminho: '/atletas',
    toques: [['Beatriz Lourenço', 'Altura']],
  },
  {
    onde: 'Sessions',
    quem: 'rui',
    edicao: 'brenn',
    caminho: '/sessoes',
    toques: [['Biblioteca', '\\d+ de \\d+ exercícios']],
  },
];

/** The wait after a start: what it still does behind its first screen is measured by `arranque`. */
const ASSENTAR_MS = 1500;

interface Telefone {
  page: Page;
  cdp: CDPSession;
  /** Starts the app at this path at the computer's own speed, and goes on slowly once the start is over. */
  abrir: (caminho?: string, texto?: string | RegExp) => Promise<void>;
}

/** Somebody's phone after its first sync, the only one that is on. */
async function comTelefone(
  { servico, browser }: { servico: Servico; browser: Browser },
  [quem, edicao]: readonly [quem: string, edicao: string],
  medir: (telefone: Telefone) => Promise<void>,
): Promise<void> {
  const page = await novoTelefone(browser);
  const cdp = await page.context().newCDPSession(page);
  // Becomes part of a host name, so a sign that isn't a letter, digit or underscore turns into a
  // hyphen. The service's record of requests is asked for under the same name.
  const anfitriao = `${quem.replace(/\W/g, '-')}.${edicao}`;
  const endereco = `http://${anfitriao}.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${quem}`);
  const sincronizou = () => servico.telefones.registo(anfitriao).some((p) => p.caminho === '/catalogo/alteracoes');
  while (!sincronizou()) await page.waitForTimeout(100);
  const abrir = async (caminho = '/', texto?: string | RegExp) => {
    // The call before left the processor slowed. Starting and settling run at full speed, and the
    // brake goes on last, so that the start isn't stretched into what is measured next.
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await recomecar(page, endereco + caminho);
    await (texto ? page.getByText(texto) : page.getByRole('heading')).first().waitFor();
    await page.waitForTimeout(ASSENTAR_MS);
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: LENTIDAO });
  };
  await medir({ page, cdp, abrir });
  // Gone before the caller opens the next phone, so no second page competes for the processor
  // during a measurement.
  await page.close();
}

type Tempos = Awaited<ReturnType<typeof medirRespostas>>;

/**
 * Prints two lines for one tap: for Golo these are “Golo, responds” against 100 and “Golo, shows”
 * against 300.
 */
function mostrarToque(nome: string, tempos: readonly Tempos[]): void {
  for (const [figura, emIngles] of [['responde', 'responds'] as const, ['mostra', 'shows'] as const]) {
    mostrar(
      `${nome}, ${emIngles}`,
      tempos.map((t) => t[figura]),
      ALVO[figura],
    );
  }
}

/** Each screen is opened for the first time since the app was started, and for the second time on this phone. */
async function medirCaso({ page, abrir }: Telefone, { onde, caminho, toques }: Caso): Promise<void> {
  titulo(onde);
  // One list for each tap, in the order of toques, so the index pairs them again when printing.
  const tempos = toques.map((): Tempos[] => []);
  // Round 0 is this phone's first meeting with the screens, and the check below throws its times
  // away: four starts give three figures for each tap.
  for (let volta = 0; volta <= VOLTAS; volta++) {
    await abrir(caminho);
    for (const [i, [botao, mostra]] of toques.entries()) {
      const tempo = await medirRespostas(page.getByRole('button', { name: botao }).first(), mostra);
      if (volta > 0) tempos[i]?.push(tempo);
      // The next button is looked for on the screen where the round began, so what the tap opened
      // has to go first.
      await page.keyboard.press('Escape');
    }
  }
  for (const [i, [botao]] of toques.entries()) mostrarToque(botao, tempos[i] ?? []);
}

/**
 * Awaits each round before the next, so measurements don't overlap, and keeps the results in
 * order. n counts from 0.
 */
const repetir = async <T,>(quantas: number, fazer: (n: number) => Promise<T>) => {
  const feitas: T[] = [];
  for (let n = 0; n < quantas; n++) feitas.push(await fazer(n));
  return feitas;
};

async function medirPresencas({ page, abrir }: Telefone): Promise<void> {
  await abrir('/sessao-instancia?id=sessao-de-hoje');
  // The locator is looked up anew at each use: once an athlete is marked absent, the first match
  // is the next one still present. The end of the pattern keeps out a longer word such as
  // presentes.
  const presentes = page.getByRole('button', { name: /, presente(,|$)/ });
  // count doesn't wait for anything, so the list has to be there before it is read.
  await presentes.first().waitFor();
  const todos = await presentes.count();
  // With 12 present at the start, the three rounds wait for 11, 10 and 9 of 12.
  const tempos = await repetir(VOLTAS, (n) =>
    medirRespostas(presentes.first(), `Presenças · ${todos - n - 1} de ${todos}`),
  );
  titulo("Today's training");
  mostrarToque('one absent', tempos);
}

async function medirGolo({ page, abrir }: Telefone, servico: Servico): Promise<void> {
  const jogo = await servico.db.first<{ id: number }>(
    "SELECT id FROM jogos WHERE adversario = 'União do Vale' AND competicao = 'Liga Feminina de Juvenis'",
  );
  await abrir(`/banco?id=${jogo?.id}`);
  const botao = (name: string) => page.getByRole('button', { name, exact: true });
  await botao('Começar').click();
  const tempos = await repetir(VOLTAS, async () => {
    const tempo = await medirRespostas(botao('Golo'), 'Quem marcou');
    await page.waitForTimeout(500);
    // The second tap puts the panel away; otherwise the next round would find its text there
    // before tapping.
    await botao('Golo').click();
    return tempo;
  });
  titulo('Live bench');
  mostrarToque('Golo', tempos);
}

async function medirPrancheta({ page, abrir }: Telefone): Promise<void> {
  const entrada = page.getByRole('button', { name: 'Prancheta de drills' });
  const aberturas = await repetir(VOLTAS, async () => {
    await abrir();
    return medirRespostas(entrada, 'Passo 1 de 1');
  });
  // Opens the sheet, times it until the CSS selector matches, and closes it, leaving the board
  // ready for the next call. Escape comes after the measurement, so closing isn't counted.
  const folha = async (aparece: string) => {
    const campo: Locator = page.getByRole('button', { name: 'Campo: modalidade e vista' });
    const tempo = await medirToque(campo, aparece);
    await page.keyboard.press('Escape');
    return tempo;
  };
  // Asks for the svg inside, so the labelled element alone doesn't count as a picture shown.
  const PRIMEIRA = '[aria-label="De cima: Grande área"] svg';
  // The app starts anew in each round, so the thumbnail is met for the first time since a start.
  // The last round leaves the board open, and everything below works on it.
  const estreias = await repetir(VOLTAS, async () => {
    await abrir('/prancheta?ex=quarenta', 'Passo 1 de 1 · 40 peças');
    return folha(PRIMEIRA);
  });
  titulo('Drill board');
  mostrarToque('Prancheta de drills', aberturas);
  mostrar('field sheet, responds', await repetir(VOLTAS, () => folha('[role=dialog]')), ALVO.responde);
  // The pictures begin at the sheet's lower edge, and are there before anybody has scrolled to them.
  mostrar('… the first thumbnail, shows', await repetir(VOLTAS, () => folha(PRIMEIRA)), ALVO.mostra);
  // Measured before the two lines above but printed after them, so that first and repeated
  // openings stand together.
  mostrar('… the same, the first time', estreias, ALVO.mostra);
  const todas = await repetir(VOLTAS, () => folha('[aria-label="Perspetiva: Canto direito"] svg'));
  mostrar('… all 14 thumbnails, shows', todas, ALVO.mostra);

  const { dedos } = await naTela(page);
  // The finger goes down before the measurement and up after it, so only the moves count. It
  // swings sideways while it travels down: at parte 0.125 it is given x 120 and y 18.75.
  await dedos('touchStart', [0, 0]);
  const frames = await medirGesto(page, MOVIMENTOS, (parte) =>
    dedos('touchMove', [20 + 100 * Math.sin(4 * Math.PI * parte), 150 * parte]),
  );
  await dedos('touchEnd');
  // Proves that the finger dragged a piece.
  await page.getByText('40 peças · por gravar').waitFor();
  // A single figure, the longest frame of the whole drag, because an average would hide one
  // stutter.
  mostrar('dragging a piece, worst frame', [Math.max(...frames)], ALVO.frame);
}

/** The longest frame of each of three flings. */
async function deslizar(
  { page, cdp, abrir }: Telefone,
  lista: string,
  caminho: string,
  texto: string | RegExp,
): Promise<void> {
  await abrir(caminho, texto);
  const piores: number[] = [];
  // A negative distance scrolls down, so this goes down, back up and down again. At 6000 pixels a
  // second, a fling of 9000 lasts a second and a half.
  for (const yDistance of [-9000, 9000, -9000]) {
    const gesto = { x: 195, y: 600, yDistance, speed: VELOCIDADE };
    piores.push(Math.max(...(await medirFrames(page, () => cdp.send('Input.synthesizeScrollGesture', gesto)))));
  }
  mostrar(`${lista}, worst frame`, piores, ALVO.frame);
}

await comBancada(async (servico, browser) => {
  // The board and the athletes have to be on the service before the phones that show them have
  // their first sync.
  await guardarQuarenta(servico);
  const email = await servico.novaPessoa('muitos', 'treinador_gr');
  await (await servico.como(email)).pedir('POST', '/sync/push', {
    atletas: Array.from({ length: ATLETAS }, (_, i) => ({
      id: `inventado-${i}`,
      nome: `Atleta inventado n.º ${i}`,
      dataNascimento: '2012-03-04',
      escalao: 'Sub-15',
    })),
  });

  const bancada = { servico, browser };
  const [ana, rui] = [['ana', 'orvel'] as const, ['rui', 'brenn'] as const];
  for (const caso of CASOS) {
    await comTelefone(bancada, [caso.quem, caso.edicao], (telefone) => medirCaso(telefone, caso));
  }
  // These leave traces, three athletes absent and a match begun, so they come after the cases,
  // which open the same accounts.
  await comTelefone(bancada, ana, medirPresencas);
  await comTelefone(bancada, rui, (telefone) => medirGolo(telefone, servico));
  await comTelefone(bancada, ana, medirPrancheta);
  titulo('Scrolling');
  await comTelefone(bancada, [email, 'orvel'], (telefone) =>
    deslizar(telefone, `squad of ${ATLETAS}`, '/atletas', 'Atleta inventado'),
  );
  // Both lists share one phone; abrir starts the app anew for each, so the calendar isn't measured
  // on top of the scrolled library.
  await comTelefone(bancada, rui, async (telefone) => {
    await deslizar(telefone, 'library', '/exercicios', /\d+ de \d+ exercícios/);
    await deslizar(telefone, 'calendar', '/calendario', 'União do Vale');
  });
});
