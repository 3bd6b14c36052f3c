import type { Rotas } from '@/shell/rotas';
import type { Chave, Valores } from '@/shell/traducao';

export type Edicao = 'orvel' | 'brenn' | 'quiro';

/**
 * A text in whichever language the phone speaks: a key of the dictionaries, a key with its values, or what reads the
 * same in both, such as a sample person's name.
 */
export type Texto = Chave | { chave: Chave; valores: Valores } | { igual: string };

/** A sample record, found by what it is called: a query of the server's database that gives exactly one `id`. */
export interface DaAmostra {
  sql: string;
  valores: string[];
}

/** The row of one of the server's tables that has these values: `idDe('equipas', { nome: 'Juvenis femininos' })`. */
export function idDe(tabela: string, onde: Record<string, string>): DaAmostra {
  const condicoes = Object.keys(onde).map((coluna) => `${coluna} = ?`);
  return { sql: `SELECT id FROM ${tabela} WHERE ${condicoes.join(' AND ')}`, valores: Object.values(onde) };
}

/** The same for a record that the phones sync: `idDaLinha('atletas', { nome: 'Tomás Nogueira' })`. */
export function idDaLinha(tabela: string, onde: Record<string, string>): DaAmostra {
  const condicoes = Object.keys(onde).map((campo) => `json_extract(dados, '$.${campo}') = ?`);
  return {
    sql: `SELECT DISTINCT id FROM linhas WHERE tabela = ? AND NOT apagada AND ${condicoes.join(' AND ')}`,
    valores: [tabela, ...Object.values(onde)],
  };
}

/** The app's routes, and the gallery for those who build it. */
type Ecras = Rotas & Record<'galeria', Record<never, string>>;
type Parametros<R extends keyof Ecras> = { [P in keyof Ecras[R]]: string | DaAmostra };
type Destino<R extends keyof Ecras> = { rota: R } & (Record<never, string> extends Ecras[R]
  ? { parametros?: Parametros<R> }
  : { parametros: Parametros<R> });

/** One stop of the tour: a screen as somebody sees it. */
export type Paragem = { [R in keyof Ecras]: Destino<R> }[keyof Ecras] & {
  /** Names its test and its photos: the route, then what sets this stop apart, as in `perfil-menor`. */
  nome: string;
  /** A sample person, or null for a phone on which nobody has signed in. */
  quem: string | null;
  edicao: Edicao;
  /** The controls to press, by their labels, to reach a tab or a panel. They may change no record. */
  toques?: readonly Texto[];
  /** What shows in the end. Best a text that comes only with the screen's data. */
  mostra: Texto;
  /** The network goes after the phone's first sync, before the screen opens; or the phone has never had one. */
  semRede?: true | 'nunca';
  /** What it shows is an addition to what is agreed: on the tour all others do without. */
  acrescento?: true;
};
