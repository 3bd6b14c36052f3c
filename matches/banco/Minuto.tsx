import type { DadosDoEvento } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Fila, Text, Toque } from '@/ui';
import { minutoDoRegisto, type RelogioDeJogo } from './relogio';
import { useInstante } from './useInstante';

interface Props {
  relogio: RelogioDeJogo;
  duracao: number;
  acerto: number;
  eventos: readonly DadosDoEvento[];
  /** The minute of a goal whose scorer is being put right. */
  doGolo: number | undefined;
  onChange: (acerto: number) => void;
}

/** The minute that the next record gets, and the way to move it. */
export function Minuto({ relogio, duracao, acerto, eventos, doGolo, onChange }: Props) {
  const { t } = useI18n();
  const agora = useInstante(relogio);
  return (
    <Fila gap={4}>
      <Text letra="forte" style={{ flex: 1 }}>
        {t('banco.minuto')}
      </Text>
      <Passo sinal="−" label={t('banco.menosUm')} onPress={() => onChange(acerto - 1)} />
      <Text letra="figura" centro style={{ minWidth: 64 }}>
        {`${minutoDoRegisto(relogio, agora, duracao, { acerto, eventos, doGolo })}'`}
      </Text>
      <Passo sinal="+" label={t('banco.maisUm')} onPress={() => onChange(acerto + 1)} />
    </Fila>
  );
}

function Passo({ sinal, label, onPress }: { sinal: string; label: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Toque
      aria-label={label}
      opacidade={0.6}
      onPress={onPress}
      style={{ width: 52, height: 48, borderRadius: 12, justifyContent: 'center', backgroundColor: tokens.accentSoft }}
    >
      <Text letra="figura" centro>
        {sinal}
      </Text>
    </Toque>
  );
}
