import { expect, test } from 'vitest';
import { criarAudiencia } from './criarAudiencia';

test('who leaves while all are told hears no more, and who comes hears at once', () => {
  const { ouvir, avisar } = criarAudiencia<[novidade: string]>();
  const ouvido: string[] = [];
  const largarPrimeiro = ouvir((novidade) => {
    ouvido.push(`primeiro: ${novidade}`);
    largarPrimeiro();
    largarSegundo();
    ouvir((esta) => ouvido.push(`terceiro: ${esta}`));
  });
  const largarSegundo = ouvir((novidade) => ouvido.push(`segundo: ${novidade}`));
  avisar('golo');
  avisar('fim');
  expect(ouvido).toEqual(['primeiro: golo', 'terceiro: golo', 'terceiro: fim']);
});
