import type { Db } from '@/data/db';
import type { Conta } from '../nucleo/conta';
import type { Tabelas } from '../nucleo/tabela';
import type { Campos, Lido } from './entrada';
import type { Tentativas } from './tentativas';

type Metodo = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

type Params<C extends string> = C extends `${string}:${infer P}/${infer Resto}`
  ? { [K in P]: string } & Params<`/${Resto}`>
  : C extends `${string}:${infer P}`
    ? { [K in P]: string }
    : Record<never, string>;

/** The real-time channels, as routes use them. */
export interface Difusor {
  /** What lets this socket into the channel as this member, for as long as the sign-in lasts. */
  assinar(socket: string, canal: string, membro: string, login: string): string;
  /** Hangs up on the phones whose sign-in has ended. */
  conferirSessoes(db: Db): Promise<void>;
  /** Those whose phones are in the channel. */
  contas(canal: string): readonly number[];
  /** Sends an event to the phones in the channel. It can't be taken back: call it through `depois`. */
  difundir(canal: string, evento: string, dados: object): void;
}

/** The phone that a request comes from, and the address under which it reaches the API. */
export interface Origem {
  telefone: string;
  api: string;
}

export interface Pedido<P = Record<string, string>, E = Record<string, unknown>, C = Conta> extends Tentativas {
  /** All that the request writes is kept together, or nothing when it is refused. */
  db: Db;
  /** The moment at which the request is applied, in the one format of the service. */
  agora: string;
  conta: C;
  /** Hash of the sign-in's token. */
  login: string;
  params: P;
  consulta: URLSearchParams;
  corpo: E;
  /** The edition that asks. */
  produto: string;
  origem?: Origem;
  acrescentos?: boolean;
  tempoReal: Difusor;
  /** Every family's tables, for deleting and merging people. */
  tabelas: Tabelas;
  /**
   * Does something once all that the request wrote is kept, and never when it is refused: for what can't be taken
   * back, such as a notice. By then `db` is closed, so read first; a failure here doesn't fail the request.
   */
  depois(fazer: () => unknown): void;
}

/** What rules need to know of a request: who asks, from which phone, and when. */
export type Autor = Pick<Pedido, 'db' | 'conta' | 'agora' | 'login' | 'tabelas' | 'depois'>;

/** Who may call a route. `nome` is what the list of rights on the development page says. */
export interface Direito {
  nome: string;
  pode(pedido: Pedido): Promise<boolean> | boolean;
}

/** Anybody, also who isn't signed in. */
export const TODOS = 'todos';
/** Anybody who is signed in: the route gives and takes only what belongs to that account. */
export const CONTA: Direito = { nome: 'a própria conta', pode: () => true };
/** Anybody who is signed in: the route shows what is meant for all. */
export const COM_SESSAO: Direito = { nome: 'qualquer conta, com sessão', pode: () => true };

export interface Rota {
  metodo: Metodo;
  caminho: string;
  quem: Direito | typeof TODOS;
  entrada: Campos;
  faz(pedido: Pedido): unknown;
}

interface Declarada<C extends string, Q extends Direito | typeof TODOS, E> {
  metodo: Metodo;
  caminho: C;
  quem: Q;
  faz(pedido: Pedido<Params<C>, E, Q extends typeof TODOS ? null : Conta>): unknown;
}

/** The one way to declare an endpoint: its address, who may call it, what it takes and what it does. */
export function rota<C extends string, Q extends Direito | typeof TODOS, F extends Campos>(
  declarada: Declarada<C, Q, Lido<F>> & { entrada: F },
): Rota;
export function rota<C extends string, Q extends Direito | typeof TODOS>(
  declarada: Declarada<C, Q, Record<never, never>>,
): Rota;
export function rota(declarada: object): Rota {
  return { entrada: {}, ...declarada } as Rota;
}

/** A reply that is not JSON. */
export class Conteudo {
  constructor(
    readonly tipo: string,
    readonly bytes: Buffer,
    readonly cabecalhos: Record<string, string> = {},
  ) {}
}

/** Finds the route of an address. A fixed segment wins over a parameter. */
export function procurador(rotas: readonly Rota[]) {
  const enderecos = rotas.map((r) => `${r.metodo} ${r.caminho.replace(/:[^/]+/g, ':')}`);
  const repetida = rotas.find((_, i) => enderecos.indexOf(enderecos[i] as string) !== i);
  if (repetida) throw new Error(`Há duas rotas para ${repetida.metodo} ${repetida.caminho}.`);
  const preparadas = rotas
    .map((r) => ({ r, partes: r.caminho.split('/') }))
    .sort((a, b) => a.r.caminho.split(':').length - b.r.caminho.split(':').length);
  return (metodo: string, caminho: string): { rota: Rota; params: Record<string, string> } | null => {
    const pedidas = caminho.split('/');
    for (const { r, partes } of preparadas) {
      if (r.metodo !== metodo || partes.length !== pedidas.length) continue;
      const params: Record<string, string> = {};
      const serve = partes.every((parte, i) => {
        const pedida = pedidas[i] ?? '';
        if (!parte.startsWith(':')) return parte === pedida;
        params[parte.slice(1)] = pedida;
        return pedida !== '';
      });
      if (serve)
        return { rota: r, params: Object.fromEntries(Object.entries(params).map(([k, v]) => [k, decodificar(v)])) };
    }
    return null;
  };
}

export function decodificar(parte: string): string {
  try {
    return decodeURIComponent(parte);
  } catch {
    return parte;
  }
}
