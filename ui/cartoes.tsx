/*
 * Draws two kinds of card that lead somewhere. The large one takes its colours from constants and
 * paints a gradient, stripes and a glow behind its texts; the smaller one takes its surface from
 * the current theme and comes as a tile or as a full row. Both build their pieces first and then
 * choose the frame that holds them, so either frame shows the same texts. A separate check tells
 * beforehand whether a title fits the tile, and it relies on the padding and font size that the
 * tile really uses.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Pattern, RadialGradient, Rect, Stop } from 'react-native-svg';
import { PRODUTO } from '@/data/produto';
import { tokensFor } from '@/shell/cores';
import { useAspeto } from './aspeto';
import { GOLD, GOLD_SOFT_BG, GOLD_SOFT_BORDER, HERO, HERO_SUB, HERO_TEXT, ON_GOLD, STRIPE } from './constantes';
import { type Cor, corDeTexto } from './cor';
import { Dourado } from './Dourado';
import { Icon, type IconName } from './Icon';
import { cabeSemPartir } from './larguraDoTexto';
import { SUP } from './sup';
import { Text } from './Text';
import { Toque } from './Toque';

interface HeroCardProps {
  eyebrow?: string;
  title: string;
  subtitle: string;
  icon?: IconName;
  /** Without it the card only shows. */
  onPress?: () => void;
  /** Below the texts: the button of a card that isn't pressed itself. */
  children?: ReactNode;
}

/** On the dark card, whatever the theme, an edition's first gold may be too dark for a text. */
const naPilula = () => corDeTexto(GOLD[0] as Cor, tokensFor('dark', PRODUTO.id));

/** The large call to action of a home; the same in both themes. */
export function HeroCard({ eyebrow, title, subtitle, icon = 'bolt', onPress, children }: HeroCardProps) {
  // Shared by the pressable and the plain frame. The background comes first because later siblings
  // paint over it.
  const conteudo = (
    <>
      <FundoDoHeroi />
      {eyebrow && (
        <View style={estilos.pilula}>
          <Icon name="flame" size={12} color={naPilula()} />
          <Text style={{ flexShrink: 1, fontSize: 9, fontWeight: 700, letterSpacing: 0.8, color: naPilula() }}>
            {eyebrow}
          </Text>
        </View>
      )}
      <View style={estilos.baseDoHeroi}>
        <View style={{ flex: 1, gap: 7 }}>
          <Text style={{ fontSize: 21, fontWeight: 800, lineHeight: 23, color: HERO_TEXT }}>{title}</Text>
          <Text style={{ fontSize: 11, color: HERO_SUB }}>{subtitle}</Text>
        </View>
        <Dourado style={estilos.caixaDoIcone}>
          <Icon name={icon} size={24} color={ON_GOLD} strokeWidth={2.2} />
        </Dourado>
      </View>
      {children}
    </>
  );
  // A plain View has no press handling of its own, so a button passed as `children` isn't nested
  // in another one.
  if (!onPress) return <View style={estilos.heroi}>{conteudo}</View>;
  return (
    <Toque onPress={onPress} opacidade={0.94} style={estilos.heroi}>
      {conteudo}
    </Toque>
  );
}

/**
 * Fills the card without taking part in its layout or its touches. The frame's `overflow:
 * 'hidden'` cuts it to the rounded corners, and also cuts the glow, which begins 30 above the card
 * and reaches 25 past its right edge.
 */
function FundoDoHeroi() {
  // A page of the browser holds many cards, and a gradient inside a hidden screen paints nothing for the others.
  const id = useId();
  // Each stripe fills the right half of a 44-wide tile. The glow is drawn in a box of 100 by 100
  // that is stretched to 150 by 140, so its centre at 70, 20 lands at 105, 28, and it has faded
  // out at 0.7 of its radius. The suffixes `r` and `b` keep the two ids apart within one card.
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <LinearGradient colors={HERO} start={{ x: 0.15, y: 0 }} end={{ x: 0.85, y: 1 }} style={StyleSheet.absoluteFill} />
      <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
        <Defs>
          <Pattern id={`${id}r`} patternUnits="userSpaceOnUse" width={44} height={10} patternTransform="rotate(2)">
            <Rect x={22} width={22} height={10} fill={STRIPE} />
          </Pattern>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id}r)`} />
      </Svg>
      <Svg width={150} height={140} viewBox="0 0 100 100" preserveAspectRatio="none" style={estilos.brilho}>
        <Defs>
          <RadialGradient id={`${id}b`} gradientUnits="userSpaceOnUse" cx={70} cy={20} r={70}>
            <Stop offset={0} stopColor={GOLD[0]} stopOpacity={0.18} />
            <Stop offset={0.7} stopColor={GOLD[0]} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={100} height={100} fill={`url(#${id}b)`} />
      </Svg>
    </View>
  );
}

