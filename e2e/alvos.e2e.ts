import { marcosDaFigura, type Postura } from '@/platform/marcosDaFigura';
import { centroDe } from './centroDe.apoio';
import { expect, type Servico, type Telefone, test } from './teste.apoio';

const DE_PE = { width: 390, height: 844 };
const DEITADO = { width: 844, height: 390 };
const SEM_MAOS = { maoDireita: null, maoEsquerda: null };
const FOTOGRAMA_MS = 33;

const sons = ({ page }: Telefone, quais: 'tocados' | 'carregados') => page.evaluate<string[]>(`telefone.sons.${quais}`);
const cartao = ({ page }: Telefone) => page.getByRole('dialog', { name: 'Resultado' });
const cursor = ({ page }: Telefone, name: string) => page.getByRole('slider', { name });
const por = (telefone: Telefone, postura: Postura) =>
  telefone.filmar({ ve: marcosDaFigura({ ...SEM_MAOS, ...postura }) });

/** Gives the function that reads the results that have reached the server since this call. */
async function vigiarResultados({ linhas }: Servico) {
  const antigos = new Set((await linhas('resultados')).map(({ id }) => id));
  return async () => (await linhas('resultados')).filter(({ id }) => !antigos.has(id));
}

/** Presses what starts the countdown. Until `parar`, only the test moves the clock. */
async function arrancar(telefone: Telefone, botao: string): Promise<void> {
  await por(telefone, {});
  await expect(telefone.botao(botao)).toBeVisible();
  await telefone.pararRelogio();
  // Stopped, the clock has leapt, which may have looked as if the athlete had left: the app sees him again first.
  await telefone.page.clock.runFor(600);
  await telefone.botao(botao).click();
  for (const [numero, ms] of [
    ['3', 700],
    ['2', 700],
    ['1', 700],
    ['GO', 650],
  ] as const) {
    await expect(telefone.page.getByText(numero, { exact: true })).toBeVisible();
    await telefone.page.clock.runFor(ms);
  }
  await expect(telefone.botao('Parar')).toBeVisible();
}

async function parar(telefone: Telefone): Promise<void> {
  await telefone.botao('Parar').click();
  await telefone.page.clock.resume();
}

/** Holds the right hand on a lit zone for one frame, and sees its marker there. */
async function atingir(telefone: Telefone, kind: 'green' | 'red'): Promise<void> {
  const { page } = telefone;
  const { width, height } = page.viewportSize() ?? DE_PE;
  const zona = await centroDe(page.getByTestId(`zona-${kind}`).first());
  await por(telefone, { maoDireita: { x: zona.x / width, y: zona.y / height } });
  await page.clock.runFor(FOTOGRAMA_MS);
  const marca = await centroDe(page.getByTestId('marca-direita'));
  expect(Math.hypot(marca.x - zona.x, marca.y - zona.y)).toBeLessThan(1);
  await expect(page.getByTestId('marca-direita')).toHaveCSS('opacity', '0.9');
  await por(telefone, {});
  await page.clock.runFor(FOTOGRAMA_MS);
  await expect(page.getByTestId('marca-direita')).toHaveCSS('opacity', '0');
}

