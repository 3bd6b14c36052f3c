import { Text } from '@/ui';

export const Titulo = ({ children }: { children: string }) => (
  <Text role="heading" letra="titulo" style={{ marginTop: 10 }}>
    {children}
  </Text>
);
