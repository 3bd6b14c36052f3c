import type { Route } from '@playwright/test';
import { darClipe } from './clipe.apoio';
import { expect, type Telefone, test } from './teste.apoio';

const copias = ({ page }: Telefone) =>
  page.evaluate(() => (globalThis as unknown as { telefone: { videos: string[] } }).telefone.videos.length);

test('a coach sends a clip: each refusal is told and keeps what she chose, and the copy goes once it is sent', async ({
  telefone,
  page,
  servico,
}) => {
  const erro = page.getByRole('alert');
  const enviar = async (diz?: string) => {
    await telefone.botao('Enviar para análise').click();
    if (diz) await expect(erro).toContainText(diz);
  };
  const ines = `self-${(await servico.como('ines')).id}`;
  const interruptor = (ligada: string) => servico.pedir('POST', '/_dev/analise-tecnica', { atleta: ines, ligada });
  // The clip would stay with whoever used the phone before.
  await telefone.abrir('/analise-captura');
  await telefone.botao('Gravar').click();
  await expect(erro).toContainText('Inicia sessão');
  await telefone.abrirComo('ana', '/analise-captura');

  await enviar('Escolhe um atleta.');
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await telefone.opcao('Lateral').click();
  await darClipe(telefone, 'Galeria', 3);
  await expect(telefone.texto('vídeo pronto (~3s) · Inês Carvalhal')).toBeVisible();
  await darClipe(telefone, 'Galeria', 31);
  await expect(erro).toContainText('Vídeo demasiado longo (máx. 30s).');
  await enviar('Grava ou escolhe um vídeo');
  await expect.poll(() => copias(telefone)).toBe(0);
  await darClipe(telefone, 'Galeria', 4.4);
  await expect(telefone.texto('vídeo pronto (~4s)')).toBeVisible();

  await telefone.rede({ semRede: true });
  await enviar('Sem ligação ao servidor');
  await telefone.rede();
  await telefone.botao(/^Inês Carvalhal.*Lateral/).click();
  await interruptor('0');
  await enviar('desligou a análise técnica');
  await interruptor('1');

  const pagina = await page.context().newPage();
  await pagina.goto(servico.pagina('/_dev/servico-de-analise'));
  await pagina.getByLabel('Telefone').fill(`${telefone.nome}.${telefone.edicao}`);
  await pagina.locator('select').selectOption('recusarEnvio');
  await pagina.getByLabel('Demora, em').fill('');
  await pagina.getByLabel('Estado de uma recusa').fill('401');
  await pagina.getByRole('button', { name: 'Juntar à lista' }).click();
  await expect(pagina.getByRole('button', { name: 'Retirar' })).toBeVisible();
  await pagina.close();
  await enviar('Autorização recusada pelo serviço de análise.');

  await enviar();
  await expect(page).toHaveURL(/\/analises$/);
  expect(await servico.db.all('SELECT atleta, vista FROM trabalhos_de_analise')).toEqual([
    { atleta: ines, vista: 'lateral' },
  ]);
  await expect.poll(() => copias(telefone)).toBe(0);
});

test('an athlete who was made without network reaches the server before her clip', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo(await servico.novaPessoa('olga', 'treinador_gr'), '/analise-captura');
  await expect(telefone.texto('Sem atletas.')).toBeVisible();
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await telefone.abrir('/atletas');
  await telefone.campo('Nome').fill('Rita');
  await telefone.botao('Adicionar').click();
  await expect(page.getByTestId('atleta-do-plantel')).toContainText('Rita');
  await telefone.abrir('/analise-captura');
  await telefone.opcao(/^Rita · /).click();
  await darClipe(telefone, 'Galeria', 2);
  await expect(telefone.texto('vídeo pronto')).toBeVisible();
  await telefone.rede();
  await telefone.botao('Enviar para análise').click();
  await expect(page).toHaveURL(/\/analises$/);
});

