// `node scripts/sinais.mjs`: draws the few emojis that the app's own texts use, for browsers on computers without any.
import { writeFileSync } from 'node:fs';

const [AMARELO, VERMELHO, TELHA, CAL, MADEIRA] = [0, 1, 2, 3, 4];
const CORES = ['f4c934', 'd8382f', 'b4553b', 'ecd5a4', '7a4a32'];

/** A rectangle, in thousandths of the letters' size, from the baseline up. */
const caixa = (x, y, largura, altura) => [
  [x, y],
  [x, y + altura],
  [x + largura, y + altura],
  [x + largura, y],
];
const CARTAO = [
  [40, -40],
  [40, 800],
  [80, 840],
  [660, 840],
  [700, 800],
  [700, -40],
  [660, -80],
  [80, -80],
];
const PAREDES = [
  [190, -80],
  [190, 380],
  [575, 720],
  [960, 380],
  [960, -80],
];
const TELHADO = [
  [40, 370],
  [575, 840],
  [1110, 370],
  [1040, 290],
  [575, 700],
  [110, 290],
];
const PORTA = caixa(480, -80, 190, 300);

/** In the order of their codes, each with its layers from the lowest up. */
const SINAIS = [
  {
    sinal: '🏠',
    largura: 1150,
    camadas: [
      [PAREDES, CAL],
      [TELHADO, TELHA],
      [PORTA, MADEIRA],
    ],
  },
  { sinal: '🟥', largura: 760, camadas: [[CARTAO, VERMELHO]] },
  { sinal: '🟨', largura: 760, camadas: [[CARTAO, AMARELO]] },
];

const u16 = (...valores) => Buffer.from(valores.flatMap((valor) => [(valor >> 8) & 255, valor & 255]));
const u32 = (...valores) => u16(...valores.flatMap((valor) => [valor >>> 16, valor]));
const junta = (...partes) => Buffer.concat(partes);
const zeros = (quantos) => Buffer.alloc(quantos);
const certa = (bytes) => junta(bytes, zeros(-bytes.length & 3));

const camadas = SINAIS.flatMap((sinal) => sinal.camadas);
// The first shape stands for what the font lacks. A sign's own is only the room that its layers take.
const FORMAS = [
  { forma: caixa(0, 0, 500, 700), largura: 500 },
  ...SINAIS.map(({ largura }) => ({ forma: caixa(0, -80, largura, 920), largura })),
  ...camadas.map(([forma]) => ({ forma, largura: 1150 })),
];

function glifo({ forma }) {
  const [xs, ys] = [0, 1].map((eixo) => forma.map((ponto) => ponto[eixo]));
  const passos = (valores) => valores.map((valor, i) => valor - (valores[i - 1] ?? 0));
  const limites = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  const retas = Buffer.alloc(forma.length, 1);
  return certa(junta(u16(1, ...limites, forma.length - 1, 0), retas, u16(...passos(xs), ...passos(ys))));
}

const glifos = FORMAS.map(glifo);
const primeiraCamada = (sinal) => SINAIS.slice(0, sinal).reduce((soma, { camadas: { length } }) => soma + length, 0);
const codigos = SINAIS.flatMap(({ sinal }, i) => [sinal.codePointAt(0), sinal.codePointAt(0), i + 1]);

/** The tables of an OpenType font, by their names; what stays 0 or is a usual value has no name here. */
const TABELAS = {
  COLR: junta(
    u16(0, SINAIS.length),
    u32(14, 14 + 6 * SINAIS.length),
    u16(camadas.length),
    u16(...SINAIS.flatMap((sinal, i) => [i + 1, primeiraCamada(i), sinal.camadas.length])),
    u16(...camadas.flatMap(([, cor], i) => [1 + SINAIS.length + i, cor])),
  ),
  CPAL: junta(
    u16(0, CORES.length, 1, CORES.length),
    u32(14),
    u16(0),
    ...CORES.map((cor) => Buffer.from([...Buffer.from(cor, 'hex').reverse(), 255])),
  ),
  'OS/2': junta(
    u16(4, 900, 400, 5, 0, 650, 600, 0, 75, 650, 600, 0, 350, 50, 250, 0),
    zeros(30),
    u16(64, 0xffff, 0xffff, 950, -250, 0, 950, 250),
    zeros(8),
    u16(500, 700, 0, 32, 0),
  ),
  cmap: junta(u16(0, 1, 3, 10), u32(12), u16(12, 0), u32(16 + 4 * codigos.length, 0, SINAIS.length, ...codigos)),
  glyf: junta(...glifos),
  head: junta(u32(0x10000, 0x10000, 0, 0x5f0f3cf5), u16(0, 1000), zeros(16), u16(0, -80, 1150, 840, 0, 8, 2, 1, 0)),
  hhea: junta(u32(0x10000), u16(950, -250, 0, 1150, 0, 0, 1150, 1), zeros(14), u16(glifos.length)),
  hmtx: u16(...FORMAS.flatMap(({ forma, largura }) => [largura, Math.min(...forma.map(([x]) => x))])),
  loca: u32(0, ...glifos.map((_, i) => junta(...glifos.slice(0, i + 1)).length)),
  maxp: junta(u32(0x10000), u16(glifos.length, 8, 1, 0, 0, 1), zeros(16)),
  name: u16(0, 0, 6),
  post: junta(u32(0x30000), zeros(28)),
};

const tabelas = Object.entries(TABELAS);
const indice = [];
let lugar = 12 + 16 * tabelas.length;
for (const [nome, tabela] of tabelas) {
  const cheia = certa(tabela);
  let soma = 0;
  for (let i = 0; i < cheia.length; i += 4) soma += cheia.readUInt32BE(i);
  indice.push(Buffer.from(nome), u32(soma % 2 ** 32, lugar, tabela.length));
  lugar += cheia.length;
}
// The font's header. The last three values only speed up the search for a table, and are right for 8 to 15 tables.
const cabeca = u16(1, 0, tabelas.length, 128, 3, 16 * (tabelas.length - 8));
writeFileSync('public/sinais.ttf', junta(cabeca, ...indice, ...tabelas.map(([, tabela]) => certa(tabela))));
