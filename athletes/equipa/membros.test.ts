import { expect, test } from 'vitest';
import { membrosComOperacoes } from './membros';

const NOMES = new Map([
  ['a', 'Ana'],
  ['b', 'Bia'],
]);
const SERVIDOR = [{ id: 7, atleta_id: 'a', position_label: null, atleta: { nome: 'Ana' } }];
const nada = { atletaId: null, memberId: null, porEnviar: true };
const junta = (atletaId: string, porEnviar = true) => ({ ...nada, op: 'addMember', atletaId, porEnviar }) as const;
const desfaz = (atletaId: string) => ({ ...nada, op: 'undoAddMember', atletaId }) as const;
const tira = (memberId: number) => ({ ...nada, op: 'removeMember', memberId }) as const;

test.each([
  ['an addition queued twice shows once', [junta('b'), junta('b')], ['7 Ana', '-1 Bia …']],
  ['an addition that the server holds already shows as the server’s', [junta('a')], ['7 Ana']],
  ['an addition that was acknowledged has no mark', [junta('b', false)], ['7 Ana', '-1 Bia']],
  ['a member who is removed and added again waits to be sent', [tira(7), junta('a')], ['-1 Ana …']],
  ['a removal outweighs an earlier addition whose reply was lost', [junta('a'), tira(7)], []],
  ['an addition is taken back whether or not the reply holds it', [junta('b', false), desfaz('b'), desfaz('a')], []],
  ['an athlete who left the phone isn’t shown by an id', [junta('saiu')], ['7 Ana']],
])('%s', (_, ops, linhas) => {
  const vistas = membrosComOperacoes(SERVIDOR, ops, NOMES);
  expect(vistas.map(({ id, nome, pending }) => `${id} ${nome}${pending ? ' …' : ''}`)).toEqual(linhas);
});
