/*
 * Offers a button that creates a room and, below it, a code field with a button that joins one.
 * Only the code is kept here, and it goes to the caller just as it was typed, from the button or
 * from the keyboard's submit key.
 */
import { useState } from 'react';
import type { TextStyle } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Input, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';

interface Props {
  rotulos: { criar: string; ou: string; entrar: string };
  /**
   * `ocupado` disables joining for both kinds of phone, but the join button is marked as at work
   * only when this one isn't `anfitriao`.
   */
  estado: { ocupado: boolean; anfitriao: boolean };
  letraDoCodigo: Pick<TextStyle, 'fontSize' | 'letterSpacing'>;
  criar: () => void;
  entrar: (codigo: string) => void;
}

/** The two ways into a room. */
export function CriarOuEntrar({ rotulos, estado: { ocupado, anfitriao }, letraDoCodigo, criar, entrar }: Props) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  return (
    <Pilha gap={12}>
      <PrimaryButton label={rotulos.criar} aFazer={ocupado} onPress={criar} />
      <Text letra="nota" centro>
        {rotulos.ou}
      </Text>
      <Input
        aria-label={t('drillSalaReacao.codigoDaSala')}
        value={codigo}
        onChangeText={setCodigo}
        onSubmitEditing={() => entrar(codigo)}
        placeholder="000000"
        keyboardType="number-pad"
        autoCapitalize="characters"
        maxLength={6}
        style={{ ...letraDoCodigo, textAlign: 'center' }}
      />
      <SecondaryButton
        label={rotulos.entrar}
        disabled={ocupado}
        aFazer={ocupado && !anfitriao}
        onPress={() => entrar(codigo)}
      />
    </Pilha>
  );
}
