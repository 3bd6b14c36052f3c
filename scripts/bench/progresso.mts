// How fast the progress and a drill's evolution show for an athlete with 5,000 results.
// Run it alone with `npm run bench -- progresso`.
import { comBancada, medirToque, mostrar, novoTelefone, recomecar, titulo } from '../cronometro';

const RESULTADOS = 5000;
const POR_ENVIO = 250;
const ABERTURAS = 10;
/**
 * Spread over 5,000 results, this puts one about every three and a half hours, counting back from
 * now: index 0 is the newest.
 */
const DOIS_ANOS_MS = 730 * 86_400_000;

await comBancada(async (servico, browser) => {
  const leonor = await servico.como('leonor');
  // The worst case: all of one drill and one level.
  const resultados = Array.from({ length: RESULTADOS }, (_, i) => ({
    id: `inventado-${i}`,
    atletaId: `self-${leonor.id}`,
    atletaNome: 'Leonor Salgado',
    drill: 'flash',
    levelId: '3',
    speed: 0,
    modo: 'cronometrada',
    targetMode: 'temporizado',
    duracaoMs: 400,
    pontos: 400 + ((i * 37) % 90) + Math.round(i / 40),
    acertos: 10,
    erros: 0,
    falsosPositivos: 0,
    createdAt: new Date(Date.now() - (i * DOIS_ANOS_MS) / RESULTADOS).toISOString(),
  }));
  // Sends the results in 20 pushes of 250, each one awaited before the next. The last slice may be
  // shorter if the total is no multiple of POR_ENVIO.
  for (let i = 0; i < RESULTADOS; i += POR_ENVIO) {
    await leonor.pedir('POST', '/sync/push', { resultados: resultados.slice(i, i + POR_ENVIO) });
  }

  const page = await novoTelefone(browser);
  const endereco = `http://leonor.orvel.localhost:${servico.porta}`;
  // The label carries the full count, so waiting for it below proves that every result has
  // arrived. A locator is looked up anew at each use, so this one also serves after the restarts,
  // as the button that opens the evolution.
  const oDrill = page.getByRole('button', { name: `${RESULTADOS} sessões` });
  await page.goto(`${endereco}/_dev/entrar?como=leonor#/dashboard`);
  await oDrill.waitFor();

  const tempos = { progresso: [] as number[], evolucao: [] as number[], tudo: [] as number[] };
  // The three taps form a chain: each needs the screen that the one before it opened, so their
  // order can't change. The restart brings every round back to the beginning.
  for (let i = 0; i < ABERTURAS; i++) {
    await recomecar(page, endereco);
    const entrada = page.getByRole('button', { name: /^Progresso/ });
    tempos.progresso.push(await medirToque(entrada, '[data-testid=resultado-recente]'));
    tempos.evolucao.push(await medirToque(oDrill, '[data-testid=curva-do-drill]'));
    // This time ends when the last radio button is marked as chosen.
    tempos.tudo.push(
      await medirToque(page.getByRole('radio', { name: 'Tudo' }), '[role=radio]:last-child[aria-checked=true]'),
    );
  }
  titulo(`${RESULTADOS} results`);
  mostrar('from the tap to the progress', tempos.progresso, 200);
  mostrar('from the tap to the evolution', tempos.evolucao, 200);
  // Has no aim: the figure is only shown.
  mostrar('from “Tudo” to the whole curve', tempos.tudo);
});
