/*
 * Draws the bar of tools, as a row when upright and as a column when lying down. Its measured
 * length, or the estimate passed in, goes to cabemNaDoca to find how many buttons fit, and
 * docaVisivel then says which tools of the edition's list to show. A tool's button sends its id
 * out through onEscolher, while the last button, drawn in every case, opens the drawer. The parent
 * holds the chosen tool; the only state here is the measurement.
 */
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';
import { cabemNaDoca, docaVisivel } from '../ferramentas/arranjo';
import type { FerramentaId } from '../ferramentas/ferramentas';
import type { Registo } from '../pecas/realista';
import { ARRANJO } from './arranjoDaEdicao';
import { Glifo } from './Glifo';
import { COLUNA, MAIOR_LETRA } from './medidas';

/** How long a tool's button is. Upright, it holds the tool's name in letters of normal size. */
const SLOT = { aoAlto: 62, deitado: 46 };
const CROME = 56;
/**
 * Taken off the width of an upright tool's button, so a slot of 62 draws a button of 60 and leaves
 * 2 to separate it from the next.
 */
const ENTRE = 2;

interface Props {
  deitado: boolean;
  escolhida: string;
  /** The length that it takes itself to have, until it has been measured. */
  espaco: number;
  registo?: Registo;
  onEscolher: (id: FerramentaId) => void;
  onAbrirGaveta: () => void;
}

/** As many of the edition's tools as fit, and the way to all others. */
export function Doca({ deitado, escolhida, espaco, registo = 'sym', onEscolher, onAbrirGaveta }: Props) {
  const { tokens, letra, corDoTexto } = useAspeto();
  // The orientation is kept with the length so that a render can tell whether the measurement
  // still applies. It is null until the first layout, and then the estimate is used.
  const [medida, setMedida] = useState<{ deitado: boolean; espaco: number } | null>(null);
  // What was measured before the phone turned is the other side's length.
  const disponivel = medida?.deitado === deitado ? medida.espaco : espaco;
  // Only the upright slot grows, because only there is a name written, and it stops at the same
  // limit as the caption's letters. With letra at 1.5 the slot is 62 × 1.3 = 80.6.
  const slot = deitado ? SLOT.deitado : SLOT.aoAlto * Math.min(letra, MAIOR_LETRA);
  const cabem = cabemNaDoca({ espaco: disponivel, slot, crome: CROME }, ARRANJO.docaApp.length);
  const { mostrar, substituiu } = docaVisivel(ARRANJO.docaApp, cabem, escolhida);

  return (
    <View
      style={deitado ? estilos.coluna : estilos.fila}
      onLayout={({ nativeEvent: { layout } }) =>
        setMedida({ deitado, espaco: Math.round(deitado ? layout.height : layout.width) })
      }
    >
      {mostrar.map((id) => (
        <BotaoDaDoca
          key={id}
          {...escolhido(id === escolhida)}
          aria-label={ARRANJO.nome(id)}
          deitado={deitado}
          legenda={ARRANJO.nome(id)}
          glifo={{ id, registo, cor: id === escolhida ? tokens.onAccent : corDoTexto('textMuted') }}
          style={[
            { backgroundColor: id === escolhida ? tokens.accent : tokens.surface },
            !deitado && { width: slot - ENTRE },
          ]}
          onPress={() => onEscolher(id)}
        />
      ))}
      <BotaoDaDoca
        aria-label="Todas as ferramentas"
        deitado={deitado}
        legenda="Tudo"
        glifo={{ id: 'tudo', cor: corDoTexto(substituiu ? 'accent' : 'textMuted') }}
        style={{ borderWidth: 1, borderColor: substituiu ? tokens.accent : tokens.line }}
        onPress={() => onAbrirGaveta()}
      />
    </View>
  );
}

interface BotaoProps extends ComponentProps<typeof Toque> {
  deitado: boolean;
  legenda: string;
  glifo: ComponentProps<typeof Glifo>;
}

/**
 * Shared by the tools and the drawer's button. Lying down there is no caption, so the aria-label
 * from the caller is the only name left. The caller's style comes last, which lets a tool replace
 * the fixed width of 46.
 */
function BotaoDaDoca({ deitado, legenda, glifo, style, ...resto }: BotaoProps) {
  return (
    <Toque
      {...resto}
      testID="com-desenho"
      opacidade={0.6}
      style={[estilos.botao, deitado ? estilos.deitado : estilos.aoAlto, style]}
    >
      <View style={estilos.glifo}>
        <Glifo {...glifo} tam={deitado ? 19 : 20} />
      </View>
      {!deitado && (
        <Text
          letra="miudo"
          peso={600}
          numberOfLines={1}
          maxFontSizeMultiplier={MAIOR_LETRA}
          style={[estilos.legenda, { color: glifo.cor }]}
        >
          {legenda}
        </Text>
      )}
    </Toque>
  );
}

/**
 * A lying button's height of 44 and the column's gap of 2 add up to the 46 of SLOT.deitado, so
 * these numbers have to change together.
 */
const estilos = StyleSheet.create({
  fila: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 6 },
  coluna: { width: COLUNA, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', gap: 2 },
  botao: { alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: 10 },
  aoAlto: { width: 46, height: 56 },
  deitado: { width: 50, height: 44 },
  glifo: { height: 30, justifyContent: 'center' },
  legenda: { maxWidth: '100%', letterSpacing: -0.2 },
});
