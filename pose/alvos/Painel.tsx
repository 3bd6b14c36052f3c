/*
 * Lets the athlete set up a run: who plays, level, speed, mode, targets, time, and how the picture
 * looks and sounds. It keeps no values itself. `escolhas` and `definicoes` come in from the
 * caller, and every change goes back through `escolher` or `definir`, to return as new props. The
 * start button stands outside the scrolling part. `deitado` decides between two columns side by
 * side and a single stack.
 */
import { ScrollView, View } from 'react-native';
import type { QuemTreina } from '@/data/store';
import { DIFFICULTY_LEVELS, RUN_DURATIONS, SPEED_LEVELS, TARGET_MODES } from '@/drills';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import {
  BotaoDeIcone,
  Escolha,
  Fila,
  Ligacao,
  Linha,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  Separador,
  Text,
} from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { type Escolhas, nivelMaximo } from './escolhas';
import { Folha } from './Frente';
import type { Definicoes, Definir } from './useDefinicoes';

/**
 * The look shared by the choices of this panel, spread first so that a choice can still override
 * it.
 */
const PILULAS = { suave: true, enche: true } as const;

interface Props {
  /**
   * Null while nobody is chosen. The panel stays usable then, with a prompt in place of the name
   * and a plainer start button.
   */
  atleta: QuemTreina | null;
  deitado: boolean;
  comRankings: boolean;
  escolhas: Escolhas;
  /**
   * Gets only the field that changed, such as `{ speed: 2 }`, so the receiver has to merge it into
   * the other choices.
   */
  escolher: (novas: Partial<Escolhas>) => void;
  definicoes: Definicoes;
  definir: Definir;
  /**
   * Called by both looks of the start button, also by the one that asks for an athlete first. The
   * receiver must therefore expect a press while `atleta` is null.
   */
  aoComecar: () => void;
}

/** The choices before a run. They scroll on a low screen, while the start button stays in sight. */
export function Painel(props: Props) {
  const { atleta, deitado, escolhas, escolher, aoComecar } = props;
  const { t } = useI18n();
  // A change of `deitado` swaps the component type, so React mounts the whole content anew.
  // Anything that must outlast a turn of the phone belongs in the props, not in state below this
  // point.
  const Arrumacao = deitado ? Fila : Pilha;
  // With the phone on its side each column takes an equal share of the width. Upright this is
  // `false`, which React Native ignores as a style.
  const coluna = deitado && { flex: 1 };
  // `nivelMaximo` gives an index and `slice` leaves its end out, hence the + 1: a highest index of
  // 4 keeps the five levels 0 to 4. `duracao` is likewise a position in `RUN_DURATIONS`, not a
  // number of seconds. Its row shows only in the timed mode, and hiding it leaves the chosen value
  // as it was.
  return (
    <Folha>
      <ScrollView persistentScrollbar contentContainerStyle={{ paddingHorizontal: 12, paddingVertical: 10 }}>
        <Arrumacao gap={deitado ? 16 : 4} style={deitado && { alignItems: 'flex-start' }}>
          <Pilha gap={4} style={coluna}>
            <QuemJoga atleta={atleta} />
            <Degraus
              label={t('drillPoseSpike.nivel')}
              degraus={DIFFICULTY_LEVELS.slice(0, nivelMaximo(deitado) + 1)}
              value={escolhas.nivel}
              onChange={(nivel) => escolher({ nivel })}
            />
            <Degraus
              label={t('drillPoseSpike.velocidade')}
              degraus={SPEED_LEVELS}
              value={escolhas.speed}
              onChange={(speed) => escolher({ speed })}
            />
          </Pilha>
          <Pilha gap={12} style={coluna}>
            <Modos {...props} />
          </Pilha>
        </Arrumacao>
        {escolhas.modo === 'cronometrada' && (
          <Fila gap={12} style={{ marginTop: 12 }}>
            <Text letra="nota">{t('drillPoseSpike.tempo')}</Text>
            <Escolha
              {...PILULAS}
              label={t('drillPoseSpike.tempo')}
              opcoes={RUN_DURATIONS.map(({ label }, value) => ({ value, label }))}
              minWidth={deitado ? undefined : 52}
              value={escolhas.duracao}
              onChange={(duracao) => escolher({ duracao })}
              style={{ flex: 1, rowGap: 12 }}
            />
          </Fila>
        )}
      </ScrollView>
      <Separador />
      <Arrumacao gap={deitado ? 16 : 10} style={{ paddingHorizontal: 12, paddingTop: 8 }}>
        <View style={coluna}>
          {atleta ? (
            <PrimaryButton liso label={t('drillPoseSpike.comecar')} onPress={aoComecar} />
          ) : (
            <SecondaryButton cor="textMuted" label={t('drillPoseSpike.escolherAtletaPrimeiro')} onPress={aoComecar} />
          )}
        </View>
        <Fila quebra gap={12} style={[{ justifyContent: 'space-evenly', rowGap: 16 }, coluna]}>
          <Ligacoes {...props} />
        </Fila>
      </Arrumacao>
    </Folha>
  );
}

/**
 * The same row names the athlete or asks for one, and opens the list of athletes either way. The
 * line about the Top 100 needs an `escalao`, so an athlete without one gets no such subtitle.
 */
