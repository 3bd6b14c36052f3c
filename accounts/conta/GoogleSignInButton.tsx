/*
 * Draws the Google button and turns a press into an id token for the parent. The outer component
 * decides whether there is a client id to work with, and the inner one sets Google up and runs the
 * sign-in. A token goes up through `onIdToken`, and the request to the service starts there, not
 * here. While the sign-in runs, a spinner takes the place of the mark and label.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { EXTRA } from '@/data/produto';
import { configurarGoogle, entrarNoGoogle } from '@/platform/google';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { appAlert, Espera, Fila, Text, Toque } from '@/ui';

interface Props {
  onIdToken: (idToken: string) => void;
  disabled: boolean;
}

/** The button keeps the look of Google's own, so it is none of the kit's. */
const FORMA = {
  alignItems: 'center',
  justifyContent: 'center',
  minHeight: 46,
  borderRadius: 11,
  borderWidth: StyleSheet.hairlineWidth,
} as const;

/** Only in builds that have a Google client id. */
export function GoogleSignInButton(props: Props) {
  const clientId = EXTRA.googleWebClientId;
  // The check sits outside `Botao` so that its hooks run only with a usable id. A missing,
  // non-string or empty id renders nothing.
  return typeof clientId === 'string' && clientId ? <Botao {...props} clientId={clientId} /> : null;
}

function Botao({ onIdToken, disabled, clientId }: Props & { clientId: string }) {
  const { t } = useI18n();
  const { tokens, theme } = useTheme();
  useEffect(() => configurarGoogle(clientId), [clientId]);

  const entrar = useAcaoLocal(
    async () => {
      const resposta = await entrarNoGoogle();
      // Any outcome other than `entrou` ends quietly, without an alert. Only a sign-in that came
      // back without a token is reported below.
      if (resposta.tipo !== 'entrou') return;
      if (resposta.idToken) onIdToken(resposta.idToken);
      else appAlert(t('googleSignInButton.naoDeuTitle'), t('googleSignInButton.semTokenBody'));
    },
    { titulo: t('googleSignInButton.googleTitle'), semMensagem: t('googleSignInButton.erroEntrar') },
  );

  // The button stops for its own sign-in and for the parent's work, but `aria-busy` and the
  // spinner follow only its own.
  const parado = entrar.aFazer || disabled;
  const label = t('googleSignInButton.continuar');
  const backgroundColor = theme === 'light' ? '#FFFFFF' : 'rgba(255,255,255,0.06)';
  return (
    <Toque
      aria-label={label}
      aria-busy={entrar.aFazer}
      disabled={parado}
      onPress={entrar.fazer}
      style={[FORMA, { backgroundColor, borderColor: tokens.line }, parado && { opacity: 0.6 }]}
    >
      {entrar.aFazer ? (
        <Espera pequena />
      ) : (
        <Fila gap={10}>
          <Marca />
          <Text letra="forte">{label}</Text>
        </Fila>
      )}
    </Toque>
  );
}

/**
 * Each key is both the fill and the React key of its path, so a colour can appear only once. The
 * paths use a 24-unit box, drawn at 18, so one unit becomes 0.75.
 */
const MARCA = {
  '#4285F4':
    'M22.56 12.25c0-.78-.07-1.53-.2-2.25H12v4.26h5.92a5.06 5.06 0 0 1-2.2 3.32v2.77h3.57c2.08-1.92 3.27-4.74 3.27-8.1z',
  '#34A853':
    'M12 23c2.97 0 5.46-.98 7.28-2.66l-3.57-2.77c-.98.66-2.23 1.06-3.71 1.06-2.86 0-5.29-1.93-6.16-4.53H2.18v2.84A11 11 0 0 0 12 23z',
  '#FBBC05': 'M5.84 14.1a6.6 6.6 0 0 1 0-4.2V7.06H2.18a11 11 0 0 0 0 9.88z',
  '#EA4335': 'M12 5.38c1.62 0 3.06.56 4.21 1.64l3.15-3.15A11 11 0 0 0 2.18 7.06L5.84 9.9C6.71 7.31 9.14 5.38 12 5.38z',
};

function Marca() {
  return (
    <Svg width={18} height={18} viewBox="0 0 24 24" aria-hidden>
      {Object.entries(MARCA).map(([cor, d]) => (
        <Path key={cor} d={d} fill={cor} />
      ))}
    </Svg>
  );
}
