import type { DadosDaFicha } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Mensagem, SecondaryButton, Text } from '@/ui';
import { ausentesNoOnze } from '../registos/ausentesNoOnze';

/** The warning about starters who didn't come. It stands where the sheet is closed, and leads to the line-up. */
export function AusentesNoOnze({ ficha }: { ficha: DadosDaFicha }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const ausentes = ausentesNoOnze(ficha);
  if (!ausentes) return null;
  return (
    <Cartao cor="aviso" gap={10} style={{ padding: 12 }}>
      <Mensagem texto={ausentes} cor="text" />
      <Text letra="detalhe">{t('ficha.ausentesAjuda')}</Text>
      <SecondaryButton label={t('ficha.definirOnze')} onPress={() => abrir('onze', { id: String(ficha.jogo.id) })} />
    </Cartao>
  );
}
