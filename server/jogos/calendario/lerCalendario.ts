import { lerDia, lerHora } from '../campos';

interface Encontro {
  numero: number;
  jornada: number | null;
  data: string;
  hora: string | null;
  /** The two clubs, by their keys. */
  casa: string;
  fora: string;
  recinto: string | null;
}

export interface Calendario {
  competicao: string | null;
  escalao: string | null;
  epoca: string | null;
  /** Names by key, in alphabetical order. */
  clubes: Record<string, string>;
  jogos: Encontro[];
  /** The lines that could not be read. */
  avisos: string[];
}

const CABECALHOS = ['competicao', 'escalao', 'epoca'] as const;
/** The longest name or heading, as for a game that is typed in. */
const MAX_LETRAS = 200;

const { compare } = new Intl.Collator('pt');

/** What stays the same however accents, capitals and punctuation are written. */
const simplificar = (texto: string): string =>
  (
    texto
      .normalize('NFD')
      .replace(/[\p{M}.]/gu, '')
      .toLowerCase()
      .match(/[\p{L}\p{N}]+/gu) ?? []
  ).join('-');

/** Never digits alone: an object puts such keys first, whatever their order was. */
export const chaveDoClube = (nome: string) => `clube-${simplificar(nome)}`;

function lerCabecalho(linha: string) {
  const [, rotulo = '', valor] = /^([^:]+): ?(.+)$/.exec(linha) ?? [];
  const campo = CABECALHOS.find((nome) => nome === simplificar(rotulo));
  return campo && valor && valor.length <= MAX_LETRAS ? { campo, valor } : null;
}

/** Number; date; time; home club; away club; venue. The clubs still go by their names. */
function lerEncontro(linha: string): Omit<Encontro, 'jornada'> | null {
  const campos = linha.split(';').map((campo) => campo.trim());
  const [numero = '', dia, horas, casa = '', fora = '', recinto] = campos;
  const [data, hora] = [lerDia(dia), lerHora(horas)];
  if (campos.length !== 6 || campos.some((campo) => campo.length > MAX_LETRAS)) return null;
  if (!/^\d{1,15}$/.test(numero) || !data || (horas && !hora)) return null;
  if (!simplificar(casa) || !simplificar(fora) || simplificar(casa) === simplificar(fora)) return null;
  return { numero: Number(numero), data, hora, casa, fora, recinto: recinto || null };
}

/**
 * Reads an association's calendar. A heading may come again, as on each page of a PDF; one that contradicts the first
 * is not read, and neither is a second game under the same number.
 */
export function lerCalendario(texto: string): Calendario {
  const titulos: Pick<Calendario, (typeof CABECALHOS)[number]> = { competicao: null, escalao: null, epoca: null };
  const nomes = new Map<string, string>();
  const jogos = new Map<number, Encontro>();
  let jornada: number | null = null;

  function clube(nome: string): string {
    const chave = chaveDoClube(nome);
    if (!nomes.has(chave)) nomes.set(chave, nome);
    return chave;
  }

  function ler(linha: string): boolean {
    const cabecalho = lerCabecalho(linha);
    if (cabecalho) {
      titulos[cabecalho.campo] ??= cabecalho.valor;
      return titulos[cabecalho.campo] === cabecalho.valor;
    }
    const [, ronda] = /^jornada (\d{1,3})$/i.exec(linha) ?? [];
    if (ronda) {
      jornada = Number(ronda);
      return true;
    }
    const jogo = lerEncontro(linha);
    if (!jogo || jogos.has(jogo.numero)) return false;
    jogos.set(jogo.numero, { ...jogo, jornada, casa: clube(jogo.casa), fora: clube(jogo.fora) });
    return true;
  }

  const avisos: string[] = [];
  for (const escrita of texto.normalize().split(/[\r\n]+/)) {
    const linha = escrita.replace(/\s+/g, ' ').trim();
    if (linha && !ler(linha)) avisos.push(linha);
  }
  const clubes = Object.fromEntries([...nomes].sort(([, a], [, b]) => compare(a, b)));
  return { ...titulos, clubes, jogos: [...jogos.values()], avisos };
}
