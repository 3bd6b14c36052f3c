/*
 * Walks through an athlete's file as the coach sees it: load, body, performance, assessments,
 * diary and clinical cards. `comoAna` signs in and opens a file from the squad, and the tests then
 * cut, slow or break the network, or change permissions on the server, while the file is open or
 * just left. They check that what the phone knows stays readable, that drafts aren't lost, and
 * that a coach without the right to clinical data doesn't see it. Absence is mostly checked after
 * something that shows the answer or change has arrived, as an empty screen would prove nothing.
 */
import type { Route } from '@playwright/test';
import { expect, type Telefone, test } from './teste.apoio';

/** Opens an athlete's file from Ana's squad. */
async function abrirFicha(telefone: Telefone, nome: string): Promise<void> {
  // Other buttons on the screen may begin with the same name, and a click on several matches would
  // fail.
  await telefone
    .botao(new RegExp(`^${nome}`))
    .first()
    .click();
  await expect(telefone.titulo(nome)).toBeVisible();
}

async function comoAna(telefone: Telefone, nome: string): Promise<void> {
  await telefone.abrirComo('ana', '/atletas');
  await abrirFicha(telefone, nome);
  // What the server adds comes in one go and moves the cards, which then take no press for a moment.
  await expect(telefone.titulo('Carga da semana')).toBeVisible();
}

test('Ana sees every card of Tomás, leafs through his load, and makes him the athlete of the drills', async ({
  telefone,
  page,
}) => {
  await comoAna(telefone, 'Tomás Nogueira');
  await expect(telefone.texto('Semi-profissional')).toBeVisible();
  await expect(telefone.texto('A caducar: Exame médico-desportivo')).toBeVisible();
  await expect(telefone.titulo('Treino condicionado')).toBeVisible();
  await expect(telefone.texto('• Ponte de glúteos — 3×12')).toBeVisible();
  await telefone.botao(/^Notas clínicas partilhadas/).click();
  await expect(telefone.texto(/^Filipa Andrade.+recomendação/)).toBeVisible();
  await expect(telefone.texto('relatorio-joelho.pdf')).toBeVisible();

  // The file opens on the current week, after which there is nothing to leaf to.
  await expect(telefone.botao('Semana seguinte')).toBeDisabled();
  await telefone.botao('Semana anterior').click();
  await expect(telefone.texto(/^Jogos 1h$/)).toBeVisible();
  // The route itself resolves the promise, and nobody answers it until `continue` below. Meanwhile
  // the load request hangs, and the week shown before has to stay on the screen. `times: 1` lets
  // later requests through.
  const retido = new Promise<Route>((reter) => void page.route(/\/carga\?/, reter, { times: 1 }));
  await telefone.botao('Semana anterior').click();
  const pedido = await retido;
  await expect(telefone.texto(/^Jogos 1h$/)).toBeVisible();
  await pedido.continue();
  await expect(telefone.texto(/^Jogos 1h30$/)).toBeVisible();
  await expect(telefone.texto('Aumento súbito')).toBeVisible();

  await telefone.botao('Usar nos drills').click();
  await expect(telefone.texto('Atleta atual nos drills')).toBeVisible();
  await telefone.reabrir();
  await expect(telefone.texto('Atleta atual nos drills')).toBeVisible();
  await telefone.botao(/2 teste\(s\) marcado\(s\) · 1 alerta\(s\)/).click();
  await expect(page).toHaveURL(/escolar\?atletaId=self-\d+&nome=Tom/);
});

