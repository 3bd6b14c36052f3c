export type * from './administracao';
export * from './ambiente';
export type * from './analises';
export * from './atletas';
export { aoMudarAuth, clearAuth, getAuth, guardarConta, setAuth } from './auth';
export {
  ApiError,
  aoApagaremConta,
  apiCall,
  faltaRede,
  jaNaoExiste,
  loginMorto,
  recusouDeVez,
  recusouOEscrito,
  semAcesso,
  semLigacao,
  semLogin,
  setUnauthorizedHandler,
} from './cliente';
export * from './clubes';
export * from './contas';
export * from './documentos';
export * from './encarregados';
export * from './equipas';
export * from './exercicios';
export {
  anexoClinicoUrl,
  documentoFicheiroUrl,
  emblemaUrl,
  myPhotoUrl,
  photoPublicUrl,
  photoUrl,
  rankingEmblemaUrl,
  rankingPhotoUrl,
  snapshotUrl,
  teamEmblemaUrl,
  verificacaoDocumentoUrl,
} from './ficheiros';
export type * from './fisio';
export type * from './jogos';
export * from './jogosDoAtleta';
export type * from './quotas';
export * from './salas';
export * from './saude';
export * from './sync';
export * from './telestracoes';
export * from './treinos';