test('an athlete films only himself, whomever else he has in his list', async ({ telefone, page, servico }) => {
  await telefone.abrirComo('tomas', '/analise-captura');
  const atletas = page.getByRole('radiogroup', { name: 'Atleta' }).getByRole('radio');
  await expect(atletas).toHaveText([/^Tomás/]);
  await telefone.abrir('/atletas');
  await telefone.botao('Novo atleta').click();
  await telefone.campo('Nome').fill('Amigo');
  await telefone.botao('Adicionar').click();
  await expect(page.getByTestId('atleta-do-plantel').filter({ hasText: 'Amigo' })).toBeVisible();
  await telefone.abrir('/analise-captura');
  await expect(atletas).toHaveText([/^Tomás/]);
  await expect(atletas).toBeChecked();

  await telefone.abrirComo(await servico.novaPessoa('olga', 'atleta'), '/analise-captura');
  await telefone.botao('Completar perfil').click();
  await expect(page).toHaveURL(/\/onboarding$/);
});

test('who leaves while a clip is on its way is told that it failed, or finds its analysis in the list', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo('ana', '/analises');
  for (const resposta of [
    { tipo: 'recusarEnvio', estado: 500 },
    { tipo: 'boa', demoraMs: 3_600_000 },
  ]) {
    const deQuem = `${telefone.nome}.${telefone.edicao}`;
    await servico.pedir('POST', '/_dev/servico-de-analise', { telefone: deQuem, ...resposta });
    await telefone.botao('+ Nova análise').click();
    await telefone.opcao(/^Inês Carvalhal · /).click();
    await darClipe(telefone, 'Galeria', 2);
    await expect(telefone.texto('vídeo pronto')).toBeVisible();
    const envio = new Promise<Route>((reter) => void page.route(/\/jobs$/, reter, { times: 1 }));
    await telefone.botao('Enviar para análise').click();
    const retido = await envio;
    await telefone.voltar();
    // The list offers what has failed, and not what is on its way.
    await telefone.botao('+ Nova análise').click();
    await expect(telefone.botao(/^Inês Carvalhal.*Frontal/)).toHaveCount(resposta.estado ? 0 : 1);
    await telefone.voltar();
    await retido.continue();
    if (resposta.estado) await telefone.ok('O upload falhou (500).');
  }
  await expect(page.getByTestId('analise').first()).toContainText('a processar no servidor…');
});

test('on a pitch without network each child’s clip stays on the phone until it is sent', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo('ana', '/analises');
  await telefone.botao('+ Nova análise').click();
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await telefone.rede({ semRede: true });
  for (const vista of ['Frontal', 'Lateral']) {
    await telefone.opcao(vista).click();
    await darClipe(telefone, 'Gravar', 3);
    await expect(telefone.texto('vídeo pronto')).toBeVisible();
    await telefone.botao('Enviar para análise').click();
    await expect(page.getByRole('alert')).toContainText('fica neste telemóvel');
  }
  await telefone.voltar();
  await telefone.rede();
  await telefone.botao('+ Nova análise').click();
  await telefone.botao(/^Inês Carvalhal.*Frontal/).click();
  // She films another child instead: the clip that waits still belongs to the first.
  await telefone.opcao(/^Tomás Nogueira · /).click();
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.botao(/^Inês Carvalhal.*Frontal/)).toBeVisible();
  // She films a third before she has sent the second's clip: that is neither lost nor taken for the third's.
  await telefone.opcao(/^Gaspar Rebelo · /).click();
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.botao(/^Atleta por escolher.*Frontal/)).toBeVisible();
  await telefone.botao('Eliminar').last().click();
  await telefone.alerta.getByRole('button', { name: 'Eliminar' }).click();
  await expect(telefone.botao(/^Atleta por escolher/)).toBeHidden();
  await telefone.voltar();
  await telefone.botao('Sair sem guardar').click();
  await telefone.botao('+ Nova análise').click();
  await telefone.botao(/^Inês Carvalhal.*Frontal/).click();
  await telefone.botao('Enviar para análise').click();
  await expect(page).toHaveURL(/\/analises$/);
  expect(await servico.db.all('SELECT vista FROM trabalhos_de_analise')).toEqual([{ vista: 'frontal' }]);

  await telefone.botao('+ Nova análise').click();
  await telefone.botao('Eliminar').click();
  await telefone.alerta.getByRole('button', { name: 'Eliminar' }).click();
  await expect(telefone.texto('Por enviar')).toBeHidden();
  await expect.poll(() => copias(telefone)).toBe(0);

  // Whoever has to sign in before the send keeps the clip.
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.texto('vídeo pronto')).toBeVisible();
  await servico.db.run('DELETE FROM logins');
  await telefone.botao('Enviar para análise').click();
  await expect(page.getByRole('alert')).toContainText('Inicia sessão');
  await telefone.voltar();
  await telefone.botao('+ Nova análise').click();
  await telefone.botao('Eliminar').click();
  await telefone.alerta.getByRole('button', { name: 'Eliminar' }).click();
  await expect.poll(() => copias(telefone)).toBe(0);

  // A clip that she never tried to send only goes once she has said so.
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.texto('vídeo pronto')).toBeVisible();
  await telefone.voltar();
  await telefone.botao('Sair sem guardar').click();
  await expect.poll(() => copias(telefone)).toBe(0);
});

