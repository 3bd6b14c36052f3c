import { useState } from 'react';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Input, PrimaryButton, SecondaryButton } from '@/ui';

interface Opcoes {
  pedir: (email: string) => Promise<unknown>;
  /** What the person reads once the request is on its way. */
  enviado: string;
  falha: string;
  semMensagem: string;
}

/** A request to the athlete's guardian, by e-mail. */
export function usePedidoAoEncarregado({ pedir, enviado, falha, semMensagem }: Opcoes) {
  const { t } = useI18n();
  const [aberto, setAberto] = useState(false);
  const [escrito, setEscrito] = useState<string>();
  const { fazer, aFazer } = useAcaoLocal(
    async (email: string) => {
      await pedir(email);
      setAberto(false);
      setEscrito(undefined);
      appAlert(t('perfil.pedidoEnviado'), enviado);
    },
    { titulo: falha, semMensagem: semMensagem },
  );
  const enviar = (texto: string) => {
    const email = texto.trim().toLowerCase();
    if (!email.includes('@')) return appAlert(t('perfil.faltaEmail'), t('perfil.faltaEmailBody'));
    void fazer(email);
  };
  return { aberto, abrir: () => setAberto(true), escrito, escrever: setEscrito, enviar, aEnviar: aFazer };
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
        label={t(pedido.aEnviar ? 'perfil.aEnviar' : 'perfil.enviarPedido')}
        onPress={() => pedido.enviar(email)}
      />
    </>
  );
}
