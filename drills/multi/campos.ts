import { eObjeto } from '@/data/store/linhas';

/** Any phone in range can send anything: what isn't of the right form is read as absent. */
export const campos = (payload: unknown): Record<string, unknown> => (eObjeto(payload) ? payload : {});

export const lerId = (valor: unknown): string | undefined =>
  typeof valor === 'string' && valor.length > 0 && valor.length <= 100 ? valor : undefined;

export const eInteiro = (valor: unknown): valor is number => Number.isSafeInteger(valor) && (valor as number) >= 0;
