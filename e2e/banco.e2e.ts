import type { DadosDaFicha } from '@/data/api';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

/** Today's game of Rui's team: away, 80 minutes, with a line-up. */
async function jogoDeHoje(servico: Servico) {
  const jogo = await servico.db.first<{ id: number; equipa: number }>(
    "SELECT id, equipa FROM jogos WHERE adversario = 'União do Vale' AND competicao = 'Liga Feminina de Juvenis'",
  );
  if (!jogo) throw new Error('A amostra não tem o jogo de hoje.');
  const rui = await servico.como('rui');
  const ficha = () => rui.pedir<DadosDaFicha>('GET', `/jogos/${jogo.id}/ficha`);
  const eventos = async () => (await ficha()).eventos.map(({ minuto, tipo }) => `${minuto}' ${tipo}`);
  return { ...jogo, caminho: `/banco?id=${jogo.id}`, ficha, eventos };
}

function noBanco(telefone: Telefone) {
  const { page } = telefone;
  telefone.edicao = 'brenn';
  const registos = page.getByTestId('ultimos').getByRole('button');
  return {
    registos,
    resultado: page.getByTestId('resultado'),
    faixa: page.getByRole('status'),
    async tocar(...botoes: (string | RegExp)[]) {
      for (const botao of botoes) await telefone.botao(botao).click();
    },
    /** Waits until this phone's bench has the new line-up too. */
    async guardarOnze() {
      const copia = page.waitForResponse(/onze$/).then(() => page.waitForResponse(/ficha$/));
      await telefone.botao('Guardar o onze').click();
      await copia;
    },
    async desfazer(texto: string) {
      await registos.filter({ hasText: texto }).click();
      await expect(telefone.alerta).toContainText(texto);
      await telefone.botao('Desfazer').click();
    },
  };
}

test('a match is recorded through a lost reply, an undo and a restart without network', async ({
  telefone,
  servico,
}) => {
  const { page } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { registos, resultado, faixa, tocar, desfazer } = noBanco(telefone);
  const apito = Date.now();
  const aos = (minutos: number) => page.clock.setFixedTime(apito + minutos * 60_000);
  await page.setViewportSize({ width: 320, height: 568 });
  await aos(0);
  await telefone.abrirComo('rui', `/jogos?id=${jogo.equipa}&name=Juvenis`);
  await tocar(/União do Vale/, 'Registar no banco', 'Começar');
  expect(await page.evaluate('telefone.acordado')).toHaveLength(1);

  await aos(11.5);
  await tocar('Golo', 'Menos um minuto', 'Lara Coutinho', 'Joana Mourato');
  await expect.poll(jogo.eventos).toEqual(["11' golo"]);
  await expect(faixa).toBeEmpty();

  // The server takes this goal, but the phone never hears of it.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/jogos' }] });
  await tocar('Golo sofrido');
  await expect.poll(jogo.eventos).toEqual(["11' golo", "12' golo_sofrido"]);
  await telefone.rede({ semRede: true });
  await expect(resultado).toHaveText('1 – 1');

  await aos(20);
  await tocar('Substituição', 'Lara Coutinho', 'Rita Galvão');
  await expect(telefone.botao('Sai Lara Coutinho, entra Rita Galvão')).toBeInViewport();
  await expect(faixa).toBeInViewport({ ratio: 1 });
  await tocar('Sai Lara Coutinho, entra Rita Galvão', 'Cartão');
  await aos(30);
  await telefone.opcao('Vermelho').click();
  await tocar('Diana Seabra');
  await desfazer('Golo sofrido');
  await expect(resultado).toHaveText('0 – 1');

  await tocar('Voltar');
  await expect.poll(() => page.evaluate('telefone.acordado')).toEqual([]);
  await tocar('Voltar');
  // The list reads the stored benches, which it can only do after their writes.
  await expect(telefone.titulo('Jogos · Juvenis')).toBeVisible();
  await expect(page.getByRole('alert')).toContainText('Sem ligação');
  await expect(telefone.botao(/União do Vale/)).toBeVisible();
  await aos(33.25);
  await telefone.reabrir();
  await tocar(/União do Vale/);
  await expect(page.getByRole('timer')).toHaveText('33:15');
  await expect(resultado).toHaveText('0 – 1');
  await expect(registos).toHaveText([
    "30'Vermelho: Diana Seabrapor enviar",
    "20'Entra Rita Galvão, sai Lara Coutinhopor enviar",
    "11'Golo de Lara Coutinho",
  ]);
  await expect(faixa).toContainText('Sem rede. 2 por enviar');
  await expect(faixa).toContainText('só seguem enquanto este ecrã estiver aberto');
  await tocar('Passar à 2.ª parte');
  await telefone.alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();
  await tocar('Começar');
  await expect(page.getByRole('timer')).toHaveText('40:00');
  await expect(telefone.botao('Fechar a ficha')).toBeHidden();

  await telefone.rede();
  await tocar('Fechar a ficha');
  await telefone.alerta.getByRole('button', { name: 'Fechar a ficha' }).click();
  await telefone.ok('Ficha fechada');
  await expect(telefone.botao('Começar')).toBeVisible();
  await expect(telefone.botao('Fechar a ficha')).toBeHidden();
  expect(await jogo.eventos()).toEqual(["11' golo", "20' substituicao", "30' vermelho"]);
  const { convocatoria } = await jogo.ficha();
  const minutos = [1, 4, 9, 14].map((n) => convocatoria.find(({ numero }) => numero === n)?.minutos);
  expect(minutos).toEqual([80, 30, 20, 60]);
});

