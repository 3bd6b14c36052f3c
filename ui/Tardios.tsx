import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewStyle } from 'react-native';
import { getSettings, setSetting } from '@/data/store';
import { aoFimDasPrimeirasCargas, useCarregarLocal } from '@/shell/carregar';
import { useSessao } from '@/shell/sessao';
import { Pilha } from './arrumacao';
import { ResguardoAoMudar } from './Resguardo';

const CHAVE = 'altura:';

/** All heights are read at once, so that a piece that is drawn later has its own from its first frame on. */
function useAlturaGuardada(nome: string) {
  const { dados, substituir } = useCarregarLocal(['alturas'], () => getSettings(CHAVE));
  const guardada = Number(dados?.[nome] ?? 0);
  const guardar = (altura: number) => {
    if (!dados || altura === guardada) return;
    void substituir((antes) => ({ ...antes, [nome]: String(altura) }));
    setSetting(CHAVE + nome, String(altura)).catch(() => {}); // Then the next opening moves once.
  };
  return { guardada, guardar };
}

const PACIENCIA_MS = 5000;

/** Whether all cards have come that will, and whether it is time to show them. */
function useChegada() {
  const emFoco = useIsFocused();
  const sessaoLida = useSessao() !== undefined;
  const [chegaram, setChegaram] = useState(false);
  const [cansou, setCansou] = useState(false);
  const aEspera = emFoco && sessaoLida && !chegaram;
  useEffect(() => {
    if (!aEspera) return;
    const paciencia = setTimeout(() => setCansou(true), PACIENCIA_MS);
    const parar = aoFimDasPrimeirasCargas(() => setChegaram(true));
    return () => {
      clearTimeout(paciencia);
      parar();
    };
  }, [aEspera]);
  return { chegaram, aVista: chegaram || cansou };
}

/** What changes later than this after a press has come by itself. */
const DO_TOQUE_MS = 1000;
/** The browser's ring around a card that has the focus. */
const ARO = 4;
const CARTOES = { position: 'absolute', top: ARO, left: ARO, right: ARO } as const;
// Only the browser knows `visibility`.
const POR_MOSTRAR = { opacity: 0, visibility: 'hidden' } as ViewStyle;

interface Props {
  /** Under this name the height is kept until the next opening. */
  nome: string;
  /** What the server may add above the rest; each card is followed by `gap`. */
  cartoes: ReactNode;
  gap?: number;
  /** What stands below, and would move. */
  children: ReactNode;
}

/**
 * Cards that come late, above what doesn't. They are drawn in one go, once the screen's first loads have ended; until
 * then they have the room that they took last time. Cards are measured before they get more room or less, so that
 * nothing takes a press from the very frame on that moves it.
 */
export function Tardios({ nome, cartoes, gap = 12, children }: Props) {
  const { chegaram, aVista } = useChegada();
  const { guardada, guardar } = useAlturaGuardada(nome);
  const [{ altura, porSi }, setMedida] = useState({ altura: 0, porSi: 0 });
  const tocados = useRef(0);

  const lembrar = useEffectEvent(guardar);
  useEffect(() => {
    if (chegaram) lembrar(porSi);
  }, [chegaram, porSi]);

  const verToque = () => {
    tocados.current = Date.now();
    return false;
  };
  const medir = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Whoever opens or pages a card expects it to change, and may press it again at once.
    const doToque = aVista && Date.now() - tocados.current < DO_TOQUE_MS;
    setMedida((antes) => ({ altura: layout.height, porSi: doToque ? antes.porSi : layout.height }));
  };
  const espaco = (precisam: number) => (chegaram ? precisam : Math.max(aVista ? precisam : 0, guardada));

  return (
    <View>
      <View style={{ height: espaco(altura) + ARO, margin: -ARO, marginBottom: 0, overflow: 'hidden' }}>
        <Pilha
          gap={gap}
          aria-hidden={!aVista}
          onLayout={medir}
          onStartShouldSetResponderCapture={verToque}
          style={[CARTOES, !aVista && POR_MOSTRAR]}
        >
          {cartoes}
          <View />
        </Pilha>
      </View>
      {children}
      <ResguardoAoMudar de={[aVista ? porSi : guardada, espaco(porSi)].join()} />
    </View>
  );
}
