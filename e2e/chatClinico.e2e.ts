import type { apiChatClinico } from '@/data/api/fisio';
import type { Telefone as Respostas } from '@/platform/telefone.web';
import { expect, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

type Conversa = Awaited<ReturnType<typeof apiChatClinico>>;

const doTelefone = ({ page }: Telefone) =>
  page.evaluate(() => {
    const { descargas = {}, capturaBloqueada } = (globalThis as { telefone?: Respostas }).telefone ?? {};
    return { copias: Object.keys(descargas), capturaBloqueada };
  });

const mensagem = ({ page }: Telefone, hasText: string) => page.getByTestId('mensagem').filter({ hasText });
const noPainel = ({ page }: Telefone, titulo: string, name: string) =>
  page.getByRole('dialog', { name: titulo }).getByRole('button', { name }).click();

async function anexar({ page, botao }: Telefone, name: string, mimeType: string) {
  const pedido = page.waitForEvent('filechooser');
  await botao('Anexar um PDF ou uma imagem').click();
  await (await pedido).setFiles({ name, mimeType, buffer: Buffer.from(`dentro de ${name}`) });
}

test('physiotherapist and guardian write to each other, and the coach reads what both of them let through', async ({
  telefone: filipa,
  outroTelefone,
  servico,
}) => {
  const olga = await outroTelefone();
  await olga.page.setViewportSize({ width: 320, height: 640 });
  await olga.abrirComo('olga');
  const tomas = `self-${(await servico.como('tomas')).id}`;
  await filipa.abrirComo('filipa', `/fisio-ficha?atletaId=${tomas}`);
  await expect.poll(async () => (await doTelefone(filipa)).capturaBloqueada).toBe(true);
  // A service may send the newest first.
  const conversa = await (await servico.como('filipa')).pedir<Conversa>('GET', `/atletas/${tomas}/chat-clinico`);
  const aoContrario = { ...conversa, mensagens: conversa.mensagens.toReversed() };
  await filipa.page.route(/\/api\/.*\/chat-clinico$/, (pedido) => pedido.fulfill({ json: aoContrario }));
  await filipa.botao(/^Conversar com o encarregado/).click();
  await expect.poll(async () => (await servico.db.all('SELECT 1 FROM tokens_push')).length).toBe(2);
  await expect(mensagem(filipa, 'Consulta de ortopedia'), 'it opens at the newest').toBeInViewport({ ratio: 1 });
  const alturaDe = async (texto: string) => (await filipa.texto(texto).last().boundingBox())?.y ?? 0;
  expect(await alturaDe('Consulta de ortopedia')).toBeGreaterThan(await alturaDe('É. Usa-a só nos treinos'));
  expect(await alturaDe('Consulta de ortopedia')).toBeLessThan(await alturaDe('Permitir partilha com o treinador'));
  await expect(filipa.page.getByTestId('mensagem').last(), 'it is read in order').toContainText(
    'Consulta de ortopedia',
  );
  await filipa.page.unrouteAll();
  const ecra = filipa.page.viewportSize() ?? { width: 390, height: 844 };
  await filipa.page.setViewportSize({ ...ecra, height: ecra.height - 300 });
  await expect(mensagem(filipa, 'Consulta de ortopedia'), 'it stays there over the keyboard').toBeInViewport({
    ratio: 1,
  });
  await filipa.page.setViewportSize(ecra);
  expect((await doTelefone(filipa)).capturaBloqueada, 'over a screen that blocks it').toBe(false);

  // What doesn't arrive stays in the composer, with its mark.
  const escrever = filipa.page.getByPlaceholder('Escreve uma mensagem…');
  await expect(filipa.botao('Enviar')).toBeDisabled();
  await escrever.fill('Raio-X ao joelho direito');
  await filipa.interruptor(/^Enviar como recomendação/).click();
  await filipa.rede({ semRede: true });
  await filipa.botao('Enviar').click();
  await filipa.ok('Sem ligação ao servidor');
  await filipa.rede();
  await expect(filipa.interruptor(/^Enviar como recomendação/)).toBeChecked();
  await filipa.botao('Enviar').click();
  await expect(mensagem(filipa, 'Raio-X')).toContainText('Fisioterapeuta · recomendação');
  await expect(escrever).toHaveValue('');
  await expect(filipa.interruptor(/^Enviar como recomendação/)).not.toBeChecked();
  await noPainel(olga, 'Acompanhamento clínico', 'Abrir');
  await expect(mensagem(olga, 'Raio-X')).toBeInViewport({ ratio: 1 });
  await expect(olga.titulo('Acompanhamento clínico')).toBeVisible();
  await expect(olga.texto('Tomás Nogueira').filter({ visible: true })).toBeVisible();

  await escrever.fill('Folha para ter em casa');
  await anexar(filipa, 'plano da semana.pdf', 'application/pdf');
  await expect(mensagem(filipa, 'Folha para ter em casa')).toContainText('plano da semana.pdf');
  // A service may keep its name as Android sends it.
  const comoVeio = ['plano%20da%20semana.pdf', 'plano da semana.pdf'];
  await servico.db.run('UPDATE mensagens_clinicas SET anexo_nome = ? WHERE anexo_nome = ?', comoVeio);
  await noPainel(olga, 'Acompanhamento clínico', 'Abrir');
  await mensagem(olga, 'Folha para ter em casa')
    .filter({ visible: true })
    .getByRole('button', { name: 'plano da semana.pdf' })
    .click();
  await noPainel(olga, 'plano da semana.pdf', 'Dispensar');
  expect((await doTelefone(olga)).copias).toEqual([expect.stringMatching(/^[^/]*plano da semana\.pdf$/)]);

  const raioX = mensagem(olga, 'Raio-X').filter({ visible: true });
  await raioX.getByRole('button', { name: 'Marcar como feito' }).click();
  await expect(raioX).toContainText('Marcado como feito');
  await expect(raioX.getByRole('button')).toHaveCount(0);

  await mensagem(filipa, 'Raio-X').getByRole('button', { name: 'Permitir partilha com o treinador' }).click();
  await expect(mensagem(filipa, 'Raio-X')).toContainText('Partilhável com o treinador');
  await olga.reabrir();
  await mensagem(olga, 'Raio-X').getByRole('button', { name: 'Partilhar com o treinador' }).click();
  await olga.alerta.getByRole('button', { name: 'Partilhar com o treinador' }).click();
  await expect(mensagem(olga, 'Raio-X')).toContainText('Partilhado com o treinador');
  expect((await doTelefone(olga)).copias, 'a closed screen leaves no file').toEqual([]);

  const ana = await outroTelefone();
  await ana.abrirComo('ana', `/atleta?atletaId=${tomas}`);
  await ana.botao(/^Notas clínicas partilhadas/).click();
  await expect(ana.texto('Raio-X ao joelho direito')).toBeVisible();
  await expect(ana.texto('Folha para ter em casa')).toHaveCount(0);

  // A WebP is taken too. Once the guardian has removed her, she reads nothing from her next load on.
  await anexar(filipa, 'joelho.webp', 'image/webp');
  await expect(filipa.botao('joelho.webp')).toBeVisible();
  await servico.db.run(
    "UPDATE vinculos SET estado = 'retirado' WHERE fisio = (SELECT id FROM contas WHERE nome = 'Filipa Andrade')",
  );
  await escrever.fill('Ainda aí está?');
  await filipa.botao('Enviar').click();
  await filipa.ok('Não tens acesso a isto.');
  await expect(filipa.page.getByTestId('mensagem')).toHaveCount(0);
  await expect(filipa.page.getByRole('alert')).toContainText('Não tens acesso a isto.');
  await filipa.voltar();
  await expect.poll(async () => (await doTelefone(filipa)).capturaBloqueada).toBe(true);
});

test('a question that no physiotherapist would read is refused, and what Filipa told the mother outlives her account', async ({
  telefone: olga,
  outroTelefone,
  servico,
}) => {
  const tomas = `self-${(await servico.como('tomas')).id}`;
  const quemAcede = `/ee-treinadores?atletaId=${tomas}`;
  await olga.abrirComo('olga', `/chat-clinico?atletaId=${tomas}`);
  const mensagens = olga.page.getByTestId('mensagem');
  await expect(mensagem(olga, 'Usa-a só nos treinos')).toBeVisible();
  const antes = await mensagens.allInnerTexts();

  const alice = await servico.como('alice');
  const filipa = (await servico.como('filipa')).id;
  await alice.pedir('POST', `/admin/users/${filipa}/block`, {});
  const escrever = olga.page.getByPlaceholder('Escreve uma mensagem…');
  await escrever.fill('Pode jogar no sábado?');
  await olga.botao('Enviar').click();
  await olga.ok('Ainda não há nenhum fisioterapeuta');
  await expect(escrever).toHaveValue('Pode jogar no sábado?');
  await olga.abrir(quemAcede);
  await expect(olga.texto('por agora sem acesso: não lê dados nem mensagens')).toBeVisible();

  await alice.pedir('DELETE', `/admin/users/${filipa}`);
  // Olga's list was read before that account was deleted.
  await olga.botao('Retirar: Filipa Andrade').click();
  await olga.alerta.getByRole('button', { name: 'Retirar' }).click();
  await expect(olga.texto('Filipa Andrade'), 'over her summary').toHaveCount(1);
  await expect(olga.titulo('FISIOTERAPEUTAS · 0')).toBeVisible();
  await expect(olga.alerta).toHaveCount(0);
  await olga.abrir(`/chat-clinico?atletaId=${tomas}`);
  await expect(mensagens).toHaveText(antes, { useInnerText: true });

  const filho = await outroTelefone();
  await filho.abrirComo('tomas');
  await expect(filho.texto(/Filipa Andrade, que já não acompanha — pede reavaliação/)).toBeVisible();
});

test('a half-written message is there after the Back key and after the app was ended, and once only when its answer was lost', async ({
  telefone: olga,
  page,
  servico,
}) => {
  const tomas = `self-${(await servico.como('tomas')).id}`;
  const escrever = page.getByPlaceholder('Escreve uma mensagem…');
  const abrir = () => olga.botao(/^Acompanhamento clínico/).click();
  await preparar(olga, { quem: 'olga', edicao: 'orvel' });
  await olga.abrir();
  await abrir();
  await escrever.fill('O joelho inchou');
  await olga.botao('Voltar').click();
  await abrir();
  await expect(escrever).toHaveValue('O joelho inchou');
  await sossegar(page);
  await olga.reabrir();
  await expect(escrever).toHaveValue('O joelho inchou');

  // The message arrives, its answer doesn't, and the app ends before anybody can look.
  await olga.rede({ falhas: [{ efeito: 'perder', metodo: 'POST' }, { efeito: 'cortar' }] });
  await olga.botao('Enviar').click();
  await olga.ok('Sem ligação ao servidor');
  await expect(escrever).toHaveValue('O joelho inchou');
  await olga.rede();
  await sossegar(page);
  await olga.reabrir();
  await expect(mensagem(olga, 'O joelho inchou')).toHaveCount(1);
  await expect(escrever).toHaveValue('');

  // A half-written message about a child's health goes with the sign-out.
  await escrever.fill('E a febre voltou');
  await sossegar(page);
  await olga.abrir('/conta');
  await olga.sair();
  await olga.entrar('olga@exemplo.test');
  await expect(olga.botao('Terminar sessão')).toBeVisible();
  await olga.abrir(`/chat-clinico?atletaId=${tomas}`);
  await expect(mensagem(olga, 'O joelho inchou')).toBeVisible();
  await expect(escrever).toHaveValue('');
});
