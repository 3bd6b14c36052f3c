import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import type { Cor } from './cor';
import { Text } from './Text';

interface LabelProps {
  children: ReactNode;
  cor?: Cor;
  style?: StyleProp<TextStyle>;
  /** The `id` by which a field takes this label as its name. */
  id?: string;
  /** It names one field, choice or figure, which stands right below it. */
  campo?: boolean;
}

/** A heading one level below the screen's own title; only the browser knows levels. */
const TITULO = { role: 'heading', 'aria-level': 2 } as const;

const LEGENDA: TextStyle = {
  fontSize: 10,
  fontWeight: 600,
  letterSpacing: 1,
  textTransform: 'uppercase',
  marginBottom: 6,
};

/** The caption above a field, or above a section: then it is a heading, so that a screen reader can go from one to the next. */
export function Label({ children, cor = 'textMuted', style, id, campo = !!id }: LabelProps) {
  return (
    <Text id={id} {...(!campo && TITULO)} cor={cor} style={[LEGENDA, style]}>
      {children}
    </Text>
  );
}
