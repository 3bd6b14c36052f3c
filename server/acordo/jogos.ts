import {
  type Acordo, acrescento, aoMenos, dia, ficheiro, hora, inteiro, logico, mapa, numero, qualquer, texto, um,
} from './formas';

export const presencas = { 'jogos jogos_presente treinos treinos_presente': inteiro };
/** The goals are the home and the away side's. */
export const jogoEmLista = {
  'id golos_casa? golos_fora?': inteiro, data: dia, 'hora?': hora, em_casa: logico, adversario: texto,
};
const jogo = {
  ...jogoEmLista, 'team_id jornada? duracao_min?': inteiro, 'concentracao?': hora,
  'competicao? escalao? recinto? resposta_ate? ficha_fechada_em? sistema?': texto,
};
const motivo = um('escola', 'familia', 'outro');
const estado = um('convocado', 'indisponivel');
const resposta = um('pendente', 'confirmado', 'nao_pode');
const linha = {
  atleta_id: texto, 'atleta?': { nome: texto }, estado, resposta, 'resposta_motivo?': motivo, 'resposta_papel?': texto,
  'presente? titular capitao': logico, 'numero? slot? minutos? golos_sofridos?': inteiro,
  saiu: acrescento(logico, 'nobody reads who has left the team'),
};
const dito = {
  tipo: um(
    'golo', 'autogolo', 'golo_sofrido', 'substituicao', 'amarelo', 'vermelho', 'remate_baliza', 'remate_fora', 'defesa',
    'penalti_falhado', 'penalti_defendido',
  ),
  minuto: inteiro, 'atleta_id? atleta2_id?': texto, 'de_penalti?': logico,
};
const emDobro = 'what two coaches both tell counts twice';
const evento = {
  id: inteiro, ...dito, client_op_id: texto, momento: acrescento(numero, emDobro),
  'de_outro tambem_de_outro': acrescento(logico, emDobro), repetido_por: acrescento(texto, emDobro),
};
const feitos = { 'golos assistencias amarelos remates_baliza remates_fora defesas': inteiro, vermelho: logico };
const ficha = {
  jogo, convocatoria: [linha], eventos: [evento], 'duracao? limite_substituicoes?': inteiro, 'avisos?': [texto],
  'regresso_permitido?': logico,
  'contas?': mapa(aoMenos({ ...feitos, minutos: inteiro, intervalos: [[inteiro.nullable()]] })),
};
const chamada = { data: dia, 'hora?': hora, em_casa: logico, 'adversario recinto?': texto };
const jogoDoAtleta = {
  ...chamada, 'jogo_id minutos? golos_casa? golos_fora? golos_sofridos?': inteiro, estado, resposta, titular: logico,
  'atleta_id competicao? resposta_papel? resposta_ate? parte?': texto, 'resposta_motivo?': motivo,
  'concentracao?': hora, 'estatisticas?': { ...feitos, 'penaltis_defendidos penaltis_falhados autogolos': inteiro },
};

export const JOGOS: Acordo = {
  'GET /teams/:equipa/jogos': { responde: { jogos: [jogo], 'clube_externo_nome?': texto } },
  // Days and times go as they were typed: the service reads or refuses them.
  // Here the same match, sent again because only its answer was lost, is there once.
  'POST /teams/:equipa/jogos': { pede: { 'data hora? adversario competicao?': texto, em_casa: logico } },
  'PATCH /jogos/:jogo': {
    pede: {
      'data? hora? concentracao? resposta_ate? escalao?': texto, 'duracao_min? golos_casa? golos_fora?': inteiro,
    },
    responde: { jogo },
  },
  'DELETE /jogos/:jogo': {},
  'POST /teams/:equipa/calendario/pre-visualizar': { pede: { 'texto?': texto, 'ficheiro?': ficheiro }, responde: {
    'token clube_sugerido? competicao? escalao? epoca?': texto, total_jogos: inteiro, avisos: [qualquer],
    clubes: mapa(texto),
  } },
  'POST /teams/:equipa/calendario/clube': { pede: { 'token clube_externo_id': texto }, responde: { jogos: [{
    'numero jornada?': inteiro, 'ja_importado em_casa': logico, adversario: texto, data: dia, 'hora?': hora,
    'antes recinto': acrescento(qualquer, 'postponed games start unticked'),
  }] } },
  'POST /teams/:equipa/calendario/importar': {
    pede: { 'token clube_externo_id': texto, excluir: [inteiro], a_mao: acrescento([inteiro], 'nothing') },
    responde: { 'criados atualizados': inteiro },
  },

  'GET /jogos/:jogo/convocatoria': { responde: { jogo, convocatoria: [linha], 'meu_papel?': texto } },
  'PUT /jogos/:jogo/convocatoria': {
    pede: { atletas: [{ atleta_id: texto, estado }] }, responde: { convocatoria: [linha] },
  },
  'POST /jogos/:jogo/convocatoria/resposta': {
    pede: { atleta_id: texto, resposta: um('confirmado', 'nao_pode'), 'motivo?': motivo },
    responde: { jogo: jogoDoAtleta },
  },
  'POST /jogos/:jogo/convocatoria/lembrete': { responde: { contas: inteiro } },

  'GET /jogos/:jogo/ficha': { responde: ficha },
  'POST /jogos/:jogo/ficha/fechar': { pede: { duracao_min: inteiro }, responde: ficha },
  'POST /jogos/:jogo/eventos': {
    pede: {
      ...dito, client_op_id: texto, 'momento sabe': acrescento(numero, emDobro),
      desfeito: acrescento(logico, 'a record undone after a lost answer is created, then deleted'),
    },
    responde: ficha,
  },
  'PATCH /jogos/:jogo/eventos/:evento': { pede: dito, responde: ficha },
  'DELETE /jogos/:jogo/eventos/:evento': { responde: ficha },
  'PATCH /jogos/:jogo/linhas': {
    pede: { linhas: [{
      atleta_id: texto, 'numero?': inteiro, 'presente?': logico, 'resposta?': resposta, 'resposta_motivo?': motivo,
    }] },
    responde: ficha,
  },
  'PUT /jogos/:jogo/onze': {
    pede: { 'sistema capitao_id?': texto, titulares: [{ atleta_id: texto, slot: inteiro }] }, responde: ficha,
  },
  'POST /jogos/:jogo/minutos': { pede: { minutos: [{ atleta_id: texto, 'minutos golos_sofridos?': inteiro }] } },
  'GET /teams/:equipa/assiduidade': { responde: { atletas: [{ 'atleta_id nome': texto, ...presencas }] } },

  'GET /me/jogos': { consulta: { dias: texto }, responde: { 'jogos?': [jogoDoAtleta] } },
  'GET /guardian/jogos': { consulta: { 'atleta_id dias': texto }, responde: { 'jogos?': [jogoDoAtleta] } },
  'GET /me/convocatorias': { responde: { convocatorias: [{ jogo: aoMenos(chamada) }] } },
  'GET /guardian/convocatoria': {
    consulta: { atleta_id: texto },
    responde: { 'convocatoria?': aoMenos({ ...chamada, 'data?': dia, 'resposta?': texto }) },
  },
  'GET /coach/jogos': { responde: { jogos: [{
    data: dia, 'hora?': hora, em_casa: logico, 'adversario? team_nome?': texto, team_id: inteiro,
  }] } },
};
