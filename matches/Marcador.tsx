import type { ReactNode } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Cartao, Fila, Text } from '@/ui';

interface Props {
  jogo: DadosDoJogo;
  nossos: number;
  deles: number;
  /** What our side is called, in a short word. */
  nos?: string;
  /** Below the score. */
  children?: ReactNode;
}

const MAIOR_LETRA = 1.3;

/** The home side stands on the left, as on the ground's own board. */
export function Marcador({ jogo, nossos, deles, nos, children }: Props) {
  const { t } = useI18n();
  const { letra } = useTheme();
  const grande = letra > 1;
  // With large letters the opponent's name gets what ours can spare.
  const nossa = <Equipa nome={nos ?? t('banco.nos')} justa={grande} />;
  const outra = <Equipa nome={jogo.adversario} />;
  return (
    <Cartao style={{ paddingVertical: 10, paddingHorizontal: 12 }}>
      <Fila gap={grande ? 6 : 12}>
        {jogo.em_casa ? nossa : outra}
        <Text
          testID="resultado"
          letra="figura"
          maxFontSizeMultiplier={MAIOR_LETRA}
          style={{ flexShrink: 0, fontSize: 36, fontVariant: ['tabular-nums'] }}
        >
          {(jogo.em_casa ? [nossos, deles] : [deles, nossos]).join('\u00A0–\u00A0')}
        </Text>
        {jogo.em_casa ? outra : nossa}
      </Fila>
      {children}
    </Cartao>
  );
}

const Equipa = ({ nome, justa }: { nome: string; justa?: boolean }) => (
  <Text
    letra="forte"
    centro
    numberOfLines={3}
    maxFontSizeMultiplier={MAIOR_LETRA}
    style={justa ? { flexShrink: 0 } : { flex: 1 }}
  >
    {nome}
  </Text>
);
