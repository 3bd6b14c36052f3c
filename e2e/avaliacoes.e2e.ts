/*
 * Follows assessment results from the coach's entry to the team's list, the athlete's own account
 * and the comparison of the squad. Phones act through the screens, while `servico` reads the
 * database or acts as another person behind their back. Many steps cut, fail or hold requests, to
 * tell a result that is missing from one that has merely not arrived. Expected figures rest on the
 * records the server starts with and on the earlier steps of the same test, so steps cannot be
 * moved freely.
 */
import type { Route } from '@playwright/test';
import type { MinhaAvaliacao } from '@/data/api';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const SENIORES = 'Guarda-redes seniores';
const FORMACAO = 'Guarda-redes da formação';
const SEM_REDE = 'Sem ligação ao servidor';

/**
 * Keeps only what can be seen, so that a hidden element with the same test id neither matches nor
 * makes the locator ambiguous.
 */
const aVista = ({ page }: Telefone, testID: string) => page.getByTestId(testID).filter({ visible: true });
const responder = (telefone: Telefone, name: string) => telefone.alerta.getByRole('button', { name }).click();
/**
 * Finds the id by name, so that no expectation depends on the order in which teams were made.
 * Undefined when no team has that name.
 */
const idDaEquipa = async ({ db }: Servico, nome: string) =>
  (await db.first<{ id: number }>('SELECT id FROM equipas WHERE nome = ?', [nome]))?.id;

test('a coach times a sprint, records it, corrects it and deletes another', async ({ telefone, servico, page }) => {
  await telefone.abrirComo('ana');
  await telefone.botao(/^Desempenho/).click();
  await expect(telefone.texto('Escolhe uma equipa')).toBeVisible();
  await telefone.opcao(SENIORES).click();
  await expect(telefone.botao(/^Mafalda Rosa/)).toContainText('Proficiente47 → 49 cm · a melhorar · 2 registos');
  // Cut off, the first sync would load the screen anew once the network is back, and leave nothing to retry.
  await telefone.recebeu();

  await telefone.rede({ semRede: true });
  await telefone.opcao('Sprint de 20 m').click();
  await expect(page.getByRole('alert')).toContainText(SEM_REDE);
  // A failed read must not pass for a team without athletes.
  await expect(telefone.texto('Sem atletas nesta equipa.')).toBeHidden();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.texto('Unidade: s · menor é melhor')).toBeVisible();
  await expect(telefone.botao(/^Mafalda Rosa/)).toContainText('Sem registos ainda');
  await telefone.botao(/^Tomás Nogueira/).click();
  const resumo = aVista(telefone, 'resumo-da-avaliacao');
  // The text runs together without spaces. Lower is better here, so going from 3,08 to 3,21 counts
  // as a loss: (3,08 - 3,21) / 3,08 is -4,2%.
  await expect(resumo).toHaveText('Proficientea piorar3,08inicial3,21atual-4,2%evolução3registos');

  const partida = Date.now();
  // Fixes the time the page reads while its timers go on, so the stopwatch shows exactly the
  // difference set here: 1500 ms is 1,50 s.
  await page.clock.setFixedTime(partida);
  await telefone.botao('+ Registar').click();
  await telefone.opcao('Cronómetro').click();
  await expect(telefone.botao('Usar tempo')).toBeDisabled();
  await telefone.botao('Arrancar').click();
  await page.clock.setFixedTime(partida + 1500);
  await expect(page.getByRole('timer')).toHaveText('1,50 s');
  await expect(telefone.botao('Repor')).toBeDisabled();

  // The reload after a removal leaves the stopwatch running.
  await telefone.botao(/^Apagar 3,12 s/).click();
  await expect(telefone.alerta).toContainText(/Apagar o valor 3,12 de \d\d\/\d\d\/\d{4}\?/);
  await responder(telefone, 'Apagar');
  await expect(telefone.titulo('Histórico · 2')).toBeVisible();
  // 2996 ms is 2,996 s, which rounds to 3,00 in hundredths and is offered as plain 3.
  await page.clock.setFixedTime(partida + 2996);
  await telefone.botao('Parar').click();
  await telefone.botao('Usar tempo').click();
  await expect(telefone.campo('Valor (s)')).toHaveValue('3');

  await telefone.rede({ semRede: true });
  await telefone.botao('Registar').click();
  await telefone.ok('Não foi possível registar');
  await telefone.rede();
  // Closing the sheet must not lose the failed result: nothing is typed after it opens again, yet
  // 3 s is sent, still marked as timed by the stopwatch.
  await telefone.botao('Fechar').click();
  await telefone.botao('+ Registar').click();
  await telefone.botao('Registar').click();
  // One of three results was deleted and one added, so there are three again. The first is still
  // 3,08, and (3,08 - 3) / 3,08 gives +2,6%.
  await expect(resumo).toHaveText('Elitea melhorar3,08inicial3atual+2,6%evolução3registos');
  expect(telefone.pedidos('/assessments').at(-1)?.corpo).toMatchObject({
    team_id: await idDaEquipa(servico, SENIORES),
    metodo: 'cronometro',
  });

  await telefone.botao(/^Editar 3 s/).click();
  // Two commas make no number, and zero is a number but no time: each is refused with a message of
  // its own, and the sheet stays open for the next try.
  await telefone.campo('Valor (s)').fill('2,9,5');
  await telefone.botao('Guardar').click();
  await telefone.ok('Escreve um número.');
  await telefone.campo('Valor (s)').fill('0');
  await telefone.botao('Guardar').click();
  await telefone.ok('um tempo não pode ser 0');
  await telefone.campo('Valor (s)').fill('2,95');
  await telefone.botao('Guardar').click();
  // Still three, so the correction replaced the 3 s instead of adding a result.
  await expect(telefone.botao(/^Editar /)).toHaveCount(3);
  await expect(telefone.botao(/^Editar /).first()).toHaveAccessibleName(/^Editar 2,95 s/);

  await telefone.voltar();
  await expect(telefone.botao(/^Tomás Nogueira/)).toContainText('Elite3,08 → 2,95 s · a melhorar · 3 registos');
  // The athlete's own account must get the band that follows from the corrected time.
  const tomas = await servico.como('tomas');
  const { assessments } = await tomas.pedir<{ assessments: MinhaAvaliacao[] }>('GET', '/me/assessments');
  expect(assessments).toContainEqual(expect.objectContaining({ protocol_key: 'sprint_20m', band: 'elite' }));
});

