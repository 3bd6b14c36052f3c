import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui';
import { colors } from '@/ui/colors';
import type { TargetZone } from '../camara/zonas';
import type { PoseTarget } from './spawnTargets';

const MARGEM = 3;

const acesa = (borderColor: string, backgroundColor: string) => ({ borderWidth: 4, borderColor, backgroundColor });
const NORMAL = StyleSheet.create({
  green: acesa(colors.go, 'rgba(34,197,94,0.18)'),
  red: acesa(colors.noGo, 'rgba(239,68,68,0.18)'),
  vazia: { borderWidth: 1, borderColor: colors.zone },
});
const ESCURA = StyleSheet.create({
  green: acesa('#0B5D2A', 'rgba(11,93,42,0.6)'),
  red: acesa('#7F1212', 'rgba(127,18,18,0.6)'),
  vazia: { borderWidth: 1, borderColor: '#10151C' },
});

interface Grelha {
  width: number;
  height: number;
  zones: readonly TargetZone[];
  dark?: boolean;
}

const lugarDe = ({ x, y, w, h }: TargetZone, width: number, height: number) => ({
  left: x * width + MARGEM,
  top: y * height + MARGEM,
  width: w * width - 2 * MARGEM,
  height: h * height - 2 * MARGEM,
});

/** The grid over the picture, with its lit targets. A target's border covers that of the empty zone below it. */
export function ZoneOverlay({
  width,
  height,
  zones,
  targets,
  dark = false,
}: Grelha & { targets: readonly PoseTarget[] }) {
  if (!width) return null;
  const acesas = targets.flatMap(({ id, kind }) => {
    const zone = zones.find((z) => z.id === id);
    return zone ? { zone, kind } : [];
  });
  return (
    <View style={estilos.camada}>
      <Vazias width={width} height={height} zones={zones} dark={dark} />
      {acesas.map(({ zone, kind }, i) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a new set, green first, moves the last one's views and crosses.
          key={i}
          testID={`zona-${kind}`}
          style={[estilos.zona, (dark ? ESCURA : NORMAL)[kind], lugarDe(zone, width, height)]}
        >
          {/* Whoever can't tell red from green knows by the cross what not to touch, also from three metres away. */}
          {kind === 'red' && (
            <View style={estilos.disco}>
              <Icon name="x" size={0.8 * Math.min(zone.w * width, zone.h * height)} color={colors.text} />
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

/** The empty zones: up to sixty views, which no hit draws again. */
const Vazias = memo(function Vazias({ width, height, zones, dark }: Grelha) {
  return (
    <View style={estilos.camada}>
      {zones.map((zone) => (
        <View
          key={zone.id}
          testID="zona-vazia"
          style={[estilos.zona, (dark ? ESCURA : NORMAL).vazia, lugarDe(zone, width, height)]}
        />
      ))}
    </View>
  );
});

const estilos = StyleSheet.create({
  camada: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, pointerEvents: 'none' },
  zona: { position: 'absolute', borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  // Before a bright wall a white cross would hardly show.
  disco: { borderRadius: 999, backgroundColor: 'rgba(8,12,9,0.5)' },
});
