/*
 * Drives the administrator's queues of accounts, exercises and metrics in a browser, together with
 * the phones of the coaches whom the decisions concern. Cards are found by their text, a button is
 * pressed inside the card, and an alert often asks for a confirmation or a reason. Outcomes are
 * checked on the screens, in the requests that each phone has recorded and on the phones of those
 * concerned. Steps build on each other within a test, because a decision takes its card away and
 * changes the counts that are compared later.
 */
import { readdirSync } from 'node:fs';
import type { Telefone as Respostas } from '@/platform/telefone.web';
import { expect, type Telefone, test } from './teste.apoio';

/**
 * Hidden cards are filtered out. A click needs exactly one match, so the text must single out one
 * visible card, or the click fails as ambiguous.
 */
const cartao = ({ page }: Telefone, hasText: string | RegExp) =>
  page.getByTestId('proposta').filter({ hasText, visible: true });
const tocar = (telefone: Telefone, proposta: string | RegExp, name: string) =>
  cartao(telefone, proposta).getByRole('button', { name, exact: true }).click();
const responder = ({ alerta }: Telefone, name: string) => alerta.getByRole('button', { name, exact: true }).click();
/**
 * A page without the global or without its `descargas` counts as 0, so a 0 tells something only
 * after a higher count has been seen.
 */
const descargas = ({ page }: Telefone) =>
  page.evaluate(() => Object.keys((globalThis as { telefone?: Respostas }).telefone?.descargas ?? {}).length);

/**
 * How the document is attached is left to the caller, as one test phone takes a photo and the
 * other picks a file. It returns only once the account shows as under review, so the
 * administrator's list is opened after both documents were sent.
 */
async function enviarDocumento(telefone: Telefone, tipo: string, anexar: () => Promise<void>): Promise<void> {
  await telefone.opcao(tipo).click();
  await telefone.page.getByRole('checkbox').click();
  await anexar();
  await telefone.botao('Submeter para verificação').click();
  await expect(telefone.texto('Em análise')).toBeVisible();
}

/**
 * The name alone isn't enough for a match: `documento:` must follow it in the same card.
 */
const PDF = /Bartolomeu.*documento:/;

