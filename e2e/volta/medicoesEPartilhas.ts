import { idDaLinha, type Paragem } from './paragem';

const daInes = (rota: 'ee-medicoes' | 'ee-partilhas') =>
  ({
    rota,
    parametros: { atletaId: idDaLinha('atletas', { nome: 'Inês Carvalhal' }), nome: 'Inês Carvalhal' },
    quem: 'helena',
    edicao: 'orvel',
  }) as const;

/** Nothing was recorded of him, and his name has no room in one line. */
const doGabriel = (rota: 'ee-medicoes' | 'ee-partilhas') =>
  ({
    rota,
    parametros: {
      atletaId: idDaLinha('atletas', { nome: 'Gabriel Serrano' }),
      nome: 'Gabriel Bartolomeu Vasconcelos de Albuquerque e Serrano',
    },
    quem: 'teresa',
    edicao: 'quiro',
  }) as const;

export const MEDICOES_E_PARTILHAS: readonly Paragem[] = [
  { nome: 'ee-medicoes', ...daInes('ee-medicoes'), mostra: 'eeMedicoes.alturaTempo' },
  {
    nome: 'ee-medicoes-nova',
    ...daInes('ee-medicoes'),
    toques: ['eeMedicoes.registarNova'],
    mostra: 'eeMedicoes.guardarMedicao',
  },
  { nome: 'ee-medicoes-vazia', ...doGabriel('ee-medicoes'), mostra: 'eeMedicoes.semMedicoes' },
  { nome: 'ee-medicoes-sem-rede', ...daInes('ee-medicoes'), semRede: true, mostra: 'eeMedicoes.erroCarregar' },
  { nome: 'ee-partilhas', ...daInes('ee-partilhas'), mostra: 'eePartilhas.acessoRetirado' },
  {
    nome: 'ee-partilhas-nova',
    ...daInes('ee-partilhas'),
    toques: ['eePartilhas.criarLigacaoSegura'],
    mostra: 'eePartilhas.criarLigacao',
  },
  {
    nome: 'ee-partilhas-aos-18',
    ...doGabriel('ee-partilhas'),
    mostra: { chave: 'falhas.fez18', valores: { x: 'Gabriel Serrano' } },
    acrescento: true,
  },
  { nome: 'ee-partilhas-sem-rede', ...daInes('ee-partilhas'), semRede: true, mostra: 'eePartilhas.erroCarregar' },
];
