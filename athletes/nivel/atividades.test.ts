import { expect, test, vi } from 'vitest';
import { ApiError, apiAtletaProactive, apiMeusJogos } from '@/data/api';
import { cacheSet, listPontuacoes } from '@/data/store';
import { atividadesDoAtleta, buscarAtividades } from './atividades';

vi.mock('@/catalogue', () => ({
  carregarRotinas: async () => ({
    rotinaByKey: (key: string) => (key === 'mob-express' ? { duracaoMin: 5 } : undefined),
  }),
}));
vi.mock('@/data/api', async (original) => ({
  ...(await original<object>()),
  getAuth: async () => ({ user: { id: 7 } }),
  apiMeusJogos: vi.fn(async () => ({ jogos: ['jogo'] })),
  apiAtletaProactive: vi.fn(async () => ({ workouts: ['rotina'] })),
}));
vi.mock('@/data/store', () => {
  const aNoite = new Date(2025, 2, 7, 23, 30).toISOString();
  return {
    getDb: async () => 'base',
    getMyAtleta: async () => ({ id: 'eu' }),
    conhecidoNoServico: async () => true,
    cacheSet: vi.fn(),
    listPontuacoes: vi.fn(async () => [{ createdAt: aNoite }]),
    listRotinasConcluidas: async () => [
      { id: 'um', routine_key: 'mob-express', done_at: aNoite },
      { id: 'dois', routine_key: 'retirada', done_at: aNoite },
      { id: 'tres', routine_key: 'mob-express', done_at: null },
    ],
    // What the server has: one done here, and one done on another phone.
    cacheGet: async () => [
      { id: 'um', routine_key: 'mob-express', done_at: aNoite },
      { id: 'quatro', routine_key: 'mob-express', done_at: new Date(2025, 2, 5, 18).toISOString() },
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
  { dia: '2025-03-05', tipo: 'rotina', minutos: 5 },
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

test.each([
  ['matches', apiMeusJogos, { 'me:jogos': [], 'me:rotinas': ['rotina'] }],
  ['routines', apiAtletaProactive, { 'me:jogos': ['jogo'], 'me:rotinas': [] }],
])('when the server refuses the %s they leave the phone, and the others come', async (_, recusado, ficam) => {
  vi.mocked(cacheSet).mockClear();
  vi.mocked(recusado).mockRejectedValueOnce(new ApiError('Não.', 403, {}, true));
  await expect(buscarAtividades('token')).rejects.toThrow('Não.');
  expect(Object.fromEntries(vi.mocked(cacheSet).mock.calls)).toEqual(ficam);
});
