import { expect, test } from 'vitest';
import type { ChaveDeMarca, DadosDeTelestracao, MarcaDeTelestracao } from '@/data/api';
import { alvosDasChaves } from './alvosDasChaves';
import { criarGravador } from './criarGravador';
import { paraGravar, relogio } from './documento';
import {
  abrirEdicao,
  comFerramenta,
  depoisDeGravar,
  depoisDeSubir,
  type Edicao,
  estaAlterada,
  noPalco,
  semMarca,
} from './edicao';
import { amostra, declarar, paraFracao, retirar } from './marcas';

const marca = (...chaves: ChaveDeMarca[]): MarcaDeTelestracao => ({ id: 'm', tipo: 'seta', chaves });
const em = (t: number) => ({ t, x: 0, y: 0 });
const DOZE = Array.from({ length: 12 }, (_, n) => (n + 1) * 1000);

test.each([
  [13_000, DOZE],
  [500, [500, ...DOZE.slice(0, 11)]],
  [5000, DOZE],
])('a keyframe at %i on a full mark leaves %j', (t, ficam) => {
  const { chaves } = declarar(marca(...DOZE.map(em)), { t, x: 1, y: 1 });
  expect(chaves).toEqual(ficam.map((quando) => (quando === t ? { t, x: 1, y: 1 } : em(quando))));
});

test('a mark keeps its last keyframe', () => {
  expect(retirar(retirar(marca(em(1), em(2)), 1), 2).chaves).toEqual([em(2)]);
});

const A = { t: 1000, x: 0, y: 1, x2: 1, y2: 0 };
const B = { t: 2000, x: 1, y: 0, x2: 0, y2: 0.5 };
const C = { t: 4000, x: 0, y: 0 };
test.each([
  [0, A],
  [1250, { t: 1250, x: 0.25, y: 0.75, x2: 0.75, y2: 0.125 }],
  [3000, { t: 3000, x: 0.5, y: 0 }],
  [9000, C],
])('at %i ms a mark is at %j', (t, onde) => {
  expect(amostra(marca(A, B, C), t)).toStrictEqual(onde);
});

test('a tap outside the stage, or on one without a size, stays within it', () => {
  expect([paraFracao(-5, 200, 320, 180), paraFracao(5, 90, 0, 180)]).toEqual([
    { x: 0, y: 1 },
    { x: 0, y: 0.5 },
  ]);
});

test('the clock rounds to milliseconds, then cuts to tenths', () => {
  const lidos = [65_432, -1, 999.6, 59_999, 3_600_000].map(relogio);
  expect(lidos).toEqual(['1:05,4', '0:00,0', '0:01,0', '0:59,9', '60:00,0']);
});

test('what is sent has nulls for what is empty, whole instants, and a second point only where there is one', () => {
  const marcas = [marca({ ...em(1234.5), x2: 1 }, em(2000))];
  expect(JSON.stringify(paraGravar({ titulo: '', nota: '', visivelAoAtleta: true, marcas }))).toBe(
    '{"titulo":null,"nota":null,"visivel_ao_atleta":true,"duracao_ms":null,"marcas":[{"id":"m","tipo":"seta",' +
      '"nome":null,"cor":null,"texto":null,"chaves":[{"t":1235,"x":0,"y":0,"x2":1,"y2":0},{"t":2000,"x":0,"y":0}]}]}',
  );
});

const VAZIA = {
  titulo: 'Queda',
  nota: null,
  visivel_ao_atleta: false,
  duracao_ms: null,
  tem_video: false,
  expira_em: null,
} as DadosDeTelestracao;
const tocar = (e: Edicao, x: number, instante = 0) =>
  noPalco(e, { ponto: { x, y: 0 }, instante, agora: 7, rotulo: e.ferramenta });

