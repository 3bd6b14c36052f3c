/*
 * Shows the card on which a day is chosen and the plan is scheduled for it. It keeps no state: the
 * day comes from the form, and each change or tap goes back there through a callback.
 */
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { DiaDoTreino } from '../DiaDoTreino';

interface Props {
  dia: string;
  aoMudar: (dia: string) => void;
  aoAgendar: () => void;
  aoCancelar: () => void;
}

export function PainelAgendar({ dia, aoMudar, aoAgendar, aoCancelar }: Props) {
  const { t } = useI18n();
  return (
    <Cartao testID="agendar" gap={12} style={{ padding: 12 }}>
      <DiaDoTreino label={t('sessaoPlano.dataSessao')} value={dia} onChange={aoMudar} />
      <Text letra="detalhe">{t('sessaoPlano.agendarNota')}</Text>
      <Fila>
        <PrimaryButton label={t('sessaoPlano.agendar')} onPress={aoAgendar} style={{ flex: 1 }} />
        <SecondaryButton label={t('common.cancel')} onPress={aoCancelar} />
      </Fila>
    </Cartao>
  );
}
