import { type ComponentProps, Fragment, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fila, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido as marcado } from '@/ui/escolhido';
import { Miniatura } from '../campo/Miniatura';
import { Legenda } from '../controlos/Legenda';
import { type TemplateId, templatesOfView, VIEWS } from '../geometria/templates';

const MINIATURA = { largura: 148, altura: 92 };
const BORDA = 2;
const ENTRE = 8;

type Conteudo = Omit<ComponentProps<typeof Miniatura>, 'template' | 'largura' | 'altura'>;

interface Props extends Conteudo {
  escolhido: TemplateId;
  onEscolher: (template: TemplateId) => void;
}

/** Every template, by view, each as a picture of the step that shows. */
export function Vistas({ escolhido, onEscolher, mod, field, passo, ladoCanto }: Props) {
  const { tokens } = useAspeto();
  // The sheet shows and answers first; the fourteen pictures follow.
  const conteudo = useDeferredValue<Conteudo | null>({ mod, field, passo, ladoCanto }, null);
  return VIEWS.map((vista) => (
    <Fragment key={vista.id}>
      <Legenda texto={vista.label} />
      <Fila quebra gap={ENTRE} style={{ alignItems: 'stretch' }}>
        {templatesOfView(vista.id).map(({ id, label }) => (
          <Toque
            key={id}
            {...marcado(id === escolhido)}
            aria-label={`${vista.label}: ${label}`}
            opacidade={0.7}
            onPress={() => onEscolher(id)}
            style={[estilos.mosaico, { borderColor: id === escolhido ? tokens.accent : tokens.line }]}
          >
            <View style={estilos.imagem}>{conteudo && <Miniatura template={id} {...conteudo} {...MINIATURA} />}</View>
            <Text
              letra="detalhe"
              peso={600}
              cor={id === escolhido ? 'accent' : 'text'}
              numberOfLines={2}
              centro
              style={{ padding: 6 }}
            >
              {label}
            </Text>
          </Toque>
        ))}
      </Fila>
    </Fragment>
  ));
}

const estilos = StyleSheet.create({
  // Two to a row on the narrowest phone too, where the picture loses a little at each side.
  mosaico: {
    width: MINIATURA.largura + 2 * BORDA,
    maxWidth: '48.5%',
    overflow: 'hidden',
    borderWidth: BORDA,
    borderRadius: 12,
  },
  imagem: { alignSelf: 'center', width: MINIATURA.largura, height: MINIATURA.altura, pointerEvents: 'none' },
});
