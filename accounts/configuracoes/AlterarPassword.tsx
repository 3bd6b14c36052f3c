import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { apiChangePassword } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useSessao } from '@/shell/sessao';
import { appAlert, Input, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { RowCard } from './Linha';

const MINIMO = 6;

/** Changes the password: a row that opens into its form. */
export function AlterarPassword() {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  return aberto ? (
    <Formulario fechar={() => setAberto(false)} />
  ) : (
    <RowCard icon="lock" title={t('configuracoes.changePassword')} tom="muted" abre onPress={() => setAberto(true)} />
  );
}

function Formulario({ fechar }: { fechar: () => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const auth = useSessao();
  const [atual, setAtual] = useState('');
  const [nova, setNova] = useState('');
  const [erro, setErro] = useState<string | null>(null);
  const [aGuardar, setAGuardar] = useState(false);

  const guardar = async () => {
    if (!auth || aGuardar) return;
    if (!atual || nova.length < MINIMO) return setErro(t('configuracoes.passwordTooShort'));
    setAGuardar(true);
    setErro(null);
    const falha = await apiChangePassword(auth.token, atual, nova).then(
      () => null,
      (e: Error) => e.message || t('configuracoes.passwordChangeFail'),
    );
    setAGuardar(false);
    if (falha) return setErro(falha);
    fechar();
    appAlert(t('common.done'), t('configuracoes.passwordChanged'));
  };

  return (
    <View style={[estilos.cartao, { backgroundColor: cores.cartao, borderColor: tokens.line }]}>
      <Input
        secureTextEntry
        autoComplete="current-password"
        value={atual}
        onChangeText={setAtual}
        placeholder={t('configuracoes.currentPassword')}
      />
      <Input
        secureTextEntry
        autoComplete="new-password"
        value={nova}
        onChangeText={setNova}
        placeholder={t('configuracoes.newPassword')}
      />
      {erro && (
        <Text role="alert" style={{ fontSize: 12.5, color: tokens.danger }}>
          {erro}
        </Text>
      )}
      <View style={{ flexDirection: 'row', gap: 10 }}>
        {aGuardar ? (
          <View style={[estilos.metade, estilos.espera, { backgroundColor: tokens.accent }]}>
            <ActivityIndicator color={tokens.onAccent} />
          </View>
        ) : (
          <View style={estilos.metade}>
            <PrimaryButton label={t('common.save')} onPress={guardar} />
          </View>
        )}
        <View style={estilos.metade}>
          <SecondaryButton label={t('common.cancel')} onPress={fechar} />
        </View>
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  cartao: { gap: 10, padding: 14, borderRadius: 14, borderWidth: StyleSheet.hairlineWidth },
  metade: { flex: 1 },
  espera: { borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
