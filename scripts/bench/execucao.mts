// How fast an attendance tap in a squad of 30 is shown and stored, and how fast a list of 300 sessions opens.
// Run it alone with `npm run bench -- execucao`.
import type { Page } from '@playwright/test';
import { comBancada, medirToque, mostrar, novoTelefone, recomecar, titulo, UM_FRAME } from '../cronometro';

const ATLETAS = 30;
const SESSOES = 300;
const ITENS = 6;
const ABERTURAS = 10;

declare global {
  var toque: { em: number; baseRespondeu: number };
}

/** Runs in the page. The records live in a worker: its last answer after a tap is the end of that tap's write. */
function vigiarBase(): void {
  // A message from any worker overwrites `baseRespondeu`, so what stays is the latest answer, on
  // the same clock as the tap's time stamp.
  globalThis.toque = { em: 0, baseRespondeu: 0 };
  window.addEventListener('pointerup', ({ timeStamp }) => Object.assign(globalThis.toque, { em: timeStamp }), true);
  // The app's workers are caught only if this stands before they are made, which is why it is
  // installed as an init script. The extra listener leaves the app's own message handlers in
  // place.
  globalThis.Worker = class extends Worker {
    constructor(...dados: ConstructorParameters<typeof Worker>) {
      super(...dados);
      this.addEventListener('message', () => Object.assign(globalThis.toque, { baseRespondeu: performance.now() }));
    }
  };
}

async function abrirLista(page: Page, endereco: string): Promise<number> {
  await recomecar(page, `${endereco}/sessoes`);
  const entrada = page.getByRole('button', { name: 'Realizadas' });
  return medirToque(entrada, '[data-testid=sessao-da-lista]', { desde: 'pointerup' });
}

/**
 * Starts from the list of sessions that the last abrirLista left open, and returns two times for
 * each athlete: until the label changed, and until the worker last answered.
 */
async function marcarPresencas(page: Page) {
  await page.getByTestId('sessao-da-lista').first().click();
  // Everybody has to start as present, since each tap below looks for a button that says so and
  // waits for it to turn into an absence.
  await page.getByText(`Presenças · ${ATLETAS} de ${ATLETAS}`).waitFor();
  await page.waitForTimeout(1000);
  const [mostrado, guardado]: [number[], number[]] = [[], []];
  for (let n = 0; n < ATLETAS; n++) {
    const nome = `Atleta n.º ${n}`;
    const tecla = page.getByRole('button', { name: `${nome}, presente` });
    // The comma after the name keeps athlete 1 apart from athletes 10 to 19, whose names begin in
    // the same way.
    mostrado.push(await medirToque(tecla, `[aria-label="${nome}, Falta"]`, { desde: 'pointerup', pausaMs: 0 }));
    // This pause has to outlast the write. The next line reads the last answer so far, so one that
    // came later would be left out of this tap's time.
    await page.waitForTimeout(400);
    guardado.push(await page.evaluate(() => globalThis.toque.baseRespondeu - globalThis.toque.em));
  }
  return { mostrado, guardado };
}

const varios = <T,>(quantos: number, fazer: (n: number) => T) => Array.from({ length: quantos }, (_, n) => fazer(n));

await comBancada(async (servico, browser) => {
  const email = await servico.novaPessoa('muitas', 'treinador_gr');
  const { pedir } = await servico.como(email);
  const atletas = varios(ATLETAS, (n) => ({ id: `inventado-${n}`, nome: `Atleta n.º ${n}`, escalao: 'Sub-15' }));
  // The athletes go up before the team's members, which refer to them by id, and the team's id
  // comes from the server's reply.
  await pedir('POST', '/sync/push', { atletas });
  const { team } = await pedir<{ team: { id: number } }>('POST', '/teams', { name: 'Todos', client_op_id: 'todos' });
  for (const { id } of atletas) await pedir('POST', `/teams/${team.id}/members`, { atleta_id: id });
  // Days past the end of January roll over into the next months: n = 31 gives 2025-02-01 and n =
  // 299 gives 2025-10-27. Building the date in UTC keeps toISOString from moving it to a
  // neighbouring day. The items are dealt out in rounds, one to each session: item 605 goes to
  // session 5 as its third, and each session ends up with ITENS of them.
  await pedir('POST', '/sync/push', {
    sessionInstances: varios(SESSOES, (n) => ({
      id: `sessao-${n}`,
      targetType: 'group',
      targetRef: String(team.id),
      date: new Date(Date.UTC(2025, 0, 1 + n)).toISOString().slice(0, 10),
    })),
    sessionInstanceItems: varios(SESSOES * ITENS, (n) => ({
      id: `item-${n}`,
      instanceId: `sessao-${n % SESSOES}`,
      ordem: Math.floor(n / SESSOES) + 1,
      exerciseNome: 'Queda lateral técnica',
    })),
  });

  const page = await novoTelefone(browser);
  // Must come before the first goto: an init script runs ahead of the page's own scripts, and
  // again after each load, so the restarts below keep the watch.
  await page.addInitScript(vigiarBase);
  const endereco = `http://muitas.orvel.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${email}#/sessoes-instancias`);
  // The sessions have to reach the phone before the openings are timed, or the first one would
  // include their download.
  await page.getByTestId('sessao-da-lista').first().waitFor();

  const aberturas: number[] = [];
  for (let i = 0; i < ABERTURAS; i++) aberturas.push(await abrirLista(page, endereco));
  titulo(`${SESSOES} sessions`);
  mostrar('from the tap to the first rows', aberturas, 100);
  const { mostrado, guardado } = await marcarPresencas(page);
  titulo(`Attendance of ${ATLETAS} athletes`);
  mostrar('from the tap to the screen', mostrado, UM_FRAME);
  mostrar('from the tap until it is stored', guardado, 50);
});
