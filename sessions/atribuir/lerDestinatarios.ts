import { atletasSoLeitura, listAtletas } from '@/data/store';
import type { Atleta } from '@/data/tipos';

/** Who can be given a training: athletes with an account, but for those whom the coach may only read. */
export async function lerDestinatarios(): Promise<Atleta[]> {
  const [atletas, soLeitura] = await Promise.all([listAtletas(), atletasSoLeitura()]);
  return atletas.filter(({ id, user_id }) => user_id && !soLeitura.has(id));
}
