import { expect, type Servico, type Telefone, test } from './teste.apoio';

const lugares = ({ page }: Telefone) => page.getByTestId('lugar');
const tempos = async (telefone: Telefone) =>
  (await lugares(telefone).allInnerTexts()).map((lugar) => /\d+\sms/.exec(lugar)?.[0]);
const acordado = ({ page }: Telefone) => page.evaluate('telefone.acordado');

const reacoes = async ({ db }: Servico) => (await db.all('SELECT id FROM reacoes WHERE run IS NULL')).length;

/** The results of the room's drill that the phones have synchronised, as "athlete level hits". */
async function resultados({ linhas }: Servico): Promise<string[]> {
  const daSala = (await linhas('resultados')).filter(({ drill }) => drill === 'reacao-sala');
  return daSala.map(({ atletaNome, levelId, acertos }) => `${atletaNome.split(' ')[0]} ${levelId} ${acertos}`).sort();
}

/** One phone at a time: first starts side by side starve each other of the processor. */
async function abrirDrill(telefone: Telefone, quem: string, atleta: RegExp): Promise<void> {
  await telefone.abrirComo(quem, '/drills/sala-reacao');
  // On a new phone the athletes come with the first sync, and so does the own profile, without which no result is kept.
  await telefone.recebeu();
  await telefone.opcao(atleta).first().click();
}

async function criar(anfitriao: Telefone, estimulos: number): Promise<string> {
  await anfitriao.campo('Por nº de estímulos').fill(String(estimulos));
  await anfitriao.botao('Criar sala (anfitrião)').click();
  return anfitriao.page.getByTestId('codigo-da-sala').innerText();
}

async function entrar(convidado: Telefone, codigo: string): Promise<void> {
  await convidado.campo('Código da sala').fill(codigo);
  await convidado.botao('Entrar').click();
}

/**
 * Reacts to one light and to no other. On a busy computer the next one may be up before the test has seen the first one
 * go, so the page itself taps, until its arena is dark.
 */
const reagirUmaVez = (telefone: Telefone) =>
  telefone.botao(/^TOCA/).evaluate(
    (arena) =>
      new Promise<void>((reagiu) => {
        const tocar = () => arena.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
        const toques = setInterval(tocar, 250);
        new MutationObserver(() => {
          if (arena.textContent?.startsWith('TOCA')) return;
          clearInterval(toques);
          reagiu();
        }).observe(arena, { childList: true, subtree: true });
      }),
  );

test('online: three phones light in turn and share a ranking; taps made without network arrive later', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const [tomas, leonor] = [await outroTelefone(), await outroTelefone()];
  const todos = [ana, tomas, leonor];
  const antes = await resultados(servico);
  await tomas.relogio(-240_000);
  await abrirDrill(ana, 'ana', /Mafalda/);
  await abrirDrill(tomas, 'tomas', /Tomás/);
  await abrirDrill(leonor, 'leonor', /Leonor/);

  await entrar(tomas, '000001');
  await expect(tomas.texto('Não há nenhuma sala com este código.')).toBeInViewport();
  const codigo = await criar(ana, 3);
  expect(await acordado(ana)).toEqual(['reacao-drill']);
  for (const convidado of [tomas, leonor]) {
    await entrar(convidado, codigo);
    await expect(convidado.texto('Entraste. À espera do anfitrião…')).toBeVisible();
  }

  await ana.botao('Iniciar treino').click();
  await Promise.all([
    ana.reagir(),
    tomas.reagir(),
    (async () => {
      await leonor.botao(/Prepara-te|TOCA/).waitFor();
      await leonor.rede({ semRede: true });
      expect(await acordado(leonor)).toEqual(['reacao-drill']);
      await leonor.reagir();
    })(),
  ]);
  await expect(ana.titulo('Sessão terminada')).toBeVisible();
  await expect(lugares(ana)).toHaveCount(2);
  expect(await reacoes(servico)).toBe(2);

  await leonor.rede();
  await expect(leonor.titulo('Sessão terminada')).toBeVisible();
  for (const telefone of [ana, tomas]) await expect(lugares(telefone)).toHaveCount(3);
  expect(await tempos(tomas)).toEqual(await tempos(ana));
  for (const telefone of todos) await expect(lugares(telefone).filter({ hasText: 'Tu' })).toHaveCount(1);
  expect([await reacoes(servico), await acordado(leonor)]).toEqual([3, []]);
  await expect.poll(() => resultados(servico)).toEqual([...antes, 'Leonor 1 1', 'Mafalda 1 1', 'Tomás 1 1'].sort());
});

