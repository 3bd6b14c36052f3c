import { CLIPE_DA_AMOSTRA } from '@/server/analises/telestracoes/amostra';
import { darClipe } from './clipe.apoio';
import { expect, type Telefone, test } from './teste.apoio';
import { preparar, sossegar } from './visita.apoio';

const palco = ({ page }: Telefone) => page.getByRole('img', { name: 'Clipe com as marcas' });
const circulo = ({ page }: Telefone) => page.getByTestId('marcas').locator('circle').first();
const analise = ({ page }: Telefone) => page.getByRole('button', { name: 'Análise', exact: true }).first();

/** Taps the stage at these fractions of its width, half way down. */
async function tocar(telefone: Telefone, ...fracoes: number[]): Promise<void> {
  const { width = 0, height = 0 } = (await palco(telefone).boundingBox()) ?? {};
  for (const x of fracoes) await palco(telefone).click({ position: { x: x * width, y: height / 2 } });
}

async function ateAoFim(telefone: Telefone): Promise<void> {
  await telefone.botao('Correr').click();
  await expect(telefone.texto('0:04,0 / 0:04,0')).toBeVisible();
  await expect(telefone.botao('Correr')).toBeVisible();
}

test('a coach marks up a clip of one of those present, and only he watches the marks move', async ({
  telefone: ana,
  outroTelefone,
  servico,
  page,
}) => {
  await ana.abrirComo('ana', '/sessao-instancia?id=sessao-de-hoje');
  for (const ausente of ['Gaspar', 'Hugo', 'Íris']) await ana.botao(new RegExp(`^${ausente}.*, `)).click();
  await analise(ana).click();
  const pergunta = page.getByRole('dialog', { name: 'De quem é esta análise?' });
  await expect(pergunta.getByRole('button')).toHaveCount(3);
  await pergunta.getByRole('button', { name: /Tomás/ }).click();

  await expect(ana.texto('Até 30 s e 60 MB.')).toBeVisible();
  const aberta = new URL(page.url());
  await darClipe(ana, 'Escolher clipe', 31);
  await expect(ana.texto('O clipe tem 31 s e o limite é 30 s.')).toBeVisible();
  await ana.rede({ semRede: true });
  await darClipe(ana, 'Escolher clipe', 2);
  await expect(ana.texto('Sem ligação ao servidor')).toBeVisible();
  await ana.rede();
  const seletor = page.waitForEvent('filechooser');
  await ana.botao('Escolher clipe').click();
  await (await seletor).setFiles(CLIPE_DA_AMOSTRA);
  await expect(palco(ana)).toBeVisible();
  expect(await page.evaluate('telefone.videos')).toEqual([]);

  // A circle that crosses the stage, and whose first keyframe is moved afterwards.
  await tocar(ana, 0.5);
  await ateAoFim(ana);
  await tocar(ana, 0.8);
  await ana.botao('Círculo 1: ir para 0:00,0').click();
  await tocar(ana, 0.2);
  await expect(ana.texto('Círculo · 2 posições')).toBeVisible();
  await ana.botao('Círculo 1: ir para 0:04,0').click();
  await expect.poll(() => page.evaluate("document.querySelector('video').currentTime")).toBe(4);

  await ana.botao('Seta').click();
  await tocar(ana, 0.1);
  await expect(ana.texto('Toca no segundo ponto')).toBeVisible();
  await tocar(ana, 0.3);
  await ana.botao('Círculo 1: ir para 0:00,0').click();
  await tocar(ana, 0.4, 0.6);
  await ana.botao('Seta 2: ir para 0:04,0').click({ delay: 1500 });
  await expect(ana.texto('Seta · 1 posição')).toBeVisible();
  await ana.botao('Texto').click();
  await tocar(ana, 0.98);
  await ana.campo('Texto curto').fill('Pés vivos');
  for (const [ferramenta, ...pontos] of [
    ['Linha à mão livre', 0.1, 0.3],
    ['Zona sombreada', 0.7, 0.6],
    ['Lupa', 0.9],
    ['Duas imagens lado a lado', 0.7],
  ] as const) {
    await ana.botao('Mais ferramentas').click();
    await ana.botao(ferramenta).click();
    await tocar(ana, ...pontos);
  }
  await ana.interruptor('Visível ao atleta').click();
  await expect(ana.texto('Sem uma frase tua')).toBeVisible();
  await ana.campo(/O que é que ele deve olhar/).fill('Segue o círculo.');

  await ana.campo(/O que é que ele deve olhar/).blur();
  await ana.rede({ semRede: true });
  await ana.voltar();
  await ana.botao('Guardar e sair').click();
  await expect(ana.texto('Sem ligação ao servidor')).toBeInViewport();
  await ana.rede();
  await ana.botao('Guardar análise').click();
  await expect(ana.botao('Guardado')).toBeDisabled();
  await ana.voltar();

  // The other child's analysis of the same exercise is another one.
  await analise(ana).click();
  await pergunta.getByRole('button', { name: /Inês/ }).click();
  // The reply to her first try is lost.
  await ana.rede({ falhas: [{ efeito: 'perder', metodo: 'DELETE', caminho: '/telestracoes' }] });
  await ana.botao('Apagar').click();
  await ana.alerta.getByRole('button', { name: 'Apagar' }).click();
  await expect(ana.texto(/Sem ligação/)).toBeVisible();
  await ana.rede();
  await ana.botao('Apagar').click();
  await ana.alerta.getByRole('button', { name: 'Apagar' }).click();
  await expect(analise(ana)).toBeVisible();
  const ficam = await servico.db.all("SELECT id FROM telestracoes WHERE item = 'sessao-de-hoje-1'");
  expect(ficam).toEqual([{ id: Number(aberta.searchParams.get('id')) }]);

  const tomas = await outroTelefone();
  await tomas.rede({ falhas: [{ efeito: 'recusar', caminho: '/clipes' }] });
  await tomas.abrirComo('tomas', '/analises');
  const partilhada = tomas.botao(/Segue o círculo/);
  await expect(partilhada.getByRole('img')).toBeVisible();
  await partilhada.click();
  await expect(tomas.texto('Não consegui mostrar este clipe.')).toBeVisible();
  await tomas.rede();
  await tomas.botao(/^Tentar/).click();
  await expect(tomas.texto('Segue o círculo.').last()).toBeVisible();
  await expect(tomas.texto('Pés vivos')).toBeInViewport({ ratio: 0.99 });
  await tocar(tomas, 0.5);
  const passou = await circulo(tomas).evaluateHandle((forma) => {
    const onde = () => Number(forma.getAttribute('cx')) / Number(forma.closest('svg')?.getAttribute('width'));
    const lugares = [onde()];
    new MutationObserver(() => lugares.push(onde())).observe(forma, { attributeFilter: ['cx'] });
    return lugares;
  });
  await ateAoFim(tomas);
  const lugares = await passou.jsonValue();
  expect([lugares[0], lugares.at(-1)]).toEqual([expect.closeTo(0.2, 1), expect.closeTo(0.8, 1)]);
  // More often than the browser's own four reports a second.
  expect(lugares.length).toBeGreaterThan(20);
  await expect(tomas.texto('7 marcas no vídeo')).toBeVisible();
  await tomas.botao('Já vi').click();
  await expect(tomas.texto(/^Viste a \d\d\/\d\d\/\d{4}$/)).toBeVisible();
  await tomas.voltar();
  await expect(partilhada).toBeVisible();
  await expect(partilhada.getByRole('img')).toBeHidden();
});