test('a height that Inês records and corrects reaches the body tab, and is there without network', async ({
  telefone,
  outroTelefone,
  servico,
  page,
}) => {
  const dela = `self-${(await servico.como('ines')).id}`;
  const ines = await outroTelefone();
  await ines.abrirComo('ines', '/perfil');
  await ines.opcao('Altura (cm)').click();
  // First a slip, then its correction. The emptied field is the sign that the first value was
  // taken; filling it sooner could mix the two entries.
  for (const altura of ['175.3', '157.3']) {
    await ines.page.getByPlaceholder('Altura em cm').fill(altura);
    await ines.botao('Registar').click();
    await expect(ines.page.getByPlaceholder('Altura em cm')).toHaveValue('');
  }
  // Only pushes that the server accepted count. Ana's phone must not pull before the corrected
  // height is there, since it goes offline right afterwards.
  await expect
    .poll(() => JSON.stringify(ines.pedidos('/sync/push').filter((p) => p.estado === 200)))
    .toContain('157.3');

  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Inês Carvalhal')).toBeVisible();
  await telefone.rede({ semRede: true });
  await abrirFicha(telefone, 'Inês Carvalhal');
  await expect(telefone.texto('+6,2 em 10 m')).toBeVisible();
  await expect(telefone.texto(/^\+\d,\d anos do pico$/)).toBeVisible();
  await expect(telefone.texto('157,3 cm')).toHaveCount(3);
  // The mistaken height may not stand as a measurement, but it remains a point of the chart,
  // between 156 and the correction.
  await expect(telefone.texto('175,3')).toHaveCount(0);
  await expect(page.getByRole('img', { name: /156, 175,3, 157,3$/ })).toBeVisible();
  await expect(telefone.texto('6 registos')).toBeVisible();
  await telefone.opcao('Peso').click();
  await expect(telefone.texto('4 registos')).toBeVisible();
  await expect(telefone.texto('Sem ligação — a carga precisa de rede.')).toBeVisible();

  await telefone.separador('Desempenho').click();
  await telefone.opcao('Reação').click();
  await expect(telefone.texto('ms · menor é melhor')).toBeVisible();
  await expect(telefone.botao(/^Reação simples/)).toContainText('5 tentativas');
  await expect(telefone.texto('Não foi possível carregar — precisa de ligação')).toBeVisible();
  // The network comes back except for this one path, so the clinical card fills in while the
  // proactive workouts still fail.
  await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 500, caminho: `/atletas/${dela}/proactive` }] });
  await expect(telefone.titulo('Treino condicionado')).toBeVisible();
  await expect.poll(() => telefone.pedidos(/proactive-workouts$/).at(-1)?.estado).toBe(500);
  await telefone.rede();
  // Pressing the tab that is already open has to load what failed before.
  await telefone.separador('Desempenho').click();
  await expect(telefone.texto('Mobilidade em 5 minutos')).toBeVisible();
  await telefone.botao(/^Reação simples/).click();
  await expect(page).toHaveURL(/drill-evolucao\?drill=reacao&atletaId=self-/);
});

test('Ana invites the guardian of a small child, who switches the analysis off', async ({
  telefone,
  servico,
  page,
}) => {
  await comoAna(telefone, 'Afonso Barreto');
  const campo = telefone.campo('Email do encarregado');
  const convidar = telefone.botao('Convidar encarregado');
  await convidar.click();
  await telefone.ok('Falta o email');
  // The spaces around the address must be no obstacle: it is sent and found in the mail below.
  await campo.fill(' mae@barreto.test ');
  await telefone.rede({ semRede: true });
  await convidar.click();
  await telefone.ok('Não foi possível enviar');
  await telefone.rede();
  // Pressed again without filling in the field: a failed sending has to leave the address there,
  // and only a successful one clears it.
  await convidar.click();
  await telefone.ok('Email enviado');
  await expect(campo).toHaveValue('');

  await page.goto(servico.pagina('/_dev/correio'));
  await expect(page.getByRole('row', { name: /mae@barreto.test/ })).toContainText('Ana F. treina Afonso B.');
  await page.goto(servico.pagina('/_dev/decisoes'));
  const linha = page.getByRole('row', { name: /mae@barreto.test/ });
  await linha.getByRole('button', { name: 'Desligar' }).click();
  await expect(linha).toContainText('desligada');
});

