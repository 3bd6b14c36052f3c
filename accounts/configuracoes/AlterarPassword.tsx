import { useState } from 'react';
import { apiChangePassword } from '@/data/api';
import { TAMANHO_DA_PALAVRA_PASSE } from '@/data/api/maximos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, Fila, Input, Linha, Mensagem, Pilha, PrimaryButton, SecondaryButton } from '@/ui';

/** Changes the password: a row that opens into its form. */
export function AlterarPassword() {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  if (aberto) return <Formulario fechar={() => setAberto(false)} />;
  return (
    <Linha abre icon="lock" cor="textMuted" title={t('configuracoes.changePassword')} onPress={() => setAberto(true)} />
  );
}

function Formulario({ fechar }: { fechar: () => void }) {
  const { t } = useI18n();
  const [atual, setAtual] = useState('');
  const [nova, setNova] = useState('');
  const guardar = useAcao(
    async ({ token }) => {
      if (!atual || nova.length < TAMANHO_DA_PALAVRA_PASSE.min) throw new Error(t('configuracoes.passwordTooShort'));
      await apiChangePassword(token, atual, nova);
      fechar();
      appAlert(t('common.done'), t('configuracoes.passwordChanged'));
    },
    { emLinha: true, semMensagem: t('configuracoes.passwordChangeFail'), semLogin: false },
  );

  return (
    <Cartao gap={10}>
      <Input
        secureTextEntry
        autoComplete="current-password"
        placeholder={t('configuracoes.currentPassword')}
        value={atual}
        onChangeText={setAtual}
      />
      <Input
        secureTextEntry
        autoComplete="new-password"
        placeholder={t('configuracoes.newPassword')}
        value={nova}
        onChangeText={setNova}
      />
      <Mensagem texto={guardar.erro} />
      <Fila gap={10}>
        <Pilha style={{ flex: 1 }}>
          <PrimaryButton label={t('common.save')} aFazer={guardar.aFazer} onPress={guardar.fazer} />
        </Pilha>
        <Pilha style={{ flex: 1 }}>
          <SecondaryButton label={t('common.cancel')} onPress={fechar} />
        </Pilha>
      </Fila>
    </Cartao>
  );
}
