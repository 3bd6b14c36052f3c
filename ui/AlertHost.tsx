import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Keyboard, StyleSheet, type View } from 'react-native';
import { aoVoltar } from '@/platform/voltar';
import { type Alerta, type BotaoDeAlerta, receberAlertas } from '@/shell/alerta';
import { MOTOR, useSemMovimento } from './animacao';
import { CartaoDeAlerta } from './CartaoDeAlerta';
import { useCobrirEcras } from './cobertura';
import { falar } from './falar';
import { Resguardo } from './Resguardo';

const ESBATER_MS = 150;

interface Estado {
  alerta: Alerta | null;
  aberto: boolean;
}
const SEM_ALERTA: Estado = { alerta: null, aberto: false };
const fechar = (atual: Estado): Estado => ({ ...atual, aberto: false });

/**
 * Draws the app's alerts above the screens. Inside the tree instead of in a window of its own, so that the lock and
 * the splash stay above them.
 */
export function AlertHost() {
  // While an alert fades out it is still there to be seen, but no longer to be pressed.
  const [{ alerta, aberto }, mudar] = useState(SEM_ALERTA);
  const [respostas, setRespostas] = useState(0);
  const [opacidade] = useState(() => new Animated.Value(0));
  const janela = useRef<View>(null);
  const parado = useSemMovimento();
  useCobrirEcras(aberto);

  useEffect(() => receberAlertas((novo) => mudar({ alerta: novo, aberto: true })), []);

  useEffect(() => {
    const animacao = Animated.timing(opacidade, {
      toValue: aberto ? 1 : 0,
      duration: parado ? 0 : ESBATER_MS,
      ...MOTOR,
    });
    // When the fade ends the next alert may already be open, and stays.
    animacao.start(({ finished }) => {
      if (finished) mudar((atual) => (atual.aberto ? atual : SEM_ALERTA));
    });
    return () => animacao.stop();
  }, [aberto, opacidade, parado]);

  useEffect(() => {
    if (!alerta) return;
    falar(alerta.title, alerta.message);
    // A screen reader in the browser reads a dialog when the keyboard goes there; the phone's could cover the buttons.
    if (process.env.EXPO_OS === 'web') janela.current?.focus();
    else Keyboard.dismiss();
  }, [alerta]);

  // Back closes it and runs nothing, not even "cancel".
  useLayoutEffect(() => {
    if (!aberto) return;
    return aoVoltar(() => {
      mudar(fechar);
      return true;
    });
  }, [aberto]);

  // An action may open the next alert, so the dialog closes first.
  const escolher = (botao: BotaoDeAlerta) => {
    mudar(fechar);
    setRespostas((antes) => antes + 1);
    botao.onPress?.();
  };

  return (
    <>
      {alerta && (
        <Animated.View
          ref={janela}
          role="alertdialog"
          tabIndex={-1}
          aria-modal
          aria-label={alerta.title || alerta.message}
          aria-hidden={!aberto}
          style={[
            StyleSheet.absoluteFill,
            estilos.fundo,
            { opacity: opacidade, pointerEvents: aberto ? 'auto' : 'none' },
          ]}
        >
          <CartaoDeAlerta {...alerta} aoEscolher={escolher} />
        </Animated.View>
      )}
      {/* The second tap on an answer would fall on whatever the alert had covered. */}
      {!aberto && respostas > 0 && <Resguardo key={respostas} />}
    </>
  );
}

const estilos = StyleSheet.create({
  fundo: {
    padding: 32,
    outlineStyle: 'solid',
    outlineWidth: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
});
