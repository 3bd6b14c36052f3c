import { type ComponentProps, Fragment, memo, startTransition, useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { escolhido as marcado } from '@/ui/escolhido';
import { Miniatura } from '../campo/Miniatura';
import { Legenda } from '../controlos/Legenda';
import { LARGURA_MAXIMA, MARGEM } from '../controlos/Painel';
import { type Template, type TemplateId, templatesOfView, VIEWS } from '../geometria/templates';
import { Grade } from './Grade';

const MINIATURA = { largura: 148, altura: 92 };
/** The width that a tile wants. */
const LUGAR = 160;

/** The sheet shows first, then the pictures that are in sight, then all that lies below its edge: they never hold up a tap. */
function useAosPoucos(): number {
  const [vez, setVez] = useState(0);
  useEffect(() => {
    if (vez < 2) startTransition(() => setVez(vez + 1));
  }, [vez]);
  return vez;
}

type Conteudo = Omit<ComponentProps<typeof Miniatura>, 'template' | 'largura' | 'altura'>;

interface PropsDoMosaico {
  template: Template;
  nome: string;
  escolhido: boolean;
  /** Undefined while it isn't drawn. */
  conteudo: Conteudo | undefined;
  onEscolher: (template: TemplateId) => void;
}

/** Each picture that is added draws its own tile and no other. */
const Mosaico = memo(function Mosaico({ template, nome, escolhido, conteudo, onEscolher }: PropsDoMosaico) {
  const { tokens, cores } = useAspeto();
  return (
    <Toque
      testID="com-desenho"
      {...marcado(escolhido)}
      aria-label={nome}
      opacidade={0.7}
      onPress={() => onEscolher(template.id)}
      style={[estilos.mosaico, { borderColor: escolhido ? tokens.accent : cores.borda }]}
    >
      <View style={estilos.imagem}>
        {conteudo && <Miniatura template={template.id} {...conteudo} {...MINIATURA} />}
      </View>
      <Text letra="detalhe" peso={600} cor={escolhido ? 'accent' : 'text'} numberOfLines={2} centro>
        {template.label}
      </Text>
    </Toque>
  );
});

interface Props extends Conteudo {
  escolhido: TemplateId;
  onEscolher: (template: TemplateId) => void;
}

/** Every template, by view, each as a picture of the step that shows. */
export function Vistas({ escolhido, onEscolher, mod, field, passo, ladoCanto }: Props) {
  const { width, height } = useWindowDimensions();
  // Two to a row on the narrowest phone too, where the picture loses a little at each side.
  const colunas = Math.max(2, Math.floor((Math.min(width, LARGURA_MAXIMA) - 2 * MARGEM) / LUGAR));
  const vez = useAosPoucos();
  const conteudo = useDeferredValue<Conteudo>({ mod, field, passo, ladoCanto });
  const tudo = vez > 1;
  const aVista = tudo ? VIEWS : VIEWS.slice(0, 1);
  return (
    <>
      {aVista.map((vista) => (
        <Fragment key={vista.id}>
          <Legenda texto={vista.label} />
          <Grade
            colunas={colunas}
            itens={templatesOfView(vista.id).slice(0, tudo ? undefined : colunas)}
            desenhar={(template) => (
              <Mosaico
                template={template}
                nome={`${vista.label}: ${template.label}`}
                escolhido={template.id === escolhido}
                conteudo={vez ? conteudo : undefined}
                onEscolher={onEscolher}
              />
            )}
          />
        </Fragment>
      ))}
      {/* Until all pictures are there, this keeps the sheet as tall as it will be. */}
      {!tudo && <View style={{ height }} />}
    </>
  );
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
