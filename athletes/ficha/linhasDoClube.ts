import type { SinaisDoClube } from '@/data/api';
import { t } from '@/shell/traducao';
import type { Cor } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';

/** What there is to say of an athlete's documents and fees in one club. */
export function linhasDoClube({ documentos_em_dia, em_falta, a_caducar, quotas_em_dia }: SinaisDoClube) {
  const linhas: { texto: string; cor: Cor }[] = [];
  const dizer = (texto: string, cor: Cor) => linhas.push({ texto, cor });
  if (documentos_em_dia) dizer(t('secretaria.sinaisDocsEmDia'), 'bom');
  else if (em_falta.length) dizer(t('secretaria.sinaisEmFalta', { lista: em_falta.join(', ') }), COR_DA_FALTA);
  if (a_caducar.length) {
    dizer(t('secretaria.sinaisACaducar', { lista: a_caducar.map(({ nome }) => nome).join(', ') }), 'aviso');
  }
  if (quotas_em_dia === true) dizer(t('secretaria.sinaisQuotasEmDia'), 'bom');
  if (quotas_em_dia === false) dizer(t('secretaria.sinaisQuotasAtraso'), COR_DA_FALTA);
  return linhas;
}
