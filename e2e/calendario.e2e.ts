import type { Assignment, RespostaDoPull } from '@/data/tipos';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const PREMIR = { delay: 900 };
const dia = ({ page }: Telefone, nome: string) => page.getByRole('group', { name: nome, exact: true });
/** A day's buttons, but for the short one with its date. */
const linhas = (telefone: Telefone, nome: string) =>
  dia(telefone, nome).getByRole('button').filter({ hasText: /.{8}/ });
const contagens = ({ page }: Telefone) => page.getByTestId('contagem');

/** Makes it that day at noon on the phone. */
const acertar = (telefone: Telefone, data: string) => telefone.relogio(Date.parse(`${data}T12:00`) - Date.now());

async function treinosDaAna(servico: Servico) {
  const ana = await servico.como('ana');
  return (await ana.pedir<{ assignments: Assignment[] }>('GET', '/coach/assignments')).assignments;
}

/** Ana gives "Saltos" to the team of Tomás and Inês. */
async function darSaltos(servico: Servico, scheduled_for: string) {
  const equipa = (await treinosDaAna(servico)).find((a) => a.team)?.team_id;
  const treino = { title: 'Saltos', scheduled_for, client_op_id: 'saltos' };
  await (await servico.como('ana')).pedir('POST', `/teams/${equipa}/assign`, treino);
  return (await treinosDaAna(servico)).filter(({ title }) => title === 'Saltos');
}

test('a new phone schedules and assigns from a day without network, and the session has its exercises named', async ({
  telefone,
  page,
}) => {
  await acertar(telefone, '2040-03-06');
  await telefone.abrirComo('ana', '/calendario');
  await expect(telefone.titulo('5–11 março 2040')).toBeVisible();
  await telefone.botao('Periodização →').click();
  await expect(telefone.botao(/^Primeira volta/)).toBeVisible();
  await telefone.rede({ semRede: true });
  await telefone.voltar();

  await dia(telefone, 'Qui 8').getByText('+ agendar / atribuir').click();
  await telefone.opcao(/^Agendar sessão/).click();
  await telefone.botao('Continuar').click();
  await page.getByRole('searchbox').fill(' QUEDA lat');
  await expect(page.getByRole('radiogroup', { name: 'Escolhe o plano' }).getByRole('radio')).toHaveCount(1);
  await telefone.opcao(/^Correção da queda lateral/).click();
  await telefone.botao('Continuar').dblclick();
  await expect(linhas(telefone, 'Qui 8')).toHaveText(['Correção da queda lateral']);

  // The chosen day keeps its lines when the months move on without it.
  await telefone.opcao('Mês').click();
  await telefone.opcao(/^Qui, 8 março/).click();
  await telefone.botao('Mês seguinte').click();
  await expect(telefone.titulo('Abril 2040')).toBeVisible();
  await expect(telefone.titulo('QUI, 8 MARÇO')).toBeVisible();
  await telefone.botao('Correção da queda lateral').click();
  await telefone.botao('Abrir').click();
  await expect(page.getByRole('group', { name: /^1 · / })).toHaveAccessibleName(/^1 · \p{Lu}\p{Ll}/u);
  await telefone.voltar();
  await telefone.botao('Correção da queda lateral').click();
  await telefone.botao('Remover').click();
  await telefone.botao('Eliminar').click();
  await expect(telefone.texto('Sem eventos neste dia.')).toBeVisible();

  await telefone.botao('Agendar ou atribuir neste dia').click();
  await expect(telefone.titulo('Novo em Qui, 8 março')).toBeVisible();
  await telefone.opcao(/^Atribuir treino/).click();
  await telefone.opcao(/^Força e reação em casa/).click();
  await telefone.botao('Continuar para atribuir').click();
  await telefone.opcao('Tomás Nogueira').click();
  await page.getByTestId('atribuir').getByRole('button', { name: 'Atribuir', exact: true }).click();
  await telefone.ok('Treino atribuído');
  await telefone.voltar();
  await expect(telefone.titulo('QUI, 8 MARÇO')).toBeVisible();
  await expect(telefone.botao('Força e reação em casa · por sincronizar')).toBeVisible();
  await telefone.rede();
  await expect(telefone.botao('Força e reação em casa · 0/1 feito')).toBeVisible();
});

