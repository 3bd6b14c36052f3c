/*
 * Drives the screens of a club's game on a simulated phone, from call-up and attendance to
 * line-up, match records and closing, and checks the result against the server. abrirJogo finds
 * the game, opens the wanted screen for one person and hands back readers that ask the server as
 * Rui, so a test can compare both sides or act as a second coach. Faults set with telefone.rede
 * stay until another call to it replaces them, so the tests reset the network before steps that
 * have to succeed. Replies held by reter let a test act between the server's answer and its
 * arrival on the phone.
 */
import type { DadosDaFicha, DadosDoJogo, JogoDoAtleta, VisaoDoClube } from '@/data/api';
import { reter } from './reter.apoio';
import { expect, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const DE_HOJE = 'União do Vale';
const POR_JOGAR = 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra';

/** Opens a screen of one of Rui's games. */
async function abrirJogo(telefone: Telefone, quem: string, ecra: string, adversario: string) {
  const { servico } = telefone;
  // The competition is part of the lookup, so a game against the same opponent elsewhere isn't
  // picked. Without a matching row the id is undefined, and the address opened below would carry
  // that word.
  const sql = "SELECT id FROM jogos WHERE adversario = ? AND competicao = 'Liga Feminina de Juvenis'";
  const id = (await servico.db.first<{ id: number }>(sql, [adversario]))?.id;
  // Rui's session talks to the API whoever holds the phone. That lets a test opened as Sérgio use
  // it as the other coach.
  const rui = await servico.como('rui');
  await telefone.abrirComo(quem, `/${ecra}?id=${id}`);
  // Each call asks the server afresh, so a check sees the state of that moment and not the one at
  // opening. linhaDe builds on it and gives undefined when no called-up athlete has that name.
  const noServidor = () => rui.pedir<DadosDaFicha>('GET', `/jogos/${id}/ficha`);
  const linhaDe = async (nome: string) => (await noServidor()).convocatoria.find((l) => l.atleta?.nome === nome);
  return { id, rui, noServidor, linhaDe };
}

test.beforeEach(({ telefone }) => {
  telefone.edicao = 'brenn';
});

test('the coach reminds the silent, answers for one, and sets numbers and presence', async ({ telefone }) => {
  const { page } = telefone;
  // In a season's first week no other game counts yet.
  await telefone.servico.db.run(
    'UPDATE convocados SET presente = 1 WHERE jogo IN (SELECT id FROM jogos WHERE adversario = ?)',
    [DE_HOJE],
  );
  // The fault has to be there before the screen opens, so that the first load of the attendance
  // fails while the call-up itself still arrives.
  await telefone.rede({ falhas: [{ efeito: 'recusar', caminho: '/teams', estado: 500 }] });
  const { id, linhaDe } = await abrirJogo(telefone, 'rui', 'ficha', POR_JOGAR);
  const contagens = page.getByTestId('contagem');
  // The last three add up to the first: 8 + 1 + 3 = 12. Number and label stand in separate
  // elements, so their texts are read without a space between them.
  await expect(contagens).toHaveText(['12Convocados', '8Confirmaram', '1Não podem', '3Sem resposta']);
  // The first sync loads the screen anew: later it would take a "try again" away.
  await telefone.recebeu();

  // Attendance that couldn't be loaded isn't told as none.
  await expect(telefone.botao('Tentar de novo')).toBeVisible();
  await expect(telefone.texto('Ainda não há presenças')).toBeHidden();
  // This takes the place of the fault on /teams: the attendance now loads, while the next read of
  // the sheet fails. It covers GET alone, so sending the reminder gets through and just the reload
  // after it breaks.
  await telefone.rede({ falhas: [{ efeito: 'recusar', metodo: 'GET', caminho: `/jogos/${id}/ficha`, estado: 500 }] });
  await telefone.botao('Tentar de novo').click();
  await expect(page.getByTestId('assiduidade').getByText(/\s%$/)).toHaveCount(3);
  await telefone.botao('Ver o plantel todo').click();
  await expect(page.getByTestId('assiduidade').getByText(/\s%$/)).toHaveCount(14);

  // The reminder stays told as sent, although the reload after it fails.
  await telefone.botao('Enviar lembrete (3)').click();
  await expect(telefone.texto('Não foi possível abrir o jogo')).toBeVisible();
  // The digit is left open because the button counts athletes without an answer, 3 here, and the
  // message counts accounts.
  await expect(telefone.texto(/^Lembrete enviado a \d contas/)).toBeVisible();
  await expect(telefone.alerta).toBeHidden();

  // A load that began before a change doesn't undo it.
  await telefone.rede();
  // The held reply carries the sheet from before Ema's answer. respondido waits until the server
  // has answered, and largar lets that reply through after the change is already on the screen.
  const antiga = await reter(telefone, /\/api\/jogos\/\d+\/ficha$/);
  await telefone.botao('Tentar de novo').click();
  await antiga.respondido;
  const ema = page.getByTestId('convocado').filter({ hasText: 'Ema Vilhena' });
  await ema.getByRole('radio', { name: 'Não pode' }).click();
  await ema.getByRole('radio', { name: 'Família' }).click();
  await expect(ema).toContainText('Respondeu: treinador');
  // The listener is set before the reply is released, since an event that fires earlier would be
  // missed and the wait would run out.
  const chegou = page.waitForEvent('requestfinished', (pedido) => pedido.url().endsWith('/ficha'));
  antiga.largar();
  await chegou;

  // Changes made while one is under way wait for their turn, and none is dropped.
  const primeira = await reter(telefone, /\/linhas$/);
  const presente = page.getByRole('checkbox', { name: 'Ema Vilhena esteve presente' });
  await presente.click();
  await primeira.respondido;
  // The sheet first counted 1. Ema makes it 2, and it is still 2 after the old reply has come in,
  // so that reply hasn't put her back.
  await expect(contagens.nth(2)).toHaveText('2Não podem');
  await telefone.campo('Número de Ema Vilhena').fill('07');
  await presente.click();
  await expect(presente).not.toBeChecked();
  await expect(presente).toHaveText('Faltou');
  const enviadas = () => telefone.pedidos(/\/linhas$/).map(({ corpo }) => corpo?.linhas);
  // The two are Ema's answer, saved earlier, and the presence whose reply is held. The number and
  // the second tap on presence are already shown but not yet sent.
  expect(enviadas()).toHaveLength(2);
  primeira.largar();
  const atleta_id = (await linhaDe('Ema Vilhena'))?.atleta_id;
  // The order is that of the taps, and the two opposite values for presence both go out instead of
  // cancelling each other. "Não pode" sends nothing by itself: it travels with its reason in one
  // request. The typed "07" arrives as the number 7.
  await expect
    .poll(enviadas)
    .toEqual(
      [
        { resposta: 'nao_pode', resposta_motivo: 'familia' },
        { presente: true },
        { numero: 7 },
        { presente: false },
      ].map((campos) => [{ atleta_id, ...campos }]),
    );

  // Her card takes its new place a moment after the field is left, and a tap in that instant would miss it.
  const cartoes = page.getByTestId('convocado');
  await expect(cartoes.nth(5)).toContainText('Ema Vilhena');
  // With no network the tap can't be saved, so the box has to fall back to its last saved value,
  // unchecked. The number saved before must not be lost with it.
  await telefone.rede({ semRede: true });
  await presente.click();
  await telefone.ok('Não foi guardado');
  await expect(presente).not.toBeChecked();
  await expect(telefone.campo('Número de Ema Vilhena')).toHaveValue('7');

  // A saved number moves no card while the next is typed, and one left in its field goes with the tab.
  await telefone.rede();
  const respondeu = page.waitForEvent('requestfinished', (pedido) => pedido.url().endsWith('/linhas'));
  await telefone.campo('Número de Alice Fontes').fill('98');
  // Moving the focus to Ema's field is what leaves Alice's, and leaving a field saves it. The
  // request awaited next is therefore the one with Alice's 98.
  await telefone.campo('Número de Ema Vilhena').focus();
  await respondeu;
  // The pause between the two keys gives a late redraw time to interfere. If the cards were sorted
  // again or the field lost its focus here, the second 9 would go astray. Alice, now 98, still
  // stands first for the same reason.
  await page.keyboard.type('99', { delay: 200 });
  await expect(cartoes.first()).toContainText('Alice Fontes');
  // A dispatched click moves no focus, unlike a real one. The number is thus still in its field
  // when the tab changes, and has to be saved on the way out.
  await telefone.separador('Ficha').dispatchEvent('click');
  await expect.poll(async () => (await linhaDe('Ema Vilhena'))?.numero).toBe(99);
  await telefone.separador('Convocados').click();
  // The new order shows once the tab is opened again: Ema's 99 comes after Alice's 98.
  await expect(cartoes.last()).toContainText('Ema Vilhena');
});

test('the sheet is filled in over a bad network and closed, and a correction reaches the athlete', async ({
  telefone,
  servico,
}) => {
  const { page } = telefone;
  const { id, rui, noServidor, linhaDe } = await abrirJogo(telefone, 'rui', 'ficha', DE_HOJE);
  const matilde = await servico.como('matilde');
  const daMatilde = async () =>
    (await matilde.pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos')).jogos.find(({ jogo_id }) => jogo_id === id);
  // Playwright takes a name as part of a longer one unless exact is set. Groups are matched
  // exactly, because a short one such as "Sai" could be found inside another; a radio may carry
  // more than the athlete's name.
  const escolha = (grupo: string, nome: string) =>
    page.getByRole('radiogroup', { name: grupo, exact: true }).getByRole('radio', { name: nome });
  const editor = page.getByRole('group', { name: 'Editor do acontecimento' });
  const eventos = page.getByTestId('acontecimento');
  // The "perder" fault lets the server store the record and drops just the reply. The phone
  // believes it failed and keeps the editor open, so the caller can change the form and press
  // "Guardar" again.
  const guardarSemResposta = async () => {
    await telefone.rede({ falhas: [{ efeito: 'perder', caminho: `/jogos/${id}/eventos` }] });
    await telefone.botao('Guardar').click();
    await telefone.ok('Não foi guardado');
    await telefone.rede();
  };
  await telefone.separador('Ficha').click();

  // The goal is stored, its reply is lost, and the form changes before the next try.
  await telefone.botao('+ Golo').click();
  await expect(telefone.botao('Guardar')).toBeDisabled();
  await telefone.campo('Minuto').fill('12');
  await escolha('Quem marcou', 'Lara Coutinho').click();
  await escolha('Assistência', 'Matilde Sequeira').click();
  await guardarSemResposta();
  await expect(eventos).toContainText('Lara Coutinho marca.');
  // Matilde was chosen for the assist. Once she is the scorer she can't have assisted herself, so
  // that choice has to fall back to none.
  await escolha('Quem marcou', 'Matilde Sequeira').click();
  await expect(escolha('Assistência', 'Sem assistência')).toBeChecked();
  await telefone.botao('Guardar').click();
  // A list of one text demands exactly one element. A second try that added a goal instead of
  // correcting the stored one would leave two and fail here.
  await expect(eventos).toHaveText(["12'GoloMatilde Sequeira marca.Editar"]);
  await expect(page.getByTestId('resultado')).toHaveText('0 – 1');

  // What somebody else deletes between two tries is still saved by the second.
  await telefone.botao('+ Substituição').click();
  await telefone.campo('Minuto').fill('60');
  await escolha('Sai', 'Matilde Sequeira').click();
  await escolha('Entra', 'Rita Galvão').click();
  await guardarSemResposta();
  // Index 1 is the substitution, stored after the goal although its reply was lost. With it gone,
  // the second try finds nothing to correct and has to store the record anew.
  await rui.pedir('DELETE', `/jogos/${id}/eventos/${(await noServidor()).eventos[1]?.id}`);
  await telefone.botao('Guardar').click();
  await expect(eventos.nth(1)).toContainText('Entra Rita Galvão, sai Matilde Sequeira.');
  await expect(telefone.texto('Substituições: 1 de 7. Quem sai já não volta a entrar.')).toBeVisible();

  await telefone.botao('+ Remate').click();
  // Matilde goes off at 60. At 59 she can still be chosen for a shot, and from 60 on she can't, so
  // the list of athletes has to follow the minute as it is typed.
  await telefone.campo('Minuto').fill('59');
  await expect(escolha('Atleta', 'Matilde Sequeira')).toBeVisible();
  await telefone.campo('Minuto').fill('60');
  await expect(escolha('Atleta', 'Matilde Sequeira')).toBeHidden();
  await telefone.botao('Cancelar').click();

  await telefone.botao('Fechar a ficha').click();
  // The value 151 is past what the form accepts and blocks the button, while 70 goes through. The
  // minutes follow from it: Rita came on at 60 and gets 70 − 60 = 10, and Matilde, who went off
  // then, gets 60.
  await telefone.campo('Duração do jogo (minutos)').fill('151');
  await expect(telefone.botao('Fechar a ficha')).toBeDisabled();
  await telefone.campo('Duração do jogo (minutos)').fill('70');
  await telefone.botao('Fechar a ficha').click();
  await expect(telefone.texto('Ficha fechada.')).toBeVisible();
  await expect(page.getByTestId('minutos').filter({ hasText: 'Rita' })).toHaveText("14 · Rita GalvãoSuplente10'");
  await expect(page.getByTestId('minutos').filter({ hasText: 'Alice Fontes' })).toContainText('0 sofrido(s)');
  expect(await daMatilde()).toMatchObject({ minutos: 60, estatisticas: { golos: 1 } });

  // The bench uses up the substitutions meanwhile; those that are there can still be corrected.
  const [atleta_id, atleta2_id] = [
    (await linhaDe('Ema Vilhena'))?.atleta_id,
    (await linhaDe('Noémia Tavares'))?.atleta_id,
  ];
  // Minutes 61 to 66 make six more substitutions, and with the one at 60 all 7 are used. Each has
  // its own client_op_id, so the server can't take one for a repeat of another.
  for (let minuto = 61; minuto <= 66; minuto++) {
    const troca = { tipo: 'substituicao', minuto, atleta_id, atleta2_id, client_op_id: `banco-${minuto}` };
    await rui.pedir('POST', `/jogos/${id}/eventos`, troca);
  }
  await telefone.botao("Editar Substituição aos 60'").click();
  await expect(editor.getByRole('heading')).toBeInViewport();
  // With 7 of 7 used, adding is blocked, yet moving an existing substitution adds none and must
  // still be saved. The editor closing is the sign that it was.
  await telefone.campo('Minuto').fill('35');
  await telefone.botao('Guardar').click();
  await expect(editor).toBeHidden();
  await expect(telefone.botao('+ Substituição')).toBeDisabled();
  await expect(page.getByRole('alert').filter({ hasText: 'Ema Vilhena' }).first()).toBeVisible();

  // A delete whose reply was lost is done when it is tried again.
  await telefone.botao("Editar Golo aos 12'").click();
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'DELETE' }] });
  await telefone.botao('Apagar este registo').click();
  await telefone.botao('Eliminar').click();
  await telefone.ok('Não foi apagado');
  await telefone.rede();
  await telefone.botao('Apagar este registo').click();
  await telefone.botao('Eliminar').click();
  await expect(page.getByTestId('resultado')).toHaveText('0 – 0');
  // Matilde's 35 minutes come from the substitution moved from 60 to 35, and her goal count is
  // back to 0 because the goal is deleted. Both corrections reach her although the sheet was
  // closed before them.
  expect(await daMatilde()).toMatchObject({ minutos: 35, estatisticas: { golos: 0 } });
});

