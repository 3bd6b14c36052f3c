import { DURACAO } from '@/matches/registos/jogo';
import { type Campo, dia, opcional, ouNulo, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';

/** A field that is sent as it was typed. The screens show its refusal as it comes, so that says how to put it right. */
const escrito = <T>(mensagem: string, interpretar: (valor: unknown) => T | null): Campo<T> => ({
  ler(valor, nome) {
    const lido = interpretar(valor);
    if (lido === null) throw new Recusa(422, mensagem, { errors: { [nome]: [mensagem] } });
    return lido;
  },
});

/** YYYY-MM-DD, or null for a day that no calendar has. */
export function lerDia(valor: unknown): string | null {
  try {
    return dia.ler(valor, 'data');
  } catch {
    return null;
  }
}

/** Anything but a text counts as empty: an object can fail at being turned into one. */
const comoTexto = (valor: unknown) => (typeof valor === 'string' ? valor : '');

/** HH:MM, or null for a time that no clock shows. */
export function lerHora(valor: unknown): string | null {
  const [, horas, minutos] = /^([01]?\d|2[0-3]):([0-5]\d)(?::[0-5]\d)?$/.exec(comoTexto(valor)) ?? [];
  return horas ? `${horas.padStart(2, '0')}:${minutos}` : null;
}

export const dataDoJogo = escrito('A data não é válida. Escreve-a como AAAA-MM-DD.', lerDia);
export const hora = (qual: string) => escrito(`${qual} não é válida. Escreve-a como HH:MM.`, lerHora);

/** Local time, which stays without an offset: with one, each save of the form would move it. */
export const prazo = escrito('O prazo de resposta não é válido. Escreve-o como AAAA-MM-DD HH:MM.', (valor) => {
  const [, data, horas] = /^(.{10})(?:T| +)(.+)$/.exec(comoTexto(valor)) ?? [];
  return lerDia(data) && lerHora(horas) && `${data}T${lerHora(horas)}:00`;
});

export const entre = (min: number, max: number, mensagem: string) =>
  escrito(mensagem, (valor) =>
    typeof valor === 'number' && Number.isInteger(valor) && valor >= min && valor <= max ? valor : null,
  );

export const duracao = entre(
  DURACAO.min,
  DURACAO.max,
  `A duração do jogo tem de estar entre ${DURACAO.min} e ${DURACAO.max} minutos.`,
);
export const golos = entre(0, 99, 'Os golos têm de ser um número entre 0 e 99.');
export const idDeAtleta = texto({ min: 1, max: 100 });

/** Absent leaves the stored value; null clears it. */
export const apagavel = <T>(de: Campo<T>) => opcional(ouNulo(de));
