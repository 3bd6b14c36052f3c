/*
 * Shows a date as day, month and year, each between an arrow up and an arrow down. It keeps no
 * date itself: `value` is read anew on each draw, a step works out a new date from it and passes
 * that to `onChange`, and the columns change once the caller gives the new `value` back.
 */
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useAspeto } from './aspeto';
import { type Dia, lerDia, passarDia, seguirDia } from './datas';
import { Text } from './Text';
import { Toque } from './Toque';
import { useSetaPresa } from './useSetaPresa';

interface Props {
  value: string;
  onChange: (data: string) => void;
  minYear?: number;
  /** This year, unless given. */
  maxYear?: number;
  /** After a month's last day comes the next month. A birth date, far from the one shown, is set part by part instead. */
  seguida?: boolean;
}

/** A calendar date in three columns of large arrows. */
export function DatePicker({ value, onChange, minYear = 1970, maxYear, seguida }: Props) {
  const { t } = useI18n();
  const data = lerDia(value);
  // The translation is one text with the names parted by commas, in calendar order. Months count
  // from 1 and the list from 0, so month 3 takes the name at index 2; a month without a name shows
  // as empty.
  const meses = t('datePicker.months').split(',');
  const anos = { min: minYear, max: maxYear ?? new Date().getFullYear() };
  // Takes the part first and the step later, so each column gets a function that needs only 1 or
  // -1. The step counts from the `data` of the draw that made the function.
  const passar = (parte: keyof Dia) => (passo: 1 | -1) =>
    onChange((seguida ? seguirDia : passarDia)(data, parte, passo, anos));
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      <Coluna legenda={t('datePicker.day')} valor={String(data.dia).padStart(2, '0')} aoPassar={passar('dia')} />
      <Coluna legenda={t('datePicker.month')} valor={meses[data.mes - 1] ?? ''} aoPassar={passar('mes')} />
      <Coluna legenda={t('datePicker.year')} valor={String(data.ano)} aoPassar={passar('ano')} />
    </View>
  );
}

interface ColunaProps {
  legenda: string;
  valor: string;
  aoPassar: (passo: 1 | -1) => void;
}

/**
 * The upper arrow adds 1 and the lower one takes 1 away, so up leads to a later day, month or
 * year.
 */
function Coluna({ legenda, valor, aoPassar }: ColunaProps) {
  const { tokens } = useAspeto();
  const { t } = useI18n();
  return (
    <View
      role="group"
      aria-label={legenda}
      collapsable={false}
      style={[estilos.coluna, { backgroundColor: tokens.surface }]}
    >
      <Text letra="miudo">{legenda}</Text>
      <Seta sinal="▲" label={t('datePicker.up', { campo: legenda })} onStep={() => aoPassar(1)} />
      <Text style={estilos.valor}>{valor}</Text>
      <Seta sinal="▼" label={t('datePicker.down', { campo: legenda })} onStep={() => aoPassar(-1)} />
    </View>
  );
}

function Seta({ sinal, label, onStep }: { sinal: string; label: string; onStep: () => void }) {
  return (
    <Toque aria-label={label} folga={8} {...useSetaPresa(onStep)} style={estilos.toque}>
      <Text cor="accent" style={estilos.seta}>
        {sinal}
      </Text>
    </Toque>
  );
}

const estilos = StyleSheet.create({
  coluna: { flex: 1, alignItems: 'center', gap: 6, paddingVertical: 10, borderRadius: 12 },
  toque: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', minHeight: 32 },
  valor: { fontSize: 20, fontWeight: 700 },
  seta: { fontSize: 16, fontWeight: 800 },
});
