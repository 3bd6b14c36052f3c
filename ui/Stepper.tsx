/*
 * Draws a labelled value with an arrow on either side and reports each step through `onStep`. It
 * keeps no value of its own: the caller works out the next one and hands it back as `value`.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Fila } from './arrumacao';
import { Cartao } from './Cartao';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Toque } from './Toque';
import { useSetaPresa } from './useSetaPresa';

interface Props {
  label: string;
  value: string;
  /**
   * The left arrow gives -1, the right one 1. Neither is ever disabled here, so limits are the
   * caller's to keep.
   */
  onStep: (passo: 1 | -1) => void;
  style?: StyleProp<ViewStyle>;
}

/** A value between two arrows. */
export function Stepper({ label, value, onStep, style }: Props) {
  const { t } = useI18n();
  // The minimum width of 52 keeps the left arrow in place when a short value grows, as from 9 to
  // 10.
  return (
    <Cartao style={[{ padding: 0, borderRadius: 11 }, style]}>
      <Fila role="group" aria-label={label} gap={0}>
        <Text letra="detalhe" style={{ flex: 1, marginLeft: 12 }}>
          {label}
        </Text>
        <Seta icon="chevron-left" label={t('datePicker.down', { campo: label })} onStep={() => onStep(-1)} />
        <Text letra="forte" peso={700} centro style={{ minWidth: 52 }}>
          {value}
        </Text>
        <Seta icon="chevron-right" label={t('datePicker.up', { campo: label })} onStep={() => onStep(1)} />
      </Fila>
    </Cartao>
  );
}

function Seta({ icon, label, onStep }: { icon: IconName; label: string; onStep: () => void }) {
  return (
    <Toque aria-label={label} {...useSetaPresa(onStep)} style={{ paddingHorizontal: 12, paddingVertical: 14 }}>
      <Icon name={icon} size={20} />
    </Toque>
  );
}
