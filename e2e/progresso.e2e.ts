import { addDays } from '@/data/dias';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

// The sample's days are counted on the server's calendar.
test.use({ timezoneId: 'UTC' });

const sessoes = (telefone: Telefone) => telefone.page.getByTestId('sessao-do-drill');
const resumo = (telefone: Telefone) => telefone.page.getByTestId('resumo-da-evolucao');
const NOTA_DO_ESTIRAO = 'A zona marcada foi uma fase de crescimento rápido';

/** Records heights from another phone of the athlete, in this order: days ago and centimetres. */
async function medir(servico: Servico, quem: string, alturas: [number, number][]): Promise<void> {
  const atleta = await servico.como(quem);
  const measurements = alturas.map(([dias, valor], i) => ({
    id: `altura-${dias}-${valor}`,
    atleta_id: `self-${atleta.id}`,
    tipo: 'altura',
    valor,
    medido_em: addDays(new Date().toISOString(), -dias),
    createdAt: new Date(Date.now() + i).toISOString(),
  }));
  await atleta.pedir('POST', '/sync/push', { measurements });
}

async function abrirDrill(telefone: Telefone, atleta: string, drill: RegExp): Promise<void> {
  await telefone
    .botao(new RegExp(`^${atleta}`))
    .first()
    .click();
  await telefone.separador('Desempenho').click();
  await telefone.botao(drill).click();
  await expect(telefone.texto(`evolução · ${atleta}`)).toBeVisible();
}

test('without network Ana follows a drill of Tomás by period, level and speed, and finds his spurt', async ({
  telefone,
}) => {
  await telefone.abrirComo('ana', '/atletas');
  await expect(telefone.texto('Tomás Nogueira')).toBeVisible();
  await telefone.rede({ semRede: true });
  await abrirDrill(telefone, 'Tomás Nogueira', /^Reação simples/);
  await expect(telefone.opcao('5 tentativas')).toBeChecked();
  await expect(telefone.opcao('3M')).toBeChecked();
  await expect(telefone.texto(/^Comparas dentro do mesmo nível — /)).toBeVisible();
  await expect(sessoes(telefone)).toHaveCount(13);
  await expect(telefone.texto(NOTA_DO_ESTIRAO)).toHaveCount(0);

  await telefone.opcao('Tudo').click();
  await expect(telefone.texto(NOTA_DO_ESTIRAO)).toBeVisible();
  // The band spans the fourth to the seventh of 23 results.
  const banda = telefone.page.getByTestId('curva-do-drill').locator('rect');
  expect(Number(await banda.getAttribute('x'))).toBeCloseTo(40.6, 1);
  expect(Number(await banda.getAttribute('width'))).toBeCloseTo(41.6, 1);

  await telefone.opcao('10 tentativas').click();
  await expect(resumo(telefone)).toHaveText('309 msMelhor313 msMédia312 msÚltimaMenor é melhor.');
  await expect(sessoes(telefone)).toHaveText([/^\d\d\/\d\d312\sms$/, /309\smsrecorde$/, /318\sms$/]);
  await telefone.opcao('Semana').click();
  await expect(telefone.texto('Ainda não há registos deste drill neste período.')).toBeVisible();

  await telefone.voltar();
  await telefone.botao(/· Iniciante/).click();
  await expect(telefone.opcao('3')).toBeChecked();
  await telefone.opcao('6').click();
  await expect(resumo(telefone)).toHaveText('5750Melhor5250Média5750Última');
  await telefone.opcao('Base').click();
  await expect(telefone.opcao('6')).toHaveCount(0);
  await telefone.opcao('15d').click();
  await expect(telefone.texto('Só um registo')).toBeVisible();
  await expect(sessoes(telefone)).toHaveText([/2875recorde$/]);
});

