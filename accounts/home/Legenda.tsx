import { type Cor, Fila, Icon, type IconName, Text } from '@/ui';

/** The small line that says what a tinted card is about. */
export function Legenda({ icon, cor = 'accent', children }: { icon: IconName; cor?: Cor; children: string }) {
  return (
    <Fila gap={7}>
      <Icon name={icon} size={15} cor={cor} />
      <Text letra="miudo" peso={800} cor={cor} style={{ flex: 1, letterSpacing: 0.5, textTransform: 'uppercase' }}>
        {children}
      </Text>
    </Fila>
  );
}
