/*
 * Exercises the screen of a training session end to end: marking attendance, answering exercises,
 * typing loads and notes, closing, reopening, moving and deleting, often on a slow, missing or
 * refusing network. A test opens the app as the coach `ana`, acts through the small locator
 * helpers at the top, then looks at the screen, at the server's rows through `servico`, or at
 * both. Where there is a second phone, it has to show what the first one sent, or deletes what the
 * first has open. Rows lag behind the taps, so they are mostly polled.
 */
import type { Locator } from '@playwright/test';
import type { CargaSemanal } from '@/data/api';
import { expect, type Telefone, test } from './teste.apoio';
import { toqueDuplo } from './toqueDuplo.apoio';

const DA_EQUIPA = '/sessao-instancia?id=sessao-de-hoje';
/**
 * The button is found by the start of its label and, after a comma, the start of its state: `Hugo`
 * with `presente` gives `/^Hugo.*, presente/`. Left out, the state leaves a pattern that ends at
 * the comma, so the athlete is found however he is marked.
 */
const atleta = (telefone: Telefone, nome: string, estado = '') => telefone.botao(new RegExp(`^${nome}.*, ${estado}`));
/**
 * The separator after the number keeps exercise 1 from matching a tenth one, whose name would
 * begin with `10 · `.
 */
const exercicio = ({ page }: Telefone, ordem: number) => page.getByRole('group', { name: new RegExp(`^${ordem} · `) });
const carga = (cartao: Locator) => cartao.getByRole('textbox', { name: 'Carga (kg)' });
const notas = (cartao: Locator) => cartao.getByRole('textbox', { name: 'Notas execução' });

test('the hub has the built-in plans beside her own after the first pull, and filters by phase', async ({
  telefone,
}) => {
  await telefone.rede({ respostaMs: 500 });
  await telefone.abrirComo('ana', '/sessoes');
  await expect(telefone.botao(/^Técnica \+ agilidade.*Sub-15 · 5 exercícios$/)).toBeVisible();
  // The network goes only once the pulled plan is on the screen; filtering and opening a plan must
  // then work from what the phone holds.
  await telefone.rede({ semRede: true });
  await telefone.opcao('Rendimento').click();
  // A list of patterns has to match the buttons one for one, so this fixes both their number and
  // their order.
  await expect(telefone.botao(/exercícios$/)).toHaveText([
    /^Cenários/,
    /^Força e reação em casa/,
    /^Pot/,
    /^Prev/,
    /^Saí/,
  ]);
  await telefone.botao(/^Força e reação em casa/).click();
  await expect(telefone.page).toHaveURL(/sessao-plano\?id=plano-2$/);
});

