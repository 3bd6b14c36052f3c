import { Text } from '@/ui';

/** The caption over a group of rows in a sheet. */
export function Legenda({ texto }: { texto: string }) {
  return (
    <Text letra="miudo" peso={700} style={{ marginTop: 8, letterSpacing: 0.6, textTransform: 'uppercase' }}>
      {texto}
    </Text>
  );
}
