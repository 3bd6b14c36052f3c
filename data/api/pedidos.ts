import { req } from './cliente';

/** Ids are the server's numbers, or texts that the phone made; routes carry both as text. */
export type Id = number | string;

/** Writes the path of an endpoint; every parameter goes in encoded. */
export const rota = (textos: TemplateStringsArray, ...parametros: Id[]): string =>
  String.raw({ raw: textos }, ...parametros.map(encodeURIComponent));

/** Adds the filters that hold something. */
export function comConsulta(path: string, filtros: Record<string, Id | null | undefined>): string {
  const partes = Object.entries(filtros).flatMap(([nome, valor]) =>
    valor == null || valor === '' ? [] : [`${nome}=${encodeURIComponent(valor)}`],
  );
  return partes.length ? `${path}?${partes.join('&')}` : path;
}

// The server's reply to a change holds nothing, unless the call names its type.
export const get = <R>(token: string, path: string) => req<R>(path, 'GET', undefined, token);
export const post = <R = void>(token: string, path: string, corpo?: unknown) => req<R>(path, 'POST', corpo, token);
export const put = <R = void>(token: string, path: string, corpo?: unknown) => req<R>(path, 'PUT', corpo, token);
export const patch = <R = void>(token: string, path: string, corpo?: unknown) => req<R>(path, 'PATCH', corpo, token);
export const del = <R = void>(token: string, path: string, corpo?: unknown) => req<R>(path, 'DELETE', corpo, token);
