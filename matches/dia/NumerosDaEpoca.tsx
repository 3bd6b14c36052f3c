import type { JogoDoAtleta } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Label, Pilha, Text } from '@/ui';
import { diaMes } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { estatisticasDaEpoca, resumoDaEpoca } from './epoca';

/** The season so far; the figures of the match sheets only once there is one. */
export function NumerosDaEpoca({ jogos, hoje }: { jogos: readonly JogoDoAtleta[]; hoje: string }) {
  const { t } = useI18n();
  const resumo = resumoDaEpoca(jogos, hoje);
  const totais = estatisticasDaEpoca(jogos, hoje);
  return (
    <Pilha>
      <Label>{porPontos(t('diaDeJogo.epoca'), t('diaDeJogo.epocaDesde', { data: diaMes(resumo.desde) }))}</Label>
      <Numeros
        numeros={[
          [t('diaDeJogo.convocatorias'), resumo.convocatorias],
          [t('diaDeJogo.jogados'), resumo.jogados],
          [t('diaDeJogo.minutos'), resumo.minutos],
          [t('diaDeJogo.media'), resumo.mediaPorJogo ?? t('diaDeJogo.semMedia')],
        ]}
      />
      {totais.fichas > 0 && (
        <Numeros
          numeros={[
            [t('diaDeJogo.golos'), totais.golos],
            [t('diaDeJogo.assistencias'), totais.assistencias],
            [t('diaDeJogo.remates'), totais.remates_baliza + totais.remates_fora],
            [t('diaDeJogo.defesas'), totais.defesas],
            [t('diaDeJogo.golosSofridos'), totais.golos_sofridos],
            [t('diaDeJogo.amarelos'), totais.amarelos],
          ]}
        />
      )}
    </Pilha>
  );
}

/** A card of figures, two in a row; one without a value is left out. */
function Numeros({ numeros }: { numeros: [legenda: string, valor: string | number | null][] }) {
  return (
    <Cartao testID="numeros">
      <Fila quebra gap={0} style={{ rowGap: 14, alignItems: 'flex-start' }}>
        {numeros
          .filter(([, valor]) => valor !== null)
          .map(([legenda, valor]) => (
            <Pilha accessible key={legenda} gap={0} style={{ width: '50%' }}>
              <Text letra="figura">{valor}</Text>
              <Text letra="detalhe">{legenda}</Text>
            </Pilha>
          ))}
      </Fila>
    </Cartao>
  );
}
