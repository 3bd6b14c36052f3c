import type { Assignment } from '@/data/tipos';
import { expect, type Telefone, test } from './teste.apoio';

const SABADO = 'Treino específico de sábado';
const POR_BLUETOOTH = /^Atribuir BLE/;
const codigo = ({ page }: Telefone) => page.getByTestId('codigo-da-entrega');

test('with no network and a link that loses frames, a team gets a training by its code, and later has it once', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const equipa = await servico.db.first<{ id: number }>('SELECT id FROM equipas WHERE nome = ?', [SABADO]);
  await ana.abrirComo('ana', `/equipa?id=${equipa?.id}&name=Equipa`);
  await expect(ana.texto('Gaspar Rebelo').first()).toBeVisible();
  await ana.abrir('/sessao-plano?id=plano-1');
  await ana.campo('Nome').fill('No campo');
  await ana.botao('Atribuir').click();
  await ana.opcao('Uma equipa').click();
  await ana.opcao('Guarda-redes seniores').click();
  await ana.rede({ semRede: true });
  await ana.botao(POR_BLUETOOTH).click();
  await ana.ok('Abre-a uma vez com rede');
  await ana.opcao(SABADO).click();
  await ana.botao(POR_BLUETOOTH).click();
  await expect(codigo(ana)).toHaveText(/^[1-9]\d{3}$/);
  await expect(ana.botao('Terminar')).toBeInViewport();
  const sala = await codigo(ana).innerText();

  async function entrar(quem: string) {
    const telefone = await outroTelefone();
    await telefone.abrirComo(quem, '/meus-treinos');
    await expect(telefone.page.getByTestId('treino').first()).toBeVisible();
    await telefone.recebeu();
    await telefone.rede({ semRede: true });
    await telefone.botao('Receber treino BLE').click();
    await telefone.page.getByPlaceholder('Código').fill(sala);
    await telefone.botao('Entrar').click();
    return telefone;
  }
  const matilde = await entrar('matilde');
  await expect.poll(() => ana.noAr.ligacoes).toBe(1);
  await ana.radio({ perda: 0.15, atrasoMs: 10, variacaoMs: 20 });
  const [tomas, ines] = [await entrar('tomas'), await entrar('ines')];
  // The link may lose anybody's greeting; the panel then offers another try.
  const insistir = (telefone: Telefone, texto: string) =>
    expect(async () => {
      if (await telefone.botao('Tentar de novo').isVisible())
        await telefone.botao('Tentar de novo').click({ timeout: 1000 });
      await expect(telefone.texto(texto)).toBeVisible({ timeout: 1000 });
    }).toPass();
  for (const [telefone, resposta] of [
    [tomas, 'Aceitar'],
    [ines, 'Recusar'],
  ] as const) {
    await insistir(telefone, '“No campo” — de Ana');
    await telefone.botao(resposta).click();
  }
  await expect(ana.texto(/ — recebido$/)).toHaveCount(2);
  await expect(ana.texto(/^Matilde.* — /)).toBeHidden();
  await insistir(matilde, 'À espera do treino');
  const noCampo = ({ page }: Telefone) => page.getByTestId('treino').filter({ hasText: 'No campo' });
  await expect(noCampo(tomas)).toContainText('por sincronizar');
  await expect(noCampo(ines)).toHaveCount(0);
  await ana.page.getByTestId('atribuir').getByRole('button', { name: 'Atribuir', exact: true }).click();
  await expect(ana.alerta).toContainText('duas vezes');
  await ana.alerta.getByRole('button', { name: 'Cancelar' }).click();
  await ana.botao('Terminar').click();
  await expect.poll(() => ana.noAr.anuncia).toBeNull();

  await ana.rede();
  for (const [quem, telefone, itens] of [
    ['tomas', tomas, [4]],
    ['ines', ines, [4]],
    ['matilde', matilde, []],
  ] as const) {
    const atleta = await servico.como(quem);
    const dele = async () =>
      (await atleta.pedir<{ assignments: Assignment[] }>('GET', '/me/assignments')).assignments
        .filter(({ title }) => title === 'No campo')
        .map(({ items }) => items.length);
    await expect.poll(dele).toEqual(itens);
    await telefone.rede();
    await telefone.reabrir();
    await expect(noCampo(telefone).filter({ hasNotText: 'por sincronizar' })).toHaveCount(itens.length);
    await expect(noCampo(telefone)).toHaveCount(itens.length);
  }
});

test('she hears first that nothing would travel, then that Bluetooth is off; leaving the editor ends the room', async ({
  telefone,
}) => {
  await telefone.abrirComo('ana', '/sessoes');
  await telefone.botao(/^Técnica \+ agilidade/).click();
  await telefone.botao('Atribuir').click();
  await telefone.opcao('Tomás Nogueira').click();
  const responder = async (name: string, a = 'Nenhum exercício para fazer sozinho') => {
    await expect(telefone.alerta).toContainText(a);
    await telefone.alerta.getByRole('button', { name }).click();
  };
  await telefone.botao(POR_BLUETOOTH).click();
  await responder('Cancelar');
  await telefone.radio({ desligado: true });
  await telefone.botao(POR_BLUETOOTH).click();
  await responder('Continuar');
  await expect(telefone.texto('O Bluetooth está desligado')).toBeVisible();
  await expect(codigo(telefone)).toBeHidden();

  await telefone.radio();
  await telefone.botao('Tentar de novo').click();
  await responder('Continuar');
  const sala = await codigo(telefone).innerText();
  await expect.poll(() => telefone.noAr.anuncia).toBe(sala);
  await telefone.page.getByTestId('atribuir').getByRole('button', { name: 'Cancelar' }).click();
  await telefone.botao('Atribuir').click();
  await expect(codigo(telefone)).toHaveText(sala);
  await telefone.voltar();
  await expect.poll(() => telefone.noAr.anuncia).toBeNull();
});

test('what was given to a team already is handed out by Bluetooth only after a question', async ({
  telefone,
  servico,
  page,
}) => {
  const equipa = await servico.db.first<{ id: number }>('SELECT id FROM equipas WHERE nome = ?', [SABADO]);
  await telefone.abrirComo('ana', `/equipa?id=${equipa?.id}&name=Equipa`);
  await expect(telefone.texto('Gaspar Rebelo').first()).toBeVisible();
  await telefone.abrir('/sessao-plano?id=plano-1');
  const painel = page.getByTestId('atribuir');
  const escolher = async () => {
    await telefone.botao('Atribuir').click();
    await telefone.opcao('Uma equipa').click();
    await telefone.opcao(SABADO).click();
  };
  await escolher();
  await painel.getByRole('button', { name: 'Atribuir', exact: true }).click();
  await telefone.ok('receberam');
  await escolher();
  await telefone.botao(POR_BLUETOOTH).click();
  await expect(telefone.alerta).toContainText(/^.*(\d+) de \1 atleta\(s\) já têm este treino/);
  await telefone.alerta.getByRole('button', { name: 'Cancelar' }).click();
  await expect(codigo(telefone)).toBeHidden();
  // For another day it's another training.
  await painel.getByRole('button', { name: 'Dia: mais um' }).click();
  await telefone.botao(POR_BLUETOOTH).click();
  await expect(codigo(telefone)).toBeVisible();
  expect(await page.evaluate('telefone.acordado')).toEqual(['entrega']);
  await telefone.botao('Terminar').click();
  expect(await page.evaluate('telefone.acordado')).toEqual([]);
});
