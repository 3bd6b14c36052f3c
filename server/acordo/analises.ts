import { type Acordo, acrescento, aoMenos, ficheiro, instante, inteiro, logico, numero, texto, um } from './formas';

const decisao = { 'analiseId faltaId': texto, decisao: um('aceite', 'descartada', 'reposta') };
const escrita = {
  'titulo? nota?': texto, visivel_ao_atleta: logico, 'duracao_ms?': inteiro,
  'marcas?': [{ 'id tipo nome? cor? texto?': texto, chaves: [{ 't x y x2? y2?': numero }] }],
};
const deQuem = {
  atleta_id: acrescento(texto, "on a coach's second phone a child's analysis in a group's exercise begins anew"),
};
const telestracao = {
  id: inteiro, ...escrita, 'tem_video posso_editar': logico, 'expira_em? visto_em?': instante,
  limites: { 'segundos bytes': inteiro }, ...deQuem,
  sem_clipes: acrescento(logico, 'a clip is refused only after it was chosen'),
};

export const ANALISES: Acordo = {
  'POST /pose/upload-token': { pede: { atleta_id: texto }, responde: { 'uploadUrl token': texto } },
  'POST /pose/snapshot': { pede: { 'analise_id atleta_id job_id read_token': texto } },
  'GET /pose/snapshot/:id': {},
  'POST /pose-decisoes': { pede: { ...decisao, 'atletaId?': texto } },
  'GET /pose-decisoes/minhas': { responde: { decisoes: [decisao] } },
  'POST /coach/sugestoes-clinicas': { pede: { analise_id: texto } },
  'GET /coach/sugestoes-clinicas': {
    consulta: { 'atleta_id?': texto }, responde: { sugestoes: [{ 'analise_id estado': texto }] },
  },
  'GET /me/telestracoes': { responde: {
    'telestracoes?': [aoMenos({ id: inteiro, 'titulo? nota?': texto, 'visto_em?': instante })],
  } },
  'GET /telestracoes': { consulta: { instance_item_id: texto }, responde: {
    'telestracoes?': [aoMenos({ id: inteiro, ...deQuem })],
  } },
  'GET /telestracoes/:id': { responde: { telestracao } },
  'POST /telestracoes': { pede: { 'atleta_id instance_item_id titulo?': texto }, responde: { telestracao } },
  'PUT /telestracoes/:id': { pede: escrita, responde: { telestracao } },
  'DELETE /telestracoes/:id': {},
  'POST /telestracoes/:id/video': { pede: { ficheiro, 'duracao_ms?': texto }, responde: { telestracao } },
  'GET /telestracoes/:id/video-url': { responde: { url: texto } },
  'POST /telestracoes/:id/visto': { responde: { visto_em: instante } },
};
