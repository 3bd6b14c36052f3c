import type { Route } from '@playwright/test';
import { centroDe } from './centroDe.apoio';
import { reter } from './reter.apoio';
import { expect, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const linha = ({ page }: Telefone, nome: string) => page.getByTestId('atleta-do-plantel').filter({ hasText: nome });
const responder = (telefone: Telefone, name: string) => telefone.alerta.getByRole('button', { name }).click();

/** The second tap comes at the very moment when the first has taken that button away. */
async function tocarDuasVezes({ page, botao }: Telefone, nome: string): Promise<void> {
  await botao(nome).scrollIntoViewIfNeeded();
  const onde = await centroDe(botao(nome));
  const segundo = page.evaluate(
    ({ x, y, nome }) =>
      new Promise<void>((tocou) =>
        new MutationObserver((_, vigia) => {
          if (document.querySelector(`[aria-label="${nome}"]`)) return;
          vigia.disconnect();
          (document.elementFromPoint(x, y) as HTMLElement).click();
          tocou();
        }).observe(document, { subtree: true, childList: true }),
      ),
    { ...onde, nome },
  );
  await botao(nome).click();
  await segundo;
}

test('a guardian answers two clubs and takes every access back', async ({ telefone, outroTelefone }) => {
  const daAna = await outroTelefone();
  await preparar(daAna, { quem: 'ana', edicao: 'orvel' });
  await daAna.botao(/Atletas plantel/).click();
  await expect(linha(daAna, 'Inês Carvalhal')).toBeVisible();

  await preparar(telefone, { quem: 'helena', edicao: 'orvel' });
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/me/clubes', vezes: 1 }] });
  await telefone.botao(/^Quem está conectado/).click();
  await expect(telefone.texto('Não foi possível ver que clubes têm acesso.')).toBeVisible();
  await telefone.botao('Tentar de novo').click();
  await tocarDuasVezes(telefone, 'Recusar: Escola de Guarda-Redes da Serra');
  await telefone.botao('Aceitar: União do Vale').click();
  await expect(telefone.texto('ligado ao clube · só leitura')).toBeVisible();
  await expect(telefone.texto('Escola de Guarda-Redes da Serra')).toBeHidden();

  const daInes = await outroTelefone();
  await daInes.abrirComo('ines', '/perfil');
  await expect(daInes.texto('CLUBES · 2')).toBeVisible();

  const codigo = telefone.page.getByPlaceholder('Código do fisioterapeuta');
  await codigo.fill(' errado ');
  await telefone.botao('Ligar fisioterapeuta').click();
  await telefone.ok('Não há nenhum fisioterapeuta com este código.');
  await expect(codigo).toHaveValue(' errado ');
  await telefone.botao('Retirar: Filipa Andrade').click();
  await responder(telefone, 'Retirar');
  await expect(telefone.texto('FISIOTERAPEUTAS · 1')).toBeVisible();

  await telefone.botao('Sair: União do Vale').click();
  await responder(telefone, 'Sair');
  await expect(telefone.texto('CLUBES · 1')).toBeVisible();
  await telefone.botao('Retirar: Ana Figueiredo').click();
  await responder(telefone, 'Cancelar');
  await telefone.rede({ semRede: true });
  await telefone.botao('Retirar: Ana Figueiredo').click();
  await responder(telefone, 'Retirar');
  await telefone.ok('Sem ligação ao servidor');
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/guardian/treinadores', vezes: 1 }] });
  await telefone.botao('Retirar: Ana Figueiredo').click();
  await responder(telefone, 'Retirar');
  await telefone.ok('Sem ligação ao servidor');
  await expect(telefone.texto('Ainda não há treinadores ligados.')).toBeVisible();

  // The club read her through Ana's team.
  await expect(telefone.texto('Atlético da Ribeira').filter({ visible: true })).toHaveCount(0);
  await daAna.botao('Voltar').click();
  await daAna.botao(/Atletas plantel/).click();
  await expect(linha(daAna, 'Inês Carvalhal')).toBeHidden();
});

test('on a slow network, coaches, a physiotherapist and a share link that are removed one after the other all go', async ({
  telefone: paulo,
  servico,
}) => {
  const { id: matilde } = await servico.como('matilde');
  const atleta_id = `self-${matilde}`;
  await servico.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [
    (await servico.como('helena')).id,
    matilde,
  ]);
  const outro = await servico.como('paulo');
  await outro.pedir('POST', '/guardian/partilhas', {
    atleta_id,
    destinatario: 'Clínica do Pé',
    escopo: ['crescimento'],
    dias: 7,
  });
  // Without analyses no other screen leads to her links.
  await outro.pedir('POST', '/guardian/autorizacoes', { atleta_id, allow_pose: false });

  await preparar(paulo, { quem: 'paulo', edicao: 'orvel' });
  await paulo.botao(/^Quem está conectado/).click();
  await expect(paulo.texto('Helena Carvalhal')).toBeVisible();
  await paulo.rede({ respostaMs: 3000 });
  const saem = ['Rui Tavares', 'Filipa Andrade', 'Clínica do Pé'];
  for (const nome of saem) {
    await paulo.botao(`Retirar: ${nome}`).click();
    await responder(paulo, 'Retirar');
  }
  for (const nome of saem) await expect(paulo.botao(`Retirar: ${nome}`)).toHaveCount(0);

  // Only the answer is lost, and a list that was read before the removal comes after it.
  await paulo.rede();
  const antiga = await reter(paulo, /\/guardian\/treinadores\?/);
  await paulo.naFrente(true);
  await antiga.respondido;
  await paulo.rede({
    respostaMs: 1000,
    falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/guardian/treinadores', vezes: 1 }],
  });
  await paulo.botao('Retirar: Ana Figueiredo').click();
  await responder(paulo, 'Retirar');
  await paulo.ok('Sem ligação ao servidor');
  antiga.largar();
  await expect(paulo.texto('Ainda não há treinadores ligados.')).toBeVisible();
  await expect(paulo.botao('Retirar: Nuno Barreto')).toBeVisible();
});

