import type { Db } from '@/data/db';

/** The latest time after which a phone may ask for changes, or at which one was noted. */
export async function ultimaHora(db: Db): Promise<number> {
  const linha = await db.first<{ em: string | null }>(
    'SELECT max(em) AS em FROM (SELECT em FROM ultimo_pull UNION ALL SELECT max(mudou) FROM vistas)',
  );
  return Date.parse(linha?.em ?? '') || 0;
}
