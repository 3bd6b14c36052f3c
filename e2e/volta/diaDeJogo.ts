import { idDaLinha, type Paragem } from './paragem';

const DIA = { rota: 'dia-de-jogo', edicao: 'quiro' } as const;

export const DIA_DE_JOGO: readonly Paragem[] = [
  { nome: 'dia-de-jogo', ...DIA, quem: 'matilde', mostra: 'diaDeJogo.estaSemana' },
  {
    nome: 'dia-de-jogo-educando',
    ...DIA,
    edicao: 'orvel',
    parametros: { atletaId: idDaLinha('atletas', { nome: 'Inês Carvalhal' }), nome: 'Inês' },
    quem: 'helena',
    toques: ['diaDeJogo.mudarResposta'],
    mostra: 'diaDeJogo.ee_respondeuEncarregado',
  },
  { nome: 'dia-de-jogo-vazio', ...DIA, edicao: 'orvel', quem: null, mostra: 'diaDeJogo.semJogos' },
  { nome: 'dia-de-jogo-sem-rede', ...DIA, quem: 'matilde', semRede: true, mostra: 'diaDeJogo.erro' },
];
