import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, PrimaryButton, Text } from '@/ui';

/** Makes this the athlete for whom the drills record, or says that they are. */
export function UsarNosDrills({ atual, onPress }: { atual: boolean; onPress: () => void }) {
  const { t } = useI18n();
  if (!atual) return <PrimaryButton icon="player-play" label={t('atleta.useInDrills')} onPress={onPress} />;
  return (
    <Cartao cor="bom" tinta style={{ paddingVertical: 12, borderRadius: 11 }}>
      <Fila role="status" style={{ justifyContent: 'center' }}>
        <Icon name="check" size={16} cor="bom" />
        <Text letra="forte" cor="bom" style={{ flexShrink: 1 }}>
          {t('atleta.currentInDrills')}
        </Text>
      </Fila>
    </Cartao>
  );
}
