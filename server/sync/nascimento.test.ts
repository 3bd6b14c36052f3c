import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const com = (anos: number) => `${new Date().getFullYear() - anos}-01-01`;

/** An athlete who is linked to a coach. */
async function ligados(quem: string) {
  const atleta = await c.pessoa(quem, 'atleta');
  const treinador = await c.pessoa(`de${quem}`, 'treinador_gr');
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(atleta.id), estado: 'aceite' });
  const id = `self-${atleta.id}`;
  return {
    id,
    atleta,
    treinador,
    /** True when the push is held. */
    escreve: async (telefone: TelefoneDeTeste, dataNascimento: unknown) =>
      (await telefone.push({ atletas: [{ id, nome: quem, dataNascimento, user_id: atleta.id }] })).pending,
    pedir: () => atleta.pedir('POST', '/consents', { atleta_id: id, guardian_email: 'mae@teste.test' }),
    responder: (estado: string) => c.acao('consentimentos', { atleta: String(atleta.id), genero: 'dados', estado }),
  };
}

test('no change of the birth date gets a child past a guardian who has answered', async () => {
  const { atleta, treinador, escreve, pedir, responder } = await ligados('lia');
  await escreve(atleta, com(11));
  await pedir();
  await responder('aceite');
  await escreve(atleta, com(11));

  await escreve(treinador, com(20));
  expect((await atleta.pull()).atletas).toMatchObject([{ dataNascimento: com(20) }]);
  await atleta.push({});
  await responder('recusado');
  expect((await treinador.pull()).atletas).toEqual([]);

  // Asking again doesn't make the guardian one who never answered.
  await pedir();
  for (const data of [com(20), com(30), null, com(30)]) expect(await escreve(atleta, data)).toBe(true);
  expect((await treinador.pull()).atletas).toEqual([]);
});

test('a first birth date that comes after the guardian’s answer can only be a child’s', async () => {
  const { atleta, treinador, escreve, pedir, responder } = await ligados('eva');
  await pedir();
  await responder('aceite');
  await responder('recusado');
  for (const data of [com(25), com(16), com(11), com(25)]) expect(await escreve(atleta, data), data).toBe(true);
  expect((await treinador.pull()).atletas).toEqual([]);
  await responder('aceite');
  expect(await escreve(atleta, com(11))).toBe(false);
});

test('nor past a guardian’s no once that guardian has left, nor past another who is linked', async () => {
  const { atleta, escreve, pedir, responder } = await ligados('bia');
  const mae = await c.pessoa('mae', 'encarregado');
  await escreve(atleta, com(11));
  await pedir();
  const { codigo } = await responder('aceite');
  await mae.pedir('POST', '/guardian/claim', { codigo });
  await responder('recusado');
  await c.acao('contas', { pessoa: String(mae.id), faz: 'apagar' });
  expect(await escreve(atleta, com(20))).toBe(true);
  expect((await atleta.pedir('GET', '/consents/status')).corpo).toMatchObject({ settled: 'birth_date' });

  const outra = await ligados('eva');
  const pai = await c.pessoa('pai', 'encarregado');
  await outra.escreve(outra.atleta, com(11));
  await outra.pedir();
  // Whom the address' owner let in has a say of his own, also once she says that she doesn't know the child.
  for (const quem of [await c.pessoa('mae', 'encarregado'), pai]) {
    await quem.pedir('POST', '/guardian/claim', await outra.responder('aceite'));
  }
  await outra.responder('recusado');
  await outra.responder('desconhecido');
  expect(await outra.escreve(outra.atleta, com(20))).toBe(true);
  const dela = { settled: 'guardian', guardian_email: 'pai@teste.test' };
  expect((await outra.atleta.pedir('GET', '/consents/status')).corpo).toMatchObject(dela);
});

test('a coach’s slip makes no child of an adult, who can also take back a slip of their own', async () => {
  const { atleta, treinador, escreve } = await ligados('rui');
  await escreve(atleta, com(25));

  await escreve(treinador, com(5));
  await escreve(treinador, com(24));
  expect(await escreve(atleta, com(5))).toBe(false);

  expect([await escreve(atleta, com(6)), await escreve(atleta, com(24))]).toEqual([true, false]);
});

test('a birth date that only goes along says nothing, and a change that was held back still counts', async () => {
  const { id, atleta, escreve, pedir, responder } = await ligados('gil');
  const mudarNome = (ordem: number, dataNascimento: string) =>
    atleta.push({
      envio: { de: 'gil', ordem, respondida: 0 },
      mudancas: { [id]: ['nome'] },
      atletas: [{ id, nome: `Gil ${dataNascimento}`, dataNascimento, user_id: atleta.id }],
    });
  await escreve(atleta, com(25));
  expect(await mudarNome(1, com(5))).toMatchObject({ pending: false });
  expect((await atleta.pull()).atletas).toMatchObject([{ nome: `Gil ${com(5)}`, dataNascimento: com(25) }]);

  await escreve(atleta, com(11));
  await pedir();
  expect(await mudarNome(2, com(6))).toMatchObject({ pending: true });
  await responder('aceite');
  expect(await mudarNome(3, com(6))).toMatchObject({ pending: false });
  expect((await atleta.pull()).atletas).toMatchObject([{ nome: `Gil ${com(6)}` }]);
});

test('a birth date after today is nobody’s: the known one stays, and without one there is none', async () => {
  const { id, atleta, treinador, escreve } = await ligados('ivo');
  await escreve(atleta, com(-1));
  expect(await escreve(atleta, com(25))).toBe(false);
  const novo = { id: 'novo', nome: 'Novo', dataNascimento: com(-1), escalao: 'Sub-5' };
  await treinador.push({ atletas: [{ id, nome: 'Ivo Reis', dataNascimento: com(-1), user_id: atleta.id }, novo] });
  const { atletas } = await treinador.pull();
  expect(atletas).toHaveLength(2);
  expect(atletas).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ nome: 'Ivo Reis', dataNascimento: com(25) }),
      expect.objectContaining({ nome: 'Novo', dataNascimento: null, escalao: null }),
    ]),
  );
});
