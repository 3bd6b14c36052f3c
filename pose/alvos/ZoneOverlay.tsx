import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import type { TargetZone } from '../camara/zonas';
import type { PoseTarget } from './spawnTargets';

const MARGEM = 3;

const acesa = (borderColor: string, backgroundColor: string) => ({ borderWidth: 4, borderColor, backgroundColor });
const NORMAL = {
  green: acesa(colors.go, 'rgba(34,197,94,0.18)'),
  red: acesa(colors.noGo, 'rgba(239,68,68,0.18)'),
  vazia: { borderWidth: 1, borderColor: colors.zone },
};
const ESCURA = {
  green: acesa('#0B5D2A', 'rgba(11,93,42,0.6)'),
  red: acesa('#7F1212', 'rgba(127,18,18,0.6)'),
  vazia: { borderWidth: 1, borderColor: '#10151C' },
};

interface Vista {
  width: number;
  height: number;
  dark?: boolean;
}

/** The grid over the picture, with its lit targets. */
export function ZoneOverlay(props: Vista & { zones: readonly TargetZone[]; targets: readonly PoseTarget[] }) {
  const { zones, targets, width, height, dark = false } = props;
  if (!width) return null;
  return (
    <View style={[StyleSheet.absoluteFill, estilos.camada]}>
      {zones.map((zone) => (
        <Zona key={zone.id} {...{ zone, width, height, dark }} kind={targets.find(({ id }) => id === zone.id)?.kind} />
      ))}
    </View>
  );
}

/** Of up to sixty zones, a hit draws again only those that change. */
const Zona = memo(function Zona(props: Vista & { zone: TargetZone; kind?: PoseTarget['kind'] }) {
  const { zone, kind, width, height, dark } = props;
  const lugar = {
    left: zone.x * width + MARGEM,
    top: zone.y * height + MARGEM,
    width: zone.w * width - 2 * MARGEM,
    height: zone.h * height - 2 * MARGEM,
  };
  return (
    <View testID={`zona-${kind ?? 'vazia'}`} style={[estilos.zona, lugar, (dark ? ESCURA : NORMAL)[kind ?? 'vazia']]} />
  );
});

const estilos = StyleSheet.create({
  camada: { pointerEvents: 'none' },
  zona: { position: 'absolute', borderRadius: 10 },
});
