import { Cartao, Text } from '@/ui';

/** Of a card only the left border stays, as a bar beside the words. */
const BARRA = { borderWidth: 0, borderLeftWidth: 3, borderRadius: 0, backgroundColor: 'transparent' };

export function Citacao({ texto }: { texto: string }) {
  return (
    <Cartao cor="accent" style={[BARRA, { padding: 2, paddingLeft: 12 }]}>
      <Text letra="corpo" cor="textMuted" style={{ fontStyle: 'italic', lineHeight: 20 }}>
        {texto}
      </Text>
    </Cartao>
  );
}
