import { StyleSheet, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { type EventoDoCalendario, textoDe } from './eventos';

/** What a finger can do with a day and its lines. */
export interface Gestos {
  novo: (dia: string) => void;
  tocar: (evento: EventoDoCalendario) => void;
  /** What a long press does with this line, if anything. */
  premir: (evento: EventoDoCalendario) => (() => void) | null;
}

interface Props {
  eventos: readonly EventoDoCalendario[];
  gestos: Gestos;
  /** Draws a line's text in the line's own colour, on a pale shade of it. */
  tinta?: boolean;
}

/** The lines of one day. */
export function LinhasDoDia({ eventos, gestos, tinta }: Props) {
  return eventos.map((evento, n) => (
    <Toque
      // biome-ignore lint/suspicious/noArrayIndexKey: lines hold no state, and two of them may read the same.
      key={n}
      onPress={() => gestos.tocar(evento)}
      onLongPress={gestos.premir(evento)}
      style={[estilos.linha, tinta && { backgroundColor: `${evento.cor}1f` }]}
    >
      <View style={[estilos.barra, { backgroundColor: evento.cor }, !tinta && { marginVertical: 8 }]} />
      <Text letra="nota" peso={600} cor={tinta ? evento.cor : 'text'} style={estilos.texto}>
        {textoDe(evento)}
      </Text>
    </Toque>
  ));
}

const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', minHeight: 44, borderRadius: 8, overflow: 'hidden' },
  barra: { width: 3, alignSelf: 'stretch' },
  texto: { flex: 1, paddingVertical: 3, paddingHorizontal: 9 },
});
