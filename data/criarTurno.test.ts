import { expect, test } from 'vitest';
import { criarTurno } from './criarTurno';

test('each waits for the one before, gets its own result or failure, and a failure holds up nobody', async () => {
  const naVez = criarTurno();
  const passos: string[] = [];
  const demorar = (nome: string, ms: number, falha?: Error) =>
    naVez(async () => {
      passos.push(`${nome} começa`);
      await new Promise((fim) => setTimeout(fim, ms));
      passos.push(`${nome} acaba`);
      if (falha) throw falha;
      return nome;
    });
  const falha = new Error('não foi');
  const fins = await Promise.allSettled([demorar('a', 10), demorar('b', 5, falha), demorar('c', 0)]);
  expect(fins).toEqual([
    { status: 'fulfilled', value: 'a' },
    { status: 'rejected', reason: falha },
    { status: 'fulfilled', value: 'c' },
  ]);
  expect(passos).toEqual(['a', 'b', 'c'].flatMap((nome) => [`${nome} começa`, `${nome} acaba`]));
});
