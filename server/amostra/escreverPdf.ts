/** A text and where it stands on an A4 page, in points from the lower left corner. */
type Escrito = readonly [x: number, y: number, texto: string];

/** A PDF of one page, in a font that every reader has. Its texts must be in Latin-1. */
export function escreverPdf(escritos: readonly Escrito[], letra = 10): Buffer {
  const conteudo = escritos
    .map(([x, y, texto]) => `BT /F ${letra} Tf ${x} ${y} Td (${texto.replace(/[\\()]/g, '\\$&')}) Tj ET`)
    .join('\n');
  const objetos = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F 4 0 R >> >> /Contents 5 0 R >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    `<< /Length ${conteudo.length} >>\nstream\n${conteudo}\nendstream`,
  ];
  let pdf = '%PDF-1.4\n';
  let indice = `xref\n0 ${objetos.length + 1}\n0000000000 65535 f \n`;
  for (const [n, objeto] of objetos.entries()) {
    indice += `${String(pdf.length).padStart(10, '0')} 00000 n \n`;
    pdf += `${n + 1} 0 obj\n${objeto}\nendobj\n`;
  }
  const fim = `trailer\n<< /Size ${objetos.length + 1} /Root 1 0 R >>\nstartxref\n${pdf.length}\n%%EOF\n`;
  return Buffer.from(pdf + indice + fim, 'latin1');
}
