import { expect, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const cartao = (telefone: Telefone, nome: string) => telefone.botao(new RegExp(`^${nome}`));
const contagem = (telefone: Telefone) => telefone.texto(/^\d+ de \d+ exercícios$/);
const procurar = (telefone: Telefone, texto: string) => telefone.page.getByRole('searchbox').fill(texto);

async function abrirBiblioteca(telefone: Telefone): Promise<void> {
  await telefone.abrir('/sessoes');
  await telefone.botao(/^Biblioteca/).click();
  await expect(contagem(telefone)).toBeVisible();
}

test('what a coach writes without network reaches every coach once it is approved', async ({
  telefone,
  outroTelefone,
  page,
  context,
  servico,
}) => {
  await telefone.abrirComo(await servico.novaPessoa('autora', 'treinador_gr'));
  await abrirBiblioteca(telefone);
  await telefone.rede({ semRede: true });
  const antes = Number((await contagem(telefone).innerText()).split(' ')[2]);

  await procurar(telefone, ' QUEDA lateral ');
  await cartao(telefone, 'Queda lateral técnica').click();
  await expect(telefone.texto('Modelo da plataforma.')).toBeVisible();
  await page.getByLabel('Nome', { exact: true }).fill('   ');
  await telefone.botao('Guardar como cópia minha').click();
  await telefone.ok('Escreve o nome do exercício.');
  await page.getByLabel('Nome', { exact: true }).fill(' Queda lateral às cores ');
  await telefone.botao('Duração: mais um').click();
  await telefone.botao('Guardar como cópia minha').dblclick();

  await expect(contagem(telefone)).toHaveText(`2 de ${antes + 1} exercícios`);
  await expect(cartao(telefone, 'Queda lateral às cores')).toContainText('proposto');
  await expect(cartao(telefone, 'Queda lateral técnica')).toContainText('15 min');

  await telefone.rede();
  await abrirBiblioteca(telefone);
  const servidor = await context.newPage();
  const proposta = servidor.getByRole('row', { name: /Queda lateral às cores/ });
  await expect(async () => {
    await servidor.goto(servico.pagina('/_dev/decisoes'));
    await expect(proposta).toBeVisible({ timeout: 500 });
  }).toPass();
  await proposta.getByRole('button', { name: 'Aprovar' }).click();

  const leitora = await outroTelefone();
  await leitora.abrirComo(await servico.novaPessoa('leitora', 'treinador_gr'));
  await abrirBiblioteca(leitora);
  await leitora.botao(/atualizar biblioteca/).click();
  await leitora.ok(/[1-9]\d* exercício\(s\) adicionado/);
  await expect(leitora.botao(/atualizar biblioteca/)).toBeHidden();
  await procurar(leitora, 'às cores');
  await cartao(leitora, 'Queda lateral às cores').click();
  await expect(leitora.botao('Guardar como cópia minha')).toBeVisible();

  await abrirBiblioteca(telefone);
  await procurar(telefone, 'às cores');
  await expect(cartao(telefone, 'Queda lateral às cores')).toContainText('aprovado');
  await expect(contagem(telefone)).toHaveText(/^1 de/);
});

test('folders need the network, and a name typed without it is still there when it is back', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo(await servico.novaPessoa('pastas', 'treinador_gr'));
  await abrirBiblioteca(telefone);
  await telefone.rede({ semRede: true });
  await page
    .getByRole('button', { name: /^Guardar .+ numa pasta$/ })
    .first()
    .click();
  await page.getByPlaceholder('Nova pasta').fill('Terça');
  await telefone.botao('Criar').click();
  await telefone.ok('Não foi possível guardar');

  // The folder is made, but its answer is lost: the list shows it, and the second try makes no other.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/exercicio-pastas', vezes: 1 }] });
  await telefone.botao('Criar').click();
  await telefone.ok('Não foi possível guardar');
  await expect(page.getByRole('checkbox', { name: 'Terça' })).toBeVisible();
  await telefone.botao('Criar').click();
  await expect(page.getByPlaceholder('Nova pasta')).toHaveValue('');
  await page.getByRole('checkbox', { name: 'Terça' }).click();
  await expect(page.getByRole('checkbox', { name: 'Terça' })).toBeChecked();
  await telefone.voltar();
  await telefone.opcao('Terça').click();
  await expect(contagem(telefone)).toHaveText(/^1 de/);

  await telefone.botao(/^Guardar .+ numa pasta$/).click();
  await telefone.botao('Apagar Terça').click();
  await telefone.alerta.getByRole('button', { name: 'Apagar' }).click();
  await expect(telefone.texto('Ainda não tens pastas.')).toBeVisible();
  // The second tap of a double one opens none of the exercises that lay below the button.
  await telefone.botao('Fechar').dblclick();
  await expect(contagem(telefone)).toHaveText(/^(\d+) de \1 /);
  await expect(page).toHaveURL(/\/exercicios$/);
});

test('a field coach chooses whom to train, for every screen and for the next start', async ({ telefone, page }) => {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('rui', '/exercicios');
  const deCampo = await contagem(telefone).innerText();
  await procurar(telefone, 'queda lateral técnica');
  await expect(telefone.texto('Nenhum exercício corresponde aos filtros.')).toBeVisible();
  await telefone.opcao('GR').click();
  await cartao(telefone, 'Queda lateral técnica').click();
  await expect(page.getByRole('radio', { name: 'GR', exact: true })).toBeChecked();

  await telefone.abrir('/exercicios');
  await expect(contagem(telefone)).not.toHaveText(deCampo);
});

test('of an exercise only what she has changed is written, and what isn’t saved outlives the app', async ({
  telefone,
  servico,
}) => {
  const ID = 'exercicio-da-ana-1';
  const perguntado = (resposta: string) => telefone.alerta.getByRole('button', { name: resposta }).click();
  const duracao = telefone.page.getByRole('group', { name: 'Duração' });
  const antes = await servico.linha('exercicios', ID);
  await preparar(telefone, { quem: 'ana', edicao: 'orvel' });
  await telefone.abrir(`/exercicio-edit?id=${ID}`);
  await telefone.botao('Duração: mais um').click();
  await telefone.naFrente(false);
  await sossegar(telefone.page);
  await (await servico.como('ana')).pedir('POST', '/sync/push', {
    exercicios: [{ ...antes, nome: 'Do tablet', descricao: 'Escrita no tablet.' }],
  });

  await telefone.reabrir();
  await expect(telefone.campo('Descrição')).toHaveValue('Escrita no tablet.');
  await expect(duracao).toContainText(`${antes.duracaoMin + 1} min`);
  await telefone.botao('Guardar').click();
  await expect
    .poll(() => servico.linha('exercicios', ID))
    .toMatchObject({ nome: 'Do tablet', descricao: 'Escrita no tablet.', duracaoMin: antes.duracaoMin + 1 });

  await telefone.abrir('/exercicios');
  await telefone.botao(/^Nov/).click();
  await telefone.campo('Nome').fill('Por acabar');
  await telefone.voltar();
  await telefone.voltar();
  await perguntado('Continuar aqui');
  await telefone.reabrir();
  await expect(telefone.campo('Nome')).toHaveValue('Por acabar');
  await telefone.botao('Voltar').click();
  await perguntado('Sair sem guardar');
  await expect(telefone.campo('Nome')).toBeHidden();
  await sossegar(telefone.page);
  await telefone.abrir('/exercicio-edit');
  await expect(telefone.campo('Nome')).toHaveValue('');
});
