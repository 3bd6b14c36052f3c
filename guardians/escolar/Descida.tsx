import type { AlertaEscolar } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Text } from '@/ui';
import { AMBAR } from '../cores';

/** A subject whose latest grade is well below the one before; in a box of its own, or as a line of a card. */
export function Descida({ alerta: { disciplina, de, para }, emCaixa }: { alerta: AlertaEscolar; emCaixa?: boolean }) {
  const { t } = useI18n();
  const dita = t('escolar.alertaTxt', { disciplina, de: Math.round(de), para: Math.round(para) });
  const linha = (
    <Text letra="nota" cor="text" style={{ flex: 1 }}>
      {dita}
    </Text>
  );
  if (!emCaixa) {
    return (
      <Fila>
        <Icon name="trending-down" size={16} cor={AMBAR} />
        {linha}
      </Fila>
    );
  }
  return (
    <Cartao
      icon="trending-down"
      cor={AMBAR}
      title={t('escolar.alertaTitulo')}
      gap={4}
      style={{ borderColor: `${AMBAR}66`, backgroundColor: `${AMBAR}14` }}
    >
      {linha}
    </Cartao>
  );
}
