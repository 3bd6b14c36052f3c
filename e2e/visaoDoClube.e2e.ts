import { expect, type Telefone, test } from './teste.apoio';

const equipa = ({ page }: Telefone, hasText: string) => page.getByTestId('equipa').filter({ hasText });

test('the director reads the overview, and opens a game, a session and a team from it', async ({ telefone }) => {
  const juvenis = equipa(telefone, 'Juvenis femininos');
  telefone.edicao = 'brenn';
  await telefone.abrirComo('jorge');
  await telefone.botao(/^Visão do clube/).click();
  await expect(telefone.titulo('Visão do clube · Atlético da Ribeira')).toBeVisible();
  await expect(juvenis).toContainText(/14 atleta\(s\)Treinador: Rui.*Adjuntos: Bartolomeu.*, Sérgio/);

  await juvenis.getByRole('button', { name: /União do Vale/ }).click();
  await expect(telefone.texto('A convocatória é do treinador')).toBeVisible();
  await telefone.voltar();
  await equipa(telefone, 'Treino específico de sábado')
    .getByRole('button', { name: /Cruzamentos e jogo aéreo/ })
    .first()
    .click();
  await expect(telefone.texto(/^Esta sessão é de Ana/)).toBeVisible();
  await telefone.voltar();
  await juvenis.getByRole('button', { name: 'Abrir a equipa' }).click();
  await expect(telefone.texto('Vês tudo o que se passa nesta equipa')).toBeVisible();

  await telefone.rede({ semRede: true });
  await telefone.voltar();
  await expect(telefone.page.getByRole('alert')).toContainText('Sem ligação ao servidor');
  await expect(juvenis).toBeHidden();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(juvenis).toBeVisible();
});

test("the office lists teams and athletes and goes to a team's games; the names go with the role", async ({
  telefone,
  servico,
}) => {
  const erro = telefone.texto('Não foi possível ler o clube');
  const barbara = telefone.texto('Bárbara Nunes');
  async function irAosJogosEVoltar(entretanto: () => Promise<unknown>) {
    await telefone.opcao(/^Equipas/).click();
    await equipa(telefone, 'Juvenis femininos').getByRole('button', { name: 'Ver os jogos' }).click();
    await expect(telefone.titulo('Jogos · Juvenis femininos')).toBeVisible();
    await expect(telefone.botao(/União do Vale/)).toBeVisible();
    await entretanto();
    await telefone.voltar();
    await expect(erro).toBeVisible();
  }
  telefone.edicao = 'brenn';
  await telefone.abrirComo('sonia');
  await telefone.botao(/^Administrativo · Atlético da Ribeira/).click();

  await irAosJogosEVoltar(() => telefone.rede({ semRede: true }));
  await telefone.opcao(/^Atletas · \d+/).click();
  await expect(barbara.locator('..')).toContainText(/Sub-\d+\s· Defesa/);

  await telefone.rede();
  await irAosJogosEVoltar(() => servico.db.run("DELETE FROM papeis WHERE papel = 'administrativo'"));
  await expect(telefone.opcao(/^Atletas/)).toBeHidden();
  await expect(equipa(telefone, 'Juvenis femininos')).toBeHidden();
});

test('a club lets teams go: the director from the team, the office from its card', async ({
  telefone: jorge,
  outroTelefone,
}) => {
  const [JUVENIS, SABADO] = ['Juvenis femininos', 'Treino específico de sábado'];
  const confirmar = async (telefone: Telefone, nome: string) => {
    await expect(telefone.alerta).toContainText(`Retirar ${nome} do clube?`);
    await telefone.alerta.getByRole('button', { name: 'Retirar do clube' }).click();
  };
  jorge.edicao = 'brenn';
  await jorge.abrirComo('jorge');
  await jorge.botao(/^Visão do clube/).click();
  await equipa(jorge, JUVENIS).getByRole('button', { name: 'Abrir a equipa' }).click();
  await jorge.botao('Retirar do clube').click();
  await confirmar(jorge, JUVENIS);
  await expect(jorge.titulo('Visão do clube · Atlético da Ribeira')).toBeVisible();
  await expect(equipa(jorge, SABADO)).toBeVisible();
  await expect(equipa(jorge, JUVENIS)).toHaveCount(0);

  const sonia = await outroTelefone('brenn');
  await sonia.abrirComo('sonia');
  await sonia.botao(/^Administrativo · Atlético da Ribeira/).click();
  await expect(sonia.opcao('Equipas · 2')).toBeVisible();
  await equipa(sonia, SABADO).getByRole('button', { name: 'Retirar do clube' }).click();
  await confirmar(sonia, SABADO);
  await expect(equipa(sonia, SABADO)).toHaveCount(0);
  await expect(sonia.opcao('Equipas · 1')).toBeVisible();
});
