/** A label that heads a section of an exercise's text, without its colon. */
export const ROTULO = '(?:Objetivo|Organização|Regras|Pontos-chave|Variantes?|Séries)(?: \\([^)]*\\))?';

const A_MEIO = new RegExp(`([.!?»]) +(?=${ROTULO}: )`, 'g');

/** An exercise's text as it is read: each label begins a line. */
export const emLinhas = (texto: string): string => texto.replace(A_MEIO, '$1\n');
