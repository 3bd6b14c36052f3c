import { type ReactNode, useEffect, useEffectEvent, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Icon, Label, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

/** A caption and what belongs to it; `children` gets the id by which a field names itself after the caption. */
export function Campo({ legenda, children }: { legenda: string; children: (id: string) => ReactNode }) {
  const id = useId();
  return (
    <View>
      <Label id={id}>{legenda}</Label>
      {children(id)}
    </View>
  );
}

/** One of a group is chosen. */
export function Escolhas({ legenda, children }: { legenda: string; children: ReactNode }) {
  return (
    <Campo legenda={legenda}>
      {(id) => (
        <View role="radiogroup" aria-labelledby={id} style={estilos.escolhas}>
          {children}
        </View>
      )}
    </Campo>
  );
}

interface PropsDoSelectable {
  label: string;
  chosen: boolean;
  /** Drawn as a dot before the label, and all over when chosen. */
  colour?: string;
  onPress: () => void;
}

export function Selectable({ label, chosen, colour, onPress }: PropsDoSelectable) {
  const { tokens, cores } = useAspeto();
  const cor = colour ?? tokens.accent;
  return (
    <Toque
      role="radio"
      aria-checked={chosen}
      onPress={onPress}
      style={[
        estilos.escolha,
        chosen
          ? { backgroundColor: cor, borderColor: cor }
          : { backgroundColor: cores.cartao, borderColor: tokens.line },
      ]}
    >
      {colour && <View style={[estilos.ponto, { backgroundColor: chosen ? NO_COLORIDO : colour }]} />}
      <Text
        style={{
          fontSize: 13,
          fontWeight: 600,
          color: chosen ? (colour ? NO_COLORIDO : tokens.onAccent) : tokens.textMuted,
        }}
      >
        {label}
      </Text>
    </Toque>
  );
}

/** Legible on every category's colour. */
const NO_COLORIDO = '#0E1116';

interface PropsDoStepper {
  label: string;
  value: string;
  onStep: (passo: 1 | -1) => void;
}

export function Stepper({ label, value, onStep }: PropsDoStepper) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  return (
    <View
      role="group"
      aria-label={label}
      style={[estilos.stepper, { backgroundColor: cores.cartao, borderColor: tokens.line }]}
    >
      <Text style={{ flex: 1, fontSize: 12, color: tokens.textMuted }}>{label}</Text>
      <Seta icone="chevron-left" nome={t('datePicker.down', { campo: label })} onStep={() => onStep(-1)} />
      <Text style={[estilos.valor, { color: tokens.text }]}>{value}</Text>
      <Seta icone="chevron-right" nome={t('datePicker.up', { campo: label })} onStep={() => onStep(1)} />
    </View>
  );
}

const REPETIR_MS = 90;

/** Goes on stepping while it is held. */
function Seta({ icone, nome, onStep }: { icone: 'chevron-left' | 'chevron-right'; nome: string; onStep: () => void }) {
  const { tokens } = useTheme();
  const [presa, setPresa] = useState(false);
  const passar = useEffectEvent(onStep);
  useEffect(() => {
    if (!presa) return;
    const relogio = setInterval(() => passar(), REPETIR_MS);
    return () => clearInterval(relogio);
  }, [presa]);
  return (
    <Toque
      aria-label={nome}
      onPress={onStep}
      onLongPress={() => setPresa(true)}
      onPressOut={() => setPresa(false)}
      style={estilos.seta}
    >
      <Icon name={icone} size={20} color={tokens.accent} />
    </Toque>
  );
}

const estilos = StyleSheet.create({
  escolhas: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  escolha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    minHeight: 40,
    paddingHorizontal: 13,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
  },
  ponto: { width: 8, height: 8, borderRadius: 4 },
  stepper: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 11,
  },
  valor: { minWidth: 52, fontSize: 14, fontWeight: 700, textAlign: 'center' },
  seta: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
});
