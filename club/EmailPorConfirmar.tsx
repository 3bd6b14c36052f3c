/*
 * Shows a warning card with the caller's reason and a link that calls `enviar` without arguments;
 * sending, and blocking the link meanwhile, are up to the caller.
 */
import { useI18n } from '@/shell/i18n';
import { Cartao, Ligacao, Text } from '@/ui';

interface Props {
  /** Why the person has to confirm their address here. */
  texto: string;
  enviar: () => void;
  disabled?: boolean;
}

export function EmailPorConfirmar({ texto, enviar, disabled }: Props) {
  const { t } = useI18n();
  return (
    <Cartao cor="aviso" tinta title={t('clube.confirmaEmail')}>
      <Text letra="nota">{texto}</Text>
      <Ligacao label={t('clube.enviarLink')} onPress={() => enviar()} disabled={disabled} />
    </Cartao>
  );
}
