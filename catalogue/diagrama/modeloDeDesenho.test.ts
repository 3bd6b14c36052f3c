import { beforeEach, describe, expect, test } from 'vitest';
import { a, b, c, cruz, desenho, ex, gr, l, m, mg, p } from './autoria';
import { defaultField, fixField, fmt, modDims, modInfo } from './campo';
import { type Diagrama, desserializar, diagramaVazio, novoDiagrama, serializar } from './diagrama';
import * as e from './elementos';
import { comMovimento } from './movimento';

describe('pitch sizes', () => {
  test.each([
    ['f11', { L: Number.NaN, W: Number.NaN }, { L: 105, W: 68 }, ''],
    [
      'f11',
      { L: 130, W: 100 },
      { L: 120, W: 90 },
      'Comprimento ajustado a 120 m — o intervalo permitido é 90–120 m. Largura ajustada a 90 m — o intervalo permitido é 45–90 m',
    ],
    [
      'f9',
      { L: 50, W: 52 },
      { L: 50, W: 45 },
      'Largura ajustada a 45 m — o regulamento exige que seja pelo menos 5 m inferior ao comprimento',
    ],
    ['f7', { L: 60.04, W: 40 }, { L: 60, W: 40 }, ''],
  ] as const)('%s asked for %o becomes %o', (mod, pedido, field, message) => {
    expect(fixField(mod, pedido)).toEqual({ field, corrected: message !== '', message });
  });

  test('only length and width of a pitch change', () => {
    expect(modDims('f7', { L: 60, W: null })).toEqual({ ...modDims('f7'), L: 60 });
    expect(defaultField('f9')).toEqual({ L: 70, W: 50 });
    expect(modInfo(modDims('f11'))).toBe('FUT-11 · campo 105×68 m · baliza 7,32×2,44 m');
    expect([fmt(1.2), fmt(0.125), fmt(-0.125)]).toEqual(['1,2', '0,13', '-0,12']);
  });
});

describe('elements', () => {
  beforeEach(() => e.resetIds(13));

  test('pieces snap to the grid, are numbered and take a position only where it means something', () => {
    expect(e.makePiece('mate', [1.13, 2, 0.26], true, 'def')).toEqual({
      id: 13,
      t: 'mate',
      x: 1.25,
      y: 2,
      z: 0.3,
      pos: 'def',
    });
    expect(e.makePiece('cone', [1.137, 0, 0], false, 'def')).toEqual({ id: 14, t: 'cone', x: 1.14, y: 0, z: 0 });
    expect(e.makePiece('text', [0, 0, 0]).lbl).toBe('nota');
    expect(e.rotuloDe({ t: 'mate', pos: 'def' })).toBe('D');
    expect(e.rotuloDe({ t: 'mate', pos: 'def', lbl: '1' })).toBe('1');
  });

  test('a line must be long enough before it is snapped', () => {
    expect(e.makeLine('move', [0, 0, 0], [1.1, 0.4, 0])).toBeNull();
    expect(e.makeLine('move', [10, 0, 0], [11.2, 0, 0])).toMatchObject({ id: 13, x2: 11.25, y2: 0, z2: 0 });
  });

  test('a drag moves the axes of the view, from where the element was, and never below the ground', () => {
    const linha = { id: 1, t: 'pass', x: 1, y: 2, z: 0.5, x2: 4, y2: 2, z2: 0 };
    const aMeio = { ...linha, x: 9 };
    expect(e.moveElement(aMeio, { axes: () => [0, 1] }, [0, 0, 0], [1.1, 0, 5], linha, true)).toEqual({
      ...linha,
      x: 2,
      x2: 5,
    });
    expect(e.moveElement(linha, { axes: () => [0, 2] }, [0, 0, 2], [0, 0, 0], linha, true)).toEqual({ ...linha, z: 0 });
  });

  test('a ball in the air is drawn as a parabola of the declared or the usual height', () => {
    const bola = (x2: number, alturaDeclarada?: number) => ({ t: 'arc', x: 0, y: 0, x2, y2: 0, alturaDeclarada });
    expect(e.alturaDoDesenho(bola(10))).toBe(2.6);
    expect(e.alturaDoDesenho(bola(3))).toBe(1.2);
    const pontos = e.samplePoints(bola(10));
    expect(pontos).toHaveLength(29);
    expect(pontos[14]).toEqual([5, 0, 2.6]);
    expect(e.samplePoints(bola(10, 0))).toEqual([
      [0, 0, 0],
      [10, 0, 0],
    ]);
    expect(e.fraseDaAltura(bola(10, 2.5))).toBe('sobe a 2,5 m');
    expect(e.fraseDaAltura(bola(10))).toBe('altura não declarada');
    expect(e.TEXTO_DA_CONVENCAO).toContain('26\u00a0% da distância, no mínimo 1,2\u00a0m');
  });
});

