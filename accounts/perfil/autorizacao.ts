import type { apiConsentStatus } from '@/data/api';
import { precisaDeConsentimento } from '@/data/idade';

export type Consentimento = Awaited<ReturnType<typeof apiConsentStatus>>;

/** True from a guardian's first answer on, whatever it was about. */
export const encarregadoRespondeu = ({ status, ranking_status }: Consentimento): boolean =>
  [status, ranking_status].some((estado) => estado === 'aceite' || estado === 'recusado');

interface Situacao {
  /** The server has kept nothing of what was last sent. */
  retido: boolean;
  status: Consentimento['status'] | undefined;
  nascimento: string;
}

/** Whether an athlete has to ask a guardian first, or waits for the answer. */
export function autorizacaoEmFalta({ retido, status, nascimento }: Situacao, hoje?: Date): 'falta' | 'espera' | null {
  // A guardian who has just agreed counts before the next sync has found out.
  if (status === 'aceite') return null;
  // Whoever has put the birth date right, or has grown up meanwhile, waits for nobody.
  const espera = status === 'pendente' && (retido || precisaDeConsentimento(nascimento, hoje));
  if (espera) return 'espera';
  return retido ? 'falta' : null;
}
