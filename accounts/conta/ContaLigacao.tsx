import { useTheme } from '@/shell/tema';
import { Text } from '@/ui';
import { Toque } from '@/ui/Toque';

interface Props {
  label: string;
  onPress: () => void;
  perigo?: boolean;
}

/** A quiet way out, below the main button. */
export function ContaLigacao({ label, onPress, perigo = false }: Props) {
  const { tokens } = useTheme();
  return (
    <Toque folga={6} onPress={onPress} style={{ alignSelf: 'center', paddingVertical: 6, paddingHorizontal: 12 }}>
      <Text style={{ fontSize: 13, fontWeight: 600, color: perigo ? tokens.danger : tokens.textMuted }}>{label}</Text>
    </Toque>
  );
}
