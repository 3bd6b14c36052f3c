import type { Documento, SituacaoDoAtleta, SituacaoDoTipo, TipoDocumento } from '@/data/api';
import { temFormaDeData } from '../datas';
import { ESTADOS_DOCUMENTO, type EstadoDaPilula } from '../estados';
import { estadoDaValidade } from './estadoDaValidade';

/**
 * The open form of one document: the expiry with which it is validated, or the reason why it is refused. Until one is
 * typed the text is null, and the form shows the expiry that the document has.
 */
export interface Decisao {
  documento: number;
  acao: 'validar' | 'recusar';
  texto: string | null;
}

export function decisaoCompleta({ acao, texto }: Decisao): boolean {
  const escrito = texto?.trim() ?? '';
  return acao === 'recusar' ? escrito.length >= 3 : !escrito || temFormaDeData(escrito);
}

type ComValidade = Pick<TipoDocumento, 'tem_validade'>;

export const envioCompleto = (tipo: ComValidade | undefined, validade: string): boolean =>
  !!tipo && (!tipo.tem_validade || temFormaDeData(validade));

/** The hidden field may still hold what was typed for another type. */
export const validadeAEnviar = (tipo: ComValidade, validade: string): string | null =>
  tipo.tem_validade ? validade.trim() : null;

/** An athlete of whom nothing is asked has left, if the club asks anything of its athletes. */
export const saiuDoClube = (
  { tipos }: Pick<SituacaoDoAtleta, 'tipos'>,
  doClube: readonly Pick<TipoDocumento, 'ativo'>[],
): boolean => !tipos.length && doClube.some(({ ativo }) => ativo);

/** Whether a type's state is shown: nobody misses an optional document. */
export const temEstado = ({ obrigatorio, estado }: SituacaoDoTipo): boolean =>
  obrigatorio !== false || estado !== 'em_falta';
export const tiposAMostrar = (tipos: readonly SituacaoDoTipo[]) => tipos.filter(temEstado);

export function estadoDoDocumento(
  { estado, validade }: Pick<Documento, 'estado' | 'validade'>,
  hoje: string,
): EstadoDaPilula {
  if (estado === 'validado') return ESTADOS_DOCUMENTO[estadoDaValidade(validade, hoje)];
  return estado === 'recusado' ? ESTADOS_DOCUMENTO.recusado : ESTADOS_DOCUMENTO.por_validar;
}