test('a coach removed by a slip can come back, and whoever took the consent back still has the rights over the data', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  await preparar(telefone, { quem: 'helena', edicao: 'orvel' });
  await telefone.botao(/^Quem está conectado/).click();
  await telefone.botao('Retirar: Ana Figueiredo').click();
  await expect(telefone.alerta).toContainText('sai das equipas');
  await responder(telefone, 'Retirar');
  await telefone.botao('Voltar a permitir Ana Figueiredo').click();
  await telefone.ok('novo pedido');
  await expect(telefone.botao(/^Voltar a permitir/)).toBeHidden();

  const daInes = await outroTelefone();
  await daInes.abrirComo('ines', '/perfil');
  await expect(daInes.texto(/^Conta autorizada por Helena Carvalhal \(helena@exemplo\.test\)\./)).toBeVisible();
  const { codigo } = (await servico.db.first<{ codigo: string }>(
    "SELECT codigo FROM contas WHERE email = 'ana@exemplo.test'",
  )) as { codigo: string };
  await daInes.campo('Código do treinador').fill(codigo);
  await daInes.botao('Enviar pedido').click();
  await daInes.ok('Pedido enviado');

  const recusar = { atleta: 'ines', genero: 'dados', estado: 'recusado' };
  await servico.pedir('POST', '/_dev/consentimentos', recusar);
  await telefone.abrir('/');
  await telefone.botao(/^Consentimentos e dados/).click();
  await expect(telefone.texto(/^Foste tu que a recusaste/)).toBeVisible();
  await expect(telefone.botao(/^Exportar os dados/)).toBeVisible();
  await daInes.reabrir();
  await expect(daInes.titulo('O encarregado não autorizou a conta')).toBeVisible();
  await expect(daInes.texto('Quem respondeu: Helena Carvalhal (helena@exemplo.test).')).toBeVisible();

  await telefone.abrir('/');
  await telefone.botao(/^Quem está conectado/).click();
  await telefone.botao('Autorizar a conta').click();
  await expect(telefone.texto('Ainda não há treinadores ligados.')).toBeVisible();
  await daInes.reabrir();
  await expect(daInes.texto(/^Conta autorizada por Helena/)).toBeVisible();
});

