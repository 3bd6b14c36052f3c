import { diaMesAno } from './datas';
import { porPontos } from './porPontos';

interface Nomeado {
  /** Null while the own profile is on its way. */
  id: string | null;
  nome: string;
  dataNascimento?: string | null;
}

const chave = (nome: string) => nome.trim().toLocaleLowerCase();

/** Gives what to call somebody where these athletes are at hand: equal names get the day of birth behind them. */
export function nomesDistintos(atletas: readonly Nomeado[]): (quem: Pick<Nomeado, 'id' | 'nome'>) => string {
  const vistos = new Set<string>();
  const repetidos = new Set<string>();
  for (const { nome } of atletas) (vistos.has(chave(nome)) ? repetidos : vistos).add(chave(nome));
  return ({ id, nome }) =>
    repetidos.has(chave(nome)) ? porPontos(nome, diaMesAno(atletas.find((a) => a.id === id)?.dataNascimento)) : nome;
}
