import type { Quota } from '@/data/api';
import { addDays } from '@/data/dias';

const DIAS_PARA_PAGAR_UMA_UNICA = 30;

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

/** The period and the due date of an instalment that is made today. Nobody is late before having been asked. */
export function prazos(quota: Calendario, hoje: string): { periodo: string; vencimento: string } {
  if (quota.periodicidade === 'unica') {
    return { periodo: 'unica', vencimento: addDays(hoje, DIAS_PARA_PAGAR_UMA_UNICA) };
  }
  const periodo = mesEmCurso(quota, hoje);
  const marcado = `${periodo}-${String(quota.dia_vencimento).padStart(2, '0')}`;
  return { periodo, vencimento: marcado < hoje ? hoje : marcado };
}
