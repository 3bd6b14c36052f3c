export { clearDeletion, enqueueDeletion, eraDeUmaConta, listDeletions } from './apagados';
export * from './atletaAtual';
export * from './atletas';
export * from './atribuicoes';
export { aoSairemDoBanco, fichaSemNomes, guardarBanco, lerBanco, listarBancos, listarPorEnviar } from './bancos';
export {
  apagarConta,
  contaAberta,
  donoDosRegistos,
  entrarNaConta,
  getDb,
  initDb,
  prepararSaida,
  sairDaConta,
  sairPeloBloqueio,
} from './base';
export * from './biblioteca';
export { aplicarAlteracoes, aplicarAlteracoesDoCatalogo, seedExerciciosIfNeeded } from './catalogo';
export { type Conteudo, conteudo, ligarConteudo } from './conteudo';
export * from './definicoes';
export * from './desenhos';
export * from './enviar';
export * from './equipas';
export * from './equipasGuardadas';
export { aoSairemAtletas, comSaidas } from './esquecerAtletas';
export {
  type EstadoGuardado,
  estadosClinicos,
  guardarEstadoClinico,
  guardarEstadosClinicos,
} from './estadosClinicos';
export * from './exercicios';
export { nowIso, uuid } from './ids';
export * from './instancias';
export * from './mesociclos';
export { PARAMS_VERSION, paramsResumo, parseParams } from './params';
export * from './perfil';
export * from './planos';
export { haPlanosPorEnviar, repairSessionPlanCreatedByIfNeeded, seedSessionPlansIfNeeded } from './planosBase';
export * from './porGuardar';
export * from './poseAnalises';
export {
  CLIPE,
  guardarRascunho,
  largarRascunhosClinicos,
  lerRascunho,
  levarClipes,
  NOTA_DA_EQUIPA,
  type RascunhoClinico,
} from './rascunhos';
export * from './receber';
export * from './resultados';
export * from './rotinas';
export * from './runsPorFechar';
export * from './salasOffline';
export { armActiveAssignment, clearActiveAssignment, getActiveAssignment, referenciaDoTreino } from './treinoArmado';
export { itensDeixados } from './treinosSemPlano';
