import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Input, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Caixa } from '../home/Caixa';
import type { CamposDaConta, PerfilDaConta } from './estado';

/** The personal details to read. */
export function DadosDaConta({ user }: { user?: User }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const linhas = [
    [t('perfilTreinador.nome'), user?.nome],
    [t('perfilTreinador.email'), user?.email],
    [t('perfilTreinador.telefone'), user?.telefone],
    [t('perfilTreinador.clubeContexto'), user?.clube],
  ] as const;
  return (
    <Caixa style={{ gap: 14 }}>
      {linhas.map(([label, valor]) => (
        <View key={label} style={{ gap: 2 }}>
          <Text style={{ fontSize: 11, color: tokens.textMuted }}>{label}</Text>
          <Text style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>{valor || '—'}</Text>
        </View>
      ))}
    </Caixa>
  );
}

interface Props {
  perfil: PerfilDaConta;
  campos: CamposDaConta;
}

/** The same to change, but for the e-mail. */
export function EditarDados({ perfil: { escrever, guardar, desistir, ocupado }, campos }: Props) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  return (
    <View style={{ gap: 10 }}>
      <Input
        placeholder={t('perfilTreinador.nome')}
        value={campos.nome}
        onChangeText={(nome) => escrever({ nome })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Input
        placeholder={t('perfilTreinador.telefone')}
        value={campos.telefone}
        onChangeText={(telefone) => escrever({ telefone })}
        autoComplete="tel"
        inputMode="tel"
      />
      <Input
        placeholder={t('perfilTreinador.clubeContexto')}
        value={campos.clube}
        onChangeText={(clube) => escrever({ clube })}
        autoCapitalize="words"
      />
      <Text style={{ fontSize: 12, lineHeight: 18, fontStyle: 'italic', color: tokens.textMuted }}>
        {t('perfilTreinador.emailHint')}
      </Text>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        {ocupado ? (
          <View style={[estilos.espera, { backgroundColor: tokens.accent }]}>
            <ActivityIndicator color={tokens.onAccent} />
          </View>
        ) : (
          <View style={{ flex: 1 }}>
            <PrimaryButton label={t('common.save')} onPress={() => guardar(campos)} />
          </View>
        )}
        <View style={{ flex: 1 }}>
          <SecondaryButton label={t('common.cancel')} onPress={desistir} disabled={ocupado} />
        </View>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  espera: { flex: 1, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
