/*
 * Draws on the board as a coach would, with the mouse and in the last group with fingers, and
 * checks what becomes of the drawing when it is saved, copied, presented, attached, or edited
 * without network or on two phones. Points on the canvas come from `naTela` and count from its
 * middle. Results are read from the subtitle with its steps and pieces, from the service through
 * `guardado`, and from recorded requests. Where a test waits for the save button to be enabled,
 * the drawing has loaded by then; what is tapped earlier doesn't count. The tool in hand stays in
 * force between helpers, so their order matters.
 */
import type { Locator } from '@playwright/test';
import type { Diagrama } from '@/catalogue/diagrama';
import { campoDe, naTela } from './prancheta.apoio';
import { expect, type Telefone, test } from './teste.apoio';

const QUEDA = 'Queda lateral técnica';
/**
 * The name is encoded because it holds spaces and an accent. The id in it is the one that
 * `guardado` is asked for after saving.
 */
const DA_QUEDA = `/prancheta?ex=base-tec-2&nome=${encodeURIComponent(QUEDA)}`;

/**
 * The subtitle carries the step, the number of pieces and whether something is unsaved, so a
 * single text tells most of the board's state.
 */
const subtitulo = (telefone: Telefone) => telefone.texto(/^Passo \d+ de \d+/);
/**
 * The zoom shows in the accessible name of the scale, so tests compare names such as "Escala: 2 m"
 * instead of measuring the picture.
 */
const escala = (telefone: Telefone) => telefone.page.getByRole('img', { name: /^Escala/ });

/**
 * Asks the service itself, as the given person, so it sees what was stored and not what the screen
 * claims. The drawing arrives as a string within the reply and is parsed a second time.
 */
async function guardado({ servico }: Telefone, quem: string, ex: string): Promise<Diagrama> {
  const { diagrama } = await (await servico.como(quem)).pedir<{ diagrama: string }>('GET', `/diagramas/${ex}`);
  return JSON.parse(diagrama);
}

/**
 * The expected message is a parameter, so a save that should fail or wait for the network goes
 * through here too.
 */
async function gravar(telefone: Telefone, diz = 'Desenho gravado') {
  await telefone.botao('Gravar o desenho').click();
  await telefone.ok(diz);
}

/**
 * The search stays inside the dialog, and the exact name keeps a longer one that contains it from
 * matching.
 */
async function daGaveta({ page, botao }: Telefone, ferramenta: string) {
  await botao('Todas as ferramentas').click();
  await page.getByRole('dialog').getByRole('button', { name: ferramenta, exact: true }).click();
}

/** A step that shows something: an empty one at the end isn't saved. */
async function juntarPasso({ page, botao }: Telefone) {
  // The tap adds a piece only if the tool in hand is one that places something; after the eraser
  // or the selection it would do something else.
  await botao('Novo passo').click();
  await (await naTela(page)).clicar([0, 0]);
}

test('a draft from the home takes pieces and all six lines, and asks before it is dropped', async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana');
  const entrada = telefone.botao(/Prancheta de drills/);
  await entrada.click();
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 0 peças · rascunho, não grava');
  // An empty draft is left without a question: the entry can be tapped again at once.
  await telefone.voltar();
  await entrada.click();
  await expect(telefone.botao('Gravar o desenho')).toBeHidden();
  const tela = await naTela(page);
  await tela.clicar([0, -100]);
  await expect(subtitulo(telefone)).toContainText('1 peça ·');
  // Each line begins 30 pixels below the one before, from y = 0 to y = 150, so none covers another
  // or the piece at -100. One piece and six lines make 7.
  for (const [n, linha] of ['Movimento', 'Condução', 'Passe', 'Remate', 'Trajetória', 'Zona'].entries()) {
    await daGaveta(telefone, linha);
    await tela.arrastar([-100, 30 * n], [60, 30 * n + 20]);
  }
  await expect(subtitulo(telefone)).toContainText('7 peças');

  await telefone.botao('Selecionar').click();
  // The drag moves the piece by (80, 40). The eraser then finds nothing at the old place, so the
  // count stays 7, and takes the piece at the new one, which leaves 6.
  await tela.arrastar([0, -100], [80, -60]);
  await telefone.botao('Apagar').click();
  await tela.clicar([0, -100]);
  await expect(subtitulo(telefone)).toContainText('7 peças');
  await tela.clicar([80, -60]);
  await expect(subtitulo(telefone)).toContainText('6 peças');
  // The draft now holds work, so Back asks first. Staying must keep both steps, the empty second
  // one included.
  await telefone.botao('Novo passo').click();
  await telefone.voltar();
  await expect(telefone.alerta).toContainText('Um rascunho não fica gravado.');
  await telefone.botao('Continuar aqui').click();
  await expect(subtitulo(telefone)).toHaveText('Passo 2 de 2 · 0 peças · rascunho, não grava');
  await telefone.botao('Voltar').click();
  await telefone.botao('Sair sem gravar').click();
  await expect(entrada).toBeVisible();
});

