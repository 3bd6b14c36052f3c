import { setAtletaPosicao } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, Text } from '@/ui';
import type { MudarAtleta } from './cargas';

const POSICOES = ['def', 'med', 'ala', 'av'] as const;

/** A field player's position, by which the routines are chosen. */
export function Posicao({ atleta, mudar }: { atleta: Atleta; mudar: MudarAtleta }) {
  const { t } = useI18n();
  return (
    <Cartao title={t('perfil.aTuaPosicao')}>
      <Text letra="nota">{t('perfil.aTuaPosicaoSub')}</Text>
      <Escolha
        forma="segmentos"
        minWidth={72}
        label={t('perfil.aTuaPosicao')}
        opcoes={POSICOES.map((value) => ({ value, label: t(`perfil.pos_${value}`) }))}
        value={POSICOES.find((posicao) => posicao === atleta.posicao)}
        onChange={(posicao) => mudar({ posicao }, setAtletaPosicao(atleta.id, posicao))}
      />
    </Cartao>
  );
}