test('left open overnight, plan, calendar and measurement propose the new day', async ({ telefone, page }) => {
  const ecras = ['/sessao-plano?id=plano-1', '/calendario'];
  for (const ecra of ecras) {
    await telefone.relogio(0);
    await telefone.abrirComo('ana', ecra);
    await acertar(telefone, '2027-03-07');
    await telefone.naFrente(true);
    if (ecra === '/calendario') {
      await expect(telefone.titulo(/^1–\W?7 março/)).toBeVisible();
    } else {
      await telefone.botao('Atribuir').click();
      await expect(page.getByRole('group', { name: 'Dia' })).toContainText('07');
    }
    await acertar(telefone, '2027-03-08');
    await telefone.naFrente(true);
    if (ecra === '/calendario') await expect(telefone.titulo(/^8–\W?14 março/)).toBeVisible();
    else await expect(page.getByRole('group', { name: 'Dia' })).toContainText('08');
  }

  await telefone.abrirComo('helena');
  await telefone.botao(/^Peso e altura/).click();
  await telefone.botao('Registar nova medição').click();
  await acertar(telefone, '2027-03-09');
  await telefone.naFrente(true);
  await expect(telefone.campo('aaaa-mm-dd')).toHaveValue('2027-03-09');
});

test('she moves what a team has not done into the next year; without network the sheet stays', async ({
  telefone,
  servico,
}) => {
  const [feito] = await darSaltos(servico, '2040-12-31');
  await (await servico.como('ana')).pedir('PATCH', `/assignments/${feito?.id}/complete`);
  await acertar(telefone, '2040-12-31');
  await telefone.abrirComo('ana', '/calendario');
  await telefone.botao('Saltos · 1/2 feito').click(PREMIR);
  await expect(telefone.texto('Treino específico de sábado · 1 por mover · de Seg 31')).toBeVisible();
  await dia(telefone, 'Ano').getByText('▲').click();
  await expect(dia(telefone, 'Ano')).toContainText('2042');
  await dia(telefone, 'Ano').getByText('▼').click();

  await telefone.rede({ semRede: true });
  await telefone.botao('Mover').click();
  await telefone.ok('Não foi possível reagendar');
  await telefone.rede();
  await telefone.botao('Mover').click();
  await telefone.ok('1 atribuição movida para Ter 1.');
  await expect(linhas(telefone, 'Ter 1')).toHaveText(['Saltos · 0/1 feito']);
  await telefone.botao('Saltos · 1/1 feito').click(PREMIR);
  await telefone.ok('Nada por mover');

  // Only the reply is lost: the calendar shows where the training is now.
  await telefone.botao('Saltos · 0/1 feito').click(PREMIR);
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/coach' }] });
  await telefone.botao('Mover').click();
  await telefone.ok('Não foi possível reagendar');
  await telefone.voltar();
  await expect(linhas(telefone, 'Qua 2')).toHaveText(['Saltos · 0/1 feito']);
});

test('a match leads to its team, and nothing of the server is kept for the next opening', async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana');
  await telefone.botao(/^Calendário/).click();
  const jogo = telefone.botao('✈ União do Vale · Guarda-redes da formação · 21:00');
  await jogo.click();
  await expect(page).toHaveURL(/jogos\?id=\d+&name=Guarda-redes/);
  await telefone.rede({ semRede: true });
  await telefone.voltar();
  await expect(jogo).toBeVisible();
  await telefone.voltar();
  await telefone.botao(/^Calendário/).click();
  await expect(telefone.texto('Jogo aéreo e decisão')).toBeVisible();
  const faltam = telefone.texto('podem faltar jogos e treinos atribuídos');
  await expect(faltam).toBeVisible();
  await expect(jogo).toBeHidden();
  await telefone.rede();
  await expect(jogo).toBeVisible();
  await expect(faltam).toBeHidden();
});

