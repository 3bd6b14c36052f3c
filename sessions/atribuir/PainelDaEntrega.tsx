/*
 * Shows the coach how a Bluetooth delivery is going: a spinner until there is a state, then the
 * room's code with a line for each athlete who has called, or the failure with a button to try
 * again. It keeps no state of its own: what it draws follows from `estado`, and its buttons hand
 * their taps to the caller.
 */
import { useI18n } from '@/shell/i18n';
import { Cartao, Espera, Fila, Icon, Mensagem, PrimaryButton, SecondaryButton, Text } from '@/ui';
import type { EstadoDaEntrega } from './abrirEntrega';

/**
 * Keyed by the states that `abrirEntrega` gives a recipient. `Sala` uses the same word as the end
 * of a translation key, so a new state needs both an entry here and a text.
 */
const MARCA = {
  aEnviar: { name: 'clock', cor: 'textMuted' },
  recebido: { name: 'circle-check', color: '#46BE71' },
  peloServidor: { name: 'send', cor: 'aviso' },
  naoPreparado: { name: 'alert-triangle', cor: 'danger' },
} as const;

interface Props {
  /**
   * Undefined until the room first reports, which includes the wait for an earlier room to close.
   */
  estado: EstadoDaEntrega | undefined;
  aoRepetir: () => void;
  aoTerminar: () => void;
}

/** The code that the athletes type, and who has received the training. */
export function PainelDaEntrega({ estado, aoRepetir, aoTerminar }: Props) {
  const { t } = useI18n();
  return (
    <Cartao title={t('sessaoPlano.entregaBluetooth')} cor="accent" gap={10} style={{ padding: 12 }}>
      {!estado && <Espera pequena />}
      {estado && !estado.falha && <Sala {...estado} />}
      {estado?.falha && (
        <>
          <Mensagem texto={estado.falha.motivo ?? t('sessaoPlano.naoAbriu')} />
          <PrimaryButton label={t('common.retry')} onPress={aoRepetir} />
        </>
      )}
      <SecondaryButton label={t('sessaoPlano.terminar')} onPress={aoTerminar} />
    </Cartao>
  );
}

function Sala({ roomCode, destinatarios }: EstadoDaEntrega) {
  const { t } = useI18n();
  return (
    <>
      <Text letra="detalhe">{t('sessaoPlano.entregaBluetoothDica')}</Text>
      <Text testID="codigo-da-entrega" letra="figura" cor="accent" centro style={{ fontSize: 40, letterSpacing: 8 }}>
        {roomCode}
      </Text>
      {destinatarios.length === 0 && (
        <Text letra="nota" centro>
          {t('sessaoPlano.aEsperaAtletas')}
        </Text>
      )}
      {destinatarios.map(({ userId, nome, estado }) => (
        <Fila key={userId} aria-live="polite">
          <Icon {...MARCA[estado]} size={17} />
          <Text letra="corpo" style={{ flex: 1 }}>{`${nome} — ${t(`sessaoPlano.${estado}`)}`}</Text>
        </Fila>
      ))}
    </>
  );
}
