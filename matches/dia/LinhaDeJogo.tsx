import type { JogoDoAtleta } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { diaMes } from '@/ui/datas';
import { semPartir } from '@/ui/semPartir';
import { resultadoDe } from './epoca';
import { oQueFez } from './frases';

const COR = { V: 'success', E: 'textMuted', D: 'danger' } as const;

/** A past game, with our goals first. */
export function LinhaDeJogo({ jogo }: { jogo: JogoDoAtleta }) {
  const { t } = useI18n();
  const resultado = resultadoDe(jogo);
  return (
    <Cartao testID="jogo" style={{ padding: 12, marginBottom: 8 }}>
      <Fila gap={10}>
        <Text letra="detalhe" peso={700} style={{ minWidth: 38, fontVariant: ['tabular-nums'] }}>
          {diaMes(jogo.data)}
        </Text>
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{jogo.adversario}</Text>
          <Text letra="detalhe">{semPartir(oQueFez(jogo))}</Text>
        </Pilha>
        {resultado && (
          <Text letra="forte" peso={800} cor={COR[resultado.letra]}>
            {`${t(`diaDeJogo.letra_${resultado.letra}`)} ${resultado.nosso}–${resultado.deles}`}
          </Text>
        )}
      </Fila>
    </Cartao>
  );
}