test('a guardian reads the analyses, switches them and the photo off and on, and writes about the data', async ({
  telefone,
  page,
}) => {
  await preparar(telefone, { quem: 'helena', edicao: 'orvel' });
  await telefone.botao(/^Análises técnicas/).click();
  await expect(telefone.texto('Trazer as mãos para a frente, prontas para a defesa')).toBeVisible();
  await telefone.botao('Voltar').click();
  await telefone.botao(/^Consentimentos e dados/).click();

  const [foto, postura] = [telefone.interruptor('Foto no ranking global'), telefone.interruptor(/^Análise técnica/)];
  const envio = new Promise<Route>((reter) => void page.route(/\/guardian\/autorizacoes$/, reter, { times: 1 }));
  await postura.click();
  await expect(telefone.alerta).toContainText('Não voltam');
  await expect(postura).toBeChecked();
  await telefone.alerta.getByRole('button', { name: 'Confirmar' }).click();
  await expect(postura).not.toBeChecked();
  // While one change is on its way, the other switch waits.
  await foto.click();
  await expect(foto).toBeChecked();
  await (await envio).continue();
  await sossegar(page);
  expect(telefone.pedidos('/guardian/autorizacoes').filter((p) => p.corpo)).toHaveLength(1);
  await telefone.rede({ semRede: true });
  await foto.click();
  await telefone.ok('Sem ligação ao servidor');
  await expect(foto).toBeChecked();
  await telefone.rede();
  await foto.click();
  await expect(foto).not.toBeChecked();
  await expect(postura).not.toBeChecked();

  await telefone.botao('Voltar').click();
  await telefone.botao(/^Análises técnicas/).click();
  await expect(telefone.titulo('Análise técnica desligada')).toBeVisible();
  await telefone.botao('Abrir consentimentos').click();
  await postura.click();
  await expect(postura).toBeChecked();

  const painel = (name: string, resposta: string) =>
    page.getByRole('dialog', { name }).getByRole('button', { name: resposta }).click();
  await telefone.botao(/^Exportar os dados/).click();
  await expect(page.getByRole('dialog', { name: 'Correio' })).toContainText(
    'Para: apoio@orvelquane.exampleAssunto: Orvel Quane — exportar dados de Inês Carvalhal'.replace(
      'Assunto',
      '\nAssunto',
    ),
  );
  await painel('Correio', 'Fechar');
  await telefone.botao(/^Eliminar conta/).click();
  await responder(telefone, 'Pedir eliminação');
  await expect(page.getByRole('dialog', { name: 'Correio' })).toContainText('Nome do educando: Inês Carvalhal');
  await painel('Correio', 'Não há app que abra isto');
  await telefone.ok('Escreve para apoio@orvelquane.example.');
  await telefone.botao(/^Política e Termos/).click();
  await painel('Navegador', 'Não há app que abra isto');
  await telefone.ok('https://orvelquane.example/privacidade');

  await telefone.botao('Voltar').click();
  await expect(telefone.texto('Trazer as mãos para a frente, prontas para a defesa')).toBeVisible();
});

test('from the 18th birthday on a mother removes nobody, also on yesterday’s screen, and reads no weight that her son notes; he removes his physiotherapist', async ({
  telefone: olga,
  outroTelefone,
  servico,
}) => {
  const { id } = await servico.como('tomas');
  const dele = `?atletaId=self-${id}`;
  await olga.abrirComo('olga', `/ee-treinadores${dele}`);
  await olga.botao('Retirar: Ana Figueiredo').click();
  // A reload of the screen would bring today's. The question stays.
  await servico.db.run("UPDATE contas SET nascimento = date('now', 'localtime', '-18 years') WHERE id = ?", [id]);
  await responder(olga, 'Retirar');
  await olga.ok('Tomás Nogueira já fez 18 anos e decide por si.');
  await olga.reabrir();
  await expect(olga.texto('Tomás Nogueira já fez 18 anos e decide por si.')).toBeVisible();
  await expect(olga.texto('FISIOTERAPEUTAS · 1')).toBeVisible();
  await expect(olga.botao(/^Retirar: /)).toHaveCount(0);

  const tomas = await outroTelefone();
  await tomas.abrirComo('tomas', '/perfil');
  await tomas.page.getByPlaceholder(/^Peso/).fill('81,5');
  await tomas.botao('Registar').click();
  await expect(tomas.texto('81,5 kg').first()).toBeVisible();
  await expect
    .poll(() => servico.db.first("SELECT 1 FROM linhas WHERE dados ->> 'valor' = 81.5 AND atleta = ?", [`self-${id}`]))
    .toBeTruthy();
  await olga.abrir(`/ee-medicoes${dele}`);
  await expect(olga.texto('76 kg').first()).toBeVisible();
  await expect(olga.texto('81,5 kg')).toHaveCount(0);
  await expect(olga.botao('Registar nova medição')).toHaveCount(0);

  await tomas.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/guardian/fisios', vezes: 1 }] });
  await tomas.botao('Retirar: Filipa Andrade').click();
  await expect(tomas.alerta).toContainText('os planos que te prescreveu ficam arquivados');
  await responder(tomas, 'Retirar');
  await tomas.ok('Sem ligação ao servidor');
  await expect(tomas.texto('FISIOTERAPEUTAS · 1')).toHaveCount(0);
  await olga.abrir(`/ee-treinadores${dele}`);
  await expect(olga.texto('FISIOTERAPEUTAS · 0')).toBeVisible();
});
