import { onTestFinished } from 'vitest';
import type { apiMinhasQuotas, apiPrestacoes, NovaQuota, Quota } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';

export type Livro = Awaited<ReturnType<typeof apiPrestacoes>>;

export const minhasQuotas = async (familia: TelefoneDeTeste) =>
  (await familia.pedir<Awaited<ReturnType<typeof apiMinhasQuotas>>>('GET', '/me/quotas')).corpo.atletas;

/** The sample club with empty books, on a server whose clock the test moves. */
export async function secretaria(inicio: string) {
  const relogio = { agora: inicio };
  const c = await cenario({ relogio: () => Date.parse(relogio.agora) });
  onTestFinished(() => c.servidor.parar());
  const { db } = c.servidor;
  await db.run('DELETE FROM quotas');

  const como = (quem: string) => c.daAmostra(quem, 'brenn');
  const idDe = async (tabela: string, nome: string) =>
    ((await db.first(`SELECT id FROM ${tabela} WHERE nome = ?`, [nome])) as { id: number }).id;
  const clube = await idDe('clubes', 'Atlético da Ribeira');
  const sonia = await como('sonia');
  const pedir = <T>(metodo: string, caminho: string, corpo?: unknown) =>
    sonia.pedir<T>(metodo, `/entidades/${clube}/${caminho}`, corpo);

  return {
    ...c,
    db,
    relogio,
    clube,
    como,
    idDe,
    pedir,
    criar: (quota: Partial<Record<keyof NovaQuota, unknown>> = {}) =>
      pedir<{ quota: Quota; geradas: number }>('POST', 'quotas', {
        nome: 'Mensalidade',
        valor_centimos: 2500,
        periodicidade: 'mensal',
        dia_vencimento: 8,
        ...quota,
      }),
    livro: async (filtro = '') => (await pedir<Livro>('GET', `prestacoes?estado=${filtro}`)).corpo,
  };
}