function QuemJoga({ atleta }: Pick<Props, 'atleta'>) {
  const { t } = useI18n();
  const { abrir, voltar } = useNavegar();
  const nomeDe = useNomesDistintos();
  return (
    <Fila gap={12}>
      <BotaoDeIcone caixa icon="arrow-left" cor="accent" label={t('common.back')} onPress={voltar} />
      <Linha
        simples
        abre={!!atleta}
        icon="trophy"
        cor={atleta ? 'accent' : 'textMuted'}
        title={atleta ? nomeDe(atleta) : t('drillPoseSpike.escolherAtleta')}
        subtitle={atleta?.escalao && t('drillPoseSpike.contaTop100', { escalao: atleta.escalao })}
        numberOfLines={2}
        onPress={() => abrir('atletas')}
        style={{ flex: 1 }}
      />
    </Fila>
  );
}

/**
 * `value` and `onChange` speak in positions within `degraus`, not in the values that the steps
 * stand for.
 */
interface DegrausProps {
  label: string;
  degraus: readonly { label: string }[];
  value: number;
  onChange: (indice: number) => void;
}

/**
 * A slider over a list of named steps. The list is taken out of the props and the rest goes on to
 * the slider, where `degraus` is just a switch. Four steps give a range of 0 to 3.
 */
function Degraus({ degraus, ...cursor }: DegrausProps) {
  // Also serves the slider as its formatter. A position beyond the list gives an empty label
  // instead of an error, which matters for the levels, whose list is cut according to `deitado`.
  const rotulo = (indice: number) => degraus[indice]?.label ?? '';
  return (
    <View>
      <Fila entre>
        <Text letra="nota">{cursor.label}</Text>
        <Text letra="forte" cor="accent">
          {rotulo(cursor.value)}
        </Text>
      </Fila>
      <DifficultySlider {...cursor} degraus min={0} max={degraus.length - 1} formata={rotulo} />
    </View>
  );
}

/**
 * Two stores meet here: mode and targets belong to the choices of the run and go through
 * `escolher`, while the tracked point and the colours are settings and go through `definir`. The
 * values must stay those that the run reads, such as `wrist` and `hand`; only the labels are for
 * the eye.
 */
function Modos({ escolhas, escolher, definicoes, definir }: Props) {
  const { t } = useI18n();
  return (
    <>
      <Escolha
        {...PILULAS}
        legenda
        label={t('drillPoseSpike.modo')}
        opcoes={(['cronometrada', 'livre'] as const).map((value) => ({ value, label: t(`drillPoseSpike.${value}`) }))}
        value={escolhas.modo}
        onChange={(modo) => escolher({ modo })}
      />
      <Escolha
        {...PILULAS}
        legenda
        label={t('drillPoseSpike.alvos')}
        opcoes={TARGET_MODES.map(({ id, label }) => ({ value: id, label }))}
        value={escolhas.targetMode}
        onChange={(targetMode) => escolher({ targetMode })}
      />
      <Escolha
        {...PILULAS}
        legenda
        label={t('drillPoseSpike.pontoSeguido')}
        opcoes={[
          { value: 'wrist', label: t('drillPoseSpike.pulso') },
          { value: 'hand', label: t('drillPoseSpike.mao') },
        ]}
        value={definicoes.trackPoint}
        onChange={(ponto) => definir('trackPoint', ponto)}
      />
      <Escolha
        {...PILULAS}
        legenda
        label={t('drillPoseSpike.cores')}
        opcoes={[
          { value: false, label: t('drillPoseSpike.coresNormais') },
          { value: true, label: t('drillPoseSpike.coresEscuras') },
        ]}
        value={definicoes.darkZones}
        onChange={(escuras) => definir('darkZones', escuras)}
      />
    </>
  );
}

function Ligacoes({ comRankings, escolhas, escolher, definicoes, definir }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  // Builds a link that works as a switch: its label tells the present state, and a press asks for
  // the opposite. With `som` on it shows the text `somOn` and passes `false`. Each name therefore
  // needs two texts, ending in `On` and `Off`.
  const interruptor = (nome: 'som' | 'enquadrar' | 'keypoints', ligado: boolean, mudar: (ligado: boolean) => void) => (
    <Ligacao
      label={t(`drillPoseSpike.${nome}${ligado ? 'On' : 'Off'}`)}
      cor={ligado ? 'accent' : 'textMuted'}
      onPress={() => mudar(!ligado)}
    />
  );
  // The name given to `interruptor` picks only the text; the callback picks what changes. That is
  // why `enquadrar` can switch `assistenteEnquadramento`, and why `keypoints` goes to the choices
  // while the other two go to the settings.
  return (
    <>
      {comRankings && <Ligacao label={t('drillPoseSpike.top100')} onPress={() => abrir('rankings')} />}
      {interruptor('som', definicoes.som, (ligado) => definir('som', ligado))}
      {interruptor('enquadrar', definicoes.assistenteEnquadramento, (ligado) =>
        definir('assistenteEnquadramento', ligado),
      )}
      {interruptor('keypoints', escolhas.keypoints, (keypoints) => escolher({ keypoints }))}
    </>
  );
}
