import type { Posicao, Sexo } from '@/data/tipos';

export interface AtletaDaAmostra {
  /** The account whose profile it is, or the name of an athlete who has none. */
  quem?: string;
  nome: string;
  /** The athlete's age in the current season, month and day of birth. */
  idade: number;
  diaDeAnos: string;
  /**
   * Days since the 18th birthday, for somebody who has just turned 18 on whatever day the sample is made. It takes the
   * place of the age.
   */
  fez18Ha?: number;
  sexo: Sexo | null;
  posicao?: Posicao;
  altura: number;
  peso: number;
  /** How good the reactions are: 0 slow, 1 quick. */
  jeito: number;
  nivel?: 'amador' | 'semi_profissional' | 'profissional';
}

const gr = (
  nome: string,
  [idade, diaDeAnos]: [number, string],
  [sexo, altura, peso]: [Sexo | null, number, number],
  jeito: number,
): AtletaDaAmostra => ({ nome, idade, diaDeAnos, sexo, altura, peso, jeito });

/** The athletes with accounts of their own. */
export const COM_CONTA: readonly (AtletaDaAmostra & { quem: string })[] = [
  // 17 all through the season: his mother answers for him in every month.
  { quem: 'tomas', ...gr('Tomás Nogueira', [17, '08-02'], ['M', 184, 76], 0.85), nivel: 'semi_profissional' },
  { quem: 'leonor', ...gr('Leonor Salgado', [24, '11-02'], ['F', 173, 66], 0.95), nivel: 'profissional' },
  { quem: 'ines', ...gr('Inês Carvalhal', [12, '06-21'], ['F', 156, 45], 0.6), nivel: 'amador' },
  { quem: 'matilde', ...gr('Matilde Sequeira', [16, '01-30'], ['F', 165, 56], 0.7), posicao: 'med' },
  { quem: 'gabriel', ...gr('Gabriel Serrano', [18, '01-01'], ['M', 186, 78], 0.75), fez18Ha: 5 },
];

/** The squad that Ana keeps by hand. */
export const PLANTEL: readonly AtletaDaAmostra[] = [
  gr('Afonso Barreto', [8, '02-11'], ['M', 129, 27], 0.15),
  gr('Beatriz Lourenço', [9, '09-05'], [null, 136, 31], 0.25),
  gr('Cristiano Emanuel Gonçalves da Conceição e Vasconcelos', [10, '04-18'], ['M', 141, 35], 0.3),
  gr('Daniela Quintas', [11, '12-24'], ['F', 148, 39], 0.4),
  gr('Enzo Malheiro', [12, '07-09'], ['M', 155, 44], 0.35),
  gr('Francisca Teles', [13, '05-27'], ['F', 162, 51], 0.55),
  gr('Gaspar Rebelo', [14, '10-13'], ['M', 170, 58], 0.5),
  gr('Hugo Sobral', [15, '03-03'], ['M', 177, 66], 0.65),
  gr('Íris Valadares', [16, '08-19'], ['F', 168, 59], 0.7),
  gr('João Pedro Alvim', [18, '01-08'], ['M', 187, 80], 0.75),
  gr('Lourenço Castanheira', [20, '06-30'], ['M', 190, 84], 0.8),
  gr('Mafalda Rosa', [27, '02-28'], ['F', 175, 68], 0.9),
  // Made before Leonor asked for a link: the profile to merge into her account.
  gr('Leonor S.', [24, '11-02'], ['F', 173, 66], 0.8),
];

/** The field players whom Rui keeps by hand, all girls of his under-17 team. */
export const PLANTEL_DO_RUI: readonly Pick<AtletaDaAmostra, 'nome' | 'idade' | 'diaDeAnos' | 'posicao'>[] = [
  { nome: 'Alice Fontes', idade: 16, diaDeAnos: '02-04', posicao: 'GR' },
  { nome: 'Bárbara Nunes', idade: 16, diaDeAnos: '05-17', posicao: 'def' },
  { nome: 'Camila Prazeres', idade: 15, diaDeAnos: '09-23', posicao: 'def' },
  { nome: 'Diana Seabra', idade: 16, diaDeAnos: '03-12', posicao: 'def' },
  { nome: 'Ema Vilhena', idade: 15, diaDeAnos: '07-01', posicao: 'def' },
  { nome: 'Filipa Arruda', idade: 16, diaDeAnos: '11-08', posicao: 'med' },
  { nome: 'Gabriela Pinhal', idade: 15, diaDeAnos: '04-26', posicao: 'med' },
  { nome: 'Helena Brás', idade: 16, diaDeAnos: '08-14', posicao: 'ala' },
  { nome: 'Joana Mourato', idade: 15, diaDeAnos: '01-19', posicao: 'ala' },
  { nome: 'Lara Coutinho', idade: 16, diaDeAnos: '06-06', posicao: 'av' },
  { nome: 'Maria Benedita de Albuquerque e Sampaio', idade: 15, diaDeAnos: '10-30', posicao: 'av' },
  { nome: 'Noémia Tavares', idade: 15, diaDeAnos: '12-11', posicao: 'def' },
  { nome: 'Rita Galvão', idade: 16, diaDeAnos: '04-03', posicao: 'med' },
];
