/** A system lists its outfield lines, as in "4-3-3". Three a side, "3", is played without a goalkeeper. */
export const temBaliza = (sistema: string): boolean => sistema.includes('-');

/** Players a side, the goalkeeper included. */
export const formatoDoSistema = (sistema: string): number =>
  sistema.split('-').reduce((total, linha) => total + Number(linha), temBaliza(sistema) ? 1 : 0);