test('a training deleted without network stays gone from follow-up and calendar, and then from the server', async ({
  telefone,
  servico,
}) => {
  await darSaltos(servico, '2040-03-06');
  await acertar(telefone, '2040-03-06');
  await telefone.abrirComo('ana', '/calendario');
  const grupo = telefone.botao('Saltos · 0/2 feito');
  await expect(grupo).toBeVisible();
  await telefone.recebeu();
  await telefone.rede({ semRede: true });
  await grupo.click();
  await expect(telefone.texto('ainda não há atribuições guardadas')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(contagens(telefone)).toHaveText(['3fizeram', '6pendentes', '9total']);
  await expect(telefone.texto('Validado por ti')).toHaveCount(2);
  await expect(telefone.texto('Reportou · aguarda validação')).toHaveCount(1);

  await telefone.rede({ semRede: true });
  await telefone.botao(/^Apagar Tomás.* · Saltos · 06\/03 · Treino específico de sábado$/).click();
  await expect(telefone.alerta).toContainText('Apagar "Saltos" de Tomás Nogueira?');
  await telefone.botao('Apagar').click();
  await expect(contagens(telefone).last()).toHaveText('8total');
  await telefone.voltar();
  await telefone.botao('Saltos · 0/1 feito').click();
  await expect(telefone.titulo('Acompanhar')).toBeVisible();
  await telefone.reabrir();
  await expect(contagens(telefone).last()).toHaveText('8total');

  // The list arrives while the deletion still doesn't: it has one training more done, and the deleted one.
  const [, outro] = (await treinosDaAna(servico)).filter(({ title }) => title === 'Cruzamentos e jogo aéreo');
  await (await servico.como('ana')).pedir('PATCH', `/assignments/${outro?.id}/complete`);
  await telefone.rede({ falhas: [{ efeito: 'cortar', metodo: 'DELETE' }] });
  await telefone.reabrir();
  await expect(contagens(telefone)).toHaveText(['4fizeram', '4pendentes', '8total']);
  expect(await treinosDaAna(servico)).toHaveLength(9);
  await telefone.rede();
  await telefone.sincronizar();
  await expect.poll(() => treinosDaAna(servico)).toHaveLength(8);
});

test('a training given without network waits in follow-up, and one that is refused later is told with its athlete', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/acompanhar');
  await expect(contagens(telefone).last()).toHaveText('7total');
  await telefone.abrir('/sessao-plano?id=plano-3');
  await telefone.botao('Atribuir').click();
  await expect(telefone.opcao('Tomás Nogueira')).toBeVisible();
  await telefone.rede({ semRede: true });
  const painel = page.getByTestId('atribuir');
  async function dar(modo: string, quem: string, diz: string) {
    if (!(await painel.isVisible())) await telefone.botao('Atribuir').click();
    await telefone.opcao(modo).click();
    await telefone.opcao(quem).click();
    await painel.getByRole('button', { name: 'Atribuir', exact: true }).click();
    await telefone.ok(diz);
  }
  await dar('Um atleta', 'Tomás Nogueira', 'Treino atribuído');
  await dar('Uma equipa', 'Treino específico de sábado', 'assim que houver rede');
  await telefone.abrir('/acompanhar');
  await expect(telefone.texto('Por sincronizar')).toHaveCount(2);
  await expect(contagens(telefone).last()).toHaveText('9total');
  await telefone.botao(/^Apagar Treino específico de sábado · Correção/).click();
  await telefone.botao('Apagar').click();
  await expect(contagens(telefone).last()).toHaveText('8total');

  // He ends the link before her phone is back.
  const tomas = await servico.como('tomas');
  await servico.db.run("UPDATE ligacoes SET estado = 'terminada' WHERE atleta = ?", [tomas.id]);
  await telefone.rede();
  await telefone.sincronizar();
  await telefone.ok('"Correção da queda lateral" não chegou a Tomás Nogueira');
  await expect(telefone.texto('Por sincronizar')).toHaveCount(0);
  await telefone.reabrir();
  await expect(contagens(telefone).first()).toBeVisible();
  await expect(telefone.alerta).toBeHidden();
  expect((await treinosDaAna(servico)).filter(({ title }) => title.startsWith('Correção'))).toEqual([]);
});

