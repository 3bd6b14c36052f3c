import { expect, onTestFinished, test } from 'vitest';
import type { JogoDoAtleta } from '@/data/api';
import { cenario } from '../cenario.apoio';

test('only an athlete gets their own matches, as far back as they ask', async () => {
  const c = await cenario();
  onTestFinished(() => c.servidor.parar());
  async function minutos(quem: string, dias: number | string) {
    const telefone = await c.daAmostra(quem);
    const { estado, corpo } = await telefone.pedir<{ jogos: JogoDoAtleta[] }>('GET', `/me/jogos?dias=${dias}`);
    return estado === 200 ? corpo.jogos.map((jogo) => jogo.minutos ?? jogo.estado) : estado;
  }
  expect(await minutos('matilde', 400)).toEqual(['convocado', 'convocado', 70, 80, 80, 60, 25, 'indisponivel']);
  expect(await minutos('matilde', 14)).toEqual(['convocado', 'convocado', 70, 80]);
  expect(await minutos('matilde', 13)).toEqual(['convocado', 'convocado', 70]);
  expect(await minutos('novato', 400)).toEqual([]);
  for (const dias of ['muitos', -1, 1e12]) expect(await minutos('matilde', dias)).toBe(422);
  for (const quem of ['rui', 'ana', 'helena', 'filipa']) expect(await minutos(quem, 400)).toBe(403);
});
