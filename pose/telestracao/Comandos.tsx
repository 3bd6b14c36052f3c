import { useI18n } from '@/shell/i18n';
import { Fila, SecondaryButton, Text } from '@/ui';
import { relogio } from './documento';
import { type Reproducao, useATocar, usePosicao } from './useReproducao';

interface Props {
  reproducao: Reproducao;
  duracaoMs: number;
}

/** Play and pause, beside the clock. */
export function Comandos({ reproducao, duracaoMs }: Props) {
  const { t } = useI18n();
  const label = t(useATocar(reproducao) ? 'telestracao.parar' : 'telestracao.correr');
  return (
    <Fila entre>
      <SecondaryButton label={label} onPress={reproducao.alternar} style={{ minWidth: 104 }} />
      <Relogio reproducao={reproducao} duracaoMs={duracaoMs} />
    </Fila>
  );
}

function Relogio({ reproducao, duracaoMs }: Props) {
  const texto = `${relogio(usePosicao(reproducao))} / ${relogio(duracaoMs)}`;
  return (
    <Text letra="forte" style={{ fontVariant: ['tabular-nums'] }}>
      {texto}
    </Text>
  );
}
