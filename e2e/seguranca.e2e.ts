import type { Page } from '@playwright/test';
import { codigoTotp, passoTotp } from '@/server/http/segredos';
import { expect, test } from './teste.apoio';

const codigo = (page: Page) => page.getByPlaceholder('000000');

test('two factors: turned on with an authenticator, asked for at sign-in, turned off again', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('fator', 'encarregado');
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await telefone.botao('Segurança').click();
  await telefone.botao('Ativar duplo fator').click();
  const segredo = /Chave: (\w+)/.exec((await telefone.texto('Chave:').textContent()) ?? '')?.[1] ?? '';
  const mostrado = (passos = 0) => codigoTotp(segredo, passoTotp(Date.now()) + passos);

  await codigo(page).fill('12345');
  await telefone.botao('Confirmar e ativar').click();
  await telefone.ok('O código não está certo.');
  await codigo(page).fill(` ${mostrado()} `);
  await telefone.botao('Confirmar e ativar').click();
  const guardados = telefone.texto(/^\d{5}-\d{5}$/);
  await expect(guardados).toHaveCount(8);
  const recuperacao = (await guardados.first().textContent()) ?? '';
  await telefone.botao('Guardei-os').click();
  await expect(guardados).toHaveCount(0);
  await expect(telefone.texto('✓ Duplo fator ativo')).toBeVisible();

  await telefone.voltar();
  await telefone.sair();
  await telefone.entrar(email);
  await telefone.botao('Verificar').click();
  await expect(telefone.alerta).toBeHidden();
  await telefone.botao('Voltar').last().click();
  await expect(page.getByPlaceholder('Email')).toHaveValue(email);
  await telefone.botao('Entrar').click();
  await codigo(page).fill(recuperacao);
  await telefone.botao('Verificar').click();
  await telefone.botao('Segurança').click();

  await telefone.botao('Desativar').click();
  await codigo(page).fill(mostrado(1));
  await telefone.rede({ falhas: [{ efeito: 'perder', caminho: '/2fa/disable', vezes: 1 }] });
  await telefone.botao('Desativar duplo fator').click();
  await telefone.ok('Sem ligação');
  await expect(telefone.botao('Ativar duplo fator')).toBeVisible();
});

test('the lock opens only to its owner, to a phone without fingerprints, and to signing out', async ({ telefone }) => {
  const desbloquear = telefone.botao('Desbloquear');
  await telefone.responde({ biometria: 'recusa' });
  await telefone.abrirComo('helena', '/seguranca');
  await telefone.botao('Ativar bloqueio').click();
  await telefone.ok('Não ativei');
  await telefone.responde({ biometria: 'aceita' });
  await telefone.botao('Ativar bloqueio').click();
  await expect(telefone.texto('Ativo neste aparelho.')).toBeVisible();

  await telefone.responde({ biometria: 'perguntar', falhas: { biometria: true } });
  await telefone.reabrir();
  await desbloquear.click();
  await telefone.voltar();
  await expect(desbloquear).toBeVisible();
  await telefone.responde({ biometria: 'aceita', falhas: {} });
  await desbloquear.click();
  await expect(desbloquear).toBeHidden();

  await telefone.responde({ biometria: 'nenhuma' });
  await telefone.reabrir();
  await expect(telefone.texto('não tem Face ID')).toBeVisible();
});

test('signing out from the lock without a network puts the records out of reach, until their owner is back', async ({
  telefone,
  page,
  servico,
}) => {
  const email = await servico.novaPessoa('achado', 'treinador_gr');
  const atleta = telefone.botao(/^Zeferino Prata/);
  await telefone.responde({ biometria: 'aceita' });
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(page).toHaveURL(/verificacao/);
  await telefone.rede({ semRede: true });
  await telefone.abrir('/atletas');
  await telefone.campo('Nome').fill('Zeferino Prata');
  await telefone.botao('Adicionar').click();
  await expect(atleta).toBeVisible();
  await telefone.abrir('/seguranca');
  await telefone.botao('Ativar bloqueio').click();
  await expect(telefone.texto('Ativo neste aparelho.')).toBeVisible();

  await telefone.responde({ biometria: 'recusa' });
  await telefone.abrir('/atletas');
  await telefone.botao('Terminar sessão').click();
  await expect(telefone.botao('Adicionar')).toBeVisible();
  await expect(telefone.texto('Ainda não há atletas')).toBeVisible();
  await expect(atleta).toHaveCount(0);

  await telefone.rede();
  await telefone.abrir('/conta');
  await telefone.entrar(email);
  await expect(page).toHaveURL(/verificacao/);
  await telefone.responde({ biometria: 'aceita' });
  await telefone.abrir('/atletas');
  await expect(atleta).toBeVisible();
});

test('a lost phone stays locked after its session was ended elsewhere, and signing out from there shows no athlete', async ({
  telefone,
  page,
  servico,
}) => {
  const atleta = telefone.texto('Afonso Barreto');
  const desbloquear = telefone.botao('Desbloquear');
  await telefone.responde({ biometria: 'aceita' });
  await telefone.abrirComo('ana', '/atletas');
  await expect(atleta).toBeVisible();
  await telefone.abrir('/seguranca');
  await telefone.botao('Ativar bloqueio').click();
  await expect(telefone.texto('Ativo neste aparelho.')).toBeVisible();

  await telefone.responde({ biometria: 'recusa' });
  await servico.db.run('DELETE FROM logins');
  await telefone.abrir('/atletas');
  await page.waitForFunction(() => !localStorage.getItem('segredo:authToken'));
  await desbloquear.click();
  await expect(desbloquear).toBeVisible();
  await telefone.reabrir();
  await desbloquear.click();
  await expect(desbloquear).toBeVisible();

  await telefone.botao('Terminar sessão').click();
  await expect(telefone.texto('Ainda não há atletas')).toBeVisible();
  await expect(desbloquear).toBeHidden();
  await expect(atleta).toHaveCount(0);
});
