import { type Acordo, acrescento, aoMenos, dia, ficheiro, inteiro, logico, operacao, texto, um, uuid } from './formas';

const dados = { 'name description?': texto, 'clube_id?': inteiro };
const pessoal = { adjuntos: [{ 'id user_id': inteiro, 'nome?': texto }] };

export const EQUIPAS: Acordo = {
  'GET /teams': { responde: { teams: [{
    'id members_count': inteiro, 'name description? meu_papel': texto, 'clube?': aoMenos({ nome: texto }),
    tem_emblema: logico,
    client_op_id: acrescento(uuid, 'a team whose creation had no answer shows twice until the next sync'),
  }] } },
  'POST /teams': { pede: { ...dados, client_op_id: uuid }, responde: { team: aoMenos({ id: inteiro }) } },
  'GET /teams/:equipa': { responde: {
    team: aoMenos({
      ...dados, 'clube?': aoMenos({ 'nome tipo': texto }), tem_emblema: logico,
      members: [{ id: inteiro, 'atleta_id position_label?': texto, 'atleta?': { nome: texto } }],
    }),
    'meu_papel?': texto,
  } },
  'PATCH /teams/:equipa': { pede: {
    ...dados,
    client_op_id: acrescento(uuid, 'an edit that is sent again can undo a newer one'),
  } },
  'DELETE /teams/:equipa': {},
  'POST /teams/:equipa/members': { pede: { 'atleta_id position_label?': texto, client_op_id: operacao } },
  'DELETE /teams/:equipa/members/:membro': {},
  'GET /teams/:equipa/staff': { responde: { meu_papel: texto, pode_nomear: logico, ...pessoal } },
  'POST /teams/:equipa/staff': { pede: { codigo: texto }, responde: pessoal },
  'DELETE /teams/:equipa/staff/:adjunto': { responde: pessoal },
  'GET /teams/:equipa/emblema': { consulta: { 'v?': texto } },
  'POST /teams/:equipa/emblema': { pede: { emblema: ficheiro } },
  'GET /teams/:equipa/sessoes': { responde: { sessoes: [{
    'id nome hora? treinador?': texto, date: dia, minha: logico,
  }] } },
  'GET /clubes': { responde: { clubes: [{ id: inteiro, 'nome tipo proposal_status?': texto }] } },
  'POST /clubes': { pede: { nome: texto, tipo: um('clube', 'escola') }, responde: { clube: aoMenos({ id: inteiro }) } },
};
