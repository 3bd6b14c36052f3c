import type { Ficheiro } from '../http/entrada';
import { escreverPdf } from './escreverPdf';

/** A one-page PDF with these lines of Latin-1 text, as if somebody had uploaded it. */
export function pdfDaAmostra(nome: string, linhas: readonly string[]): Ficheiro {
  const escritos = linhas.map((linha, n) => [56, 780 - 22 * n, linha] as const);
  const bytes = escreverPdf(escritos, 14);
  return { nome, tipo: 'application/pdf', base64: bytes.toString('base64'), tamanho: bytes.length };
}
