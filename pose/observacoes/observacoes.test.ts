import { expect, test } from 'vitest';
import { medidas, type Valores } from './medidas.apoio';
import { gerarObservacoes, type Medidas, observacoesApresentadas } from './observacoes';

test.each<[string, Medidas['vista'], Valores, string[]]>([
  ['below its threshold', 'frontal', { racio_apoios: [0.85, 0.04] }, ['apoios_juntos 48']],
  ['beyond the bad reference', 'lateral', { flexao_joelho: 170 }, ['joelhos_esticados 100']],
  ['at the threshold, or barely past it', 'frontal', { racio_apoios: 0.95, joelho_valgo_idx: 0.17 }, []],
  ['just sure enough', 'frontal', { altura_maos: 0.908 }, ['maos_caidas 8']],
  ['of the other view, unknown, or without a value', 'frontal', { flexao_joelho: 170, x: 1, racio_apoios: null }, []],
  ['as unsteady as may be', 'lateral', { flexao_joelho: [130, 9] }, ['joelhos_esticados 56']],
  ['too unsteady', 'lateral', { flexao_joelho: [170, 9.1] }, []],
  [
    'several: the surest first, then as in the table',
    'frontal',
    { joelho_valgo_idx: -0.5, assimetria_idx: 0.3, racio_apoios: 0.85 },
    ['assimetria 100', 'varo 100', 'apoios_juntos 48'],
  ],
])('a metric %s', (_, vista, valores, esperadas) => {
  expect(gerarObservacoes(medidas(vista, valores)).map((o) => `${o.faltaId} ${o.confianca}`)).toEqual(esperadas);
});

test.each<[Medidas['vista'], Valores, string]>([
  ['frontal', { racio_apoios: 0.85 }, 'racio_apoios 0.85 · limiar 0.95 · margem 0.1'],
  ['lateral', { flexao_joelho: 129.456 }, 'flexao_joelho 129 · limiar 120 · margem 9.46'],
  ['lateral', { inclinacao_tronco: -10.5 }, 'inclinacao_tronco -10 · limiar 15 · margem 26'],
])('the margin is rounded for reading: %s %j', (vista, valores, texto) => {
  expect(gerarObservacoes(medidas(vista, valores))[0]?.margemTexto).toBe(texto);
});

test.each([
  [0.939, 'ténue'],
  [0.94, 'percetível'],
  [0.97, 'percetível'],
  [0.971, 'evidente'],
])('hands at %d are %s', (altura_maos, palavra) => {
  expect(observacoesApresentadas(medidas('frontal', { altura_maos }), false)[0]?.confiancaTexto).toBe(palavra);
});

test('only a technical reader gets figures and the name of a sensitive fault', () => {
  const analise = medidas('frontal', { joelho_valgo_idx: 0.3, racio_apoios: 0.85 });
  expect(observacoesApresentadas(analise, true)).toMatchObject([
    { tom: 'tecnico', titulo: 'joelhos para dentro', sensivel: true, confiancaTexto: '82%', confiancaOrd: 3 },
    { tom: 'tecnico', titulo: 'apoios juntos', sensivel: false, confiancaTexto: '48%', confiancaOrd: 2 },
  ]);
  const [encaminhada, dica] = observacoesApresentadas(analise, false);
  expect(encaminhada).toEqual({
    faltaId: 'valgo',
    tom: 'encaminhamento',
    titulo: 'Vale a pena um treinador ver isto',
    sensivel: true,
    encaminhamento: expect.stringContaining('fisioterapeuta'),
  });
  expect(dica).toMatchObject({ tom: 'desenvolvimento', titulo: expect.stringMatching(/^afastar um pouco/) });
  expect(dica).not.toHaveProperty('margemTexto');
});
