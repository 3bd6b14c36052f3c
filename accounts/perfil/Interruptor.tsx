import { View } from 'react-native';
import { Text, Toggle } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface Props {
  titulo: string;
  texto: string;
  corDoTexto?: string;
  valor: boolean;
  mudar: (valor: boolean) => void;
}

/** A switch beside what it does. */
export function PerfilInterruptor({ titulo, texto, corDoTexto, valor, mudar }: Props) {
  const { tokens } = useAspeto();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View style={{ flex: 1, gap: 3 }}>
        <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>{titulo}</Text>
        <Text style={{ fontSize: 12, lineHeight: 17, color: corDoTexto ?? tokens.textMuted }}>{texto}</Text>
      </View>
      <Toggle label={titulo} value={valor} onValueChange={mudar} />
    </View>
  );
}
