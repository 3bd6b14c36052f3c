import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { aoPousar } from '@/platform/instantes';
import { useI18n } from '@/shell/i18n';
import { Text } from '@/ui';
import { colors } from '@/ui/colors';
import { useMotor } from '../motor/useMotor';
import { SIMON_COLORS, type SimonLevel } from '../niveis';
import { correrSimon, type EstadoDoSimon } from './motorDeSimon';
import { SEM_GESTOS } from './Palco';

/** The four pads during a run, in the drills' dark palette whatever the theme. */
export function PalcoDoSimon({ nivel, aoTerminar }: { nivel: SimonLevel; aoTerminar: (fim: EstadoDoSimon) => void }) {
  const { t } = useI18n();
  const { width, height } = useWindowDimensions();
  const [motor, { fase, ronda, aceso }] = useMotor((ambiente) => correrSimon(nivel, ambiente), aoTerminar);
  const lado = Math.min(width - 36, height - 200, 420);
  return (
    <View style={estilos.ecra}>
      <Text style={{ fontSize: 17, fontWeight: 700, color: colors.text }}>
        {`${t(fase === 'showing' ? 'drillSimon.watch' : 'drillSimon.repeat')} · ${t('drillSimon.round', { n: ronda })}`}
      </Text>
      {/* The square takes the touches and finds the pad by the place: with a thumb still resting on one pad, the phone
          would give it the other thumb's touch too. */}
      <View
        {...aoPousar(({ instante, x, y }) => motor.tocou(instante, (y < lado / 2 ? 0 : 2) + (x < lado / 2 ? 0 : 1)))}
        style={[estilos.quadrado, SEM_GESTOS, { width: lado, height: lado }]}
      >
        {SIMON_COLORS.map(({ on, off }, pad) => (
          <View
            key={on}
            role="img"
            aria-label={String(pad + 1)}
            style={[estilos.pad, pad === aceso ? { backgroundColor: on } : { backgroundColor: off, opacity: 0.85 }]}
          />
        ))}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  ecra: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 28, backgroundColor: colors.bg },
  quadrado: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', alignContent: 'space-between' },
  pad: { width: '48%', height: '48%', borderRadius: 22, pointerEvents: 'none' },
});
