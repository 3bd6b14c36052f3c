import { idDaLinha, type Paragem } from './paragem';

export const CATALOGUE: readonly Paragem[] = [
  { nome: 'exercicios', rota: 'exercicios', quem: 'ana', edicao: 'orvel', mostra: 'exercicios.allPhases' },
  { nome: 'exercicios-campo', rota: 'exercicios', quem: 'rui', edicao: 'brenn', mostra: 'exercicios.treinoDe' },
  { nome: 'exercicio-edit-novo', rota: 'exercicio-edit', quem: 'ana', edicao: 'orvel', mostra: 'exercicioEdit.create' },
  {
    nome: 'exercicio-edit-modelo',
    rota: 'exercicios',
    quem: 'ana',
    edicao: 'orvel',
    toques: [{ igual: 'Mobilização articular e ativação geral' }],
    mostra: 'exercicioEdit.saveCopy',
  },
  {
    nome: 'exercicio-edit',
    rota: 'exercicio-edit',
    quem: 'ana',
    edicao: 'orvel',
    parametros: { id: idDaLinha('exercicios', { nome: 'Saída ao cruzamento com opositor passivo' }) },
    mostra: 'exercicioEdit.titleEdit',
  },
];
