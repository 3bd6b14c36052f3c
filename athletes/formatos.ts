export const comVirgula = (valor: number): string => valor.toFixed(1).replace('.', ',');

/**
 * The years from the growth peak and the growth a year have a decimal comma in both languages, while measurements keep
 * their point.
 */
export const fmtOffset = (anos: number): string => `${anos < 0 ? '−' : '+'}${comVirgula(Math.abs(anos))}`;
export const fmtVelocidade = (cmAno: number): string => `${cmAno > 0 ? '+' : ''}${comVirgula(cmAno)}`;
