import { useState } from 'react';
import type { NovaContaAdmin } from '@/data/api';
import { apiAdminCreateUser } from '@/data/api/administracao';
import { TAMANHO_DA_PALAVRA_PASSE } from '@/data/api/maximos';
import { useI18n } from '@/shell/i18n';
import { appAlert, Campo, Cartao, Escolha, Ligacao, Pilha, PrimaryButton } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { rotuloDoTipo, TIPOS_DE_CONTA } from './tiposDeConta';
import type { Decisao } from './useDecisao';

const EM_BRANCO: NovaContaAdmin = { nome: '', email: '', password: '', tipo: 'treinador' };

/** The form for a new account, behind its link. Closed, it keeps what was typed; once the account is there, nothing. */
export function NovaConta({ decisao }: { decisao: Decisao }) {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  const [nova, setNova] = useState(EM_BRANCO);
  const mudar = (campos: Partial<NovaContaAdmin>) => setNova((antes) => ({ ...antes, ...campos }));

  const criar = () => {
    const conta = { ...nova, nome: nova.nome.trim(), email: nova.email.trim().toLowerCase() };
    if (!conta.nome || !conta.email || conta.password.length < TAMANHO_DA_PALAVRA_PASSE.min) {
      return appAlert(t('adminContas.faltamDadosTitle'), t('adminContas.faltamDadosBody'));
    }
    void decisao.fazer(async (token) => {
      await apiAdminCreateUser(token, conta);
      setAberto(false);
      setNova(EM_BRANCO);
    });
  };

  return (
    <Pilha gap={12}>
      <Ligacao
        label={t(aberto ? 'common.close' : 'adminContas.criarConta')}
        onPress={() => setAberto(!aberto)}
        style={{ alignSelf: 'flex-start' }}
      />
      {aberto && (
        <Cartao cor="accent" gap={12}>
          <Campo label={t('adminContas.nome')} value={nova.nome} onChangeText={(nome) => mudar({ nome })} />
          <Campo
            label={t('adminContas.email')}
            autoCapitalize="none"
            autoCorrect={false}
            inputMode="email"
            value={nova.email}
            onChangeText={(email) => mudar({ email })}
          />
          <Campo
            label={t('adminContas.passLabel')}
            secureTextEntry
            autoComplete="new-password"
            value={nova.password}
            onChangeText={(password) => mudar({ password })}
          />
          <Escolha
            legenda
            label={t('adminContas.tipo')}
            opcoes={TIPOS_DE_CONTA.map((value) => ({ value, label: rotuloDoTipo(value, t) }))}
            value={nova.tipo}
            onChange={(tipo) => mudar({ tipo })}
          />
          <PrimaryButton
            label={t(decisao.aFazer ? 'adminContas.aCriar' : 'adminContas.criarBtn')}
            disabled={decisao.aFazer}
            onPress={criar}
          />
        </Cartao>
      )}
      <Resguardo key={String(aberto)} />
    </Pilha>
  );
}
