import { Recusa } from './recusa';

/** Reads one value of a request, or refuses the request with a message that names the field. */
export interface Campo<T> {
  // An object on purpose: the compiler infers no types through generic functions that return functions.
  ler(valor: unknown, nome: string): T;
}
export type Campos = Record<string, Campo<unknown>>;
export type Lido<F extends Campos> = { [K in keyof F]: F[K] extends Campo<infer T> ? T : never };

/** A file of a multipart form. */
export interface Ficheiro {
  nome: string;
  tipo: string;
  base64: string;
  tamanho: number;
}

const recusar = (nome: string, porque: string): never => {
  throw new Recusa(422, `O campo «${nome}» ${porque}.`, { errors: { [nome]: [`O campo «${nome}» ${porque}.`] } });
};

const campo = <T>(ler: Campo<T>['ler']): Campo<T> => ({ ler });

export const texto = ({ min = 0, max = 20_000 }: { min?: number; max?: number } = {}) =>
  campo((valor, nome) => {
    if (typeof valor !== 'string') return recusar(nome, 'tem de ser um texto');
    if (valor.trim().length < min) return recusar(nome, min === 1 ? 'está vazio' : `precisa de ${min} letras`);
    return valor.length > max ? recusar(nome, 'é demasiado longo') : valor;
  });

/** Cuts a text that is too long, where a refusal would cost more than its end. */
export const textoCortado = (max: number) =>
  campo((valor, nome) =>
    texto({ max: Infinity })
      .ler(valor, nome)
      .slice(0, max)
      // Half of a character can't be stored.
      .replace(/[\uD800-\uDBFF]$/, ''),
  );

export const numero = ({ min = -Infinity, max = Infinity }: { min?: number; max?: number } = {}) =>
  campo((valor, nome) =>
    typeof valor === 'number' && Number.isFinite(valor) && valor >= min && valor <= max
      ? valor
      : recusar(nome, 'não é um número válido'),
  );

export const inteiro = campo((valor, nome) =>
  Number.isSafeInteger(valor) ? (valor as number) : recusar(nome, 'tem de ser um número inteiro'),
);

export const logico = campo((valor, nome) =>
  typeof valor === 'boolean' ? valor : recusar(nome, 'tem de ser verdadeiro ou falso'),
);

/** A calendar date, YYYY-MM-DD. */
export const dia = campo((valor, nome) => {
  const lido = texto({ max: 10 }).ler(valor, nome);
  const data = new Date(`${lido}T00:00:00Z`);
  const certa = lido.length === 10 && !Number.isNaN(data.getTime()) && data.toISOString().startsWith(lido);
  return certa ? lido : recusar(nome, 'não é uma data');
});

export const umDe = <const T extends string>(...aceites: readonly T[]) =>
  campo((valor, nome) =>
    (aceites as readonly unknown[]).includes(valor) ? (valor as T) : recusar(nome, 'tem um valor desconhecido'),
  );

export const lista = <T>(de: Campo<T>, max = 500) =>
  campo((valor, nome) => {
    if (!Array.isArray(valor)) return recusar(nome, 'tem de ser uma lista');
    return valor.length > max ? recusar(nome, 'é demasiado longa') : valor.map((v) => de.ler(v, nome));
  });

/** An absent field stays absent; null is a value of its own and is refused. */
export const opcional = <T>(de: Campo<T>) =>
  campo((valor, nome) => (valor === undefined ? undefined : de.ler(valor, nome)));

/** Null and absent both give null. */
export const ouNulo = <T>(de: Campo<T>) => campo((valor, nome) => (valor == null ? null : de.ler(valor, nome)));

/** For what a person typed or picked: a refusal that speaks of the form, and not of the field's name. */
export const comRecusa = <T>(de: Campo<T>, recusa: string) =>
  campo((valor, nome) => {
    try {
      return de.ler(valor, nome);
    } catch {
      throw new Recusa(422, recusa, { errors: { [nome]: [recusa] } });
    }
  });

export const email = comRecusa(
  campo((valor, nome) => {
    const lido = texto({ max: 200 }).ler(valor, nome).trim().toLowerCase();
    return /^[^\s@]+@[^\s@]+$/.test(lido) ? lido : recusar(nome, 'não é um email');
  }),
  'O email não está certo.',
);

/** What `de` reads, or undefined where it would refuse. */
export function tentar<T>(de: Campo<T>, valor: unknown): T | undefined {
  try {
    return de.ler(valor, '');
  } catch (erro) {
    if (erro instanceof Recusa) return undefined;
    throw erro;
  }
}

export const ficheiro = (...tipos: string[]) =>
  campo((valor, nome) => {
    const lido = valor as Ficheiro | undefined;
    // A body sent as JSON can put anything in a file's place.
    const completo = typeof lido?.base64 === 'string' && typeof lido.nome === 'string' && lido.base64 !== '';
    if (!completo) return recusar(nome, 'não traz um ficheiro');
    return tipos.includes(lido.tipo) ? lido : recusar(nome, 'tem um tipo de ficheiro que não é aceite');
  });

export const objeto = campo((valor, nome) =>
  valor && typeof valor === 'object' && !Array.isArray(valor)
    ? (valor as Record<string, unknown>)
    : recusar(nome, 'tem de ser um objeto'),
);

/** An object with any names; the entries that `de` refuses are left out. */
export const mapa = <T>(de: Campo<T>) =>
  campo((valor, nome) => {
    const entradas = Object.entries(objeto.ler(valor, nome)).map(([chave, v]) => [chave, tentar(de, v)] as const);
    return Object.fromEntries(entradas.filter((entrada): entrada is [string, T] => entrada[1] !== undefined));
  });

/** For what is kept as JSON: no longer than this once it is written out. */
export const escritoEm = <T>(max: number, de: Campo<T>) =>
  campo((valor, nome) =>
    JSON.stringify(valor).length > max ? recusar(nome, 'é demasiado longo') : de.ler(valor, nome),
  );

export function ler<F extends Campos>(campos: F, corpo: unknown): Lido<F> {
  const origem = objeto.ler(corpo ?? {}, 'pedido');
  return Object.fromEntries(
    Object.entries(campos).map(([nome, de]) => [
      nome,
      de.ler(Object.hasOwn(origem, nome) ? origem[nome] : undefined, nome),
    ]),
  ) as Lido<F>;
}

/** An object with these fields, inside a request's body. */
export const registo = <F extends Campos>(campos: F) => campo((valor, nome) => ler(campos, objeto.ler(valor, nome)));
