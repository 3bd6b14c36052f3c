import { type ReactNode, type Ref, useId } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Defs, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useAspeto } from './aspeto';
import { Puxar } from './Puxar';
import { SUP } from './sup';

interface Props {
  children: ReactNode;
  /** Without it, a `Lista` inside scrolls to the phone's edges. */
  scroll?: boolean;
  /** What a pull from the top does. */
  aoPuxar?: () => Promise<unknown>;
  /** The scrolling view. */
  ref?: Ref<ScrollView>;
}

/** How far what a screen shows stays from the phone's edges. */
export function useMargens() {
  const insets = useSafeAreaInsets();
  return {
    paddingTop: Math.max(insets.top, 14) + 6,
    paddingBottom: insets.bottom + 28,
    paddingHorizontal: 18,
  };
}

/** The frame of every screen: background, margins clear of the phone's edges, and scrolling. */
export function Screen({ children, scroll = true, aoPuxar, ref }: Props) {
  const { tokens, theme } = useAspeto();
  const margens = useMargens();
  const escuro = theme === 'dark';
  return (
    <KeyboardAvoidingView behavior="padding" style={{ flex: 1, backgroundColor: escuro ? SUP.ecra : tokens.bg }}>
      {escuro && <Brilho />}
      {scroll ? (
        <ScrollView
          ref={ref}
          style={{ flex: 1 }}
          contentContainerStyle={[{ flexGrow: 1 }, margens]}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          refreshControl={aoPuxar && <Puxar aoPuxar={aoPuxar} />}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={[{ flex: 1 }, margens]}>{children}</View>
      )}
    </KeyboardAvoidingView>
  );
}

/**
 * A glow from the middle of the top edge, 120 % of the width and 72 % of the height in radius: in a box of 60 × 100
 * stretched over the screen, that ellipse is a circle of 72.
 */
function Brilho() {
  const id = useId();
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <Svg width="100%" height="100%" viewBox="0 0 60 100" preserveAspectRatio="none">
        <Defs>
          <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={30} cy={0} r={72}>
            <Stop offset={0} stopColor={SUP.brilhoEcra} />
            <Stop offset={0.58} stopColor={SUP.ecra} />
          </RadialGradient>
        </Defs>
        <Rect width={60} height={100} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}