test('without network he frames himself and plays each mode, upright and sideways; the timed run reaches his coach', async ({
  telefone,
  outroTelefone,
  servico,
  page,
}) => {
  const resultados = await vigiarResultados(servico);
  await page.clock.install();
  await page.setViewportSize(DE_PE);
  await telefone.abrirComo('tomas', '/drills/pose-spike');
  await expect(telefone.botao(/^Tomás Nogueira/)).toBeVisible();
  await telefone.recebeu();
  await telefone.rede({ semRede: true });
  await telefone.reabrir();
  await expect.poll(() => sons(telefone, 'carregados')).toEqual(['tick', 'go', 'hit_green', 'hit_red']);

  await telefone.opcao('Seq.+vermelhos').click();
  await telefone.opcao('30s').click();
  // The second tap of a double one lands where the framing's own start button has come to lie.
  await telefone.pararRelogio();
  await telefone.botao('Começar').dblclick();
  await page.clock.resume();
  await por(telefone, { escala: 0.6 });
  await expect(telefone.texto('Estás longe')).toBeVisible();
  await por(telefone, {});
  await expect(telefone.texto('Bem enquadrado!')).toBeVisible();
  await telefone.filmar({ ve: 'ninguem' });
  await expect(telefone.texto('Não te vejo')).toBeVisible();
  await expect(telefone.botao('Começar assim mesmo')).toBeVisible();

  await arrancar(telefone, 'Estou pronto — começar');
  // Each has a cross, since not everybody sees the red.
  await expect(page.getByTestId('zona-red').locator('svg')).toHaveCount(2);
  await atingir(telefone, 'red');
  await expect(page.getByTestId('pontos')).toHaveText('-75');
  await page.clock.runFor(3000);
  await expect(telefone.botao('Parar')).toBeHidden();
  await telefone.botao('Mostrar ou esconder os controlos').click();
  await expect(telefone.botao('Parar')).toBeVisible();
  await expect(page.getByRole('timer')).toHaveText('27s');
  await atingir(telefone, 'green');
  await expect(page.getByTestId('pontos')).toHaveText('25');
  await expect.poll(() => sons(telefone, 'tocados')).toEqual(['tick', 'tick', 'tick', 'go', 'hit_red', 'hit_green']);
  await page.clock.fastForward(27_000);
  await page.clock.resume();
  await expect(cartao(telefone)).toContainText('251 verdes · 1 vermelhos#1 de 1 · Base · vel 3');
  await expect(telefone.botao('Top 100')).toBeHidden();
  await telefone.botao('Fechar').click();

  // On its side: the widest level, in free runs and in silence.
  await page.setViewportSize(DEITADO);
  await expect(cursor(telefone, 'Nível')).toHaveAttribute('aria-valuemax', '5');
  const calha = await cursor(telefone, 'Nível').boundingBox();
  await cursor(telefone, 'Nível').click({ position: { x: (calha?.width ?? 0) - 11, y: 22 } });
  await expect(page.getByTestId('zona-vazia')).toHaveCount(60);
  await telefone.opcao('Livre').click();
  await telefone.botao('Som ✓').click();
  await telefone.botao('Enquadrar ✓').click();
  for (const modo of ['Sequencial', 'Temporizado']) {
    await telefone.opcao(modo).click();
    await arrancar(telefone, 'Começar');
    const verde = (await page.getByTestId('zona-green').count()) > 0;
    await atingir(telefone, verde ? 'green' : 'red');
    await parar(telefone);
    await expect(cartao(telefone)).toContainText(verde ? '1 verdes · 0 vermelhos' : '0 verdes · 1 vermelhos');
    await expect(cartao(telefone)).toContainText('Treino — não registado no Top 100');
    await telefone.botao('Fechar').click();
  }
  expect(await sons(telefone, 'tocados')).toHaveLength(6);
  await page.setViewportSize(DE_PE);
  await expect(telefone.texto('Extreme · vel 3 · Tomás Nogueira')).toBeVisible();

  await telefone.rede();
  await telefone.reabrir();
  await expect(telefone.botao('Som ✗')).toBeVisible();
  await expect(telefone.botao('Enquadrar ✗')).toBeVisible();
  await expect
    .poll(resultados)
    .toMatchObject([{ drill: 'pose', duracaoMs: 30_000, pontos: 25, acertos: 1, erros: 1, falsosPositivos: 1 }]);
  const ana = await outroTelefone();
  await ana.abrirComo('ana', '/rankings?drill=pose&levelId=base&speed=2&tm=sequencialVermelhos');
  await expect(ana.texto('30s · 1✓ 1✗')).toBeVisible();
});

test('a refused camera is told, until it is allowed in the settings', async ({ telefone }) => {
  await telefone.responde({ camara: 'recusada' });
  await telefone.abrirComo('tomas', '/drills/pose-spike');
  await expect(telefone.texto('Sem permissão de câmara.')).toBeVisible();
  await telefone.naFrente(false);
  await telefone.responde({ camara: 'figura' });
  await telefone.naFrente(true);
  await expect(telefone.texto('Sem permissão de câmara.')).toBeHidden();
  await expect.poll(telefone.detetor).toBe('gpu');
});

