import type { apiConsentStatus } from '@/data/api';
import { precisaDeConsentimento } from '@/data/idade';

export type Consentimento = Awaited<ReturnType<typeof apiConsentStatus>>;

/** What guardians' answers have settled, whatever they were about. An older server tells only the last ones. */
export function assente({ settled, status, ranking_status }: Consentimento): Consentimento['settled'] {
  if (settled !== undefined) return settled;
  return [status, ranking_status].some((estado) => estado === 'aceite' || estado === 'recusado') ? 'guardian' : null;
}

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
  const depende = retido || precisaDeConsentimento(nascimento, hoje);
  if (depende && status === 'pendente') return 'espera';
  return retido || (depende && (status === 'recusado' || status === 'desconhecido')) ? 'falta' : null;
}
