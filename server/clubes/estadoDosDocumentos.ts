import type { SinaisDoClube } from '@/data/api';
import { somarDias } from '@/data/dias';

/** A document with no more days than these left is about to expire. */
const DIAS_A_CADUCAR = 30;

export interface TipoPedido {
  chave: string;
  nome: string;
  obrigatorio: number;
}
export interface DocumentoValidado {
  tipo: string;
  /** Its last day; null for one that never expires. */
  validade: string | null;
}

/** How an athlete's validated documents meet what a club asks for. */
export function estadoDosDocumentos(
  tipos: readonly TipoPedido[],
  validados: readonly DocumentoValidado[],
  hoje: string,
): Pick<SinaisDoClube, 'documentos_em_dia' | 'em_falta' | 'a_caducar'> {
  const valeEm = ({ chave }: TipoPedido, dia: string) =>
    validados.some(({ tipo, validade }) => tipo === chave && (validade === null || validade >= dia));
  const em_falta = tipos.filter((tipo) => tipo.obrigatorio && !valeEm(tipo, hoje)).map(({ nome }) => nome);
  const a_caducar = tipos
    .filter((tipo) => valeEm(tipo, hoje) && !valeEm(tipo, somarDias(hoje, DIAS_A_CADUCAR + 1)))
    .map(({ nome }) => ({ nome }));
  return { documentos_em_dia: em_falta.length === 0, em_falta, a_caducar };
}
