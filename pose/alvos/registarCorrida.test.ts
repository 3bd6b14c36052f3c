import { expect, test, vi } from 'vitest';
import { guardarRun, rankFor } from '@/data/store';
import { ESCOLHAS_INICIAIS, provaDe } from './escolhas';
import { registarCorrida } from './registarCorrida';

vi.mock('@/data/store', () => ({
  guardarRun: vi.fn(async (quem, resultado) => ({ nome: quem.nome, resultado })),
  rankFor: vi.fn(async () => ({ rank: 1, total: 1 })),
}));

test.each([
  ['naoGuardado', guardarRun],
  ['semLugar', rankFor],
])('a failing store is told as %s', async (tipo, falha) => {
  vi.mocked(falha).mockRejectedValueOnce(new Error('disk full'));
  const marcador = { pontos: 65, verdes: 1, vermelhos: 1 };
  expect(await registarCorrida(provaDe(ESCOLHAS_INICIAIS), marcador, { id: 'a', nome: 'Inês' }, '')).toEqual({ tipo });
});
