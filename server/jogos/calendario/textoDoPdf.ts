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

/** By position: in the order of drawing, a table that is drawn by columns would come apart. */
function linhasDe(pagina: readonly Pedaco[]): string[] {
  const linhas: Pedaco[][] = [];
  for (const pedaco of pagina.filter(({ str }) => str.trim()).sort((a, b) => b.y - a.y)) {
    const linha = linhas.at(-1);
    if (linha?.[0] && linha[0].y - pedaco.y < MESMA_LINHA) linha.push(pedaco);
    else linhas.push([pedaco]);
  }
  return linhas.map(juntar);
}

export async function textoDoPdf(bytes: Buffer): Promise<string> {
  // Large, and only needed here.
  const { extractTextItems } = await import('unpdf');
  // A copy: the reader refuses a Buffer, and empties what it gets.
  const { items } = await extractTextItems(new Uint8Array(bytes)).catch(() => {
    throw new Recusa(422, 'Não consegui abrir este PDF. Escolhe outro, ou cola o texto do calendário.');
  });
  const texto = items.flatMap(linhasDe).join('\n');
  if (!texto) throw new Recusa(422, 'Este PDF não tem texto, só imagem. Cola o texto do calendário.');
  return texto;
}
