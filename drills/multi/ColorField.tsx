/*
 * Lets a person set a colour by typing its hex code or by pressing a disc of the palette. Both
 * ways go through one function, which hands a colour to the owner only when it is a # and six hex
 * digits. The owner's value decides which disc is ringed, while the text being typed is kept apart
 * from it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Fila, Input, Pilha, Text, Toque } from '@/ui';
import { COLOR_PALETTE } from './cores';

interface Props {
  label: string;
  /** "#RRGGBB" */
  value: string;
  onChange: (cor: string) => void;
  hideLabel?: boolean;
}

const NO_ESCURO = { backgroundColor: 'rgba(8,12,9,0.6)', borderColor: '#2A3D31' };

/** A colour, typed or picked from the palette. What is typed stays in the field until it is a whole colour. */
export function ColorField({ label, value, onChange, hideLabel }: Props) {
  const { t } = useI18n();
  const { tokens, theme } = useTheme();
  const [texto, setTexto] = useState(value);
  const [mostrado, setMostrado] = useState(value);
  // A value changed by the owner replaces the text during this render, before anything is drawn.
  // The comparison is with `mostrado`, not `texto`, so that a half-typed "#46B" can stand while
  // the value is still the old colour.
  if (value !== mostrado) {
    setMostrado(value);
    setTexto(value);
  }

  const escrever = (novo: string) => {
    setTexto(novo);
    const cor = novo.trim().toUpperCase();
    // " #46be71" goes out as "#46BE71"; "#46BE7" only stays in the field, and the owner keeps the
    // last whole colour.
    if (/^#[0-9A-F]{6}$/.test(cor)) onChange(cor);
  };

  return (
    <Pilha gap={12}>
      <Fila gap={10}>
        {!hideLabel && (
          <Text letra="forte" peso={700} style={{ flex: 1 }}>
            {label}
          </Text>
        )}
        <Amostra cor={value} />
        <Input
          aria-label={label}
          value={texto}
          onChangeText={escrever}
          placeholder="#RRGGBB"
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={7}
          style={[{ width: 108, textAlign: 'center' }, theme === 'dark' && NO_ESCURO]}
        />
      </Fila>
      <Fila quebra gap={10} role="radiogroup" aria-label={label}>
        {COLOR_PALETTE.map((cor) => {
          // The palette is written in capitals, but the owner's value may not be.
          const escolhida = cor === value.toUpperCase();
          return (
            <Toque
              key={cor}
              role="radio"
              aria-checked={escolhida}
              aria-label={t('colorField.cor', { cor })}
              folga={7}
              onPress={() => escrever(cor)}
              style={
                escolhida && {
                  borderRadius: 15,
                  outlineWidth: 2,
                  outlineStyle: 'solid',
                  outlineOffset: 2,
                  outlineColor: tokens.accent,
                }
              }
            >
              <Amostra cor={cor} size={30} />
            </Toque>
          );
        })}
      </Fila>
    </Pilha>
  );
}

/** A disc of a colour, with a thin edge so that it also shows on a card of the same. */
export function Amostra({ cor, size = 26 }: { cor: string; size?: number }) {
  const { tokens } = useTheme();
  const disco = { width: size, height: size, borderRadius: size / 2 };
  return <View style={[disco, { backgroundColor: cor, borderWidth: 1, borderColor: tokens.line }]} />;
}
