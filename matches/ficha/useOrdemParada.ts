import { useEffect, useState } from 'react';
import type { LinhaDeConvocatoria } from '@/data/api';

/** Long enough for the next field to take the focus, or for the tap that left this one to end. */
const FOLGA_MS = 600;

/**
 * The lines in their order, which stands still while shirt numbers are typed. A saved number would otherwise move the
 * next card from under the finger, and a field that is moved loses the focus with half a number in it.
 */
export function useOrdemParada(ordenadas: readonly LinhaDeConvocatoria[]) {
  const [parada, setParada] = useState<{ ordem: readonly string[]; emFoco: string | null } | null>(null);
  useEffect(() => {
    if (!parada || parada.emFoco) return;
    const espera = setTimeout(() => setParada(null), FOLGA_MS);
    return () => clearTimeout(espera);
  }, [parada]);

  const lugar = ({ atleta_id }: LinhaDeConvocatoria) => parada?.ordem.indexOf(atleta_id) ?? 0;
  const linhas = [...ordenadas].sort((a, b) => lugar(a) - lugar(b));
  function aoEscrever(atleta: string, escreve: boolean) {
    if (escreve) setParada({ ordem: linhas.map(({ atleta_id }) => atleta_id), emFoco: atleta });
    else setParada((antes) => (antes?.emFoco === atleta ? { ...antes, emFoco: null } : antes));
  }
  return { linhas, aoEscrever };
}