test.describe('on a service that does not tell into whom a profile was merged', () => {
  test.use({ acrescentos: false });

  test('a clip that waits follows its child into the own account', async ({ telefone, page }) => {
    await telefone.abrirComo('ana');
    await telefone.botao(/^Análise/).click();
    await telefone.botao('+ Nova análise').click();
    await telefone.opcao(/^Leonor S\. · /).click();
    await telefone.rede({ semRede: true });
    await darClipe(telefone, 'Gravar', 3);
    await expect(telefone.texto('vídeo pronto')).toBeVisible();
    await telefone.botao('Enviar para análise').click();
    await expect(page.getByRole('alert')).toContainText('fica neste telemóvel');
    await telefone.rede();
    for (const _ of ['analyses', 'home']) await telefone.voltar();
    await telefone.botao(/Atletas plantel/).click();
    await telefone.botao(/^Atletas ligados/).click();
    await telefone.botao('Aceitar').click();
    const dela = page.getByTestId('ligacao').filter({ hasText: 'Leonor Salgado' });
    await dela.getByRole('button', { name: 'Já criei este atleta' }).click();
    await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/atletas', vezes: 1 }] });
    for (const resposta of ['Não foi possível fundir', 'Perfis fundidos']) {
      await telefone.botao(/^Leonor S\./).click();
      await telefone.alerta.getByRole('button', { name: 'Fundir' }).click();
      await telefone.ok(resposta);
    }
    for (const _ of ['squad', 'home']) await telefone.voltar();
    await telefone.botao(/^Análise/).click();
    await telefone.botao('+ Nova análise').click();
    await expect(telefone.botao(/^Leonor Salgado.*Frontal/)).toBeVisible();
  });
});

