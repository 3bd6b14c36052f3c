import { t } from '@/shell/traducao';
import { appAlert, lerNumero } from '@/ui';

/** The number that was typed; for anything else the person is told, and it is null. */
export function lerValor(texto: string): number | null {
  const valor = lerNumero(texto);
  if (valor === null) appAlert(t('atletaAvaliacao.invalidValueTitle'), t('atletaAvaliacao.invalidValueBody'));
  return valor;
}
