import type { ReactNode } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Text } from '@/ui';

interface Props {
  jogo: DadosDoJogo;
  nossos: number;
  deles: number;
  /** What our side is called. */
  nos?: string;
  /** Below the score. */
  children?: ReactNode;
}

/** The home side stands on the left, as on the ground's own board. */
export function Marcador({ jogo, nossos, deles, nos, children }: Props) {
  const { t } = useI18n();
  const nossa = nos ?? t('banco.nos');
  const [casa, fora] = jogo.em_casa ? [nossa, jogo.adversario] : [jogo.adversario, nossa];
  return (
    <Cartao style={{ paddingVertical: 10, paddingHorizontal: 12 }}>
      <Fila gap={12}>
        <Equipa nome={casa} />
        <Text testID="resultado" letra="figura" style={{ fontSize: 36, fontVariant: ['tabular-nums'] }}>
          {(jogo.em_casa ? [nossos, deles] : [deles, nossos]).join(' – ')}
        </Text>
        <Equipa nome={fora} />
      </Fila>
      {children}
    </Cartao>
  );
}

const Equipa = ({ nome }: { nome: string }) => (
  <Text letra="forte" centro numberOfLines={2} style={{ flex: 1 }}>
    {nome}
  </Text>
);
