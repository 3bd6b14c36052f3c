/*
 * Checks the window of `acessosRecentes` at its exact edge, its order, and that entries without a
 * readable date drop out.
 */
import { expect, test } from 'vitest';
import { acessosRecentes } from './acessosRecentes';

const AGORA = new Date('2026-03-10T12:00:00.000Z');
const ha = (dias: number, ms = 0) => new Date(AGORA.getTime() - dias * 86_400_000 - ms).toISOString();

test('support accesses show for thirty days, newest first', () => {
  const acesso = (em: string | null) => ({ por: 'S', motivo: 'M', em });
  // `ha(30)` lies on the limit and stays; `ha(30, 1)` is one millisecond older and goes.
  const lista = [ha(30), ha(30, 1), null, 'ontem', ha(1)].map(acesso);
  expect(acessosRecentes(lista, AGORA).map((a) => a.em)).toEqual([ha(1), ha(30)]);
});