test('what she saved on one phone is not lost to older marks on another, and she is told', async ({
  telefone: primeiro,
  outroTelefone,
}) => {
  const nota = ({ page }: Telefone) => page.getByRole('textbox', { name: /O que é que ele deve olhar/ });
  const segundo = await outroTelefone();
  for (const telefone of [primeiro, segundo]) {
    await preparar(telefone, { quem: 'ana', edicao: 'orvel' });
    await telefone.abrir('/telestracao?id=2');
    await expect(palco(telefone)).toBeVisible();
  }
  await nota(primeiro).fill('Entra mais cedo.');
  await primeiro.botao('Guardar análise').click();
  await expect(primeiro.botao('Guardado')).toBeDisabled();

  await tocar(segundo, 0.4);
  await segundo.botao('Guardar análise').click();
  await expect(segundo.texto('Esta análise mudou noutro sítio')).toBeInViewport();
  await expect(segundo.botao('Guardar análise')).toBeEnabled();
  await segundo.botao('Voltar').click();
  await segundo.botao('Sair sem guardar').click();
  await sossegar(segundo.page);
  await segundo.abrir('/telestracao?id=2');
  await expect(nota(segundo)).toHaveValue('Entra mais cedo.');
  await expect(segundo.botao('Apagar marca')).toHaveCount(1);
});

