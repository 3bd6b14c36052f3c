import { createInflateRaw } from 'node:zlib';
import { Recusa } from '../../http/recusa';

interface Pedaco {
  str: string;
  x: number;
  y: number;
  width: number;
}

/** In points: pieces this near in height share a line, and a gap this wide is a blank. */
const MESMA_LINHA = 3;
const ESPACO = 1;

function juntar(linha: Pedaco[]): string {
  linha.sort((a, b) => a.x - b.x);
  const afastado = ({ x }: Pedaco, antes?: Pedaco) => antes && x - antes.x - antes.width > ESPACO;
  return linha.map((pedaco, i) => (afastado(pedaco, linha[i - 1]) ? ` ${pedaco.str}` : pedaco.str)).join('');
}

/**
 * Puts a page's pieces into lines by their position: in the order of drawing, a table that is drawn by columns would
 * come apart.
 */
function linhasDe(pagina: readonly Pedaco[]): string[] {
  const linhas: Pedaco[][] = [];
  for (const pedaco of pagina.filter(({ str }) => str.trim()).sort((a, b) => b.y - a.y)) {
    const linha = linhas.at(-1);
    if (linha?.[0] && linha[0].y - pedaco.y < MESMA_LINHA) linha.push(pedaco);
    else linhas.push([pedaco]);
  }
  return linhas.map(juntar);
}

const MAXIMO_DESEMPACOTADO = 10 * 1024 * 1024;
/** What a stream counts at least: a million empty ones take their time too. */
const MINIMO_POR_FLUXO = 1024;
/** The two bytes before the packed data, which say how they are packed. */
const CABECALHO = 2;

/**
 * How long packed data become, up to where they break off or exceed what is allowed. Data that aren't packed count as
 * they are.
 */
async function tamanhoReal(dados: Buffer): Promise<number> {
  let tamanho = 0;
  const aberto = createInflateRaw();
  aberto.end(dados.subarray(CABECALHO));
  try {
    for await (const pedaco of aberto) {
      tamanho += pedaco.length;
      if (tamanho > MAXIMO_DESEMPACOTADO) break;
    }
  } catch {
    // The reader, too, takes what comes before a fault.
  }
  return Math.max(tamanho, dados.length, MINIMO_POR_FLUXO);
}

/** Whether a PDF can be read without holding everybody up. Its pictures don't count: nobody unpacks them. */
async function cabe(pdf: Buffer): Promise<boolean> {
  let total = 0;
  for (const parte of pdf.toString('latin1').split('endstream')) {
    const [, antes, dados] = /^(.*?)>>\s*stream(?:\r\n?|\n)(.*)$/s.exec(parte) ?? [];
    if (antes === undefined || dados === undefined || /\/Subtype\s*\/Image\b/.test(antes)) continue;
    total += await tamanhoReal(Buffer.from(dados, 'latin1'));
    if (total > MAXIMO_DESEMPACOTADO) return false;
  }
  return true;
}

export async function textoDoPdf(bytes: Buffer): Promise<string> {
  if (!(await cabe(bytes))) {
    throw new Recusa(422, 'Este PDF é demasiado grande. Escolhe outro, ou cola o texto do calendário.');
  }
  // The PDF reader is large, and only needed here.
  const { extractTextItems } = await import('unpdf');
  // A copy: the reader refuses a Buffer, and empties what it gets.
  const { items } = await extractTextItems(new Uint8Array(bytes)).catch(() => {
    throw new Recusa(422, 'Não consegui abrir este PDF. Escolhe outro, ou cola o texto do calendário.');
  });
  const texto = items.flatMap(linhasDe).join('\n');
  if (!texto) throw new Recusa(422, 'Este PDF não tem texto, só imagem. Cola o texto do calendário.');
  return texto;
}
