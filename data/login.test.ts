import { afterEach, beforeEach, expect, test } from 'vitest';
import { criarMundo, type Mundo } from '@/data/sync/tempestade/mundo.apoio';
import { FAMILIAS } from '@/server/familias';
import { apagarConta } from '@/server/nucleo/apagarOuFundir';
import { contaDe } from '@/server/nucleo/conta';

let mundo: Mundo;
let ana: number;
let rui: number;
beforeEach(async () => {
  mundo = await criarMundo();
  ana = await mundo.servico.registar('ana', 'treinador_gr');
  rui = await mundo.servico.registar('rui', 'treinador_gr');
});
afterEach(() => mundo.fechar());

const ninguem = async () => {};

async function ligar(nome: string) {
  const telefone = await mundo.telefone(nome);
  const fazer = <T>(passos: () => Promise<T>) => mundo.relogio.fazer(telefone.processo, passos);
  return {
    telefone,
    fazer,
    async entrar(conta: number, atleta?: string): Promise<void> {
      const auth = await mundo.servico.entrar(conta);
      await fazer(() => telefone.app.login.comecarLogin(auth));
      if (atleta) await fazer(() => telefone.app.store.createAtleta({ nome: atleta, dataNascimento: '2012-03-04' }));
    },
    /** Who is signed in, and whose names the phone shows. */
    visto: async () => [
      (await fazer(telefone.app.api.getAuth))?.user.id ?? null,
      ...(await fazer(telefone.app.store.listAtletas)).map((atleta) => atleta.nome),
    ],
    async sincronizar(): Promise<void> {
      mundo.relogio.em(0, () => telefone.app.sync.syncNow(), telefone.processo);
      await mundo.relogio.correr(60_000);
    },
  };
}

const apagar = async (conta: number) => {
  const { db } = mundo.servico;
  const momento = { db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas };
  await apagarConta(momento, (await contaDe(db, conta)) as NonNullable<Awaited<ReturnType<typeof contaDe>>>);
};

test('a coach whose account was deleted keeps no child on the other phone, sent or not; Rui’s records there stay', async () => {
  const { entrar, visto, sincronizar, telefone } = await ligar('dois');
  await entrar(rui, 'Do Rui');
  await entrar(ana, 'Rita');
  await sincronizar();
  await entrar(ana, 'Por enviar');

  // Whoever only has to sign in again loses nothing.
  await mundo.servico.esquecerLogins();
  await sincronizar();
  expect(await visto()).toEqual([null, 'Por enviar', 'Rita']);
  await entrar(ana);

  await apagar(ana);
  expect(await visto(), 'as long as it hears nothing').toEqual([ana, 'Por enviar', 'Rita']);
  await sincronizar();
  expect(await visto()).toEqual([null]);
  await telefone.matar();
  await telefone.ligar();
  await mundo.relogio.correr(1000);
  expect(await visto()).toEqual([null]);

  // The same address signs up again: another account, which begins empty.
  await entrar(await mundo.servico.registar('ana', 'treinador_gr'));
  await sincronizar();
  expect((await visto()).slice(1)).toEqual([]);
  await entrar(rui);
  expect(await visto()).toEqual([rui, 'Do Rui']);
});

test.each(['signs out before it hears of it', 'has no room at first', 'is ended at first'])(
  'a phone that %s forgets a deleted account all the same',
  async (oQue) => {
    const { entrar, visto, sincronizar, telefone, fazer } = await ligar('tres');
    await entrar(rui, 'Do Rui');
    await entrar(ana, 'Rita');
    await apagar(ana);
    if (oQue.startsWith('signs')) {
      await fazer(() => telefone.app.login.terminarLogin(ninguem));
      await mundo.relogio.correr(60_000);
    } else if (oQue.startsWith('has')) {
      telefone.cheio = 1;
      await sincronizar();
      expect(await visto()).toEqual([ana, 'Rita']);
      telefone.cheio = 0;
      await sincronizar();
    } else {
      // The app ends when it has dropped the records, and the sign-in still stands.
      await fazer(() => telefone.app.store.apagarConta(ana));
      await telefone.matar();
      await telefone.ligar();
      await mundo.relogio.correr(60_000);
    }
    expect(await visto()).toEqual([null]);
    await entrar(rui);
    expect(await visto()).toEqual([rui, 'Do Rui']);
  },
);
