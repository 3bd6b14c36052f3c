import { View, type ViewProps } from 'react-native';

/** A dot of colour beside a name. */
export function Pinta({ cor, ...resto }: { cor: string } & Pick<ViewProps, 'role' | 'aria-label'>) {
  return <View {...resto} style={{ width: 9, height: 9, borderRadius: 5, backgroundColor: cor }} />;
}
