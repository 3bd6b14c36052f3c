/*
 * Fetches a reply whole, whatever its status, and files its object URL under a name in
 * `telefone.descargas`, where the deletions find it to revoke it.
 */
import { telefone } from './telefone.web';

/** The browser keeps downloads in memory. */
export async function descarregar(
  url: string,
  cabecalhos: Record<string, string>,
  nome: string,
  sinal: AbortSignal,
): Promise<{ status: number; uri: string }> {
  const resposta = await fetch(url, { headers: cabecalhos, cache: 'no-store', signal: sinal });
  const uri = URL.createObjectURL(await resposta.blob());
  telefone.descargas[nome] = uri;
  return { status: resposta.status, uri };
}

export function apagarDescarga(nome: string): void {
  const uri = telefone.descargas[nome];
  // A name with nothing under it is passed over, so deleting twice is harmless.
  if (uri) URL.revokeObjectURL(uri);
  delete telefone.descargas[nome];
}

export function apagarDescargas(): void {
  for (const nome of Object.keys(telefone.descargas)) apagarDescarga(nome);
}