test('the diary keeps a draft through another tab and a lost network, saves it, and deletes two notes', async ({
  telefone,
  page,
}) => {
  await comoAna(telefone, 'Tomás Nogueira');
  await telefone.separador('Diário').click();
  await expect(telefone.texto(/^\d\d\/\d\d\/\d{4}\s· Guarda-redes seniores$/)).toBeVisible();
  const campo = telefone.campo('Acrescentar ao diário…');
  const rever = page.getByRole('checkbox', { name: /^Marcar a rever/ });
  await campo.fill('Pega mais alta.');
  await rever.click();
  // The draft and its mark are made before the network goes. Neither is entered again, so the
  // saving further down proves that both came through the change of tab and the failed attempt.
  await telefone.rede({ semRede: true });
  await telefone.separador('Corpo').click();
  await telefone.separador('Diário').click();
  await expect(telefone.texto('o diário precisa de internet')).toBeVisible();
  await expect(telefone.texto('Impaciente')).toBeVisible();
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Não foi possível guardar');

  await telefone.rede();
  await telefone.botao('Guardar nota').click();
  await expect(campo).toHaveValue('');
  await expect(rever).not.toBeChecked();
  // The new note counts as one of the two, which shows that the mark was saved with the text.
  await expect(telefone.texto(/· a rever$/)).toHaveCount(2);
  await expect(telefone.botao(/^Apagar: /).first()).toHaveAccessibleName('Apagar: Pega mais alta.');

  // The second deletion is confirmed before the server has answered the first.
  await telefone.rede({ atrasoMs: 2000 });
  for (const nota of [/^Apagar: Impaciente/, 'Apagar: Pega mais alta.']) {
    await telefone.botao(nota).click();
    await telefone.botao('Apagar').click();
  }
  await expect(telefone.botao(/^Apagar: /)).toHaveCount(2);
  await expect(telefone.texto(/Impaciente|Pega mais alta/)).toHaveCount(0);

  // What gets lost is the answer: the coach is told that saving failed, but the note has been
  // stored, and the list must show it all the same.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/notas' }] });
  await campo.fill('Sem resposta.');
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Não foi possível guardar');
  await expect(telefone.botao('Apagar: Sem resposta.').first()).toBeVisible();
});

test('what a coach notes without network waits on the phone, and is corrected before it stands in the diaries once', async ({
  telefone,
  servico,
}) => {
  const equipa = await servico.db.first<{ id: number }>(
    "SELECT id FROM equipas WHERE nome = 'Guarda-redes da formação'",
  );
  const naEquipa = telefone.page.getByPlaceholder(/^O que correu bem/);
  const noDiario = telefone.campo('Acrescentar ao diário…');
  await comoAna(telefone, 'Tomás Nogueira');
  await telefone.separador('Diário').click();
  await noDiario.fill('Só do Tomás.');
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/notas' }] });
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Não foi possível guardar');
  // Leaving the file and opening it again drops what the screen itself remembered, so the text
  // below must have been kept elsewhere on the phone.
  await telefone.voltar();
  await abrirFicha(telefone, 'Tomás Nogueira');
  await telefone.separador('Diário').click();
  await expect(noDiario).toHaveValue('Só do Tomás.');

  await telefone.abrir(`/equipa?id=${equipa?.id}`);
  await telefone.botao('+ Nota à equipa').click();
  await naEquipa.fill('De todos.');
  await telefone.botao('Enzo Malheiro').first().click();
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.naFrente(false);
  await expect.poll(() => telefone.pedidos('/notas')).toHaveLength(2);

  await telefone.rede();
  await telefone.abrir(`/equipa?id=${equipa?.id}`);
  await expect(naEquipa).toHaveValue('De todos.');
  // Replaces the waiting text instead of adding a second note; the query at the end would find the
  // first wording too.
  await naEquipa.fill('De todos, corrigida.');
  await telefone.botao('Guardar nota').click();
  // Enzo wasn't there.
  await telefone.ok('A nota ficou no diário de 5 atletas.');
  await telefone.abrir('/atletas');
  await abrirFicha(telefone, 'Tomás Nogueira');
  await telefone.separador('Diário').click();
  await noDiario.fill('Só do Tomás, corrigida.');
  await telefone.botao('Guardar nota').click();
  await expect(noDiario).toHaveValue('');
  // `DISTINCT` folds the copies that a team note has in several diaries. The patterns match the
  // first wordings as well as the corrected ones, so a note stored twice with different texts
  // would give more than two rows.
  const novas = await servico.db.all(
    "SELECT DISTINCT texto FROM notas WHERE texto GLOB 'Só do*' OR texto GLOB 'De todos*'",
  );
  expect(novas).toHaveLength(2);
  expect(novas).toEqual(
    expect.arrayContaining(['De todos', 'Só do Tomás'].map((de) => ({ texto: `${de}, corrigida.` }))),
  );
});

