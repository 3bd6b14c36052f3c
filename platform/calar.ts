/** What the phone's own modules say is for nobody: the error keeps it as its cause, and the screen says what failed. */
export const semTexto = (cause: unknown): Error => new Error('', { cause });

export const calar = <T>(passo: Promise<T>): Promise<T> =>
  passo.catch((causa) => {
    throw semTexto(causa);
  });