/**
 * The tile's padding on each side, used by both `naGrelha` and `cabeNoCartao`, so the check
 * follows the layout. A tile 160 wide leaves 130 for the title, which at a `letra` of 1.5 is
 * measured at size 21.
 */
const ALMOFADA = 15;
/** The font size of a card's title, which is that of the `forte` letter. */
const TITULO_DO_CARTAO = 14;

/** Whether a card this wide, without `wide`, breaks no word of its title. */
export const cabeNoCartao = (title: string, largura: number, letra: number): boolean =>
  cabeSemPartir(title, TITULO_DO_CARTAO * letra, largura - 2 * ALMOFADA);

interface NavCardProps {
  icon: IconName;
  title: string;
  subtitle: string;
  onPress: () => void;
  /**
   * A row of its own instead of a tile; `cabeNoCartao` doesn't apply to it, as its padding differs
   * and the icon shares the line.
   */
  wide?: boolean;
  badge?: number;
}

export function NavCard({ icon, title, subtitle, onPress, wide = false, badge = 0 }: NavCardProps) {
  const { tokens, cores } = useAspeto();
  const desenho = <Icon name={icon} size={21} />;
  // The comparison yields `false` for 0, which renders nothing. A bare `badge &&` would yield the
  // number 0, which React Native can't render outside a Text.
  const contagem = badge > 0 && (
    <View style={[estilos.contagem, { backgroundColor: tokens.accent }]}>
      <Text style={{ fontSize: 11, fontWeight: 800, color: tokens.onAccent }}>{badge}</Text>
    </View>
  );
  const textos = (
    <>
      <Text letra="forte" peso={700}>
        {title}
      </Text>
      <Text cor="textMuted" style={{ fontSize: 10, marginTop: 2 }}>
        {subtitle}
      </Text>
    </>
  );
  // What both layouts share; the padding comes from `largo` or `naGrelha`.
  const superficie = [estilos.mosaico, { backgroundColor: cores.cartao, borderColor: tokens.line }];

  // The texts take the width that the icon, the count and the chevron leave over.
  if (wide) {
    return (
      <Toque onPress={onPress} style={[superficie, estilos.largo]}>
        {desenho}
        <View style={{ flex: 1 }}>{textos}</View>
        {contagem}
        <Icon name="chevron-right" size={16} color={cores.apagado} />
      </Toque>
    );
  }
  // With no count, the icon is the only child of the top line and stays at the left.
  return (
    <Toque onPress={onPress} style={[superficie, estilos.naGrelha]}>
      <View style={estilos.topoDoMosaico}>
        {desenho}
        {contagem}
      </View>
      {textos}
    </Toque>
  );
}

/**
 * The count has minimum sizes, not fixed ones: a short number sits in a circle, and a longer one
 * widens it into a pill.
 */
const estilos = StyleSheet.create({
  heroi: {
    minHeight: 150,
    justifyContent: 'flex-end',
    padding: 20,
    marginBottom: 12,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: SUP.line,
    overflow: 'hidden',
  },
  brilho: { position: 'absolute', top: -30, right: -25 },
  pilula: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 5,
    marginBottom: 14,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 999,
    borderWidth: StyleSheet.hairlineWidth,
    backgroundColor: GOLD_SOFT_BG,
    borderColor: GOLD_SOFT_BORDER,
  },
  baseDoHeroi: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  caixaDoIcone: { width: 46, height: 46, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  mosaico: { borderRadius: 16, borderWidth: StyleSheet.hairlineWidth },
  naGrelha: { flex: 1, padding: ALMOFADA },
  largo: { flexDirection: 'row', alignItems: 'center', gap: 13, paddingVertical: 15, paddingHorizontal: 16 },
  topoDoMosaico: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 9 },
  contagem: {
    minWidth: 20,
    minHeight: 20,
    paddingHorizontal: 6,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
