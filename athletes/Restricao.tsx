import type { StyleProp, ViewStyle } from 'react-native';
import { Badge } from '@/ui';

/** Stands at an athlete's name in a list. */
export const Restricao = ({ texto, style }: { texto: string; style?: StyleProp<ViewStyle> }) => (
  <Badge tone="outline" cor="#4A8FD0" icon="alert-triangle" label={texto} style={style} />
);