test('blocks are kept without network, show in the calendar and reach her second phone', async ({
  telefone,
  outroTelefone,
  servico,
  page,
}) => {
  await acertar(telefone, '2040-03-05');
  await telefone.abrirComo('ana', '/calendario');
  await telefone.botao('Periodização →').click();
  await expect(telefone.botao(/^Fase final/)).toBeVisible();
  await telefone.rede({ semRede: true });
  const nome = page.getByPlaceholder(/^Nome/);
  const mesDoFim = dia(telefone, 'Fim').getByRole('group', { name: 'Mês' });

  await telefone.botao('Novo bloco (mesociclo)').click();
  await nome.fill('  ');
  await telefone.botao('Adicionar').click();
  await telefone.ok('Falta o nome');
  await nome.fill(' Taça ');
  await mesDoFim.getByText('▼').click();
  await telefone.botao('Adicionar').click();
  await telefone.ok('Datas inválidas');
  await mesDoFim.getByText('▲').click();
  await telefone.botao('Adicionar').click();
  await telefone.botao('Taça 05/03 → 01/04 4 SEM').click();
  await page.getByPlaceholder(/^Foco/).fill('Penáltis');
  await telefone.botao('Guardar').click();

  await telefone.botao(/^Fase final/).click();
  await nome.fill('Por guardar');
  // Another tap on the same block changes nothing, and the other two ways out ask.
  await telefone.botao(/^Fase final/).click();
  for (const saida of [/^Taça/, 'Voltar']) {
    await telefone.botao(saida).click();
    await telefone.alerta.getByRole('button', { name: 'Continuar aqui' }).click();
    await expect(nome).toHaveValue('Por guardar');
  }
  await telefone.botao(/^Fase final/).click(PREMIR);
  await telefone.botao('Remover').click();
  await expect(nome).toHaveValue('');
  await telefone.voltar();
  const noCalendario = telefone.texto('Penáltis').filter({ visible: true });
  await expect(noCalendario).toBeVisible();
  await telefone.botao('Semana anterior').click();
  await expect(noCalendario).toBeHidden();

  await telefone.rede();
  await telefone.botao('Periodização →').click();
  const ana = await servico.como('ana');
  const noServidor = async () =>
    (await ana.pedir<RespostaDoPull>('GET', '/sync/pull')).mesociclos?.map(({ nome }) => nome).sort();
  await expect.poll(noServidor).toEqual(['Preparação geral', 'Primeira volta', 'Taça']);
  const outro = await outroTelefone();
  await outro.abrirComo('ana', '/mesociclos');
  await expect(outro.botao(/SEM$/)).toHaveText([/^Preparação geral/, /^Primeira volta/, /^TaçaPenáltis/]);

  // Removed there while it is in the form here: saving says so, and keeps what was typed.
  await telefone.botao(/^Taça/).click();
  await outro.botao(/^Taça/).click(PREMIR);
  await outro.botao('Remover').click();
  await expect(async () => {
    for (const um of [outro, telefone]) await um.sincronizar();
    await expect(telefone.botao(/^Taça/)).toBeHidden({ timeout: 1000 });
  }).toPass();
  await telefone.botao('Guardar').click();
  await telefone.ok('removido noutro telemóvel');
  await expect(nome).toHaveValue('Taça');
});