test("a spurt shows to the athlete's coach, and not to one who may only read her", async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  await medir(servico, 'matilde', [[2, 168]]);
  await telefone.abrirComo('ana', '/atletas');
  await abrirDrill(telefone, 'Matilde Sequeira', /^Reação simples/);
  await expect(resumo(telefone)).toBeVisible();
  await expect(telefone.texto(/^crescimento$/).or(telefone.texto(NOTA_DO_ESTIRAO))).toHaveCount(0);

  const rui = await outroTelefone('brenn');
  await rui.abrirComo('rui', '/atletas');
  await abrirDrill(rui, 'Matilde Sequeira', /^Reação simples/);
  await expect(rui.texto(NOTA_DO_ESTIRAO)).toBeVisible();
});

test('Tomás sees his progress and what his coach said; neither a corrected height nor half a centimetre is a spurt', async ({
  telefone,
  servico,
  page,
}) => {
  await medir(servico, 'tomas', [
    [1, 194],
    [1, 184],
    [0, 184.5],
  ]);
  await telefone.abrirComo('tomas');
  await telefone.botao(/^Progresso/).click();
  await expect(page.getByTestId('resumo-do-progresso')).toContainText('72sessões');
  // His last drill was more than a week ago.
  await expect(page.getByTestId('resumo-do-progresso')).toContainText('0dias seguidos');
  await expect(page.getByTestId('resultado-recente')).toHaveCount(15);
  await expect(telefone.texto('ExcelenteImpulsão vertical')).toBeVisible();
  await expect(telefone.texto(/^“.+”$/)).toBeVisible();
  await expect(telefone.titulo('Estás a crescer depressa')).toHaveCount(0);

  await medir(servico, 'tomas', [[0, 188]]);
  await telefone.botao(/^Reação simples 26 sessões/).click();
  await expect(telefone.texto('a tua evolução').last()).toBeVisible();
  await telefone.voltar();
  await expect(telefone.titulo('Estás a crescer depressa')).toBeVisible();

  await telefone.rede({ semRede: true });
  await telefone.reabrir();
  await expect(telefone.titulo('As tuas melhores marcas')).toBeVisible();
  await expect(telefone.titulo('Do teu treinador')).toHaveCount(0);
});

test("Matilde's level outlasts the network, a drill makes today count, and a match or a routine lifts it", async ({
  telefone,
  servico,
}) => {
  telefone.edicao = 'quiro';
  await telefone.responde({ ritmo: 0.05 });
  await telefone.abrirComo('matilde');
  const cartao = telefone.botao('O meu nível');
  await expect(cartao).toHaveText('Nível 3325 min com bola4dias seguidosAinda não treinaste hoje.');
  // Her own profile comes with the first sync.
  await telefone.recebeu();

  await telefone.rede({ semRede: true });
  await telefone.botao(/^Treina/).click();
  await telefone.botao(/^Reação simples/).click();
  await telefone.opcao('3').click();
  await telefone.botao('Começar').click();
  await telefone.reagirTresVezes();
  await expect(telefone.texto('Registado no Top 100')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.botao('Repetir')).toHaveCount(0);
  await telefone.voltar();
  await expect(cartao).toHaveText('Nível 3325 min com bola5dias seguidosHoje já contou.');
  await telefone.reabrir();
  await cartao.click();
  await expect(telefone.texto('faltam 35 min para o nível 4')).toBeVisible();
  await expect(telefone.texto('Hoje já contou. · melhor série: 7 dias')).toBeVisible();
  await expect(telefone.texto('Conquistas · 3/6')).toBeVisible();
  await expect(telefone.texto('por ganhar · Treinaste 30 dias seguidos.')).toBeVisible();

  await servico.db.run("UPDATE convocados SET minutos = 50 WHERE jogo IN (SELECT id FROM jogos WHERE hora = '21:00')");
  await telefone.rede();
  await telefone.voltar();
  await expect(cartao).toContainText('Nível 4375 min com bola');

  await telefone.abrir('/treino-livre?key=campo-bola-toques-base');
  await telefone.botao('Concluir treino').click();
  await telefone.botao('Concluir').click();
  await expect(telefone.alerta).toContainText('Se tens treinador na app, ele vai ver');
  await telefone.abrir('/');
  await expect(cartao).toContainText('385 min com bola');
});
