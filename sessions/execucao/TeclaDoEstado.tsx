/*
 * Draws the key that switches a session between done and open; the caller decides through
 * `onPress` what a press does, and `fechada` picks only wording and colours.
 */
import type { ComponentProps } from 'react';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { Tecla } from './Tecla';

interface Props extends Pick<ComponentProps<typeof Tecla>, 'onPress' | 'style'> {
  fechada: boolean;
}

/** Marks a session as done, or reopens it. */
export function TeclaDoEstado({ fechada, ...tecla }: Props) {
  const { t } = useI18n();
  // Undefined lets `Tecla` use its default border, so only marking as done stands out.
  return (
    <Tecla {...tecla} borda={fechada ? undefined : 'accent'}>
      <Text letra="nota" peso={700} cor={fechada ? 'text' : 'accent'} centro>
        {t(fechada ? 'sessaoInstancia.reabrir' : 'sessaoInstancia.marcarRealizada')}
      </Text>
    </Tecla>
  );
}
