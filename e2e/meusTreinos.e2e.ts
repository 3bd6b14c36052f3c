/*
 * Follows an athlete's trainings from the phone to the server and back: read and completed
 * offline, delivered by Bluetooth, done as free routines, or kept private. The tests act on the
 * phone through `telefone` and, where something should arrive, poll the server through `servico`,
 * because the phone sends in its own time. Results are judged by their `assignment_id`, which
 * tells whether a drill run was credited to a training. Tests that need this start their watch
 * before the first drill, so that rows already stored don't count.
 */
import { BleHostTransport } from '@/ble/BleHostTransport';
import { createNativeBlePeripheralAdapter } from '@/ble/peripheralAdapter';
import type { Assignment } from '@/data/tipos';
import { bluetoothDoRadio } from '@/platform/bluetoothDoRadio';
import { construirAtribuicaoBle } from '@/sessions/entrega/atribuicaoBle';
import { ASSIGN_DELIVER, ASSIGN_HELLO, type Entrega } from '@/sessions/entrega/mensagens';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const QUEDA = 'Correção da queda lateral';
const treino = ({ page }: Telefone, titulo: string) => page.getByTestId('treino').filter({ hasText: titulo });
const exercicios = ({ page }: Telefone) => page.getByRole('checkbox');
const nota = ({ page }: Telefone) => page.getByPlaceholder(/^Notas? /);

async function treinoNoServidor(servico: Servico, titulo: string) {
  const ana = await servico.como('ana');
  const { assignments } = await ana.pedir<{ assignments: Assignment[] }>('GET', '/coach/assignments');
  return assignments.find(({ title }) => title === titulo);
}

/** Gives the function that reads the `assignment_id` of each result that has reached the server since this call. */
async function vigiarResultados({ linhas }: Servico) {
  // Ids present now are set aside once; the returned function queries afresh at each call, which
  // lets `expect.poll` repeat it until a late result arrives.
  const antigos = new Set((await linhas('resultados')).map(({ id }) => id));
  return async () =>
    (await linhas('resultados')).filter(({ id }) => !antigos.has(id)).map(({ assignment_id }) => assignment_id);
}

async function jogarReacao(telefone: Telefone): Promise<void> {
  await telefone.opcao('3').click();
  await telefone.botao('Começar').click();
  await telefone.reagirTresVezes();
  await expect(telefone.texto('Registado no Top 100')).toBeVisible();
}

/** Signed in, with profile and trainings on the phone. */
async function abrirComoTomas(telefone: Telefone): Promise<void> {
  await telefone.responde({ ritmo: 0.05 });
  await telefone.abrirComo('tomas', '/meus-treinos');
  await telefone.recebeu();
  await expect(treino(telefone, QUEDA)).toBeVisible();
}

/** Somebody else changes a record of this account; the pull that brings it reloads the screen in front. */
async function receberNovidade(telefone: Telefone, quem: string): Promise<void> {
  const outro = await telefone.servico.como(quem);
  // The number of requests so far makes the id. The pull awaited below adds to that number, so a
  // second call in the same test gets a different id.
  const id = `peso-${telefone.pedidos(/./).length}`;
  const peso = { id, atleta_id: `self-${outro.id}`, tipo: 'peso', valor: 55, medido_em: '2025-01-01' };
  await outro.pedir('POST', '/sync/push', { measurements: [{ ...peso, createdAt: new Date().toISOString() }] });
  // The wait is set up before the sync starts, or a quick answer could pass unseen. Looking for
  // the id in the body skips pulls that don't carry the new record yet.
  const trouxe = telefone.page.waitForResponse(
    async (r) => r.url().includes('/sync/pull') && (await r.text()).includes(id),
  );
  await telefone.sincronizar();
  await trouxe;
}

