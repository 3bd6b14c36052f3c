import { idDe, type Paragem } from './paragem';

const equipa = (name: string) =>
  ({ rota: 'equipa', parametros: { id: idDe('equipas', { nome: name }), name } }) as const;
const DA_ANA = { ...equipa('Guarda-redes da formação'), quem: 'ana', edicao: 'orvel' } as const;
const JUVENIS = { ...equipa('Juvenis femininos'), edicao: 'brenn' } as const;
const SEPARADOR = { rota: 'atletas', edicao: 'orvel', toques: ['atletas.teams'] } as const;

export const EQUIPAS: readonly Paragem[] = [
  { nome: 'atletas-equipas', ...SEPARADOR, quem: 'ana', mostra: { igual: 'Torneio de verão' } },
  { nome: 'atletas-equipas-adjunto', ...SEPARADOR, quem: 'bartolomeu', mostra: { igual: 'Juvenis femininos' } },
  {
    nome: 'atletas-equipas-nova',
    ...SEPARADOR,
    quem: 'alice',
    toques: ['atletas.teams', 'atletas.newTeam'],
    mostra: 'atletas.emptyTeams',
  },
  {
    nome: 'atletas-equipas-sem-rede',
    ...SEPARADOR,
    quem: 'ana',
    semRede: 'nunca',
    mostra: 'atletas.teamsOfflineEmpty',
  },
  { nome: 'equipa', ...JUVENIS, quem: 'rui', mostra: 'pessoal.nomearTitulo' },
  { nome: 'equipa-editar', ...DA_ANA, toques: ['equipa.editTeam', 'notaEquipa.addNote'], mostra: 'notaEquipa.dica' },
  { nome: 'equipa-adicionar', ...DA_ANA, toques: ['equipa.addPlus'], mostra: { igual: 'Afonso Barreto' } },
  { nome: 'equipa-vazia', ...DA_ANA, ...equipa('Torneio de verão'), mostra: 'pessoal.semSessoesEquipa' },
  { nome: 'equipa-adjunto', ...JUVENIS, quem: 'bartolomeu', mostra: 'pessoal.eAdjunto' },
  { nome: 'equipa-clube', ...JUVENIS, quem: 'jorge', mostra: 'pessoal.eClube' },
  { nome: 'equipa-sem-rede', ...DA_ANA, semRede: 'nunca', mostra: 'common.retry' },
  {
    nome: 'sessao-equipa',
    rota: 'sessao-equipa',
    parametros: { id: 'sessao-de-juvenis' },
    quem: 'bartolomeu',
    edicao: 'brenn',
    mostra: { igual: 'Travar e arrancar com o joelho alinhado.' },
  },
  {
    nome: 'sessao-equipa-vazia',
    rota: 'sessao-equipa',
    parametros: { id: 'sessao-sem-nada' },
    quem: 'bartolomeu',
    edicao: 'brenn',
    mostra: 'pessoal.abrirParaEditar',
  },
];
