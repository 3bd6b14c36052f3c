import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { aoAparecer, aoPousar } from '@/platform/instantes';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Mensagem, Text } from '@/ui';
import { CORES_INICIAIS, lowContrast, tintaSobre } from '../multi/cores';
import { SEM_GESTOS } from '../solo/Palco';
import { avisoDoFlash } from './avisoDoFlash';
import type { MotorDoFlash } from './motorDoFlash';
import type { EstadoDoFlash, Luz } from './tipos';

interface Props {
  estado: EstadoDoFlash;
  apareceu: MotorDoFlash['apareceu'];
  aoTocar: (instante: number) => void;
}

const BASE_CLARA = '#EAE7DD';

/** The colours are the coach's choice, and a text may vanish on them. */
const legivel = (tinta: string, fundo: string) => (lowContrast(tinta, fundo) ? tintaSobre(fundo) : tinta);

/** A target in play: the whole screen is the pad. */
export function Alvo({ estado, apareceu, aoTocar }: Props) {
  const { tokens, theme } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { luz } = estado;
  const { baseColor, targetColor } = estado.sala?.params ?? {};
  const apagado = baseColor ?? (theme === 'light' ? BASE_CLARA : tokens.surface);
  const fundo = luz ? (targetColor ?? CORES_INICIAIS.targetColor) : apagado;
  const aviso = avisoDoFlash(estado);
  return (
    <View
      {...aoPousar(({ instante }) => aoTocar(instante))}
      role="button"
      testID="alvo"
      style={[estilos.pad, SEM_GESTOS, { backgroundColor: fundo }]}
    >
      {luz ? (
        // The key makes a new element for each light: the browser reports an element's first frame only once.
        <Toca key={luz.vez} luz={luz} tinta={legivel('#06210F', fundo)} apareceu={apareceu} />
      ) : (
        <Text peso={800} style={[estilos.palavra, { color: legivel(tokens.textMuted, fundo) }]}>
          …
        </Text>
      )}
      <Mensagem
        texto={aviso}
        letra="miudo"
        centro
        style={[estilos.aviso, { bottom: bottom + 24, color: legivel('#EF4444', fundo) }]}
      />
    </View>
  );
}

function Toca({ luz, tinta, apareceu }: { luz: Luz; tinta: string; apareceu: Props['apareceu'] }) {
  const { t } = useI18n();
  const texto = useRef<ComponentRef<typeof Text>>(null);
  useLayoutEffect(() => {
    // There is no clean-up on purpose: a quick tap removes the word before its first frame is reported, and the
    // measurement still waits for that report.
    aoAparecer(texto.current, (instante) => apareceu(luz, instante));
  }, [luz, apareceu]);
  return (
    <Text ref={texto} peso={800} style={[estilos.palavra, { color: tinta }]}>
      {t('drillFlash.toca')}
    </Text>
  );
}

const estilos = StyleSheet.create({
  pad: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  palavra: { fontSize: 42, pointerEvents: 'none' },
  aviso: { position: 'absolute', left: 18, right: 18, pointerEvents: 'none' },
});
