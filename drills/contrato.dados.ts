/**
 * Holds three tables of plain data, for the difficulty of drills, the norms of physical tests and
 * the faults of posture, with the types that check their shape. `satisfies` makes a missing or
 * misspelt field a compile error, while `as const` keeps the literal values in the type of
 * `CONTRATO`. The arrays are readonly in the types because `as const` makes them so, and a mutable
 * array type would refuse them. Relations between numbers, such as the order of levels or of
 * thresholds, are beyond the compiler and must be kept by hand.
 */
export interface LadderLevel {
  /**
   * Runs from 1 to 15 without gaps, in the order of the list. From one level to the next the
   * interval falls, from 2200 ms down to 280, and the pool stays or grows, from 2 to 8.
   */
  level: number;
  /** Between two stimuli. */
  intervalMs: number;
  /** How many of the configured stimuli may come. */
  stimulusPoolSize: number;
  /**
   * Changes once on the way up: direct up to level 6, inverted from level 7 on.
   */
  mappingComplexity: 'direct' | 'inverted';
}

/**
 * The limits of one physical test, which is named by its key in `assessmentNorms`.
 */
export interface NormaDeAvaliacao {
  label: string;
  /**
   * The thresholds are written in this unit, and percentages as whole numbers: 65, not 0.65.
   */
  unit: string;
  /**
   * Tells which side of a threshold is the good one. A reaction of 270 ms beats the proficient
   * limit of 280 because lower is better; a jump of 50 cm beats 48 because higher is.
   */
  direction: 'lower_better' | 'higher_better';
  /**
   * Each limit is harder than the one before, so the numbers fall for `lower_better` (350, 280,
   * 220) and rise for `higher_better` (38, 48, 58). A change of `direction` has to turn their
   * order round.
   */
  thresholds: { competent: number; proficient: number; elite: number };
}

/**
 * One fault, seen on one side of one measure. A measure that can be wrong both ways has two rows:
 * `inclinacao_tronco` below 15 is too upright and above 56 too bent, and from 15 to 56 neither row
 * applies.
 */
export interface FaltaAprovada {
  /**
   * The faults form a list, not a record, so the compiler doesn't notice an id that is used twice.
   */
  id: string;
  observacao: string;
  /**
   * Not unique: three measures appear in two rows each. Being a plain string, a misspelt name
   * compiles.
   */
  metrica: string;
  /**
   * The view in which the measure is taken; rows that share a measure share the view too.
   */
  vista: 'frontal' | 'lateral';
  /**
   * The side of `limiar` on which the fault lies. With `acima` and 120, a knee value of 130 shows
   * the fault and 110 doesn't.
   */
  dispara: 'abaixo' | 'acima';
  /**
   * Lies between `refBom` and `refMau` in every row, near the middle: 98 and 138 have their middle
   * at 118, and the limit is 120. It is in the measure's own scale and may be negative, as for
   * `varo`.
   */
  limiar: number;
  /**
   * A value on the faultless side of the limit. Two rows of the same measure share it, as 41 does
   * for both faults of the trunk.
   */
  refBom: number;
  /**
   * A value on the faulty side: below the limit for `abaixo`, above it for `acima`. Turning
   * `dispara` round without moving the references breaks that order.
   */
  refMau: number;
  /**
   * Portuguese text that begins in lower case and has no full stop, like `observacao`, so it can
   * stand inside a longer sentence.
   */
  dica: string;
  /**
   * Exercise ids, which the type takes as plain strings: one that matches no exercise still
   * compiles.
   */
  exercicios: readonly string[];
  /** Such a fault is a matter for a professional, and isn't shown to an athlete as advice. */
  sensivel?: true;
}

interface Contrato {
  _comment: string;
  version: number;
  /**
   * `minLevel` and `maxLevel` repeat the first and last entry of `levels`, so a level added at
   * either end has to move them too.
   */
  difficultyLadder: { minLevel: number; maxLevel: number; levels: readonly LadderLevel[] };
  /**
   * Open to any key here, but `CONTRATO` keeps its own four, so reading a misspelt norm from it is
   * a compile error.
   */
  assessmentNorms: Readonly<Record<string, NormaDeAvaliacao>>;
  poseFaltas: readonly FaltaAprovada[];
}

