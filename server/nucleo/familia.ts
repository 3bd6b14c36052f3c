import type { Amostra } from '../amostra/amostra';
import type { Decisao } from '../dev/formularios';
import type { Rota } from '../http/rota';
import type { Tabela, Tabelas } from './tabela';

/** All that the server has of one subject. */
export interface Familia {
  tabelas?: Tabelas;
  rotas?: readonly Rota[];
  /** Writes its records of the sample people into a new database. */
  amostra?: (a: Amostra) => Promise<void>;
  /** What others would do in the service, under `/_dev/`: a button of the server's own page, or a test, sends it. */
  acoes?: readonly Rota[];
  /** Its sections of the page "Decisões dos outros", with the buttons for `acoes`. */
  decisoes?: readonly Decisao[];
  /** A subject of its own within the family has the same form, in a file or folder of its own. */
  partes?: readonly Familia[];
}

const comPartes = (familia: Familia): Familia[] => [familia, ...(familia.partes ?? []).flatMap(comPartes)];

export function juntar(familias: readonly Familia[]) {
  const todas = familias.flatMap(comPartes);
  const tabelas: Record<string, Tabela> = {};
  for (const [nome, tabela] of todas.flatMap((f) => Object.entries(f.tabelas ?? {}))) {
    if (tabelas[nome]) throw new Error(`Há duas tabelas «${nome}».`);
    tabelas[nome] = tabela;
  }
  return {
    tabelas: tabelas as Tabelas,
    rotas: todas.flatMap((f) => f.rotas ?? []),
    amostras: todas.flatMap((f) => f.amostra ?? []),
    acoes: todas.flatMap((f) => f.acoes ?? []),
    decisoes: todas.flatMap((f) => f.decisoes ?? []),
  };
}

export type Servico = ReturnType<typeof juntar>;