test('a diary of years draws its notes as they are scrolled to', async ({ telefone, servico, page }) => {
  const ana = await servico.como('ana');
  const atleta_ids = [`self-${(await servico.como('ines')).id}`];
  // Sent one after another, so that the order of the notes is certain: 299 is the newest and 0 the
  // oldest.
  for (let i = 0; i < 300; i++) await ana.pedir('POST', '/notas', { texto: `Nota ${i}.`, atleta_ids });
  await comoAna(telefone, 'Inês Carvalhal');
  await telefone.separador('Diário').click();
  // Hovering also puts the mouse over the list, where the wheel has to be for the scrolling below
  // to reach it.
  await telefone.texto('Nota 299.').hover();
  await expect(telefone.texto('Nota 0.')).toHaveCount(0);
  // Rows are drawn only as the list moves, so one long scroll may not reach the end. Each round
  // turns the wheel again and gives the oldest note 200 ms to appear.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(telefone.texto('Nota 0.')).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });
});

test('of Matilde, whom Ana may only read, nothing of body or health shows', async ({ telefone, page }) => {
  await comoAna(telefone, 'Matilde Sequeira');
  await expect(telefone.texto('só leitura · clube')).toBeVisible();
  // The texts of the tabs run together without a space; this leaves room for these two and no
  // others.
  await expect(page.getByRole('tablist', { name: 'Ficha do atleta' })).toHaveText('DesempenhoAvaliações');
  await expect(telefone.texto('Toques de base')).toBeVisible();
  // Waits until the server has refused the clinical requests. Before that, the missing cards below
  // could simply be late.
  await expect
    .poll(() => telefone.pedidos(/estado-clinico$|notas-clinicas$/).filter((p) => p.estado === 403).length)
    .toBeGreaterThanOrEqual(2);
  await expect(telefone.texto(/Usar nos drills|Alta clínica|Medições atuais|Ver testes e notas/)).toHaveCount(0);
  await telefone.separador('Avaliações').click();
  await telefone.botao(/^Sprint de 20 m/).click();
  await expect(page).toHaveURL(/atleta-avaliacao\?.*protocolKey=sprint_20m&soLer=1/);
});

