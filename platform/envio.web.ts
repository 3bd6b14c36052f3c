/*
 * Builds the form part by part, in the order given, reading each file into memory through its
 * `uri`, then posts it. An HTTP error status is returned like any other.
 */
import type { Parte, RespostaEmTexto } from './envio.tipos';

/** Posts a form. In the browser a file's address is one that `fetch` can read. */
export async function enviarFormulario(
  url: string,
  cabecalhos: Record<string, string>,
  partes: readonly Parte[],
  sinal: AbortSignal,
): Promise<RespostaEmTexto> {
  const form = new FormData();
  for (const [campo, valor] of partes) {
    if (typeof valor === 'string') {
      form.append(campo, valor);
    } else {
      const conteudo = await (await fetch(valor.uri)).blob();
      form.append(campo, new File([conteudo], valor.nome, { type: valor.tipo }));
    }
  }
  // The browser itself writes the Content-Type with the form's boundary; one in `cabecalhos` would
  // displace it.
  const opcoes: RequestInit = { method: 'POST', headers: cabecalhos, body: form, cache: 'no-store', signal: sinal };
  const resposta = await fetch(url, opcoes);
  return { status: resposta.status, texto: await resposta.text() };
}