test('two coaches correct one record and the length of the game: each save brings what was changed by hand, and no more', async ({
  telefone,
}) => {
  const { id, rui, noServidor, linhaDe } = await abrirJogo(telefone, 'sergio', 'ficha', DE_HOJE);
  const [lara, matilde] = [await linhaDe('Lara Coutinho'), await linhaDe('Matilde Sequeira')];
  // One object serves as the body to create the goal, the base of Rui's correction and the shape
  // expected at the end.
  const golo = { tipo: 'golo', minuto: 12, atleta_id: lara?.atleta_id, atleta2_id: null, de_penalti: false };
  await rui.pedir('POST', `/jogos/${id}/eventos`, { ...golo, client_op_id: 'do-rui' });
  await telefone.separador('Ficha').click();
  await telefone.sincronizar();
  await telefone.botao("Editar Golo aos 12'").click();
  const [evento] = (await noServidor()).eventos;
  // Rui moves the goal to 21 while Sérgio's editor is already open with 12 in it. Sérgio then
  // touches nothing but the assist.
  await rui.pedir('PATCH', `/jogos/${id}/eventos/${evento?.id}`, { ...golo, minuto: 21 });
  await telefone.page
    .getByRole('radiogroup', { name: 'Assistência' })
    .getByRole('radio', { name: 'Matilde Sequeira' })
    .click();
  await telefone.botao('Guardar').click();
  // A sync may show the other coach's minute before this one's save has arrived; the editor closes only after it.
  await expect(telefone.page.getByRole('group', { name: 'Editor do acontecimento' })).toBeHidden();
  await expect(telefone.botao("Editar Golo aos 21'")).toBeVisible();
  // The minute is Rui's and the assist is Sérgio's. Had the save sent the whole form, the
  // untouched 12 would have overwritten the 21.
  expect((await noServidor()).eventos).toMatchObject([{ ...golo, minuto: 21, atleta2_id: matilde?.atleta_id }]);

  await telefone.botao('Fechar a ficha').click();
  // The check at the end proves something only if the field doesn't already hold 50 before Rui
  // sets it. Sérgio closes without touching the length, so Rui's 50 has to stand, and Lara, who
  // isn't replaced, gets 50 minutes.
  await expect(telefone.campo('Duração do jogo (minutos)')).not.toHaveValue('50');
  await rui.pedir('PATCH', `/jogos/${id}`, { duracao_min: 50 });
  await telefone.botao('Fechar a ficha').click();
  await expect(telefone.texto('Ficha fechada.')).toBeVisible();
  expect(await noServidor()).toMatchObject({ duracao: 50, contas: { [`${lara?.atleta_id}`]: { minutos: 50 } } });
});

