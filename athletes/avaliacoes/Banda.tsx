import { Badge } from '@/ui';
import { bandaCor, bandaLabel } from './regras';

const PASTILHA = { alignSelf: 'center', borderWidth: 1, borderRadius: 999, paddingVertical: 4 } as const;

export const Banda = ({ banda }: { banda: string }) => (
  <Badge tone="outline" cor={bandaCor(banda)} label={bandaLabel(banda)} style={PASTILHA} />
);
