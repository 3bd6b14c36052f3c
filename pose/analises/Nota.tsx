import { type Cor, Fila, Icon, type IconName, Text } from '@/ui';

interface Props {
  icon: IconName;
  texto: string;
  /** The colour of icon and text. Without it the text is plain. */
  cor?: Cor;
}

/** A sentence after an icon, which stays at its first line. */
export function Nota({ icon, texto, cor }: Props) {
  return (
    <Fila gap={7} style={{ alignItems: 'flex-start', flexShrink: 1 }}>
      <Fila style={{ height: 19 }}>
        <Icon name={icon} size={15} cor={cor} />
      </Fila>
      <Text letra="nota" cor={cor ?? 'text'} style={{ flexShrink: 1 }}>
        {texto}
      </Text>
    </Fila>
  );
}