test('run from a training, the first stored run carries it; a run that is left stores nothing', async ({
  telefone,
  servico,
  page,
}) => {
  const resultados = await vigiarResultados(servico);
  await page.clock.install();
  await telefone.abrirComo('tomas', '/drills/pose-spike');
  await expect(telefone.botao(/^Tomás Nogueira/)).toBeVisible();
  await telefone.abrir('/meus-treinos');
  await telefone.botao(/Correção da queda lateral/).click();
  await telefone.botao('Movimento').click();
  await telefone.botao('Enquadrar ✓').click();

  // A look at the athletes turns the camera off, and doesn't lose the training.
  await telefone.botao(/^Tomás Nogueira/).click();
  await expect.poll(telefone.detetor).toBeNull();
  await telefone.voltar();
  for (const botao of ['Começar', 'Repetir']) {
    await arrancar(telefone, botao);
    await parar(telefone);
    await expect(cartao(telefone)).toContainText('· Base · vel 3');
  }
  await arrancar(telefone, 'Repetir');
  await telefone.voltar();
  await page.clock.resume();
  await expect(telefone.botao('Movimento')).toBeVisible();
  await expect.poll(() => sons(telefone, 'carregados')).toEqual([]);
  expect(await page.evaluate('[telefone.acordado, telefone.podeRodar]')).toEqual([[], false]);

  await page.clock.fastForward(60_000);
  await telefone.reabrir();
  await expect
    .poll(async () => (await resultados()).map((r) => `${r.duracaoMs} ${!!r.assignment_id}`).sort())
    .toEqual(['60000 false', '60000 true']);
});

/** Runs in the page: from `semLugar` on, the database refuses the statement that stores a result. */
function recusarResultados(): void {
  const { postMessage } = Worker.prototype;
  const instrucoes = new Set<number>();
  Worker.prototype.postMessage = function (this: Worker, mensagem) {
    const { type, data } = mensagem;
    if (type === 'prepare' && data.source.includes('INTO resultados')) instrucoes.add(data.nativeStatementId);
    if (type === 'run' && 'semLugar' in globalThis && instrucoes.has(data.nativeStatementId))
      data.nativeStatementId = -1;
    postMessage.call(this, mensagem);
  };
}

test('a coach chooses who plays, sees the ranking, and is told when a run could not be stored', async ({
  telefone,
  page,
}) => {
  await page.clock.install();
  await telefone.abrirComo('ana', '/drills/pose-spike');
  await telefone.filmar({ ve: { code: 7, message: 'sem GPU' } });
  await expect(telefone.texto('erro: 7: sem GPU')).toBeVisible();
  await telefone.botao('Escolher atleta primeiro').click();
  await telefone.texto('Mafalda Rosa').click();
  await telefone.botao('Usar nos drills').click();
  await expect(telefone.texto('Atleta atual nos drills')).toBeVisible();
  await telefone.voltar();
  await expect(telefone.texto('Atleta atual nos drills')).toBeHidden();
  await telefone.voltar();
  await telefone.opcao('Sequencial').click();
  await telefone.botao('Enquadrar ✓').click();
  await page.evaluate(recusarResultados);
  await arrancar(telefone, 'Começar');
  await parar(telefone);
  await cartao(telefone).getByRole('button', { name: 'Top 100' }).click();
  await expect(telefone.texto('60s · 0✓ 0✗')).toBeVisible();
  await telefone.voltar();
  await expect(cartao(telefone)).toContainText('#1 de 1');

  await arrancar(telefone, 'Repetir');
  await atingir(telefone, 'green');
  await page.evaluate('globalThis.semLugar = true');
  await parar(telefone);
  await expect(cartao(telefone)).toContainText(/1\d\d1 verdes\s· 0 vermelhosNão foi possível guardar este resultado/);
  await telefone.botao('Fechar').click();
  await expect(telefone.botao('Começar')).toBeVisible();
});
