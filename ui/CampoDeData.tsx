import type { StyleProp, ViewStyle } from 'react-native';
import { Campo, Input } from './campos';
import { arrumarData, comprimentoDaData } from './datas';

type Props = {
  value: string;
  onChangeText: (data: string) => void;
  /** The form of the date, in the person's language. It names a field without a caption. */
  placeholder: string;
  /** The time of day follows the date. */
  comHora?: boolean;
  editable?: boolean;
} & ({ label: string; style?: StyleProp<ViewStyle> } | { label?: undefined; style?: undefined });

/** A date typed on the keyboard of figures: its hyphens come by themselves. */
export function CampoDeData({ label, comHora, onChangeText, style, ...resto }: Props) {
  const campo = {
    ...resto,
    inputMode: 'numeric',
    maxLength: comprimentoDaData(comHora),
    onChangeText: (texto: string) => onChangeText(arrumarData(texto, comHora)),
  } as const;
  return label ? <Campo label={label} {...campo} style={style} /> : <Input {...campo} />;
}
