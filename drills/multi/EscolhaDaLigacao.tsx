/*
 * Lets a person choose between the server and Bluetooth for a room, and adds a hint while
 * Bluetooth is the choice. No state is kept here: the caller holds the value.
 */
import { useI18n } from '@/shell/i18n';
import { Escolha, Pilha, Text } from '@/ui';

type Ligacao = 'online' | 'offline';

interface Props {
  /**
   * Also the prefix of the text keys, so each drill words the choice its own way.
   */
  textos: 'drillSalaReacao' | 'drillFlash';
  value: Ligacao;
  onChange: (ligacao: Ligacao) => void;
}

/** Through the server or over Bluetooth, with what the latter asks for. */
export function EscolhaDaLigacao({ textos, value, onChange }: Props) {
  const { t } = useI18n();
  const opcoes = [
    { value: 'online', label: t(`${textos}.online`) },
    { value: 'offline', label: t(`${textos}.offlineBluetooth`) },
  ] as const;
  return (
    <Pilha>
      <Escolha
        legenda
        forma="segmentos"
        label={t(`${textos}.ligacao`)}
        opcoes={opcoes}
        value={value}
        onChange={onChange}
      />
      {value === 'offline' && <Text letra="detalhe">{t(`${textos}.offlineHint`)}</Text>}
    </Pilha>
  );
}
