import { expect, type Servico, type Telefone, test } from './teste.apoio';

/** Hosts a room over Bluetooth without a network, reacts once, and leaves it. */
async function jogarSemRede(telefone: Telefone): Promise<void> {
  await telefone.abrirComo('ana', '/drills/sala-reacao');
  await expect.poll(() => telefone.pedidos(/sync\/pull/).length).toBeGreaterThan(0);
  await telefone.rede({ semRede: true });
  await telefone.opcao('Offline (Bluetooth)').click();
  await telefone.botao('Criar sala (anfitrião)').click();
  await telefone.botao('Iniciar treino').click();
  await telefone.reagir();
  await telefone.botao('Terminar').click();
  await telefone.botao('Nova sala').click();
  // A phone that no longer advertises the room has the reaction on record: closing the app cuts nothing off.
  await expect.poll(() => telefone.noAr.anuncia).toBeNull();
}

const reacoes = (servico: Servico) =>
  servico.db.all("SELECT r.correct FROM reacoes r JOIN salas s ON s.id = r.sala WHERE s.modo = 'sala'");

test('a room played over Bluetooth goes up by itself when the network returns', async ({ telefone, servico }) => {
  await jogarSemRede(telefone);
  await telefone.abrir('/configuracoes');
  await expect(telefone.botao(/1 sessão\(ões\) por enviar/)).toContainText('feitas sem internet');

  await telefone.rede();
  await expect(telefone.texto('Sessões offline')).toBeHidden();
  expect(await reacoes(servico)).toEqual([{ correct: 1 }]);
});

test('the settings tell of a room that failed, and send it again', async ({ telefone, servico }) => {
  await jogarSemRede(telefone);
  await telefone.abrir('/configuracoes');
  await telefone.rede({ falhas: [{ efeito: 'recusar', metodo: 'POST', caminho: '/rooms' }] });
  await expect(telefone.texto('falhou: O serviço está indisponível')).toBeVisible();

  const desistiu = telefone.botao(/1 sessão\(ões\) não subiram/);
  await expect(async () => {
    await telefone.botao(/Sincronizar agora/).click();
    await expect(desistiu).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(telefone.pedidos('/rooms')).toHaveLength(5);

  await telefone.rede();
  await expect(telefone.texto('a sincronizar…')).toBeHidden();
  await desistiu.click();
  await expect(telefone.texto('Sessões offline')).toBeHidden();
  await expect.poll(() => reacoes(servico)).toEqual([{ correct: 1 }]);
});