test('an administrator looks at two documents, verifies one account, and the other reads why not', async ({
  telefone: alice,
  outroTelefone,
}) => {
  const [carla, bartolomeu] = [await outroTelefone('brenn'), await outroTelefone()];
  await carla.abrirComo('carla', '/verificacao');
  await enviarDocumento(carla, 'Cartão profissional', async () => {
    await carla.botao('Anexar foto').click();
    await carla.botao('Tirar foto').click();
    await carla.botao('Fotografar').click();
  });
  await bartolomeu.abrirComo('bartolomeu', '/verificacao');
  await enviarDocumento(bartolomeu, 'Certificado de curso', async () => {
    // Waiting begins before the click and is awaited after it. Begun later, it could miss the
    // event that the click sets off.
    const pedido = bartolomeu.page.waitForEvent('filechooser');
    await bartolomeu.botao('Anexar PDF').click();
    await (await pedido).setFiles({ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  });

  await alice.abrirComo('alice', '/conta');
  await alice.botao('Administração').click();
  // A locator looks the text up anew at each use, so the same constant reads the count here and
  // again after both decisions.
  const contagem = alice.texto(/^\d+ por decidir\s· a mesma fila/);
  // The number stands before the first space: "5 por decidir" gives 5.
  const antes = Number((await contagem.innerText()).split(' ')[0]);
  await alice.botao(/Por decidir.*Métricas/).click();
  await tocar(alice, 'Carla Mourão', 'Ver documento');
  await expect(alice.page.getByRole('img', { name: 'Documento de verificação' })).toBeVisible();
  await tocar(alice, PDF, 'Ver documento');
  // The first card offers its button again, so opening the second document has closed the first.
  await expect(cartao(alice, 'Carla Mourão').getByRole('button', { name: 'Ver documento' })).toBeVisible();
  await tocar(alice, PDF, 'Abrir PDF no visor');
  await alice.page.getByRole('dialog', { name: 'Documento de verificação' }).getByText('Dispensar').click();
  // One download is held now. After the rejection the count must fall back to 0, which is polled
  // because it may come a moment after the card has gone.
  expect(await descargas(alice)).toBe(1);

  // The answer to the first decision is lost: the list, loaded again, shows that it was taken.
  await tocar(alice, 'Carla Mourão', 'Aprovar');
  // The fault is set between the tap on the card and the confirmation that sends the request. It
  // strikes once, so the rejection further down isn't hit by it.
  await alice.rede({ falhas: [{ efeito: 'perder', metodo: 'POST', caminho: '/admin', vezes: 1 }] });
  await responder(alice, 'Confirmar');
  await alice.ok('Sem ligação ao servidor');
  await expect(cartao(alice, 'Carla Mourão')).toBeHidden();
  await tocar(alice, PDF, 'Rejeitar');
  await responder(alice, 'O nome no documento não é o da conta.');
  await expect(cartao(alice, PDF)).toBeHidden();
  await expect.poll(() => descargas(alice)).toBe(0);
  await alice.botao('Voltar').click();
  // Two decisions were taken, so 5 becomes 3. The space in the pattern keeps 3 from matching 30.
  await expect(contagem).toHaveText(new RegExp(`^${antes - 2} `));

  await carla.reabrir();
  await expect(carla.texto('Perfil verificado')).toBeVisible();
  await bartolomeu.reabrir();
  await expect(bartolomeu.texto('O nome no documento não é o da conta.')).toBeVisible();
  await expect(bartolomeu.botao('Anexar PDF')).toBeVisible();
});

test('a coach’s exercise reaches those whom the administrator chose, and one that the administrator wrote too', async ({
  telefone: alice,
  outroTelefone,
}) => {
  const [ana, rui] = [await outroTelefone(), await outroTelefone('brenn')];
  const DA_ANA = 'Duas balizas, uma decisão';
  // Returns the locator without waiting for a result; the `expect` around it waits. The name goes
  // into the pattern as it is, so one with special characters would need escaping.
  const naBiblioteca = async (telefone: Telefone, nome: string) => {
    await telefone.page.getByRole('searchbox').fill(nome);
    return telefone.botao(new RegExp(`^${nome}`));
  };
  await ana.abrirComo('ana', '/exercicios');
  await expect(await naBiblioteca(ana, DA_ANA)).toContainText('proposto');

  await alice.abrirComo('alice', '/admin-exercicios');
  await alice.botao('+ Novo exercício').click();
  // A name of spaces alone counts as none and is refused with a message.
  await alice.campo('Nome').fill('  ');
  await alice.botao('Criar exercício').click();
  await alice.ok('Escreve o nome do exercício.');
  await alice.campo('Nome').fill('Da Alice para todos');
  await alice.rede({ semRede: true });
  await alice.botao('Criar exercício').click();
  await alice.ok('Sem ligação ao servidor');
  await alice.rede();
  // The form still holds the name after the failed attempt. If the double click created two
  // exercises, two cards would bear this name and the later click on its button would be
  // ambiguous.
  await alice.botao('Criar exercício').dblclick();
  await alice.ok('Entrou em «Por decidir»');

  await expect(cartao(alice, DA_ANA)).toContainText('lê o corpo de quem remata');
  // The choice on one card outlasts the decision on others, and a double tap decides one card.
  await cartao(alice, DA_ANA).getByRole('radio', { name: 'Campo' }).click();
  await cartao(alice, 'Da Alice para todos').getByRole('button', { name: 'Aprovar' }).dblclick();
  await expect(cartao(alice, 'Da Alice para todos')).toBeHidden();
  await tocar(alice, 'Equilíbrio num só pé', 'Rejeitar');
  await responder(alice, 'Confirmar');
  await expect(cartao(alice, 'Equilíbrio num só pé')).toBeHidden();
  await expect(cartao(alice, DA_ANA).getByRole('radio', { name: 'Campo' })).toBeChecked();
  await tocar(alice, DA_ANA, 'Aprovar');
  await expect(alice.texto('1 proposta por aprovar.')).toBeVisible();
  // Exactly two approvals in this order: one with the audience left as it was, one with the
  // audience chosen on the card. A second tap that got through would add a third.
  expect(alice.pedidos(/^\/admin\/exercicios\/.*approve$/).map(({ corpo }) => corpo)).toEqual([
    { publico: 'ambos' },
    { publico: 'campo' },
  ]);

  await ana.reabrir();
  await expect(await naBiblioteca(ana, DA_ANA)).toContainText('aprovado');
  await rui.abrirComo('rui', '/exercicios');
  await rui.botao(/atualizar biblioteca/).click();
  // The pattern wants a number from 1 up, so an update that adds 0 exercises doesn't pass.
  await rui.ok(/[1-9]\d* exercício\(s\) adicionado/);
  for (const nome of [DA_ANA, 'Da Alice para todos'])
    await expect(await naBiblioteca(rui, nome)).toContainText('15 min');
});

test('an administrator sends a metric back with a reason, and without network reads that nothing could be loaded', async ({
  telefone: alice,
}) => {
  await alice.abrirComo('alice', '/admin-metricas');
  // The second tap of a double one falls on a reason that has just appeared there, and chooses nothing.
  await cartao(alice, 'Distância média').getByRole('button', { name: 'Devolver' }).dblclick();
  await responder(alice, 'Faltam os limiares');
  await expect(alice.texto('2 propostas ·')).toBeVisible();
  expect(alice.pedidos(/devolver$/).map(({ corpo }) => corpo)).toEqual([{ nota: 'Faltam os limiares' }]);

  await alice.recebeu();
  await alice.rede({ semRede: true });
  await tocar(alice, 'Alcance em salto', 'Aprovar');
  await alice.ok('Sem ligação ao servidor');
  await expect(alice.page.getByRole('alert')).toContainText('Sem ligação');
  // A decision that never reached the server must leave its card in the list.
  await expect(cartao(alice, 'Alcance em salto')).toBeVisible();
  await alice.rede();
  await alice.botao('Tentar de novo').click();
  await expect(alice.page.getByRole('alert')).toBeHidden();
  await tocar(alice, 'Alcance em salto', 'Aprovar');
  await expect(alice.texto('1 proposta ·')).toBeVisible();

  await alice.rede({ semRede: true });
  await alice.abrir('/admin-metricas');
  await expect(alice.botao('Tentar de novo')).toBeVisible();
  // An empty list and a failed load must not look alike: the retry button is there, the text for
  // an empty queue isn't.
  await expect(alice.texto('Nada por decidir')).toBeHidden();
});

test('nobody else gets into the administration: no screen of it asks the server, and an ended role empties it', async ({
  telefone: ana,
  outroTelefone,
  servico,
}) => {
  await ana.abrirComo('ana');
  // The screens are read from the `app` folder, relative to where the tests are started, so a new
  // one whose name begins with `admin-` or `admin.` is covered without a change here.
  const comPorta = readdirSync('app').filter((f) => /^admin[-.]/.test(f) && f !== 'admin-exercicio-criar.tsx');
  // With an empty list the loop below would pass without having checked a screen.
  expect(comPorta.length).toBeGreaterThan(3);
  for (const ficheiro of comPorta) {
    // The route changes inside the running page, without a reload: `admin-metricas.tsx` becomes
    // `/admin-metricas`.
    await ana.page.evaluate(
      (rota) => {
        history.pushState(null, '', rota);
        dispatchEvent(new PopStateEvent('popstate'));
      },
      `/${ficheiro.replace('.tsx', '')}`,
    );
    await expect(ana.texto('Esta área é só para administradores.')).toBeVisible();
    await ana.botao('Voltar').click();
    await expect(ana.texto('Esta área é só para administradores.')).toBeHidden();
  }
  expect(ana.pedidos(/^\/admin/)).toEqual([]);

  const alice = await outroTelefone('brenn');
  await alice.abrirComo('alice', '/admin-por-decidir');
  await expect(cartao(alice, 'Marisa Quintela')).toBeVisible();
  // The role ends in the database while the list is open, so the phone learns of it only from the
  // refusal of its next decision.
  await servico.db.run("UPDATE contas SET is_admin = 0 WHERE nome = 'Alice Monteiro'");
  await tocar(alice, 'Rui Tavares', 'Aprovar');
  await alice.ok('Não tens acesso a isto.');
  await expect(alice.texto('Esta área é só para administradores.')).toBeVisible();
  await expect(alice.page.getByTestId('proposta')).toHaveCount(0);
});
