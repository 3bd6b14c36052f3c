/*
 * Draws a card that quotes `sonho` on two lines at most and opens 'meus-treinos' when tapped. It
 * checks nothing itself, so whoever draws it decides when; precisaDoPorque in regras holds such a
 * rule and says no to an empty dream.
 */
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Icon, Pilha, Text } from '@/ui';
import { COR_DO_PORQUE } from '@/ui/constantes';

/** Some days without training: the athlete's own reason to go on. */
export function Porque({ sonho }: { sonho: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Cartao
      cor={COR_DO_PORQUE}
      tinta
      onPress={() => abrir('meus-treinos')}
      style={{ borderColor: `${COR_DO_PORQUE}55` }}
    >
      <Fila gap={12}>
        <Icon name="bulb" size={20} cor={COR_DO_PORQUE} />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte" peso={700} cor={COR_DO_PORQUE}>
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
