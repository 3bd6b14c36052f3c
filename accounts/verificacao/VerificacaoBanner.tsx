import { localeAtivo, useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Icon, SecondaryButton, Text } from '@/ui';
import { diaPorExtenso, faixaDaVerificacao } from './faixa';
import { useVerificacao } from './useVerificacao';

const REALCES = { fechado: '#EF6A66', aviso: '#E0A73E', info: undefined } as const;

/** What the professional verification asks of the account. */
export function VerificacaoBanner() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const doLogin = useLogin()?.user.verificacao;
  const faixa = faixaDaVerificacao(useVerificacao().dados?.verificacao ?? doLogin);
  if (!faixa) return null;

  const { tom, titulo, corpo, accao, motivo } = faixa;
  const cor = REALCES[tom];
  const fundo = cor ? { borderColor: `${cor}66`, backgroundColor: `${cor}14` } : { backgroundColor: 'transparent' };
  const data = faixa.data ? diaPorExtenso(faixa.data, localeAtivo()) : '';
  return (
    <Cartao cor="line" style={fundo}>
      <Fila>
        <Icon name={cor ? 'shield-check' : 'info-circle'} size={18} cor={cor ?? 'textMuted'} />
        <Text letra="forte" peso={800} cor={cor} style={{ flex: 1 }}>
          {t(titulo, { data })}
        </Text>
      </Fila>
      <Text letra="nota">{t(corpo, { data })}</Text>
      {!!motivo && <Text letra="nota">{t('verificacao.motivoRecusa', { motivo })}</Text>}
      {accao && (
        <SecondaryButton
          label={t('verificacao.faixaEnviar')}
          onPress={() => abrir('verificacao')}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
    </Cartao>
  );
}
