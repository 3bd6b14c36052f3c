import type { TargetMode } from '@/data/tipos';
import type { TargetZone } from '../camara/zonas';

export interface PoseTarget {
  /** The zone that it stands in. */
  id: string;
  kind: 'green' | 'red';
}

const MAX_VERMELHOS = 6;

/** A new set of targets, each in a zone of its own. */
export function spawnTargets(
  modo: TargetMode,
  zones: readonly TargetZone[],
  redRatio: number,
  aleatorio: () => number,
): PoseTarget[] {
  const livres = [...zones];
  const acender = (kind: PoseTarget['kind']) =>
    livres.splice(Math.floor(aleatorio() * livres.length), 1).map(({ id }) => ({ id, kind }));

  if (modo === 'temporizado') return acender(aleatorio() < redRatio ? 'red' : 'green');
  if (modo === 'sequencial') return acender('green');
  const vermelhos = Math.max(1, Math.min(MAX_VERMELHOS, zones.length - 1, Math.round(redRatio * 8)));
  return [acender('green'), ...Array.from({ length: vermelhos }, () => acender('red'))].flat();
}
