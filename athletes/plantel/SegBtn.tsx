import { LinearGradient } from 'expo-linear-gradient';
import { useTheme } from '@/shell/tema';
import { Fila, Icon, type IconName, Text, Toque } from '@/ui';

const OURO = { light: ['#C7A24A', '#A07E28'], dark: ['#E6C57C', '#B8912F'] } as const;

interface Props {
  label: string;
  icon: IconName;
  active: boolean;
  onPress: () => void;
}

/** One of the squad screen's two tabs. */
export function SegBtn({ label, icon, active, onPress }: Props) {
  const { theme } = useTheme();
  const cor = active ? 'onAccent' : 'textMuted';
  const rotulo = (
    <Fila gap={7} style={{ minHeight: 44, justifyContent: 'center' }}>
      <Icon name={icon} size={16} cor={cor} />
      <Text letra="forte" peso={700} cor={cor} style={{ flexShrink: 1 }}>
        {label}
      </Text>
    </Fila>
  );
  return (
    <Toque role="tab" aria-selected={active} onPress={onPress} style={{ flex: 1 }}>
      {active ? (
        <LinearGradient colors={OURO[theme]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={{ borderRadius: 12 }}>
          {rotulo}
        </LinearGradient>
      ) : (
        rotulo
      )}
    </Toque>
  );
}
