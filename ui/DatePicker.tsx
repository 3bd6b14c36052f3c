import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useAspeto } from './aspeto';
import { type Dia, lerDia, passarDia } from './datas';
import { Text } from './Text';
import { Toque } from './Toque';

interface Props {
  value: string;
  onChange: (data: string) => void;
  minYear?: number;
  /** This year, unless given. */
  maxYear?: number;
}

/** A calendar date in three columns of large arrows. */
export function DatePicker({ value, onChange, minYear = 1970, maxYear }: Props) {
  const { t } = useI18n();
  const data = lerDia(value);
  const meses = t('datePicker.months').split(',');
  const passar = (parte: keyof Dia) => (passo: 1 | -1) =>
    onChange(passarDia(data, parte, passo, { min: minYear, max: maxYear ?? new Date().getFullYear() }));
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
      <Toque
        aria-label={t('datePicker.up', { campo: legenda })}
        folga={8}
        style={estilos.toque}
        onPress={() => aoPassar(1)}
      >
        <Text cor="accent" style={estilos.seta}>
          ▲
        </Text>
      </Toque>
      <Text style={estilos.valor}>{valor}</Text>
      <Toque
        aria-label={t('datePicker.down', { campo: legenda })}
        folga={8}
        style={estilos.toque}
        onPress={() => aoPassar(-1)}
      >
        <Text cor="accent" style={estilos.seta}>
          ▼
        </Text>
      </Toque>
    </View>
  );
}

const estilos = StyleSheet.create({
  coluna: { flex: 1, alignItems: 'center', gap: 6, paddingVertical: 10, borderRadius: 12 },
  toque: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', minHeight: 32 },
  valor: { fontSize: 20, fontWeight: 700 },
  seta: { fontSize: 16, fontWeight: 800 },
});
