/*
 * Plugs the simple reaction drill into the shared solo frame. A level is a number of attempts, the
 * run collects one time in milliseconds for each, and DrillSolo passes that list on to the result
 * screen, the stored figures and the note. All three condense it with resumirReacao, so they give
 * the same average.
 */
import { t, useI18n } from '@/shell/i18n';
import { Cartao, Fila, Text } from '@/ui';
import { colors } from '@/ui/colors';
import { useMotor } from '../motor/useMotor';
import { DEFAULT_REACAO_INDEX, REACAO_LEVELS, type ReacaoLevel } from '../niveis';
import { DrillSolo, type Solo } from './DrillSolo';
import { correrReacao, type EstadoDaReacao, resumirReacao } from './motorDeReacao';
import { Palco } from './Palco';
import { Pontuacao } from './Pontuacao';

const REACAO: Solo<ReacaoLevel, EstadoDaReacao> = {
  drill: 'reacao',
  textos: 'drillReacaoSimples',
  icone: 'bolt',
  legenda: 'drillReacaoSimples.tentativasNivel',
  mudar: 'drillReacaoSimples.mudarDefinicoes',
  niveis: REACAO_LEVELS,
  nivelInicial: DEFAULT_REACAO_INDEX,
  rotulo: ({ trials }) => String(trials),
  Jogo,
  Fim,
  // The stored pontos are an average time here, so lower is better, and duracaoMs carries the best
  // time: 250, 231 and 300 ms give pontos 260, duracaoMs 231 and acertos 3. Touches that came too
  // early aren't in the list and leave no trace.
  figuras: ({ tempos }) => {
    const { media, melhor } = resumirReacao(tempos);
    return { pontos: media, duracaoMs: melhor, acertos: tempos.length, erros: 0, falsosPositivos: 0 };
  },
  registado: ({ tempos }, nome, label) =>
    t('drillReacaoSimples.registado', { nome, avg: resumirReacao(tempos).media, label }),
};

export const ReacaoSimples = () => <DrillSolo solo={REACAO} />;

function Jogo({ nivel, aoTerminar }: { nivel: ReacaoLevel; aoTerminar: (fim: EstadoDaReacao) => void }) {
  const { t } = useI18n();
  const [motor, { fase, cedo, tempos }] = useMotor((ambiente) => correrReacao(nivel.trials, ambiente), aoTerminar);
  // The other phases all look like waiting; after an early touch only the warning is added.
  const verde = fase === 'ready';
  return (
    <Palco
      motor={motor}
      estimulo={verde}
      cor={verde ? colors.go : colors.surface}
      palavra={t(verde ? 'drillReacaoSimples.ja' : 'drillReacaoSimples.getReady')}
      aviso={cedo && t('drillReacaoSimples.earlyWarn')}
      progresso={`${tempos.length}/${nivel.trials}`}
    />
  );
}

function Fim({ fim: { tempos } }: { fim: EstadoDaReacao }) {
  const { t } = useI18n();
  const { media, melhor } = resumirReacao(tempos);
  return (
    <>
      <Pontuacao
        legenda={t('drillReacaoSimples.resultado')}
        valor={`${media} ms`}
        unidade={t('drillReacaoSimples.avgBest', { n: melhor })}
      />
      <Fila quebra style={{ justifyContent: 'center' }}>
        {tempos.map((ms, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a finished run never changes.
          <Cartao key={i} style={{ paddingVertical: 5, paddingHorizontal: 11 }}>
            <Text letra="detalhe" peso={600} cor="text">{`#${i + 1} · ${ms} ms`}</Text>
          </Cartao>
        ))}
      </Fila>
    </>
  );
}