test('wrong taps are put right: the scorer, a change told in the break, one that another counts on', async ({
  telefone,
  servico,
}) => {
  const { page, alerta } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { registos, tocar } = noBanco(telefone);
  const apito = Date.now();
  const aos = (minutos: number) => page.clock.setFixedTime(apito + minutos * 60_000);
  await aos(0);
  await telefone.abrirComo('rui', jogo.caminho);
  await tocar('Começar');
  await aos(11.5);
  await tocar('Golo', 'Menos um minuto', 'Lara Coutinho');
  await expect(telefone.texto('Golo de Lara Coutinho. Quem assistiu?')).toBeVisible();
  await aos(12.25);
  await tocar('Golo', 'Joana Mourato', 'Sem assistência');
  await expect(registos).toHaveText([/^11'Golo de Joana Mourato/]);

  await aos(52.5);
  await tocar('Substituição', 'Lara Coutinho', 'Rita Galvão', 'Sai Lara Coutinho, entra Rita Galvão');
  await tocar('Substituição', 'Rita Galvão', 'Noémia Tavares', 'Sai Rita Galvão, entra Noémia Tavares');
  await tocar('Passar à 2.ª parte');
  await expect(alerta).toContainText("A última substituição está aos 53'");
  await alerta.getByRole('button', { name: 'Cancelar' }).click();
  await registos.filter({ hasText: 'Entra Rita' }).click();
  await expect(alerta).toContainText("Entra Noémia Tavares, sai Rita Galvão, aos 53'");
  await alerta.getByRole('button', { name: 'Cancelar' }).click();

  // The bench hears that the match is gone only once he has tapped.
  const { soltar } = await telefone.reter('/jogos');
  await servico.db.run('DELETE FROM jogos WHERE id = ?', [jogo.id]);
  await tocar('Golo sofrido');
  soltar();
  await expect(telefone.texto('Este jogo já não existe.')).toBeVisible();
  await expect(telefone.botao('Golo sofrido')).toBeHidden();
  await expect(alerta).toBeHidden();
});

test('two taps are a goal, on both phones and for good', async ({ telefone, outroTelefone, servico }) => {
  const { page } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { registos, resultado, tocar } = noBanco(telefone);
  const apito = Date.now();
  const aos = (minutos: number) => page.clock.setFixedTime(apito + minutos * 60_000);
  const sergio = await outroTelefone('brenn');
  await sergio.abrirComo('sergio', jogo.caminho);
  await aos(0);
  await telefone.abrirComo('rui', jogo.caminho);
  await tocar('Começar');

  await aos(11.5);
  await tocar('Golo', 'Lara Coutinho');
  await expect(resultado).toHaveText('0 – 1');
  expect(await jogo.eventos()).toEqual([]);
  await telefone.naFrente(false);
  await expect.poll(jogo.eventos).toEqual(["12' golo"]);
  await expect(noBanco(sergio).resultado).toHaveText('0 – 1', { timeout: 20_000 });

  await aos(29.5);
  await telefone.naFrente(true);
  await tocar('Golo', 'Joana Mourato', 'Sem assistência');
  await expect(registos).toHaveText([/^30'Golo de Joana Mourato/, /^12'Golo de Lara Coutinho/]);
  await expect(noBanco(sergio).resultado).toHaveText('0 – 2', { timeout: 20_000 });
  expect(await jogo.eventos()).toEqual(["12' golo", "30' golo"]);
});

test('a clock tried too early begins anew, another phone goes on from its records, and extra time counts', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const jogo = await jogoDeHoje(servico);
  const { tocar } = noBanco(telefone);
  const chegada = Date.now();
  const relogio = telefone.page.getByRole('timer');
  await telefone.page.clock.setFixedTime(chegada);
  await telefone.abrirComo('rui', jogo.caminho);
  await tocar('Começar');
  await telefone.page.clock.setFixedTime(chegada + 55 * 60_000);
  await tocar('Pausar', 'Começar');
  await expect(telefone.alerta).toContainText('55:00');
  await tocar('Começar dos 00:00');
  await expect(relogio).toHaveText('00:00');
  await telefone.page.clock.setFixedTime(chegada + 85 * 60_000);
  await tocar('Golo sofrido');
  await expect.poll(jogo.eventos).toEqual(["30' golo_sofrido"]);
  await telefone.page.close();

  const sergio = await outroTelefone('brenn');
  const doSergio = noBanco(sergio);
  const seu = sergio.page.getByRole('timer');
  const aos = (minutos: number) => sergio.page.clock.setFixedTime(chegada + minutos * 60_000);
  await aos(86);
  await sergio.abrirComo('sergio', jogo.caminho);
  await expect(seu).toHaveText('30:00');
  await doSergio.tocar('Começar');
  await aos(92);
  await doSergio.tocar('Substituição', 'Lara Coutinho', 'Rita Galvão', 'Sai Lara Coutinho, entra Rita Galvão');
  await doSergio.tocar('Passar à 2.ª parte');
  await sergio.alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();
  await doSergio.tocar('Começar');
  await aos(100);
  await doSergio.tocar('Pausar', 'Começar');
  await expect(sergio.alerta).toContainText('A 2.ª parte começa agora?');
  await doSergio.tocar('Começar dos 40:00');
  await aos(100 + 45);
  await expect(seu).toHaveText('85:00');
  await doSergio.tocar('Substituição', 'Diana Seabra', 'Noémia Tavares', 'Sai Diana Seabra, entra Noémia Tavares');
  await expect.poll(jogo.eventos).toEqual(["30' golo_sofrido", "36' substituicao", "85' substituicao"]);

  await aos(100 + 60);
  await doSergio.tocar('Pausar');
  await sergio.campo('Duração do jogo em minutos').fill('100');
  await doSergio.tocar('Fechar a ficha');
  await expect(sergio.alerta).toContainText('100 minutos');
  await sergio.alerta.getByRole('button', { name: 'Fechar a ficha' }).click();
  await sergio.ok('Ficha fechada');
  await expect(seu).toHaveText('100:00');
  const { convocatoria } = await jogo.ficha();
  const minutos = [1, 4, 9, 13, 14].map((n) => convocatoria.find(({ numero }) => numero === n)?.minutos);
  expect(minutos).toEqual([100, 85, 36, 15, 64]);
});

test('an assistant whose clock runs on through the break doesn’t set the other one’s second half', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const jogo = await jogoDeHoje(servico);
  const sergio = await outroTelefone('brenn');
  const [aqui, ali] = [noBanco(telefone), noBanco(sergio)];
  const relogio = telefone.page.getByRole('timer');
  const apito = Date.now();
  const aos = (minutos: number) =>
    Promise.all([telefone, sergio].map(({ page }) => page.clock.setFixedTime(apito + minutos * 60_000)));
  await aos(0);
  await telefone.abrirComo('rui', jogo.caminho);
  await sergio.abrirComo('sergio', jogo.caminho);
  await aqui.tocar('Começar');
  await ali.tocar('Começar');
  await aos(42);
  const passar = async (quem: Telefone) => {
    await quem.botao('Passar à 2.ª parte').click();
    await quem.alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();
  };
  await passar(telefone);
  await aos(51.5);
  await ali.tocar('Substituição', 'Lara Coutinho', 'Rita Galvão', /^Sai Lara/);
  await expect.poll(jogo.eventos).toHaveLength(1);
  await telefone.naFrente(true);
  await expect(aqui.registos).toHaveText([/^52'Entra Rita/]);
  await aqui.tocar('Começar');
  await expect(telefone.alerta).toContainText('A 2.ª parte começa agora?');
  await aqui.tocar('Começar dos 40:00');
  await expect(relogio).toHaveText('40:00');

  // The line that a tap counts as the other coach's goes with the next one, also if that closes the sheet.
  await passar(sergio);
  await ali.tocar('Começar');
  await aos(80);
  await ali.tocar('Golo sofrido');
  await expect.poll(jogo.eventos).toHaveLength(2);
  await aqui.tocar('Golo sofrido');
  const repetido = telefone.texto(/^Já registado aos \d+' noutro telemóvel/);
  await expect(repetido).toBeVisible();
  await aqui.tocar('Fechar a ficha');
  await expect(telefone.alerta).toContainText('Fechar a ficha?');
  await expect(repetido).toBeHidden();
});

test('a finger that bounces taps once', async ({ telefone, servico }) => {
  const { page } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { registos, tocar } = noBanco(telefone);
  await page.clock.install();
  await telefone.abrirComo('rui', jogo.caminho);
  await telefone.botao('Começar').hover();
  await telefone.pararRelogio();
  for (const botao of ['Começar', 'Golo sofrido', 'Golo', 'Alice Fontes']) {
    await telefone.botao(botao).click();
    await page.clock.runFor(200);
    await page.mouse.down();
    await page.mouse.up();
    await page.clock.runFor(1000);
  }
  await expect(telefone.botao('Pausar')).toBeVisible();
  await tocar('Sem assistência');
  await expect(registos).toHaveText([/Golo de Alice Fontes/, /Golo sofrido/]);
});

test('a press in the very moment in which the bench settles leaves it alive', async ({ telefone, servico }) => {
  const { page } = telefone;
  const jogo = await jogoDeHoje(servico);
  // A screen reader's press comes as a click, also while fingers are held off.
  await page.addInitScript(() => {
    const esperar = window.setTimeout.bind(window) as (fazer: () => void, ms?: number) => number;
    const comPremir = (fazer: () => void, ms?: number) =>
      esperar(() => {
        fazer();
        const botao = ms === 350 && document.querySelector<HTMLElement>('[data-premir]');
        if (!botao) return;
        botao.removeAttribute('data-premir');
        botao.click();
      }, ms);
    Object.assign(window, { setTimeout: comPremir });
  });
  await telefone.abrirComo('rui', jogo.caminho);
  await telefone.botao('Começar').click();
  await telefone.botao('Golo').evaluate((botao) => botao.setAttribute('data-premir', ''));
  await telefone.botao('Alice Fontes').click();
  await expect(telefone.botao('Sem assistência')).toBeVisible();
});

test('after a restart without network an assistant gets from his home to the bench, and the home tells what waits there', async ({
  telefone,
  servico,
}) => {
  const jogo = await jogoDeHoje(servico);
  const { resultado, faixa, tocar } = noBanco(telefone);
  const ateAoJogo = () => tocar(/^Adjunto · Juvenis/, 'Jogos e convocatórias', /União do Vale/);
  await telefone.abrirComo('sergio');
  await ateAoJogo();
  await tocar('Registar no banco', 'Começar');
  await telefone.rede({ semRede: true });
  await tocar('Golo sofrido', 'Voltar', 'Voltar');
  // Read from the stored bench, so the record has been written.
  await expect(telefone.botao(/União do Vale/)).toContainText('0–1');

  await telefone.abrir();
  await ateAoJogo();
  await expect(resultado).toHaveText('1 – 0');
  await expect(faixa).toContainText('Sem rede. 1 por enviar');

  await telefone.abrir();
  await telefone.rede();
  await expect(telefone.titulo(/^@ União do Vale/)).toBeVisible();
  await expect(telefone.texto('Há registos só neste telemóvel (1 por enviar).')).toBeVisible();
  await tocar('Abrir o banco');
  await expect.poll(jogo.eventos).toHaveLength(1);
  await tocar('Voltar');
  await expect(telefone.titulo(/^Sérgio/)).toBeVisible();
  await expect(telefone.titulo(/União do Vale/)).toBeHidden();
});

test('the question that closes the sheet names a starter who didn’t come, and leads to the line-up', async ({
  telefone,
  servico,
}) => {
  const jogo = await jogoDeHoje(servico);
  const { tocar, guardarOnze } = noBanco(telefone);
  const rui = await servico.como('rui');
  const matilde = (await jogo.ficha()).convocatoria.find(({ atleta }) => atleta?.nome === 'Matilde Sequeira');
  const resposta = { atleta_id: matilde?.atleta_id, resposta: 'nao_pode', resposta_motivo: 'escola' };
  await rui.pedir('PATCH', `/jogos/${jogo.id}/linhas`, { linhas: [resposta] });
  const falta = 'Matilde Sequeira respondeu que não pode, mas está no onze.';

  await telefone.abrirComo('rui', `/ficha?id=${jogo.id}&aba=ficha`);
  await expect(telefone.texto(falta)).toBeVisible();
  await telefone.abrir(jogo.caminho);
  await tocar('Passar à 2.ª parte');
  await telefone.alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();
  await tocar('Fechar a ficha');
  await expect(telefone.alerta).toContainText(falta);
  await tocar('Definir o onze', /^Matilde Sequeira, lugar/, 'Rita Galvão');
  await guardarOnze();
  await tocar('Registar no banco', 'Fechar a ficha');
  await expect(telefone.alerta).toContainText('Duração do jogo: 80 minutos.');
  await expect(telefone.alerta).not.toContainText('Matilde');
});

test('a match that was prepared at home is recorded on a pitch without network, its first half without a record', async ({
  telefone,
  servico,
}) => {
  const { page, alerta } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { resultado, tocar, guardarOnze } = noBanco(telefone);
  const relogio = page.getByRole('timer');
  const apito = Date.now();
  const aos = (minutos: number) => page.clock.setFixedTime(apito + minutos * 60_000);
  await servico.db.run('UPDATE convocados SET slot = NULL WHERE jogo = ?', [jogo.id]);
  await aos(-12 * 60);
  await telefone.abrirComo('rui', `/jogos?id=${jogo.equipa}&name=Juvenis`);
  await tocar(/União do Vale/, 'Onze inicial');
  await tocar('Lugar 1, vazio', 'Alice Fontes');
  await guardarOnze();
  await tocar('Voltar', 'Voltar');

  await telefone.rede({ semRede: true });
  await aos(0);
  await telefone.abrir(`/jogos?id=${jogo.equipa}&name=Juvenis`);
  await tocar(/União do Vale/, 'Começar');
  await aos(42);
  await tocar('Pausar', 'Passar à 2.ª parte');
  await alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();
  await aos(55);
  await tocar('Começar');
  await expect(relogio).toHaveText('40:00');
  await aos(65);
  await tocar('Golo sofrido');
  await expect(resultado).toHaveText('1 – 0');

  // The clock runs on until the coach thinks of the sheet.
  await telefone.rede();
  await aos(55 + 65);
  await expect(relogio).toHaveText('105:00');
  await tocar('Fechar a ficha');
  await expect(alerta).toContainText('80 minutos');
  await alerta.getByRole('button', { name: 'Fechar a ficha' }).click();
  await telefone.ok('Ficha fechada');
  expect(await jogo.eventos()).toEqual(["50' golo_sofrido"]);
});

test('without a line-up a match is recorded where there is no network, and the minutes follow once it is set', async ({
  telefone,
  servico,
}) => {
  const { page, alerta } = telefone;
  const jogo = await jogoDeHoje(servico);
  const { resultado, faixa, tocar, guardarOnze } = noBanco(telefone);
  const apito = Date.now();
  const aos = (minutos: number) => page.clock.setFixedTime(apito + minutos * 60_000);
  const entre = (pergunta: RegExp, nome: string) =>
    page.getByRole('group', { name: pergunta }).getByRole('button', { name: nome }).click();
  await servico.db.run('UPDATE convocados SET slot = NULL WHERE jogo = ?', [jogo.id]);
  await aos(0);
  await telefone.abrirComo('rui', `/jogos?id=${jogo.equipa}&name=Juvenis`);
  await tocar(/União do Vale/, 'Registar no banco');
  await expect(telefone.texto(/^Falta o onze/)).toBeVisible();

  await telefone.rede({ semRede: true });
  await tocar('Voltar', 'Voltar');
  // The list reads the stored benches, which it can only do after their writes.
  await expect(page.getByRole('alert')).toContainText('Sem ligação');
  await telefone.reabrir();
  await tocar(/União do Vale/, 'Começar');
  await aos(19.5);
  await tocar('Golo', 'Lara Coutinho', 'Sem assistência');
  await aos(29.5);
  await tocar('Substituição');
  await entre(/^Sai/, 'Lara Coutinho');
  await entre(/^Entra/, 'Rita Galvão');
  await tocar('Sai Lara Coutinho, entra Rita Galvão');
  await expect(faixa).toContainText('Sem rede. 2 por enviar');

  // The network comes back in the middle of the match, which goes on.
  await telefone.rede();
  await expect.poll(jogo.eventos).toEqual(["20' golo", "30' substituicao"]);
  await expect(faixa).toBeEmpty();
  await tocar('Golo sofrido');
  await expect(resultado).toHaveText('1 – 1');
  await tocar('Passar à 2.ª parte');
  await alerta.getByRole('button', { name: 'Passar à 2.ª parte' }).click();

  await tocar('Fechar a ficha');
  await expect(alerta).toContainText('Falta o onze');
  await tocar('Definir o onze', 'Lugar 1, vazio', 'Alice Fontes', 'Lugar 2, vazio', 'Lara Coutinho');
  await guardarOnze();
  await tocar('Registar no banco', 'Fechar a ficha');
  await expect(alerta).not.toContainText('onze');
  await alerta.getByRole('button', { name: 'Fechar a ficha' }).click();
  await telefone.ok('Ficha fechada');
  const { convocatoria } = await jogo.ficha();
  const contas = [1, 9, 14].map((n) => convocatoria.find(({ numero }) => numero === n));
  expect(contas.map((linha) => [linha?.minutos, linha?.golos_sofridos])).toEqual([
    [80, 1],
    [30, null],
    [50, null],
  ]);
});

test('an assistant who loses the role reads why and keeps the records', async ({ telefone, servico }) => {
  const jogo = await jogoDeHoje(servico);
  const { resultado, faixa, tocar } = noBanco(telefone);
  await servico.db.run('UPDATE jogos SET escalao = NULL WHERE id = ?', [jogo.id]);
  await telefone.abrirComo('sergio', jogo.caminho);

  // Without an age group the bench first asks for the length.
  await tocar('Guardar');
  await telefone.ok(/10.*150/);
  await telefone.campo('Duração do jogo em minutos').pressSequentially('6o0');
  await tocar('Guardar');
  await expect(resultado).toBeVisible();
  expect((await jogo.ficha()).duracao).toBe(60);

  await telefone.rede({ semRede: true });
  await tocar('Golo', 'Foi autogolo do adversário', 'Golo sofrido');
  await servico.db.exec('CREATE TEMP TABLE antigos AS SELECT * FROM adjuntos; DELETE FROM adjuntos');
  await telefone.rede();
  const motivo = 'Só o treinador da equipa e os adjuntos registam os jogos.';
  await expect(faixa).toContainText(`${motivo} O que registaste fica guardado neste telemóvel (2 por enviar).`);
  await telefone.reabrir();
  await expect(faixa).toContainText(motivo);
  await expect(resultado).toHaveText('1 – 1');
  expect(await jogo.eventos()).toEqual([]);

  await servico.db.exec('INSERT INTO adjuntos SELECT * FROM antigos');
  await telefone.naFrente(false);
  await telefone.naFrente(true);
  await expect(faixa).toBeEmpty();
  expect(await jogo.eventos()).toEqual(["0' golo", "0' golo_sofrido"]);
});

test('a friendly without a length is recorded without network, and an open second bench follows it', async ({
  telefone,
  outroTelefone,
  servico,
}) => {
  const jogo = await jogoDeHoje(servico);
  const { resultado, faixa, tocar } = noBanco(telefone);
  await servico.db.run('UPDATE jogos SET escalao = NULL WHERE id = ?', [jogo.id]);
  const sergio = await outroTelefone('brenn');
  await sergio.abrirComo('sergio', jogo.caminho);
  await expect(sergio.campo('Duração do jogo em minutos')).toBeVisible();

  await telefone.abrirComo('rui', jogo.caminho);
  await telefone.campo('Duração do jogo em minutos').fill('8');
  await telefone.rede({ semRede: true });
  await tocar('Guardar');
  await telefone.ok(/10.*150/);
  await telefone.campo('Duração do jogo em minutos').fill('60');
  await tocar('Guardar', 'Começar', 'Golo sofrido');
  // He goes on to a card without saying who assisted: the goal counts all the same.
  await tocar('Golo', 'Alice Fontes', 'Cartão');
  await expect(resultado).toHaveText('1 – 1');
  await expect(faixa).toContainText('Sem rede. 2 por enviar');

  await telefone.rede();
  await expect(noBanco(sergio).resultado).toHaveText('1 – 1', { timeout: 40_000 });
  expect((await jogo.ficha()).duracao).toBe(60);
  await tocar('Golo', 'Lara Coutinho', 'Voltar');
  await expect(noBanco(sergio).resultado).toHaveText('1 – 2');
});

test('bench, line-up and bench again are one bench', async ({ telefone, servico }) => {
  const jogo = await jogoDeHoje(servico);
  const { resultado, faixa, tocar } = noBanco(telefone);
  await servico.db.run('UPDATE convocados SET slot = NULL WHERE jogo = ?', [jogo.id]);
  await telefone.abrirComo('rui', jogo.caminho);
  await expect(telefone.texto('Falta o onze')).toBeVisible();
  await servico.db.run('UPDATE convocados SET slot = 0 WHERE jogo = ? AND numero = 1', [jogo.id]);
  await tocar('Definir o onze', 'Guardar o onze', 'Registar no banco', 'Começar');

  await telefone.rede({ semRede: true });
  await tocar('Golo sofrido', 'Voltar');
  await expect(resultado).toHaveText(['1 – 0']);
  await expect(telefone.botao('Pausar')).toBeVisible();
  await expect(faixa).toContainText('Sem rede. 1 por enviar');
  expect(await telefone.page.evaluate('telefone.acordado')).toHaveLength(1);
  await telefone.rede();
  await expect(faixa).toBeEmpty();
  expect(await jogo.eventos()).toHaveLength(1);
});

test('what both coaches tell counts once, and either undoes it', async ({ telefone, outroTelefone, servico }) => {
  const jogo = await jogoDeHoje(servico);
  const sergio = await outroTelefone('brenn');
  const [aqui, ali] = [noBanco(telefone), noBanco(sergio)];
  await telefone.abrirComo('rui', jogo.caminho);
  await sergio.abrirComo('sergio', jogo.caminho);
  await aqui.tocar('Começar');
  await ali.tocar('Começar');

  await aqui.tocar('Cartão', 'Matilde Sequeira');
  await ali.tocar('Cartão', 'Matilde Sequeira');
  await expect(sergio.texto(/^Já registado aos \d+' noutro telemóvel/)).toBeVisible();
  await expect(ali.registos).toHaveCount(1);
  await sergio.rede({ semRede: true });
  await aqui.tocar('Golo sofrido', 'Substituição', 'Lara Coutinho', 'Rita Galvão', /^Sai Lara/);
  await ali.tocar('Golo sofrido', 'Substituição', 'Lara Coutinho', 'Rita Galvão', /^Sai Lara/);
  await expect(ali.registos).toHaveCount(3);
  await sergio.rede();
  await sergio.naFrente(false);
  await sergio.naFrente(true);
  await expect(ali.faixa).toBeEmpty();
  await expect(ali.registos).toHaveCount(3);
  expect(await jogo.eventos()).toHaveLength(3);

  await ali.registos.filter({ hasText: 'Matilde' }).click();
  await expect(sergio.alerta).toContainText('Isto também foi registado noutro telemóvel');
  await ali.tocar('Desfazer');
  await expect.poll(async () => (await jogo.eventos()).length).toBe(2);
  // One coach records two cards, as for a protest: both count, and she is sent off.
  await aqui.tocar('Cartão', 'Matilde Sequeira', 'Cartão', 'Matilde Sequeira');
  await aqui.tocar('Cartão');
  await expect(telefone.botao('Matilde Sequeira')).toBeHidden();
});
