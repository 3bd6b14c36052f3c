import { type DrillId, drillById } from '@/drills';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Escolha, Fila, Icon, Pilha, Text } from '@/ui';
import { EvolucaoChart } from '@/ui/EvolucaoChart';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { type ResumoDoDrill, resumoPorDrill } from '../estatisticas';
import type { DadosDaFicha } from './lerFicha';
import { Proativos } from './Proativos';
import { COR_DE_PIORAR, registos } from './regras';

interface Props {
  ficha: DadosDaFicha;
  /** The drill of the chart; the one with most results until another is chosen. */
  drill: DrillId | undefined;
  onDrill: (drill: DrillId) => void;
}

/** An athlete's drills, from the phone, and the routines that they did on their own, from the server. */
export function Desempenho({ ficha: { atletaId, atleta, resultados }, drill, onDrill }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const drills = resumoPorDrill(resultados);
  const escolhido = drills.find((resumo) => resumo.drill === drill) ?? drills[0];
  return (
    <>
      {escolhido ? (
        <Pilha>
          <Cartao gap={12}>
            <Escolha
              label={t('atleta.tabPerformance')}
              opcoes={drills.map((resumo) => ({ value: resumo.drill, label: drillById(resumo.drill).short }))}
              value={escolhido.drill}
              onChange={onDrill}
            />
            <Curva resumo={escolhido} />
          </Cartao>
          {drills.map((resumo) => (
            <Resumo
              key={resumo.drill}
              resumo={resumo}
              onPress={() => abrir('drill-evolucao', { drill: resumo.drill, atletaId, atletaNome: atleta?.nome ?? '' })}
            />
          ))}
        </Pilha>
      ) : (
        <Text letra="nota">{t('atleta.noDrillResults')}</Text>
      )}
      <Proativos atletaId={atletaId} />
    </>
  );
}

function Curva({ resumo }: { resumo: ResumoDoDrill }) {
  const { t } = useI18n();
  const { label, scoreLabel, scoreText, order } = drillById(resumo.drill);
  return (
    <>
      <Pilha gap={2}>
        <Text role="heading" letra="cartao">
          {label}
        </Text>
        <Text letra="detalhe">{porPontos(scoreLabel, order === 'ASC' && t('atleta.lowerIsBetter'))}</Text>
      </Pilha>
      <EvolucaoChart
        values={resumo.serie}
        dias={resumo.datas}
        // A score of two figures has no label, and names its units itself.
        dizer={scoreLabel ? undefined : scoreText}
        escrever={(pontos) => (scoreLabel ? `${pontos} ${scoreLabel}` : scoreText(pontos))}
        emptyLabel={t('atleta.oneRecord')}
      />
    </>
  );
}

const TENDENCIAS = {
  estavel: { texto: 'atleta.trendStable', cor: 'textMuted', icon: null },
  melhorou: { texto: 'atleta.trendUp', cor: 'bom', icon: 'trending-up' },
  piorou: { texto: 'atleta.trendDown', cor: COR_DE_PIORAR, icon: 'trending-down' },
} as const;

function Resumo({ resumo, onPress }: { resumo: ResumoDoDrill; onPress: () => void }) {
  const { t } = useI18n();
  const drill = drillById(resumo.drill);
  const nivel = drill.levels.find(({ id }) => id === resumo.levelId);
  const { texto, cor, icon } = TENDENCIAS[resumo.tendencia];
  return (
    <Cartao onPress={onPress} style={{ paddingVertical: 12 }}>
      <Fila>
        <Pilha gap={2} style={{ flex: 1 }}>
          <Text letra="forte">{drill.label}</Text>
          <Text letra="detalhe">
            {semPartir(porPontos(registos(resumo.n), nivel?.label ?? t('atleta.level', { level: resumo.levelId })))}
          </Text>
        </Pilha>
        <Pilha gap={2} style={{ alignItems: 'flex-end' }}>
          <Text letra="titulo" cor="accent">
            {drill.scoreText(resumo.melhor)}
          </Text>
          <Fila gap={3}>
            {icon && <Icon name={icon} size={12} cor={cor} />}
            <Text letra="miudo" peso={600} cor={cor}>
              {t(texto)}
            </Text>
          </Fila>
        </Pilha>
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
    </Cartao>
  );
}