test('without network he reads a training, runs its drill and completes it; it never opens again', async ({
  telefone,
  servico,
  page,
}) => {
  const resultados = await vigiarResultados(servico);
  await abrirComoTomas(telefone);
  await expect(telefone.texto('Costas na parede e joelhos a 60 graus')).toBeVisible();
  // The list has been seen once by now, so after the restart without network it can only come from
  // what the phone kept.
  await telefone.rede({ semRede: true });
  await telefone.reabrir();

  const queda = treino(telefone, QUEDA);
  await telefone.botao(new RegExp(QUEDA)).click();
  await expect(queda).toContainText('Material:');
  await expect(queda).not.toContainText('AQUECIMENTO');
  await telefone.botao('Reação simples').click();
  await jogarReacao(telefone);
  await telefone.voltar();
  await telefone.botao('Marcar como concluído').click();
  await expect(queda).toContainText('Concluído por ti');

  // The list comes while the completion can't go: the server still says "pending".
  const { id } = (await treinoNoServidor(servico, QUEDA)) as Assignment;
  const ana = await servico.como('ana');
  await ana.pedir('DELETE', `/assignments/${(await treinoNoServidor(servico, 'Cruzamentos e jogo aéreo'))?.id}`);
  // Only PATCH is cut: the list can be read while the completion stays behind. Three trainings
  // without the deleted one prove that a fresh list came, so the completed mark below has outlived
  // a server answer that lacks it.
  await telefone.rede({ falhas: [{ efeito: 'cortar', metodo: 'PATCH' }] });
  await telefone.reabrir();
  await expect(page.getByTestId('treino')).toHaveCount(3);
  await expect(treino(telefone, 'Cruzamentos')).toBeHidden();
  await expect(queda).toContainText('Concluído por ti');

  await telefone.rede();
  await telefone.reabrir();
  await expect.poll(async () => (await treinoNoServidor(servico, QUEDA))?.concluida_por).toBe('atleta');
  // Exactly one new result, and it carries the training's id, though the drill was run offline and
  // the app was restarted twice since.
  await expect.poll(resultados).toEqual([String(id)]);
});

test('a drill that was left, or in which the app ended, hands its training to no other', async ({
  telefone,
  servico,
  page,
}) => {
  const resultados = await vigiarResultados(servico);
  await abrirComoTomas(telefone);
  await telefone.botao(new RegExp(QUEDA)).click();
  // Opened from the training but never started. The run that follows is of another drill, reached
  // by its own address, and must not inherit the training.
  await telefone.botao('Simon').click();
  await expect(telefone.botao('Começar')).toBeVisible();
  await telefone.abrir('/drills/reacao-simples');
  await jogarReacao(telefone);

  await telefone.abrir();
  await telefone.botao(/^Os meus treinos/).click();
  await telefone.botao(new RegExp(QUEDA)).click();
  await telefone.botao('Movimento').click();
  await page.waitForURL(/pose-spike/);
  await telefone.voltar();
  await expect(telefone.botao('Movimento')).toBeVisible();
  await telefone.voltar();
  await telefone.botao(/drills · flash/).click();
  await telefone.botao(/^Reação simples/).click();
  await jogarReacao(telefone);
  await expect.poll(resultados).toEqual([null, null]);
});

