// How fast a record shows on the bench, with a hundred waiting and no network.
// Run it alone with `npm run bench -- banco`.
import { comBancada, medirToque, mostrar, novoTelefone, titulo, UM_FRAME } from '../cronometro';

const A_ESPERA = 100;
const TOQUES = 15;

await comBancada(async (servico, browser) => {
  const jogo = await servico.db.first<{ id: number }>(
    "SELECT id FROM jogos WHERE adversario = 'União do Vale' AND competicao = 'Liga Feminina de Juvenis'",
  );
  const page = await novoTelefone(browser);
  const botao = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto(`http://rui.brenn.localhost:${servico.porta}/_dev/entrar?como=rui#/banco?id=${jogo?.id}`);
  await botao('Começar').click();
  await servico.pedir('PUT', '/_dev/telefones/rui.brenn', { semRede: true });
  for (let i = 0; i < A_ESPERA; i++) await botao('Golo sofrido').click();
  await page.getByText(`Sem rede. ${A_ESPERA} por enviar`).waitFor();

  /** The new record is the row that wasn't there before the tap. */
  async function registar(name: string): Promise<number> {
    await page.getByTestId('ultimos').evaluate((lista) => {
      for (const linha of lista.querySelectorAll('[role=button]')) linha.setAttribute('data-antes', '');
    });
    const nova = '[data-testid=ultimos] [role=button]:not([data-antes])';
    return medirToque(botao(name), nova, { desde: 'pointerup', pausaMs: 400 });
  }
  const sofridos: number[] = [];
  const marcados: number[] = [];
  for (let i = 0; i < TOQUES; i++) {
    sofridos.push(await registar('Golo sofrido'));
    await botao('Golo').click();
    marcados.push(await registar('Lara Coutinho'));
    await botao('Joana Mourato').click();
  }
  titulo(`${A_ESPERA} records to send, no network`);
  mostrar('from the tap to a goal conceded', sofridos, UM_FRAME);
  mostrar('from the tap to a goal, in a panel', marcados, UM_FRAME);
});
