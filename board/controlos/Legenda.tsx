import { Text } from '@/ui';

/** The caption over a group of rows in a sheet. Not in capitals: some end in metres. */
export function Legenda({ texto }: { texto: string }) {
  return (
    <Text letra="nota" peso={700} style={{ marginTop: 8 }}>
      {texto}
    </Text>
  );
}
