import { idDaLinha, type Paragem } from './paragem';

const de = (atleta: string) =>
  ({ edicao: 'orvel', parametros: { atletaId: idDaLinha('atletas', { nome: atleta }), nome: atleta } }) as const;
const [TOMAS, INES, MATILDE] = [de('Tomás Nogueira'), de('Inês Carvalhal'), de('Matilde Sequeira')];
const COMPRIDO = 'Maria Benedita de Albuquerque e Sampaio de Vasconcelos';

const FICHA = { rota: 'fisio-ficha', quem: 'filipa' } as const;
const PLANOS = { rota: 'fisio-planos', quem: 'filipa' } as const;

export const FISIO: readonly Paragem[] = [
  { nome: 'fisio-ficha', ...FICHA, ...TOMAS, mostra: 'fisioFicha.bmi' },
  { nome: 'fisio-ficha-por-verificar', ...FICHA, ...INES, quem: 'nuno', mostra: 'fisioFicha.notVerified' },
  {
    nome: 'fisio-ficha-sem-analises',
    ...FICHA,
    ...MATILDE,
    parametros: { ...MATILDE.parametros, nome: COMPRIDO },
    mostra: 'fisioFicha.noPoseYet',
  },
  { nome: 'fisio-ficha-sem-rede', ...FICHA, ...TOMAS, semRede: true, mostra: 'fisioFicha.loadError' },
  { nome: 'fisio-planos', ...PLANOS, ...TOMAS, mostra: 'fisioPlanos.archivedLabel' },
  {
    nome: 'fisio-planos-novo',
    ...PLANOS,
    ...TOMAS,
    toques: ['fisioPlanos.prescribePlan', 'fisioPlanos.ambito_forca', { igual: 'Agachamento isométrico na parede' }],
    mostra: 'fisioPlanos.executionLabel',
  },
  {
    nome: 'fisio-planos-exercicio',
    ...PLANOS,
    ...MATILDE,
    parametros: { ...MATILDE.parametros, nome: COMPRIDO },
    toques: ['fisioPlanos.prescribePlan', 'fisioPlanos.ambito_pliometria', 'fisioPlanos.cantFind'],
    mostra: 'fisioPlanos.reviewNote',
  },
  { nome: 'fisio-planos-vazio', ...PLANOS, ...MATILDE, mostra: 'fisioPlanos.nonePrescribed' },
  { nome: 'fisio-planos-sem-rede', ...PLANOS, ...TOMAS, semRede: true, mostra: 'fisioPlanos.loadError' },
];
