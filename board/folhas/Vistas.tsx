import { type ComponentProps, Fragment, startTransition, useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido as marcado } from '@/ui/escolhido';
import { Miniatura } from '../campo/Miniatura';
import { Legenda } from '../controlos/Legenda';
import { LARGURA_MAXIMA, MARGEM } from '../controlos/Painel';
import { type TemplateId, templatesOfView, VIEWS } from '../geometria/templates';
import { Grade } from './Grade';

const MINIATURA = { largura: 148, altura: 92 };
/** The width that a tile wants. */
const LUGAR = 160;

const POR_ORDEM = VIEWS.flatMap(({ id }) => templatesOfView(id)).map(({ id }) => id);

const DE_CADA_VEZ = 4;

/** How many of the pictures are drawn: the sheet shows first, then a few at a time, so that they never hold up a tap. */
function useAosPoucos(): number {
  const [feitas, setFeitas] = useState(0);
  useEffect(() => {
    if (feitas < POR_ORDEM.length) startTransition(() => setFeitas(feitas + DE_CADA_VEZ));
  }, [feitas]);
  return feitas;
}

type Conteudo = Omit<ComponentProps<typeof Miniatura>, 'template' | 'largura' | 'altura'>;

interface Props extends Conteudo {
  escolhido: TemplateId;
  onEscolher: (template: TemplateId) => void;
}

/** Every template, by view, each as a picture of the step that shows. */
export function Vistas({ escolhido, onEscolher, mod, field, passo, ladoCanto }: Props) {
  const { tokens, cores } = useAspeto();
  const { width } = useWindowDimensions();
  // Two to a row on the narrowest phone too, where the picture loses a little at each side.
  const colunas = Math.max(2, Math.floor((Math.min(width, LARGURA_MAXIMA) - 2 * MARGEM) / LUGAR));
  const feitas = useAosPoucos();
  const conteudo = useDeferredValue<Conteudo>({ mod, field, passo, ladoCanto });
  return VIEWS.map((vista) => (
    <Fragment key={vista.id}>
      <Legenda texto={vista.label} />
      <Grade
        colunas={colunas}
        itens={templatesOfView(vista.id)}
        desenhar={({ id, label }) => (
          <Toque
            testID="com-desenho"
            {...marcado(id === escolhido)}
            aria-label={`${vista.label}: ${label}`}
            opacidade={0.7}
            onPress={() => onEscolher(id)}
            style={[estilos.mosaico, { borderColor: id === escolhido ? tokens.accent : cores.borda }]}
          >
            <View style={estilos.imagem}>
              {POR_ORDEM.indexOf(id) < feitas && <Miniatura template={id} {...conteudo} {...MINIATURA} />}
            </View>
            <Text letra="detalhe" peso={600} cor={id === escolhido ? 'accent' : 'text'} numberOfLines={2} centro>
              {label}
            </Text>
          </Toque>
        )}
      />
    </Fragment>
  ));
}

const estilos = StyleSheet.create({
  mosaico: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 5,
    paddingVertical: 7,
    overflow: 'hidden',
    borderWidth: 1.5,
    borderRadius: 12,
  },
  imagem: {
    width: MINIATURA.largura,
    height: MINIATURA.altura,
    overflow: 'hidden',
    borderRadius: 6,
    pointerEvents: 'none',
  },
});
