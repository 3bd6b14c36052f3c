import type { ConsentimentoModulo, TesteEscolar } from '@/data/api';
import { porData } from '@/data/dias';
import { escreverNumero, lerNumero } from '@/ui/numero';

/** What the signed-in person has to answer. */
export const pedidosPorResponder = (consentimentos: readonly ConsentimentoModulo[]) =>
  consentimentos.filter(
    ({ pode_decidir, texto, estado }) => pode_decidir && texto && (estado === 'por_responder' || estado === 'caducado'),
  );

export const comEscolarAceite = (consentimentos: readonly ConsentimentoModulo[]) =>
  consentimentos.filter(({ modulo, estado }) => modulo === 'escolar' && estado === 'aceite');

export type Escala = TesteEscolar['nota_max'];
export const ESCALAS: readonly Escala[] = [20, 5, 100];

/** A typed grade; null for none, and the marker for what is none on this scale. */
export function lerNota(texto: string, max: Escala): number | null | 'invalida' {
  if (!texto.trim()) return null;
  const nota = lerNumero(texto);
  return nota !== null && nota >= 0 && nota <= max ? nota : 'invalida';
}

/** With at most one decimal and its scale; null without a grade. */
export function notaTexto({ nota, nota_max }: Pick<TesteEscolar, 'nota' | 'nota_max'>): string | null {
  if (nota == null) return null;
  const escrita = escreverNumero(Math.round(nota * 10) / 10);
  return nota_max === 100 ? `${escrita}%` : `${escrita}/${nota_max}`;
}

/** Today's test is still to come; the next one and the latest one stand first. */
export function separarTestes(testes: readonly TesteEscolar[], hoje: string) {
  return {
    proximos: porData(
      testes.filter(({ data }) => data >= hoje),
      'data',
    ),
    passados: testes
      .filter(({ data }) => data < hoje)
      .sort((a, b) => Number(a.data < b.data) - Number(a.data > b.data)),
  };
}
