import { useState } from 'react';
import type { Auth } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Input, PrimaryButton, SecondaryButton } from '@/ui';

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
  /** Stands in the field until something is typed. */
  sugerido?: string | null;
}

export function PedidoAoEncarregado({ pedido, botao, sugerido }: Props) {
  const { t } = useI18n();
  if (!pedido.aberto) return <SecondaryButton label={botao} onPress={pedido.abrir} />;
  const email = pedido.escrito ?? sugerido ?? '';
  return (
    <>
      <Input
        placeholder={t('perfil.emailEE')}
        value={email}
        onChangeText={pedido.escrever}
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="email"
      />
      <PrimaryButton
        label={t(pedido.enviar.aFazer ? 'perfil.aEnviar' : 'perfil.enviarPedido')}
        onPress={() => pedido.enviar.fazer(email)}
      />
    </>
  );
}