describe('the stored drawing', () => {
  const guardado = (partes: object) => JSON.stringify({ v: 2, steps: [[]], ...partes });
  const ler = (partes: object) => {
    const leitura = desserializar(guardado(partes));
    if (!leitura.ok) throw new Error(leitura.motivo);
    return leitura;
  };
  const primeiro = (elemento: object, v: unknown = 2) =>
    ler({ v, steps: [[{ id: 1, t: 'cone', x: 0, y: 0, ...elemento }]] }).diagrama.steps[0]?.[0];

  test('is written in one exact form', () => {
    expect(serializar(diagramaVazio())).toBe(
      '{"v":2,"steps":[[]],"mod":"f11","view":"cima","template":"area","style":"sym"}',
    );
    const solto = {
      notes: 'Atenção',
      ladoCanto: 0,
      field: {},
      steps: [
        [
          { lbl: '1', pos: 'def', rot: 370, y: -0.125, x: 0.125, t: 'mate', id: 1 },
          { id: 2, t: 'arc', x: 0, y: 0, x2: 2.5, alturaDeclarada: 0, lbl: '' },
        ],
      ],
    } as unknown as Diagrama;
    const texto = serializar(solto);
    expect(texto).toBe(
      '{"v":3,"steps":[[{"id":1,"t":"mate","x":0.13,"y":-0.12,"z":0,"rot":10,"lbl":"1","pos":"def"},' +
        '{"id":2,"t":"arc","x":0,"y":0,"z":0,"x2":2.5,"y2":0,"z2":0,"alturaDeclarada":0}]],' +
        '"mod":"f11","view":"cima","template":"area","style":"sym","notes":"Atenção"}',
    );
    const lido = desserializar(texto);
    expect(lido).toEqual({ ok: true, migrado: false, diagrama: novoDiagrama(solto) });
    expect(lido.ok && serializar(lido.diagrama)).toBe(texto);
  });

  test.each([
    ['', 'Sem diagrama guardado.'],
    ['{', 'O diagrama guardado não é JSON válido.'],
    ['null', 'O diagrama guardado não tem a forma esperada.'],
    ['[]', 'O diagrama guardado não tem passos legíveis.'],
    ['{"v":2,"steps":[[],3]}', 'O diagrama guardado não tem passos legíveis.'],
    [
      '{"v":5,"steps":[]}',
      'Este diagrama foi guardado numa versão mais recente da prancheta (v5). Atualiza a prancheta para o abrir.',
    ],
  ])('%s is refused with a reason', (texto, motivo) => {
    expect(desserializar(texto)).toEqual({ ok: false, motivo });
  });

  test('keeps what can be read and drops the rest', () => {
    expect(primeiro({ t: 'mate', pos: 'gk', lbl: '', z: '3', rot: 0 })).toEqual({ id: 1, t: 'mate', x: 0, y: 0, z: 0 });
    expect(primeiro({ t: 'futuro', x2: 1, y2: '2.5', z2: 'a' })).toMatchObject({ t: 'futuro', x2: 1, y2: 2.5, z2: 0 });
    expect(ler({ steps: [[{ t: 'cone', x: '1', y: 0 }, null, 7]] }).diagrama.steps).toEqual([[]]);
    expect(ler({ steps: [] }).diagrama.steps).toEqual([[]]);
    expect(novoDiagrama({ steps: [] }).steps).toEqual([]);
    expect(ler({ mod: 'f5', view: 'lado', ladoCanto: 2, style: 'x', template: 'perfil' }).diagrama).toEqual(
      novoDiagrama({ template: 'perfil' }),
    );
  });

  test('older drawings lose their heights, and the version follows the content', () => {
    expect(primeiro({ t: 'arc', x2: 9, alturaDeclarada: 2 })).toHaveProperty('alturaDeclarada', 2);
    expect(primeiro({ t: 'arc', x2: 9, alturaDeclarada: 2 }, '3')).not.toHaveProperty('alturaDeclarada');
    expect(ler({ v: 1 }).migrado).toBe(true);
    expect(ler({ steps: [[{ t: 'dummy', x: 0, y: 0 }]] })).toMatchObject({ migrado: false, diagrama: { v: 4 } });
  });

  test('elements without an id get one that no other element of the step has', () => {
    const cone = (id?: number) => ({ t: 'cone', x: 0, y: 0, id });
    const ids = (...elementos: object[]) => ler({ steps: [elementos] }).diagrama.steps[0]?.map(({ id }) => id);
    expect(ids(cone(), cone(), cone())).toEqual([1, 2, 3]);
    expect(ids(cone(2), cone(), cone(7), cone())).toEqual([2, 8, 7, 4]);
  });
});

