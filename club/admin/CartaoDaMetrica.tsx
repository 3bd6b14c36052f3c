/*
 * Shows one proposed metric with two decisions, approve or send back. Approving sends its request
 * at once, while sending back first asks for a reason. Both go through the decision state handed
 * in by the list, which also disables the two buttons while a request is running.
 */
import type { MetricaProposta } from '@/data/api';
import { apiAdminAprovarMetrica, apiAdminDevolverMetrica } from '@/data/api/administracao';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Text } from '@/ui';
import { Botao } from './Botao';
import { escolherMotivo } from './escolherMotivo';
import type { Decisao } from './useDecisao';

/**
 * Endings of message keys, not the reasons themselves; they are translated before being offered.
 */
const RAZOES = ['reason1', 'reason2', 'reason3', 'reason4'] as const;

export function CartaoDaMetrica({ metrica, decisao }: { metrica: MetricaProposta; decisao: Decisao }) {
  const { t } = useI18n();
  const { id, label, unit, proposta_por } = metrica;
  // The request waits for the callback, so opening the choice sends nothing. The nota it receives
  // goes to the server with the id.
  const devolver = () =>
    escolherMotivo(
      t('adminMetricas.returnTitle', { label }),
      t('adminMetricas.chooseReason'),
      RAZOES.map((razao) => t(`adminMetricas.${razao}`)),
      (nota) => decisao.fazer((token) => apiAdminDevolverMetrica(token, id, nota)),
    );
  // The no-break spaces hold the dot to the unit and to the end of the name, so a line cannot
  // begin or end at the dot. The proposer's line is left out when there is no name.
  return (
    <Cartao gap={10} testID="proposta">
      <Text letra="forte" peso={700}>
        {label}
        <Text cor="textMuted">{`\u00A0·\u00A0${unit}`}</Text>
      </Text>
      {!!proposta_por && <Text letra="detalhe">{t('common.by', { quem: proposta_por })}</Text>}
      <Fila>
        <Botao
          label={t('common.approve')}
          cor="bom"
          disabled={decisao.aFazer}
          onPress={() => decisao.fazer((token) => apiAdminAprovarMetrica(token, id))}
        />
        <Botao ghost label={t('common.sendBack')} cor="mau" disabled={decisao.aFazer} onPress={devolver} />
      </Fila>
    </Cartao>
  );
}
