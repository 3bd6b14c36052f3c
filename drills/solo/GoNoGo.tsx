/*
 * Plugs the go/no-go drill into the frame that the solo drills share. DrillSolo reads the
 * description below, puts up the run for the chosen level and gets its last state through
 * aoTerminar. That one state then feeds the result screen, the stored figures and the note, so the
 * three can't disagree.
 */
import { t, useI18n } from '@/shell/i18n';
import { Cartao, type Cor, Fila, Text } from '@/ui';
import { colors } from '@/ui/colors';
import { useMotor } from '../motor/useMotor';
import { DEFAULT_GONOGO_INDEX, GONOGO_LEVELS, GONOGO_TRIALS, type GoNoGoLevel } from '../niveis';
import { DrillSolo, type Solo } from './DrillSolo';
import { correrGoNoGo, type EstadoDoGoNoGo } from './motorDeGoNoGo';
import { Palco } from './Palco';
import { Pontuacao } from './Pontuacao';

/**
 * Jogo and Fim are declared further down. This works because function declarations are hoisted;
 * constants would throw as the module loads.
 */
const GONOGO: Solo<GoNoGoLevel, EstadoDoGoNoGo> = {
  drill: 'gonogo',
  textos: 'drillGoNoGo',
  icone: 'device',
  legenda: 'drillGoNoGo.nivel',
  mudar: 'drillGoNoGo.mudarNivel',
  niveis: GONOGO_LEVELS,
  nivelInicial: DEFAULT_GONOGO_INDEX,
  rotulo: ({ label }) => label,
  Jogo,
  Fim,
  // The frame needs all five figures; this drill has no duration to give, hence the zero.
  figuras: ({ pontos, acertos, erros, falsosPositivos }) => ({ pontos, duracaoMs: 0, acertos, erros, falsosPositivos }),
  registado: ({ pontos }, nome, label) => t('drillGoNoGo.registado', { nome, pontos, label }),
};

export const GoNoGo = () => <DrillSolo solo={GONOGO} />;

/**
 * Two stimuli never follow each other directly: an arming phase with estimulo false lies between
 * them, and that flip gives Palco a new element to measure.
 */
const PALCO = {
  arming: { cor: colors.surface, palavra: 'drillGoNoGo.getReady', estimulo: false },
  go: { cor: colors.go, palavra: 'drillGoNoGo.go', estimulo: true },
  nogo: { cor: colors.noGo, palavra: 'drillGoNoGo.nao', estimulo: true },
  early: { cor: colors.surface, palavra: 'drillGoNoGo.early', estimulo: false },
  done: { cor: colors.surface, palavra: 'drillGoNoGo.getReady', estimulo: false },
} as const;

function Jogo({ nivel, aoTerminar }: { nivel: GoNoGoLevel; aoTerminar: (fim: EstadoDoGoNoGo) => void }) {
  const { t } = useI18n();
  const [motor, { fase, feitos, pontos }] = useMotor((ambiente) => correrGoNoGo(nivel, ambiente), aoTerminar);
  const { cor, palavra, estimulo } = PALCO[fase];
  return (
    <Palco
      motor={motor}
      estimulo={estimulo}
      cor={cor}
      palavra={t(palavra)}
      progresso={`${feitos}/${GONOGO_TRIALS} · ${pontos} pts`}
    />
  );
}

/**
 * The three figures add up to the number of stimuli, as each stimulus raises just one of them; a
 * red left alone counts among the acertos.
 */
function Fim({ fim }: { fim: EstadoDoGoNoGo }) {
  const { t } = useI18n();
  return (
    <>
      <Pontuacao legenda={t('drillGoNoGo.resultado')} valor={String(fim.pontos)} unidade={t('drillGoNoGo.pontos')} />
      <Fila gap={10} style={{ alignItems: 'stretch' }}>
        <Figura n={fim.acertos} legenda={t('drillGoNoGo.certos')} cor="success" />
        <Figura n={fim.erros} legenda={t('drillGoNoGo.goFalhados')} cor="danger" />
        <Figura n={fim.falsosPositivos} legenda={t('drillGoNoGo.toquesIndevidos')} cor="#E0A73E" />
      </Fila>
    </>
  );
}

function Figura({ n, legenda, cor }: { n: number; legenda: string; cor: Cor }) {
  return (
    <Cartao gap={4} style={{ flex: 1, paddingVertical: 12, paddingHorizontal: 4 }}>
      <Text letra="figura" cor={cor} centro>
        {n}
      </Text>
      <Text letra="miudo" centro>
        {legenda}
      </Text>
    </Cartao>
  );
}
