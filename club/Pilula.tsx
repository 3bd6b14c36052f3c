import { Badge, type Cor } from '@/ui';

/** The state of a fee, an instalment or a document. */
export function Pilula({ label, cor }: { label: string; cor: Cor }) {
  const borda = cor.startsWith('#') && { borderColor: `${cor}88` };
  return <Badge tone="outline" label={label} cor={cor} style={[{ borderWidth: 1, borderRadius: 999 }, borda]} />;
}
