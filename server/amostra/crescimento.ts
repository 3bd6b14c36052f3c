import type { Amostra } from './amostra';
import type { AtletaDaAmostra } from './atletas.dados';

/** Days ago, and how many centimetres and kilograms below today's; null where nobody weighed. */
type Curva = readonly (readonly [dias: number, cm: number, kg: number | null])[];

const EM_ESTIRAO: Curva = [
  [20, 0, 0],
  [115, 2.4, 1.8],
  [210, 3.7, 2.9],
  [305, 4.9, 3.6],
];
const ESTIRAO_PASSADO: Curva = [
  [20, 0, 0],
  [200, 0.8, 2.5],
  [400, 2.5, null],
  [580, 7, 10.5],
  [760, 9.5, 14],
];
const A_CRESCER: Curva = [
  [20, 0, 0],
  [115, 1.3, 0.9],
  [210, 2.7, 1.6],
  [305, 4, 2.8],
];
const CRESCIDO: Curva = [
  [20, 0, 0],
  [115, 0, -0.6],
  [210, 0, 0.4],
  [305, 0, -1.2],
];

/** Those whose curve doesn't follow from their age. */
const CURVAS: Readonly<Record<string, Curva>> = {
  'Inês Carvalhal': EM_ESTIRAO,
  'Gaspar Rebelo': EM_ESTIRAO,
  'Tomás Nogueira': ESTIRAO_PASSADO,
  'Hugo Sobral': ESTIRAO_PASSADO,
  'Afonso Barreto': [[20, 0, null]],
  'Daniela Quintas': [],
  'Gabriel Serrano': [],
};

/** A sample athlete's heights and weights, as rows of the sync. */
export function medicoesDe(a: Amostra, atleta_id: string, { nome, idade, altura, peso }: AtletaDaAmostra) {
  const curva = CURVAS[nome] ?? (idade < 16 ? A_CRESCER : CRESCIDO);
  return curva.flatMap(([dias, cm, kg], n) => {
    const medicao = (tipo: string, valor: number) => ({
      id: `${atleta_id}-${tipo}-${n}`,
      atleta_id,
      tipo,
      valor: Math.round(valor * 10) / 10,
      medido_em: a.dia(-dias),
      createdAt: a.instante(-dias),
    });
    return [medicao('altura', altura - cm), ...(kg === null ? [] : [medicao('peso', peso - kg)])];
  });
}
