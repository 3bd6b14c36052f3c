/*
 * Checks how an analysis is read: its situation and overall rating, the class of a single metric,
 * and which analysis an athlete gets to see. Rows build an analysis from a few metric values,
 * derive the observations from that same analysis and hand both to `lerAnalise`. The fault table
 * is the real one, so a threshold changed there can turn a row here.
 */
import { expect, test } from 'vitest';
import type { PoseAnalise } from '@/data/tipos';
import { medidas, type Valores } from '../observacoes/medidas.apoio';
import { observacoesApresentadas } from '../observacoes/observacoes';
import { analiseDoAtleta, lerAnalise } from './avaliacao';

/**
 * `resto` is spread last, so a row can replace the status and the rating that are set by default.
 */
const analise = (valores: Valores, resto: Partial<PoseAnalise> = {}) =>
  ({ status: 'pronta', avaliacao: null, ...medidas('frontal', valores), ...resto }) as PoseAnalise;

const ler = (a: PoseAnalise) => lerAnalise(a, observacoesApresentadas(a, false));

test.each<[string, PoseAnalise, string | null, string]>([
  ['without a fault', analise({ racio_apoios: 1.2, altura_maos: null }), 'BOM', 'medida'],
  ['with a slight fault', analise({ racio_apoios: 0.85 }), 'ACEITAVEL', 'medida'],
  ['with a plain fault', analise({ racio_apoios: 0.85, altura_maos: 0.99 }), 'MAU', 'medida'],
  ['with a referral, however slight', analise({ joelho_valgo_idx: 0.2 }), 'MAU', 'medida'],
  ['that the server rated', analise({ racio_apoios: 1.2 }, { avaliacao: 'MAU' }), 'MAU', 'medida'],
  ['with an unknown rating', analise({ racio_apoios: 1.2 }, { avaliacao: 'ótimo' }), null, 'medida'],
  ['that the server rated by what only it measures', analise({}, { avaliacao: 'BOM' }), 'BOM', 'medida'],
  ['of which the server classed a metric', analise({ so_dele: [1, null, 'bom'] }), 'BOM', 'medida'],
  ['with a worse class than our findings', analise({ racio_apoios: 1.2, so_dele: [1, 0, 'Mau'] }), 'MAU', 'medida'],
  ['with worse findings than its class', analise({ racio_apoios: [0.85, 0, 'bom'] }), 'ACEITAVEL', 'medida'],
  ['with a class, but no value', analise({ so_dele: [null, null, 'bom'] }), null, 'naoMedida'],
  ['without metrics', analise({}), null, 'naoMedida'],
  ['without values', analise({ racio_apoios: null }), null, 'naoMedida'],
  ['too unsteady', analise({ racio_apoios: [0.7, 0.3], altura_maos: [0.8, 0.2] }), null, 'naoMedida'],
  ["with the other view's metrics", analise({ flexao_joelho: 100, outra: 1 }), null, 'naoMedida'],
  ['that waits', analise({}, { status: 'pendente' }), null, 'aProcessar'],
  ['that failed', analise({}, { status: 'falhou' }), null, 'falhou'],
])('an analysis %s', (_, a, avaliacao, situacao) => {
  expect(ler(a)).toMatchObject({ avaliacao, situacao });
});

test.each<[Valores, string | null]>([
  [{ inclinacao_tronco: [39, 2] }, 'bom'],
  [{ inclinacao_tronco: [14.5, 2] }, 'bom'],
  [{ inclinacao_tronco: [70, 2] }, 'mau'],
  // Steady enough for the fault that fires, though not for the opposite one.
  [{ inclinacao_tronco: [0, 10] }, 'mau'],
  [{ inclinacao_tronco: [70, 10] }, null],
  [{ inclinacao_tronco: [39, 30] }, null],
  [{ inclinacao_tronco: [70, 2, 'Aceitavel'] }, 'aceitavel'],
  [{ inclinacao_tronco: [null, null, 'bom'] }, null],
  [{ racio_apoios: 1.2 }, null],
])('seen from the side, %j is classed %s', (valores, classe) => {
  // The side view's measures come last and so replace the frontal ones. With one metric in a row
  // there is exactly one class to compare.
  expect(Object.values(ler({ ...analise({}), ...medidas('lateral', valores) }).classes)).toEqual([classe]);
});

test('an athlete reads the latest analysis with a result, or else the latest', () => {
  const [aProcessar, falhada] = [analise({}, { status: 'a_processar' }), analise({}, { status: 'falhou' })];
  // Its status is not 'pronta', so only its metrics make it count as a result.
  const feita = analise({ racio_apoios: 1 }, { status: 'feita' });
  // The ready analysis at the end would qualify too, so this also proves that the first match
  // wins.
  expect(analiseDoAtleta([aProcessar, falhada, feita, analise({})])).toBe(feita);
  expect(analiseDoAtleta([falhada, aProcessar])).toBe(falhada);
});
