import { afterEach, expect, test, vi } from 'vitest';
import { loadSounds, playGo, playHitGreen, playHitRed, playTick, unloadSounds } from './sons';

const { carregados, tocados, aoCarregar } = vi.hoisted(() => ({
  carregados: [] as string[],
  tocados: [] as string[],
  aoCarregar: vi.fn(),
}));

vi.mock('./ficheirosDosSons', () => ({ FICHEIROS_DOS_SONS: { tick: 'tick', go: 'go', green: 'green', red: 'red' } }));
vi.mock('@/platform/som', () => ({
  prepararSom: () => Promise.reject(new Error('no audio mode')),
  async carregarSom(nome: string) {
    await aoCarregar(nome);
    carregados.push(nome);
    return {
      tocar: async () => void tocados.push(nome),
      largar: async () => void carregados.splice(carregados.indexOf(nome), 1),
    };
  },
}));

afterEach(async () => {
  await unloadSounds();
  aoCarregar.mockReset();
  tocados.length = 0;
});

test('the set loads once, a broken sound is silence, and nothing plays while unloaded', async () => {
  const tocarTodos = () => Promise.all([playTick(), playGo(), playHitGreen(), playHitRed()]);
  aoCarregar.mockImplementation((nome) => nome === 'go' && Promise.reject(new Error('broken')));
  await tocarTodos();
  await Promise.all([loadSounds(), loadSounds()]);
  expect(carregados).toEqual(['tick', 'green', 'red']);
  await tocarTodos();
  await unloadSounds();
  await tocarTodos();
  expect([carregados, tocados]).toEqual([[], ['tick', 'green', 'red']]);
});

test.each([
  ['stays closed', false, []],
  ['opens again at once', true, ['go', 'green', 'red', 'tick']],
])('closed while a sound loads, a screen that %s leaves none behind', async (_, reabre, ficam) => {
  let segunda: Promise<void> | undefined;
  aoCarregar.mockResolvedValueOnce(null).mockImplementationOnce(() => {
    void unloadSounds();
    if (reabre) segunda = loadSounds();
  });
  await loadSounds();
  await segunda;
  expect([...carregados].sort()).toEqual(ficam);
});
