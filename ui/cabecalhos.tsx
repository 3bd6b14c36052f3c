/*
 * Draws the top row of a screen: one with a way back and a title, the other with the brand and the
 * user's avatar. The way back first lets an open form ask before anything is left, and only then
 * moves the router.
 */
import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { perguntarAoSair } from '@/shell/useSairDoFormulario';
import { BrandMark } from './BrandMark';
import { BotaoDeIcone } from './Ligacao';
import { Text } from './Text';
import { Toque } from './Toque';
import { UserAvatar } from './UserAvatar';

interface BackHeaderProps {
  title: string;
  subtitle?: string;
  onBack?: () => void;
  /** A picture before the title. */
  inicio?: ReactNode;
}

/** The first row of a screen that was opened from another one. */
export function BackHeader({ title, subtitle, onBack, inicio }: BackHeaderProps) {
  const { t } = useI18n();
  // A truthy answer from `perguntarAoSair` ends it there, and the router stays where it is.
  const router = useRouter();
  // A screen opened by its address has nothing below it.
  const voltar = () => perguntarAoSair() || (router.canGoBack() ? router.back() : router.replace('/'));
  // An `onBack` replaces `voltar` whole, the question on leaving included, so a caller that passes
  // one must ask for itself.
  return (
    <View style={estilos.voltar}>
      <BotaoDeIcone caixa icon="arrow-left" cor="accent" label={t('common.back')} onPress={onBack ?? voltar} />
      {inicio}
      <View style={{ flex: 1 }}>
        <Text role="heading" style={estilos.titulo}>
          {title}
        </Text>
        {!!subtitle && <Text letra="detalhe">{subtitle}</Text>}
      </View>
    </View>
  );
}

/** The first row of a home. */
export function BrandHeader({ initial, onAvatarPress }: { initial: string; onAvatarPress?: () => void }) {
  const { t } = useI18n();
  // Without `onAvatarPress` it stands bare, and no button is announced that does nothing. With it,
  // the 8 on each side make the touch area 56 wide.
  const avatar = <UserAvatar initial={initial} size={40} />;
  return (
    <View style={estilos.marca}>
      <BrandMark size={42} />
      {onAvatarPress ? (
        <Toque aria-label={t('home.foraConta')} folga={8} onPress={onAvatarPress}>
          {avatar}
        </Toque>
      ) : (
        avatar
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  voltar: { flexDirection: 'row', alignItems: 'center', gap: 13, marginBottom: 16 },
  titulo: { fontSize: 17, fontWeight: 800 },
  marca: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 18 },
});
