import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Tipo } from '@/data/produto';
import type { User } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { type Chave, useI18n } from '@/shell/i18n';
import { type Navegar, useNavegar } from '@/shell/navegar';
import { sair } from '@/shell/sair';
import { useTheme } from '@/shell/tema';
import { appAlert, Badge, Icon, type IconName, Screen, Text, UserAvatar } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Toque } from '@/ui/Toque';

export function ContaMenu({ user }: { user: User }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const navegar = useNavegar();
  const { fazer: terminar, aFazer: aTerminar } = useAcaoLocal(sair);
  const perguntar = () =>
    appAlert(t('conta.terminarSessao'), t('conta.terminarBody'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('conta.terminar'), style: 'destructive', onPress: () => void terminar() },
    ]);

  return (
    <Screen>
      <Cabecalho onFechar={navegar.voltar} />
      <Cartao user={user} />
      <View style={{ gap: 10 }}>
        {linhas(user, navegar).map(({ icon, label, abrir }) => (
          <Linha key={label} icon={icon} label={t(`conta.${label}`)} onPress={abrir} />
        ))}
      </View>
      <Toque onPress={perguntar} disabled={aTerminar} aria-busy={aTerminar} style={estilos.sair}>
        {aTerminar ? (
          <ActivityIndicator size={18} color={tokens.danger} />
        ) : (
          <Icon name="logout" size={18} color={tokens.danger} />
        )}
        <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.danger }}>{t('conta.terminarSessao')}</Text>
      </Toque>
    </Screen>
  );
}

interface LinhaDoMenu {
  icon: IconName;
  label: 'meuPerfil' | 'configuracoes' | 'seguranca' | 'administracao';
  abrir: () => void;
}

function linhas({ tipo, is_admin }: User, { abrir }: Navegar): LinhaDoMenu[] {
  const perfil = tipo === 'atleta' ? 'perfil' : 'perfil-treinador';
  const todas: LinhaDoMenu[] = [
    { icon: 'user', label: 'meuPerfil', abrir: () => abrir(perfil) },
    { icon: 'settings', label: 'configuracoes', abrir: () => abrir('configuracoes') },
    { icon: 'shield', label: 'seguranca', abrir: () => abrir('seguranca') },
  ];
  return is_admin ? [...todas, { icon: 'shield', label: 'administracao', abrir: () => abrir('admin') }] : todas;
}

function Cabecalho({ onFechar }: { onFechar: () => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  return (
    <View style={estilos.cabecalho}>
      <Text role="heading" style={{ fontSize: 20, fontWeight: 800, color: tokens.text }}>
        {t('conta.titulo')}
      </Text>
      <Toque
        aria-label={t('common.close')}
        folga={8}
        onPress={onFechar}
        style={[estilos.fechar, { backgroundColor: cores.cartao, borderColor: cores.bordaVoltar }]}
      >
        <Icon name="x" size={18} color={tokens.accent} />
      </Toque>
    </View>
  );
}

const EMBLEMAS: Partial<Record<Tipo, Extract<Chave, `conta.badge${string}`>>> = {
  treinador: 'conta.badgeTreinador',
  atleta: 'conta.badgeAtleta',
  encarregado: 'conta.badgeEncarregado',
  fisio: 'conta.badgeFisio',
};

function Cartao({ user }: { user: User }) {
  const { t } = useI18n();
  const emblema = EMBLEMAS[user.tipo];
  const { tokens, cores } = useAspeto();
  return (
    <View style={[estilos.cartao, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
      <UserAvatar initial={user.nome} size={48} dourado />
      <View style={{ flex: 1, gap: 3 }}>
        <Text style={{ fontSize: 16, fontWeight: 700, color: tokens.text }}>{user.nome}</Text>
        <Text style={{ fontSize: 12, color: tokens.textMuted, marginBottom: 4 }}>{user.email}</Text>
        <Badge label={emblema ? t(emblema) : t(`dados.perfil_${user.perfil}`).toUpperCase()} />
      </View>
    </View>
  );
}

function Linha({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { tokens, cores } = useAspeto();
  return (
    <Toque onPress={onPress} style={[estilos.linha, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
      <Icon name={icon} size={19} color={tokens.accent} />
      <Text style={{ flex: 1, fontSize: 14, fontWeight: 600, color: tokens.text }}>{label}</Text>
      <Icon name="chevron-right" size={16} color={cores.apagado} />
    </Toque>
  );
}

const estilos = StyleSheet.create({
  cabecalho: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 18 },
  fechar: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
  },
  cartao: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 16,
    marginBottom: 16,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
  },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 13,
    paddingVertical: 15,
    paddingHorizontal: 16,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
  },
  sair: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 9,
    marginTop: 22,
    paddingVertical: 14,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    backgroundColor: 'rgba(176,82,76,0.08)',
    borderColor: 'rgba(176,82,76,0.3)',
  },
});
