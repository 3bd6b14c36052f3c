/*
 * Draws one exercise of a routine as a card that works as a single checkbox. It keeps no state:
 * feito comes from the parent, and a tap only calls aoTocar, so the tick appears once the parent
 * passes the new value. A done exercise has its name muted and struck through, but its
 * instructions stay readable.
 */
import { StyleSheet, View } from 'react-native';
import type { ExercicioDeRotina } from '@/catalogue';
import { Cartao, Fila, Icon, Pilha, Text, Toque } from '@/ui';
import { Nota } from './Nota';

interface Props {
  exercicio: ExercicioDeRotina;
  feito: boolean;
  aoTocar: () => void;
}

/**
 * The measure takes at most 40% of the row and the name the rest, cut after two lines. The tip and
 * the common mistake appear only when they have text.
 */
export function ExercicioDaRotina({ exercicio: { nome, medida, alvo, dica, erro }, feito, aoTocar }: Props) {
  return (
    <Toque role="checkbox" aria-checked={feito} onPress={aoTocar}>
      <Cartao style={{ flexDirection: 'row', gap: 12, padding: 14 }}>
        <View style={[estilos.roda, feito && estilos.feita]}>
          {feito && <Icon name="check" size={16} cor="bom" strokeWidth={2.6} />}
        </View>
        <Pilha gap={5} style={{ flex: 1 }}>
          <Fila style={{ alignItems: 'flex-start' }}>
            <Text
              letra="forte"
              cor={feito ? 'textMuted' : 'text'}
              numberOfLines={2}
              style={{ flex: 1, textDecorationLine: feito ? 'line-through' : 'none' }}
            >
              {nome}
            </Text>
            <Text letra="detalhe" peso={700} cor="accent" style={{ maxWidth: '40%', textAlign: 'right' }}>
              {medida}
            </Text>
          </Fila>
          <Text letra="nota">{alvo}</Text>
          {!!dica && <Nota icon="bulb" texto={dica} />}
          {!!erro && <Nota icon="alert-triangle" cor="aviso" texto={erro} />}
        </Pilha>
      </Cartao>
    </Toque>
  );
}

/**
 * A radius of 14 is half of 28, which makes the wheel a circle. feita comes after roda in the
 * style list, so its border colour wins.
 */
const estilos = StyleSheet.create({
  roda: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1.5,
    borderColor: '#858585',
  },
  feita: { borderColor: 'transparent', backgroundColor: 'rgba(70,190,113,0.16)' },
});
