import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useAspeto } from './aspeto';
import { PrimaryButton } from './botoes';
import type { Cor } from './cor';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

interface Props<T> {
  carga: Pick<Carga<T>, 'estado' | 'dados' | 'erro' | 'recarregar'>;
  /** What stands there without an account: a text, or something else. */
  semSessao?: ReactNode;
  /** What stands there after a failure: a text in place of the failure's own, or something in place of it all. */
  erro?: ReactNode;
  /** What stands there while it loads, in place of the spinner. */
  espera?: ReactNode;
  children: (dados: T) => ReactNode;
}

/** Shows a load. Data that are known stay, also while they load again and after a reload that failed. */
export function Carregado<T>({ carga, semSessao, erro, espera = <Espera />, children }: Props<T>) {
  const { t } = useI18n();
  if (carga.dados !== undefined) return children(carga.dados);
  if (carga.estado === 'semSessao') {
    const dito = semSessao ?? t('common.semSessao');
    return typeof dito === 'string' ? <Aviso texto={dito} /> : dito;
  }
  if (carga.estado !== 'erro') return espera;
  const falha = erro ?? (carga.erro || t('common.actionFailed'));
  if (typeof falha !== 'string') return falha;
  return <Aviso role="alert" texto={falha} botao={{ label: t('common.retry'), onPress: carga.recarregar }} />;
}

interface EsperaProps {
  /** Small and without room around it, inside a row or a button. */
  pequena?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Stands where something will be. */
export function Espera({ pequena, style }: EsperaProps) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('common.loading')}
      style={[{ alignItems: 'center', justifyContent: 'center' }, !pequena && { paddingVertical: 60 }, style]}
    >
      <ActivityIndicator aria-hidden size={pequena ? 'small' : 'large'} color={tokens.accent} />
    </View>
  );
}

interface AvisoProps {
  texto: string;
  title?: string;
  icon?: IconName;
  botao?: { label: string; onPress: () => void };
  role?: 'alert';
  style?: StyleProp<ViewStyle>;
}

/** Says why there is nothing to show, and what can be done about it. */
export function Aviso({ texto, title, icon, botao, role, style }: AvisoProps) {
  const { tokens } = useAspeto();
  return (
    <View role={role} style={[{ alignItems: 'center', gap: 8, paddingVertical: 28 }, style]}>
      {icon && <Icon name={icon} size={30} color={tokens.textMuted} />}
      {!!title && (
        <Text role="heading" letra="titulo" centro>
          {title}
        </Text>
      )}
      <Text letra="nota" centro>
        {texto}
      </Text>
      {botao && (
        <PrimaryButton block={false} label={botao.label} onPress={() => botao.onPress()} style={{ marginTop: 12 }} />
      )}
    </View>
  );
}

/** How an action or a reload ended, in a line of the screen; nothing without a text. */
export function Mensagem({
  texto,
  cor = 'danger',
  centro,
}: {
  texto: string | null | undefined;
  cor?: Cor;
  centro?: boolean;
}) {
  if (!texto) return null;
  return (
    <Text role="alert" letra="nota" cor={cor} centro={centro}>
      {texto}
    </Text>
  );
}
