import { View } from 'react-native';
import { type Cor, Icon, Pilha, Text } from '@/ui';
import { comAlfa } from '@/ui/cor';
import { drillVisual } from './drillVisual';

/** One of the figures that share a summary's row. */
export function Stat({ label, value, color, grande }: { label: string; value: string; color: Cor; grande?: boolean }) {
  return (
    <Pilha accessible gap={2} style={grande ? { flex: 1 } : { flexGrow: 1 }}>
      <Text letra={grande ? 'figura' : 'titulo'} peso={800} cor={color} centro>
        {value}
      </Text>
      <Text letra="miudo" centro>
        {label}
      </Text>
    </Pilha>
  );
}

/** A drill's icon on a square with `alfa` of its colour. */
export function IconeDoDrill({ drill, alfa }: { drill: string; alfa: number }) {
  const { icon, cor } = drillVisual(drill);
  const quadrado = { width: 36, height: 36, borderRadius: 10, backgroundColor: comAlfa(cor, alfa) };
  return (
    <View style={[quadrado, { alignItems: 'center', justifyContent: 'center' }]}>
      <Icon name={icon} size={19} cor={cor} />
    </View>
  );
}
