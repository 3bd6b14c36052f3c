import type { Envio } from '@/data/api/sync';
import { eColunaDePresencas, eMarca, valorDaMarca } from '@/data/presencas';
import type { ListaDoSync } from '@/data/tipos';
import { ler, lista, mapa, numero, opcional, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { resumo } from '../http/segredos';
import { porNascer } from './nascimento';
import { lerPresencas } from './presencas';
import { COLUNAS } from './receber';

export const envio = opcional<Envio>({
  ler: (valor) => ler({ de: texto({ min: 1, max: 100 }), ordem: numero(), respondida: numero() }, valor),
});

export const mudancas = opcional(mapa(lista(texto({ max: 120 }))));

/** A short mark of each column that a phone has brought, by row. */
export type Trazidas = Map<string, Record<string, string>>;

/**
 * Refuses a push that comes after a newer one of the same phone. Gives the columns that this phone has sent before
 * without getting the reply: others may have changed them since, so they may not count again.
 */
export async function comecarEnvio({ db, conta }: Autor, { de, ordem, respondida }: Envio): Promise<Trazidas> {
  const { changes } = await db.run(
    `INSERT INTO remetentes (conta, de, ordem) VALUES (?, ?, ?)
     ON CONFLICT (conta, de) DO UPDATE SET ordem = excluded.ordem WHERE excluded.ordem > ordem`,
    [conta.id, de, ordem],
  );
  if (!changes) throw new Recusa(409, 'Este envio chegou depois de outro mais recente.');
  await db.run('DELETE FROM envios WHERE conta = ? AND de = ? AND ordem <= ?', [conta.id, de, respondida]);
  const antes = await db.all<{ id: string; resumos: string }>(
    'SELECT id, resumos FROM envios WHERE conta = ? AND de = ?',
    [conta.id, de],
  );
  return new Map(antes.map(({ id, resumos }) => [id, JSON.parse(resumos)]));
}

/** Notes what this push has brought, until the phone says that it has the answer. */
export async function anotarEnvio({ db, conta }: Autor, { de, ordem }: Envio, trazidas: Trazidas): Promise<void> {
  await db.run(
    `INSERT OR REPLACE INTO envios (conta, de, id, ordem, resumos)
     SELECT ?, ?, json_extract(value, '$[0]'), ?, json_extract(value, '$[1]') FROM json_each(?)`,
    [conta.id, de, ordem, JSON.stringify([...trazidas])],
  );
}

/**
 * The columns of a pushed row that the server has to take: those that the phone has changed, where it says which, that no
 * push before this one has brought already, and that can be true. In a session's attendance the marks of single athletes
 * stand for the columns, where the phone names any.
 */
export function colunasQueContam(
  autor: Autor,
  nome: ListaDoSync,
  linha: Record<string, unknown> & { id: string },
  mudadas: readonly string[] | undefined,
  trazidas: Trazidas,
): string[] {
  const chave = `${nome}/${linha.id}`;
  const antes = trazidas.get(chave) ?? {};
  const agora = { ...antes };
  trazidas.set(chave, agora);
  const impossivel = nome === 'atletas' && porNascer(autor, linha) && 'dataNascimento';
  const presencas = (nome === 'sessionInstances' && lerPresencas(linha)) || {};
  const marcas = nome === 'sessionInstances' ? (mudadas ?? []).filter(eMarca) : [];
  const colunas = marcas.length ? COLUNAS[nome].filter((coluna) => !eColunaDePresencas(coluna)) : COLUNAS[nome];
  return [...colunas, ...marcas].filter((coluna) => {
    if (coluna === impossivel || (mudadas && !mudadas.includes(coluna))) return false;
    const valor = eMarca(coluna) ? valorDaMarca(presencas, coluna) : linha[coluna];
    agora[coluna] = resumo(JSON.stringify([linha.id, valor])).slice(0, 16);
    return agora[coluna] !== antes[coluna];
  });
}
