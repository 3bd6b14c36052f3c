import type { EstadoClinico } from '@/data/api';
import { getActiveLang, translate } from '@/shell/traducao';

/** The server names a state in Portuguese; in English it follows from what the state is, where we know it. */
export function textoDoEstadoClinico({ estado, label }: Pick<EstadoClinico, 'estado' | 'label'>): string {
  const chave = `atleta.clinico_${estado}`;
  const texto = translate(getActiveLang(), chave, { label });
  return texto === chave ? label : texto;
}
