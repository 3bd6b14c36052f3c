/*
 * Plays whole flash-drill runs in the browser, with one command phone and two or three target
 * phones, and compares what the screens show with the rows the server stores. montar makes the
 * room and joins the targets, iniciar picks the athlete and the stop rule, and tocar then presses
 * whichever target is lit. The last test needs no room, as it reopens a stored session. Run counts
 * are compared with a count taken before the room exists, so rows already in the database don't
 * matter.
 */
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const acordado = ({ page }: Telefone) => page.evaluate('telefone.acordado');
const resumo = ({ page }: Telefone) => page.getByTestId('resumo-da-run');
/**
 * A row made of column headers holds no cell role and drops out, so first() is the athlete ranked
 * first.
 */
const linhas = ({ page }: Telefone) => page.getByRole('row').filter({ has: page.getByRole('cell') });
const runsNoServidor = async ({ db }: Servico) => (await db.all('SELECT id FROM flash_runs')).length;
const runsTerminadas = async ({ db }: Servico) =>
  (await db.all('SELECT id FROM flash_runs WHERE terminada_em NOT NULL')).length;

/** The target that is lit, once exactly one is. */
async function aceso(alvos: Telefone[], timeout?: number): Promise<Telefone> {
  // Kept outside the poll, because expect.poll hands back no value: once it passes, this holds the
  // one target that the last look found.
  let acesos: Telefone[] = [];
  const contar = async () => {
    const vistos = await Promise.all(alvos.map((alvo) => alvo.texto(/^TOCA$/).isVisible()));
    acesos = alvos.filter((_, i) => vistos[i]);
    return acesos.length;
  };
  // Zero lit is the gap between two targets and two lit is an overlap; both are polled past.
  // Without a timeout argument the configured one applies.
  await expect.poll(contar, { intervals: [50], timeout }).toBe(1);
  return acesos[0] as Telefone;
}
const tocar = async (alvos: Telefone[]) => (await aceso(alvos)).botao('TOCA').click();

