import { type DrillId, encontrarDrill } from '@/drills';
import type { IconName } from '@/ui';

interface Visual {
  icon: IconName;
  cor: `#${string}`;
}

export const DRILL_VIS: Readonly<Record<DrillId, Visual>> = {
  pose: { icon: 'target', cor: '#A68BE0' },
  reacao: { icon: 'bolt', cor: '#E6C57C' },
  gonogo: { icon: 'device', cor: '#46BE71' },
  simon: { icon: 'grid', cor: '#4AA3E0' },
  'reacao-sala': { icon: 'users', cor: '#2BC4B0' },
  flash: { icon: 'flame', cor: '#E0A73E' },
  'flash-timeout': { icon: 'flame', cor: '#E0A73E' },
};

export function drillVisual(id: string): Visual {
  const drill = encontrarDrill(id);
  return drill ? DRILL_VIS[drill.id] : { icon: 'bolt', cor: '#E6C57C' };
}
