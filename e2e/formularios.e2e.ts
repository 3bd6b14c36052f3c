/*
 * Lets two people, or one person on two devices, change the same record and checks that each
 * change outlives the other's save. Both forms are opened before either is saved, so the later
 * save comes from a form with outdated values, and the result is read back through the API. The
 * last test uses a single phone, ends the app while something is unsaved and looks for the draft
 * afterwards. Network failures are switched on just before the save they concern and lifted before
 * the retry.
 */
import type { EquipaComMembros, Quota } from '@/data/api';
import type { RespostaDoPull } from '@/data/tipos';
import { expect, type Servico, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

/**
 * The query has to find a row: the cast quiets the type checker, but reading id from nothing would
 * throw.
 */
const idDe = async ({ db }: Servico, sql: string) => ((await db.first<{ id: number }>(sql)) as { id: number }).id;

test('two coaches have one match open: the kick-off that one moves outlasts the meeting time that the other types', async ({
  telefone: sergio,
  outroTelefone,
  servico,
}) => {
  const rui = await outroTelefone('brenn');
  sergio.edicao = 'brenn';
  const id = await idDe(
    servico,
    `SELECT j.id FROM jogos j JOIN equipas e ON e.id = j.equipa
     WHERE e.nome = 'Juvenis femininos' AND j.ficha_fechada_em IS NULL ORDER BY j.data DESC`,
  );
  // Both forms open with the old kick-off. Saving one before opening the other would leave nothing
  // outdated to test.
  for (const [telefone, quem] of [[sergio, 'sergio'] as const, [rui, 'rui'] as const]) {
    await telefone.abrirComo(quem, `/jogo?id=${id}`);
    await telefone.botao('Editar').click();
  }
  await rui.campo('HORA').fill('09:05');
  await rui.botao('Guardar').click();
  await expect(rui.texto(' · 09:05 · ')).toBeVisible();

  await sergio.campo(/^CONCENTRAÇÃO/).fill('08:05');
  // The answer to the save is lost, so the second press repeats a change and has to end in the
  // same state.
  await sergio.rede({ falhas: [{ efeito: 'perder', metodo: 'PATCH' }] });
  await sergio.botao('Guardar').click();
  await sergio.ok('Sem ligação ao servidor');
  await sergio.rede();
  await sergio.botao('Guardar').click();
  // This phone never typed 09:05. Seeing it here shows that the save left the other coach's
  // kick-off alone and brought it in.
  await expect(sergio.texto(' · 09:05 · ')).toBeVisible();
  const { jogo } = await (await servico.como('rui')).pedir<{ jogo: object }>('GET', `/jogos/${id}/convocatoria`);
  expect(jogo).toMatchObject({ hora: '09:05', concentracao: '08:05' });
});

test('two in the office have one fee open: the new price stands, and so does the new name', async ({
  telefone: sonia,
  outroTelefone,
  servico,
}) => {
  const jorge = await outroTelefone('brenn');
  sonia.edicao = 'brenn';
  const clube = await idDe(servico, "SELECT id FROM clubes WHERE nome = 'Atlético da Ribeira'");
  // Looks inside the fee being edited and matches the label exactly, so that fields with similar
  // names elsewhere on the page aren't filled.
  const escrever = (telefone: typeof jorge, campo: string, texto: string) =>
    telefone.page.getByTestId('quota-em-edicao').getByRole('textbox', { name: campo, exact: true }).fill(texto);
  for (const [telefone, quem] of [[sonia, 'sonia'] as const, [jorge, 'jorge'] as const]) {
    await telefone.abrirComo(quem, `/secretaria?entidadeId=${clube}`);
    await telefone.botao('Editar Mensalidade').click();
  }
  await escrever(jorge, 'Valor (€)', '30');
  await jorge.botao('Guardar').click();
  await expect(jorge.texto('30,00 € · Mensal')).toBeVisible();
  // This form was opened with the old price. Were the whole form written back, the 30 € saved a
  // moment ago would be undone.
  await escrever(sonia, 'Nome da quota', 'Mensalidade da época');
  await sonia.botao('Guardar').click();
  await expect(sonia.botao('Editar Mensalidade da época')).toBeVisible();
  const { quotas } = await (await servico.como('sonia')).pedir<{ quotas: Quota[] }>(
    'GET',
    `/entidades/${clube}/quotas`,
  );
  // The price typed in euros is stored in cents: 30 becomes 3000.
  expect(quotas).toContainEqual(expect.objectContaining({ nome: 'Mensalidade da época', valor_centimos: 3000 }));
});

test('what a coach corrects without network leaves alone what her tablet and the club have changed', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const tablet = await outroTelefone();
  for (const um of [telefone, tablet]) {
    await um.abrirComo('ana', '/mesociclos');
    await um.botao(/^Fase final/).click();
  }
  const equipa = await idDe(servico, "SELECT id FROM equipas WHERE nome = 'Guarda-redes da formação'");
  // Visited while there is still network, because the team is opened and edited again later
  // without it.
  await telefone.abrir(`/equipa?id=${equipa}`);
  await expect(telefone.botao('Editar equipa')).toBeVisible();
  await telefone.abrir('/mesociclos');
  await telefone.botao(/^Fase final/).click();
  await telefone.rede({ semRede: true });

  const ana = await servico.como('ana');
  // Reads what the server holds, not what either device shows; an answer without blocks counts as
  // an empty list.
  const blocos = async () => (await ana.pedir<RespostaDoPull>('GET', '/sync/pull')).mesociclos ?? [];
  await tablet.page.getByPlaceholder(/^Nome/).fill('Fase decisiva');
  await tablet.botao('Guardar').click();
  await tablet.sincronizar();
  // The tablet's name has to be on the server before the phone edits its older copy, or the two
  // changes wouldn't conflict.
  await expect.poll(blocos).toContainEqual(expect.objectContaining({ nome: 'Fase decisiva' }));
  // The name goes along unchanged; the club is what this request takes away.
  const semClube = { name: 'Guarda-redes da formação', clube_id: null };
  await (await servico.como('jorge')).pedir('PATCH', `/teams/${equipa}`, semClube);

  await telefone.page.getByPlaceholder(/^Foco/).fill('Penáltis');
  await telefone.botao('Guardar').click();
  // "Adicionar" comes back once the block is stored: an app that ends before that has saved nothing yet.
  await expect(telefone.botao('Adicionar')).toBeAttached();
  await telefone.abrir(`/equipa?id=${equipa}`);
  await telefone.botao('Editar equipa').click();
  await telefone.page.getByPlaceholder('Descrição (opcional)').fill('Às 18h');
  await telefone.botao('Guardar equipa').click();
  await expect(telefone.texto('Às 18h')).toBeVisible();

  await telefone.rede();
  await telefone.sincronizar();
  // The description comes from the phone and the missing club from the office, so the late upload
  // may not put the old club back.
  await expect
    .poll(async () => (await ana.pedir<{ team: EquipaComMembros }>('GET', `/teams/${equipa}`)).team)
    .toMatchObject({ description: 'Às 18h', clube_id: null });
  // One block with both changes: the name from the tablet, the focus from the phone.
  await expect.poll(blocos).toContainEqual(expect.objectContaining({ nome: 'Fase decisiva', foco: 'Penáltis' }));
});

