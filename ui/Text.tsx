import { type ComponentPropsWithRef, createContext, type ReactNode, use } from 'react';
import { StyleSheet, Text as TextoDaPlataforma, type TextStyle } from 'react-native';
import { useAspeto } from './aspeto';
import { aumentar } from './aumentar';
import type { Cor } from './cor';
import { familiaDoPeso } from './fontes';
import { comLigacoes } from './semPartir';

const LETRAS = {
  figura: [{ fontSize: 24, fontWeight: 800 }, 'text'],
  destaque: [{ fontSize: 19, fontWeight: 800 }, 'text'],
  titulo: [{ fontSize: 16, fontWeight: 700 }, 'text'],
  /** A card's title. */
  cartao: [{ fontSize: 15, fontWeight: 800 }, 'text'],
  forte: [{ fontSize: 14, fontWeight: 600 }, 'text'],
  corpo: [{ fontSize: 14 }, 'text'],
  nota: [{ fontSize: 13, lineHeight: 19 }, 'textMuted'],
  detalhe: [{ fontSize: 12, lineHeight: 17 }, 'textMuted'],
  miudo: [{ fontSize: 11 }, 'textMuted'],
} satisfies Record<string, [TextStyle, Cor]>;

export type Letra = keyof typeof LETRAS;

interface Props extends ComponentPropsWithRef<typeof TextoDaPlataforma> {
  /** Size, weight and colour: `corpo`, unless it stands inside another text, from which it then inherits them. */
  letra?: Letra;
  cor?: Cor;
  peso?: 400 | 500 | 600 | 700 | 800;
  centro?: boolean;
}

const DentroDeTexto = createContext(false);

const temOutros = (children: ReactNode): boolean =>
  Array.isArray(children) ? children.some(temOutros) : typeof children === 'object' && children !== null;

/** Tells texts inside this one that they are inside. Most texts hold only a string, and need to tell nobody. */
const paraDentro = (children: ReactNode) =>
  temOutros(children) ? <DentroDeTexto value>{children}</DentroDeTexto> : children;

/** The app's text. Its weight picks the font file, so the weight itself goes back to normal. */
export function Text({ letra, cor, peso, centro, style, 'aria-live': vivo, children, ...resto }: Props) {
  const { corDoTexto, letra: vezes } = useAspeto();
  const dentro = use(DentroDeTexto);
  const [forma, corDaLetra] = letra || !dentro ? LETRAS[letra ?? 'corpo'] : [];
  const aCor = cor ?? corDaLetra;
  const estilo = StyleSheet.flatten<TextStyle>([
    forma,
    aCor && { color: corDoTexto(aCor) },
    peso && { fontWeight: peso },
    centro && { textAlign: 'center' },
    style,
  ]);
  return (
    <TextoDaPlataforma
      {...resto}
      // The phone's text knows `aria-live` only by this name.
      accessibilityLiveRegion={vivo === 'off' ? 'none' : vivo}
      // Large letters would break long words without a hyphen. Only Android knows this.
      android_hyphenationFrequency={vezes > 1 ? 'normal' : undefined}
      style={{
        ...aumentar(estilo, vezes, resto),
        fontFamily: familiaDoPeso(estilo.fontWeight),
        fontWeight: 'normal',
      }}
    >
      {/* A text that can be selected may be copied, so its spaces stay as they are. */}
      {typeof children === 'string' && !resto.selectable ? comLigacoes(children) : paraDentro(children)}
    </TextoDaPlataforma>
  );
}
