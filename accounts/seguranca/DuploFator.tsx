import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import {
  apiTwoFactorConfirm,
  apiTwoFactorDisable,
  apiTwoFactorEnable,
  guardarConta,
  type InscricaoTwoFactor,
} from '@/data/api';
import type { Auth } from '@/data/tipos';
import type { Acao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Input, Label, PrimaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { ContaLigacao } from '../conta/ContaLigacao';
import { atualizarConta } from '../contaAtual';
import { SegurancaCartao } from './Cartao';

interface Props {
  auth: Auth | null;
  acao: Acao<[() => Promise<void>]>;
}

/** Signing in with an authenticator app. The secret and the recovery codes live on this screen and nowhere else. */
export function SegurancaDuploFator({ auth, acao: { fazer, aFazer } }: Props) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [inscricao, setInscricao] = useState<InscricaoTwoFactor | null>(null);
  const [guardar, setGuardar] = useState<string[] | null>(null);
  const [aDesligar, setADesligar] = useState(false);
  const [codigo, setCodigo] = useState('');

  const comSessao = (passos: (auth: Auth) => Promise<void>) => () => void (auth && fazer(() => passos(auth)));

  /** The phone knows what the server just did, also when the account can't be fetched again. */
  const guardarEstado = async ({ token, user }: Auth, ligado: boolean) => {
    await guardarConta(token, { ...user, two_factor: ligado });
    void atualizarConta();
  };
  /** When an earlier answer was lost, the account isn't in the state shown here, and the server refuses. */
  const verComoEsta = (erro: unknown) => {
    void atualizarConta();
    throw erro;
  };
  const ligar = comSessao(async ({ token }) => {
    desistir();
    setInscricao(await apiTwoFactorEnable(token).catch(verComoEsta));
  });
  const confirmar = comSessao(async (de) => {
    setGuardar((await apiTwoFactorConfirm(de.token, codigo)).recovery_codes);
    setInscricao(null);
    setCodigo('');
    await guardarEstado(de, true);
  });
  const desligar = comSessao(async (de) => {
    await apiTwoFactorDisable(de.token, { code: codigo }).catch(verComoEsta);
    setADesligar(false);
    setCodigo('');
    await guardarEstado(de, false);
  });
  const desistir = () => {
    setInscricao(null);
    setADesligar(false);
    setCodigo('');
  };

  if (guardar) {
    return (
      <SegurancaCartao titulo={t('seguranca.recTitle')} texto={t('seguranca.recBody')}>
        <Codigos codigos={guardar} />
        <PrimaryButton label={t('seguranca.savedThem')} onPress={() => setGuardar(null)} />
      </SegurancaCartao>
    );
  }
  if (auth?.user.two_factor) {
    return (
      <SegurancaCartao titulo={t('seguranca.twoFaActive')} texto={t('seguranca.twoFaActiveBody')}>
        {aDesligar ? (
          <>
            <Codigo label={t('seguranca.currentCodeLabel')} codigo={codigo} mudar={setCodigo} aoAcabar={desligar} />
            <PrimaryButton label={aFazer ? '…' : t('seguranca.disableTwoFa')} onPress={desligar} />
            <ContaLigacao label={t('common.cancel')} onPress={desistir} />
          </>
        ) : (
          <ContaLigacao perigo label={t('seguranca.disable')} onPress={() => setADesligar(true)} />
        )}
      </SegurancaCartao>
    );
  }
  if (inscricao) {
    return (
      <SegurancaCartao titulo={t('seguranca.scanTitle')} texto={t('seguranca.scanBody')}>
        <View style={estilos.qr}>
          <QRCode value={inscricao.otpauth_uri} size={180} />
        </View>
        <Text selectable style={{ fontSize: 12, lineHeight: 18, color: tokens.textMuted }}>
          {t('seguranca.keyFallback', { key: inscricao.secret })}
        </Text>
        <Codigo label={t('seguranca.sixDigitLabel')} codigo={codigo} mudar={setCodigo} aoAcabar={confirmar} />
        <PrimaryButton label={t(aFazer ? 'seguranca.confirming' : 'seguranca.confirmActivate')} onPress={confirmar} />
        <ContaLigacao label={t('common.cancel')} onPress={desistir} />
      </SegurancaCartao>
    );
  }
  return (
    <SegurancaCartao titulo={t('seguranca.twoFa')} texto={t('seguranca.twoFaBody')}>
      {aFazer ? (
        <ActivityIndicator color={tokens.accent} />
      ) : (
        <PrimaryButton label={t('seguranca.enableTwoFa')} onPress={ligar} />
      )}
    </SegurancaCartao>
  );
}

interface CodigoProps {
  label: string;
  codigo: string;
  mudar: (codigo: string) => void;
  aoAcabar: () => void;
}

function Codigo({ label, codigo, mudar, aoAcabar }: CodigoProps) {
  return (
    <View>
      <Label>{label}</Label>
      <Input
        placeholder="000000"
        aria-label={label}
        value={codigo}
        onChangeText={mudar}
        onSubmitEditing={aoAcabar}
        autoComplete="one-time-code"
        inputMode="numeric"
      />
    </View>
  );
}

function Codigos({ codigos }: { codigos: string[] }) {
  const { tokens, cores } = useAspeto();
  return (
    <View style={estilos.codigos}>
      {codigos.map((codigo) => (
        <View key={codigo} style={[estilos.codigo, { backgroundColor: cores.campo, borderColor: cores.borda }]}>
          <Text selectable style={{ fontSize: 15, fontWeight: 600, fontVariant: ['tabular-nums'], color: tokens.text }}>
            {codigo}
          </Text>
        </View>
      ))}
    </View>
  );
}

const estilos = StyleSheet.create({
  // White around it in both themes: scanners need the margin.
  qr: { alignSelf: 'center', padding: 14, borderRadius: 12, backgroundColor: '#FFFFFF' },
  codigos: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  codigo: {
    flexBasis: '45%',
    flexGrow: 1,
    alignItems: 'center',
    paddingVertical: 10,
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
