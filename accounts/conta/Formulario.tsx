import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { BackHeader, Icon, Input, Screen, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Toque } from '@/ui/Toque';
import { ContaBotao } from './ContaBotao';
import { ContaPerfis } from './EscolhaDoPerfil';
import { GoogleSignInButton } from './GoogleSignInButton';
import type { Campos, Entrada } from './useEntrada';

export function ContaFormulario({ entrada }: { entrada: Entrada }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { campos, mudar, aFazer, autenticar, comGoogle } = entrada;
  const { aba, nome, email, password, opcao } = campos;
  const registo = aba === 'registo';
  return (
    <Screen>
      <BackHeader title={t('conta.titulo')} />
      <View style={{ gap: 12 }}>
        <Abas aba={aba} mudar={mudar} />
        {registo && (
          <>
            <Input
              placeholder={t('conta.phNome')}
              value={nome}
              onChangeText={(novo) => mudar({ nome: novo })}
              autoComplete="name"
            />
            <ContaPerfis escolhida={opcao} onEscolher={(nova) => mudar({ opcao: nova })} />
          </>
        )}
        <Input
          placeholder={t('conta.phEmail')}
          value={email}
          onChangeText={(novo) => mudar({ email: novo })}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
          inputMode="email"
        />
        <PalavraPasse
          valor={password}
          nova={registo}
          mudar={(nova) => mudar({ password: nova })}
          aoAcabar={autenticar}
        />
        <ContaBotao label={t(registo ? 'conta.criarConta' : 'conta.entrar')} aFazer={aFazer} onPress={autenticar} />
        <GoogleSignInButton onIdToken={comGoogle} disabled={aFazer} />
        <Text style={[estilos.nota, { color: tokens.textMuted }]}>{t('conta.contaHint')}</Text>
      </View>
    </Screen>
  );
}

const ABAS = { login: 'conta.iniciarSessao', registo: 'conta.criarConta' } as const;

function Abas({ aba, mudar }: { aba: Campos['aba']; mudar: Entrada['mudar'] }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  return (
    <View role="tablist" style={{ flexDirection: 'row', gap: 8 }}>
      {(Object.keys(ABAS) as Campos['aba'][]).map((esta) => {
        const ativa = esta === aba;
        return (
          <Toque
            key={esta}
            role="tab"
            aria-selected={ativa}
            onPress={() => mudar({ aba: esta })}
            style={[
              estilos.aba,
              { backgroundColor: cores.cartao, borderColor: ativa ? tokens.accent : cores.borda },
              ativa && { borderWidth: 1 },
            ]}
          >
            <Text style={{ fontSize: 13, fontWeight: 700, color: ativa ? tokens.accent : tokens.textMuted }}>
              {t(ABAS[esta])}
            </Text>
          </Toque>
        );
      })}
    </View>
  );
}

interface PalavraPasseProps {
  valor: string;
  /** Whether it is being chosen, so that the phone offers to make one up. */
  nova: boolean;
  mudar: (valor: string) => void;
  aoAcabar: () => void;
}

function PalavraPasse({ valor, nova, mudar, aoAcabar }: PalavraPasseProps) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [visivel, setVisivel] = useState(false);
  return (
    <View style={{ justifyContent: 'center' }}>
      <Input
        placeholder={t('conta.phPassword')}
        value={valor}
        onChangeText={mudar}
        onSubmitEditing={aoAcabar}
        secureTextEntry={!visivel}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete={nova ? 'new-password' : 'current-password'}
        style={{ paddingRight: 46 }}
      />
      <Toque
        aria-label={t(visivel ? 'conta.esconderPw' : 'conta.mostrarPw')}
        folga={8}
        onPress={() => setVisivel(!visivel)}
        style={estilos.olho}
      >
        <Icon name={visivel ? 'eye-off' : 'eye'} size={18} color={tokens.textMuted} />
      </Toque>
    </View>
  );
}

const estilos = StyleSheet.create({
  aba: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 42,
    paddingHorizontal: 8,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
  },
  olho: { position: 'absolute', right: 14 },
  nota: { fontSize: 12, lineHeight: 18, marginTop: 2 },
});
