import { useState } from 'react';
import { PRODUTO } from '@/data/produto';
import { useI18n } from '@/shell/i18n';
import { BackHeader, BotaoDeIcone, Escolha, Fila, Input, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { EscolhaDoPerfil } from './EscolhaDoPerfil';
import { GoogleSignInButton } from './GoogleSignInButton';
import type { Entrada } from './useEntrada';

/**
 * Whether the hint about a coach's account and an athlete's shows: elsewhere it would send people to one that isn't
 * offered.
 */
const TEM_AMBAS = (['treinador_gr', 'atleta'] as const).every((perfil) => PRODUTO.registoNaApp.includes(perfil));

/** Signing in and signing up share their fields, so that changing the tab loses nothing. */
export function Formulario({ entrada }: { entrada: Entrada }) {
  const { t } = useI18n();
  const { campos, mudar, aFazer, autenticar, comGoogle } = entrada;
  const registo = campos.aba === 'registo';
  return (
    <Screen>
      <BackHeader title={t('conta.titulo')} />
      <Pilha gap={12}>
        <Escolha
          forma="abas"
          label={t('conta.titulo')}
          opcoes={[
            { value: 'login', label: t('conta.iniciarLogin') },
            { value: 'registo', label: t('conta.criarConta') },
          ]}
          value={campos.aba}
          onChange={(aba) => mudar({ aba })}
        />
        {registo && (
          <>
            <Input
              placeholder={t('conta.phNome')}
              value={campos.nome}
              onChangeText={(nome) => mudar({ nome })}
              autoComplete="name"
            />
            <EscolhaDoPerfil value={campos.opcao} onChange={(opcao) => mudar({ opcao })} />
          </>
        )}
        <Input
          placeholder={t('conta.phEmail')}
          value={campos.email}
          onChangeText={(email) => mudar({ email })}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          inputMode="email"
        />
        <PalavraPasse entrada={entrada} />
        <PrimaryButton label={t(registo ? 'conta.criarConta' : 'conta.entrar')} aFazer={aFazer} onPress={autenticar} />
        <GoogleSignInButton onIdToken={comGoogle} disabled={aFazer} />
        {TEM_AMBAS && <Text letra="detalhe">{t('conta.contaHint')}</Text>}
      </Pilha>
    </Screen>
  );
}

function PalavraPasse({ entrada: { campos, mudar, autenticar } }: { entrada: Entrada }) {
  const { t } = useI18n();
  const [visivel, setVisivel] = useState(false);
  return (
    <Fila>
      <Input
        placeholder={t('conta.phPassword')}
        value={campos.password}
        onChangeText={(password) => mudar({ password })}
        onSubmitEditing={autenticar}
        secureTextEntry={!visivel}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete={campos.aba === 'registo' ? 'new-password' : 'current-password'}
        style={{ flex: 1, paddingRight: 46 }}
      />
      <BotaoDeIcone
        icon={visivel ? 'eye-off' : 'eye'}
        label={t(visivel ? 'conta.esconderPw' : 'conta.mostrarPw')}
        onPress={() => setVisivel(!visivel)}
        style={{ position: 'absolute', right: 5 }}
      />
    </Fila>
  );
}
