import type { Route } from '@playwright/test';
import { darClipe } from './clipe.apoio';
import { expect, type Telefone, test } from './teste.apoio';

const todos = ({ page }: Telefone, id: string) => page.getByTestId(id);
const cartoes = (telefone: Telefone) => todos(telefone, 'analise');
const observacao = (telefone: Telefone, hasText: string) => todos(telefone, 'observacao').filter({ hasText });
const decidir = (telefone: Telefone, falta: string, name: string) =>
  observacao(telefone, falta).getByRole('button', { name, exact: true }).click();

async function enviarClipe(telefone: Telefone, atleta: RegExp, resposta: { tipo: string; demoraMs: number }) {
  const deQuem = `${telefone.nome}.${telefone.edicao}`;
  await telefone.servico.pedir('POST', '/_dev/servico-de-analise', { telefone: deQuem, ...resposta });
  await telefone.opcao(atleta).click();
  await darClipe(telefone, 'Galeria', 3);
  await expect(telefone.texto('vídeo pronto')).toBeVisible();
  await telefone.botao('Enviar para análise').click();
  await expect(telefone.page).toHaveURL(/\/analises$/);
}

test('a clip fails, is sent again and measured; its suggestion reaches the guardian, and can be made again', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const nova = cartoes(ana).first();
  await ana.abrirComo('ana');
  await ana.botao(/^Análise/).click();
  // After the send the list shows the new analysis, whomever it was narrowed to before.
  await ana.opcao(/^Tomás/).click();
  await ana.botao('+ Nova análise').click();
  await enviarClipe(ana, /^Inês/, { tipo: 'erro', demoraMs: 0 });
  await expect(nova).toContainText('a análise falhou');

  await ana.botao('Re-submeter').click();
  await enviarClipe(ana, /^Inês/, { tipo: 'sensivel', demoraMs: 3_600_000 });
  await expect(nova).toContainText('a processar no servidor…');
  await expect.poll(() => ana.pedidos(/\/jobs\/./).length).toBeGreaterThan(1);
  await ana.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await servico.db.run('UPDATE trabalhos_de_analise SET acaba = ?', [new Date(0).toISOString()]);
  await expect(nova).toContainText(/^MAUInês Carvalhal\s· frontal.*2 observações/);

  await nova.getByText('2 observações').click();
  await expect(todos(ana, 'metrica')).toHaveText([
    'Rácio dos apoios0,88 ±0,03mau',
    'Altura das mãos0,81 ±0,02bom',
    'Índice de assimetria0,04 ±0,01bom',
    'Índice de valgo do joelho0,3 ±0,03mau',
    'Exemplo: nada foi medido—',
  ]);
  await expect(observacao(ana, 'joelhos para dentro')).toContainText(/Observação sensível.*Deteção: 82%/);
  await ana.botao('Ver o momento medido').click();
  await expect(nova.locator('img')).toHaveAttribute('src', /^data:image\/png/);

  // The analysis is still only on her phone.
  await ana.rede({ semRede: true });
  await ana.botao('Sugerir ao encarregado').click();
  await ana.ok('Sem ligação ao servidor');
  await servico.db.run('DELETE FROM sugestoes');
  await ana.rede();
  await ana.botao('Sugerir ao encarregado').click();
  await ana.ok('O encarregado vai ver a sugestão');
  await expect(nova).toContainText('Sugerido ao encarregado');

  const helena = await outroTelefone();
  await helena.abrirComo('helena');
  await helena.botao('Dispensar').click();
  await expect(helena.botao('Dispensar')).toBeHidden();
  // Two sends later, the home is still one step back.
  await ana.voltar();
  await expect(cartoes(ana)).toHaveCount(0);
  await ana.botao(/^Análise/).click();
  await expect.poll(() => ana.pedidos('/coach/sugestoes-clinicas').at(-1)?.metodo).toBe('GET');
  await nova.click();
  await ana.botao('Sugerir ao encarregado').click();
  await ana.ok('O encarregado vai ver a sugestão');
  expect(await servico.db.all('SELECT estado FROM sugestoes ORDER BY id')).toEqual([
    { estado: 'dispensada' },
    { estado: 'pendente' },
  ]);
});