test('a team made without network is assessed once the server has it', async ({ telefone, servico, page }) => {
  // The clock has to be installed before the page loads, for the later jump of twenty minutes to
  // reach the app's timers.
  await page.clock.install();
  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Afonso Barreto')).toBeVisible();
  await telefone.separador('Equipas').click();
  await telefone.recebeu();
  await telefone.rede({ semRede: true });
  await telefone.botao('Nova equipa').click();
  await page.getByPlaceholder('Nome da equipa').fill('Captações');
  await telefone.botao('Adicionar').click();
  await telefone.botao(/^Captações/).click();
  await telefone.botao('+ Adicionar').click();
  await telefone.botao('Afonso Barreto').click();
  await telefone.botao('Avaliações').click();
  // The server does not know the team yet, and the screen has to say that the connection is
  // missing, not that the team is empty.
  await expect(page.getByRole('alert')).toContainText(SEM_REDE);

  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await telefone.opcao('Tempo de reação').click();
  await telefone.sincronizar();
  await telefone.botao(/^Afonso Barreto/).click();
  await telefone.botao('+ Registar').click();
  // This protocol offers no choice of method, which is why the request below carries null.
  await expect(page.getByRole('radio')).toHaveCount(0);
  await telefone.campo('Valor (ms)').fill('340');
  await telefone.botao('Registar').click();
  await expect(telefone.titulo('Histórico · 1')).toBeVisible();
  // Matching against an array also checks its length: exactly one request went out, with the id
  // that the server gave the team.
  expect(telefone.pedidos('/assessments')).toMatchObject([
    { corpo: { team_id: await idDaEquipa(servico, 'Captações'), metodo: null } },
  ]);

  // The chosen protocol outlives a long stay on the athlete's sheet.
  await page.clock.fastForward('20:00');
  await telefone.voltar();
  // With a single result the first and the latest are the same, so the trend is stable.
  await expect(telefone.botao(/^Afonso Barreto/)).toContainText('340 → 340 ms · estável · 1 registo');
});

