import type { AssessmentProtocol } from '@/data/api';

export interface Protocolo extends AssessmentProtocol {
  /** What a value has to reach for each band; short of the last it is "developing". */
  limites: readonly [elite: number, proficient: number, competent: number];
}

export const PROTOCOLOS: Readonly<Record<string, Protocolo>> = {
  vertical_jump: {
    label: 'Salto vertical',
    unit: 'cm',
    direction: 'higher_better',
    metodos: ['video', 'pose'],
    limites: [55, 45, 32],
  },
  sprint_20m: {
    label: 'Sprint de 20 m',
    unit: 's',
    direction: 'lower_better',
    metodos: ['cronometro', 'celulas', 'video'],
    limites: [3, 3.25, 3.7],
  },
  agility_t: {
    label: 'Agilidade (teste T)',
    unit: 's',
    direction: 'lower_better',
    metodos: ['cronometro', 'celulas'],
    limites: [9.5, 10.5, 11.5],
  },
  long_jump: {
    label: 'Salto em comprimento sem balanço',
    unit: 'cm',
    direction: 'higher_better',
    limites: [250, 215, 170],
  },
};

/** A protocol as the app gets it: the limits stay here. */
export const semLimites = ({ limites, ...protocolo }: Protocolo): AssessmentProtocol => protocolo;
