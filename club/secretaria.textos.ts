import type { Textos } from '@/shell/textos';

export const secretaria = {
  entrada: { pt: 'Quotas e documentos', en: 'Fees and documents' },
  entradaSub: { pt: 'Quotas dos atletas e documentos do clube', en: "Athletes' fees and club documents" },
} as const satisfies Textos;
