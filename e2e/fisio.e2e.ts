/*
 * Follows physiotherapist Filipa on a simulated phone through plans, notes and messages, and
 * checks on other phones what guardian, athlete and coach may read of them. Two rules run through
 * the tests: what she has typed survives a lost network or a restart, and what she has read
 * disappears once her access ends or can't be confirmed. Links between people are changed through
 * the API or the database while her screen is open, so her phone learns of it from its next
 * request. Network faults hold until they are replaced, or for a set number of requests.
 */
import { expect, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

// A fixed time zone keeps dates on the screens from depending on the machine that runs the tests.
test.use({ timezoneId: 'UTC' });

test('Filipa prescribes a plan with an exercise of her own: Tomás reads how to do it, Ana how much of it, until it is archived', async ({
  telefone: filipa,
  outroTelefone,
}) => {
  await filipa.abrirComo('filipa');
  await filipa.botao(/^Tomás Nogueira/).click();
  const analises = filipa.page.getByTestId('analise').getByRole('heading');
  await expect(analises).toHaveText(['Lateral', 'Frontal', 'Lateral', 'Frontal']);
  await expect(filipa.page.getByTestId('analise').first()).toContainText('130,0 ±2,8');
  await filipa.botao(/^Planos/).click();
  await filipa.botao('Prescrever um plano').click();
  // The plan has no title yet, so this first try must be refused and leave the form open to be
  // completed.
  await filipa.botao('Prescrever').click();
  await filipa.ok('Falta o título');
  await filipa.campo('Título (ex.: Mobilidade de anca)').fill('Saltar outra vez');

  await filipa.opcao('Pliometria').click();
  await filipa.botao(/criar um novo$/).click();
  await filipa.campo('Nome do exercício').fill('Salto a uma perna');
  await filipa.botao('Criar e juntar ao plano').click();
  await filipa.ok('Exercício criado');
  const item = filipa.page.getByRole('group', { name: 'Salto a uma perna' });
  await item.getByLabel('Séries').fill('');
  // Just the sets and minutes are typed. The 10 in "5×10" and the intensity "alta" are what the
  // form starts with for a new exercise.
  await item.getByLabel('Séries').fill('5');
  await item.getByLabel('Tempo (min)').fill('30');
  await item.getByLabel(/^Execução/).fill('Aterra sem barulho.');
  await expect(item.getByRole('radio', { name: 'alta' })).toBeChecked();
  await filipa.botao('Prescrever').click();
  await expect(filipa.texto('• Salto a uma perna — 5×10')).toBeVisible();

  const tomas = await outroTelefone();
  await tomas.abrirComo('tomas', '/meus-treinos');
  await expect(tomas.texto('Aterra sem barulho.')).toBeVisible();

  const ana = await outroTelefone();
  await ana.abrirComo('ana', '/atletas');
  await ana.botao(/^Tomás Nogueira/).click();
  await expect(ana.texto('• Salto a uma perna — 5×10')).toBeVisible();
  // The sample's knee plan has 24 minutes a week.
  await expect(ana.texto(/^Fisio 54\s?min$/)).toBeVisible();
  // Absence is checked after the plan is on the screen. On a page still loading, a count of 0
  // would pass without proving anything.
  await expect(ana.texto('Aterra sem barulho.')).toHaveCount(0);

  await filipa.botao('Arquivar: Saltar outra vez').click();
  await filipa.alerta.getByRole('button', { name: 'Arquivar' }).click();
  await expect(filipa.texto('arquivado')).toHaveCount(2);
  // Ana's and Tomás's phones are reopened to read the plans again. The knee plan is awaited first,
  // so the missing exercise means that it was archived and not that the list is still empty.
  await ana.reabrir();
  await expect(ana.texto('Recuperação do joelho')).toBeVisible();
  await expect(ana.texto('Salto a uma perna')).toHaveCount(0);
  await tomas.reabrir();
  await expect(tomas.texto('Recuperação do joelho')).toBeVisible();
  await expect(tomas.texto('Salto a uma perna')).toHaveCount(0);
});

test('Helena links Filipa by her code, reads the summary of a note and nothing else of it, and takes the record off her screen', async ({
  telefone: helena,
  outroTelefone,
  servico,
}) => {
  const { codigo } = (await servico.db.first<{ codigo: string }>(
    "SELECT codigo FROM contas WHERE nome LIKE 'Filipa%'",
  )) ?? {
    codigo: '',
  };
  // Other requests still waiting are removed, so the one "Aceitar" that Filipa finds belongs to
  // Helena.
  await servico.db.run("DELETE FROM vinculos WHERE estado = 'pendente'");
  await helena.abrirComo('helena');
  await helena.botao(/^Quem está conectado/).click();
  // The code is typed in small letters with spaces around it, and must be recognised all the same.
  await helena.campo('Código do fisioterapeuta').fill(` ${codigo.toLowerCase()} `);
  await helena.botao('Ligar fisioterapeuta').click();
  await helena.ok('Pedido enviado');

  const filipa = await outroTelefone();
  await filipa.abrirComo('filipa');
  await filipa.botao('Aceitar').click();
  await filipa.botao(/^Inês Carvalhal/).click();
  // One note has two parts: this text stays with Filipa, and the summary below goes to the
  // guardian. The two share no word, so finding "Valgo" on Helena's phone would mean that the
  // private part got out.
  await filipa.campo('Só tu vês').fill('Valgo dinâmico à esquerda.');
  await filipa.campo(/^Resumo para o encarregado/).fill('Está a crescer depressa.');
  await filipa.botao('Guardar nota').click();
  await expect(filipa.texto('Partilhado com o encarregado')).toBeVisible();
  await expect(filipa.campo('Só tu vês')).toHaveValue('');

  await helena.reabrir();
  await expect(helena.texto('Está a crescer depressa.')).toBeVisible();
  await expect(helena.texto('Valgo')).toHaveCount(0);
  await filipa.botao(/^Apagar nota: Valgo/).click();
  await filipa.alerta.getByRole('button', { name: 'Eliminar' }).click();
  await expect(filipa.texto('Está a crescer depressa.')).toHaveCount(0);
  await helena.reabrir();
  // The button shows that Helena's page has loaded and that the link still exists. The summary is
  // gone because its note was deleted, not because access ended.
  await expect(helena.botao('Retirar: Filipa Andrade')).toBeVisible();
  await expect(helena.texto('Está a crescer depressa.')).toHaveCount(0);
  await helena.botao('Retirar: Filipa Andrade').click();
  await helena.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(helena.botao('Retirar: Filipa Andrade')).toHaveCount(0);

  // Filipa's screen was open before the withdrawal and still shows the record. The refused save is
  // what tells her phone, which then has to clear the record, down to the height of 156 cm.
  await filipa.campo('Só tu vês').fill('Outra nota');
  await filipa.botao('Guardar nota').click();
  await filipa.ok('Não tens acesso a isto.');
  await expect(filipa.texto(/o acesso pode ter sido retirado/)).toBeVisible();
  await expect(filipa.texto('156 cm')).toHaveCount(0);
});

test("a closed screen remembers no plan, and a withdrawn physiotherapist's screen empties", async ({
  telefone,
  servico,
}) => {
  await telefone.abrirComo('filipa');
  await telefone.botao(/^Tomás Nogueira/).click();
  await telefone.botao(/^Planos/).click();
  await expect(telefone.texto('Recuperação do joelho')).toBeVisible();
  await telefone.voltar();
  // Three seconds of delay open a gap in which the screen is drawn but its plans haven't arrived.
  // A plan shown in that gap would come from memory.
  await telefone.rede({ atrasoMs: 3000 });
  await telefone.botao(/^Planos/).click();
  await expect(telefone.botao('Prescrever um plano')).toBeVisible();
  await expect(telefone.texto('Recuperação do joelho')).toHaveCount(0);
  await expect(telefone.texto('Recuperação do joelho')).toBeVisible();

  await telefone.rede({ semRede: true });
  await telefone.botao('Prescrever um plano').click();
  await telefone.campo('Título (ex.: Mobilidade de anca)').fill('Core');
  await telefone.opcao('Força').click();
  await telefone.botao('Prancha').click();
  await telefone.botao('Prescrever').click();
  // Without a network nothing is known about her access, so the plans already read and the form
  // both stay.
  await telefone.ok('Sem ligação ao servidor.');
  await expect(telefone.texto('Recuperação do joelho')).toBeVisible();
  await telefone.rede();

  const olga = await servico.como('olga');
  const { fisios } = await olga.pedir<{ fisios: { id: number }[] }>('GET', '/guardian/fisios');
  // Olga withdraws the first physiotherapist on her list through the API, without Filipa's phone
  // being told. The next "Prescrever" is refused, and unlike a lost network that has to remove the
  // form and the plans.
  await olga.pedir('POST', `/guardian/fisios/${fisios[0]?.id}/retirar`);
  await telefone.botao('Prescrever').click();
  await telefone.ok('Não tens acesso a isto.');
  await expect(telefone.botao('Prescrever')).toHaveCount(0);
  await expect(telefone.texto('Recuperação do joelho')).toHaveCount(0);
});

test('a note that finds no network stays before her eyes, also when the record no longer opens', async ({
  telefone,
}) => {
  // The first sync reloads what is on show: it has to be over before the network fails.
  await preparar(telefone, { quem: 'filipa', edicao: 'orvel' });
  await telefone.botao(/^Tomás Nogueira/).click();
  await telefone.campo('Só tu vês').fill('Dor ao saltar.');
  await telefone.rede({ semRede: true });
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Sem ligação ao servidor.');
  await telefone.botao(/^Planos/).click();
  await expect(telefone.texto('Não foi possível carregar.')).toBeVisible();
  // Going back loads the record again, which fails without a network. The field for the note has
  // to be there even so, with its text, and from that same screen the note is saved once the
  // network returns.
  await telefone.voltar();
  await expect(telefone.texto('Não foi possível abrir a ficha.')).toBeVisible();
  await expect(telefone.campo('Só tu vês')).toHaveValue('Dor ao saltar.');

  await telefone.rede();
  await telefone.botao('Guardar nota').click();
  await expect(telefone.botao('Apagar nota: Dor ao saltar.')).toBeVisible();
  await expect(telefone.campo('Só tu vês')).toHaveValue('');
});

test('Filipa, removed while her phone has no network, reads nothing more of Tomás; what she was writing stays', async ({
  telefone: filipa,
  servico,
}) => {
  const mensagens = filipa.page.getByTestId('mensagem');
  const escrever = filipa.page.getByPlaceholder('Escreve uma mensagem…');
  // Sends the app to the background and back, which makes it ask again whether what it shows may
  // still be read.
  const voltarAoTelefone = () => filipa.naFrente(false).then(() => filipa.naFrente(true));
  await preparar(filipa, { quem: 'filipa', edicao: 'orvel' });
  await filipa.botao(/^Tomás Nogueira/).click();
  await filipa.campo('Só tu vês').fill('Dor ao saltar.');
  await filipa.botao(/^Conversar com o encarregado/).click();
  // Waiting for messages first matters, because the check for none further down would otherwise
  // pass on a conversation that never loaded.
  await expect(mensagens).not.toHaveCount(0);
  await escrever.fill('Como está hoje?');
  await filipa.rede({ semRede: true });
  await voltarAoTelefone();
  // Without a network the phone can't confirm that she may still read, so it hides the messages.
  // Her own unsent text isn't part of that and is still there after "Tentar de novo".
  await expect(mensagens).toHaveCount(0);
  await filipa.rede();
  await filipa.botao('Tentar de novo').click();
  await expect(mensagens).not.toHaveCount(0);
  await expect(escrever).toHaveValue('Como está hoje?');

  await filipa.rede({ semRede: true });
  const olga = await servico.como('olga');
  const { fisios } = await olga.pedir<{ fisios: { id: number }[] }>('GET', '/guardian/fisios');
  // The withdrawal happens while her phone is offline, so no refusal can reach it. Going back must
  // still show none of the record, neither height, findings nor posture, but keep the note she was
  // writing.
  await olga.pedir('POST', `/guardian/fisios/${fisios[0]?.id}/retirar`);
  await filipa.voltar();
  await expect(filipa.texto('Não foi possível abrir a ficha.')).toBeVisible();
  await expect(filipa.texto(/184 cm|tendão rotuliano|POSTURA/)).toHaveCount(0);
  await expect(filipa.campo('Só tu vês')).toHaveValue('Dor ao saltar.');
});

test('a plan, a note and a message that Filipa sends again, because only the answer was lost, are there once, as she corrected them', async ({
  telefone: filipa,
}) => {
  // With vezes at 1 the fault hits the first matching request and is then used up. The second try
  // gets through without a reset of the network.
  const perder = (caminho: string) =>
    filipa.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho, vezes: 1 }] });
  // Presses the button, loses the answer, lets the caller correct the form and presses again. The
  // server has stored the first version by then, so the second press has to change it and not add
  // another.
  const duasVezes = async (botao: string, caminho: string, corrigir = async () => {}) => {
    await perder(caminho);
    await filipa.botao(botao).click();
    await filipa.ok('Sem ligação ao servidor');
    await corrigir();
    await filipa.botao(botao).click();
  };
  await preparar(filipa, { quem: 'filipa', edicao: 'orvel' });
  await filipa.botao(/^Tomás Nogueira/).click();
  await filipa.campo('Só tu vês').fill('Já salta.');
  await duasVezes('Guardar nota', '/fisio/notas', async () => {
    await filipa.campo('Só tu vês').fill('Já salta bem.');
    await sossegar(filipa.page);
    // Android ends the app.
    await filipa.reabrir();
    await expect(filipa.campo('Só tu vês')).toHaveValue('Já salta bem.');
  });
  await expect(filipa.campo('Só tu vês')).toHaveValue('');
  // The pattern fits both "Já salta." and "Já salta bem.", so a duplicate would count as two. The
  // exact label below then shows that the corrected text is the one that remained, even though the
  // app was restarted between the tries.
  await expect(filipa.botao(/^Apagar nota: Já salta/)).toHaveCount(1);
  await expect(filipa.botao('Apagar nota: Já salta bem.')).toBeVisible();

  await filipa.botao(/^Planos/).click();
  await filipa.botao('Prescrever um plano').click();
  await filipa.campo('Título (ex.: Mobilidade de anca)').fill('Core');
  await filipa.opcao('Força').click();
  await filipa.botao('Prancha').click();
  await duasVezes('Prescrever', '/fisio/planos', () =>
    filipa.campo('Título (ex.: Mobilidade de anca)').fill('Core e anca'),
  );
  await expect(filipa.botao('Prescrever um plano')).toBeVisible();
  // It works the same way for the plan: "Core" and "Core e anca" would both match, and one is
  // expected.
  await expect(filipa.botao(/^Arquivar: Core/)).toHaveCount(1);
  await expect(filipa.botao('Arquivar: Core e anca')).toBeVisible();

  await filipa.voltar();
  await filipa.botao(/^Conversar com o encarregado/).click();
  await filipa.page.getByPlaceholder('Escreve uma mensagem…').fill('Ok');
  await perder('/atletas/');
  // "Enviar" is tapped once. The message must still leave the field and be in the conversation one
  // time, without a second tap after the lost answer. The exact match keeps out messages that
  // merely contain "ok".
  await filipa.botao('Enviar').click();
  await filipa.ok('Sem ligação ao servidor');
  await expect(filipa.page.getByPlaceholder('Escreve uma mensagem…')).toHaveValue('');
  await expect(filipa.page.getByTestId('mensagem').getByText('Ok', { exact: true })).toHaveCount(1);
});

