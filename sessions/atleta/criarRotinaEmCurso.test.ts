import { expect, test } from 'vitest';
import { criarRotinaEmCurso } from './criarRotinaEmCurso';

function cenario() {
  const loja = { cheia: false, escritas: [] as unknown[], avisos: 0 };
  const gravar = async (escrita: unknown) => {
    if (loja.cheia) throw new Error('disco cheio');
    loja.escritas.push(escrita);
  };
  const rotina = criarRotinaEmCurso(
    { done_idx: [1], rpe: 'facil', note: null },
    { alternar: gravar, feedback: gravar, concluir: () => gravar('fim'), aoFalhar: () => loja.avisos++ },
  );
  return { loja, rotina };
}
const assentar = () => new Promise((seguir) => setTimeout(seguir));

test('quick taps all count, and nothing changes a completed run', async () => {
  const { loja, rotina } = cenario();
  for (const posicao of [2, 0, 1]) rotina.alternar(posicao);
  rotina.escrever('  ');
  rotina.escolher('facil');
  expect(rotina.ver()).toMatchObject({ feitos: [2, 0], rpe: null, nota: '  ' });
  await Promise.all([rotina.concluir(), rotina.concluir()]);
  rotina.alternar(3);
  rotina.escrever('depois');
  const vazio = { rpe: null, note: null };
  expect(loja.escritas).toEqual([2, 0, 1, { rpe: 'facil', note: null }, vazio, vazio, 'fim']);
});

test('a failed write is told and taken back, but what was typed stays for the next one', async () => {
  const { loja, rotina } = cenario();
  loja.cheia = true;
  rotina.alternar(0);
  rotina.escolher('duro');
  rotina.escrever('Dói ');
  await assentar();
  await expect(rotina.concluir()).rejects.toThrow('disco cheio');
  expect([rotina.ver(), loja.avisos]).toEqual([{ feitos: [1], rpe: 'facil', nota: 'Dói ', fechada: false }, 2]);

  loja.cheia = false;
  await rotina.concluir();
  expect(loja.escritas).toEqual([{ rpe: 'facil', note: 'Dói' }, 'fim']);
});