test('with the mouse alone a field coach edits pieces and the pitch, and all of it is saved', async ({
  telefone,
  page,
}) => {
  telefone.edicao = 'brenn';
  await telefone.abrirComo('rui', '/prancheta?ex=novo');
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 0 peças');
  const tela = await naTela(page);
  await tela.clicar([0, 0]);
  await tela.premir([0, 0]);
  await telefone.botao('Ala').click();
  await expect(telefone.titulo('Colega · Ala')).toBeVisible();
  // The text is typed key by key. Its 15 characters end up as the 12 of "Extremo dire" in the
  // saved piece.
  await telefone.campo('Etiqueta').pressSequentially('Extremo direito');
  await telefone.botao('Rodar −45°').click();
  // A click lands in the middle of the slider, which gives the height of 1.5 found in the saved
  // drawing. The slider of the trajectory below works the same way.
  await page.getByRole('slider', { name: 'Altura do chão' }).click();
  await telefone.botao('Duplicar').click();
  // A third player is placed only to be deleted from its sheet. The saved step must have three
  // entries: the player, its duplicate and the trajectory.
  await tela.clicar([100, 100]);
  await tela.premir([100, 100]);
  await page.getByRole('dialog').getByRole('button', { name: 'Apagar' }).click();
  await daGaveta(telefone, 'Trajetória');
  await tela.arrastar([-100, 80], [60, 80]);
  await tela.premir([-100, 80]);
  await page.getByRole('slider', { name: 'Altura do vértice' }).click();
  await telefone.voltar();

  // The wheel acts where the pointer is, so the pointer goes to the middle first and the player
  // there stays in place while the pitch grows around him.
  await tela.ir([0, 0]);
  for (let i = 0; i < 4; i++) await page.mouse.wheel(0, -300);
  await expect(escala(telefone)).toHaveAccessibleName('Escala: 2 m');
  // The right button moves the pitch and not the player. He is now found at (90, -120), and his
  // sheet still gives 0 m from the axis of the goal.
  await tela.arrastar([0, 0], [90, -120], 'right');
  await tela.premir([90, -120]);
  await expect(telefone.texto('0 m do eixo da baliza')).toBeVisible();
  await telefone.voltar();
  await telefone.botao('Ajustar o enquadramento').click();
  await expect(escala(telefone)).toHaveAccessibleName('Escala: 10 m');

  const campo = telefone.botao('Campo: modalidade e vista');
  const comprimento = telefone.campo('Comprimento do campo, em metros');
  await campo.click();
  // 200 is beyond the limit and becomes 120 once the field loses its focus. That length is saved
  // for `f11`, while the 60.5 typed after the change of pitch goes to `f7`.
  await comprimento.fill('200');
  await comprimento.blur();
  await expect(telefone.texto('Comprimento ajustado a 120 m')).toBeVisible();
  await telefone.botao(/^FUT-7/).click();
  await telefone.botao('De cima: Cantos').click();
  await campo.click();
  await telefone.botao('Canto direito').click();
  // The decimal comma is accepted: "60,5" is saved as 60.5.
  await comprimento.fill('60,5');
  // As on the phone, where a tap on a control leaves the field its focus.
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).dispatchEvent('click');
  await telefone.interruptor(/^Símbolos/).click();
  await gravar(telefone, 'Guardado neste exercício.');

  const desenho = await guardado(telefone, 'rui', 'novo');
  // Both the player and its duplicate carry these values. A turn of -45° from 0 is stored as 315.
  const ala = { t: 'mate', pos: 'ala', lbl: 'Extremo dire', rot: 315, z: 1.5 };
  // Fields that aren't named here may differ, but lists must have the same length, so an extra
  // step or piece fails the comparison.
  expect(desenho).toMatchObject({
    steps: [
      [
        { ...ala, x: 0 },
        { ...ala, x: 0.5 },
        { t: 'arc', alturaDeclarada: 1.5 },
      ],
    ],
    field: { f11: { L: 120, W: 68 }, f7: { L: 60.5, W: 40 } },
    mod: 'f7',
    template: 'canto',
    ladoCanto: 1,
    style: 'real',
  });
});

test('a note longer than one may write is corrected without being cut', async ({ telefone, page, servico }) => {
  const nota = { id: 1, t: 'text', x: 0, y: 5, lbl: 'Para a frente e para tras' };
  const diagrama = JSON.stringify({ v: 2, steps: [[nota]] });
  // The note is stored directly through the service, since its 25 characters are more than the
  // field lets one type.
  await (await servico.como('ana')).pedir('PUT', '/diagramas/com-nota', { diagrama });
  await telefone.abrirComo('ana', '/prancheta?ex=com-nota');
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 1 peça');
  await (await naTela(page)).premir([0, 0]);
  const etiqueta = telefone.campo('Etiqueta');
  // Two characters go, which leaves 23. Of the text typed next only "ás" fits before the length is
  // back at 25, so the rest is refused and nothing of the old note is lost.
  for (const tecla of ['End', 'Backspace', 'Backspace']) await etiqueta.press(tecla);
  await page.keyboard.type('ás e mais nada');
  await expect(etiqueta).toHaveValue('Para a frente e para trás');
});

test('a ball is raised by dragging it in a front view, which brings the figures when it is zoomed', async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana', '/prancheta?ex=novo');
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await telefone.botao('Campo: modalidade e vista').click();
  await telefone.botao('De frente: Canto esq. · trajetórias').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await telefone.interruptor(/^Símbolos/).click();
  await telefone.botao('Bola').click();
  const tela = await naTela(page);
  await tela.clicar([0, 100]);
  // The ball is picked up at (0, 42), higher than the tap that placed it. Dragging it up in this
  // view changes its height `z` and leaves `y` at 0.
  await tela.arrastar([0, 42], [0, 0]);
  await gravar(telefone);
  const { steps } = await guardado(telefone, 'ana', 'novo');
  // With precision 0 the height may be off by less than 0.5, so anything between 4.8 and 5.8
  // passes. The lists allow one step with one ball and no second piece.
  expect(steps).toMatchObject([[{ t: 'ball', y: 0, z: expect.closeTo(5.3, 0) }]]);

  const gomos = campoDe(page).locator('[fill="#1c2620"]');
  // Checked before zooming too, so that their appearance afterwards is due to the zoom.
  await expect(gomos).toHaveCount(0);
  await tela.ir([0, 0]);
  for (let i = 0; i < 6; i++) await page.mouse.wheel(0, -300);
  await expect(gomos).not.toHaveCount(0);
});

