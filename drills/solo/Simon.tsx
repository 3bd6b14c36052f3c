/*
 * Plugs the Simon drill into the shared solo frame. The run itself is PalcoDoSimon; its last state
 * comes back through DrillSolo, and pontosDoSimon turns it into the one number that is shown,
 * stored and named in the note.
 */
import { View } from 'react-native';
import { t, useI18n } from '@/shell/i18n';
import { Fila } from '@/ui';
import { DEFAULT_SIMON_INDEX, SIMON_COLORS, SIMON_LEVELS, type SimonLevel } from '../niveis';
import { DrillSolo, type Solo } from './DrillSolo';
import { type EstadoDoSimon, pontosDoSimon } from './motorDeSimon';
import { PalcoDoSimon } from './PalcoDoSimon';
import { Pontuacao } from './Pontuacao';

const SIMON: Solo<SimonLevel, EstadoDoSimon> = {
  drill: 'simon',
  textos: 'drillSimon',
  icone: 'grid',
  legenda: 'drillSimon.velocidadeNivel',
  mudar: 'drillSimon.mudarNivel',
  niveis: SIMON_LEVELS,
  nivelInicial: DEFAULT_SIMON_INDEX,
  rotulo: ({ label }) => label,
  Jogo: PalcoDoSimon,
  Fim,
  // The score doubles as acertos; no duration, errors or false positives are kept for this drill.
  figuras: (fim) => {
    const pontos = pontosDoSimon(fim);
    return { pontos, duracaoMs: 0, acertos: pontos, erros: 0, falsosPositivos: 0 };
  },
  registado: (fim, nome, label) => t('drillSimon.registado', { nome, pontos: pontosDoSimon(fim), label }),
};

export const Simon = () => <DrillSolo solo={SIMON} />;

/**
 * The width of 76 fits two squares of 36 and the gap of 4, so the colours wrap into rows of two,
 * like the pads.
 */
function Fim({ fim }: { fim: EstadoDoSimon }) {
  const { t } = useI18n();
  return (
    <>
      <Pontuacao
        legenda={t('drillSimon.resultado')}
        valor={String(pontosDoSimon(fim))}
        unidade={t('drillSimon.sequenciaMaisLonga')}
      />
      <Fila quebra gap={4} style={{ width: 76, alignSelf: 'center' }}>
        {SIMON_COLORS.map(({ on }) => (
          <View key={on} style={{ width: 36, height: 36, borderRadius: 9, backgroundColor: on }} />
        ))}
      </Fila>
    </>
  );
}
