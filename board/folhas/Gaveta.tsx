import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido } from '@/ui/escolhido';
import { GAVETA } from '../controlos/arranjoDaEdicao';
import { Glifo } from '../controlos/Glifo';
import { Legenda } from '../controlos/Legenda';
import { Painel } from '../controlos/Painel';
import type { FerramentaId } from '../ferramentas/ferramentas';
import type { Registo } from '../pecas/realista';
import { Grade } from './Grade';

interface Props {
  escolhida: FerramentaId;
  registo: Registo;
  onEscolher: (id: FerramentaId) => void;
  onFechar: () => void;
}

/** Every tool of the edition, by family. */
export function Gaveta({ escolhida, registo, onEscolher, onFechar }: Props) {
  const { tokens, cores } = useAspeto();
  return (
    <Painel nome="Todas as ferramentas" veu={0.45} onFechar={onFechar}>
      {GAVETA.map(({ familia, itens }) => (
        <Fragment key={familia}>
          <Legenda texto={familia} />
          <Grade
            colunas={4}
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
                  maxFontSizeMultiplier={1.1}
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

const estilos = StyleSheet.create({
  botao: { flexGrow: 1, alignItems: 'center', gap: 3, paddingVertical: 7, borderWidth: 1, borderRadius: 12 },
  glifo: { height: 33, justifyContent: 'center' },
});
