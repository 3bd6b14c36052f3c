import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import type { CopiaDoDocumento } from '@/platform/documentos.tipos';

/** Asks for a PDF, JPEG or PNG and hands it over, unless the person gives up. The copy goes however that ends. */
export async function comFicheiroEscolhido(enviar: (ficheiro: CopiaDoDocumento) => Promise<unknown>): Promise<void> {
  const escolha = await escolherDocumento('ficheiro');
  if (escolha.tipo === 'escolhido') await enviar(escolha).finally(largarDocumento);
}
