import { expect, test } from './teste.apoio';
import { preparar } from './visita.apoio';

const POR_VIR = 'ainda não chegaram a este telemóvel';
const VAZIOS = /Ainda não há|Sem planos|Sem sessões|Sem atletas|Agendar ou atribuir/;

test('a new phone says that there is nothing only once it knows', async ({ telefone, page }) => {
  await telefone.rede({ falhas: [{ efeito: 'recusar', caminho: '/sync/pull' }] });
  await telefone.abrirComo('ana', '/sessoes');
  const ecras = ['/sessoes-instancias', '/mesociclos', '/calendario', '/desenvolvimento', '/drills/sala-reacao'];
  for (const ecra of ecras) {
    await expect(telefone.texto(POR_VIR)).toBeVisible();
    await expect(page.locator('body')).not.toContainText(VAZIOS);
    await telefone.abrir(ecra);
  }

  // Without network the squad takes a child all the same, and still says that others are to come.
  await telefone.abrir('/atletas');
  await telefone.rede({ semRede: true });
  await telefone.botao('Novo atleta').click();
  await telefone.campo('Nome').fill('Zita');
  await telefone.botao('Adicionar').click();
  const atletas = page.getByTestId('atleta-do-plantel');
  await expect(atletas).toHaveText([/^Zita/]);
  await expect(telefone.texto(POR_VIR)).toBeVisible();

  const { pediu, soltar } = await telefone.reter('/sync/pull');
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await pediu;
  await expect(telefone.texto(POR_VIR)).toBeHidden();
  soltar();
  await expect(atletas.filter({ hasText: 'Tomás' })).toBeVisible();
  await expect(atletas.filter({ hasText: 'Zita' })).toBeVisible();
});

test('a new phone asks no athlete to complete a profile that it has yet to receive, or to sign in again', async ({
  telefone,
}) => {
  await telefone.rede({ falhas: [{ efeito: 'recusar', caminho: '/sync/pull' }] });
  await telefone.abrirComo('tomas', '/treino-livre?key=forca-base');
  await expect(telefone.texto(POR_VIR)).toBeVisible();
  await telefone.abrir('/perfil');
  await expect(telefone.texto(POR_VIR)).toBeVisible();
  await telefone.rede();
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.texto('Tomás Nogueira').first()).toBeVisible();
});

test('a new phone that was on at home knows the squad, its restrictions and the trainings on a pitch without network', async ({
  telefone: ana,
  outroTelefone,
}) => {
  await preparar(ana, { quem: 'ana', edicao: 'orvel', semRede: true });
  await ana.abrir('/sessao-instancia?id=sessao-de-hoje');
  await expect(ana.texto('Presenças · 5 de 5')).toBeVisible();
  await expect(ana.botao(/^Tomás Nogueira, presente, .* · \d\d\/\d\d/)).toBeVisible();
  await ana.abrir('/acompanhar');
  await expect(ana.page.getByTestId('contagem').last()).toHaveText('7total');

  const tomas = await outroTelefone();
  await preparar(tomas, { quem: 'tomas', edicao: 'orvel', semRede: true });
  await tomas.abrir('/meus-treinos');
  await expect(tomas.botao(/^Correção da queda lateral/)).toBeVisible();
});