test('without network every tap and digit outlives a closed app, and reaches her second phone', async ({
  telefone,
  outroTelefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/sessao-instancia?id=sessao-do-plantel');
  await expect(atleta(telefone, 'Tomás', 'Por marcar, Treino condicionado')).toBeVisible();
  await telefone.rede({ semRede: true });

  // Takes the position and size of every button with a comma in its label, as one string, so that
  // a shift of any of them shows in a plain comparison.
  const lugares = () =>
    telefone.botao(/, /).evaluateAll((todos) => JSON.stringify(todos.map((e) => e.getBoundingClientRect())));
  // The restrictions have just come, and for a moment no tap counts.
  await atleta(telefone, 'Afonso').click({ trial: true });
  const antes = await lugares();
  // An unmarked athlete goes through presente, Falta, Justificada and Dispensado, one step a tap.
  // The counts here therefore leave four different states, which `estaTudo` looks for later.
  for (const [nome, clickCount] of [
    ['Afonso', 2],
    ['Beatriz', 3],
    ['Cristiano', 4],
    ['Daniela', 1],
  ] as const) {
    await atleta(telefone, nome).click({ clickCount });
  }
  // A button that moved or grew on being marked would put the next quick tap on another athlete.
  expect(await lugares()).toBe(antes);
  const forca = exercicio(telefone, 2);
  // Elements that aren't drawn have a height of 0 and are dropped by `filter(Boolean)`; one of
  // them would otherwise pull the minimum to 0.
  const alturas = await page
    .locator('[role=radio], input, [role=button]:not([aria-label=Voltar])')
    .evaluateAll((todos) => todos.map((e) => e.getBoundingClientRect().height).filter(Boolean));
  expect(Math.min(...alturas)).toBeGreaterThanOrEqual(48);

  await exercicio(telefone, 1).getByRole('radio', { name: 'Feito' }).click();
  await forca.getByRole('radio', { name: 'Parcial' }).click();
  // Typed key by key, so that the field can turn down the second comma as it comes and keep
  // `27,5`.
  await carga(forca).pressSequentially('27,,5');
  await expect(carga(forca)).toHaveValue('27,5');
  // The app sends what it has read from its records: a request with this note, though in vain, says that it is stored.
  const guardado = page.waitForRequest((pedido) => !!pedido.postData()?.includes('Joelho para dentro'));
  await notas(forca).pressSequentially('Joelho para dentro');
  await expect(carga(forca)).toHaveValue('27,5');
  await guardado;
  // Storing the note must not take the cursor away from a coach who is still writing.
  await expect(notas(forca)).toBeFocused();
  await telefone.reabrir();

  // Takes the phone as its argument because the same state must be found twice: on the first phone
  // reopened without network, and on the second one after the sync.
  async function estaTudo(em: Telefone) {
    const estados = { Afonso: 'Falta', Beatriz: 'Justificada', Cristiano: 'Dispensado', Daniela: 'presente' };
    for (const [nome, estado] of Object.entries(estados)) await expect(atleta(em, nome, estado)).toBeVisible();
    await expect(exercicio(em, 1).getByRole('radio', { name: 'Feito' })).toBeChecked();
    await expect(exercicio(em, 2).getByRole('radio', { name: 'Parcial' })).toBeChecked();
    await expect(carga(exercicio(em, 2))).toHaveValue('27,5');
    await expect(notas(exercicio(em, 2))).toHaveValue('Joelho para dentro');
  }
  await estaTudo(telefone);
  await expect(atleta(telefone, 'Tomás')).toContainText(/Treino condicionado\s·\s\d/);

  await telefone.rede();
  await telefone.sincronizar();
  // The comma of the field arrives as a decimal number. Waiting for it here also makes sure that
  // the load is on the server before the second phone opens the session.
  await expect
    .poll(() => servico.linha('session_instance_items', 'sessao-do-plantel-2'))
    .toMatchObject({ cargaKg: 27.5 });
  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', '/sessao-instancia?id=sessao-do-plantel');
  await estaTudo(segundo);
});

test('a session without a team is load for those whom she marked, and for nobody else', async ({
  telefone,
  servico,
}) => {
  const ana = await servico.como('ana');
  const atletas = await servico.linhas('atletas');
  // Asks the server for the athlete's weekly load as the coach sees it, and gives the training
  // minutes alone. It reads once, so a caller has to wait for the sync first or poll it.
  const minutosDe = async (nome: string) => {
    const { id } = atletas.find((um) => um.nome.startsWith(nome));
    return (await ana.pedir<{ carga: CargaSemanal }>('GET', `/atletas/${id}/carga`)).carga.treino.minutos;
  };
  // Both athletes may have minutes in this week already, so the later checks compare with these
  // starting values.
  const [joao, ines] = [await minutosDe('João Pedro'), await minutosDe('Inês')];
  await telefone.abrirComo('ana', '/sessoes');
  await telefone.botao(/^Técnica \+ agilidade/).click();
  await telefone.botao('Agendar').click();
  await telefone.page.getByTestId('agendar').getByRole('button', { name: 'Agendar', exact: true }).click();
  await expect(telefone.titulo('Presenças · 0')).toBeVisible();
  const id = new URL(telefone.page.url()).searchParams.get('id') ?? '';
  // Arrays must agree in length here: `[]` accepts only a session with nobody present,
  // `[expect.any(String)]` exactly one athlete, and `expect.anything()` any list.
  const feita = (presencas: unknown) =>
    expect.poll(() => servico.linha('session_instances', id)).toMatchObject({ status: 'realizada', presencas });

  const resposta = (qual: string) => exercicio(telefone, 1).getByRole('radio', { name: qual });
  await resposta('Feito').click();
  await telefone.botao('Marcar realizada').click();
  await feita([]);
  expect([await minutosDe('João Pedro'), await minutosDe('Inês')]).toEqual([joao, ines]);

  await telefone.botao('Reabrir').click();
  await resposta('Não').click();
  await atleta(telefone, 'Inês').click();
  await expect(atleta(telefone, 'Inês', 'presente')).toBeVisible();
  await toqueDuplo(telefone.botao('Marcar realizada').last());
  await expect(telefone.texto('Sessão realizada').last()).toBeInViewport();
  await feita([expect.any(String)]);
  const itens = (await servico.linhas('session_instance_items')).filter(({ instanceId }) => instanceId === id);
  // Each item is rounded up to whole minutes before the sum: two items of 90 seconds make 2 + 2 =
  // 4 minutes, not 3.
  const planeados = itens.reduce((soma, { durationSec }) => soma + Math.ceil(durationSec / 60), 0);
  // With nothing planned, the comparison below would hold even if the session counted for nobody.
  expect(planeados).toBeGreaterThan(0);
  expect([await minutosDe('João Pedro'), await minutosDe('Inês')]).toEqual([joao, ines + planeados]);

  // A training that is reopened, put right and not closed again stays done; a child tapped by a slip goes back to
  // unmarked.
  await telefone.botao('Reabrir').click();
  const ausencias = async () => Object.values((await servico.linha('session_instances', id)).ausencias);
  // Four taps take him from unmarked to dispensado. That state is awaited on the server before the
  // fifth tap, so the empty list afterwards can only come from the tap that clears him.
  for (let toque = 0; toque < 4; toque++) await atleta(telefone, 'João Pedro').click();
  await expect.poll(ausencias).toEqual(['dispensado']);
  await atleta(telefone, 'João Pedro').click();
  await expect(atleta(telefone, 'João Pedro', 'Por marcar')).toBeVisible();
  await expect.poll(ausencias).toEqual([]);
  await telefone.botao('Marcar todos').click();
  await expect(telefone.botao(/, Por marcar$/)).toHaveCount(0);
  await telefone.voltar();
  // More than one presence on the server shows that marking everybody has arrived; only then do
  // the status and the minutes below say anything about it.
  await expect.poll(async () => (await servico.linha('session_instances', id)).presencas.length).toBeGreaterThan(1);
  await feita(expect.anything());
  expect(await minutosDe('Inês')).toBe(ines + planeados);

  await telefone.abrir(`/sessao-instancia?id=${id}`);
  await telefone.botao('Reabrir').click();
  await telefone.botao('Afinal não se realizou').click();
  await expect.poll(() => minutosDe('Inês')).toBe(ines);
});

test('slow syncs that reload the screen between the taps take none back, and leave a field alone', async ({
  telefone,
  servico,
}) => {
  const emCasa = await servico.como('ana');
  await telefone.abrirComo('ana', DA_EQUIPA);
  await expect(atleta(telefone, 'Gaspar', 'presente')).toBeVisible();
  await telefone.rede({ atrasoMs: 60, respostaMs: 120 });

  /** Her other phone renames the plan, which this one shows once it has pulled and reloaded. */
  async function entretanto(nome: string, fazer: () => Promise<void>) {
    // Sends the whole row as the server has it, with nothing but the name changed.
    await emCasa.pedir('POST', '/sync/push', {
      sessionPlans: [{ ...(await servico.linha('session_plans', 'plano-1')), nome }],
    });
    await telefone.sincronizar();
    // Repeats the action until the new name shows, and at least once, so that taps fall before and
    // during the reload. How many there are depends on timing.
    do await fazer();
    while (!(await telefone.texto(`${nome} · grupo`).isVisible()));
  }
  const CICLO = ['presente', 'Falta', 'Justificada', 'Dispensado'];
  // Counts the taps of each athlete, since `entretanto` decides their number. The state follows
  // from the remainder by four: these athletes start as presente, so 1 or 5 taps give Falta and 4
  // give presente again.
  const toques = { Gaspar: 0, Hugo: 0, Inês: 0 };
  for (const nome of ['Gaspar', 'Hugo', 'Inês'] as const) {
    await entretanto(`Plano de ${nome}`, async () => {
      await atleta(telefone, nome).click();
      await expect(atleta(telefone, nome, CICLO[++toques[nome] % 4])).toBeVisible();
    });
  }
  const campo = carga(exercicio(telefone, 1));
  // A number broken off at its comma is what a reload could easily lose, by rewriting the field as
  // a plain 7.
  await campo.pressSequentially('7,');
  await entretanto('Plano final', () => expect(campo).toHaveValue('7,'));
  // Goes to whatever has the focus, not to the field by name, so `7,5` comes about only if the
  // reload left the cursor there.
  await telefone.page.keyboard.type('5');
  await expect(campo).toHaveValue('7,5');

  await expect.poll(() => servico.linha('session_instance_items', 'sessao-de-hoje-1')).toMatchObject({ cargaKg: 7.5 });
  const { presencas, ausencias } = await servico.linha('session_instances', 'sessao-de-hoje');
  // A multiple of four means present and adds no absence. With 1, 4 and 6 taps this gives `falta`
  // and `justificada`, which leaves 5 − 2 = 3 of the team present.
  const faltas = Object.values(toques).flatMap((n) => (n % 4 ? [CICLO[n % 4]?.toLowerCase()] : []));
  expect(Object.values(ausencias)).toEqual(faltas);
  expect(presencas).toHaveLength(5 - faltas.length);
});

test('a sign-in that expires while she types leaves her the field', async ({ telefone, servico, page }) => {
  await telefone.abrirComo('ana', DA_EQUIPA);
  await expect(telefone.texto('Presenças · 5 de 5')).toBeVisible();
  const campo = notas(exercicio(telefone, 1));
  await campo.pressSequentially('Vento ');
  // Without its login the phone gets a 401 at the next sync, while the screen stays open with a
  // half-written note.
  await servico.db.run('DELETE FROM logins');
  const recusa = page.waitForResponse((resposta) => resposta.status() === 401);
  await telefone.sincronizar();
  await recusa;
  // Typed through the keyboard, not into the field: the words land in the note only if the refusal
  // has left it the focus.
  await page.keyboard.type('forte de norte', { delay: 60 });
  await expect(campo).toHaveValue('Vento forte de norte');
  await expect(telefone.texto('Presenças · 5 de 5')).toBeVisible();
});

test("on a slow network a team's session is taken at once, done, reopened and moved; another is deleted", async ({
  telefone,
  servico,
  page,
}) => {
  const { date } = await servico.linha('session_instances', 'sessao-de-hoje');
  await telefone.abrirComo('ana', '/sessoes-instancias');
  const daEquipa = telefone.botao(/Planeada.*Cruzamentos e jogo aéreo · grupo · 4 exercícios/);
  await daEquipa.click();
  await expect(telefone.texto('Presenças · 5 de 5')).toBeVisible();
  await telefone.voltar();

  // Answers now take a minute, so what the following steps see within moments must come from the
  // phone itself.
  await telefone.rede({ respostaMs: 60_000 });
  await daEquipa.click();
  await expect(telefone.texto('Presenças · 5 de 5')).toBeVisible();
  await carga(exercicio(telefone, 4)).pressSequentially('5');
  await telefone.botao('Editar data').click();
  await telefone.botao('Marcar realizada').last().click();
  await expect(telefone.titulo('Sessão realizada')).toBeVisible();
  await expect(atleta(telefone, 'Hugo', 'presente')).toBeDisabled();
  await expect(exercicio(telefone, 4)).toContainText('3 séries · 10 reps · 6 min · desc 30s · 5 kg');

  // The second click must do no harm: the session has to be open afterwards, with all five still
  // present, for one tap on Hugo to leave 4.
  await telefone.botao('Reabrir').dblclick();
  await atleta(telefone, 'Hugo').click();
  await expect(telefone.texto('Presenças · 4 de 5')).toBeVisible();
  await telefone.botao('Editar data').click();
  await page.getByRole('group', { name: 'Ano' }).getByRole('button').first().click();
  await telefone.voltar();
  await expect(telefone.botao(/exercícios$/).first()).toContainText('Cruzamentos');

  const outra = telefone.botao(/Correção da queda lateral · atleta/);
  // Holding the press for 900 ms brings up the question about deleting; a short click on such a
  // row opens the session.
  await outra.click({ delay: 900 });
  await telefone.alerta.getByRole('button', { name: 'Eliminar' }).click();
  await expect(outra).toBeHidden();

  // The changes made on the slow network have to survive the restart and reach the server after
  // it.
  await telefone.rede();
  await telefone.reabrir();
  await expect.poll(() => servico.linha('session_instances', 'sessao-do-tomas')).toBeNull();
  // The first button of the year group moves the date one year on, so a session dated 2031-05-04
  // must now begin with 2032.
  await expect
    .poll(() => servico.linha('session_instances', 'sessao-de-hoje'))
    .toMatchObject({
      status: 'planeada',
      date: expect.stringMatching(`^${Number(date.slice(0, 4)) + 1}`),
      ausencias: { 'plantel-8': 'falta' },
    });
});

test("an athlete's session hides the warm-up marker, is analysed as his, and says when another phone deleted it", async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const { targetRef } = await servico.linha('session_instances', 'sessao-do-tomas');
  await telefone.abrirComo('ana', '/sessao-instancia?id=sessao-do-tomas');
  await expect(exercicio(telefone, 1)).toContainText('10 min');
  await expect(telefone.texto(/AQUECIMENTO_SUGERIDO|Presenças/)).toHaveCount(0);
  // Two rounds, yet one request below: the second press has to find the analysis that the first
  // one created.
  for (const _ of ['creates it', 'opens the same']) {
    await exercicio(telefone, 1).getByRole('button', { name: 'Análise' }).click();
    await expect(telefone.botao('Escolher clipe')).toBeVisible();
    await telefone.botao('Voltar').click();
  }
  expect(telefone.pedidos('/telestracoes').map(({ corpo }) => corpo)).toEqual([
    { atleta_id: targetRef, instance_item_id: 'sessao-do-tomas-1', titulo: expect.any(String) },
  ]);

  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', '/sessao-instancia?id=sessao-do-tomas');
  await segundo.botao('Eliminar sessão').click();
  await segundo.alerta.getByRole('button', { name: 'Eliminar', exact: true }).click();
  await expect.poll(() => servico.linha('session_instances', 'sessao-do-tomas')).toBeNull();
  // The first phone still has the session open and learns of the deletion only through this sync.
  await telefone.sincronizar();
  await expect(telefone.texto('Esta sessão não existe')).toBeVisible();
});
