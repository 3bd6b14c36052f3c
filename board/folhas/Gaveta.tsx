/*
 * Lays out the edition's tools in one grid per family and reports the id of the one pressed. The
 * number of columns is worked out once from the window and the letter size, then shared by all
 * families so that their tiles line up. It neither changes the tool nor closes itself on a choice:
 * both are up to the parent.
 */
import { Fragment } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';
import { GAVETA } from '../controlos/arranjoDaEdicao';
import { Glifo } from '../controlos/Glifo';
import { Legenda } from '../controlos/Legenda';
import { MAIOR_LETRA } from '../controlos/medidas';
import { LARGURA_MAXIMA, MARGEM, Painel } from '../controlos/Painel';
import type { FerramentaId } from '../ferramentas/ferramentas';
import type { Registo } from '../pecas/realista';
import { Grade } from './Grade';

/** The width that a tool wants: the longest word of a name in letters of normal size, with its margins. */
const LUGAR = 68;

/**
 * `registo` is only passed on to each `Glifo`; the choice of tool doesn't depend on it.
 */
interface Props {
  escolhida: FerramentaId;
  registo: Registo;
  onEscolher: (id: FerramentaId) => void;
  onFechar: () => void;
}

/** Every tool of the edition, by family. */
export function Gaveta({ escolhida, registo, onEscolher, onFechar }: Props) {
  // `letra` is the scale of the letters, 1 being the normal size that `LUGAR` is measured for.
  const { tokens, cores, letra } = useAspeto();
  // The hook draws the grid again when the window changes size, so the columns follow a rotation.
  const { width } = useWindowDimensions();
  // Stops growing at `MAIOR_LETRA`, the same cap that the names get through
  // `maxFontSizeMultiplier`; the two must stay equal, or tiles and words would scale apart.
  const lugar = LUGAR * Math.min(letra, MAIOR_LETRA);
  // The panel is no wider than `LARGURA_MAXIMA` and loses a margin at each side. With 300 left and
  // normal letters, 300 / 68 rounds down to 4 columns; at a place of 88 it gives 3. Wider panels
  // stay at 4.
  const colunas = Math.min(4, Math.floor((Math.min(width, LARGURA_MAXIMA) - 2 * MARGEM) / lugar));
  return (
    <Painel nome="Todas as ferramentas" veu={0.45} onFechar={onFechar}>
      {GAVETA.map(({ familia, itens }) => (
        <Fragment key={familia}>
          <Legenda texto={familia} />
          <Grade
            colunas={colunas}
            itens={itens}
            desenhar={({ id, nome }) => (
              <Toque
                testID="com-desenho"
                {...escolhido(id === escolhida)}
                aria-label={nome}
                opacidade={0.6}
                onPress={() => onEscolher(id)}
                style={[estilos.botao, { borderColor: id === escolhida ? tokens.accent : cores.borda }]}
              >
                <View style={estilos.glifo}>
                  <Glifo id={id} tam={22} registo={registo} cor={tokens.text} />
                </View>
                <Text
                  letra="miudo"
                  cor={id === escolhida ? 'accent' : 'text'}
                  numberOfLines={2}
                  maxFontSizeMultiplier={MAIOR_LETRA}
                  centro
                >
                  {nome}
                </Text>
              </Toque>
            )}
          />
        </Fragment>
      ))}
    </Painel>
  );
}

/**
 * `flexGrow` lets a tile fill its cell, so tiles in a row match in height when one name takes two
 * lines.
 */
const estilos = StyleSheet.create({
  botao: { flexGrow: 1, alignItems: 'center', gap: 3, paddingVertical: 7, borderWidth: 1, borderRadius: 12 },
  glifo: { height: 33, justifyContent: 'center' },
});
