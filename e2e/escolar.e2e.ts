import type { Route } from '@playwright/test';
import { expect, test } from './teste.apoio';

test('a guardian grants the school follow-up, the grades come and fall, and a withdrawal takes them from the coach', async ({
  telefone: helena,
  outroTelefone,
  servico,
}) => {
  const ines = await outroTelefone();
  const ana = await outroTelefone();
  await helena.abrirComo('helena');
  await helena.botao(/^Há um pedido de autorização Atlético da Ribeira pede.*Inês/).click();
  await expect(helena.texto('Abre e lê o texto para poderes responder.')).toBeVisible();
  await helena.botao(/^Ler o texto/).click();

  // While the answer is on its way a new text is published: it counts for none, and the new one has to be read.
  const publicar = async (pedido: Route) => {
    await servico.pedir('POST', '/_dev/modulos/textos', { modulo: 'escolar', titulo: 'Escola', corpo: 'O texto novo' });
    await pedido.continue();
  };
  await helena.page.route(/\/consentimentos\/[^/]+\/escolar$/, publicar, { times: 1 });
  await helena.botao('Autorizar').click();
  await helena.ok('Lê a nova versão');
  await expect(helena.botao('Autorizar')).toBeHidden();
  await helena.botao('Ler o texto (versão 2)').click();
  await expect(helena.texto('O texto novo')).toBeVisible();
  await helena.botao('Autorizar').click();
  await helena.botao('Abrir o escolar').click();

  await helena.botao('Marcar teste').click();
  await helena.campo('Disciplina').fill('Matemática');
  await helena.campo('Nota').fill('21');
  await helena.botao('Guardar').click();
  await helena.ok('A nota tem de estar entre 0 e 20.');
  await helena.campo('Nota').fill('16,5');
  await helena.botao('Guardar').click();
  await expect(helena.texto('16,5/20')).toBeVisible();

  await ines.abrirComo('ines');
  await ines.botao(/^Escolar/).click();
  await ines.botao('Marcar teste').click();
  await ines.campo('Disciplina').fill('matematica');
  // Only the answer is lost: the list shows it, and what she then marks in the same form is another test.
  await ines.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/escolar', vezes: 1 }] });
  await ines.botao('Guardar').click();
  await ines.ok('Sem ligação ao servidor');
  await expect(ines.botao('Pôr nota: matematica')).toBeVisible();
  await ines.campo('Disciplina').fill('Inglês');
  await ines.botao('Guardar').click();
  await expect(ines.botao('Pôr nota: Inglês')).toBeVisible();
  // What she then corrects is the same test, also in a form that she has closed meanwhile.
  await ines.botao('Marcar teste').click();
  await ines.campo('Disciplina').fill('História');
  await ines.campo('Nota').fill('15');
  await ines.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/escolar', vezes: 1 }] });
  await ines.botao('Guardar').click();
  await ines.ok('Sem ligação ao servidor');
  await ines.botao('Cancelar').click();
  await expect(ines.texto('15/20')).toBeVisible();
  await ines.botao('Marcar teste').click();
  await ines.campo('Nota').fill('10');
  await ines.botao('Guardar').click();
  await expect(ines.texto('10/20')).toBeVisible();
  await expect(ines.texto('15/20')).toBeHidden();
  await ines.botao('Pôr nota: matematica').click();
  await ines.campo('Nota').fill('12');
  await ines.botao('Guardar').click();
  await expect(ines.texto('matematica: de 83% para 60%.')).toBeVisible();
  await helena.page.getByRole('dialog').getByRole('button', { name: 'Abrir' }).click();
  await expect(helena.texto('A nota desceu')).toBeVisible();

  await ana.abrirComo('ana');
  await ana.botao(/Escolar \d+ atleta/).click();
  await ana.botao(/^Inês Carvalhal/).click();
  await expect(ana.texto(/^16,5.20$/)).toBeVisible();
  await expect(ana.botao('Marcar teste')).toBeHidden();

  await helena.page.setViewportSize({ width: 320, height: 568 });
  await helena.abrir('/consentimentos-modulos');
  await helena.botao('Ver quem abriu').first().click();
  await expect(helena.texto(/^Ana Figueiredo\s· /).first()).toBeVisible();
  await helena.botao('Retirar autorização').click();
  await expect(helena.alerta).toContainText('os dados escolares de Inês');
  // The second tap falls on no button that lay under the question.
  await helena.alerta.getByRole('button', { name: 'Retirar autorização' }).dblclick();
  await expect(helena.texto('Autorização retirada')).toBeVisible();

  // Back at the app, the coach's open screen loads again.
  await ana.naFrente(false);
  await ana.naFrente(true);
  await expect(ana.texto('Sem acesso ao acompanhamento escolar deste atleta.')).toBeVisible();
  await expect(ana.texto(/^16,5.20$/)).toBeHidden();
  await ana.voltar();
  await expect(ana.botao(/^Tomás Nogueira/)).toBeVisible();
  await expect(ana.botao(/^Inês Carvalhal/)).toBeHidden();
});
