import { setAtletaPosicao } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from '../home/Caixa';
import { PerfilEscolha } from './Escolha';
import type { MudarAtleta } from './estado';

const POSICOES = ['def', 'med', 'ala', 'av'] as const;

/** A field player's position, by which the routines are chosen. */
export function PerfilPosicao({ atleta, mudar }: { atleta: Atleta; mudar: MudarAtleta }) {
  const { t } = useI18n();
  return (
    <Caixa>
      <TituloDaCaixa>{t('perfil.aTuaPosicao')}</TituloDaCaixa>
      <TextoDaCaixa>{t('perfil.aTuaPosicaoSub')}</TextoDaCaixa>
      <PerfilEscolha
        titulo={t('perfil.aTuaPosicao')}
        opcoes={POSICOES.map((valor) => ({ valor, label: t(`perfil.pos_${valor}`) }))}
        valor={POSICOES.find((p) => p === atleta.posicao) ?? null}
        onEscolher={(posicao) => mudar({ posicao }, setAtletaPosicao(atleta.id, posicao))}
      />
    </Caixa>
  );
}
