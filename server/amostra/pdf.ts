import type { Ficheiro } from '../http/entrada';

/** A one-page PDF with these lines of Latin-1 text, as if somebody had uploaded it. */
export function pdfDaAmostra(nome: string, linhas: readonly string[]): Ficheiro {
  const escritas = linhas.map((linha) => `(${linha.replace(/[\\()]/g, '\\$&')}) Tj T*`);
  const texto = `BT /F 14 Tf 22 TL 56 780 Td\n${escritas.join('\n')}\nET`;
  const objetos = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${texto.length} >>\nstream\n${texto}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let corpo = '%PDF-1.4\n';
  let indice = `xref\n0 ${objetos.length + 1}\n0000000000 65535 f \n`;
  for (const [i, objeto] of objetos.entries()) {
    indice += `${String(corpo.length).padStart(10, '0')} 00000 n \n`;
    corpo += `${i + 1} 0 obj\n${objeto}\nendobj\n`;
  }
  const fim = `trailer\n<< /Size ${objetos.length + 1} /Root 1 0 R >>\nstartxref\n${corpo.length}\n%%EOF\n`;
  const bytes = Buffer.from(corpo + indice + fim, 'latin1');
  return { nome, tipo: 'application/pdf', base64: bytes.toString('base64'), tamanho: bytes.length };
}