test('Bluetooth: a guest whose link is cut says so, plays on and catches up; the room goes up afterwards', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const tomas = await outroTelefone();
  const antes = await resultados(servico);
  await ana.relogio(180_000);
  await abrirDrill(ana, 'ana', /Mafalda/);
  await abrirDrill(tomas, 'tomas', /Tomás/);
  for (const telefone of [ana, tomas]) {
    await telefone.rede({ semRede: true });
    await telefone.opcao('Offline (Bluetooth)').click();
  }
  await ana.page.getByRole('slider').click({ position: { x: 28, y: 22 } });
  await expect(ana.texto('a cada ~2,0s')).toBeVisible();
  await ana.botao(/Base \(repouso\)/).click();
  await ana.opcao('Cor #EF4444').click();
  await expect(ana.texto('Estas cores podem ser difíceis')).toBeVisible();
  await ana.campo('Base (repouso)').fill('#0000aa');
  await expect(ana.texto('Estas cores podem ser difíceis')).toBeHidden();

  await entrar(tomas, await criar(ana, 4));
  await expect(ana.texto('Atletas ligados: 2')).toBeVisible();
  await ana.botao('Iniciar treino').click();
  await Promise.all([
    reagirUmaVez(ana),
    (async () => {
      await expect(tomas.botao(/Prepara-te|TOCA/)).toHaveCSS('background-color', 'rgb(0, 0, 170)');
      await tomas.radio({ cortado: true });
      await expect(tomas.texto('Ligação perdida — a tentar religar.')).toBeVisible();
      await reagirUmaVez(tomas);
    })(),
  ]);
  for (const telefone of [ana, tomas]) await expect(lugares(telefone)).toHaveCount(1);

  await tomas.radio();
  for (const telefone of [ana, tomas]) {
    await expect(telefone.titulo('Sessão terminada')).toBeVisible();
    await expect(lugares(telefone)).toHaveCount(2);
  }
  expect(await tempos(tomas)).toEqual(await tempos(ana));

  await tomas.botao('Nova sala').click();
  await ana.botao('Nova sala').click();
  await expect.poll(() => [ana.noAr.anuncia, tomas.noAr.fios]).toEqual([null, 0]);
  for (const telefone of [ana, tomas]) await telefone.rede();
  await expect.poll(() => reacoes(servico)).toBe(2);
  await tomas.reabrir();
  await expect.poll(() => resultados(servico)).toEqual([...antes, 'Mafalda 2 1', 'Tomás 2 1'].sort());
});