test('decisions made partly without network end the same on her second phone, which drafts one plan', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const noServidor = () => servico.db.all('SELECT falta, decisao FROM decisoes_de_pose ORDER BY falta');
  const abrirADaInes = (telefone: Telefone) => telefone.botao(/^ACEITÁVEL Inês/).click();
  await ana.abrirComo('ana', '/analises');
  await abrirADaInes(ana);
  await decidir(ana, 'apoios juntos', 'Descartar');
  await expect.poll(noServidor).toEqual([{ falta: 'apoios_juntos', decisao: 'descartada' }]);
  await expect(observacao(ana, 'apoios juntos')).toBeHidden();

  await ana.rede({ semRede: true });
  await ana.botao('Rever descartadas (1)').click();
  await expect(ana.texto('Inês Carvalhal · apoios juntos')).toBeVisible();
  await ana.botao('Repor').click();
  await decidir(ana, 'apoios juntos', 'Aceitar');
  await expect(ana.botao(/^Criar plano/)).toBeVisible();
  await decidir(ana, 'mãos caídas', 'Descartar');
  await expect(ana.texto('Inês Carvalhal · mãos caídas')).toBeVisible();
  await ana.reabrir();
  await expect(ana.botao('Rever descartadas (1)')).toBeVisible();
  await ana.rede();
  await expect.poll(noServidor).toEqual([
    { falta: 'apoios_juntos', decisao: 'aceite' },
    { falta: 'maos_caidas', decisao: 'descartada' },
  ]);

  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', '/analises');
  await expect(segundo.botao('Rever descartadas (1)')).toBeVisible();
  await abrirADaInes(segundo);
  await expect(todos(segundo, 'observacao')).toHaveText([/apoios juntos.*Aceite$/]);
  await segundo.rede({ semRede: true });
  await segundo.botao(/^Criar plano/).dblclick();
  await expect(segundo.page).toHaveURL(/sessao-plano\?id=/);
  await expect(segundo.page.getByRole('textbox').first()).toHaveValue(/^Plano — Inês Carvalhal — .* \(rascunho\)$/);
  await segundo.rede();
  await segundo.voltar();
  const rascunhos = `SELECT 1 FROM linhas WHERE tabela = 'session_plans' AND dados LIKE '%(rascunho)%'`;
  await expect.poll(() => servico.db.all(rascunhos)).toHaveLength(1);
});

test('an athlete reads plain words, also signed out, and an unverified coach gets a referral for his clip', async ({
  telefone: tomas,
  outroTelefone,
  servico,
}) => {
  const ultima = todos(tomas, 'ultima-analise');
  await tomas.abrirComo('tomas', '/analises');
  // Ana filmed this one.
  await expect(ultima).toContainText(/Quase lá!.*lateral.*Dobrar mais os joelhos/);

  await tomas.botao('Gravar agora').click();
  await enviarClipe(tomas, /^Tomás/, { tipo: 'expirada', demoraMs: 0 });
  await tomas.botao('Gravar outra vez').click();
  await enviarClipe(tomas, /^Tomás/, { tipo: 'instavel', demoraMs: 0 });
  await expect(ultima).toHaveText(/^[\d/]+\s· frontalNão foi possível medir/);
  await tomas.botao('Gravar outra vez').click();
  await enviarClipe(tomas, /^Tomás/, { tipo: 'sensivel', demoraMs: 0 });
  await expect(ultima).toContainText(/Continua a treinar!.*um treinador ver isto.*Afastar um pouco/);
  await expect(ultima).not.toContainText(/%|joelhos/);
  const deAnalises = `SELECT 1 FROM linhas WHERE tabela = 'pose_analyses' AND dados LIKE '%Tomás%'`;
  await expect.poll(() => servico.db.all(deAnalises)).toHaveLength(6);

  await tomas.abrir('/conta');
  await tomas.sair();
  await tomas.abrir('/analises');
  await expect(ultima).toContainText('Continua a treinar!');

  await servico.pedir('POST', '/_dev/ligacoes', { treinador: 'bartolomeu', atleta: 'tomas', estado: 'aceite' });
  const treinador = await outroTelefone();
  await treinador.abrirComo('bartolomeu', '/analises');
  await expect(cartoes(treinador).nth(1)).toContainText(/^—Tomás.*Não foi possível medir/);
  await cartoes(treinador).first().click();
  await expect(todos(treinador, 'observacao')).toHaveText([
    /^Vale a pena um treinador ver isto.*fisioterapeuta/,
    /^Possível: afastar um pouco.*Deteção: ténue/,
  ]);
  await decidir(treinador, 'Vale a pena', 'Descartar');
  await treinador.botao('Rever descartadas (1)').click();
  await expect(treinador.texto('Tomás Nogueira · Vale a pena um treinador ver isto')).toBeVisible();
  await treinador.botao('Repor').click();
  await decidir(treinador, 'Vale a pena', 'Aceitar');
  await expect(observacao(treinador, 'Vale a pena')).toContainText('Aceite');
  await expect(cartoes(treinador).first()).not.toContainText(/%|Criar plano/);
});

