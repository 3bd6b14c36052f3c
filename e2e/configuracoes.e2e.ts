import type { Page } from '@playwright/test';
import type { AvisoAgendado } from '@/platform/avisos.tipos';
import { expect, PALAVRA_PASSE, test } from './teste.apoio';

const avisosAgendados = (page: Page) =>
  page.evaluate(() => {
    const { avisos } = globalThis as unknown as { avisos: { agendados: () => AvisoAgendado[] } };
    return avisos.agendados().map(({ id }) => id);
  });

test('a sync by hand says what it moved or why not, and everything can be sent again beside it', async ({
  telefone,
  servico,
}) => {
  const email = await servico.novaPessoa('acertos', 'treinador_gr');
  const { pedir } = await servico.como(email);
  const criar = (id: string) =>
    pedir('POST', '/sync/push', {
      atletas: [{ id, nome: id, dataNascimento: '2010-01-01', posicao: 'GR', createdAt: '2026-01-01T00:00:00.000Z' }],
    });
  await telefone.abrirComo(email);
  await expect.poll(() => telefone.pedidos('/sync/pull').length).toBeGreaterThan(0);
  await telefone.abrir('/configuracoes');
  const agora = telefone.botao(/^Sincronizar agora/);
  await agora.click();
  await expect(agora).toContainText('enviados 0 · recebidos 0');

  await telefone.rede({ falhas: [{ efeito: 'recusar', estado: 422, metodo: 'POST', caminho: '/teams' }] });
  await telefone.abrir('/atletas');
  await telefone.separador('Equipas').click();
  await telefone.botao('Nova equipa').click();
  await telefone.page.getByPlaceholder('Nome da equipa').fill('Sub-15');
  await telefone.botao('Adicionar').click();
  await expect(telefone.botao(/^Sub-15/)).toBeVisible();
  await telefone.abrir('/configuracoes');
  await agora.click();
  await expect(agora).toContainText('falha na sincronização');

  await telefone.rede({ semRede: true });
  await agora.click();
  await expect(agora).toContainText('Sem ligação ao servidor. Verifica a internet.');

  await criar('acertos-1');
  await criar('acertos-2');
  await telefone.rede({ respostaMs: 500 });
  await agora.click();
  await expect(agora).toContainText('a sincronizar…');
  await telefone.botao(/^Forçar re-sincronização/).click();
  await telefone.alerta.getByRole('button', { name: 'Reenviar tudo' }).click();
  await expect(agora).toContainText('reenviado tudo · enviados 2 · recebidos 2');
  const enviados = telefone.pedidos('/sync/push');
  expect(enviados.at(-1)?.corpo?.atletas).toHaveLength(2);
});

test('the password changes only with the old one', async ({ telefone, page, servico }) => {
  telefone.edicao = 'quiro';
  const email = await servico.novaPessoa('chaves', 'encarregado');
  await telefone.abrirComo(email, '/configuracoes');
  await telefone.botao('Alterar palavra-passe').click();
  const mudar = async (atual: string, nova: string) => {
    await page.getByPlaceholder('Palavra-passe atual').fill(atual);
    await page.getByPlaceholder('Nova palavra-passe').fill(nova);
    await telefone.botao('Guardar').click();
  };
  await mudar(PALAVRA_PASSE, '12345');
  await expect(page.getByRole('alert')).toHaveText('A nova palavra-passe deve ter pelo menos 6 caracteres.');
  expect(telefone.pedidos('/password')).toHaveLength(0);
  await mudar('outra coisa', ' nova 1 ');
  await expect(page.getByRole('alert')).toContainText('atual');
  await mudar(PALAVRA_PASSE, ' nova 1 ');
  await telefone.ok('Palavra-passe alterada.');
  await expect(telefone.botao('Alterar palavra-passe')).toBeVisible();
  expect(await servico.como(email, ' nova 1 ')).toBeTruthy();
});

test('theme, language and daily phrase hold at once and after a restart', async ({ telefone, page, servico }) => {
  const email = await servico.novaPessoa('frases', 'atleta');
  await telefone.responde({ permissaoDeAvisos: 'undetermined' });
  await telefone.abrirComo(email);
  const permitir = telefone.botao(/^(Permitir|Allow)$/);
  await permitir.click();
  await expect(permitir).toBeHidden();
  await expect.poll(() => avisosAgendados(page)).toEqual(['frase-diaria']);

  await telefone.botao('A minha conta').click();
  await telefone.botao('Configurações').click();
  const cor = () => page.getByRole('heading', { level: 1 }).evaluate((titulo) => getComputedStyle(titulo).color);
  await telefone.opcao('Escuro').click();
  const escura = await cor();
  await telefone.opcao('Claro').click();
  await expect.poll(cor).not.toBe(escura);
  await telefone.botao(/^Procurar atualizações/).click();
  await telefone.opcao('English').click();
  await expect(telefone.botao(/^Check for updates Updates unavailable/)).toBeVisible();
  const frase = page.getByRole('switch', { name: 'Phrase of the day' });
  await frase.click();
  await expect.poll(() => avisosAgendados(page)).toEqual([]);

  await telefone.reabrir();
  await expect(telefone.titulo('Settings')).toBeVisible();
  await expect(telefone.opcao('Light')).toBeChecked();
  await expect(frase).not.toBeChecked();

  // Asked again, the person signs out before answering.
  await frase.click();
  await expect(permitir).toBeVisible();
  await telefone.opcao('Português').click();
  await telefone.botao('Voltar').click();
  await telefone.botao('A minha conta').click();
  await telefone.botao('Terminar sessão').click();
  await telefone.alerta.getByRole('button', { name: 'Terminar' }).click();
  await expect(page.getByPlaceholder('Email')).toBeVisible();
  await permitir.click();
  await page.waitForTimeout(300);
  expect(await avisosAgendados(page)).toEqual([]);
});
