/*
 * Compares the server's live rows with the recorded histories, and one phone's rows with the
 * server's, and returns the differences as text. Each row is judged by a single column, which
 * MARCA names for its table. Both checks look rows up by table and id, and an empty list means
 * that nothing differed. The phone check reads the unsent rows before it marks everything unsent,
 * and it leaves the store marked that way.
 */
import { type ListaDoSync, TABELA_DA_LISTA, type TabelaDoSync } from '@/data/tipos';
import { type Historia, type Livro, MARCA } from './livro';
import type { Servico } from './servico';
import type { App } from './telefone';

interface Linha {
  tabela: keyof typeof MARCA;
  id: string;
  dono: number;
  dados: string;
}

const chaveDe = ({ tabela, id }: Pick<Linha, 'tabela' | 'id'>) => `${tabela}/${id}`;

/**
 * Objects and lists are written as JSON because String would turn any object into "[object
 * Object]". A missing or null value becomes an empty string, while 0 stays "0".
 */
function marcaDe({ tabela, dados }: Linha): string {
  const valor = JSON.parse(dados)[MARCA[tabela]] ?? '';
  return typeof valor === 'object' ? JSON.stringify(valor) : String(valor);
}

/** True when somebody wrote over this version having seen it. */
const ultrapassada = ({ versoes }: Historia, marca: string): boolean =>
  [...versoes.values()].some((anteriores) => anteriores.has(marca));

/** What is wrong with the server's records, given what people wrote. */
export async function provarServidor({ db }: Servico, { historias, apagadas }: Livro): Promise<string[]> {
  const faltas: string[] = [];
  const linhas = await db.all<Linha>('SELECT tabela, id, dono, dados FROM linhas WHERE apagada = 0');
  const porChave = new Map(linhas.map((linha) => [chaveDe(linha), linha]));
  if (porChave.size < linhas.length) faltas.push('a row stands twice on the server');
  for (const [chave, historia] of historias) {
    const linha = porChave.get(chave);
    // A child whose parent was deleted may be absent, and may not come back.
    const foi = apagadas.has(chave) || apagadas.has(historia.pai);
    if (!linha) {
      if (!foi) faltas.push(`${chave} is lost`);
      continue;
    }
    const marca = marcaDe(linha);
    if (foi) faltas.push(`${chave} came back after its deletion`);
    if (!historia.donos.some((donos) => donos.has(linha.dono))) faltas.push(`${chave} has reached ${linha.dono}`);
    // A version that another one lists among its predecessors must not stand. If B was written
    // having seen A, then A on the server is reported and B passes; if neither saw the other,
    // either may win. A history marked reenviada skips this test but still needs a known version.
    if (!historia.versoes.has(marca)) faltas.push(`${chave}: nobody wrote "${marca}"`);
    else if (!historia.reenviada && ultrapassada(historia, marca)) {
      faltas.push(`${chave}: "${marca}" stands again over a later edit`);
    }
  }
  return faltas;
}

/** What one phone shows of the signed-in account that differs from the server's records. */
export async function provarTelefone({ db }: Servico, { store }: App, conta: number): Promise<string[]> {
  const faltas: string[] = [];
  const { listas: porEnviar } = await store.getUnsynced();
  for (const [lista, linhas] of Object.entries(porEnviar)) {
    if (linhas.length) faltas.push(`${linhas.length} ${lista} were never sent`);
  }
  if ((await store.listDeletions()).length) faltas.push('deletions were never sent');

  const vistas = await db.all<Linha>(
    `SELECT l.tabela, l.id, l.dono, l.dados FROM vistas v
     JOIN linhas l ON l.tabela = v.tabela AND l.espaco = v.espaco AND l.id = v.id WHERE v.conta = ? AND v.apagada = 0`,
    [conta],
  );
  const faltam = new Map(vistas.map((linha) => [chaveDe(linha), linha]));
  // From here getUnsynced serves to list the phone's rows, sent or not.
  await store.markAllUnsynced();
  const { listas } = await store.getUnsynced();
  for (const [lista, tabela] of Object.entries(TABELA_DA_LISTA) as [ListaDoSync, TabelaDoSync][]) {
    for (const linha of listas[lista] as unknown as Record<string, unknown>[]) {
      const chave = `${tabela}/${linha.id}`;
      const doServidor = faltam.get(chave);
      // Striking the key off also means that a second row with the same key would be reported as
      // being only on this phone.
      faltam.delete(chave);
      // Without a server row the empty object yields no differing fields, and the row is reported
      // once.
      const dados = JSON.parse(doServidor?.dados ?? '{}') as Record<string, unknown>;
      const outros = Object.keys(dados).filter(
        (campo) => JSON.stringify(dados[campo]) !== JSON.stringify(linha[campo]),
      );
      if (!doServidor) faltas.push(`${chave} is only on this phone`);
      else if (outros.length) faltas.push(`${chave} differs in ${outros}`);
    }
  }
  // What is left was visible to the account but never turned up in the phone's lists.
  for (const chave of faltam.keys()) faltas.push(`${chave} is missing`);
  return faltas;
}