async function ausentar(telefone: Telefone, ms: number): Promise<void> {
  await telefone.page.evaluate((ausencia) => {
    const frente = (value: string) => {
      // The property is redefined for the return to 'visible'; without configurable that second
      // call would throw.
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    frente('hidden');
    // The absence is handed to a hook in the page rather than waited out. Where the page has no
    // such hook, the two events simply follow each other.
    (globalThis as { errarRelogio?: (ms: number) => void }).errarRelogio?.(ausencia);
    frente('visible');
  }, ms);
}

/** Ana's room with these targets in it. */
async function montar(ana: Telefone, alvos: Telefone[], ligacao: 'online' | 'offline'): Promise<void> {
  await ana.abrirComo('ana', '/atletas');
  // One at a time: first starts side by side starve each other of the processor.
  for (const alvo of alvos) await alvo.abrirComo('tomas', '/drills/flash');
  // Her athletes come with the first sync.
  await expect(ana.texto('Mafalda Rosa')).toBeVisible();
  await ana.abrir('/drills/flash');
  // The network goes before the room is made, so creating, joining and running all have to do
  // without the server.
  for (const telefone of ligacao === 'offline' ? [ana, ...alvos] : []) {
    await telefone.rede({ semRede: true });
    await telefone.opcao('Offline (Bluetooth)').click();
  }
  await ana.botao(/Alvo \(aceso\)/).click();
  // The same colour is checked on the lit target later: FF, D2 and 3F are 255, 210 and 63.
  await ana.opcao('Cor #FFD23F').click();
  await ana.botao('Criar sala (comando)').click();
  const codigo = await ana.page.getByTestId('codigo-da-sala').innerText();
  for (const alvo of alvos) {
    await alvo.campo('Código da sala').fill(codigo);
    await alvo.botao('Entrar como alvo').click();
    await expect(alvo.texto('À espera do comando…')).toBeVisible();
    await expect.poll(() => acordado(alvo)).toEqual(['flash-drill']);
  }
  // The command phone has to count all targets before a run starts, or the run could begin with
  // fewer.
  await expect(ana.texto(`Alvos ligados: ${alvos.length}`)).toBeVisible();
}

/**
 * paragem is used twice, as the option to choose and as the label of the field that takes its
 * number.
 */
async function iniciar(ana: Telefone, atleta: string, paragem: string, valor: number): Promise<void> {
  await ana.opcao(atleta).click();
  await ana.opcao(paragem).click();
  await ana.campo(paragem).fill(String(valor));
  await ana.botao('Iniciar run').click();
}

for (const ligacao of ['online', 'offline'] as const) {
  test(`${ligacao}: runs by count and by duration on three targets reach the ranking, the history and the Top 100`, async ({
    telefone: ana,
    outroTelefone,
    servico,
  }) => {
    const alvos = [await outroTelefone(), await outroTelefone(), await outroTelefone()];
    const antes = await runsTerminadas(servico);
    await montar(ana, alvos, ligacao);
    await ana.botao('Iniciar run').click();
    // Starting without an athlete is refused, and the message has to be on the visible part of the
    // screen, not just in the page.
    await expect(ana.texto('Escolhe um atleta.')).toBeInViewport();

    // The first request that tells the server of the run's end is lost.
    if (ligacao === 'online')
      await ana.page.route(/flash\/runs\/\d+\/finish/, (pedido) => pedido.abort(), { times: 1 });
    await iniciar(ana, 'Tomás Nogueira', 'Por nº de alvos', 3);
    await expect(ana.texto('Tomás Nogueira')).toBeVisible();
    const primeiro = await aceso(alvos);
    await expect(primeiro.botao('TOCA')).toHaveCSS('background-color', 'rgb(255, 210, 63)');
    expect([await acordado(ana), await acordado(primeiro)]).toEqual([['flash-drill'], ['flash-drill']]);
    for (let i = 0; i < 3; i++) await tocar(alvos);
    // Three targets presented, 3 hits · 0 misses, 100%, then a time in milliseconds.
    await expect(resumo(ana)).toContainText(/apresentados3.*3\s· 0.*100%.*\d\sms/);
    await expect(ana.botao(/Ver ranking/)).toBeHidden();

    await ana.botao('Nova run (outro atleta)').click();
    // The new run doesn't keep the last athlete, so starting is refused again.
    await ana.botao('Iniciar run').click();
    await expect(ana.texto('Escolhe um atleta.')).toBeInViewport();
    // Her club lets her read about Matilde, and no more.
    await expect(ana.opcao(/Matilde/)).toBeHidden();
    await ana.interruptor('Timeout por alvo (ms)').click();
    // Nobody presses in this run. With 20 ms to react, the target presented becomes a miss: 0 hits
    // · 1 miss, 0%, and the $ shows that no time follows.
    await ana.campo('Timeout por alvo (ms)').fill('20');
    await iniciar(ana, 'Hugo Sobral', 'Por duração (s)', 2);
    await expect(resumo(ana)).toContainText(/apresentados1.*0\s· 1.*0%$/);
    await ana.botao('Ver ranking da sessão (2)').click();
    // The cells' texts run together: rank, name, hits/misses, percentage. The second row ends in a
    // dash, as a run without hits has no mean time.
    await expect(linhas(ana)).toHaveText([/^1Tomás Nogueira3\/0100%/, /^2Hugo Sobral0\/10%[\d,]+s—$/]);
    await expect(ana.texto('configurações diferentes')).toBeVisible();
    // Kept to compare with the same session when it is reopened from the history.
    const vistas = await linhas(ana).allTextContents();

    await ana.voltar();
    await expect(resumo(ana)).toBeVisible();
    await ana.botao('Sair').click();
    for (const alvo of alvos) await expect(alvo.titulo('Sessão terminada')).toBeVisible();
    await ana.rede();
    // Both runs have to arrive: online despite the aborted finish request, offline although the
    // phones had no network until now.
    await expect.poll(() => runsTerminadas(servico)).toBe(antes + 2);
    await ana.botao(/Histórico de sessões/).click();
    await expect(ana.botao(/· 2 runs.*Tomás Nogueira/)).toBeVisible();
    await ana.botao('Reabrir última sessão').click();
    await expect(linhas(ana)).toHaveText(vistas);

    const media = await linhas(ana).first().getByRole('cell').last().innerText();
    // The page is opened anew on each try, so a ranking fetched before the runs were counted
    // doesn't fail the test.
    await expect(async () => {
      await ana.abrir('/global?drill=flash&levelId=1');
      await expect(ana.texto(`${media} ms`)).toBeVisible({ timeout: 10_000 });
    }).toPass();
  });
}

test('the app is left during a run, on the command phone and on a target; the abandoned run is kept nowhere', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const alvos = [await outroTelefone(), await outroTelefone()];
  const antes = await runsNoServidor(servico);
  await montar(ana, alvos, 'online');
  await iniciar(ana, 'Mafalda Rosa', 'Por nº de alvos', 10);

  const primeiro = await aceso(alvos);
  // One second away costs the lit target, but another lights by itself. Six seconds away, further
  // down, pauses the session until someone resumes it.
  await ausentar(ana, 1000);
  await expect(primeiro.botao('…')).toBeVisible();
  const segundo = await aceso(alvos);
  await ausentar(ana, 6000);
  await expect(ana.titulo('Sessão em pausa')).toBeVisible();
  await expect(segundo.botao('…')).toBeVisible();
  await ana.botao('Retomar').click();

  await ausentar(await aceso(alvos), 5000);
  await tocar(alvos);
  // The first hit of the run: the targets withdrawn during the absences were not counted as hits.
  await expect(ana.texto('✓ 1')).toBeVisible();

  await ana.voltar();
  await ana.botao('Continuar treino').click();
  await tocar(alvos);
  await expect(ana.texto('✓ 2')).toBeVisible();
  await ana.botao('Terminar sessão').click();
  await expect(ana.alerta).toContainText('A sessão não será guardada.');
  await ana.botao('Sair').click();
  for (const alvo of alvos) await expect(alvo.titulo('Sessão terminada')).toBeVisible();
  // Counts unfinished rows too, since a run given up after 2 of 10 hits would otherwise remain
  // unnoticed.
  await expect.poll(() => runsNoServidor(servico)).toBe(antes);
  expect([await acordado(ana), await acordado(primeiro)]).toEqual([[], []]);
  await primeiro.botao('Sair').click();
  await expect(primeiro.campo('Código da sala')).toHaveValue('');
});