test('a drawing outlives a failed load and a lost reply, and is never saved over a newer one', async ({
  telefone,
  outroTelefone,
  page,
}) => {
  await telefone.abrirComo('ana', '/exercicios');
  await page.getByRole('searchbox').fill(QUEDA);
  // This fault has no `vezes`, and it stays until the next call of `rede` puts another in its
  // place.
  await telefone.rede({ falhas: [{ efeito: 'cortar', caminho: '/diagramas' }] });
  await telefone.botao(`Desenhar ${QUEDA} na prancheta`).click();
  await expect(telefone.texto('Desenho original do exercício')).toBeVisible();
  const original = await subtitulo(telefone).innerText();
  // A tap on a drawing that hasn't loaded must leave no trace: after the retry the subtitle is
  // compared with the one read just before.
  await (await naTela(page)).clicar([120, 150]);
  await telefone.botao('Novo passo').click();
  await telefone.ok('O desenho ainda não abriu');
  await expect(telefone.botao('Gravar o desenho')).toBeDisabled();

  // Loading works from here on, but the reply to a save gets lost. The phone reports a failure and
  // must go on showing the drawing as unsaved.
  await telefone.rede({ falhas: [{ efeito: 'perder', metodo: 'PUT', caminho: '/diagramas' }] });
  await telefone.botao('Tentar de novo').click();
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await expect(subtitulo(telefone)).toHaveText(original);
  await telefone.botao('Novo passo').click();
  await expect(telefone.interruptor('Mostrar o passo anterior por baixo')).toBeChecked();
  await (await naTela(page)).clicar([0, 0]);
  await gravar(telefone, 'Não consegui gravar');
  await expect(subtitulo(telefone)).toContainText('1 peça · por gravar');

  await telefone.rede();
  await telefone.botao('Diagrama: competência e notas').click();
  await telefone.opcao('Blocagem').click();
  await telefone.campo('Notas do treinador').fill('Cair de lado');
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
  // The same phone saves again after the lost reply. This has to go through as an ordinary save
  // and not be taken for a change made elsewhere.
  await gravar(telefone, `Guardado em «${QUEDA}».`);
  await expect(subtitulo(telefone)).not.toContainText('por gravar');

  const segundo = await outroTelefone();
  await segundo.abrirComo('ana', DA_QUEDA);
  await expect(segundo.botao('Gravar o desenho')).toBeEnabled();
  await segundo.botao('Diagrama: competência e notas').click();
  await expect(segundo.campo('Notas do treinador')).toHaveValue('Cair de lado');
  await segundo.opcao('Reação').click();
  await segundo.voltar();
  // The second phone saves last, so the first one now holds an outdated drawing, to which it adds
  // a step.
  await gravar(segundo);
  await juntarPasso(telefone);
  await telefone.botao('Gravar o desenho').click();
  await expect(telefone.alerta).toContainText('Este desenho mudou noutro sítio');
  // The refused save has changed nothing: the service still has the category from the second
  // phone, along with the notes from the first.
  expect(await guardado(telefone, 'ana', 'base-tec-2')).toMatchObject({ cat: 'Reação', notes: 'Cair de lado' });
  // Choosing the other drawing drops the step added here, so nothing is left unsaved.
  await telefone.alerta.getByRole('button', { name: /^O outro/ }).click();
  await expect(subtitulo(telefone)).not.toContainText('por gravar');
  await telefone.botao('Diagrama: competência e notas').click();
  await expect(telefone.opcao('Reação')).toBeChecked();

  await segundo.abrirComo('rui', DA_QUEDA);
  await expect(segundo.botao('Gravar o desenho')).toBeEnabled();
  // Another account opens the same exercise with the drawing it came with: Ana's changes belong to
  // her alone.
  await expect(subtitulo(segundo)).toHaveText(original);
});

test("a copy opens with its original's drawing, and what is drawn in it stays out of the original", async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana', DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  const original = await subtitulo(telefone).innerText();
  await telefone.abrir('/exercicios');
  await page.getByRole('searchbox').fill(QUEDA);
  // The pattern is anchored at the start because the button that draws the exercise contains the
  // same name after "Desenhar".
  await telefone.botao(new RegExp(`^${QUEDA}`)).click();
  await page.getByLabel('Nome', { exact: true }).fill('Queda à chuva');
  await telefone.botao('Guardar como cópia minha').click();
  await page.getByRole('searchbox').fill('chuva');
  await telefone.botao('Desenhar Queda à chuva na prancheta').click();
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  // Steps and pieces are those of the exercise it was copied from, before anything was drawn in
  // the copy.
  await expect(subtitulo(telefone)).toHaveText(original);

  await juntarPasso(telefone);
  await gravar(telefone, 'Guardado em «Queda à chuva».');
  await telefone.abrir(DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await expect(subtitulo(telefone)).toHaveText(original);
});

test('a sign-in that expires while she draws costs her nothing: she signs in again and saves', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await (await naTela(page)).clicar([0, 0]);
  // The sign-in ends on the service without the phone knowing. Only the attempt to save brings it
  // to light.
  await servico.db.run('DELETE FROM logins');
  await telefone.botao('Gravar o desenho').click();
  await telefone.alerta.getByRole('button', { name: 'Iniciar sessão' }).click();
  await telefone.entrar('ana@exemplo.test');
  await expect(telefone.botao('Terminar sessão')).toBeVisible();
  // Back leads from the account to the board that stayed open underneath, with the piece still
  // there and unsaved.
  await telefone.voltar();
  await expect(subtitulo(telefone)).toContainText('por gravar');
  await gravar(telefone, `Guardado em «${QUEDA}».`);
});

