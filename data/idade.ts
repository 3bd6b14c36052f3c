/** Up to this age a guardian decides whether an athlete's data may leave the phone. */
const IDADE_COM_CONSENTIMENTO = 14;

/** Whole years on a day of the phone's calendar; NaN for a birth date that is none. */
export function idadeAnos(nascimento: string, hoje: Date = new Date()): number {
  const [ano, mes, dia] = (/^(\d{4})-(\d{2})-(\d{2})/.exec(nascimento) ?? []).slice(1).map(Number);
  if (!ano || !mes || !dia) return Number.NaN;
  const fezAnos = hoje.getMonth() + 1 - mes || hoje.getDate() - dia;
  return hoje.getFullYear() - ano - (fezAnos < 0 ? 1 : 0);
}

/** An athlete of unknown age counts as a child. */
export const precisaDeConsentimento = (nascimento: string, hoje?: Date): boolean =>
  !(idadeAnos(nascimento, hoje) > IDADE_COM_CONSENTIMENTO);
