const EM_PORTUGAL = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Europe/Lisbon' });

/**
 * The day, as YYYY-MM-DD, that a moment falls on where the clubs are, whatever the computer's own time zone. What is no
 * moment stays as it is.
 */
export const diaLocal = (momento: string): string =>
  Number.isNaN(Date.parse(momento)) ? momento : EM_PORTUGAL.format(new Date(momento));

const COM_HORAS = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Europe/Lisbon',
  dateStyle: 'short',
  timeStyle: 'short',
});

/** The same with the time, as YYYY-MM-DD HH:MM. */
export const momentoLocal = (momento: string): string => COM_HORAS.format(new Date(momento));