test('on a bad network no result seems lost: not without its answer, nor when the coach has gone back', async ({
  telefone,
  page,
}) => {
  // Resolves with the first matching request, which hangs until the test continues it. `times: 1`
  // lets later ones through.
  const reter = (caminho: RegExp) => new Promise<Route>((retido) => void page.route(caminho, retido, { times: 1 }));
  const registar = async (valor: string) => {
    await telefone.campo('Valor (cm)').fill(valor);
    await telefone.botao('Registar').click();
  };
  await telefone.abrirComo('ana', '/avaliacoes');
  await telefone.opcao(SENIORES).click();
  await telefone.botao(/^Mafalda Rosa/).click();
  await telefone.botao('+ Registar').click();
  // The answer to the POST is lost, not the result: the phone reports a failure, and yet 50 cm has
  // to turn up in the list.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/assessments' }] });
  await registar('50');
  await telefone.ok('Não foi possível registar');
  await expect(telefone.botao(/^Editar 50 cm/).first()).toBeVisible();

  // Now the POST succeeds and the reload of the athletes fails. 51 must show all the same. The
  // sheet is still open from the failed try, so it is not opened again.
  await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 500, caminho: '/atletas' }] });
  await registar('51');
  await expect(telefone.botao(/^Editar 51 cm/)).toBeVisible();

  await telefone.rede();
  await telefone.botao('+ Registar').click();
  // Set up before the tap and not awaited here: the promise resolves only once the request is
  // made.
  const pedido = reter(/api\/assessments$/);
  await registar('52');
  await telefone.voltar();
  // While the request hangs, the list still ends at 51; its answer must bring 52 although the
  // athlete's sheet is closed.
  await expect(telefone.botao(/^Mafalda Rosa/)).toContainText('47 → 51 cm');
  await (await pedido).continue();
  await expect(telefone.botao(/^Mafalda Rosa/)).toContainText('47 → 52 cm');
});

test("an assistant records for the team, where the coach may correct it; the club's direction only looks", async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const abrirMatilde = async (quem: Telefone, conta: string) => {
    await quem.abrirComo(conta, '/avaliacoes');
    await quem.opcao('Juvenis femininos').click();
    await quem.opcao('Sprint de 20 m').click();
    // The arrow belongs to a row with results, so the tap waits until the sprint figures are
    // there.
    await quem.botao(/^Matilde Sequeira.*→/).click();
  };
  telefone.edicao = 'brenn';
  await abrirMatilde(telefone, 'bartolomeu');
  await telefone.botao('+ Registar').click();
  // A decimal point is taken as well as the comma used elsewhere.
  await telefone.campo('Valor (s)').fill('3.3');
  await telefone.botao('Registar').click();
  await expect(telefone.titulo('Histórico · 4')).toBeVisible();
  await telefone.botao(/^Apagar 3,33 s/).click();
  await responder(telefone, 'Apagar');
  // The assistant may add results but not delete this one; the refusal comes only after the
  // confirmation.
  await telefone.ok('Só quem fez este registo, ou o treinador do atleta');

  const rui = await outroTelefone('brenn');
  await abrirMatilde(rui, 'rui');
  await rui.botao(/^Editar 3,3 s/).click();
  // The assistant corrects the day meanwhile.
  const registo = await servico.db.first<{ id: number }>('SELECT id FROM avaliacoes WHERE value = 3.3');
  const bartolomeu = await servico.como('bartolomeu');
  await bartolomeu.pedir('PATCH', `/assessments/${registo?.id}`, { value: 3.3, recorded_at: '2025-03-04' });
  // Rui's sheet was opened before the day changed. Saving must send his new value without putting
  // the old day back, so the row shows both corrections.
  await rui.campo('Valor (s)').fill('3.31');
  await rui.botao('Guardar').click();
  await expect(rui.botao(/^Editar 3,31 s, 04\/03\/2025/)).toBeVisible();

  const jorge = await outroTelefone('brenn');
  await abrirMatilde(jorge, 'jorge');
  // Seeing the four results first proves that the sheet has loaded; otherwise the absence of
  // buttons would prove nothing.
  await expect(jorge.titulo('Histórico · 4')).toBeVisible();
  await expect(jorge.botao(/Registar|Editar|Apagar/)).toHaveCount(0);
});

