import type { Envio } from '@/data/api/sync';
import { ler, lista, mapa, numero, opcional, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { resumo } from '../http/segredos';
import { porNascer } from './nascimento';
import { COLUNAS_DO_ATLETA } from './receber';

export const envio = opcional<Envio>({
  ler: (valor) => ler({ de: texto({ min: 1, max: 100 }), ordem: numero(), respondida: numero() }, valor),
});

export const mudancas = opcional(mapa(lista(texto({ max: 100 }))));

/** Refuses a push that comes after a newer one of the same phone, and forgets those that the phone has heard of. */
export async function comecarEnvio({ db, conta }: Autor, { de, ordem, respondida }: Envio): Promise<void> {
  const { changes } = await db.run(
    `INSERT INTO remetentes (conta, de, ordem) VALUES (?, ?, ?)
     ON CONFLICT (conta, de) DO UPDATE SET ordem = excluded.ordem WHERE excluded.ordem > ordem`,
    [conta.id, de, ordem],
  );
  if (!changes) throw new Recusa(409, 'Este envio chegou depois de outro mais recente.');
  await db.run('DELETE FROM envios WHERE conta = ? AND de = ? AND ordem <= ?', [conta.id, de, respondida]);
}

/**
 * True for a row that this phone sent before without hearing the answer. What others have written since was written
 * over it, so it may not stand again.
 */
export async function jaVeio(
  { db, conta }: Autor,
  { de, ordem }: Envio,
  tabela: string,
  linha: { id: string },
): Promise<boolean> {
  const novo = resumo(JSON.stringify(linha));
  const { changes } = await db.run(
    `INSERT INTO envios (conta, de, tabela, id, ordem, resumo) VALUES (?, ?, ?, ?, ?, ?)
     ON CONFLICT (conta, de, tabela, id) DO UPDATE SET ordem = excluded.ordem, resumo = excluded.resumo
     WHERE excluded.resumo <> resumo`,
    [conta.id, de, tabela, linha.id, ordem, novo],
  );
  return !changes;
}

/** A push of which nothing was kept has brought nothing. */
export async function esquecerEnvio({ db, conta }: Autor, { de, ordem }: Envio): Promise<void> {
  await db.run('DELETE FROM envios WHERE conta = ? AND de = ? AND ordem = ?', [conta.id, de, ordem]);
}

/**
 * The columns of an athlete's row that the server has to take: those that its phone has changed, where it says which,
 * that no push before this one has brought already, and that can be true.
 */
export async function colunasQueContam(
  autor: Autor,
  envio: Envio | undefined,
  linha: Record<string, unknown> & { id: string },
  mudadas: readonly string[] = COLUNAS_DO_ATLETA,
): Promise<string[]> {
  const contam: string[] = [];
  const impossivel = porNascer(autor, linha) && 'dataNascimento';
  for (const coluna of COLUNAS_DO_ATLETA.filter((c) => c !== impossivel && mudadas.includes(c))) {
    const valor = { id: linha.id, valor: linha[coluna] };
    if (!envio || !(await jaVeio(autor, envio, `atletas.${coluna}`, valor))) contam.push(coluna);
  }
  return contam;
}
