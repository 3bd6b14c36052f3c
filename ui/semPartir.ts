/** For narrow places: a date, a score or an amount stays whole where the line breaks. */
export const semPartir = (texto: string): string =>
  texto.replace(/(\d[-–])(?=\d)/g, '$1\u2060').replaceAll(' €', '\u00A0€');
