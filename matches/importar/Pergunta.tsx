import { Pilha, Text } from '@/ui';

/** What a step asks, above its list. */
export function Pergunta({ texto, ajuda }: { texto: string; ajuda: string }) {
  return (
    <Pilha gap={4} style={{ marginBottom: 4 }}>
      <Text role="heading" letra="titulo">
        {texto}
      </Text>
      <Text letra="nota">{ajuda}</Text>
    </Pilha>
  );
}