test('a coach compares the squad and a team, with and without network', async ({ telefone, servico }) => {
  const linhas = aVista(telefone, 'atleta-comparado');
  const resumo = aVista(telefone, 'resumo-da-comparacao');
  // The list draws its further rows as it scrolls.
  const acabaEm = (...textos: string[]) =>
    expect(async () => {
      await linhas.last().scrollIntoViewIfNeeded();
      expect((await linhas.allTextContents()).slice(-textos.length)).toEqual(textos);
    }).toPass();
  // Counts only the answered reads of a team's members, leaving out those tried without network.
  const pedidosDeMembros = () => telefone.pedidos(/^\/teams\/\d+$/).filter(({ estado }) => estado === 200);
  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Afonso Barreto')).toBeVisible();
  await telefone.botao(/desenvolvimento/i).click();
  // The teams must have reached the phone before the network is cut.
  await expect(telefone.opcao(FORMACAO)).toBeVisible();

  await telefone.rede({ semRede: true });
  await expect(linhas.first()).toContainText(/Lourenço Castanheira.*190cm/);
  const barra = linhas.first().getByRole('progressbar', { includeHidden: true });
  // Bars are measured against the tallest, so 190 cm fills the whole bar.
  await expect(barra).toHaveAttribute('aria-valuenow', '100');
  // Matilde is on the phone too, but only to be read.
  await expect(resumo).toContainText('129–190Intervalo14 / 15');
  // Fourteen of fifteen have a height; the one without comes last, with the reason in place of a
  // figure.
  await acabaEm('DQDaniela Quintassem medição');
  await expect(linhas.filter({ hasText: 'Matilde' })).toHaveCount(0);
  await telefone.separador('Maturação').click();
  await acabaEm('MRMafalda Rosafora dos 9–16 anos', 'TNTomás Nogueirafora dos 9–16 anos');
  await expect(linhas.filter({ hasText: 'Beatriz' })).toHaveText('BLBeatriz Lourençosem sexo');
  await expect(linhas.filter({ hasText: 'Daniela' })).toHaveText('DQDaniela Quintassem altura');
  await telefone.opcao(FORMACAO).click();
  await expect(telefone.texto('Sem membros nesta equipa')).toBeVisible();

  await telefone.rede();
  // The members could not be read before. Choosing the team again has to ask anew, not keep the
  // empty list.
  await telefone.opcao(FORMACAO).click();
  await telefone.separador('Cresc.').click();
  await expect(resumo).toContainText('5 / 6');
  await expect(linhas.last()).toContainText('≥2 medições');

  // The choices and the members outlive a visit to an athlete; the measurements are read again.
  const daniela = await servico.db.first<{ id: string }>(
    "SELECT id FROM linhas WHERE tabela = 'atletas' AND json_extract(dados, '$.nome') = 'Daniela Quintas'",
  );
  const medida = (valor: number, medido_em: string) => ({
    id: medido_em,
    atleta_id: daniela?.id,
    tipo: 'altura',
    valor,
    medido_em,
  });
  // Adds measurements on the server while the athlete's sheet is open, so that only a new read on
  // the way back can show them. The last row has to be Daniela's, which holds as long as she has
  // no growth figure.
  const medir = async (...measurements: ReturnType<typeof medida>[]) => {
    await linhas.last().click();
    await expect(telefone.separador('Corpo')).toBeVisible();
    await (await servico.como('ana')).pedir('POST', '/sync/push', { measurements });
    await telefone.voltar();
  };
  // Ten days apart is too short a span for a yearly rate.
  await medir(medida(150, '2024-01-01'), medida(150.5, '2024-01-11'));
  await expect(linhas.last()).toHaveText('DQDaniela Quintasmenos de 90 dias entre medições');
  await medir(medida(153, '2024-04-02'));
  // Counted from the first measurement: 3 cm in the 92 days from 1 January to 2 April make 11,9 cm
  // a year. From 11 January it would be about 11,1.
  await expect(linhas.first()).toContainText(/Daniela Quintas.*\+11,9cm\/ano/);
  await telefone.opcao('Plantel').click();
  await telefone.opcao(FORMACAO).click();
  await expect(resumo).toContainText('6 / 6');
  // One read served the whole test: going to an athlete and changing teams did not ask for the
  // members again.
  expect(pedidosDeMembros()).toHaveLength(1);
});

test.describe('on a service that does not tell what it has recorded', () => {
  test.use({ acrescentos: false });

  test('a result shows at once, and is corrected once the list has it', async ({ telefone }) => {
    const editar = telefone.botao(/^Editar 51 cm/);
    await telefone.abrirComo('ana', '/avaliacoes');
    await telefone.opcao(SENIORES).click();
    await telefone.botao(/^Mafalda Rosa/).click();
    await telefone.botao('+ Registar').click();
    await telefone.campo('Valor (cm)').fill('51');
    // The reload is held before the result is sent, which leaves time to see the row that the
    // phone shows on its own.
    const recarga = await telefone.reter('/atletas');
    await telefone.botao('Registar').click();
    // The row cannot be edited until the reloaded list contains it.
    await expect(editar).toBeDisabled();
    recarga.soltar();
    await expect(editar).toBeEnabled();
  });
});