test('whoever signs in on her phone, over her drawing, gets neither it nor her screens; she finds it again', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await juntarPasso(telefone);
  await servico.db.run('DELETE FROM logins');
  await telefone.botao('Gravar o desenho').click();
  await telefone.alerta.getByRole('button', { name: 'Iniciar sessão' }).click();
  // Someone else signs in at the prompt that came up over Ana's drawing.
  await telefone.entrar('rui@exemplo.test');
  await expect(telefone.botao('Terminar sessão')).toBeVisible();
  // Back must not lead Rui to her board: he lands where the account button is, and that button
  // opens his account.
  await telefone.voltar();
  await telefone.botao('A minha conta').click();
  await expect(page).toHaveURL(/\/conta$/);
  await telefone.sair();
  await telefone.entrar('ana@exemplo.test');
  await expect(telefone.botao('Terminar sessão')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.botao('A minha conta')).toBeVisible();
  await telefone.abrir(DA_QUEDA);
  // Her unsaved step was kept for her while another person was signed in, and it comes back when
  // she opens the exercise.
  await expect(subtitulo(telefone)).toContainText('por gravar');
});

test('focus, a turn of the phone and presenting; Back closes one thing at a time', async ({ telefone, page }) => {
  // The clock is installed before the app opens, so the timers that the app starts are under its
  // control.
  await page.clock.install();
  await telefone.abrirComo('ana', '/prancheta?ex=base-esp-4');
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 4 · 8 peças');
  await telefone.botao('Foco para desenhar').click();
  await page.setViewportSize({ width: 844, height: 390 });
  // In focus the canvas takes the whole height of the turned screen. This is polled because the
  // layout follows the new size a moment later.
  await expect.poll(async () => (await campoDe(page).boundingBox())?.height).toBe(390);
  await (await naTela(page)).clicar([100, 100]);
  await telefone.botao('Todas as ferramentas').click();
  // The first Back closes only the drawer, as the button that leaves the focus is still there. The
  // second one leaves the focus, and the board stays open.
  await telefone.voltar();
  await expect(telefone.botao('Sair do foco')).toBeVisible();
  await telefone.voltar();
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 4 · 9 peças · por gravar');

  await telefone.botao('Apresentar').click();
  // Returns the promise of the check, so each call has to be awaited.
  const noPasso = (n: number) => expect(telefone.botao(`Passo ${n}`)).toHaveAttribute('aria-pressed', 'true');
  const tela = await naTela(page);
  // Taps on the left go back and on the right go on. The first one finds no earlier step, so the
  // path is 1, 2, 3 and back to 2.
  for (const x of [-100, 100, 100, -100]) await tela.clicar([x, 0]);
  await noPasso(2);
  // With the clock stopped, playback advances only through `runFor`, however slow the computer is.
  await telefone.pararRelogio();
  await telefone.botao('Reproduzir os passos').click();
  await expect(telefone.botao('Parar')).toBeVisible();
  // A step lasts 900 ms. Three of them lead from 2 over 3 and 4 round to 1.
  await page.clock.runFor(3 * 900);
  await noPasso(1);
  // While it plays, a tap stops the playback instead of turning the step: after another 900 ms it
  // is still step 1.
  await tela.clicar([100, 0]);
  await expect(telefone.botao('Reproduzir os passos')).toBeVisible();
  await page.clock.runFor(900);
  await noPasso(1);
  // The clock runs again from here, as nothing below moves it by hand.
  await page.clock.resume();

  // Playback stops with the presentation: what is drawn next would land on whichever step was playing.
  await telefone.botao('Reproduzir os passos').click();
  await expect(telefone.botao('Parar')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.botao('Reproduzir os passos')).toBeVisible();
  await telefone.botao('Passo 1').click();
  await expect(subtitulo(telefone)).toContainText('9 peças');
  await telefone.voltar();
  await telefone.botao('Continuar aqui').click();
  await telefone.botao('Voltar').click();
  await telefone.botao('Sair sem gravar').click();
  await expect(campoDe(page)).toBeHidden();
  // One load and no save: neither the presentation nor leaving without saving has sent the
  // drawing.
  expect(telefone.pedidos(/^\/diagramas/).map(({ metodo }) => metodo)).toEqual(['GET']);
});

test('presenting shows the whole exercise, and nothing of what draws it', async ({ telefone, page, servico }) => {
  // A person just created has no drawing of her own, so the exercise opens with its built-in one.
  await telefone.abrirComo(await servico.novaPessoa('sem-desenhos', 'treinador_gr'), '/prancheta?ex=base-esp-4');
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  const grelha = campoDe(page).locator('[stroke="rgba(255,255,255,0.10)"]');
  const apresentar = telefone.botao('Apresentar');
  await apresentar.click();
  // The scale is read in the presentation before any zooming and serves as the measure for the
  // second presentation below.
  const inteiro = (await escala(telefone).getAttribute('aria-label')) ?? '';
  await telefone.voltar();
  const tela = await naTela(page);
  await tela.ir([0, 0]);
  for (let i = 0; i < 4; i++) await page.mouse.wheel(0, -300);
  // The editor must really be zoomed in here, or the return to the full view further down would
  // prove nothing.
  await expect(escala(telefone)).not.toHaveAccessibleName(inteiro);
  await daGaveta(telefone, 'Trajetória');
  await tela.arrastar([-100, 150], [60, 150]);
  // The exercise's own trajectory has no height either. Each text lies over its outline.
  const semAltura = page.locator('svg text:not([fill="none"])', { hasText: 'altura não declarada' });
  await expect(semAltura).toHaveCount(1);
  // Grid and label are each seen once in the editor, so their absence in the presentation isn't
  // due to a selector that matches nothing.
  await expect(grelha).toHaveCount(1);

  await apresentar.click();
  await expect(escala(telefone)).toHaveAccessibleName(inteiro);
  // `or` joins both locators, so a count of 0 means that neither is there.
  await expect(grelha.or(semAltura)).toHaveCount(0);
  await expect(telefone.botao('Reproduzir os passos')).toBeVisible();
  await expect(telefone.botao('Novo passo')).toBeHidden();
});

