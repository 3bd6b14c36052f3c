import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Icon, Pilha, Text } from '@/ui';

/** The same in every edition and theme. */
const TEAL = '#2BC4B0';

/** Some days without training: the athlete's own reason to go on. */
export function Porque({ sonho }: { sonho: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Cartao cor={TEAL} tinta onPress={() => abrir('meus-treinos')} style={{ borderColor: `${TEAL}55` }}>
      <Fila gap={12}>
        <Icon name="bulb" size={20} cor={TEAL} />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte" peso={700} cor={TEAL}>
            {t('home.nudgeTitulo')}
          </Text>
          <Text letra="nota" numberOfLines={2}>
            {t('home.nudgeTxt', { sonho })}
          </Text>
        </Pilha>
        <Icon name="chevron-right" size={16} cor="textMuted" />
      </Fila>
    </Cartao>
  );
}
