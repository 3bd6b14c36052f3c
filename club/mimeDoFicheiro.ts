/** A picked file's type: what the picker reported, else what its name suggests. */
export function mimeDoFicheiro(nome: string, reportado?: string | null): string {
  if (reportado) return reportado;
  if (/\.pdf$/i.test(nome)) return 'application/pdf';
  return /\.png$/i.test(nome) ? 'image/png' : 'image/jpeg';
}
