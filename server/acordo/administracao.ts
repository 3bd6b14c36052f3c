import { type Acordo, acrescento, instante, inteiro, logico, numero, texto, um } from './formas';
import { publico } from './sync';

/** An edited club keeps its `tipo`, also one that no form offers. */
const clube = { 'nome tipo localidade?': texto };

export const ADMINISTRACAO: Acordo = {
  'GET /admin/stats': { responde: { 'contas clubes atletas metricas exercicios treinos': inteiro } },
  'GET /admin/status': { responde: {
    'baseDados email': { ok: logico, 'latenciaMs?': numero }, 'backup?': { em: instante, ok: logico },
    importador: { ativo: logico, 'ultimaSync?': instante, jogos: inteiro },
    armazenamento: { 'usadoBytes? totalBytes?': numero }, versoes: { 'api? consola? app?': texto },
  } },
  'GET /admin/users': { responde: [{ id: inteiro, 'nome email tipo': texto, 'is_admin blocked': logico }] },
  'POST /admin/users': { pede: { 'nome email password tipo': texto } },
  'DELETE /admin/users/:conta': {},
  'POST /admin/users/:conta/password': { pede: { password: texto } },
  'POST /admin/users/:conta/block': {},

  'GET /admin/verificacoes/pending': { responde: [{
    id: inteiro, 'nome? email? perfil? tipoDocumento': texto, ehPdf: logico,
  }] },
  'GET /admin/verificacoes/:id/documento': {},
  'POST /admin/verificacoes/:id/approve': {},
  'POST /admin/verificacoes/:id/reject': { pede: { 'motivo?': texto } },
  'GET /admin/exercicios/pending': { responde: [{
    'id nome categoria autor': texto, 'publico?': publico, descricao: acrescento(texto, 'no description on the card'),
  }] },
  'POST /admin/exercicios/:id/approve': { pede: { 'publico?': publico } },
  'POST /admin/exercicios/:id/reject': {},
  'GET /admin/metricas/pendentes': { responde: { metricas: [{ id: inteiro, 'label unit proposta_por?': texto }] } },
  'POST /admin/metricas/:id/aprovar': {},
  'POST /admin/metricas/:id/devolver': { pede: { nota: texto } },

  'GET /admin/clubes': { responde: { clubes: [{
    id: inteiro, ...clube, proposal_status: texto, is_global: logico,
    membros: { 'equipas treinadores atletas': inteiro },
  }] } },
  'GET /admin/clubes/pendentes': { responde: { clubes: [{ id: inteiro, ...clube, 'proposto_por?': texto }] } },
  'POST /admin/clubes': { pede: { ...clube, tipo: um('clube', 'escola') } },
  'PATCH /admin/clubes/:clube': { pede: clube },
  'DELETE /admin/clubes/:clube': {},
  'POST /admin/clubes/:clube/aprovar': {},
  'POST /admin/clubes/:clube/devolver': { pede: { nota: texto } },

  'GET /admin/consents': { responde: [{
    id: inteiro, 'atleta status guardianName? guardianEmail? method?': texto, 'grantedAt? requestedAt?': instante,
    'allowApp allowRanking emRisco': logico,
  }] },
  'GET /admin/messages': { responde: [{
    id: inteiro, 'nome email assunto? mensagem status reply?': texto, 'createdAt?': instante,
  }] },
  'POST /admin/messages/:id/reply': { pede: { reply: texto } },
  'DELETE /admin/messages/:id': {},
  'GET /admin/print-logs': { responde: { logs: [{ id: inteiro, 'tipo atleta? por?': texto, em: instante }] } },
  'GET /admin/support/logs': { responde: { logs: [{
    id: inteiro, 'utilizador? email? admin? motivo': texto, em: instante,
  }] } },
};
