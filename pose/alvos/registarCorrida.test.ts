import { expect, test, vi } from 'vitest';
import { rankFor, saveResultado } from '@/data/store';
import { ESCOLHAS_INICIAIS, provaDe } from './escolhas';
import { registarCorrida } from './registarCorrida';

vi.mock('@/data/store', () => ({
  quemTreinou: async (quem: unknown) => quem,
  saveResultado: vi.fn(async (run) => run),
  rankFor: vi.fn(async () => ({ rank: 1, total: 1 })),
}));

test.each([
  ['naoGuardado', saveResultado],
  ['semLugar', rankFor],
])('a failing store is told as %s', async (tipo, falha) => {
  vi.mocked(falha).mockRejectedValueOnce(new Error('disk full'));
  const marcador = { pontos: 65, verdes: 1, vermelhos: 1 };
  expect(await registarCorrida(provaDe(ESCOLHAS_INICIAIS), marcador, { id: 'a', nome: 'Inês' }, '')).toEqual({ tipo });
});