test('on a new phone an athlete waits for his analyses, and one that only the server judged reads as measured', async ({
  telefone: tomas,
  outroTelefone,
  servico,
}) => {
  const metricas = JSON.stringify({ tempo_de_reacao: { valor: 0.4, std: null, classe: 'bom' } });
  await servico.db.run(
    `UPDATE linhas SET dados = json_set(dados, '$.avaliacao', 'BOM', '$.metricas', json(?)) WHERE id = ?`,
    [metricas, 'analise-tomas-lateral-aceitavel'],
  );
  // Notes the empty state even if it shows only for a moment.
  await tomas.page.addInitScript(() => {
    const ver = () => {
      if (document.body?.textContent?.includes('Ainda não tens análises')) document.documentElement.dataset.vazio = '';
    };
    new MutationObserver(ver).observe(document, { subtree: true, childList: true, characterData: true });
  });
  await tomas.rede({ falhas: [{ efeito: 'cortar', caminho: '/sync' }] });
  await tomas.abrirComo('tomas', '/analises');
  await expect(tomas.texto('Sem ligação ao servidor')).toBeVisible();
  await tomas.rede();
  await tomas.botao(/^Tentar/).click();
  await expect(todos(tomas, 'ultima-analise')).toContainText(/Boa base!.*Está tudo bem/);
  await expect(tomas.page.locator('html')).not.toHaveAttribute('data-vazio');

  const ana = await outroTelefone();
  await ana.abrirComo('ana', '/analises');
  const julgada = cartoes(ana).filter({ hasText: /^BOMTomás.*lateral.*Sem faltas/ });
  await julgada.first().click();
  await expect(todos(ana, 'metrica')).toHaveText(['tempo_de_reacao0,4bom']);
});

test("a child's analyses leave the screen with the guardian's switch, and the coach's with the link", async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  const atleta = `self-${(await servico.como('ines')).id}`;
  const daInes = cartoes(ana).filter({ hasText: 'Inês' });
  const irEVoltar = async () => {
    await ana.botao('+ Nova análise').click();
    await expect(ana.titulo('Nova análise')).toBeVisible();
    await ana.voltar();
  };
  const semNadaDela = async () => {
    await expect(cartoes(ana)).toHaveText([/Tomás/, /Tomás/, /Tomás/, /Tomás/]);
    await expect(ana.texto(/Inês|descartadas/).filter({ visible: true })).toHaveCount(0);
  };
  const ines = await outroTelefone();
  await ines.abrirComo('ines', '/analises');
  await expect(ines.texto('Quase lá!')).toBeVisible();
  await ana.abrirComo('ana', '/analises');
  await ana.opcao('Inês Carvalhal').click();
  await expect(cartoes(ana)).toHaveText([/Inês/, /Inês/, /Inês/]);
  await daInes.first().click();
  await decidir(ana, 'mãos caídas', 'Descartar');
  await ana.botao('Rever descartadas (1)').click();

  await servico.pedir('POST', '/_dev/analise-tecnica', { atleta, ligada: '0' });
  await irEVoltar();
  await semNadaDela();
  await ines.reabrir();
  await expect(ines.texto('Ainda não tens análises.')).toBeVisible();

  await servico.pedir('POST', '/_dev/analise-tecnica', { atleta, ligada: '1' });
  await irEVoltar();
  await expect(daInes).toHaveCount(3);
  await ana.botao('Ver o momento medido').click();
  await expect(ana.texto('Não há imagem guardada')).toBeVisible();

  // One more clip of hers is on its way when the link ends, and arrives.
  const deQuem = `${ana.nome}.${ana.edicao}`;
  await servico.pedir('POST', '/_dev/servico-de-analise', { telefone: deQuem, tipo: 'boa', demoraMs: 3_600_000 });
  await ana.botao('+ Nova análise').click();
  await ana.opcao(/^Inês Carvalhal · /).click();
  await darClipe(ana, 'Gravar', 2);
  await expect(ana.texto('vídeo pronto')).toBeVisible();
  const envio = new Promise<Route>((reter) => void ana.page.route(/\/jobs$/, reter, { times: 1 }));
  await ana.botao('Enviar para análise').click();
  const retido = await envio;
  await servico.pedir('POST', '/_dev/ligacoes', { treinador: 'ana', atleta: 'ines', estado: 'terminada' });
  await ana.sincronizar();
  await expect(ana.opcao(/^Inês Carvalhal · /)).toBeHidden();
  await retido.continue();
  await expect(ana.page).toHaveURL(/\/analises$/);
  await semNadaDela();
  await ines.reabrir();
  await expect(ines.texto('Quase lá!')).toBeVisible();
});