test('a child filmed twice, from the front and from the side, has both clips until they are sent', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo('ana', '/analises');
  await telefone.botao('+ Nova análise').click();
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.texto('vídeo pronto (~3s)')).toBeVisible();
  await telefone.opcao('Lateral').click();
  await darClipe(telefone, 'Gravar', 4);
  await expect(telefone.texto('vídeo pronto (~4s)')).toBeVisible();
  await expect(telefone.botao(/^Inês Carvalhal.*Frontal/)).toBeVisible();
  // A clip that is too long costs none of the two.
  await darClipe(telefone, 'Gravar', 31);
  await expect(page.getByRole('alert')).toContainText('Vídeo demasiado longo');
  for (const vista of ['Lateral', 'Frontal']) {
    await telefone.botao(new RegExp(`^Inês Carvalhal.*${vista}`)).click();
    await telefone.botao('Enviar para análise').click();
    await expect(page).toHaveURL(/\/analises$/);
    await telefone.botao('+ Nova análise').click();
  }
  await expect(telefone.opcao('Frontal')).toBeVisible();
  await expect(telefone.texto('Por enviar')).toBeHidden();
  expect(await servico.db.all('SELECT vista FROM trabalhos_de_analise')).toEqual([
    { vista: 'lateral' },
    { vista: 'frontal' },
  ]);
  await expect.poll(() => copias(telefone)).toBe(0);
});

test('a clip whose child was chosen after the filming is not filed under the child of the clip that waits', async ({
  telefone,
  page,
  servico,
}) => {
  await telefone.abrirComo('ana', '/analise-captura');
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await telefone.rede({ semRede: true });
  await darClipe(telefone, 'Gravar', 3);
  await expect(telefone.texto('vídeo pronto')).toBeVisible();
  await telefone.botao('Enviar para análise').click();
  await expect(page.getByRole('alert')).toContainText('fica neste telemóvel');
  await telefone.rede();
  await darClipe(telefone, 'Gravar', 4);
  await expect(telefone.texto('vídeo pronto (~4s)')).toBeVisible();
  await telefone.botao(/^Inês Carvalhal.*Frontal/).click();
  await expect(telefone.texto('vídeo pronto (~3s)')).toBeVisible();
  await telefone.botao(/^Atleta por escolher/).click();
  await expect(telefone.texto('vídeo pronto (~4s)')).toBeVisible();
  await telefone.botao('Enviar para análise').click();
  await expect(page.getByRole('alert')).toContainText('Escolhe um atleta.');
  await telefone.opcao(/^Tomás Nogueira · /).click();
  const deQuem = `${telefone.nome}.${telefone.edicao}`;
  await servico.pedir('POST', '/_dev/servico-de-analise', { telefone: deQuem, tipo: 'recusarEnvio', estado: 500 });
  await telefone.botao('Enviar para análise').click();
  await expect(page.getByRole('alert')).toContainText('O upload falhou (500).');
  await telefone.botao(/^Inês Carvalhal.*Frontal/).click();
  await telefone.botao(/^Tomás Nogueira.*Frontal/).click();

  // That its child was in doubt says nothing about the next clip.
  await telefone.opcao(/^Gaspar Rebelo · /).click();
  for (const segundos of [5, 6]) {
    await darClipe(telefone, 'Gravar', segundos);
    await expect(telefone.texto(`vídeo pronto (~${segundos}s)`)).toBeVisible();
  }
  await telefone.botao(/^Gaspar Rebelo.*Frontal/).click();
  await telefone.botao('Enviar para análise').click();
  await expect(page).toHaveURL(/\/analises$/);
  await expect(page.getByTestId('analise').first()).toContainText('Gaspar Rebelo');
});

test('a clip that a full phone can’t keep leaves the one before to its own child', async ({ telefone, page }) => {
  await telefone.abrirComo('ana', '/analise-captura');
  await telefone.opcao(/^Inês Carvalhal · /).click();
  await darClipe(telefone, 'Gravar', 5);
  await expect(telefone.texto('vídeo pronto (~5s) · Inês Carvalhal')).toBeVisible();
  const { origin } = new URL(page.url());
  await (await page.context().newCDPSession(page)).send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 });
  await telefone.opcao(/^Tomás Nogueira · /).click();
  await darClipe(telefone, 'Gravar', 6);
  await expect(page.getByRole('alert')).toContainText('não tem espaço');
  await expect(telefone.texto('vídeo pronto')).toBeHidden();
  await expect(telefone.botao(/^Inês Carvalhal.*Frontal/)).toBeVisible();
});