test('a coach who chose nobody stores no result; an athlete’s counts though the network went before his first sync', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const tomas = await outroTelefone();
  const antes = await resultados(servico);
  await ana.abrirComo('ana', '/drills/sala-reacao');
  await expect(ana.opcao(/Mafalda/)).toBeVisible();
  await expect(ana.opcao('— (nenhum: não regista)')).toBeChecked();
  await expect(ana.texto('Sem atleta selecionado')).toBeVisible();
  await ana.opcao('Offline (Bluetooth)').click();
  const codigo = await criar(ana, 2);

  await tomas.rede({ atrasoMs: 2000, respostaMs: 2000 });
  await tomas.abrirComo('tomas', '/drills/sala-reacao');
  await expect(tomas.opcao('Tomás Nogueira')).toBeChecked();
  await tomas.rede({ semRede: true });
  await tomas.opcao('Offline (Bluetooth)').click();
  await entrar(tomas, codigo);
  await expect(tomas.texto('Atleta: Tomás Nogueira')).toBeVisible();
  await expect(ana.texto('Atletas ligados: 2')).toBeVisible();
  await ana.botao('Iniciar treino').click();
  await Promise.all([ana.reagir(), tomas.reagir()]);
  for (const telefone of [ana, tomas]) {
    await expect(telefone.titulo('Sessão terminada')).toBeVisible();
  }
  await tomas.reabrir();
  await tomas.rede();
  // His app may have started without hearing that there was no network, and then doesn't notice that it is back.
  for (const telefone of [ana, tomas]) await telefone.sincronizar();
  await expect.poll(() => resultados(servico), { timeout: 40_000 }).toEqual([...antes, 'Tomás 1 1'].sort());
});

test('a stimulus that was up while the app was away does not count, and the next one does', async ({ telefone }) => {
  const frente = (estado: string) =>
    telefone.page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, estado);
  await abrirDrill(telefone, 'tomas', /Tomás/);
  await criar(telefone, 30);
  // The second tap of a double one would fall on another way to stop.
  await telefone.botao('Sair').dblclick();
  await expect(telefone.opcao('Por nº de estímulos')).toBeChecked();
  await telefone.botao('Criar sala (anfitrião)').click();
  await telefone.botao('Iniciar treino').click();
  await telefone.botao('TOCA').waitFor();
  await frente('hidden');
  await telefone.relogio(4500);
  await frente('visible');
  await expect(telefone.texto(/Saíste da app durante \d+s/)).toBeVisible();
  await expect(telefone.texto('Sem reações ainda.')).toBeVisible();
  await telefone.reagir();
  await telefone.botao('Terminar').click();
  await expect(lugares(telefone)).toHaveText([/^1Tu\d+\sms100%$/]);
});

test('Back in play asks and keeps the result: a host ends the room, a guest only its own part', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const tomas = await outroTelefone();
  const antes = await resultados(servico);
  await abrirDrill(ana, 'ana', /Mafalda/);
  await abrirDrill(tomas, 'tomas', /Tomás/);
  await entrar(tomas, '4321');
  await expect(tomas.texto('para entrar, escolhe «Offline (Bluetooth)»')).toBeInViewport();
  const codigo = await criar(ana, 30);
  await entrar(tomas, codigo);
  await expect(tomas.texto('Entraste. À espera do anfitrião…')).toBeVisible();

  const perguntou = () => expect(ana.alerta).toContainText('Terminar a sala para todos?');
  await ana.botao('Voltar').click();
  await perguntou();
  await ana.alerta.getByRole('button', { name: 'Cancelar' }).click();
  // Her tablet is in the room too: some time after he has left, Back would ask nothing of her if she were alone.
  await (await servico.como('ana')).pedir('POST', `/rooms/${codigo}/join`, { device_id: 'tablet' });
  await ana.botao('Iniciar treino').click();
  await reagirUmaVez(tomas);
  await tomas.voltar();
  await expect(tomas.alerta).toContainText('Sair do treino?');
  await tomas.alerta.getByRole('button', { name: 'Sair' }).click();
  await expect(tomas.titulo('Sessão terminada')).toBeVisible();
  await expect.poll(() => resultados(servico)).toEqual([...antes, 'Tomás 1 1'].sort());

  await reagirUmaVez(ana);
  await expect(lugares(ana)).toHaveCount(2);
  // The server can't be told: the room ends on her phone, and on the others when she is back.
  await ana.rede({ semRede: true });
  await ana.voltar();
  await perguntou();
  await ana.alerta.getByRole('button', { name: 'Terminar' }).click();
  await expect(ana.titulo('Sessão terminada')).toBeVisible();
  await ana.rede();
  await expect.poll(() => resultados(servico)).toEqual([...antes, 'Mafalda 1 1', 'Tomás 1 1'].sort());
});
