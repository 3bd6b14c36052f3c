import { localeAtivo } from './traducao';

const formatadores = new Map<string, Intl.DateTimeFormat>();

/**
 * A moment on the phone's clock, as the active language writes it; by default its day in figures, and nothing for what
 * is no date. A formatter costs a phone many times what a text does, so it is kept.
 */
export function escreverMomento(momento: Date, como?: Intl.DateTimeFormatOptions, lingua: string = localeAtivo()) {
  if (Number.isNaN(momento.getTime())) return '';
  // A formatter keeps the time zone in which it was made, and a journey changes that.
  const chave = JSON.stringify([lingua, momento.getTimezoneOffset(), como]);
  let formatador = formatadores.get(chave);
  if (!formatador) {
    formatador = new Intl.DateTimeFormat(lingua, como);
    formatadores.set(chave, formatador);
  }
  return formatador.format(momento);
}
