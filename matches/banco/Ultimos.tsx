import type { LinhaDeConvocatoria } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { confirmar, Linha, Pilha, Text } from '@/ui';
import type { EventoVisto } from './fila';
import { textoDe } from './quadroDoJogo';

interface Props {
  eventos: readonly EventoVisto[];
  plantel: readonly LinhaDeConvocatoria[];
  desfazer: (evento: EventoVisto) => void;
}

/** The latest records, each of which can be undone. */
export function Ultimos({ eventos, plantel, desfazer }: Props) {
  const { t } = useI18n();
  if (!eventos.length) return null;
  return (
    <Pilha gap={6} testID="ultimos">
      <Text role="heading" letra="nota">
        {t('banco.ultimos')}
      </Text>
      {eventos.map((evento) => (
        <Ultimo
          key={evento.client_op_id}
          minuto={evento.minuto}
          texto={textoDe(evento, plantel)}
          aEspera={!!evento.cop}
          desfazer={() => desfazer(evento)}
        />
      ))}
    </Pilha>
  );
}

function Ultimo(props: { minuto: number; texto: string; aEspera: boolean; desfazer: () => void }) {
  const { t } = useI18n();
  const { minuto, texto, aEspera, desfazer } = props;
  const desfazerUltimo = () =>
    confirmar(t('banco.desfazerTitulo'), texto, { label: t('banco.desfazer'), onPress: desfazer });
  return (
    <Linha
      inicio={<Text letra="titulo" cor="accent" style={{ minWidth: 30 }}>{`${minuto}'`}</Text>}
      title={texto}
      subtitle={aEspera ? t('banco.porEnviar') : null}
      onPress={desfazerUltimo}
      onLongPress={desfazerUltimo}
    />
  );
}
