import { type Acordo, acrescento, aoMenos, dia, ficheiro, instante, inteiro, logico, texto, um } from './formas';
import { jogoEmLista, presencas } from './jogos';

const identidade = { 'nome sigla? numero_filiacao? nif? email? morada? codigo_postal? localidade?': texto };
const entidade = {
  entidade: {
    id: inteiro, tipo: texto, ...identidade, 'dirigente?': { 'nome?': texto },
    'validacao?': { 'estado motivo? prazo?': texto },
  },
  papel: texto, troca_de_dirigente_pendente: logico, 'membros?': [{ id: inteiro, 'papel nome? email?': texto }],
};
const doPessoal = { entidade_id: inteiro, 'nome?': texto };
const equipa = { 'id atletas': inteiro, nome: texto, treinador: { 'nome?': texto } };

const quota = { nome: texto, 'valor_centimos dia_vencimento': inteiro, periodicidade: um('mensal', 'anual', 'unica') };
const prestacao = {
  'id valor_centimos': inteiro, 'atleta_nome? quota? periodo metodo? nota?': texto,
  'vencimento pago_em?': dia.or(instante),
  estado: um('pendente', 'paga', 'isenta', 'anulada'), em_atraso: logico,
};
const tipoDeDocumento = { nome: texto, 'tem_validade obrigatorio': logico };
const documento = {
  id: inteiro, 'tipo nome_original mime motivo?': texto, 'validade?': dia, enviado_em: instante,
  enviado_papel: um('clube', 'encarregado', 'atleta'), estado: um('pendente', 'validado', 'recusado'),
};
const situacao = {
  'tipo nome': texto, 'validade?': dia,
  estado: um('em_dia', 'a_caducar', 'por_validar', 'em_falta', 'recusado', 'caducado'),
};

export const CLUBES: Acordo = {
  'GET /me/capacidades': { responde: { 'pessoal?': {
    'a_espera?': { 'papel quem_nomeia pelo_quem?': texto }, 'coordenador? administrativo': [doPessoal],
    adjunto: [{ team_id: inteiro, equipa: texto }],
  } } },
  'GET /entidades': { responde: {
    email_confirmado: logico, pode: { registar_clube: logico }, geridas: [{ id: inteiro, 'nome tipo papel': texto }],
    papeis: [{ membro_id: inteiro, entidade: { id: inteiro, nome: texto }, papel: texto }],
  } },
  'POST /entidades': { pede: { tipo: um('clube'), ...identidade }, responde: entidade },
  'GET /entidades/:clube': { responde: entidade },
  'POST /entidades/:clube/validacao': { pede: { documento: ficheiro }, responde: entidade },
  'POST /entidades/:clube/coordenadores|fisios|administrativos': { pede: { codigo: texto } },
  'DELETE /entidades/:clube/membros/:membro': {},
  'GET /entidades/:clube/visao': { responde: {
    entidade: aoMenos({ nome: texto }),
    equipas: [{
      ...equipa, adjuntos: [aoMenos({ 'nome?': texto })], 'proximo_jogo?': jogoEmLista,
      ultimos_resultados: [jogoEmLista], assiduidade: presencas,
      sessoes_semana: [{ 'id nome hora? treinador?': texto, date: dia }],
    }],
  } },
  'GET /entidades/:clube/equipas': { responde: {
    entidade: aoMenos({ nome: texto }), meu_papel: texto,
    equipas: [{ ...equipa, adjuntos: [{ id: inteiro, 'nome?': texto }] }],
  } },
  'GET /entidades/:clube/atletas': { responde: { atletas: [{ 'id nome escalao? posicao?': texto }] } },
  'GET /me/clubes': { responde: { clubes: [{
    'entidade_id ligacao_id?': inteiro, 'atleta_id clube status via': texto, 'pode_aceitar pode_sair': logico,
  }] } },
  'POST /me/clubes/:id/aceitar|recusar|sair': {},
  'GET /treinador/clube-resumo': { responde: { atletas: [{
    atleta_id: texto,
    clubes: [{
      entidade_id: inteiro, nome: texto, 'documentos_em_dia quotas_em_dia?': logico, em_falta: [texto],
      a_caducar: [{ nome: texto }],
    }],
  }] } },

  // A service that names a fee's `periodo` also takes each field of the PATCH alone, and `dia_vencimento`.
  'GET /entidades/:clube/quotas': { responde: { quotas: [{
    id: inteiro, ...quota, ativa: logico, periodo: acrescento(texto, 'before it charges everybody, the office reads neither month nor amount'),
  }] } },
  'POST /entidades/:clube/quotas': { pede: quota, responde: aoMenos({ geradas: inteiro }) },
  'PATCH /entidades/:clube/quotas/:quota': { pede: {
    'nome?': texto, 'valor_centimos?': inteiro, 'ativa?': logico,
    dia_vencimento: acrescento(inteiro, "a fee's day can't be changed"),
  } },
  'POST /entidades/:clube/quotas/:quota/gerar': {
    pede: { periodo: acrescento(texto, 'after midnight at the end of a month, the next one is charged') },
    responde: { geradas: inteiro },
  },
  'GET /entidades/:clube/prestacoes': {
    consulta: { 'estado?': um('pendente', 'em_atraso', 'paga', 'isenta', 'anulada') },
    responde: { prestacoes: [prestacao], totais: { 'pendente em_atraso paga': inteiro } },
  },
  'POST /entidades/:clube/prestacoes/:id/pagar': { pede: { 'metodo nota?': texto, pago_em: dia } },
  'POST /entidades/:clube/prestacoes/:id/isentar|anular|reabrir': { pede: { 'nota?': texto } },
  'GET /me/quotas': { responde: { atletas: [{
    atleta_id: texto, clubes: [{ 'entidade_id por_pagar_centimos': inteiro, em_dia: logico, prestacoes: [prestacao] }],
  }] } },

  'GET /entidades/:clube/documentos/tipos': { consulta: { 'todos?': um('1') }, responde: { tipos: [{
    'id?': inteiro, chave: texto, ...tipoDeDocumento, 'ativo fabrica': logico,
  }] } },
  'POST /entidades/:clube/documentos/tipos': { pede: tipoDeDocumento },
  'PATCH /entidades/:clube/documentos/tipos/:tipo': { pede: { ativo: logico } },
  'GET /entidades/:clube/documentos': {
    consulta: { 'filtro?': um('em_falta', 'a_caducar', 'por_validar') },
    responde: { atletas: [{
      'atleta_id atleta_nome': texto, em_dia: logico, tipos: [aoMenos({ ...situacao, obrigatorio: logico })],
    }] },
  },
  'GET /entidades/:clube/atletas/:atleta/documentos': { responde: { documentos: [documento] } },
  'POST /entidades/:clube/atletas/:atleta/documentos': { pede: { 'tipo validade?': texto, ficheiro } },
  'GET /me/documentos': { responde: { atletas: [{
    'atleta_id atleta_nome': texto,
    clubes: [{
      entidade_id: inteiro, nome: texto, documentos: [documento],
      tipos: [{
        ...situacao, 'motivo?': texto, tem_validade: logico,
        obrigatorio: acrescento(logico, "optional papers aren't marked"),
      }],
    }],
  }] } },
  'GET /documentos/:id/ficheiro': {},
  'POST /documentos/:id/validar': { pede: {
    'validade?': texto, estado: acrescento(documento.estado, "a validated paper's date can't be corrected, and of two decisions on one paper the last counts"),
  } },
  'POST /documentos/:id/recusar': { pede: { motivo: texto } },
  'DELETE /documentos/:id': {},
};
