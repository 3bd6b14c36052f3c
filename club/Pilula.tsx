import { Badge, type Cor } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { comAlfa } from '@/ui/cor';

/** The state of a fee, an instalment or a document. */
export function Pilula({ label, cor }: { label: string; cor: Cor }) {
  const borderColor = comAlfa(useAspeto().pintar(cor), 0.53);
  return <Badge tone="outline" label={label} cor={cor} style={{ borderWidth: 1, borderRadius: 999, borderColor }} />;
}