test('a note and a plan that Filipa hasn’t finished outlive the app, until she gives them up or may read Tomás no more', async ({
  telefone: filipa,
  servico,
}) => {
  // A locator looks for its element at each use, so this one still works after the app has been
  // reopened.
  const titulo = filipa.campo('Título (ex.: Mobilidade de anca)');
  const sair = async (resposta: string) => {
    await filipa.botao('Voltar').click();
    await filipa.alerta.getByRole('button', { name: resposta }).click();
  };
  await preparar(filipa, { quem: 'filipa', edicao: 'orvel' });
  await filipa.botao(/^Tomás Nogueira/).click();
  await filipa.campo('Só tu vês').fill('Dor ao saltar.');
  await filipa.botao(/^Planos/).click();
  await filipa.botao('Prescrever um plano').click();
  await titulo.fill('Core');
  await filipa.opcao('Força').click();
  await filipa.botao('Prancha').click();
  await sossegar(filipa.page);
  await filipa.reabrir();
  // The app comes back on the form itself, with the title and the exercise that were never saved.
  await expect(titulo).toHaveValue('Core');
  await expect(filipa.page.getByRole('group', { name: 'Prancha' })).toBeVisible();
  await sair('Continuar aqui');
  await sair('Sair sem guardar');

  await filipa.botao(/^Tomás Nogueira/).click();
  // Giving up the plan drops the plan's draft alone: the note begun before it is a draft of its
  // own and is still there.
  await expect(filipa.campo('Só tu vês')).toHaveValue('Dor ao saltar.');
  await filipa.botao(/^Planos/).click();
  await expect(filipa.botao('Prescrever um plano')).toBeVisible();
  await filipa.abrir();
  const tomas = filipa.botao(/^Tomás Nogueira/);
  await expect(tomas).toBeVisible();
  // While she may not read him, her phone's list of athletes takes the draft away.
  for (const estado of ['retirado', 'aceite']) {
    // The condition covers both states, so the first round turns the accepted links into withdrawn
    // ones and the second turns them back.
    await servico.db.run("UPDATE vinculos SET estado = ? WHERE estado IN ('aceite', 'retirado')", [estado]);
    await filipa.reabrir();
    // In the first round Tomás must be missing from the list, and in the second he is there again.
    await expect(tomas).toBeVisible({ visible: estado === 'aceite' });
    await sossegar(filipa.page);
  }
  await tomas.click();
  // Access is back, but the draft isn't: it was removed in the round without access, and restoring
  // the link doesn't bring it back.
  await expect(filipa.campo('Só tu vês')).toHaveValue('');
});
