import { Label, Pilha, Text } from '@/ui';

/** Large enough to be read from where the athlete stands. */
const ENORME = { fontSize: 58, lineHeight: 72 };

/** The score of a run: a caption, a large figure and its unit. */
export function Pontuacao({ legenda, valor, unidade }: { legenda: string; valor: string; unidade: string }) {
  return (
    <Pilha gap={0} style={{ alignItems: 'center', paddingTop: 18 }}>
      <Label campo style={{ marginBottom: 0 }}>
        {legenda}
      </Label>
      <Text letra="figura" cor="accent" adjustsFontSizeToFit numberOfLines={1} style={ENORME}>
        {valor}
      </Text>
      <Text letra="corpo" cor="textMuted">
        {unidade}
      </Text>
    </Pilha>
  );
}