test('an attached exercise is saved first, and is in the session on both phones', async ({
  telefone,
  outroTelefone,
  page,
}) => {
  await telefone.abrirComo('ana', DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  await telefone.botao('Diagrama: competência e notas').click();
  // The change makes the drawing differ from the stored one, so attaching has something to save
  // first, and the message about the save comes before the choice of a session.
  await telefone.opcao('Footwork').click();
  const anexar = telefone.botao('Anexar a uma sessão');
  await anexar.click();
  await telefone.ok('Desenho gravado');
  const sessao = telefone.botao(/Força e reação em casa.*18:30/);
  await sessao.click();
  await expect(telefone.titulo('Em que fase?')).toBeVisible();
  // Back from the choice of a phase leads to the list of sessions, not out of it, so the same
  // session can be tapped again.
  await telefone.voltar();
  await sessao.click();
  await telefone.botao('Parte principal').click();
  await telefone.ok('Anexado');
  await anexar.click();
  // The list knows of the attachment as soon as it is opened again.
  await expect(sessao).toContainText(/já anexada/i);
  await telefone.voltar();
  await expect(anexar).toBeVisible();

  const segundo = await outroTelefone();
  // The second phone gets the session from the service, which shows that the exercise is in it
  // there and not just on the phone that attached it.
  await segundo.abrirComo('ana', '/sessao-instancia?id=sessao-com-fases-ana');
  await segundo.recebeu();
  await expect(segundo.texto(QUEDA)).toBeVisible();
  await telefone.abrir('/sessao-instancia?id=sessao-com-fases-ana');
  await expect(page.getByText(QUEDA)).toBeVisible();
});

test('the second tap of a double one leaves no piece, closes no sheet and chooses no phase', async ({
  telefone,
  page,
}) => {
  await page.clock.install();
  await telefone.abrirComo('ana', '/prancheta?ex=novo');
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  // With the clock stopped, the 200 ms between two taps stay 200 ms even if the computer is slow.
  await telefone.pararRelogio();
  // The first tap goes to the button. The second goes to the same spot through the bare mouse, so
  // it hits whatever has appeared there; a click on a locator would look for its own target. The
  // last 1000 ms keep the next pair from being taken for a continuation of this one.
  async function duasVezes(botao: Locator, aparece: Locator) {
    await botao.click();
    await expect(aparece).toBeVisible();
    await page.clock.runFor(200);
    await page.mouse.down();
    await page.mouse.up();
    await page.clock.runFor(1000);
  }
  await duasVezes(telefone.botao('Todas as ferramentas'), telefone.botao('Cone'));
  // Choosing the tool closes the drawer, so the second tap falls where the drawer has just been
  // and must not place a cone.
  await duasVezes(telefone.botao('Cone'), campoDe(page));
  await duasVezes(telefone.botao('Foco para desenhar'), telefone.botao('Sair do foco'));
  await duasVezes(telefone.botao('Sair do foco'), subtitulo(telefone));
  await duasVezes(telefone.botao('Gravar o desenho'), telefone.alerta);
  await duasVezes(telefone.botao('OK'), campoDe(page));
  // None of the taps so far has left a piece, and none has moved to another step.
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 0 peças');

  await duasVezes(telefone.botao('Diagrama: competência e notas'), telefone.titulo('Diagrama'));
  await duasVezes(telefone.botao('Anexar a uma sessão'), telefone.titulo('Anexar a uma sessão'));
  await duasVezes(telefone.botao(/18:30/), telefone.botao('Parte principal'));
  await telefone.botao('Aquecimento').click();
  await expect(telefone.alerta).toContainText('Anexado');
  // One attachment, with the phase tapped on purpose: "Aquecimento" is sent as 0. A second tap
  // that chose a phase would show up as another request or another number.
  expect(telefone.pedidos(/\/itens$/)).toMatchObject([{ corpo: { fase: 0 } }]);
});

test('without network a built-in drawing is still presented', async ({ telefone, page }) => {
  await telefone.abrirComo('ana');
  // The network goes before the exercise is opened, so its drawing has to come from the app
  // itself.
  await telefone.rede({ semRede: true });
  await telefone.abrir(DA_QUEDA);
  await expect(telefone.texto('Desenho original do exercício')).toBeVisible();
  await telefone.botao('Apresentar').click();
  await (await naTela(page)).clicar([100, 0]);
  await expect(telefone.botao('Passo 2')).toHaveAttribute('aria-pressed', 'true');
});

test('without network her own drawing is presented and drawn on, outlives the end of the app, and goes with the network', async ({
  telefone,
  page,
}) => {
  await telefone.abrirComo('ana', DA_QUEDA);
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  // Takes the total from the subtitle: "Passo 1 de 4" gives 4. The counts below are relative to
  // it, with one step added each time.
  const passos = Number((await subtitulo(telefone).innerText()).match(/de (\d+)/)?.[1]);
  await juntarPasso(telefone);
  await gravar(telefone);

  await telefone.rede({ semRede: true });
  await telefone.reabrir();
  await expect(telefone.texto(/^Sem rede: desenho lido a /)).toBeVisible();
  // Reopened without network, the app shows the drawing as it was last saved, with the added step.
  await expect(subtitulo(telefone)).toContainText(`de ${passos + 1}`);
  await telefone.botao('Apresentar').click();
  await expect(telefone.botao(`Passo ${passos + 1}`)).toBeVisible();
  await telefone.voltar();
  await telefone.botao('Novo passo').click();
  await (await naTela(page)).clicar([0, 0]);
  // This save can't reach the service and is kept on the phone. The step added after it is not
  // saved at all.
  await gravar(telefone, 'é gravado quando houver rede');
  await juntarPasso(telefone);

  await telefone.reabrir();
  // Both the waiting save and the unsaved step have outlived the restart: 4 steps at first would
  // be 7 now.
  await expect(subtitulo(telefone)).toContainText(`de ${passos + 3}`);
  await telefone.botao('Voltar').click();
  // Leaving drops only the step that was never saved; the save that waits for the network stays.
  await telefone.botao('Sair sem gravar').click();
  await telefone.rede();
  await telefone.sincronizar();
  // The service ends up with the two saved steps and without the dropped one: 4 at first gives 6.
  // It is polled because the save arrives in its own time.
  await expect.poll(async () => (await guardado(telefone, 'ana', 'base-tec-2')).steps.length).toBe(passos + 2);
});

test('the drawing of an exercise that was removed on another phone begins it anew', async ({
  telefone,
  servico,
  page,
}) => {
  await telefone.abrirComo('ana', '/exercicios');
  await telefone.botao(/^Nov/).click();
  await telefone.campo('Nome').fill('Saída à chuva');
  await telefone.botao('Criar exercício').click();
  await telefone.botao('Desenhar Saída à chuva na prancheta').click();
  await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
  const daChuva = async () => (await servico.linhas('exercicios')).filter(({ nome }) => nome === 'Saída à chuva');
  // The exercise must have reached the service before it can be removed there.
  await expect.poll(async () => (await daChuva()).length).toBe(1);
  const [removido] = await daChuva();
  // The removal goes past the phone, on which the board is still open with the exercise that no
  // longer exists.
  await (await servico.como('ana')).pedir('DELETE', `/sync/exercicios/${removido.id}`);
  await (await naTela(page)).clicar([0, 0]);
  await gravar(telefone, 'Guardado em «Saída à chuva».');
  // Exactly one exercise of this name exists again, under a new id. Two rows, or the removed one
  // come back, would fail.
  await expect.poll(async () => (await daChuva()).map(({ id }) => id !== removido.id)).toEqual([true]);

  await telefone.abrir('/exercicios');
  await telefone.recebeu();
  await page.getByRole('searchbox').fill('chuva');
  await telefone.botao('Desenhar Saída à chuva na prancheta').click();
  // Opened from the library, the exercise brings the piece that was saved after the removal.
  await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 1 peça');
});

test('an exercise that she makes on the pitch, without network, is drawn there too', async ({ telefone, page }) => {
  await telefone.abrirComo('ana', '/exercicios');
  await telefone.recebeu();
  // The network goes before the exercise is created, so both the exercise and its drawing exist on
  // the phone alone at first.
  await telefone.rede({ semRede: true });
  await telefone.botao(/^Nov/).click();
  await telefone.campo('Nome').fill('Saída à chuva');
  await telefone.botao('Criar exercício').click();
  await page.getByRole('searchbox').fill('chuva');
  await telefone.botao('Desenhar Saída à chuva na prancheta').click();
  await expect(telefone.texto(/^Sem rede: desenho lido a /)).toBeVisible();
  await juntarPasso(telefone);
  await gravar(telefone, 'é gravado quando houver rede');
  await telefone.rede();
  await telefone.sincronizar();
  // The list may hold loads as well, so it is enough that a `PUT` is among them.
  await expect.poll(() => telefone.pedidos(/^\/diagramas\/.+-/).map(({ metodo }) => metodo)).toContain('PUT');
  // Sending the drawing afterwards must not disturb the board, which still shows the second step
  // with its piece.
  await expect(subtitulo(telefone)).toHaveText('Passo 2 de 2 · 1 peça');
});

test.describe('with fingers', () => {
  test.use({ hasTouch: true });

  test('a finger does what the tool in hand says: a player is moved, arrows begin at their balls, turn and go', async ({
    telefone,
    page,
  }) => {
    await telefone.abrirComo('ana', '/prancheta?ex=novo');
    await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
    const { ir, dedo, onde } = await naTela(page);
    // The letter is drawn more than once, as text over its outline, so the last match is taken.
    const colega = campoDe(page).getByText('J', { exact: true }).last();
    await daGaveta(telefone, 'Colega');
    // `dedo` sends its touches without waiting for anything. `ir` comes first because the board
    // takes no touch just after the drawer has closed.
    await ir([-150, 150]);
    await dedo([-150, 150]);
    // The finger lands 13 pixels from the middle of the player, each time in another direction,
    // and drags by (15, -15). He must follow by more than 8 pixels to the right each time; a touch
    // that missed him would show in the count of pieces below.
    for (let n = 0; n < 20; n++) {
      const [x, y] = await onde(colega);
      const [dx, dy] = [13 * Math.cos(n), 13 * Math.sin(n)];
      await dedo([x + dx, y + dy], [x + dx + 15, y + dy - 15]);
      const [agoraX] = await onde(colega);
      expect(agoraX).toBeGreaterThan(x + 8);
    }
    await expect(subtitulo(telefone)).toContainText('1 peça ·');

    const bolas = [-100, 0, 100] as const;
    await telefone.botao('Bola').click();
    for (const x of bolas) await dedo([x, 40]);
    await daGaveta(telefone, 'Remate');
    await ir([0, 200]);
    // Each arrow begins 6 pixels to the right of its ball and 6 below, close enough to belong to
    // it. The tips lie at x = -25, 0 and 25.
    for (const x of bolas) await dedo([x + 6, 46], [x / 4, -80]);
    await telefone.botao('Selecionar').click();
    // This takes the tip of the right arrow and turns it outwards, from (25, -80) to (120, -60).
    await dedo([25, -80], [120, -60]);
    await telefone.botao('Apagar').click();
    // The point lies on the middle arrow, which runs up from its ball at (0, 40) to (0, -80), so
    // that arrow goes and its ball stays.
    await dedo([0, -30]);
    await gravar(telefone);
    const [passo = []] = (await guardado(telefone, 'ana', 'novo')).steps;
    // The step begins with the player, then the three balls from left to right. The middle ball is
    // skipped, as its arrow was erased.
    const [, esquerda, , direita] = passo;
    expect(passo.map(({ t }) => t)).toEqual(['mate', 'ball', 'ball', 'ball', 'shot', 'shot']);
    // The arrows start exactly where their balls are, not 6 pixels beside them where the finger
    // came down.
    expect(passo.slice(-2)).toMatchObject([esquerda, direita].map((bola) => ({ x: bola?.x, y: bola?.y })));
    expect(passo[5]?.x2).toBeGreaterThan(direita?.x ?? 0);
  });

  test('what a field coach draws from nearby is presented whole, and once approved it opens elsewhere as he drew it', async ({
    telefone,
    outroTelefone,
    page,
    servico,
  }) => {
    telefone.edicao = 'brenn';
    await telefone.abrirComo('rui', '/exercicios');
    await telefone.botao(/^Nov/).click();
    await expect(telefone.opcao('Técnica individual')).toBeChecked();
    await telefone.campo('Nome').fill('Rondo do Rui');
    await telefone.botao('Criar exercício').click();
    const desenhar = telefone.botao('Desenhar Rondo do Rui na prancheta');
    // The new exercise must be in sight in the list without scrolling.
    await expect(desenhar).toBeInViewport();
    await desenhar.click();
    await expect(telefone.botao('Gravar o desenho')).toBeEnabled();

    const { ir, dedo, dedos, onde } = await naTela(page);
    await dedos('touchStart', [-30, 0], [30, 0]);
    // The fingers go from 60 to 240 pixels apart, which brings the pitch nearer. The scale read
    // after it is compared once the presentation is closed.
    await dedos('touchMove', [-120, 0], [120, 0]);
    await dedos('touchEnd');
    const perto = (await escala(telefone).getAttribute('aria-label')) ?? '';
    const colegas = campoDe(page).getByText('J', { exact: true });
    for (const [x, y] of [
      [-120, -100],
      [80, -100],
      [-20, 60],
    ] as const)
      await dedo([x, y]);
    await daGaveta(telefone, 'Passe');
    await ir([0, 200]);
    await dedo([-120, -100], [80, -100]);
    await dedo([80, -100], [-20, 60]);
    await telefone.botao('Selecionar').click();
    // The receiver of the last pass, whose arrow is still selected, first aside and then over the dock.
    await dedo([-20, 60], [40, 120]);
    // The finger goes far below the canvas. The player keeps to x = 40 within 12 pixels, goes
    // below 200, and must still be in sight.
    await dedo([40, 120], [40, 500]);
    const [x, y] = await onde(colegas.last());
    expect([Math.abs(x - 40) < 12, y > 200]).toEqual([true, true]);
    await expect(colegas.last()).toBeInViewport();

    await telefone.botao('Novo passo').click();
    // A step without pieces gives nothing to play, so the button stays disabled.
    await expect(telefone.botao('Reproduzir os passos')).toBeDisabled();
    await gravar(telefone);
    await telefone.botao('Apresentar').click();
    // The empty second step is left out of the presentation, but the editor returns to it
    // afterwards, at the same zoom as before.
    await expect(telefone.botao('Passo 2')).toBeHidden();
    for (const n of [0, 1, 2]) await expect(colegas.nth(-1 - n)).toBeInViewport({ ratio: 1 });
    await telefone.botao('Fechar apresentação').click();
    await expect(subtitulo(telefone)).toHaveText('Passo 2 de 2 · 0 peças');
    await expect(escala(telefone)).toHaveAccessibleName(perto);

    await telefone.sincronizar();
    const { id: ex } = (await servico.linhas('exercicios')).find(({ nome }) => nome === 'Rondo do Rui');
    const { id: rui } = await servico.como('rui');
    await servico.pedir('POST', '/_dev/exercicios', { id: `${rui}:${ex}`, estado: 'approved' });
    const sergio = await outroTelefone('brenn');
    await sergio.abrirComo('sergio', '/exercicios');
    await sergio.botao(/Novos exercícios aprovados/).click();
    await sergio.ok('Biblioteca atualizada');
    await sergio.page.getByRole('searchbox').fill('Rondo do Rui');
    // The network goes after the update of the library and before the drawing is opened, so the
    // drawing must have come along with the exercise.
    await sergio.rede({ semRede: true });
    await sergio.botao('Desenhar Rondo do Rui na prancheta').click();
    await expect(sergio.texto(/^Sem rede: desenho lido a /)).toBeVisible();
    // Three players and two passes make 5 pieces. The empty second step was not saved, so there is
    // only one.
    await expect(subtitulo(sergio)).toHaveText('Passo 1 de 1 · 5 peças');
    await sergio.rede();
    await sergio.reabrir();
    await expect(sergio.botao('Gravar o desenho')).toBeEnabled();
    await expect(subtitulo(sergio)).toHaveText('Passo 1 de 1 · 5 peças');

    await sergio.abrir('/exercicios');
    await sergio.page.getByRole('searchbox').fill('Rondo do Rui');
    await sergio.botao(/^Rondo do Rui/).click();
    await sergio.campo('Nome').fill('O meu rondo');
    await sergio.botao('Guardar como cópia minha').click();
    await sergio.page.getByRole('searchbox').fill('O meu rondo');
    await sergio.botao('Desenhar O meu rondo na prancheta').click();
    await expect(sergio.botao('Gravar o desenho')).toBeEnabled();
    // The copy made by another coach begins with the same five pieces.
    await expect(subtitulo(sergio)).toHaveText('Passo 1 de 1 · 5 peças');
  });

  test('on a slow network nothing moves under a finger that draws', async ({ telefone, page }) => {
    await telefone.abrirComo('ana', DA_QUEDA);
    await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
    // Replies for `/diagramas` are held back until `soltar` is called, so the board shows what the
    // phone has stored while it waits.
    const { soltar } = await telefone.reter('/diagramas');
    await telefone.reabrir();
    await expect(telefone.texto(/^A ver se mudou: desenho lido a /)).toBeVisible();
    const { dedos } = await naTela(page);
    const antes = await campoDe(page).boundingBox();
    // The finger is down when the reply arrives and the notice disappears. The canvas must keep
    // its place and size, or the drawing would shift under the finger.
    await dedos('touchStart', [0, 0]);
    soltar();
    await expect(telefone.texto(/^A ver se mudou/)).toBeHidden();
    expect(await campoDe(page).boundingBox()).toEqual(antes);
    await dedos('touchEnd');
  });

  test('the eraser tells an arrow from its ball, and a player dragged into the sky is still in sight', async ({
    telefone,
    page,
  }) => {
    await telefone.abrirComo('ana', '/prancheta?ex=base-tec-5');
    await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
    const { ir, dedo, onde } = await naTela(page);
    const remate = campoDe(page).locator('path[stroke="#EF6A66"]');
    const bola = campoDe(page).locator('circle[r="9"]');
    await telefone.botao('Apagar').click();
    // The middle of the arrow is tapped. Only the arrow may go, although it belongs to the ball,
    // which is erased by a tap of its own.
    await dedo(await onde(remate));
    await expect(remate).toHaveCount(0);
    await expect(bola).toHaveCount(1);
    await dedo(await onde(bola));
    await expect(bola).toHaveCount(0);
    await expect(subtitulo(telefone)).toContainText('4 peças');

    // The tap in the sheet closes it, and `ir` then waits until the canvas can be touched again.
    const escolher = async (template: string) => {
      await telefone.botao('Campo: modalidade e vista').click();
      await telefone.botao(template).click();
      await ir([0, 0]);
    };
    await escolher('Perspetiva: Canto esquerdo');
    await daGaveta(telefone, 'Colega');
    await ir([0, 0]);
    // A point 4 pixels below the upper edge of the canvas: with a height of 600 it is -300 + 4 =
    // -296.
    const aoAlto = -((await campoDe(page).boundingBox())?.height ?? 0) / 2 + 4;
    await dedo([0, aoAlto]);
    // A tap into the sky places no player, so the count stays at 4.
    await expect(subtitulo(telefone)).toContainText('4 peças');
    await dedo([0, 60]);
    await expect(subtitulo(telefone)).toContainText('5 peças');
    // A player already on the pitch can be dragged up there. He must end somewhere on the drawing
    // that the view from above, opened again, still shows.
    await dedo([0, 60], [0, aoAlto]);
    await escolher('De cima: Grande área');
    await gravar(telefone);
    await telefone.abrir('/prancheta?ex=base-tec-5');
    await expect(subtitulo(telefone)).toContainText('5 peças');
    await expect(campoDe(page).getByText('J', { exact: true }).last()).toBeInViewport();
    await expect(campoDe(page).getByText('GR', { exact: true }).last()).toBeInViewport();
  });

  test('a pinch whose fingers land and lift one after the other only zooms', async ({ telefone, page }) => {
    await telefone.abrirComo('ana', '/prancheta?ex=novo');
    await expect(telefone.botao('Gravar o desenho')).toBeEnabled();
    const { dedos } = await naTela(page);
    await dedos('touchStart', [0, 0]);
    await dedos('touchEnd');
    // Saved before the pinch, so that a piece added or moved by it would show as unsaved in the
    // subtitle.
    await gravar(telefone);
    await campoDe(page).hover();

    // The first finger has begun to drag the keeper when the second lands.
    await dedos('touchStart', [0, 0]);
    await dedos('touchMove', [-30, 0]);
    await dedos('touchStart', [-30, 0], [30, 0]);
    // The fingers spread from 60 to 240 pixels and rise by 200 together, so the middle of the
    // pitch ends at (0, -200).
    await dedos('touchMove', [-120, -200], [120, -200]);
    // Only the left finger lifts here, the other one after it. What remains of the pinch in
    // between must not drag or place a piece.
    await dedos('touchEnd', [-120, -200]);
    await dedos('touchEnd');
    await expect(escala(telefone)).toHaveAccessibleName('Escala: 2 m');
    // The exact text leaves no room for "por gravar": the drag that the first finger had begun was
    // taken back.
    await expect(subtitulo(telefone)).toHaveText('Passo 1 de 1 · 1 peça');

    // The keeper is where the fingers took the pitch, and the lift of a long press doesn't close his sheet.
    await dedos('touchStart', [0, -200]);
    await expect(telefone.titulo('GR')).toBeVisible();
    await dedos('touchEnd');
    await expect(telefone.texto('0 m do eixo da baliza')).toBeVisible();

    const antes = await page.locator('[aria-label="Campo da prancheta"]').boundingBox();
    await telefone.campo('Etiqueta').tap();
    // The window becomes shorter while the field has the focus, as when a keyboard opens. The
    // canvas must keep its size, and typing must still reach the drawing.
    await page.setViewportSize({ width: page.viewportSize()?.width ?? 0, height: 300 });
    await telefone.campo('Etiqueta').fill('Rita');
    await expect(page.locator('svg text', { hasText: 'Rita' }).last()).toBeAttached();
    expect(await page.locator('[aria-label="Campo da prancheta"]').boundingBox()).toEqual(antes);

    // A window that is still short without the sheet wasn't shortened by a keyboard: the board now fits into it.
    await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
    await expect(telefone.botao('Todas as ferramentas')).toBeInViewport();
  });
});