test('over Bluetooth a target whose battery is empty costs the run nothing, and a slip on Back no room', async ({
  telefone: ana,
  outroTelefone,
}) => {
  const alvos = [await outroTelefone(), await outroTelefone(), await outroTelefone()];
  await montar(ana, alvos, 'offline');
  await expect(ana.texto('para entrar, escolhe «Offline (Bluetooth)».')).toBeVisible();
  await iniciar(ana, 'Tomás Nogueira', 'Por nº de alvos', 3);
  await tocar(alvos);
  const morto = await aceso(alvos);
  // Closing the page while its target is lit stands for the empty battery.
  await morto.page.close();
  const vivos = alvos.filter((alvo) => alvo !== morto);
  // The longer wait gives the command phone time to give up on the dead target and light another.
  await (await aceso(vivos, 20_000)).botao('TOCA').click();
  await tocar(vivos);
  // One hit before the loss and two after it make 3 of 3; the light that went out with the dead
  // phone is neither presented nor missed.
  await expect(resumo(ana)).toContainText(/apresentados3.*3\s· 0/);

  await ana.voltar();
  await expect(ana.alerta).toContainText(/^Terminar a sala para todos\?Os outros telemóveis saem também/);
  await ana.botao('Cancelar').click();
  await ana.botao('Nova run (outro atleta)').click();
  await expect(ana.texto('Alvos ligados: 2')).toBeVisible();
  await ana.botao('Voltar').click();
  await ana.alerta.getByRole('button', { name: 'Terminar' }).click();
  for (const alvo of vivos) await expect(alvo.titulo('Sessão terminada')).toBeVisible();
  await expect(ana.botao('Criar sala (comando)')).toBeVisible();
});

test('a past session that cannot be loaded leaves the list in view, and opens when the network is back', async ({
  telefone,
}) => {
  await telefone.abrirComo('ana', '/drills/flash-history');
  const sessao = telefone.botao(/· 1 run(?!s)/);
  // The list has to be there before the network goes, as the test is about opening a session and
  // not about loading the list.
  await sessao.waitFor();
  await telefone.rede({ semRede: true });
  await sessao.click();
  await expect(telefone.texto('Sem ligação ao servidor.')).toBeVisible();
  await telefone.rede();
  await sessao.click();
  await expect(linhas(telefone)).toHaveText([/^1Hugo Sobral25\/0100%/]);
  await telefone.voltar();
  await expect(sessao).toBeVisible();
  await expect(telefone.texto('Sem ligação ao servidor.')).toBeHidden();
});
