import { useState } from 'react';
import type { Auth } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Input, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { assente, type Consentimento } from './autorizacao';

interface Textos {
  /** What the person reads once the request is on its way; the others tell its failure. */
  enviado: string;
  titulo: string;
  semMensagem: string;
}

/** A request to the athlete's guardian, by e-mail. */
export function usePedidoAoEncarregado(pedir: (auth: Auth, email: string) => Promise<void>, textos: Textos) {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  const [escrito, escrever] = useState<string>();
  const enviar = useAcao(async (auth, texto: string) => {
    const email = texto.trim().toLowerCase();
    if (!email.includes('@')) return appAlert(t('perfil.faltaEmail'), t('perfil.faltaEmailBody'));
    await pedir(auth, email);
    setAberto(false);
    escrever(undefined);
    appAlert(t('perfil.pedidoEnviado'), textos.enviado);
  }, textos);
  return { aberto, abrir: () => setAberto(true), escrito, escrever, enviar };
}

interface Props {
  pedido: ReturnType<typeof usePedidoAoEncarregado>;
  /** The button that opens the form. */
  botao: string;
  consentimento: Consentimento | undefined;
}

export function PedidoAoEncarregado({ pedido, botao, consentimento }: Props) {
  const { t } = useI18n();
  if (!pedido.aberto) return <SecondaryButton label={botao} onPress={pedido.abrir} />;
  const conhecido = consentimento?.guardian_email ?? '';
  // Whoever has answered before is asked again, whatever a child types.
  const fixo = !!conhecido && !!consentimento && assente(consentimento) === 'guardian';
  const email = fixo ? conhecido : (pedido.escrito ?? conhecido);
  return (
    <>
      {fixo ? (
        <Text letra="nota">{t('perfil.pedidoVaiPara', { email })}</Text>
      ) : (
        <Input
          placeholder={t('perfil.emailEE')}
          value={email}
          onChangeText={pedido.escrever}
          autoCapitalize="none"
          autoCorrect={false}
          inputMode="email"
        />
      )}
      <PrimaryButton
        label={t(pedido.enviar.aFazer ? 'perfil.aEnviar' : 'perfil.enviarPedido')}
        onPress={() => pedido.enviar.fazer(email)}
      />
    </>
  );
}
