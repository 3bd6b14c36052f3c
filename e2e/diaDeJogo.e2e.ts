import type { ConvocatoriaDoJogo, JogoDoAtleta } from '@/data/api';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const cartao = ({ page }: Telefone, hasText: string) => page.getByTestId('convocatoria').filter({ hasText });
const linha = ({ page }: Telefone, hasText: string) => page.getByTestId('jogo').filter({ hasText });

async function jogoDe(servico: Servico, quem: string, contra: string): Promise<JogoDoAtleta> {
  const { jogos } = await (await servico.como(quem)).pedir<{ jogos: JogoDoAtleta[] }>('GET', '/me/jogos');
  return jogos.find(({ adversario }) => adversario === contra) as JogoDoAtleta;
}

async function abrirDaCasa(telefone: Telefone): Promise<void> {
  await telefone.botao(/^Dia de jogo/).click();
  await expect(telefone.titulo(/dia de jogo/i)).toBeVisible();
}

async function voltarAOlhar(telefone: Telefone): Promise<void> {
  await telefone.voltar();
  await abrirDaCasa(telefone);
}

test('a guardian and her child answer a call-up and change it; a failure hides nothing and invents nothing', async ({
  telefone: helena,
  outroTelefone,
  servico,
}) => {
  const ADVERSARIO = 'União do Vale';
  const { jogo_id, atleta_id } = await jogoDe(servico, 'ines', ADVERSARIO);
  const ana = await servico.como('ana');
  const paraAna = async () =>
    (await ana.pedir<ConvocatoriaDoJogo>('GET', `/jogos/${jogo_id}/convocatoria`)).convocatoria.find(
      (l) => l.atleta_id === atleta_id,
    );

  await helena.abrirComo('helena');
  await abrirDaCasa(helena);
  await expect(helena.titulo('Dia de jogo · Inês')).toBeVisible();
  await expect(linha(helena, 'Recreativo da Ponte')).toContainText(/fora\s· 30\smin.*\s· 2\ssofridosD 2–3/);
  await expect(helena.texto('Esta semana')).toBeHidden();
  const daMae = cartao(helena, ADVERSARIO);
  await helena.rede({ semRede: true });
  await daMae.getByRole('button', { name: 'Vai' }).click();
  await helena.ok('A resposta não foi enviada');
  // Only the word that it arrived is lost, and the card shows that it did.
  await helena.rede({ falhas: [{ efeito: 'perder', metodo: 'POST' }] });
  await daMae.getByRole('radio', { name: 'Escola' }).click();
  await helena.ok('A resposta não foi enviada');
  await expect(daMae).toContainText('Respondeu que não pode (Escola).Respondeu o encarregado de educação.');
  await expect(daMae.getByRole('radio')).toHaveCount(0);
  expect(await paraAna()).toMatchObject({ resposta: 'nao_pode', resposta_motivo: 'escola' });

  const ines = await outroTelefone();
  await ines.abrirComo('ines');
  await expect(ines.botao(/^Dia de jogo/)).toBeVisible();
  await ines.rede({ semRede: true });
  await abrirDaCasa(ines);
  await expect(ines.texto('não foi possível trazer os teus jogos')).toBeVisible();
  await expect(ines.texto(/Esta época|não estás convocado/)).toBeHidden();
  await ines.rede();
  await voltarAOlhar(ines);
  const daFilha = cartao(ines, ADVERSARIO);
  await expect(daFilha).toContainText('Disseste que não podes (Escola).Respondeu o teu encarregado de educação.');
  await daFilha.getByRole('button', { name: 'Mudar a resposta' }).click();
  await expect(daFilha.getByRole('radio', { name: 'Escola' })).toBeChecked();
  await daFilha.getByRole('button', { name: 'Vou' }).click();
  await expect(daFilha).toContainText('Disseste que vais.Mudar a resposta');
  expect(await paraAna()).toMatchObject({ resposta: 'confirmado', resposta_papel: 'atleta', resposta_motivo: null });

  await helena.rede({ semRede: true });
  await voltarAOlhar(helena);
  await expect(helena.texto('não foi possível trazer os jogos')).toBeVisible();
  await expect(daMae).toContainText('(Escola)');
  await helena.rede();
  await voltarAOlhar(helena);
  await expect(daMae).toContainText('Respondeu que vai.Respondeu Inês.');
});

