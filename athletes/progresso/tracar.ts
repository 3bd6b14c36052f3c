import type { JanelaIndices } from './crescimento';

/** The drawing's box, and the part of it in which the curve lies. */
export const CAIXA = { largura: 260, altura: 108, esquerda: 14, direita: 246, topo: 8, base: 90 } as const;
const { esquerda, direita, topo, base } = CAIXA;
const FOLGA_DA_BANDA = 5;
const RAIO = { melhor: 4.2, outro: 2.8 };

const par = (x: number, y: number) => `${x.toFixed(1)} ${y.toFixed(1)}`;
const circulo = (x: number, y: number, r: number) =>
  `M${par(x - r, y)}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;

/**
 * The paths of two or more scores, evenly spaced whatever their dates; the larger is always the higher. The dots of one
 * kind are a single path, since years of results would be thousands of views.
 */
export function tracar(valores: readonly number[], melhor: number, banda: JanelaIndices | null) {
  const menor = Math.min(...valores);
  const amplitude = Math.max(...valores) - menor || 1;
  const x = (i: number) => esquerda + (i * (direita - esquerda)) / (valores.length - 1);
  const y = (valor: number) => base - ((valor - menor) / amplitude) * (base - topo);
  const pontos = (tipo: keyof typeof RAIO) =>
    valores.map((v, i) => ((v === melhor) === (tipo === 'melhor') ? circulo(x(i), y(v), RAIO[tipo]) : '')).join('');

  const curva = valores.map((valor, i) => `${i === 0 ? 'M' : 'L'}${par(x(i), y(valor))}`).join(' ');
  return {
    curva,
    area: `${curva} L${par(direita, base)} L${par(esquerda, base)} Z`,
    melhores: pontos('melhor'),
    outros: pontos('outro'),
    zona: banda && { x: x(banda.from) - FOLGA_DA_BANDA, largura: x(banda.to) - x(banda.from) + 2 * FOLGA_DA_BANDA },
  };
}