test('each return to the file shows what is new, what failed and, once refused, nothing of the server', async ({
  telefone,
  servico,
}) => {
  const tomas = `self-${(await servico.como('tomas')).id}`;
  // Leaves the file through one of its tests, makes the change only when the file is out of sight,
  // then goes back. What shows afterwards must come from the return itself.
  const sairEVoltar = async (entretanto: () => Promise<unknown>) => {
    await telefone.botao(/^Impulsão vertical/).click();
    await expect(telefone.separador('Avaliações')).toBeHidden();
    await entretanto();
    await telefone.voltar();
  };
  await comoAna(telefone, 'Tomás Nogueira');
  await telefone.separador('Avaliações').click();
  // The percentage compares the latest jump with the one before: from 52 to 59.5 is 7.5 / 52,
  // about 14% up. After the 13 recorded below, it is −39 / 52, or 75% down.
  await expect(telefone.botao(/^Impulsão vertical/)).toContainText(/Elite52\scm59.5\scm▲ 14%/);

  await sairEVoltar(async () => {
    const recorded_at = new Date().toISOString().slice(0, 10);
    const salto = { atleta_id: tomas, protocol_key: 'vertical_jump', value: 13, recorded_at };
    await (await servico.como('ana')).pedir('POST', '/assessments', salto);
    await servico.pedir('POST', '/_dev/estados-clinicos', { fisio: 'filipa', atleta: 'tomas', estado: 'alta' });
    // Only the sprint's history fails; its card has to say so while the jump beside it shows the
    // new value.
    await telefone.rede({
      falhas: [{ efeito: 'recusar', estado: 500, caminho: `/atletas/${tomas}/assessments/sprint` }],
    });
  });
  await expect(telefone.botao(/^Impulsão vertical/)).toContainText(/Em desenvolvimento52\scm13\scm▼ 75%/);
  await expect(telefone.botao(/^Sprint de 20 m/)).toContainText('Não foi possível carregar as avaliações');
  await expect(telefone.titulo('Alta clínica')).toBeVisible();

  // Without the sync, which would take the athlete off the phone.
  await sairEVoltar(async () => {
    await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 500, caminho: '/sync' }] });
    await servico.pedir('POST', '/_dev/ligacoes', { treinador: 'ana', atleta: 'tomas', estado: 'terminada' });
  });
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  // Screens left behind may still be in the page though hidden, so only visible text counts.
  await expect(
    telefone.texto(/Impulsão vertical|Alta clínica|Notas clínicas|Ver testes|Clube\s· |\sAU/).filter({ visible: true }),
  ).toHaveCount(0);
  // The body measurements are on the phone and stay, while the clinical text that came from the
  // server must be gone here too.
  await telefone.separador('Corpo').click();
  await expect(telefone.titulo('Medições atuais')).toBeVisible();
  await expect(telefone.texto('Recuperação do joelho')).toHaveCount(0);
});

test('an athlete who has become read-only shows nothing clinical from the last opening', async ({
  telefone,
  servico,
  page,
}) => {
  await comoAna(telefone, 'Tomás Nogueira');
  const reservado = telefone.texto(/Sem saltos nem mergulhos|Notas clínicas|Ver testes/);
  // Seeing all three first gives the count of 0 at the end its meaning.
  await expect(reservado).toHaveCount(3);
  await servico.pedir('POST', '/_dev/ligacoes', {
    treinador: 'ana',
    atleta: 'tomas',
    estado: 'aceite',
    so_leitura: '1',
  });
  await telefone.voltar();
  // The refusals never arrive.
  await page.route(/api\/(atletas|escolar)\//, () => {});
  // The missing edit button shows that the phone has learnt of the read-only link, so the file is
  // opened with the new right and not the old one.
  await expect(telefone.botao(/^Editar Tomás/)).toHaveCount(0);
  await abrirFicha(telefone, 'Tomás Nogueira');
  await expect(telefone.texto('só leitura · clube')).toBeVisible();
  await expect(reservado).toHaveCount(0);
});

test('the file of a child who was just added fills in once the server has the child', async ({ telefone, page }) => {
  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Afonso Barreto')).toBeVisible();
  // Holds back the first push, so the child exists on the phone alone while the file is opened.
  // Once it is let go, the waiting cards must fill in without another press.
  const envio = new Promise<Route>((reter) => void page.route(/sync\/push/, reter, { times: 1 }));
  await telefone.botao('Novo atleta').click();
  await page.getByRole('textbox').fill('Abel Novo');
  await telefone.botao('Adicionar').click();
  await abrirFicha(telefone, 'Abel Novo');
  await telefone.separador('Avaliações').click();
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await expect(telefone.texto('Atleta por sincronizar')).toBeVisible();
  await (await envio).continue();
  await expect(telefone.botao(/^Sprint de 20 m/)).toBeVisible();
  await expect(telefone.texto('Sem treino, fisio ou jogos nesta semana.')).toBeVisible();
});

test("the coach's home counts the school alerts", async ({ telefone, page }) => {
  await telefone.abrirComo('ana');
  const cartao = telefone.botao(/1 atleta\(s\) com acompanhamento/);
  // An exact match, because the 1 also occurs inside the longer text of the card.
  await expect(cartao.getByText('1', { exact: true })).toBeVisible();
  await cartao.click();
  await expect(page).toHaveURL(/escolar-equipa/);
});