test('records that wait on a phone are missed on the game and its sheet, and once sent everybody reads the same', async ({
  telefone,
  servico,
}) => {
  const { id, rui, noServidor } = await abrirJogo(telefone, 'rui', 'jogo', DE_HOJE);
  const tocar = async (...botoes: string[]) => {
    for (const botao of botoes) await telefone.botao(botao).click();
  };
  // The notice is on the game screen and on the sheet above it, so the match is narrowed to what
  // is visible. The 7 are one goal, one conceded, one own goal, one substitution and three cards.
  const falta = telefone.texto('Faltam aqui registos deste telemóvel (7 por enviar)').filter({ visible: true });
  // The bench is started while there is still a network. What is recorded after the next line
  // can't leave the phone.
  await tocar('Registar no banco', 'Começar');
  await telefone.rede({ semRede: true });
  await tocar('Golo', 'Matilde Sequeira', 'Sem assistência', 'Golo sofrido', 'Golo', 'Foi autogolo do adversário');
  await tocar('Substituição', 'Lara Coutinho', 'Rita Galvão', 'Sai Lara Coutinho, entra Rita Galvão');
  await tocar('Cartão', 'Diana Seabra', 'Cartão', 'Joana Mourato', 'Cartão', 'Diana Seabra', 'Voltar');
  // The game screen reads the bench from the phone's own records.
  await expect(falta).toBeVisible();
  // Network and restart alone don't send the records: the server still has none further down. They
  // leave when the bench is opened again.
  await telefone.rede();
  await telefone.reabrir();

  await expect(falta).toBeVisible();
  await tocar('Ficha de jogo');
  await telefone.separador('Ficha').click();
  await expect(telefone.botao('+ Golo')).toBeVisible();
  await expect(falta).toBeVisible();
  // While records wait, the sheet can't be closed, since its result would lack them. It mustn't
  // say that nothing was recorded either, although the server's list is empty.
  await expect(telefone.botao('Fechar a ficha')).toBeHidden();
  await expect(telefone.texto('Ainda nada registado')).toBeHidden();
  expect((await noServidor()).eventos).toEqual([]);

  await tocar('Abrir o banco');
  await expect.poll(async () => (await noServidor()).eventos.length).toBe(7);
  await telefone.voltar();
  await expect(telefone.page.getByTestId('acontecimento')).toHaveCount(7);
  await expect(telefone.texto('Faltam aqui')).toBeHidden();
  // The team plays away, so its goals stand on the right: Matilde's and the opponent's own goal
  // make 2, against the 1 conceded.
  await expect(telefone.page.getByTestId('resultado')).toHaveText('1 – 2');
  // The first tap opens the form with the length of the game and the second confirms it.
  await tocar('Fechar a ficha', 'Fechar a ficha');
  await expect(telefone.texto('Ficha fechada.')).toBeVisible();

  const { jogo, eventos } = await noServidor();
  expect(eventos).toHaveLength(7);
  const { jogos } = await rui.pedir<{ jogos: DadosDoJogo[] }>('GET', `/teams/${jogo.team_id}/jogos`);
  const matilde = await servico.como('matilde');
  const daMatilde = (await matilde.pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos')).jogos;
  const clube = await servico.db.first<{ clube: number }>('SELECT clube FROM equipas WHERE id = ?', [jogo.team_id]);
  const jorge = await servico.como('jorge');
  const { equipas } = await jorge.pedir<VisaoDoClube>('GET', `/entidades/${clube?.clube}/visao`);
  const naVisao = equipas.find((equipa) => equipa.id === jogo.team_id);
  expect(naVisao?.proximo_jogo?.id).not.toBe(id);
  // The same result is read in four places: the sheet, the team's games, the athlete's own list
  // and the club's view. A missing entry would be undefined and fail the comparison instead of
  // being skipped.
  const lidos = [
    jogo,
    jogos.find((outro) => outro.id === id),
    daMatilde.find(({ jogo_id }) => jogo_id === id),
    naVisao?.ultimos_resultados[0],
  ];
  for (const lido of lidos) expect(lido).toMatchObject({ adversario: DE_HOJE, golos_casa: 1, golos_fora: 2 });
});

test('an assistant sets the line-up and goes on to the bench, and the office reads why it may not', async ({
  telefone,
  outroTelefone,
}) => {
  const { noServidor } = await abrirJogo(telefone, 'sergio', 'ficha', POR_JOGAR);
  await telefone.separador('Ficha').click();
  await telefone.botao('Definir o onze').click();
  await expect(telefone.texto('0 de 11 lugares')).toBeVisible();
  const tocar = async (...nomes: string[]) => {
    for (const nome of nomes) await telefone.botao(nome).click();
  };

  // Place and athlete can be tapped in either order: place 1 comes before Alice, but Lara comes
  // before place 2. Tapping two filled places swaps them, so Ema ends in place 2 and Lara in place
  // 3.
  await tocar('Lugar 1, vazio', 'Alice Fontes', 'Lara Coutinho', 'Lugar 2, vazio', 'Ema Vilhena', 'Lugar 3, vazio');
  await tocar('Diana Seabra', 'Lugar 11, vazio', 'Lara Coutinho, lugar 2', 'Ema Vilhena, lugar 3');
  await telefone.opcao('Diana').click();
  // Five a side has no place 11, so Diana drops out and takes the captaincy with her. Alice, Ema
  // and Lara remain, which gives 3 of 5.
  await telefone.opcao('5×5').click();
  await telefone.opcao('2-2').click();
  await expect(telefone.texto('3 de 5 lugares')).toBeVisible();
  await expect(telefone.opcao('Sem capitão')).toBeChecked();
  await telefone.opcao('Lara').click();

  await telefone.rede({ semRede: true });
  await tocar('Guardar o onze');
  await telefone.ok('O onze não foi guardado');
  await telefone.rede();

  // A move made while it saves would be undone by the reply, and shown as saved.
  const resposta = await reter(telefone, /\/api\/jogos\/\d+\/onze$/);
  // The reply is held back, so the taps on Alice fall into the time of saving and must have no
  // effect. The count stays at 3.
  await tocar('Guardar o onze', 'Alice Fontes, lugar 1', 'Passar Alice Fontes para o banco');
  await expect(telefone.texto('3 de 5 lugares')).toBeVisible();
  resposta.largar();
  await expect(telefone.botao('Guardado')).toBeVisible();
  const { jogo, convocatoria } = await noServidor();
  expect(jogo.sistema).toBe('2-2');
  // Slots count from 0 on the server and places from 1 on the screen: place 1 is slot 0, and Lara
  // in place 3 has slot 2.
  expect(convocatoria.filter((l) => l.titular).map((l) => [l.atleta?.nome, l.slot, l.capitao])).toEqual([
    ['Alice Fontes', 0, false],
    ['Ema Vilhena', 1, false],
    ['Lara Coutinho', 2, true],
  ]);

  // The same move works once the save is over. It leaves a change that isn't saved, which hides
  // the way to the bench until the line-up is saved again with Ema and Lara as the two starters.
  await tocar('Passar Alice Fontes para o banco');
  await expect(telefone.botao('Registar no banco')).toBeHidden();
  await tocar('Guardar o onze', 'Registar no banco');
  await expect(telefone.botao('Começar')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.page.getByTestId('minutos').filter({ hasText: 'Titular' })).toHaveCount(2);

  const daSonia = await outroTelefone('brenn');
  await abrirJogo(daSonia, 'sonia', 'ficha', POR_JOGAR);
  await expect(daSonia.texto('Só o treinador da equipa e os adjuntos registam os jogos.')).toBeVisible();
});

test('a line-up that isn’t saved outlives the app, and is given up only with the coach’s word', async ({
  telefone,
}) => {
  await preparar(telefone, { quem: 'sergio', edicao: 'brenn' });
  await abrirJogo(telefone, 'sergio', 'onze', POR_JOGAR);
  await telefone.botao('Lugar 1, vazio').click();
  await telefone.botao('Alice Fontes').click();
  await expect(telefone.texto('1 de 11 lugares')).toBeVisible();
  // The app goes to the background and the page settles before the restart, because the draft has
  // to be kept on the phone by then.
  await telefone.naFrente(false);
  await sossegar(telefone.page);
  await telefone.reabrir();
  await expect(telefone.texto('1 de 11 lugares')).toBeVisible();
  // Going back asks first. "Continuar aqui" keeps the draft, and "Sair sem guardar" drops it for
  // good: opened anew, the line-up is empty.
  await telefone.voltar();
  await telefone.botao('Continuar aqui').click();
  await telefone.botao('Voltar').click();
  await telefone.botao('Sair sem guardar').click();
  await sossegar(telefone.page);
  await abrirJogo(telefone, 'sergio', 'onze', POR_JOGAR);
  await expect(telefone.texto('0 de 11 lugares')).toBeVisible();
});

test('a line-up that was open before another coach saved a newer one does not take its place', async ({
  telefone: rui,
  outroTelefone,
}) => {
  const sergio = await outroTelefone('brenn');
  const { linhaDe } = await abrirJogo(rui, 'rui', 'onze', DE_HOJE);
  // Both phones have to read the line-up before either saves, so that Sérgio's becomes the older
  // one. His change of captain stays unsaved until Rui is done.
  await abrirJogo(sergio, 'sergio', 'onze', DE_HOJE);
  await sergio.opcao('Alice').click();

  await rui.botao(/^Lara Coutinho, lugar/).click();
  await rui.botao('Rita Galvão').click();
  // Saved, and changed once more after the answer was lost.
  await rui.rede({ falhas: [{ efeito: 'perder', metodo: 'PUT', caminho: '/jogos' }] });
  await rui.botao('Guardar o onze').click();
  await rui.ok('O onze não foi guardado');
  await rui.rede();
  // The server already has Rui's first save, though his phone doesn't know it. The second must not
  // be refused as if somebody else had saved in between.
  await rui.opcao('Diana').click();
  await rui.botao('Guardar o onze').click();
  await expect(rui.botao('Guardado')).toBeVisible();

  await sergio.botao('Guardar o onze').click();
  // Sérgio's save is refused and his screen takes over Rui's line-up, with Rita in and Diana as
  // captain. Choosing Alice again now builds on that, so Rita keeps her place.
  await sergio.ok('outra pessoa guardou outro onze');
  await expect(sergio.botao(/^Rita Galvão, lugar/)).toBeVisible();
  await expect(sergio.opcao('Diana')).toBeChecked();
  expect(await linhaDe('Rita Galvão')).toMatchObject({ titular: true });
  await sergio.opcao('Alice').click();
  await sergio.botao('Guardar o onze').click();
  await expect(sergio.botao('Guardado')).toBeVisible();
  expect([await linhaDe('Alice Fontes'), await linhaDe('Rita Galvão')]).toMatchObject([
    { capitao: true },
    { titular: true },
  ]);
});

test('whoever leaves the team leaves the line-up by name, and one that outlived the app is saved all the same', async ({
  telefone,
}) => {
  const { servico } = telefone;
  // The game gets a date far ahead, so it is still to come on whatever day the tests run.
  await servico.db.run("UPDATE jogos SET data = '2040-05-05' WHERE adversario = ?", [DE_HOJE]);
  await preparar(telefone, { quem: 'rui', edicao: 'brenn' });
  const { id, rui, noServidor, linhaDe } = await abrirJogo(telefone, 'rui', 'onze', DE_HOJE);
  await telefone.opcao('Diana').click();
  await telefone.naFrente(false);
  await sossegar(telefone.page);

  const { jogo, convocatoria } = await noServidor();
  const lara = await linhaDe('Lara Coutinho');
  const joana = await linhaDe('Joana Mourato');
  // The call-up is sent whole, with Joana's state as the one change. She becomes unavailable but
  // stays in the team, while Lara is taken out of it below.
  const atletas = convocatoria.map(({ atleta_id, estado }) => ({
    atleta_id,
    estado: atleta_id === joana?.atleta_id ? 'indisponivel' : estado,
  }));
  await rui.pedir('PUT', `/jogos/${id}/convocatoria`, { atletas });
  // Removing somebody goes by the id of the membership, which is another one than the athlete's.
  const membro = await servico.db.first<{ id: number }>('SELECT id FROM membros WHERE atleta = ?', [
    lara?.atleta_id ?? '',
  ]);
  await rui.pedir('DELETE', `/teams/${jogo.team_id}/members/${membro?.id}`);

  await telefone.reabrir();
  // Of 11 places, Lara's and Joana's are now free, which leaves 9. Lara alone is named as gone,
  // since Joana still belongs to the team.
  await expect(telefone.texto('9 de 11 lugares')).toBeVisible();
  await expect(telefone.texto('Já não está na equipa: Lara Coutinho.')).toBeVisible();
  await telefone.botao('Lugar 11, vazio').click();
  await telefone.botao('Rita Galvão').click();
  await telefone.botao('Guardar o onze').click();
  await expect(telefone.botao('Guardado')).toBeVisible();
  // Diana was captain in the draft alone. Finding her on the server shows that the choice made
  // before the restart was saved with the repaired line-up.
  expect(await linhaDe('Diana Seabra')).toMatchObject({ capitao: true });

  await abrirJogo(telefone, 'rui', 'jogo', DE_HOJE);
  await expect(telefone.texto('Já não está na equipa: Lara Coutinho.')).toBeVisible();
});
