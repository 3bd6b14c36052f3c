/*
 * Runs the store of choices against an in-memory store and against one whose answers the test
 * releases by hand. The first test checks what survives a restart and a change of account, the
 * second which of two overlapping events wins.
 */
import { expect, test } from 'vitest';
import { criarTreinoDe } from './treinoDe';

/**
 * A timer fires after the pending promise callbacks, so the `await` inside `abrir` has moved on by
 * then.
 */
const depois = () => new Promise((resolve) => setTimeout(resolve));

test('the last choice comes back at the next start, for its own account only', async () => {
  const guardadas = new Map<number, string>();
  // The account whose entry `memoria` reads and writes.
  let aberta = 1;
  const memoria = {
    ler: async () => guardadas.get(aberta) ?? null,
    guardar: async (escolha: string) => void guardadas.set(aberta, escolha),
  };

  const hoje = criarTreinoDe(memoria);
  const vistas: unknown[] = [];
  hoje.ouvir(() => vistas.push(hoje.de(1)));
  expect(hoje.de(1)).toBeUndefined();
  await hoje.abrir(1);
  hoje.definir('gr');
  expect(vistas).toEqual(['campo', 'gr']);

  const amanha = criarTreinoDe(memoria);
  await amanha.abrir(1);
  expect(amanha.de(1)).toBe('gr');

  aberta = 2;
  expect(amanha.de(2)).toBeUndefined();
  await amanha.abrir(2);
  expect(amanha.de(2)).toBe('campo');
});

test('a late answer of the store changes neither a new choice nor another account', async () => {
  const respostas: ((valor: string | null) => void)[] = [];
  const treino = criarTreinoDe({
    ler: () => new Promise((responder) => respostas.push(responder)),
    guardar: () => Promise.reject(new Error('disk full')),
  });
  // Both reads stay open here; account 2 is the current one.
  void treino.abrir(1);
  void treino.abrir(2);
  respostas[0]?.('gr');
  await depois();
  expect(treino.de(2)).toBeUndefined();

  treino.definir('campo');
  respostas[1]?.('gr');
  await depois();
  expect(treino.de(2)).toBe('campo');
});
