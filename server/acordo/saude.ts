import {
  type Acordo, acrescento, aoMenos, dia, esquema, ficheiro, instante, inteiro, logico, numero, operacao, qualquer,
  texto, um,
} from './formas';
import { metricas } from './sync';

const deste = { atleta_id: texto };
const plano = { id: inteiro, 'titulo objetivo?': texto };
const oQuanto = { 'nome repeticoes?': texto, 'series?': numero };
const exercicio = {
  ...oQuanto, 'execucao?': texto, 'minutos?': numero, categoria: um('mobilidade', 'forca', 'pliometria'),
  intensidade: um('baixa', 'media', 'alta'),
};
const semRede = 'without network an athlete’s state is only its label, until the file was opened once';
const teste = { disciplina: texto, data: dia, 'nota?': numero, nota_max: um(20, 5, 100) };
const testes = [{ id: inteiro, ...teste }];
const alertas = [{ disciplina: texto, 'de para': numero }];

export const SAUDE: Acordo = {
  'GET /fisio/vinculos': { responde: { links: [{ id: inteiro, 'status atleta_id atleta_nome': texto }] } },
  'POST /fisio/vinculos/:id/accept|reject': {},
  'GET /fisio/ficha': { consulta: deste, responde: {
    atleta: { 'nome dataNascimento? posicao? sexo?': texto }, poseDesligada: logico,
    medicoes: [{ tipo: um('altura', 'peso'), valor: numero }],
    analises: [{
      'id vista avaliacao? status?': texto, metricas, createdAt: instante,
      'observacoes?': [aoMenos({ 'faltaId titulo margemTexto? confiancaTexto? encaminhamento?': texto })],
    }],
  } },
  'GET /fisio/notas': {
    consulta: deste, responde: { notas: [{ id: inteiro, 'nota resumo?': texto, 'em?': instante }] },
  },
  'POST /fisio/notas': { pede: { 'atleta_id nota resumo?': texto, client_op_id: operacao } },
  'DELETE /fisio/notas/:id': {},
  'GET /fisio/planos': {
    consulta: deste, responde: { planos: [{ ...plano, arquivado: logico, itens: [aoMenos(oQuanto)] }] },
  },
  'POST /fisio/planos': { pede: {
    'atleta_id titulo objetivo?': texto, inicio: dia, itens: [exercicio], client_op_id: operacao,
  } },
  'POST /fisio/planos/:id/arquivar': {},
  'GET /me/fisio-planos': { responde: { planos: [{ ...plano, itens: [exercicio] }] } },
  'GET /atletas/:atleta/fisio-planos': { responde: { planos: [{ ...plano, itens: [oQuanto] }] } },
  'GET /fisio/exercicios': { responde: { exercicios: [{ id: inteiro, 'nome categoria': texto }] } },
  'POST /fisio/exercicios': { pede: { 'nome descricao?': texto, categoria: exercicio.categoria }, responde: {
    exercicio: { id: inteiro, 'nome categoria': texto },
  } },

  'GET /atletas/:atleta/estado-clinico': { responde: { 'atual?': {
    'estado label nota? fisio_nome?': texto, orfao: logico,
  } } },
  'GET /coach/estado-clinico': { responde: { estados: [{
    'atleta_id estado label': texto, 'nota fisio_nome': acrescento(texto, semRede), orfao: acrescento(logico, semRede),
  }] } },
  'GET /atletas/:atleta/notas-clinicas': { responde: { mensagens: [{
    id: inteiro, 'de? tipo texto?': texto, 'anexo?': { nome: texto }, em: acrescento(instante, 'no date'),
  }] } },
  'GET /atletas/:atleta/chat-clinico': { responde: {
    sou: um('fisio', 'ee'), nome: acrescento(texto, 'no name in the title when a notice has opened the chat'),
    mensagens: [{
      id: inteiro, 'autor tipo texto?': texto, 'anexo?': { nome: texto }, em: instante,
      'partilhavel_treinador partilhado recomendacao_feita': logico,
      de: acrescento(texto, 'of several guardians nobody reads who wrote'),
    }],
  } },
  'POST /atletas/:atleta/chat-clinico': { pede: {
    'texto?': texto, 'tipo?': um('mensagem', 'recomendacao'), 'anexo?': ficheiro,
  } },
  'GET /clinical-messages/:id/anexo': {},
  'POST /clinical-messages/:id/partilhavel': { pede: {
    partilhavel: acrescento(logico, 'each request toggles, also one that is sent again'),
  } },
  'POST /clinical-messages/:id/partilhar|recomendacao-feita': {},

  'GET /escolar': { consulta: { resumo: acrescento(texto, 'asked child by child') }, responde: {
    'atletas?': [{ 'atleta_id atleta_nome': texto, alertas, 'proximos recentes': testes }],
    'n alertas resumos': acrescento(qualquer, 'asked child by child'),
  } },
  'GET /escolar/:atleta': { consulta: { 'resumo?': um('1') }, responde: {
    'estado?': texto, 'pode_escrever? pode_apagar?': logico, 'testes?': testes, 'proximos?': inteiro,
    alertas: esquema(alertas).or(inteiro),
  } },
  'POST /escolar/:atleta/testes': { pede: { ...teste, client_op_id: operacao } },
  'PATCH /escolar/testes/:teste': { pede: { 'nota?': numero } },
  'DELETE /escolar/testes/:teste': {},
};
