import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useAspeto } from './aspeto';
import { PrimaryButton } from './botoes';
import { useFalar } from './falar';
import { Icon, type IconName } from './Icon';
import { Ligacao } from './Ligacao';
import { Text } from './Text';

interface Props<T> {
  carga: Pick<Carga<T>, 'estado' | 'dados' | 'erro' | 'recusada' | 'recarregar'>;
  /** What somebody without an account reads there. */
  semLogin?: string;
  /** In place of a failure's own text. */
  erro?: string;
  /** In place of the server's message, where it refuses or no longer has it. */
  recusa?: string;
  /** What stands there while it loads, in place of the spinner. */
  espera?: ReactNode;
  children: (dados: T) => ReactNode;
}

/** Shows a load. Data that are known stay, also while they load again and after a reload that failed. */
export function Carregado<T>({ carga, semLogin, erro, recusa, espera, children }: Props<T>) {
  const { t } = useI18n();
  if (carga.dados !== undefined) return children(carga.dados);
  if (carga.estado === 'semLogin') return <SemLogin texto={semLogin} />;
  if (carga.estado !== 'erro') return espera === undefined ? <Espera /> : espera;
  const falha = (carga.recusada ? recusa : erro) || carga.erro || t('common.actionFailed');
  // After a refusal a repeat helps only once somebody else has done something, so its button is a mere text.
  const repetir = { label: t('common.retry'), onPress: carga.recarregar, discreto: carga.recusada };
  return <Aviso tipo="falha" texto={falha} botao={repetir} />;
}

interface EsperaProps {
  /** Small and without room around it, inside a row or a button. */
  pequena?: boolean;
  style?: StyleProp<ViewStyle>;
}

const CALMA_MS = 250;

/** Stands where something will be. It keeps its room from the start, and shows only once that takes a while. */
export function Espera({ pequena, style }: EsperaProps) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const [demora, setDemora] = useState(false);
  useEffect(() => {
    const calma = setTimeout(() => setDemora(true), CALMA_MS);
    return () => clearTimeout(calma);
  }, []);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('common.loading')}
      style={[{ alignItems: 'center', justifyContent: 'center' }, !pequena && { paddingVertical: 60 }, style]}
    >
      <ActivityIndicator aria-hidden animating={demora} size={pequena ? 'small' : 'large'} color={tokens.accent} />
    </View>
  );
}

const ICONES = { vazio: 'inbox', falha: 'alert-triangle', semLogin: 'user' } as const satisfies Record<
  string,
  IconName
>;

interface AvisoProps {
  /** Why there is nothing. */
  tipo?: keyof typeof ICONES;
  texto: string;
  title?: string;
  /** Replaces the icon of its `tipo`. */
  icon?: IconName;
  botao?: {
    label: string;
    onPress: () => void;
    /** Draws the button as a mere text. */
    discreto?: boolean;
  };
  style?: StyleProp<ViewStyle>;
}

/**
 * Says why there is nothing to show, and what can be done about it. Where the room below is free, it stands in the upper
 * third of that.
 */
export function Aviso({ tipo = 'vazio', texto, title, icon = ICONES[tipo], botao, style }: AvisoProps) {
  const falhou = tipo === 'falha';
  useFalar(falhou ? [title, texto].filter(Boolean).join('\n') : null);
  return (
    <View
      role={falhou ? 'alert' : undefined}
      collapsable={!falhou}
      style={[{ flexGrow: 1, alignItems: 'center', gap: 8, paddingVertical: 20 }, style]}
    >
      <View style={{ flexGrow: 1 }} />
      <Icon name={icon} size={30} cor="textMuted" />
      {!!title && (
        <Text role="heading" letra="titulo" centro>
          {title}
        </Text>
      )}
      <Text letra="nota" centro>
        {texto}
      </Text>
      {botao?.discreto && (
        <Ligacao centro cor="textMuted" label={botao.label} onPress={() => botao.onPress()} style={{ marginTop: 4 }} />
      )}
      {botao && !botao.discreto && (
        <PrimaryButton block={false} label={botao.label} onPress={() => botao.onPress()} style={{ marginTop: 12 }} />
      )}
      <View style={{ flexGrow: 4 }} />
    </View>
  );
}

/** Stands in place of what needs an account. */
export function SemLogin({ texto }: { texto?: string }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const entrar = { label: t('common.goAccount'), onPress: () => abrir('conta') };
  return <Aviso tipo="semLogin" texto={texto || t('common.semLogin')} botao={entrar} />;
}

interface MensagemProps extends Omit<ComponentProps<typeof Text>, 'children' | 'role' | 'aria-live'> {
  texto: string | null | undefined;
  /** The browser's screen reader interrupts itself for an alert. */
  role?: 'alert' | 'status';
}

/** How an action or a reload ended, in a line of the screen, and said aloud; nothing without a text. */
export function Mensagem({ texto, role = 'alert', ...resto }: MensagemProps) {
  useFalar(texto);
  if (!texto) return null;
  return (
    <Text role={role} letra="nota" cor="danger" {...resto}>
      {texto}
    </Text>
  );
}
