import { idDaLinha, type Paragem } from './paragem';

const ANA = { quem: 'ana', edicao: 'orvel' } as const;
const HELENA = { quem: 'helena', edicao: 'orvel' } as const;
const MODULOS = { rota: 'consentimentos-modulos' } as const;
const escolarDe = (nome: string) =>
  ({ rota: 'escolar', parametros: { atletaId: idDaLinha('atletas', { nome }), nome } }) as const;

export const ESCOLAR: readonly Paragem[] = [
  {
    nome: 'consentimentos-modulos',
    ...MODULOS,
    ...HELENA,
    toques: [{ chave: 'escolar.lerTexto', valores: { v: 1 } }],
    mostra: 'escolar.recusar',
  },
  {
    nome: 'consentimentos-modulos-aceite',
    ...MODULOS,
    quem: 'paulo',
    edicao: 'quiro',
    toques: ['escolar.verQuemAbriu'],
    mostra: 'escolar.quemAbriu',
  },
  {
    nome: 'consentimentos-modulos-aos-18',
    ...MODULOS,
    quem: 'teresa',
    edicao: 'orvel',
    mostra: 'escolar.naoPodesAtleta',
  },
  { nome: 'consentimentos-modulos-vazio', ...MODULOS, quem: 'vasco', edicao: 'orvel', mostra: 'escolar.vazio' },
  { nome: 'consentimentos-modulos-sem-rede', ...MODULOS, ...HELENA, semRede: true, mostra: 'escolar.erroLer' },
  {
    nome: 'escolar',
    ...escolarDe('Tomás Nogueira'),
    quem: 'tomas',
    edicao: 'orvel',
    toques: ['escolar.novo'],
    mostra: 'escolar.alertaTitulo',
  },
  { nome: 'escolar-treinador', ...escolarDe('Tomás Nogueira'), ...ANA, mostra: 'escolar.soLeitura' },
  { nome: 'escolar-sem-acesso', ...escolarDe('Inês Carvalhal'), ...ANA, mostra: 'escolar.semAcesso' },
  { nome: 'escolar-por-autorizar', ...escolarDe('Inês Carvalhal'), ...HELENA, mostra: 'escolar.semConsentimento' },
  { nome: 'escolar-equipa', rota: 'escolar-equipa', ...ANA, mostra: 'escolar.coachRecentes' },
  {
    nome: 'escolar-equipa-vazia',
    rota: 'escolar-equipa',
    quem: 'bartolomeu',
    edicao: 'orvel',
    mostra: 'escolar.coachVazio',
  },
  { nome: 'escolar-equipa-sem-rede', rota: 'escolar-equipa', ...ANA, semRede: true, mostra: 'escolar.erroLer' },
];
