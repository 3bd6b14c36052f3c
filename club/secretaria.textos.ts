import type { Textos } from '@/shell/textos';

export const secretaria = {
  entrada: { pt: 'Quotas e documentos', en: 'Fees and documents' },
  entradaSub: { pt: 'Quotas dos atletas e documentos do clube', en: "Athletes' fees and club documents" },
  sinaisTitulo: { pt: 'Clube', en: 'Club' },
  sinaisDocsEmDia: { pt: 'Documentos em dia', en: 'Documents up to date' },
  sinaisEmFalta: { pt: 'Em falta: {lista}', en: 'Missing: {lista}' },
  sinaisACaducar: { pt: 'A caducar: {lista}', en: 'Expiring: {lista}' },
  sinaisQuotasEmDia: { pt: 'Quotas em dia', en: 'Fees up to date' },
  sinaisQuotasAtraso: { pt: 'Quotas em atraso', en: 'Fees overdue' },
} as const satisfies Textos;
