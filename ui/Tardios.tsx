import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LayoutRectangle, View, type ViewStyle } from 'react-native';
import { getSettings, setSetting } from '@/data/store';
import { aoFimDasPrimeirasCargas, useCarregarLocal } from '@/shell/carregar';
import { useLogin } from '@/shell/login';
import { Pilha } from './arrumacao';
import { ResguardoAoMudar } from './Resguardo';
import { useDepoisDoPrimeiroFrame } from './Resto';

const CHAVE = 'altura:';

/** The heights of the cards, by their names. */
type Alturas = Record<string, number>;

/** All heights are read at once, so that a piece that is drawn later has its own from its first frame on. */
function useAlturasGuardadas(nome: string) {
  const { dados, substituir } = useCarregarLocal(['alturas'], () => getSettings(CHAVE));
  const guardadas: Alturas = JSON.parse(dados?.[nome] || '{}');
  const guardar = (alturas: Alturas) => {
    const texto = JSON.stringify(alturas);
    if (!dados || texto === dados[nome]) return;
    void substituir((antes) => ({ ...antes, [nome]: texto }));
    setSetting(CHAVE + nome, texto).catch(() => {}); // When this fails, the next opening moves once.
  };
  return { guardadas, guardar };
}

const PACIENCIA_MS = 5000;

/** Whether all cards have come that will, and whether it is time to show them. They begin to load once they are drawn. */
function useChegada(desenhados: boolean) {
  const emFoco = useIsFocused();
  const loginLido = useLogin() !== undefined;
  const [chegaram, setChegaram] = useState(false);
  const [cansou, setCansou] = useState(false);
  const aEspera = desenhados && emFoco && loginLido && !chegaram;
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
  /** Under this name the heights are kept until the next opening. */
  nome: string;
  /** What the server may add above the rest, each under a name of its own; a card is followed by `gap`. */
  cartoes: Record<string, ReactNode>;
  gap?: number;
  /** What stands below, and would move. */
  children: ReactNode;
}

/**
 * Cards that come late, above what doesn't. They are drawn in one go, once the screen's first loads have ended; until
 * then each has the room that it took last time, so that one that comes after the others moves none of them. Cards are
 * measured before they get more room or less, so that nothing takes a press from the very frame on that moves it.
 */
export function Tardios({ nome, cartoes, gap = 12, children }: Props) {
  const desenhados = useDepoisDoPrimeiroFrame();
  const { chegaram, aVista } = useChegada(desenhados);
  const { guardadas, guardar } = useAlturasGuardadas(nome);
  const [{ alturas, porSi }, setMedidas] = useState<{ alturas: Alturas; porSi: Alturas }>({ alturas: {}, porSi: {} });
  const tocados = useRef(0);

  const lembrar = useEffectEvent(guardar);
  useEffect(() => {
    if (chegaram) lembrar(porSi);
  }, [chegaram, porSi]);

  const verToque = () => {
    tocados.current = Date.now();
    return false;
  };
  const medir = (cartao: string, { width, height: altura }: LayoutRectangle) => {
    // In the browser a screen that lies below another one measures nothing.
    if (!width) return;
    // Whoever opens or pages a card expects it to change, and may press it again at once.
    const doToque = aVista && Date.now() - tocados.current < DO_TOQUE_MS;
    setMedidas((antes) => {
      // An unchanged height draws nothing anew: most cards have nothing to show, and stay at 0.
      if ([antes.alturas, antes.porSi].every((medidas) => (medidas[cartao] ?? 0) === altura)) return antes;
      return {
        alturas: { ...antes.alturas, [cartao]: altura },
        porSi: doToque ? antes.porSi : { ...antes.porSi, [cartao]: altura },
      };
    });
  };
  const nomes = Object.keys(cartoes);
  const espaco = (cartao: string, medidas: Alturas) => {
    const precisa = medidas[cartao] ?? 0;
    return chegaram ? precisa : Math.max(aVista ? precisa : 0, guardadas[cartao] ?? 0);
  };

  return (
    <View>
      {nomes.map((cartao) => (
        <View
          key={cartao}
          style={{ height: espaco(cartao, alturas) + ARO, margin: -ARO, marginBottom: 0, overflow: 'hidden' }}
        >
          <Pilha
            gap={gap}
            aria-hidden={!aVista}
            onLayout={({ nativeEvent }) => medir(cartao, nativeEvent.layout)}
            onStartShouldSetResponderCapture={verToque}
            style={[CARTOES, !aVista && POR_MOSTRAR]}
          >
            {desenhados && cartoes[cartao]}
            <View />
          </Pilha>
        </View>
      ))}
      {children}
      <ResguardoAoMudar de={nomes.map((cartao) => espaco(cartao, porSi)).join()} />
    </View>
  );
}
