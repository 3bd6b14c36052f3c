// How fast a squad of 300 athletes opens, its form answers a letter, and its comparison shows.
// Run it alone with `npm run bench -- plantel`.
import { comBancada, medirLetras, medirToque, mostrar, novoTelefone, recomecar, titulo, UM_FRAME } from '../cronometro';

/**
 * With two measurements a month for six months, these athletes carry 3,600 between them.
 */
const ATLETAS = 300;
/**
 * Must stay at 9 or below, because the dates further down put a fixed zero before the month.
 */
const MESES_MEDIDOS = 6;
const ABERTURAS = 10;
const NOME = 'Maria Benedita de Albuquerque e Sampaio';

await comBancada(async (servico, browser) => {
  const email = await servico.novaPessoa('muitos', 'treinador_gr');
  const atletas = Array.from({ length: ATLETAS }, (_, i) => ({
    id: `inventado-${i}`,
    nome: `Atleta inventado n.º ${i}`,
    dataNascimento: '2012-03-04',
    escalao: 'Sub-15',
    sexo: i % 2 ? 'M' : 'F',
  }));
  // Heights and weights vary by athlete and grow by month. Athlete 45 in the third month gets 140
  // + 5 + 1 = 146 and 35 + 15 + 0.5 = 50.5, both dated 2025-03-15. The inner flat turns the
  // monthly pairs into single records.
  const measurements = atletas.flatMap(({ id }, i) =>
    Array.from({ length: MESES_MEDIDOS }, (_, mes) =>
      [
        { id: `${id}-a${mes}`, tipo: 'altura', valor: 140 + (i % 40) + mes / 2 },
        { id: `${id}-p${mes}`, tipo: 'peso', valor: 35 + (i % 30) + mes / 4 },
      ].map((medida) => ({ ...medida, atleta_id: id, medido_em: `2025-0${mes + 1}-15` })),
    ).flat(),
  );
  await (await servico.como(email)).pedir('POST', '/sync/push', { atletas, measurements });

  const page = await novoTelefone(browser);
  const endereco = `http://muitos.orvel.localhost:${servico.porta}`;
  await page.goto(`${endereco}/_dev/entrar?como=${email}#/atletas`);
  await page.getByRole('button', { name: /Desenvolvimento/ }).click();
  // Waits until the whole squad is on the phone, so that no opening below is timed over a partial
  // list.
  await page.getByText(`${ATLETAS} / ${ATLETAS}`).waitFor();

  // Each round restarts the app at the given path before the tap, so what an earlier step left
  // open doesn't matter. The last round leaves its screen open.
  const abrir = async (caminho: string, name: RegExp, linha: string) => {
    const tempos: number[] = [];
    for (let i = 0; i < ABERTURAS; i++) {
      await recomecar(page, endereco + caminho);
      tempos.push(await medirToque(page.getByRole('button', { name }), `[data-testid=${linha}]`, { pausaMs: 700 }));
    }
    return tempos;
  };
  titulo(`${ATLETAS} athletes, ${measurements.length} measurements`);
  mostrar('from the tap to the first rows', await abrir('/', /^Atletas/, 'atleta-do-plantel'), 100);
  // Relies on the squad's list, left open by the last timed opening. The comparison comes after
  // the form because it restarts the app and so leaves the form behind.
  await page.getByRole('button', { name: 'Novo atleta' }).click();
  await page.getByPlaceholder('Nome', { exact: true }).click();
  await page.waitForTimeout(1000);
  mostrar('from the key to the letter', await medirLetras(page, NOME), UM_FRAME);
  mostrar('from the tap to the comparison', await abrir('/atletas', /Desenvolvimento/, 'atleta-comparado'), 200);
});