test("a half-drawn arrow that is deleted lends its first point to no other tool's mark", () => {
  let e = tocar(tocar(comFerramenta(abrirEdicao(VAZIA), 'seta'), 0.1), 0.2);
  e = tocar({ ...e, ferramenta: 'circulo' }, 0.3, 500);
  expect(e.marcas).toMatchObject([{ id: '7-0', nome: 'seta 1', chaves: [{ t: 0, x: 0.1, x2: 0.2 }] }]);
  expect(tocar(semMarca(e, '7-0'), 0.4).marcas[0]?.chaves).toStrictEqual([{ t: 0, x: 0.4, y: 0 }]);
});

test('a second point beside the first is a double tap, and the arrow still waits for its end', () => {
  const ponto = (x: number, y: number) => ({ ponto: { x, y }, instante: 0, agora: 7, rotulo: 'Seta' });
  const meia = noPalco(comFerramenta(abrirEdicao(VAZIA), 'seta'), ponto(0.5, 0.5));
  // The stage is wider than high, so the same share of its height is a shorter way.
  for (const [x, y] of [
    [0.5, 0.5],
    [0.54, 0.5],
    [0.5, 0.58],
  ] as const)
    expect(noPalco(meia, ponto(x, y))).toBe(meia);
  expect(noPalco(meia, ponto(0.5, 0.6)).marcas[0]?.chaves).toStrictEqual([{ t: 0, x: 0.5, y: 0.5, x2: 0.5, y2: 0.6 }]);
});

test("a save stops at another phone's changes, not at what this one has sent, nor at a new clip", async () => {
  let noServidor = VAZIA;
  const { gravar } = criarGravador(VAZIA);
  const guardar = (nota: string, perdeResposta = false) =>
    gravar(paraGravar({ titulo: 'Queda', nota, visivelAoAtleta: false, marcas: [] }), {
      ler: async () => ({ telestracao: noServidor }),
      gravar: async (escrito) => {
        noServidor = { ...noServidor, ...escrito };
        if (perdeResposta) throw new Error('lost');
        return { telestracao: noServidor };
      },
    });

  await expect(guardar('Um', true)).rejects.toThrow();
  noServidor = { ...noServidor, duracao_ms: 4000 };
  expect(await guardar('Dois')).toMatchObject({ nota: 'Dois' });

  for (const mudanca of [
    { titulo: 'Outro' },
    { nota: 'De outro' },
    { visivel_ao_atleta: true },
    { marcas: [marca(A)] },
  ]) {
    const antes = noServidor;
    noServidor = { ...antes, ...mudanca };
    expect(await guardar('Três')).toBeNull();
    expect(noServidor).toMatchObject(mudanca);
    noServidor = antes;
  }
  expect(await guardar('Três')).toMatchObject({ nota: 'Três' });
});

test("a save's late reply neither takes a new clip away nor calls later changes saved; a newer one may end the clip", () => {
  // The service drops the blanks.
  const escrito = { nota: 'Olha ', marcas: [{ ...marca(A), texto: ' ' }] };
  const gravado = { ...VAZIA, nota: 'Olha', marcas: [marca(A)] };
  const comClipe = { ...VAZIA, tem_video: true, expira_em: '2030-01-01T00:00:00.000Z', duracao_ms: 4000 };
  const subida = depoisDeSubir({ ...abrirEdicao(VAZIA), ...escrito }, comClipe);
  const tardia = depoisDeGravar(subida, gravado, VAZIA);
  expect(tardia.documento).toMatchObject({ tem_video: true, expira_em: comClipe.expira_em });
  expect(estaAlterada(tardia)).toBe(true);

  const expirada = depoisDeGravar(tardia, { ...gravado, duracao_ms: 4000 }, tardia.documento);
  expect([expirada.documento.tem_video, estaAlterada(expirada)]).toEqual([false, false]);
});

test('keyframes close in time share the room between them', () => {
  const trechos = alvosDasChaves([0, 1000, 40_000], 30_000, 300).map(({ x, antes, depois }) => [x - antes, x + depois]);
  expect(trechos.flat()).toEqual([-22, 5, 5, 32, 278, 322]);
});
