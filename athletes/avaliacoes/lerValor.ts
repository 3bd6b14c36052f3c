import type { AssessmentProtocol } from '@/data/api';
import { t } from '@/shell/traducao';
import { appAlert, lerNumero } from '@/ui';
import { valorPossivel } from './valorPossivel';

/** The result that was typed; for anything else the person is told, and it is null. */
export function lerValor(texto: string, protocolo: AssessmentProtocol | undefined): number | null {
  const valor = lerNumero(texto);
  if (valor !== null && valorPossivel(valor, protocolo?.unit)) return valor;
  const porque = valor === null ? 'atletaAvaliacao.invalidValueBody' : 'atletaAvaliacao.impossibleValueBody';
  appAlert(t('atletaAvaliacao.invalidValueTitle'), t(porque));
  return null;
}
