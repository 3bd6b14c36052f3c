import type {
  apiMeusDocumentos,
  apiMinhasQuotas,
  Documento,
  DocumentosNoClube,
  QuotasNoClube,
  SituacaoDoTipo,
} from '@/data/api';
import { COR_DA_FALTA } from '@/ui/constantes';
import type { Estado } from '../estados';

/** All that stands between one athlete and one club. */
export interface AtletaNoClube extends DocumentosNoClube {
  chave: string;
  atleta_id: string;
  atleta_nome: string;
  quotas?: QuotasNoClube;
}

/** The cards are those of the documents, of all athletes or of one; null when neither reply has any club. */
export function cartoesDaFamilia(
  quotas: Awaited<ReturnType<typeof apiMinhasQuotas>>,
  documentos: Awaited<ReturnType<typeof apiMeusDocumentos>>,
  soDe?: string,
): AtletaNoClube[] | null {
  const contam = ({ atleta_id }: { atleta_id: string }) => !soDe || atleta_id === soDe;
  if (![...quotas.atletas, ...documentos.atletas].filter(contam).some(({ clubes }) => clubes.length)) return null;
  return documentos.atletas.filter(contam).flatMap(({ atleta_id, atleta_nome, clubes }) => {
    const contas = quotas.atletas.find((atleta) => atleta.atleta_id === atleta_id)?.clubes;
    return clubes.map((clube) => ({
      ...clube,
      chave: `${atleta_id}-${clube.entidade_id}`,
      atleta_id,
      atleta_nome,
      quotas: contas?.find(({ entidade_id }) => entidade_id === clube.entidade_id),
    }));
  });
}

export function estadoDasQuotas({ em_dia, por_pagar_centimos }: Pick<QuotasNoClube, 'em_dia' | 'por_pagar_centimos'>) {
  if (!em_dia) return { chave: 'secretaria.quotasEmAtraso', cor: COR_DA_FALTA } as const satisfies Estado;
  if (por_pagar_centimos > 0)
    return { chave: 'secretaria.quotasEmDiaPorPagar', cor: 'aviso' } as const satisfies Estado;
  return { chave: 'secretaria.quotasEmDia', cor: 'bom' } as const satisfies Estado;
}

export const pedeEnvio = ({ estado }: Pick<SituacaoDoTipo, 'estado'>): boolean =>
  estado !== 'em_dia' && estado !== 'por_validar';

/** A family takes back only what it sent itself, until the office validates it. */
export const podeApagar = ({ estado, enviado_papel }: Pick<Documento, 'estado' | 'enviado_papel'>): boolean =>
  estado !== 'validado' && enviado_papel !== 'clube';
