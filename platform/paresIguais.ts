/** Holds both halves of each capability, the phone's and the browser's, to one shape. */
type Igual<A, W extends A> = W;

/**
 * The check happens where each alias is declared, so nothing has to import it: the compiler
 * refuses the line when the browser's module lacks an export of the phone's or gives it a type
 * that doesn't fit. The browser's half may export more. Nothing finds pairs by itself; a new one
 * needs its own line here.
 */
export type Avisos = Igual<typeof import('./avisos'), typeof import('./avisos.web')>;
export type AbrirLigacao = Igual<typeof import('./abrirLigacao'), typeof import('./abrirLigacao.web')>;
export type Atualizacoes = Igual<typeof import('./atualizacoes'), typeof import('./atualizacoes.web')>;
export type Acordado = Igual<typeof import('./acordado'), typeof import('./acordado.web')>;
export type Aleatorio = Igual<typeof import('./aleatorio'), typeof import('./aleatorio.web')>;
export type AreaDeTransferencia = Igual<
  typeof import('./areaDeTransferencia'),
  typeof import('./areaDeTransferencia.web')
>;
export type Arranque = Igual<typeof import('./arranque'), typeof import('./arranque.web')>;
export type Barra = Igual<typeof import('./barra'), typeof import('./barra.web')>;
export type Biometria = Igual<typeof import('./biometria'), typeof import('./biometria.web')>;
export type Bluetooth = Igual<typeof import('./bluetooth'), typeof import('./bluetooth.web')>;
export type PermissoesBle = Igual<typeof import('./permissoesBle'), typeof import('./permissoesBle.web')>;
export type Camara = Igual<typeof import('./camara'), typeof import('./camara.web')>;
export type Captura = Igual<typeof import('./captura'), typeof import('./captura.web')>;
export type Construcao = Igual<typeof import('./construcao'), typeof import('./construcao.web')>;
export type Descargas = Igual<typeof import('./descargas'), typeof import('./descargas.web')>;
export type Documentos = Igual<typeof import('./documentos'), typeof import('./documentos.web')>;
export type Envio = Igual<typeof import('./envio'), typeof import('./envio.web')>;
export type Fotos = Igual<typeof import('./fotos'), typeof import('./fotos.web')>;
export type Frente = Igual<typeof import('./frente'), typeof import('./frente.web')>;
/**
 * Constants and types that a half keeps to itself, such as its waiting times, take no part in the
 * comparison.
 */
export type Instantes = Igual<typeof import('./instantes'), typeof import('./instantes.web')>;
export type Google = Igual<typeof import('./google'), typeof import('./google.web')>;
/**
 * The phone's `mudarLetra` does nothing, yet it must stay exported for callers that are written
 * once for both.
 */
export type Letra = Igual<typeof import('./letra'), typeof import('./letra.web')>;
/**
 * The phone's `linguaDeFabrica` gives only null but declares `string | null`; declared as plain
 * null, it would make the browser's stored string a mismatch here.
 */
export type Lingua = Igual<typeof import('./lingua'), typeof import('./lingua.web')>;
export type MostrarEm = Igual<typeof import('./mostrarEm'), typeof import('./mostrarEm.web')>;
export type Orientacao = Igual<typeof import('./orientacao'), typeof import('./orientacao.web')>;
/**
 * Both halves take the view as `unknown`, so the browser's has to find out for itself whether it
 * holds an element.
 */
export type Rato = Igual<typeof import('./rato'), typeof import('./rato.web')>;
export type Rede = Igual<typeof import('./rede'), typeof import('./rede.web')>;
/**
 * The browser knows at once that it can share files, but still answers with a promise, since a
 * bare boolean would not fit the phone's type.
 */
export type Partilha = Igual<typeof import('./partilha'), typeof import('./partilha.web')>;
export type Segredos = Igual<typeof import('./segredos'), typeof import('./segredos.web')>;
export type Som = Igual<typeof import('./som'), typeof import('./som.web')>;
export type Videos = Igual<typeof import('./videos'), typeof import('./videos.web')>;
export type Voltar = Igual<typeof import('./voltar'), typeof import('./voltar.web')>;
