import { idDaLinha, type Paragem } from './paragem';

const de = (quem: string, nome: string) =>
  ({ quem, edicao: 'orvel', parametros: { atletaId: idDaLinha('atletas', { nome }), nome } }) as const;
const quemAcede = (quem: string, nome: string) =>
  ({
    rota: 'ee-treinadores',
    quem,
    edicao: 'orvel',
    parametros: { atletaId: idDaLinha('atletas', { nome }) },
  }) as const;
const DA_INES = de('helena', 'Inês Carvalhal');

/** What a guardian sees of one child. */
export const EDUCANDO: readonly Paragem[] = [
  { nome: 'ee-treinadores', ...quemAcede('helena', 'Inês Carvalhal'), mostra: 'clubesAcesso.pede' },
  { nome: 'ee-treinadores-resumos', ...quemAcede('olga', 'Tomás Nogueira'), mostra: 'eeTreinadores.secaoResumos' },
  { nome: 'ee-treinadores-vazio', ...quemAcede('teresa', 'Gabriel Serrano'), mostra: 'eeTreinadores.semTreinadores' },
  {
    nome: 'ee-treinadores-sem-rede',
    ...quemAcede('helena', 'Inês Carvalhal'),
    semRede: true,
    mostra: 'eeTreinadores.erroCarregar',
  },
  { nome: 'ee-consentimentos', rota: 'ee-consentimentos', ...DA_INES, mostra: 'eeConsentimentos.poseTitulo' },
  {
    nome: 'ee-consentimentos-sem-rede',
    rota: 'ee-consentimentos',
    ...DA_INES,
    semRede: true,
    mostra: 'eeConsentimentos.erroLer',
  },
  { nome: 'ee-analises', rota: 'ee-analises', ...DA_INES, mostra: 'eeAnalises.sugestao' },
  {
    nome: 'ee-analises-vazio',
    rota: 'ee-analises',
    ...de('paulo', 'Matilde Sequeira'),
    mostra: 'eeAnalises.semAnalises',
  },
  { nome: 'ee-analises-sem-rede', rota: 'ee-analises', ...DA_INES, semRede: true, mostra: 'eeAnalises.erroCarregar' },
];
