import type { Quota } from '@/data/api';
import { addDays } from '@/data/dias';

/** For a one-off, and for what is made on its due day or later. */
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

/** The period and the due date of an instalment that is made today. Nobody is late before having been asked. */
export function prazos(quota: Calendario, hoje: string): { periodo: string; vencimento: string } {
  const em30Dias = addDays(hoje, DIAS_PARA_PAGAR);
  if (quota.periodicidade === 'unica') return { periodo: 'unica', vencimento: em30Dias };
  const periodo = mesEmCurso(quota, hoje);
  const marcado = `${periodo}-${String(quota.dia_vencimento).padStart(2, '0')}`;
  return { periodo, vencimento: marcado > hoje ? marcado : em30Dias };
}
