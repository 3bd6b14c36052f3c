import { expect, test, vi } from 'vitest';
import { listPontuacoes } from '@/data/store';
import { atividadesDoAtleta } from './atividades';

vi.mock('@/catalogue', () => ({
  carregarRotinas: async () => ({
    rotinaByKey: (key: string) => (key === 'mob-express' ? { duracaoMin: 5 } : undefined),
  }),
}));
vi.mock('@/data/store', () => {
  const aNoite = new Date(2025, 2, 7, 23, 30).toISOString();
  return {
    listPontuacoes: vi.fn(async () => [{ createdAt: aNoite }]),
    listRotinasConcluidas: async () => [
      { routine_key: 'mob-express', done_at: aNoite },
      { routine_key: 'retirada', done_at: aNoite },
      { routine_key: 'mob-express', done_at: null },
    ],
  };
});

const JOGOS = [
  { data: '2025-03-01', estado: 'convocado', minutos: 45 },
  { data: '2025-03-02', estado: 'convocado', minutos: 0 },
  { data: '2025-03-03', estado: 'convocado', minutos: null },
  { data: '2025-03-04', estado: 'indisponivel', minutos: 20 },
];
const SEM_DRILLS = [
  { dia: '2025-03-01', tipo: 'jogo', minutos: 45 },
  { dia: '2025-03-07', tipo: 'rotina', minutos: 5 },
  { dia: '2025-03-07', tipo: 'rotina', minutos: 0 },
];

test('played matches and finished routines bring minutes, drills only their day', async () => {
  expect(await atividadesDoAtleta('eu', JOGOS)).toEqual([
    ...SEM_DRILLS,
    { dia: '2025-03-07', tipo: 'drill', minutos: 0 },
  ]);
});

test('a source that fails is told of, and the others still count', async () => {
  vi.mocked(listPontuacoes).mockRejectedValueOnce(new Error('disco'));
  const aoFalhar = vi.fn();
  expect(await atividadesDoAtleta('eu', JOGOS, aoFalhar)).toEqual(SEM_DRILLS);
  expect(aoFalhar.mock.calls).toEqual([[new Error('disco')]]);
});
