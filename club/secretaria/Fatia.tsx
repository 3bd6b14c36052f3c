import type { ComponentProps } from 'react';
import type { ViewStyle } from 'react-native';
import { Cartao } from '@/ui';

const LUGARES = {
  topo: { borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  meio: { borderBottomWidth: 0, borderRadius: 0, paddingTop: 12, paddingBottom: 8 },
  fundo: { borderTopWidth: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0, paddingTop: 0 },
} satisfies Record<string, ViewStyle>;

type Props = Omit<ComponentProps<typeof Cartao>, 'style'> & { lugar?: keyof typeof LUGARES };

/** One slice of a card that is too long to be drawn whole; a row's upper edge is the rule above it. */
export function Fatia({ lugar = 'meio', gap = 3, ...cartao }: Props) {
  return <Cartao {...cartao} gap={gap} style={LUGARES[lugar]} />;
}
