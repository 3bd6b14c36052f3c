import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { EQUIPAS } from './equipas';
import { idDaLinha, type Paragem } from './paragem';

const fichaDe = (nome: string) =>
  ({ rota: 'atleta', quem: 'ana', edicao: 'orvel', parametros: { atletaId: idDaLinha('atletas', { nome }) } }) as const;
const TOMAS = fichaDe('Tomás Nogueira');

export const ATHLETES: readonly Paragem[] = [
  { nome: 'atletas', rota: 'atletas', quem: 'ana', edicao: 'orvel', mostra: { igual: 'Afonso Barreto' } },
  {
    nome: 'atletas-posicoes',
    rota: 'atletas',
    quem: 'rui',
    edicao: 'brenn',
    toques: ['common.edit'],
    mostra: 'atletas.editAthlete',
    semRede: true,
  },
  { nome: 'atletas-vazio', rota: 'atletas', quem: null, edicao: 'orvel', mostra: 'atletas.emptySquad' },
  {
    nome: 'atletas-ligados',
    rota: 'atletas-ligados',
    quem: 'ana',
    edicao: 'orvel',
    mostra: { igual: 'Leonor Salgado' },
  },
  {
    nome: 'atletas-ligados-fundir',
    rota: 'atletas-ligados',
    quem: 'rui',
    edicao: 'brenn',
    toques: ['atletasLigados.alreadyCreated'],
    mostra: { chave: 'atletasLigados.mergeExplain', valores: { dias: DIAS_PARA_SEPARAR } },
  },
  {
    nome: 'atletas-ligados-sem-rede',
    rota: 'atletas-ligados',
    quem: 'ana',
    edicao: 'orvel',
    mostra: 'common.retry',
    semRede: true,
  },
  { nome: 'atleta', ...TOMAS, toques: ['atleta.sharedClinicalNotes'], mostra: { igual: 'Recuperação do joelho' } },
  {
    nome: 'atleta-desempenho',
    ...TOMAS,
    toques: ['cargaSemanalCard.semanaAnterior', 'cargaSemanalCard.semanaAnterior', 'atleta.tabPerformance'],
    mostra: { igual: 'Força de base' },
  },
  { nome: 'atleta-avaliacoes', ...TOMAS, toques: ['atleta.tabAssessments'], mostra: 'atleta.noAssessYet' },
  {
    nome: 'atleta-diario',
    ...TOMAS,
    toques: ['atleta.tabDiary'],
    mostra: { igual: 'Impaciente por estar condicionado. Dei-lhe o aquecimento dos mais novos.' },
  },
  {
    nome: 'atleta-em-pico',
    ...fichaDe('Inês Carvalhal'),
    mostra: { chave: 'atleta.clinicalOrphanMeta', valores: { nome: 'Filipa Andrade' } },
  },
  {
    nome: 'atleta-sem-conta',
    ...fichaDe('Cristiano Emanuel Gonçalves da Conceição e Vasconcelos'),
    mostra: 'cargaSemanalCard.vazio',
  },
  { nome: 'atleta-sem-medicoes', ...fichaDe('Daniela Quintas'), mostra: 'atleta.historyEmpty' },
  { nome: 'atleta-so-leitura', ...fichaDe('Matilde Sequeira'), mostra: { igual: 'Toques de base' } },
  { nome: 'atleta-sem-rede', ...TOMAS, semRede: true, toques: ['atleta.tabDiary'], mostra: 'atleta.diaryOffline' },
  ...EQUIPAS,
];
