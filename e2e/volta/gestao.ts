import type { Paragem } from './paragem';

const DA_ALICE = { quem: 'alice', edicao: 'brenn' } as const;

/** Clubs, accounts, messages, the system and the logs, as the service's administrator has them. */
export const GESTAO: readonly Paragem[] = [
  {
    nome: 'admin-clubes',
    rota: 'admin-clubes',
    ...DA_ALICE,
    mostra: { igual: 'Academia de Guarda-Redes do Arneiro' },
  },
  {
    nome: 'admin-clubes-editar',
    rota: 'admin-clubes',
    ...DA_ALICE,
    toques: ['common.sendBack', 'common.edit'],
    mostra: 'adminClubes.guardarAlteracoes',
  },
  { nome: 'admin-contas', rota: 'admin-contas', ...DA_ALICE, mostra: { igual: 'Alice Monteiro' } },
  {
    nome: 'admin-contas-criar',
    rota: 'admin-contas',
    ...DA_ALICE,
    toques: ['adminContas.criarConta', { igual: 'Password Alice' }],
    mostra: 'adminContas.criarBtn',
  },
  { nome: 'admin-contas-sem-rede', rota: 'admin-contas', ...DA_ALICE, semRede: true, mostra: 'common.retry' },
  { nome: 'admin-contas-negado', rota: 'admin-contas', quem: 'ana', edicao: 'orvel', mostra: 'common.adminOnly' },
  { nome: 'admin-mensagens', rota: 'admin-mensagens', ...DA_ALICE, mostra: 'adminMensagens.respondida' },
  {
    nome: 'admin-mensagens-responder',
    rota: 'admin-mensagens',
    ...DA_ALICE,
    toques: [{ igual: 'Maria da Conceição' }],
    mostra: 'adminMensagens.enviar',
  },
  { nome: 'admin-sistema', rota: 'admin-sistema', ...DA_ALICE, mostra: 'adminSistema.versions' },
  {
    nome: 'admin-consentimentos',
    rota: 'admin-consentimentos',
    ...DA_ALICE,
    mostra: 'adminConsentimentos.emRisco',
  },
  { nome: 'admin-impressoes', rota: 'admin-impressoes', ...DA_ALICE, mostra: 'adminSistema.printAnalysis' },
  { nome: 'admin-suporte', rota: 'admin-suporte', ...DA_ALICE, mostra: { igual: 'Bartolomeu' } },
];
