/*
 * Gives each drill its levels, the direction in which its scores sort, and the functions that turn
 * a score or a stored row into text. `drill` fills in defaults and translated names, `DRILLS`
 * holds the finished entries, and the lookups search it by id. The entries are built once, when
 * the module loads, so names and numbered level labels are getters that translate at each read.
 */
import type { Resultado } from '@/data/tipos';
import { t } from '@/shell/traducao';
import { DIFFICULTY_LADDER } from './escada';
import { DIFFICULTY_LEVELS, GONOGO_LEVELS, type Nivel, REACAO_LEVELS, SIMON_LEVELS } from './niveis';
import { decodeFlashPontos, media, mediaDosFlashPontos, PIOR_MEDIA_MS } from './pontosDoFlash';

export type DrillId = 'pose' | 'reacao' | 'gonogo' | 'simon' | 'reacao-sala' | 'flash' | 'flash-timeout';
/** What a summary line reads of a result. */
type LinhaDeResultado = Pick<Resultado, 'modo' | 'duracaoMs' | 'acertos' | 'erros' | 'falsosPositivos'>;

export interface Drill {
  readonly id: DrillId;
  readonly label: string;
  readonly short: string;
  readonly levels: readonly Nivel[];
  /** ASC: a lower score is better. */
  readonly order: 'ASC' | 'DESC';
  readonly scoreLabel: string;
  readonly scoreText: (pontos: number) => string;
  readonly rowSubtitle: (linha: LinhaDeResultado) => string;
  /** Nobody touched a target: the run has no time, and counts in no average and no ranking. */
  readonly semToque: (pontos: number) => boolean;
  /** The average of scores, which is a score too. */
  readonly media: (pontos: readonly number[]) => number;
}

/**
 * Keys of the translations, not drill ids: `salaReacao` belongs to `reacao-sala`, `flashV` to
 * `flash` and `flashT` to `flash-timeout`.
 */
type Nome = 'pose' | 'reacao' | 'gonogo' | 'simon' | 'salaReacao' | 'flashV' | 'flashT';

type ComOmissao = 'semToque' | 'media';

const drill = (
  nome: Nome,
  resto: Omit<Drill, 'label' | 'short' | ComOmissao> & Partial<Pick<Drill, ComOmissao>>,
): Drill => ({
  // The defaults stand before the spread of `resto`, so a drill that brings its own `semToque` or
  // `media` wins.
  semToque: () => false,
  media: (pontos) => Math.round(media(pontos)),
  ...resto,
  // Must be written in this literal: a getter that came in through the spread would be read once
  // and keep the language of that moment.
  get label() {
    return t(`catalog.${nome}_label`);
  },
  get short() {
    return t(`catalog.${nome}_short`);
  },
});

const NUMERADOS: readonly Nivel[] = DIFFICULTY_LADDER.map(({ level }) => ({
  id: String(level),
  get label() {
    return t('catalog.level_n', { n: level });
  },
}));

const simples = (pontos: number) => String(pontos);
const emMs = (pontos: number) => `${pontos} ms`;
const SEM_TEMPO = '—';
/**
 * Zero, negative numbers and `PIOR_MEDIA_MS` all count as no time: 412 gives "412 ms", 0 gives the
 * dash.
 */
const tempo = (ms: number) => (ms > 0 && ms !== PIOR_MEDIA_MS ? emMs(ms) : SEM_TEMPO);

/** Every drill whose results are stored, in the order in which pickers list them. */
export const DRILLS: readonly Drill[] = [
  drill('pose', {
    id: 'pose',
    levels: DIFFICULTY_LEVELS,
    order: 'DESC',
    scoreLabel: 'pts',
    scoreText: simples,
    rowSubtitle: ({ modo, duracaoMs, acertos, erros }) => {
      const duracao = modo === 'cronometrada' ? `${Math.round(duracaoMs / 1000)}s` : t('catalog.free');
      return `${duracao} · ${acertos}✓ ${erros}✗`;
    },
  }),
  drill('reacao', {
    id: 'reacao',
    levels: REACAO_LEVELS,
    order: 'ASC',
    scoreLabel: 'ms',
    scoreText: emMs,
    // `duracaoMs` holds the best time here, not the length of the run; in the flash drills it
    // holds an average.
    rowSubtitle: ({ duracaoMs, acertos }) => `${t('catalog.best')} ${duracaoMs} ms · ${acertos} ${t('catalog.att')}`,
  }),
  drill('gonogo', {
    id: 'gonogo',
    levels: GONOGO_LEVELS,
    order: 'DESC',
    scoreLabel: 'pts',
    scoreText: simples,
    rowSubtitle: ({ acertos, erros, falsosPositivos }) =>
      `${acertos}✓ ${erros}✗ · ${falsosPositivos}⚡ ${t('catalog.early')}`,
  }),
  drill('simon', {
    id: 'simon',
    levels: SIMON_LEVELS,
    order: 'DESC',
    scoreLabel: 'seq',
    scoreText: simples,
    rowSubtitle: () => t('catalog.seqLength'),
  }),
  drill('salaReacao', {
    id: 'reacao-sala',
    levels: NUMERADOS,
    order: 'ASC',
    scoreLabel: 'ms',
    scoreText: emMs,
    rowSubtitle: ({ acertos, duracaoMs }) =>
      `${acertos} ${t('catalog.reactions')} · ${t('catalog.best')} ${duracaoMs} ms`,
  }),
  drill('flashV', {
    id: 'flash',
    levels: NUMERADOS,
    order: 'ASC',
    scoreLabel: 'ms',
    scoreText: tempo,
    rowSubtitle: ({ acertos, duracaoMs }) =>
      `${acertos} ${t('catalog.targets')} · ${t('catalog.avg')} ${tempo(duracaoMs)}`,
    // The score is the average itself, so it is compared whole; `flash-timeout` has to unpack its
    // score first.
    semToque: (pontos) => pontos === PIOR_MEDIA_MS,
  }),
  drill('flashT', {
    id: 'flash-timeout',
    levels: NUMERADOS,
    order: 'DESC',
    scoreLabel: '',
    // A score packs hit rate and average: 8599650 gives "85% · 350 ms". With the worst average the
    // rate is dropped too, and only the dash remains.
    scoreText: (pontos) => {
      const { rate, avg } = decodeFlashPontos(pontos);
      return avg === PIOR_MEDIA_MS ? SEM_TEMPO : `${rate}% · ${emMs(avg)}`;
    },
    rowSubtitle: ({ acertos, erros, duracaoMs }) => `${acertos}✓ ${erros}✗ · ${t('catalog.avg')} ${tempo(duracaoMs)}`,
    // Packed scores can't be averaged as plain numbers, hence this drill's own `media` as well.
    semToque: (pontos) => decodeFlashPontos(pontos).avg === PIOR_MEDIA_MS,
    media: mediaDosFlashPontos,
  }),
];

/** For readers of stored rows: a row from the server may name a drill that this version doesn't know. */
export const encontrarDrill = (id: string): Drill | undefined => DRILLS.find((drill) => drill.id === id);

/**
 * For ids that must exist: it throws where `encontrarDrill` gives undefined, so the caller needs
 * no check of its own.
 */
export function drillById(id: string): Drill {
  const drill = encontrarDrill(id);
  if (!drill) throw new Error(`drill desconhecido: ${id}`);
  return drill;
}
