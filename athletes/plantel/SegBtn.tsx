import { Fila, Icon, type IconName, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { ON_GOLD } from '@/ui/constantes';
import { Dourado } from '@/ui/Dourado';

interface Props {
  label: string;
  icon: IconName;
  active: boolean;
  onPress: () => void;
}

/** One of the squad screen's two tabs. */
export function SegBtn({ label, icon, active, onPress }: Props) {
  const { corDoTexto } = useAspeto();
  const color = active ? ON_GOLD : corDoTexto('textMuted');
  const rotulo = (
    <Fila gap={7} style={{ minHeight: 44, justifyContent: 'center' }}>
      <Icon name={icon} size={16} color={color} />
      <Text letra="forte" peso={700} style={{ flexShrink: 1, color }}>
        {label}
      </Text>
    </Fila>
  );
  return (
    <Toque role="tab" aria-selected={active} onPress={onPress} style={{ flex: 1 }}>
      {active ? <Dourado style={{ borderRadius: 12 }}>{rotulo}</Dourado> : rotulo}
    </Toque>
  );
}
