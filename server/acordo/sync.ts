import {
  type Acordo, acrescento, type Campos, dia, instante, inteiro, logico, mapa, numero, qualquer, texto, um,
} from './formas';

/** None is an empty text. */
const escalao = um('', 'Sub-5', 'Sub-7', 'Sub-9', 'Sub-11', 'Sub-13', 'Sub-15', 'Sub-17', 'Sub-19', 'Sub-23', 'Sénior');
const fase = um('', 'iniciacao', 'formacao', 'rendimento');
const targetType = um('group', 'athlete');
const esforco = { 'sets? restSec? durationSec?': inteiro, 'notes?': texto, params: mapa(qualquer) };
const estado = um('none', 'pending', 'approved', 'rejected');
export const publico = um('gr', 'campo', 'ambos');
export const metricas = mapa({ 'valor? std?': numero, 'classe?': texto });

const exercicioSimples = {
  'id nome categoria subcategoria? material descricao': texto, 'publico?': publico, fase,
  'escalaoMin escalaoMax': escalao, 'duracaoMin intensidade': inteiro,
};
/** Exercises come down with other names for two of their columns. */
export const exercicio = {
  ...exercicioSimples, origem: um('base', 'custom'), 'proposal_status?': estado, 'copia_de?': texto, oculto: logico,
};
const linhas = {
  atletas: {
    'id nome': texto, dataNascimento: dia, escalao, posicao: um('GR', 'campo', 'def', 'med', 'ala', 'av'),
    'sexo?': um('M', 'F'), 'user_id?': inteiro,
  },
  resultados: {
    'id atletaId atletaNome levelId assignment_id?': texto, 'duracaoMs pontos acertos erros falsosPositivos': inteiro,
    drill: um('pose', 'reacao', 'gonogo', 'simon', 'reacao-sala', 'flash', 'flash-timeout'), speed: numero,
    modo: um('cronometrada', 'livre'), sequencial: um(0, 1),
    targetMode: um('temporizado', 'sequencial', 'sequencialVermelhos'),
  },
  mesociclos: { 'id nome foco': texto, 'inicio fim': dia },
  sessionPlans: { 'id nome targetRef? createdBy': texto, escalao, fase, origin: um('manual', 'generated'), targetType },
  // A plan goes up with all its items: those that aren't among them have left it.
  sessionPlanItems: { 'id planId exerciseId': texto, ordem: inteiro, autonomo: logico, ...esforco },
  sessionInstances: {
    'id planId? targetRef?': texto, targetType, presencas: [texto], 'ausencias?': mapa(texto), date: dia,
    status: um('planeada', 'realizada'),
  },
  sessionInstanceItems: {
    'id instanceId exerciseId exerciseNome exerciseCategoria notasExec? resultRef?': texto, ordem: inteiro, ...esforco,
    done: um('nao', 'sim', 'parcial'), 'cargaKg?': numero,
  },
  poseAnalises: {
    'id atletaId? atletaNome instanceItemId? avaliacao? faltas': texto, vista: um('frontal', 'lateral'), metricas,
    status: um('pronta', 'feita', 'erro'),
  },
  measurements: { 'id atleta_id': texto, tipo: um('altura', 'peso'), valor: numero, medido_em: dia },
};

const emCadaLista = (listas: Record<string, Campos>, fazer: (campos: Campos) => Campos[string]) =>
  Object.fromEntries(Object.entries(listas).map(([nome, campos]) => [nome, fazer(campos)]));
/** Only unsent rows go up. */
const porEnviar = (campos: Campos) => [{ ...campos, createdAt: instante, 'syncedAt?': instante }];
/** What a row lacks that comes down, the phone fills in. */
export const guardadas = (campos: Campos) => {
  const todos = Object.entries({ ...campos, 'createdAt syncedAt': instante });
  return [Object.fromEntries(todos.map(([nomes, forma]) => [nomes.replace(/\b(?= |$)/g, '?'), forma]))];
};

export const SYNC: Acordo = {
  'POST /sync/push': {
    pede: {
      ...emCadaLista(
        {
          ...linhas,
          exercicios: {
            ...exercicioSimples, origem: um('custom'), 'proposalStatus?': estado, 'copiaDe?': texto, oculto: um(0, 1),
          },
        },
        porEnviar,
      ),
      envio: acrescento({ de: texto, 'ordem respondida': inteiro }, 'a push that arrives late undoes newer changes'),
      mudancas: acrescento(mapa([texto]), 'whole rows count: two phones that edit one record overwrite each other'),
    },
    responde: {
      serverTime: texto, 'pending?': logico,
      datasRecusadas: acrescento([texto], "nobody is told that a block's dates were refused"),
    },
  },
  'GET /sync/pull': { consulta: { 'since?': texto }, responde: {
    serverTime: texto, ...emCadaLista({ ...linhas, exercicios: exercicio }, guardadas),
    'deletions?': [{ 'collection id': texto }], 'soLeitura?': [texto], 'niveis?': mapa(texto.nullable()),
    fundidos: acrescento(mapa(texto), 'a clip that waits for an athlete who was merged on another phone is lost'),
  } },
  'DELETE /sync/:tabela/:id': {},
  'DELETE /sync/session_plan_items/:id': {
    acrescento: 'nothing: the items that come with a plan are all that it has',
  },
};