test('a call-up, a reminder and a "can\'t go" each lead to where they are dealt with', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const { atleta_id } = await jogoDe(servico, 'ines', 'União do Vale');
  const { jogo_id } = await jogoDe(servico, 'ines', 'Operário de Lagares');
  await servico.db.run('DELETE FROM convocados WHERE jogo = ? AND atleta = ?', [jogo_id, atleta_id]);
  const [ines, helena] = [await outroTelefone(), await outroTelefone()];
  const tocar = ({ page }: Telefone, name: string, botao = 'Abrir') =>
    page.getByRole('dialog', { name, exact: true }).getByRole('button', { name: botao }).click();
  await ines.abrirComo('ines');
  await helena.abrirComo('helena');
  await ana.abrirComo('ana', `/jogo?id=${jogo_id}`);
  for (const quem of [ines, helena, ana]) await expect.poll(() => quem.pedidos(/push\/token/)).not.toEqual([]);

  const naLista = ana.page.getByTestId('atleta').filter({ hasText: 'Inês', visible: true });
  await naLista.getByRole('radio', { name: 'Convocado' }).click();
  await ana.botao('Guardar convocatória').click();
  await ana.ok('2 convocado(s).');
  await tocar(ines, 'Convocatória');
  await expect(cartao(ines, 'Operário de Lagares').getByRole('button', { name: 'Vou' })).toBeVisible();
  await tocar(helena, 'Convocatória', 'Dispensar');

  await (await servico.como('ana')).pedir('POST', `/jogos/${jogo_id}/convocatoria/lembrete`);
  await tocar(helena, 'Convocatória por responder');
  await expect(helena.titulo('Dia de jogo · Inês')).toBeVisible();
  await cartao(helena, 'Operário de Lagares').getByRole('radio', { name: 'Família' }).click();
  await tocar(ana, 'Um atleta não pode ir ao jogo');
  await expect(naLista).toContainText('Não pode');
});

test('a closed sheet shows in result, minutes, season and load, and so does its correction', async ({
  telefone,
  servico,
}) => {
  const { jogo_id, atleta_id } = await jogoDe(servico, 'matilde', 'União do Vale');
  await servico.db.run('DELETE FROM jogos WHERE id <> ?', [jogo_id]);
  await servico.db.run('UPDATE jogos SET em_casa = 0');
  const rui = await servico.como('rui');
  const registar = (tipo: string, minuto: number) =>
    rui.pedir('POST', `/jogos/${jogo_id}/eventos`, { tipo, minuto, atleta_id, client_op_id: `${tipo}-${minuto}` });
  const [jogo, numeros] = [linha(telefone, 'União do Vale'), telefone.page.getByTestId('numeros')];

  telefone.edicao = 'quiro';
  await telefone.abrirComo('matilde');
  await abrirDaCasa(telefone);
  await expect(jogo).toContainText('minutos por registar');
  await expect(numeros).toHaveText(['1convocatórias0jogos jogados0minutos—min por jogo']);
  const convocatoria = cartao(telefone, 'União do Vale');
  await expect(convocatoria.getByRole('button', { name: 'Mudar a resposta' })).toBeVisible();

  await registar('golo', 12);
  await rui.pedir('POST', `/jogos/${jogo_id}/ficha/fechar`, { duracao_min: 80 });
  await voltarAOlhar(telefone);
  await expect(jogo).toContainText('fora · 80 min · jogo todo · titular · 1 goloV 1–0');
  await expect(convocatoria).toBeVisible();
  await expect(convocatoria.getByRole('button')).toHaveCount(0);
  await expect(numeros).toHaveText([/1jogos jogados80minutos80min por jogo/, /^1golos.*0defesas0amarelos$/]);

  await registar('vermelho', 55);
  await voltarAOlhar(telefone);
  await expect(jogo).toContainText('fora · 55 min · titular · 1 golo · expulso');
  await expect(numeros.first()).toContainText('55minutos');
  await expect(telefone.texto(/^Jogos 55/)).toBeVisible();
});

test('a goalkeeper sees the score, minutes and goals conceded that his coach typed', async ({ telefone, servico }) => {
  const { jogo_id, atleta_id } = await jogoDe(servico, 'tomas', 'Marítimo da Barra');
  const ana = await servico.como('ana');
  await ana.pedir('PATCH', `/jogos/${jogo_id}`, { golos_casa: 0, golos_fora: 2 });
  await ana.pedir('POST', `/jogos/${jogo_id}/minutos`, { minutos: [{ atleta_id, minutos: 90, golos_sofridos: 0 }] });
  await telefone.abrirComo('tomas', '/dia-de-jogo');
  await expect(linha(telefone, 'Marítimo da Barra')).toContainText('fora · 90 min · jogo todo · 0 sofridosV 2–0');
});
