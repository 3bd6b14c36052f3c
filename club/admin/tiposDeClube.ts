import type { Chave, RegistoDaTraducao } from '@/shell/i18n';

const ROTULOS: Readonly<Record<string, Extract<Chave, `adminClubes.tipo${string}`>>> = {
  clube: 'adminClubes.tipoClube',
  escola: 'adminClubes.tipoEscola',
};

/** In the order in which the form offers them. */
export const TIPOS_DE_CLUBE = Object.keys(ROTULOS);

export function rotuloDoTipoDeClube(tipo: string, t: RegistoDaTraducao['t']): string {
  const rotulo = ROTULOS[tipo];
  return rotulo ? t(rotulo) : tipo;
}
