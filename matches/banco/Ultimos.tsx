import { useI18n } from '@/shell/i18n';
import { confirmar, Linha, Pilha, Text } from '@/ui';
import type { EventoVisto } from './fila';
import { avisoAoDesfazer, type QuadroDoJogo, textoDe } from './quadroDoJogo';

interface Props {
  quadro: QuadroDoJogo;
  desfazer: (evento: EventoVisto) => void;
}

/** The latest records, each of which can be undone. */
export function Ultimos({ quadro, desfazer }: Props) {
  const { t } = useI18n();
  const { ultimos, eventos, plantel } = quadro;
  if (!ultimos.length) return null;
  return (
    <Pilha gap={6} testID="ultimos">
      <Text role="heading" letra="nota">
        {t('banco.ultimos')}
      </Text>
      {ultimos.map((evento) => (
        <Ultimo
          key={evento.client_op_id ?? evento.id}
          minuto={evento.minuto}
          texto={textoDe(evento, plantel)}
          aviso={() => avisoAoDesfazer(evento, eventos, plantel)}
          aEspera={!!evento.cop}
          desfazer={() => desfazer(evento)}
        />
      ))}
    </Pilha>
  );
}

interface UltimoProps {
  minuto: number;
  texto: string;
  /** What its undoing would leave wrong. */
  aviso: () => string | null;
  aEspera: boolean;
  desfazer: () => void;
}

function Ultimo({ minuto, texto, aviso, aEspera, desfazer }: UltimoProps) {
  const { t } = useI18n();
  const desfazerUltimo = () =>
    confirmar(t('banco.desfazerTitulo'), [texto, aviso()].filter(Boolean).join('\n\n'), {
      label: t('banco.desfazer'),
      onPress: desfazer,
    });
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