test('a new phone without network says so, and tries again', async ({ telefone }) => {
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/me/assignments' }] });
  await telefone.abrirComo('tomas', '/meus-treinos');
  await expect(telefone.texto('ainda não há treinos guardados')).toBeVisible();
  await expect(telefone.titulo('Recuperação do joelho')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(treino(telefone, QUEDA)).toBeVisible();
});

test("a Bluetooth copy gives way to the server's training, which gets the copy's drill", async ({
  telefone,
  servico,
  page,
}) => {
  const resultados = await vigiarResultados(servico);
  const { id: targetUserId } = await servico.como('tomas');
  const atletaId = `self-${targetUserId}`;
  // The `opId` also serves as the title. The same word then finds the offer on the screen and,
  // later on, ties the server's training to the copy.
  const entrega = (opId: string): Entrega => {
    const itens = [{ exerciseId: 'base-for-1', autonomo: true, sets: 3, restSec: 0, durationSec: 0, notes: null }];
    const campos = { opId, title: opId, scheduledFor: '2031-03-07', atletaId, itens, lib: new Map() };
    return { targetUserId, opId, coachNome: 'Ana', assignment: construirAtribuicaoBle(campos) };
  };
  const porEntregar = ['Recusado', 'Descartado', 'Aceite'].map(entrega);
  // `queueMicrotask` hands over each message once the running code has finished, so the receiver
  // isn't called in the middle of the code that passed the message on.
  const radio = bluetoothDoRadio((receber) => servico.radio.abrirFio('ana', (s) => queueMicrotask(() => receber(s))));
  const sala = new BleHostTransport(createNativeBlePeripheralAdapter(radio.getOrvelBleModule), Date.now);
  // Each greeting takes the next offer from the front of the queue, so the order of `porEntregar`
  // must match the order of the loop below. The handler is in place before `join`, so no greeting
  // can come too early for it.
  sala.on(ASSIGN_HELLO, () => sala.send({ event: ASSIGN_DELIVER, payload: porEntregar.shift() }));
  await sala.join('4821');

  await abrirComoTomas(telefone);
  await telefone.rede({ semRede: true });
  for (const [titulo, resposta] of [
    ['Recusado', 'Recusar'],
    ['Descartado', 'Aceitar'],
    ['Aceite', 'Aceitar'],
  ] as const) {
    await telefone.botao('Receber treino BLE').click();
    await page.getByPlaceholder('Código').pressSequentially('4821');
    await telefone.botao('Entrar').click();
    await expect(telefone.texto(`“${titulo}” — de Ana. Aceitas guardar este treino?`)).toBeVisible();
    await telefone.botao(resposta).click();
    // The next round needs a connection of its own, since it's a new greeting that brings the next
    // offer. Waiting for zero keeps the rounds apart.
    await expect.poll(() => telefone.noAr.ligacoes).toBe(0);
  }
  await sala.leave();
  await telefone.botao(/^Descartado/).click();
  await telefone.botao('Descartar este treino').click();
  await telefone.alerta.getByRole('button', { name: 'Descartar' }).click();
  // An array asks for exactly one match: the refused training was never kept and the discarded one
  // is gone. The date is the `scheduledFor` of the offer, shown with the day before the month.
  await expect(treino(telefone, 'por sincronizar')).toHaveText([/^Aceite07\/03/]);

  await telefone.botao(/^Aceite/).click();
  await expect(treino(telefone, 'Aceite')).toContainText('Antebraços no chão');
  await expect(telefone.botao('Marcar como concluído')).toBeHidden();
  await telefone.botao('Reação simples').click();
  await jogarReacao(telefone);
  await telefone.rede();
  await expect.poll(resultados).toEqual([null]);

  const ana = await servico.como('ana');
  // The `client_op_id` equals the copy's `opId`, and no date is sent. The list must then hold a
  // single "Aceite", with "Sem data" in place of the copy's day.
  await ana.pedir('POST', '/assignments', { atleta_id: atletaId, title: 'Aceite', client_op_id: 'Aceite' });
  await telefone.voltar();
  await expect(treino(telefone, 'Aceite')).toHaveText([/^AceiteSem dataPor fazer/]);
  // Still one result, the same run as before: its null has become the training's id. A second
  // upload as a new row would make the list two long.
  await expect.poll(resultados).toEqual([String((await treinoNoServidor(servico, 'Aceite'))?.id)]);
});

test('the Bluetooth panel says what stands in the way, and leaving the screen ends its search', async ({
  telefone,
  page,
}) => {
  const codigo = page.getByPlaceholder('Código');
  await telefone.responde({ permissaoDeBluetooth: 'denied' });
  await abrirComoTomas(telefone);
  await telefone.botao('Receber treino BLE').click();
  await codigo.pressSequentially('123');
  await telefone.botao('Entrar').click();
  await telefone.ok('Escreve o código');
  await codigo.fill('1234');
  await telefone.botao('Entrar').click();
  await telefone.ok('Precisas de permitir o Bluetooth');

  await telefone.responde({ permissaoDeBluetooth: 'granted' });
  await telefone.radio({ desligado: true });
  await telefone.botao('Entrar').click();
  await expect(telefone.texto('O Bluetooth está desligado')).toBeVisible();
  // Called without arguments, `radio` undoes `desligado`, and the retry must go on to search
  // without the code being typed again.
  await telefone.radio();
  await telefone.botao('Tentar de novo').click();
  await expect.poll(() => telefone.noAr.procura).toBe(true);

  await telefone.separador('Por tua conta').click();
  await telefone.botao(/^Qual é o teu sonho/).click();
  // Well before the search would give up by itself.
  await expect.poll(() => telefone.noAr.procura, { timeout: 8000 }).toBe(false);
  await telefone.voltar();
  await telefone.separador('Do treinador').click();
  await telefone.botao('Receber treino BLE').click();
  await codigo.pressSequentially('1234');
  await telefone.botao('Entrar').click();
  await expect.poll(() => telefone.noAr.procura).toBe(true);
  await telefone.botao('Voltar').click();
  await expect.poll(() => telefone.noAr.procura, { timeout: 8000 }).toBe(false);
});

test('half a routine waits for her, and once completed reaches the server and starts no new run', async ({
  telefone,
  servico,
}) => {
  const abrir = async () => {
    await telefone.abrir('/meus-treinos');
    await telefone.separador('Por tua conta').click();
    await telefone.botao(/^Toques de base.*Pendente/).click();
  };
  telefone.edicao = 'quiro';
  await telefone.abrirComo('matilde', '/treino-livre?key=campo-bola-toques-base');
  await telefone.botao('Concluir treino').click();
  await telefone.botao('Cancelar').click();
  await telefone.rede({ semRede: true });

  await abrir();
  await exercicios(telefone).nth(2).click();
  // Two clicks tick the exercise and clear it again, so with the third and the first ticked the
  // count is 2 of 4.
  await exercicios(telefone).nth(1).click({ clickCount: 2 });
  await exercicios(telefone).nth(0).click();
  await telefone.opcao('Duro').click();
  await nota(telefone).pressSequentially('Custou ');
  await telefone.botao('Voltar').click();
  await telefone.botao(/^Toques de base.*Pendente/).click();
  await expect(nota(telefone)).toHaveValue('Custou');

  await telefone.rede();
  await abrir();
  await expect(telefone.texto('2 de 4 exercícios feitos')).toBeVisible();
  // Here the space at the end must stay: the reload comes in the middle of the sentence, and
  // losing it would give "Custou,mas fiz" on the server.
  await nota(telefone).fill('Custou, ');
  await receberNovidade(telefone, 'matilde');
  await nota(telefone).pressSequentially('mas fiz');
  await telefone.botao('Concluir treino').click();
  await expect(telefone.alerta).toContainText('Se tens treinador na app, ele vai ver');
  // This reload arrives while the closing message is still up. It must not begin a new run, which
  // would show as "Pendente" in the list below.
  await receberNovidade(telefone, 'matilde');
  await telefone.botao('Feito').click();
  await expect(telefone.botao(/^Toques de base 4 exercícios/)).toBeVisible();

  // Finds the runs by a word of the note, in the JSON text of `dados`. `toMatchObject` on an array
  // also compares its length, so a duplicate run would fail.
  const noServidor = async () =>
    (await servico.db.all<{ dados: string }>("SELECT dados FROM rotinas WHERE dados LIKE '%Custou%'")).map(
      ({ dados }) => JSON.parse(dados),
    );
  await expect.poll(noServidor).toMatchObject([{ rpe: 'duro', note: 'Custou, mas fiz', exercises_done: 2 }]);
});

test('her why and her routines for the mind are in no request, and no other account sees them', async ({
  telefone,
  page,
}) => {
  const enviado: string[] = [];
  // Listens from before the sign-in and keeps the address and the body of each API request. One
  // without a body leaves the word "null", which disturbs neither check.
  page.on('request', (p) => p.url().includes('/api/') && enviado.push(`${p.url()} ${p.postData()}`));
  telefone.edicao = 'quiro';
  await telefone.abrirComo('matilde', '/meus-treinos');
  await telefone.separador('Por tua conta').click();
  await telefone.botao(/^Qual é o teu sonho/).click();
  await telefone.campo('O meu sonho').fill(' Segredo: jogar na seleção ');
  await receberNovidade(telefone, 'matilde');
  await telefone.campo('Porque…').fill('Segredo: pela minha avó');
  await telefone.botao('Guardar o meu porquê').click();
  await expect(telefone.botao(/^O meu porquê só para ti Segredo: jogar na seleção Segredo: pela/)).toBeVisible();

  // Opened and left, this routine stays pending. It's the one that must remain after the two in
  // the loop are completed.
  await telefone.botao(/^Antes do jogo/).click();
  await expect(nota(telefone)).toBeVisible();
  await telefone.voltar();
  for (const [rotina, texto, dito] of [
    [/^Depois do erro/, 'Segredo: chorei', 'só para ti'],
    [/^Toques de base/, 'Correu bem', 'vai ver'],
  ] as const) {
    await telefone.botao(rotina).click();
    await nota(telefone).fill(texto);
    await telefone.botao('Concluir treino').click();
    await telefone.botao('Concluir').click();
    await expect(telefone.alerta).toContainText(dito);
    await telefone.botao('Feito').click();
  }
  await expect(telefone.botao(/Pendente/)).toHaveText([/^Antes do jogo/]);
  // Runs are sent oldest first: once this one has gone, the sync is past the private one.
  await expect.poll(() => enviado.join()).toContain('Correu bem');

  await telefone.abrir('/conta');
  await telefone.sair();
  await telefone.abrir('/meus-treinos');
  await telefone.separador('Por tua conta').click();
  await telefone.botao(/^Qual é o teu sonho/).click();
  await expect(telefone.texto('Inicia sessão para abrires o teu porquê.')).toBeVisible();
  await expect(telefone.texto(/Segredo/)).toHaveCount(0);
  await telefone.abrirComo('novato', '/meus-treinos');
  await telefone.separador('Por tua conta').click();
  await expect(telefone.botao(/^Qual é o teu sonho/)).toBeVisible();
  await expect(telefone.texto(/Segredo|Pendente/)).toHaveCount(0);
  // Checked last, so that signing out and the next account's requests are covered too. Each
  // private text contains "Segredo", so one word finds them all.
  expect(enviado.join()).not.toMatch(/Segredo|campo-mente/);
});

test('the dream that an athlete was writing is asked for on the way out, and outlives the app', async ({
  telefone,
}) => {
  const sonho = telefone.page.getByRole('textbox').first();
  await telefone.abrirComo('tomas', '/meu-porque');
  await sonho.fill('Defender um penálti numa final.');
  await telefone.botao('Voltar').click();
  await telefone.alerta.getByRole('button', { name: 'Continuar aqui' }).click();
  await telefone.naFrente(false);
  // The draft may not be written yet when the app leaves the front, so the page is opened again
  // until the text is there. The short timeout keeps one early try from using up the test's time.
  await expect(async () => {
    await telefone.abrir('/meu-porque');
    await expect(sonho).toHaveValue('Defender um penálti numa final.', { timeout: 1000 });
  }).toPass();
  await telefone.botao('Guardar o meu porquê').click();
  await expect(sonho).toBeHidden();
  await telefone.abrir('/meu-porque');
  await expect(sonho).toHaveValue('Defender um penálti numa final.');
  await telefone.botao('Voltar').click();
  await expect(sonho).toBeHidden();
});
