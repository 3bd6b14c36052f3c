import QRCode from 'react-native-qrcode-svg';
import type { InscricaoTwoFactor } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Campo, Cartao, Fila, Ligacao, Pilha, PrimaryButton, Text } from '@/ui';
import type { Fator } from './useDuploFator';

interface Props {
  fator: Fator;
  aFazer: boolean;
}

/** White in both themes: scanners need the margin. */
const MARGEM_DO_QR = { alignSelf: 'center', padding: 14, borderRadius: 12, backgroundColor: '#FFFFFF' } as const;

/** Signing in with an authenticator app. */
export function DuploFator({ fator, aFazer }: Props) {
  const { t } = useI18n();
  const { passo } = fator;
  if (passo.tipo === 'guardar') return <Recuperacao codigos={passo.codigos} fechar={fator.fechar} />;
  if (fator.ligado) return <Ligado fator={fator} aFazer={aFazer} />;
  if (passo.tipo === 'inscrever') return <Inscricao inscricao={passo.inscricao} fator={fator} aFazer={aFazer} />;
  return (
    <Cartao title={t('seguranca.twoFa')} gap={10}>
      <Text letra="nota">{t('seguranca.twoFaBody')}</Text>
      <PrimaryButton label={t('seguranca.enableTwoFa')} aFazer={aFazer} onPress={fator.ligar} />
    </Cartao>
  );
}

function Inscricao({ inscricao, fator, aFazer }: Props & { inscricao: InscricaoTwoFactor }) {
  const { t } = useI18n();
  const botao = t(aFazer ? 'seguranca.confirming' : 'seguranca.confirmActivate');
  return (
    <Cartao title={t('seguranca.scanTitle')} gap={10}>
      <Text letra="nota">{t('seguranca.scanBody')}</Text>
      <Pilha style={MARGEM_DO_QR}>
        <QRCode value={inscricao.otpauth_uri} size={180} />
      </Pilha>
      <Text letra="detalhe" selectable>
        {t('seguranca.keyFallback', { key: inscricao.secret })}
      </Text>
      <PedirCodigo fator={fator} label={t('seguranca.sixDigitLabel')} botao={botao} enviar={fator.confirmar} />
    </Cartao>
  );
}

function Recuperacao({ codigos, fechar }: { codigos: string[]; fechar: () => void }) {
  const { t } = useI18n();
  return (
    <Cartao title={t('seguranca.recTitle')} gap={10}>
      <Text letra="nota">{t('seguranca.recBody')}</Text>
      <Fila quebra>
        {codigos.map((codigo) => (
          <Cartao key={codigo} style={{ flexBasis: '45%', flexGrow: 1, padding: 10, borderRadius: 9 }}>
            <Text letra="forte" centro selectable style={{ fontVariant: ['tabular-nums'] }}>
              {codigo}
            </Text>
          </Cartao>
        ))}
      </Fila>
      <PrimaryButton label={t('seguranca.savedThem')} onPress={fechar} />
    </Cartao>
  );
}

function Ligado({ fator, aFazer }: Props) {
  const { t } = useI18n();
  const botao = aFazer ? '…' : t('seguranca.disableTwoFa');
  return (
    <Cartao title={t('seguranca.twoFaActive')} gap={10}>
      <Text letra="nota">{t('seguranca.twoFaActiveBody')}</Text>
      {fator.passo.tipo === 'desligar' ? (
        <PedirCodigo fator={fator} label={t('seguranca.currentCodeLabel')} botao={botao} enviar={fator.desligar} />
      ) : (
        <Ligacao centro cor="danger" label={t('seguranca.disable')} onPress={fator.pedirCodigo} />
      )}
    </Cartao>
  );
}

interface PedirCodigoProps {
  fator: Fator;
  label: string;
  botao: string;
  enviar: () => void;
}

function PedirCodigo({ fator, label, botao, enviar }: PedirCodigoProps) {
  const { t } = useI18n();
  return (
    <>
      <Campo
        label={label}
        placeholder="000000"
        value={fator.codigo}
        onChangeText={fator.setCodigo}
        onSubmitEditing={enviar}
        autoComplete="one-time-code"
        inputMode="numeric"
      />
      <PrimaryButton label={botao} onPress={enviar} />
      <Ligacao centro cor="textMuted" label={t('common.cancel')} onPress={fator.fechar} />
    </>
  );
}