/** The values on which the app and the server must agree. */
export const CONTRATO = {
  _comment: 'O servidor guarda os mesmos valores: muda-os nos dois lados, e com eles a versão.',
  version: 1,
  difficultyLadder: {
    minLevel: 1,
    maxLevel: 15,
    levels: [
      { level: 1, intervalMs: 2200, stimulusPoolSize: 2, mappingComplexity: 'direct' },
      { level: 2, intervalMs: 2050, stimulusPoolSize: 2, mappingComplexity: 'direct' },
      { level: 3, intervalMs: 1850, stimulusPoolSize: 3, mappingComplexity: 'direct' },
      { level: 4, intervalMs: 1650, stimulusPoolSize: 3, mappingComplexity: 'direct' },
      { level: 5, intervalMs: 1450, stimulusPoolSize: 4, mappingComplexity: 'direct' },
      { level: 6, intervalMs: 1250, stimulusPoolSize: 4, mappingComplexity: 'direct' },
      { level: 7, intervalMs: 1100, stimulusPoolSize: 5, mappingComplexity: 'inverted' },
      { level: 8, intervalMs: 950, stimulusPoolSize: 5, mappingComplexity: 'inverted' },
      { level: 9, intervalMs: 850, stimulusPoolSize: 6, mappingComplexity: 'inverted' },
      { level: 10, intervalMs: 700, stimulusPoolSize: 6, mappingComplexity: 'inverted' },
      { level: 11, intervalMs: 600, stimulusPoolSize: 6, mappingComplexity: 'inverted' },
      { level: 12, intervalMs: 500, stimulusPoolSize: 7, mappingComplexity: 'inverted' },
      { level: 13, intervalMs: 420, stimulusPoolSize: 7, mappingComplexity: 'inverted' },
      { level: 14, intervalMs: 350, stimulusPoolSize: 8, mappingComplexity: 'inverted' },
      { level: 15, intervalMs: 280, stimulusPoolSize: 8, mappingComplexity: 'inverted' },
    ],
  },
  assessmentNorms: {
    reaction_time: {
      label: 'Tempo de reação',
      unit: 'ms',
      direction: 'lower_better',
      thresholds: { competent: 350, proficient: 280, elite: 220 },
    },
    agility_505: {
      label: 'Agilidade 5-0-5',
      unit: 's',
      direction: 'lower_better',
      thresholds: { competent: 2.9, proficient: 2.6, elite: 2.4 },
    },
    vertical_jump: {
      label: 'Impulsão vertical',
      unit: 'cm',
      direction: 'higher_better',
      thresholds: { competent: 38, proficient: 48, elite: 58 },
    },
    decision_accuracy: {
      label: 'Precisão de decisão',
      unit: '%',
      direction: 'higher_better',
      thresholds: { competent: 65, proficient: 80, elite: 90 },
    },
  },
  poseFaltas: [
    {
      id: 'apoios_juntos',
      observacao: 'apoios juntos',
      metrica: 'racio_apoios',
      vista: 'frontal',
      dispara: 'abaixo',
      limiar: 0.95,
      refBom: 1.19,
      refMau: 0.74,
      dica: 'afastar um pouco mais os pés, sensivelmente à largura dos ombros',
      exercicios: ['base-tec-9', 'base-ag-5', 'base-prev-3', 'base-prev-8', 'base-prev-18'],
    },
    {
      id: 'joelhos_esticados',
      observacao: 'joelhos esticados',
      metrica: 'flexao_joelho',
      vista: 'lateral',
      dispara: 'acima',
      limiar: 120,
      refBom: 98,
      refMau: 138,
      dica: 'dobrar mais os joelhos para uma posição mais baixa e pronta a reagir',
      exercicios: ['base-for-2', 'base-for-4', 'base-prev-7', 'base-prev-8', 'base-for-9', 'base-tec-9'],
    },
    {
      id: 'maos_caidas',
      observacao: 'mãos caídas',
      metrica: 'altura_maos',
      vista: 'frontal',
      dispara: 'acima',
      limiar: 0.9,
      refBom: 0.8,
      refMau: 1,
      dica: 'trazer as mãos para a frente, prontas para a defesa — não as deixar cair',
      exercicios: ['base-prev-9', 'base-tec-7', 'base-prev-1', 'base-prev-12', 'base-prev-6'],
    },
    {
      id: 'assimetria',
      observacao: 'postura assimétrica',
      metrica: 'assimetria_idx',
      vista: 'frontal',
      dispara: 'acima',
      limiar: 0.12,
      refBom: 0.03,
      refMau: 0.22,
      dica: 'distribuir o peso igual pelos dois pés e manter os ombros nivelados',
      exercicios: ['base-for-4', 'base-for-8', 'base-for-6', 'base-prev-5', 'base-prev-3'],
    },
    {
      id: 'tronco_direito',
      observacao: 'tronco demasiado direito',
      metrica: 'inclinacao_tronco',
      vista: 'lateral',
      dispara: 'abaixo',
      limiar: 15,
      refBom: 41,
      refMau: -12,
      dica: 'inclinar um pouco o tronco para a frente, pronto para sair',
      exercicios: ['base-for-5', 'base-prev-7', 'base-prev-5', 'base-tec-7'],
    },
    {
      id: 'tronco_dobrado',
      observacao: 'tronco dobrado demais',
      metrica: 'inclinacao_tronco',
      vista: 'lateral',
      dispara: 'acima',
      limiar: 56,
      refBom: 41,
      refMau: 71,
      dica: 'endireitar um pouco o tronco — nem demasiado fechado para a frente',
      exercicios: ['base-for-1', 'base-for-6', 'base-prev-2', 'base-for-5', 'base-prev-15'],
    },
    {
      id: 'calcanhares',
      observacao: 'peso nos calcanhares',
      metrica: 'joelho_sobre_pe',
      vista: 'lateral',
      dispara: 'abaixo',
      limiar: 0.15,
      refBom: 0.5,
      refMau: -0.21,
      dica: 'passar o peso para a planta dos pés, com os joelhos sobre os pés',
      exercicios: ['base-prev-8', 'base-prev-17', 'base-prev-4', 'base-for-2'],
    },
    {
      id: 'pontas',
      observacao: 'peso nas pontas',
      metrica: 'joelho_sobre_pe',
      vista: 'lateral',
      dispara: 'acima',
      limiar: 0.75,
      refBom: 0.5,
      refMau: 1.01,
      dica: 'recuar um pouco o peso — não ficar nas pontas dos pés',
      exercicios: ['base-prev-4', 'base-prev-18', 'base-pli-5', 'base-for-2'],
    },
    {
      id: 'valgo',
      observacao: 'joelhos para dentro',
      metrica: 'joelho_valgo_idx',
      vista: 'frontal',
      dispara: 'acima',
      limiar: 0.16,
      refBom: 0,
      refMau: 0.33,
      dica: 'alinhar os joelhos sobre os pés — não os deixar cair para dentro',
      exercicios: [
        'base-prev-3',
        'base-pli-6',
        'base-pli-5',
        'base-prev-7',
        'base-prev-16',
        'base-for-2',
        'base-prev-4',
      ],
      sensivel: true,
    },
    {
      id: 'varo',
      observacao: 'joelhos para fora',
      metrica: 'joelho_valgo_idx',
      vista: 'frontal',
      dispara: 'abaixo',
      limiar: -0.18,
      refBom: 0,
      refMau: -0.37,
      dica: 'alinhar os joelhos sobre os pés — sem os abrir para fora',
      exercicios: ['base-for-2', 'base-prev-8', 'base-prev-4'],
    },
  ],
} as const satisfies Contrato;
