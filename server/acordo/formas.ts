import { z } from 'zod';

/**
 * A schema, or short for one: `[x]` is a list of x; `{ 'id idade?': x }` a record whose fields are `id` and `idade`, the
 * second of which may be null or absent, and no others.
 */
export type Forma = z.ZodType | readonly Forma[] | Campos;
export type Campos = { readonly [nomes: string]: Forma };

/** What is agreed of one address. Where `responde` is missing, the app reads nothing of the reply. */
export interface Acordado {
  consulta?: Forma;
  pede?: Forma;
  responde?: Forma;
  /** For an address that only our own server has: what a person misses without it. */
  acrescento?: string;
}
/** By method and path; `/a|b` stands for either. */
export type Acordo = { readonly [endereco: string]: Acordado };

const feitos = new WeakMap<Forma, z.ZodType>();
/** Made when it is first needed: all of them together would be felt at each start. */
export function esquema(forma: Forma): z.ZodType {
  if (forma instanceof z.ZodType) return forma;
  const feito =
    feitos.get(forma) ?? (Array.isArray(forma) ? z.array(esquema(forma[0])) : aoMenos(forma as Campos).strict());
  feitos.set(forma, feito);
  return feito;
}

/** A record that may hold more, of which the app reads only this. */
export function aoMenos(campos: Campos) {
  const esquemas = Object.entries(campos).flatMap(([nomes, forma]) =>
    nomes.split(' ').map((nome) => {
      const deste = esquema(forma);
      return nome.endsWith('?') ? [nome.slice(0, -1), deste.nullish()] : [nome, deste];
    }),
  );
  return z.object(Object.fromEntries(esquemas));
}

/** Whether the record that is being read keeps its additions. */
export const leitura = { acrescentos: true };

/** What only our own server knows, and what a person misses without it: the agreed view of a record leaves it out. */
export const acrescento = (forma: Forma, semEle: string) =>
  esquema(forma)
    .nullish()
    .transform((valor) => (leitura.acrescentos ? valor : undefined))
    .describe(semEle);

export const texto = z.string();
export const inteiro = z.int();
export const numero = z.number();
export const logico = z.boolean();
export const uuid = z.uuid();
export const dia = z.iso.date();
export const mes = texto.regex(/^\d{4}-\d\d$/);
export const hora = texto.regex(/^\d\d:\d\d(:\d\d)?$/);
export const instante = z.iso.datetime({ offset: true });
export const qualquer = z.unknown();
export const um = <const T extends string | number>(...valores: T[]) => z.literal(valores);
/** By keys that are data, like ids. */
export const mapa = (forma: Forma) => z.record(texto, esquema(forma));
export const ficheiro = esquema({ 'nome tipo base64': texto, tamanho: inteiro });
/** An id made by the phone, with which a request that is sent again counts once. */
export const operacao = acrescento(uuid, 'what is sent again, because only its answer was lost, is there twice');
