// How fast the month view steps over 2,000 assigned trainings. Run it alone with `npm run bench -- calendario`.
import { comBancada, medirToque, mostrar, novoTelefone, titulo } from '../cronometro';

const TREINOS = 2000;
const DIAS = 365;
const PASSOS = 10;

/** Copies of one of Ana's trainings, spread over the year to come, under five titles. */
const MULTIPLICAR = `
WITH RECURSIVE varios(n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM varios WHERE n + 1 < ${TREINOS})
INSERT INTO atribuicoes (treinador, atleta, equipa, plano, itens, titulo, para, estado)
SELECT treinador, atleta, equipa, plano, itens, 'Treino ' || (n / ${DIAS} % 5),
  date('now', '+' || (n % ${DIAS}) || ' days'), CASE n % 3 WHEN 0 THEN 'completed' ELSE 'pending' END
FROM varios, (SELECT * FROM atribuicoes WHERE treinador = ? AND equipa IS NOT NULL LIMIT 1)`;

/** Finds a month's grid by its 20th day, with trainings on it: no other month's grid shows that day. */
function seletorDoMes(meses: number): string {
  const hoje = new Date();
  const dia = new Date(hoje.getFullYear(), hoje.getMonth() + meses, 20);
  return `[aria-label*=", 20 ${dia.toLocaleDateString('pt-PT', { month: 'long' })};"][aria-label*="Treino 0"]`;
}

await comBancada(async (servico, browser) => {
  await servico.db.run(MULTIPLICAR, [(await servico.como('ana')).id]);
  const page = await novoTelefone(browser);
  await page.goto(`http://muitos.orvel.localhost:${servico.porta}/_dev/entrar?como=ana#/calendario`);
  await page.getByRole('radio', { name: 'Mês' }).click();
  await page.locator('[aria-label*="Treino 0"]').first().waitFor();

  const passos: number[] = [];
  const seguinte = page.getByRole('button', { name: 'Mês seguinte' });
  for (let n = 1; n <= PASSOS; n++) passos.push(await medirToque(seguinte, seletorDoMes(n), { desde: 'pointerup' }));
  titulo(`${TREINOS} trainings assigned`);
  mostrar('from the tap to the next month', passos, 100);
});
