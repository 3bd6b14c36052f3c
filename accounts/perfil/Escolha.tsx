import { StyleSheet, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';

interface Props<V extends string> {
  /** What is chosen here, for the screen reader. */
  titulo: string;
  opcoes: readonly { valor: V; label: string }[];
  valor: V | null;
  onEscolher: (valor: V) => void;
  /** The chosen option is outlined and tinted instead of filled. */
  suave?: boolean;
}

/** Options of which one holds; those that don't fit side by side go on in the next row. */
export function PerfilEscolha<V extends string>({ titulo, opcoes, valor, onEscolher, suave = false }: Props<V>) {
  const { tokens, cores } = useAspeto();
  const escolhida = suave
    ? { backgroundColor: tokens.accentSoft, borderColor: tokens.accent }
    : { backgroundColor: tokens.accent, borderColor: tokens.accent };
  return (
    <View role="radiogroup" aria-label={titulo} style={estilos.grupo}>
      {opcoes.map(({ valor: esta, label }) => {
        const ativa = esta === valor;
        return (
          <Toque
            key={esta}
            role="radio"
            aria-checked={ativa}
            onPress={() => onEscolher(esta)}
            style={[estilos.opcao, ativa ? escolhida : { backgroundColor: cores.campo, borderColor: cores.borda }]}
          >
            <Text
              style={{
                fontSize: 13,
                fontWeight: 600,
                color: !ativa ? tokens.text : suave ? tokens.accent : tokens.onAccent,
              }}
            >
              {label}
            </Text>
          </Toque>
        );
      })}
    </View>
  );
}

const estilos = StyleSheet.create({
  grupo: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  opcao: {
    flexGrow: 1,
    flexBasis: 72,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 10,
    borderWidth: 1,
  },
});