test('what a coach had written or set up is there after the app was ended, and leaving it unsaved takes a word', async ({
  telefone,
  servico,
}) => {
  // The athlete's id is built from the account's: account 7 would be self-7.
  const tomas = `self-${(await servico.como('tomas')).id}`;
  // Android ends only an app that has been left.
  const acabar = async () => {
    await telefone.naFrente(false);
    await sossegar(telefone.page);
    await telefone.reabrir();
  };
  await preparar(telefone, { quem: 'ana', edicao: 'orvel' });

  await telefone.abrir(`/atleta?atletaId=${tomas}`);
  const diario = telefone.campo('Acrescentar ao diário…');
  await telefone.separador('Diário').click();
  await diario.fill('Joga bem com os pés');
  await acabar();
  await telefone.separador('Diário').click();
  await expect(diario).toHaveValue('Joga bem com os pés');
  // The answer is lost, and she saves it again the next day.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/notas' }] });
  await telefone.botao('Guardar nota').click();
  await telefone.ok('Sem ligação ao servidor');
  await telefone.rede();
  // Moves the stored note into the past instead of waiting a day. A repeat recognised merely by
  // being recent would now add a second row.
  await servico.db.run("UPDATE notas SET created_at = '2026-01-01T10:00:00.000Z' WHERE texto LIKE 'Joga bem%'");
  await acabar();
  await telefone.separador('Diário').click();
  // Nothing is typed again: the draft has to survive both the failed save and the end of the app.
  await telefone.botao('Guardar nota').click();
  await expect(diario).toHaveValue('');
  // Two saves, one row.
  expect(await servico.db.all("SELECT 1 FROM notas WHERE texto LIKE 'Joga bem%'")).toHaveLength(1);

  await telefone.abrir('/mesociclos');
  await telefone.botao(/^Novo bloco/).click();
  await telefone.page.getByPlaceholder(/^Nome/).fill('Pré-época');
  await telefone.botao('Voltar').click();
  await telefone.botao('Continuar aqui').click();
  await telefone.page.getByRole('heading').first().click();
  // The phone's own Back has to ask the same question as the button on the screen.
  await telefone.voltar();
  await telefone.botao('Sair sem guardar').click();
  await expect(telefone.page).toHaveURL(/localhost:\d+\/$/);
});
