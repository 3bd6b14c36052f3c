import type { AssessmentProtocol } from '@/data/api';
import { CONTRATO, type NormaDeAvaliacao } from '@/drills/contrato.dados';

/** `thresholds` are what a value has to reach for each band; short of them all it is "developing". */
export type Protocolo = AssessmentProtocol & NormaDeAvaliacao;

const { vertical_jump, agility_505, reaction_time, decision_accuracy } = CONTRATO.assessmentNorms;

/** The norms that app and server share, with their ways of measuring, and a sprint. */
export const PROTOCOLOS: Readonly<Record<string, Protocolo>> = {
  vertical_jump: { ...vertical_jump, metodos: ['video', 'pose'] },
  sprint_20m: {
    label: 'Sprint de 20 m',
    unit: 's',
    direction: 'lower_better',
    metodos: ['cronometro', 'celulas', 'video'],
    thresholds: { competent: 3.7, proficient: 3.25, elite: 3 },
  },
  agility_505: { ...agility_505, metodos: ['cronometro', 'celulas'] },
  reaction_time,
  decision_accuracy,
};

/** A protocol as the app gets it: the limits stay here. */
export const semLimites = ({ thresholds, ...protocolo }: Protocolo): AssessmentProtocol => protocolo;
