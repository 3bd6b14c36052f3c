import { addDays, isoDate } from '@/data/dias';

const DATA = /^\d{4}-\d{2}-\d{2}$/;
const dois = (n: number) => String(n).padStart(2, '0');

function local(valor: string | null | undefined, comHora: boolean): string {
  if (!valor || DATA.test(valor)) return valor ?? '';
  const momento = new Date(valor);
  if (Number.isNaN(momento.getTime())) return valor;
  const data = isoDate(momento);
  return comHora ? `${data} ${dois(momento.getHours())}:${dois(momento.getMinutes())}` : data;
}

/** The day of a timestamp as the phone's clock has it. A bare date stays as it is: it has no time zone. */
export const dataLocal = (valor: string | null | undefined): string => local(valor, false);
export const dataHoraLocal = (valor: string | null | undefined): string => local(valor, true);

/** How a date or the day of a timestamp is written, the same in both languages: DD/MM/YYYY. What is no date stays. */
export const diaMesAno = (valor: string | null | undefined): string =>
  dataLocal(valor).replace(/^(\d{4})-(\d{2})-(\d{2})$/, '$3/$2/$1');

/** A timestamp as DD/MM/YYYY with the time of day, as the phone's clock has it. */
export const diaEHora = (valor: string | null | undefined): string =>
  dataHoraLocal(valor).replace(/^(\d{4})-(\d{2})-(\d{2})/, '$3/$2/$1');

/** The day of a date or a timestamp as DD/MM, for lists. What is no date stays as it is. */
export function diaMes(valor: string): string {
  const partes = dataLocal(valor).split('-');
  return partes.length === 3 ? `${partes[2]}/${partes[1]}` : valor;
}

/** A date still being typed, with its separators, also while a part in the middle is typed anew, as in 2026--05. */
const POR_ACABAR = /^\d{0,4}(-\d{0,2}(-\d{0,2}( \d{0,2}(:\d{0,2})?)?)?)?$/;
const SEPARADORES = [
  [4, '-'],
  [7, '-'],
  [10, ' '],
  [13, ':'],
] as const;

/** A date typed day first, also as the hyphens fall meanwhile, 3112-20-14: no month has a century's number. */
const DIA_PRIMEIRO = /^\s*(0[1-9]|[12]\d|3[01])\D?(0[1-9]|1[0-2])\D?(19|20)-?(\d\d)/;

/** How many characters a date has in a field, with or without its time. */
export const comprimentoDaData = (comHora?: boolean): number => (comHora ? 16 : 10);

/**
 * A date as it is being typed, AAAA-MM-DD with or without HH:MM, of which only the figures count. Each separator comes
 * with the figure after it and goes with it, so that deleting never stops at one.
 */
export function arrumarData(texto: string, comHora?: boolean): string {
  const comprimento = comprimentoDaData(comHora);
  const doAno = texto.replace(DIA_PRIMEIRO, '$3$4$2$1');
  if (doAno === texto && texto.length <= comprimento && POR_ACABAR.test(texto)) return texto.replace(/\D+$/, '');
  let data = doAno.replace(/\D/g, '');
  for (const [onde, sinal] of SEPARADORES)
    if (data.length > onde) data = data.slice(0, onde) + sinal + data.slice(onde);
  return data.slice(0, comprimento);
}

export interface Dia {
  ano: number;
  mes: number;
  dia: number;
}

export function lerDia(valor: string): Dia {
  const [ano = 0, mes = 0, dia = 0] = DATA.test(valor) ? valor.split('-').map(Number) : [];
  return ano && mes && dia ? { ano, mes, dia } : { ano: 2014, mes: 1, dia: 1 };
}

const diasDoMes = (ano: number, mes: number) => new Date(Date.UTC(ano, mes, 0)).getUTCDate();

/** A number beyond either end comes back in at the other. */
const rodar = (n: number, min: number, max: number) => (n < min ? max : n > max ? min : n);

interface Anos {
  min: number;
  max: number;
}

const escreverDia = ({ ano, mes, dia }: Dia): string =>
  `${ano}-${dois(mes)}-${dois(Math.min(dia, diasDoMes(ano, mes)))}`;

/** One step of one part of a date; the other parts stay, except for a day that the new month doesn't have. */
export function passarDia(de: Dia, parte: keyof Dia, passo: 1 | -1, anos: Anos): string {
  const ano = parte === 'ano' ? rodar(de.ano + passo, anos.min, anos.max) : de.ano;
  const mes = parte === 'mes' ? rodar(de.mes + passo, 1, 12) : de.mes;
  const dia = parte === 'dia' ? rodar(de.dia + passo, 1, diasDoMes(ano, mes)) : de.dia;
  return escreverDia({ ano, mes, dia });
}

/** One step on the calendar: the day carries over into the month, and the month into the year, as far as `anos` go. */
export function seguirDia(de: Dia, parte: keyof Dia, passo: 1 | -1, anos: Anos): string {
  if (parte === 'ano') return passarDia(de, parte, passo, anos);
  const para =
    parte === 'dia'
      ? lerDia(addDays(escreverDia(de), passo))
      : { ano: de.ano + Math.floor((de.mes - 1 + passo) / 12), mes: ((de.mes + passo + 11) % 12) + 1, dia: de.dia };
  const foraDosAnos = para.ano !== de.ano && (para.ano < anos.min || para.ano > anos.max);
  return escreverDia(foraDosAnos ? de : para);
}
