import type { Valor } from '@/data/db';
import { texto } from '../http/entrada';
import type { Autor } from '../http/rota';
import { inserirUmaVez } from './inserir';

export const ID_DO_FORMULARIO = texto({ min: 1, max: 100 });

interface Opcoes {
  /** Columns that don't tell whether two rows are the same one, like the moment. */
  resto?: Record<string, Valor>;
  /** The SQL condition of the rows that may still be written anew. */
  condicao?: string;
  /** The SQL condition of the rows beside which an equal one isn't added again; `condicao` if it isn't given. */
  igual?: string;
}

/**
 * Keeps what a form about an athlete sends. When it comes again under the same `id`, the answer to an earlier try was lost,
 * and the person may have corrected it since: the row is written anew, and isn't there twice. Older phones send no id; of
 * theirs only an equal row is the same one. Gives the row's id.
 */
export async function guardarFormulario(
  { db, conta }: Autor,
  id: string | undefined,
  tabela: string,
  linha: Record<string, Valor> & { atleta: string },
  { resto = {}, condicao = 'TRUE', igual = condicao }: Opcoes = {},
): Promise<number> {
  if (!id) return (await inserirUmaVez(db, tabela, linha, resto, igual)).id;
  const antes = await db.first<{ resposta: string }>('SELECT resposta FROM operacoes WHERE conta = ? AND id = ?', [
    conta.id,
    id,
  ]);
  const feita: { tabela?: string; linha?: number } = JSON.parse(antes?.resposta ?? '{}');
  if (feita.tabela === tabela && feita.linha) {
    const colunas = { ...linha, ...resto };
    const { changes } = await db.run(
      `UPDATE ${tabela} SET ${Object.keys(colunas).map((coluna) => `${coluna} = ?`)}
       WHERE id = ? AND atleta = ? AND ${condicao}`,
      [...Object.values(colunas), feita.linha, linha.atleta],
    );
    if (changes) return feita.linha;
  }
  const { id: feitaAgora, nova } = await inserirUmaVez(db, tabela, linha, resto, igual);
  // The equal row came from another form. Noted as this one's, it would be overwritten by a later correction.
  if (!nova) return feitaAgora;
  await db.run('INSERT OR REPLACE INTO operacoes (conta, id, resposta) VALUES (?, ?, ?)', [
    conta.id,
    id,
    JSON.stringify({ tabela, linha: feitaAgora }),
  ]);
  return feitaAgora;
}
