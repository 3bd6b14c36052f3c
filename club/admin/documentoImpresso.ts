import type { RegistoDaTraducao } from '@/shell/i18n';

const DOCUMENTOS: Readonly<Record<string, 'adminSistema.printAnalysis' | 'adminSistema.printSheet'>> = {
  analise: 'adminSistema.printAnalysis',
  ficha: 'adminSistema.printSheet',
};

/** What was printed; a kind that is new here reads as the server names it. */
export function documentoImpresso(tipo: string, t: RegistoDaTraducao['t']): string {
  const documento = DOCUMENTOS[tipo];
  return documento ? t(documento) : tipo;
}
