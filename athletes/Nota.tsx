import { Cartao, type Cor, Fila, Icon, type IconName, Text } from '@/ui';

/** Small print behind an icon. */
export function Nota({
  icon = 'info-circle',
  cor = 'textMuted',
  texto,
}: {
  icon?: IconName;
  cor?: Cor;
  texto: string;
}) {
  return (
    <Fila style={{ alignItems: 'flex-start' }}>
      <Icon name={icon} size={16} cor={cor} />
      <Text letra="detalhe" style={{ flex: 1 }}>
        {texto}
      </Text>
    </Fila>
  );
}

/** Says who may see what stands around it. */
export function Privado({ texto }: { texto: string }) {
  return (
    <Cartao style={{ padding: 12, borderWidth: 1, borderStyle: 'dashed', backgroundColor: 'transparent' }}>
      <Nota icon="lock" texto={texto} />
    </Cartao>
  );
}