test('unsaved changes can be left behind without a network, or saved on the way out', async ({ telefone, page }) => {
  const nota = telefone.campo(/O que é que ele deve olhar/);
  await telefone.abrirComo('ana', '/sessao-instancia?id=sessao-do-tomas');
  for (const [saida, semRede, fica] of [
    ['Sair sem guardar', true, ''],
    ['Guardar e sair', false, 'Nova'],
  ] as const) {
    await analise(telefone).click();
    await nota.fill('Nova');
    await telefone.rede({ semRede });
    await telefone.botao('Voltar').click();
    await telefone.botao(saida).click();
    await expect(page).toHaveURL(/sessao-instancia/);
    await telefone.rede();
    await analise(telefone).click();
    await expect(nota).toHaveValue(fica);
    await telefone.botao('Voltar').click();
  }
});

test('marks that she had drawn when the app was ended are there again, also when a save had lost its answer', async ({
  telefone,
}) => {
  const marcas = telefone.botao('Apagar marca');
  // Android ends only an app that has been left.
  const acabar = async () => {
    await telefone.naFrente(false);
    await sossegar(telefone.page);
    await telefone.reabrir();
  };
  await preparar(telefone, { quem: 'ana', edicao: 'orvel' });
  await telefone.abrir('/telestracao?id=2');
  await expect(palco(telefone)).toBeVisible();
  await expect(marcas).toHaveCount(1);
  await tocar(telefone, 0.4);
  await expect(marcas).toHaveCount(2);
  await acabar();
  await expect(marcas).toHaveCount(2);
  await expect(telefone.botao('Guardar análise')).toBeEnabled();

  await telefone.rede({
    falhas: [
      { efeito: 'perder', metodo: 'PUT' },
      { efeito: 'perder', metodo: 'PATCH' },
    ],
  });
  await telefone.botao('Guardar análise').click();
  await expect(telefone.texto('Sem ligação ao servidor')).toBeVisible();
  await telefone.rede();
  // She adds one more mark. The server already has the others, though their answer was lost.
  await telefone.botao('Seta').click();
  await tocar(telefone, 0.6, 0.8);
  await expect(marcas).toHaveCount(3);
  await acabar();
  await expect(marcas).toHaveCount(3);
  await telefone.botao('Guardar análise').click();
  await expect(telefone.botao('Guardado')).toBeDisabled();
  await acabar();
  await expect(marcas).toHaveCount(3);
  await expect(telefone.botao('Guardado')).toBeDisabled();
});

test('a double tap deletes one mark, and not also the one that takes its place', async ({ telefone, page }) => {
  const apagar = telefone.botao('Apagar marca');
  await page.clock.install();
  await telefone.abrirComo('ana', '/sessao-instancia?id=sessao-do-tomas');
  await page.getByRole('button', { name: 'Análise', exact: true }).nth(1).click();
  await expect(apagar).toHaveCount(3);
  await apagar.first().hover();
  await telefone.pararRelogio();
  for (const _ of [1, 2]) {
    await page.mouse.down();
    await page.mouse.up();
    await page.clock.runFor(150);
    await expect(apagar).toHaveCount(2);
  }
  await page.clock.resume();
  await apagar.first().click();
  await expect(apagar).toHaveCount(1);
});

test.describe('on a service that does not tell whose an analysis is', () => {
  test.use({ acrescentos: false });

  test('none opens as that of another child in the group, also on a second phone', async ({
    telefone: primeiro,
    outroTelefone,
  }) => {
    const abrirDe = async (telefone: Telefone, quem: RegExp) => {
      await analise(telefone).click();
      await telefone.page.getByRole('dialog').getByRole('button', { name: quem }).click();
      await expect(telefone.texto('Até 30 s e 60 MB.')).toBeVisible();
      await expect(telefone.texto(quem).last()).toBeVisible();
      const id = new URL(telefone.page.url()).searchParams.get('id');
      await telefone.voltar();
      return id;
    };
    await primeiro.abrirComo('ana', '/sessao-instancia?id=sessao-de-hoje');
    const daInes = await abrirDe(primeiro, /Inês/);
    const doTomas = await abrirDe(primeiro, /Tomás/);
    expect(await abrirDe(primeiro, /Inês/)).toBe(daInes);
    expect(primeiro.pedidos('/telestracoes').filter(({ metodo }) => metodo === 'POST')).toHaveLength(2);

    const segundo = await outroTelefone();
    await segundo.abrirComo('ana', '/sessao-instancia?id=sessao-de-hoje');
    expect(await abrirDe(segundo, /Tomás/)).toBe(doTomas);
    expect(doTomas).not.toBe(daInes);
  });
});
