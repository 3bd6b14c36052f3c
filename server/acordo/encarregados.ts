import { type Acordo, acrescento, dia, instante, inteiro, logico, numero, operacao, texto, um } from './formas';
import { metricas } from './sync';

const deste = { atleta_id: texto };
const medicao = { tipo: um('altura', 'peso'), valor: numero, medido_em: dia };
const escopo = [um('crescimento', 'postura')];
const treinador = { id: inteiro, 'nome clube?': texto, 'desde?': dia.or(instante) };
const engano = 'a coach who was removed by a slip stays away';
const autorizacoes = {
  'allow_ranking allow_pose': logico,
  fechada: acrescento(
    { 'sua pode_voltar?': logico, 'por?': texto, 'em?': instante }, 'nobody reads why an account is closed',
  ),
};

export const ENCARREGADOS: Acordo = {
  'GET /guardian/educandos': { responde: { educandos: [{
    'atleta_id nome': texto,
    decide: acrescento(um('atleta', 'encarregado'), 'guardians keep all controls after the 18th birthday'),
  }] } },
  'POST /guardian/claim': { pede: { codigo: texto }, responde: { 'educando?': texto } },
  'GET /guardian/analises': { consulta: deste, responde: {
    desligado: logico, analises: [{ 'id vista avaliacao? status?': texto, metricas, createdAt: instante }],
  } },
  'GET /guardian/medicoes': { consulta: deste, responde: { medicoes: [{ id: texto, ...medicao, meu: logico }] } },
  'POST /guardian/medicoes': { pede: { ...deste, ...medicao, medido_em: texto, client_op_id: operacao } },
  'DELETE /guardian/medicoes/:id': {},
  'GET /guardian/partilhas': { consulta: deste, responde: { partilhas: [{
    'id aberturas tentativas_falhadas': inteiro, 'destinatario?': texto, escopo, viva: logico,
    'expira_em revogada_em?': instante,
  }] } },
  'POST /guardian/partilhas': {
    pede: { 'atleta_id destinatario': texto, escopo, dias: um(7, 14, 30), client_op_id: operacao },
    responde: { partilha: { 'url codigo': texto } },
  },
  'POST /guardian/partilhas/:id/revogar': {},
  'GET /guardian/partilhas/:id/acessos': {},
  'GET /guardian/treinadores': { consulta: deste, responde: {
    treinadores: [treinador], retirados: acrescento([treinador], engano),
    encarregados: acrescento([texto], "the child's other guardians aren't named"),
  } },
  'POST /guardian/treinadores/:id/retirar': {},
  'POST /guardian/treinadores/:id/permitir': { acrescento: engano },
  'GET /guardian/fisios': { responde: { fisios: [{
    id: inteiro, 'atleta_id fisio_nome status': texto,
    sem_acesso: acrescento(logico, 'a physiotherapist whose account is blocked seems to read'),
  }] } },
  'POST /guardian/fisios': { pede: { 'atleta_id codigo': texto } },
  'POST /guardian/fisios/:id/retirar': {},
  'GET /guardian/resumos-fisio': {
    consulta: deste, responde: { resumos: [{ id: inteiro, 'fisio resumo': texto, 'em?': instante }] },
  },
  'GET /guardian/autorizacoes': { consulta: deste, responde: { 'granted_at?': instante, ...autorizacoes } },
  'POST /guardian/autorizacoes': {
    pede: {
      ...deste, 'allow_ranking? allow_pose?': logico,
      allow_account: acrescento(logico, 'a guardian who has closed an account can open it only by letter'),
    },
    responde: autorizacoes,
  },
  'GET /guardian/sugestoes': { consulta: { 'atleta_id?': texto }, responde: { sugestoes: [{
    id: inteiro, 'treinador vista atleta_id atleta_nome': texto, 'em?': instante,
  }] } },
  'POST /guardian/sugestoes/:id/aceitar|dispensar': {},

  'GET /me/consentimentos': { responde: { consentimentos: [{
    'atleta_id atleta_nome modulo modulo_nome estado decide': texto, clubes: [texto],
    'texto?': { 'id versao': inteiro, 'titulo corpo': texto }, 'pode_decidir pode_revogar atleta_sem_conta': logico,
    historico: [{ 'id versao?': inteiro, 'decisao papel por?': texto, em: instante }],
  }] } },
  'POST /consentimentos/:atleta/:modulo': { pede: { decisao: um('aceite', 'recusado'), texto_id: inteiro } },
  'POST /consentimentos/:atleta/:modulo/revogar': {},
  'GET /consentimentos/:atleta/:modulo/acessos': { responde: { acessos: [{ quem: texto, em: instante }] } },
  'POST /consents': { pede: { 'atleta_id guardian_email guardian_name?': texto } },
  'POST /consents/ranking|managed': { pede: { 'atleta_id guardian_email': texto } },
  'GET /consents/status': { responde: {
    'status ranking_status guardian_email?': texto, allow_ranking: logico,
    answered_by: acrescento(texto, 'nobody reads who has answered'),
    settled: acrescento(um('birth_date', 'guardian'), 'at 15 to 17 nobody can ask for a guardian'),
  } },
};
