import { Badge } from '@/ui';
import { bandaCor, bandaLabel, type Ecra } from './regras';

const PASTILHA = { alignSelf: 'center', borderWidth: 1, borderRadius: 999, paddingVertical: 4 } as const;

export function Banda({ ecra, banda }: { ecra: Ecra; banda: string }) {
  return <Badge tone="outline" cor={bandaCor(banda)} label={bandaLabel(ecra, banda)} style={PASTILHA} />;
}
