import type { Quota } from '@/data/api';
import { addDays } from '@/data/dias';

/** The time to pay a one-off fee, or an instalment that is made on its due day or later. */
const DIAS_PARA_PAGAR = 30;

export interface Calendario extends Pick<Quota, 'periodicidade' | 'dia_vencimento'> {
  criada_em: string;
}

function mesEmCurso({ periodicidade, criada_em }: Calendario, hoje: string): string {
  const esteMes = hoje.slice(0, 7);
  if (periodicidade === 'mensal') return esteMes;
  const ano = Number(hoje.slice(0, 4));
  const mes = criada_em.slice(5, 7);
  return `${ano}-${mes}` <= esteMes ? `${ano}-${mes}` : `${ano - 1}-${mes}`;
}

/** The fee's due day in the current period, unless it has come already. A one-off has none. */
export function diaPorVir(quota: Calendario, hoje: string): string | null {
  if (quota.periodicidade === 'unica') return null;
  const marcado = `${mesEmCurso(quota, hoje)}-${String(quota.dia_vencimento).padStart(2, '0')}`;
  return marcado > hoje ? marcado : null;
}

/** The period and the due date of an instalment that is made today. Nobody is late before having been asked. */
export function prazos(quota: Calendario, hoje: string): { periodo: string; vencimento: string } {
  return {
    periodo: quota.periodicidade === 'unica' ? 'unica' : mesEmCurso(quota, hoje),
    vencimento: diaPorVir(quota, hoje) ?? addDays(hoje, DIAS_PARA_PAGAR),
  };
}
