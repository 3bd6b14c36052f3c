import type { Parte, RespostaEmTexto } from './envio.tipos';

/** Posts a form. The phone's own request streams its files from the disk; `fetch` would hold them in memory. */
export function enviarFormulario(
  url: string,
  cabecalhos: Record<string, string>,
  partes: readonly Parte[],
  sinal: AbortSignal,
): Promise<RespostaEmTexto> {
  const form = new FormData();
  for (const [campo, valor] of partes) {
    // The phone reads the file behind `uri` itself; the types know only the browser's form.
    const parte = typeof valor === 'string' ? valor : { uri: valor.uri, name: valor.nome, type: valor.tipo };
    form.append(campo, parte as string);
  }
  return new Promise((resolve, reject) => {
    const pedido = new XMLHttpRequest();
    pedido.open('POST', url);
    for (const [nome, valor] of Object.entries(cabecalhos)) pedido.setRequestHeader(nome, valor);
    pedido.onload = () => resolve({ status: pedido.status, texto: pedido.responseText });
    pedido.onerror = () => reject(new Error('Network request failed'));
    pedido.onabort = () => reject(new Error('Aborted'));
    sinal.addEventListener('abort', () => pedido.abort());
    pedido.send(form);
  });
}