describe('built-in drawings', () => {
  test('are numbered over all steps, and only material keeps its turn', () => {
    expect(desenho('area', [[gr(), b(0, 6.4)], [l('pass', 0, 6.4, 0, 1.6)]])).toEqual({
      v: 2,
      steps: [
        [
          { id: 1, t: 'gk', x: 0, y: 0.6, z: 0 },
          { id: 2, t: 'ball', x: 0, y: 6.4, z: 0 },
        ],
        [{ id: 3, t: 'pass', x: 0, y: 6.4, z: 0, x2: 0, y2: 1.6, z2: 0 }],
      ],
      mod: 'f11',
      view: 'cima',
      template: 'area',
      style: 'sym',
    });
    const [pecas = []] = desenho('area', [
      [mg(0, 0, 90), mg(0, 0), p('goal', 0, 0, { rot: 180 }), a(0, 0, 'A'), m(0, 0, '', 90)],
    ]).steps;
    expect(pecas.map(({ rot, lbl }) => [rot, lbl])).toEqual([
      [90, undefined],
      [undefined, undefined],
      [180, undefined],
      [undefined, 'A'],
      [undefined, undefined],
    ]);
    expect(ex({ id: 'x', publico: 'gr' }).publico).toBe('campo');
  });

  test('of the working square are squeezed onto it', () => {
    const [passo] = desenho('quadrado', [[c(6, 1.5), c(0.5, 0.2), c(-0.5, 19.1), l('move', 0, 0.6, 0, 13)]]).steps;
    expect(passo?.map(({ x, y, x2, y2 }) => [x, y, x2, y2])).toEqual([
      [4.5, 1.83, undefined, undefined],
      [0.38, 1, undefined, undefined],
      [-0.38, 13, undefined, undefined],
      [0, 1.25, 0, 9.13],
    ]);
  });
});

describe('a drawing in motion', () => {
  /** Each step as text: the pieces where they are, then the kinds of the arrows. */
  const passos = (...elementos: ReturnType<typeof p>[]) =>
    comMovimento(desenho('area', [elementos])).steps.map((passo) =>
      passo.map(({ t, x, y, x2 }) => (x2 === undefined ? `${t} ${x},${y}` : t)).join(' '),
    );

  test('plays the arrows phase by phase, with new ids after the first step', () => {
    const original = desenho('area', [
      [c(9, 9), b(0, 10), l('pass', 0, 10, 5, 10), m(5, 10.5), l('move', 5, 10.5, 5, 9), l('shot', 5, 10, 0, 0)],
    ]);
    const copia = structuredClone(original);
    const { steps } = comMovimento(original);
    expect(original).toEqual(copia);
    expect(steps.map((passo) => passo.map(({ id }) => id))).toEqual([
      [1, 2, 4, 3, 5],
      [7, 8, 9, 10],
      [11, 12, 13],
    ]);
    expect(steps[1]?.slice(1, 3)).toMatchObject([
      { t: 'ball', x: 5, y: 10 },
      { t: 'mate', x: 5, y: 9 },
    ]);
    expect(steps[2]?.[1]).toMatchObject({ t: 'ball', x: 0, y: 0 });
  });

  test.each([
    [
      'a dribbling player stops behind the ball',
      [a(-6, 19), b(-5.6, 18.4), l('drib', -5.6, 18.4, -2, 9)],
      ['att -6,19 ball -5.6,18.4 drib', 'att -2.21,9.56 ball -2,9'],
    ],
    [
      'a dribble that carries on stays in its phase',
      [b(0, 0), l('drib', 0, 0, 3, 0), l('drib', 3.2, 0, 3.2, 3)],
      ['ball 0,0 drib drib', 'ball 3.2,3'],
    ],
    [
      'one that starts 0.3 m away does not',
      [b(0, 0), l('drib', 0, 0, 3, 0), l('drib', 3.3, 0, 3.3, 3)],
      ['ball 0,0 drib', 'ball 3,0 drib', 'ball 3.3,3'],
    ],
    [
      'a player 1.6 m away runs, one further away does not',
      [m(0, 0), m(0, 9), l('move', 1.6, 0, 5, 0), l('move', 0, 7.3, 0, 5)],
      ['mate 0,0 mate 0,9 move move', 'mate 5,0 mate 0,9'],
    ],
    [
      'of two equally near balls the later one is played',
      [b(-1, 0), b(1, 0), l('pass', 0, 0, 0, 9)],
      ['ball -1,0 ball 1,0 pass', 'ball -1,0 ball 0,9'],
    ],
  ])('%s', (_, elementos, esperado) => {
    expect(passos(...elementos)).toEqual(esperado);
  });

  test('a drawing without arrows or with its own steps stays as it is', () => {
    for (const parado of [
      desenho('meio', [[m(0, 0), l('zone', 0, 0, 5, 5)]]),
      desenho('area', [[b(0, 0), cruz(0, 0, 5, 5)], []]),
    ])
      expect(comMovimento(parado)).toBe(parado);
  });
});
