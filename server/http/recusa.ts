/** A refusal that reaches the person: a status and a sentence in Portuguese. Whatever the request wrote is undone. */
export class Recusa extends Error {
  constructor(
    readonly estado: number,
    message: string,
    readonly corpo: Record<string, unknown> = {},
  ) {
    super(message);
  }
}

export const naoEncontrado = (o = 'Não encontrámos o que pediste.') => new Recusa(404, o);
export const semDireito = (o = 'Não tens acesso a isto.') => new Recusa(403, o);
