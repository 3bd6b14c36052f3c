import type { Telefone } from './Telefone.apoio';

function sinal() {
  let dar = () => {};
  const dado = new Promise<void>((resolve) => {
    dar = resolve;
  });
  return { dado, dar };
}

/** The server answers the next such request, and the phone gets that answer only when it is let go. */
export async function reter({ page }: Telefone, caminho: RegExp) {
  const [respondido, largado] = [sinal(), sinal()];
  await page.route(
    caminho,
    async (pedido) => {
      const url = new URL(pedido.request().url());
      const headers = { ...pedido.request().headers(), host: url.host };
      url.hostname = '127.0.0.1';
      const response = await pedido.fetch({ url: url.href, headers });
      respondido.dar();
      await largado.dado;
      await pedido.fulfill({ response });
    },
    { times: 1 },
  );
  return { respondido: respondido.dado, largar: largado.dar };
}
