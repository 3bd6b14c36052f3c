import { View } from 'react-native';
import { Text } from '@/ui';

/** How a consent stands: a dot and a text, outlined. */
export function Selo({ cor, label }: { cor: `#${string}`; label: string }) {
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        maxWidth: '100%',
        paddingVertical: 4,
        paddingHorizontal: 10,
        borderRadius: 999,
        borderWidth: 1,
        borderColor: `${cor}66`,
        backgroundColor: `${cor}18`,
      }}
    >
      <View style={{ width: 7, height: 7, borderRadius: 3.5, backgroundColor: cor }} />
      <Text letra="detalhe" peso={600} cor={cor} style={{ flexShrink: 1 }}>
        {label}
      </Text>
    </View>
  );
}
