import type { TipoDeConta } from '@/data/api';
import { type Chave, emPalavras, type RegistoDaTraducao } from '@/shell/i18n';

const ROTULOS = {
  treinador: 'adminContas.tipoTreinador',
  atleta: 'adminContas.tipoAtleta',
  encarregado: 'adminContas.tipoEncarregado',
  fisio: 'adminContas.tipoFisio',
} as const satisfies Record<TipoDeConta, Chave>;

/** The types that an administrator can make, in the order in which the form offers them. */
export const TIPOS_DE_CONTA = Object.keys(ROTULOS) as TipoDeConta[];

const temRotulo = (tipo: string): tipo is TipoDeConta => Object.hasOwn(ROTULOS, tipo);

/** A type of account in words. One that can't be made here reads as at sign-up. */
export const rotuloDoTipo = (tipo: string, t: RegistoDaTraducao['t']) =>
  temRotulo(tipo) ? t(ROTULOS[tipo]) : emPalavras('dados.perfil_', tipo);
