import { afterEach, beforeEach, expect, test } from 'vitest';
import { criarMundo, type Mundo } from '@/data/sync/tempestade/mundo.apoio';
import type { Telefone } from '@/data/sync/tempestade/telefone.apoio';
import type { Auth } from '@/data/tipos';

let mundo: Mundo;
let ana: number;
beforeEach(async () => {
  mundo = await criarMundo();
  ana = await mundo.servico.registar('ana', 'treinador_gr');
});
afterEach(() => mundo.fechar());

const atleta = (nome: string) => ({ nome, dataNascimento: '2012-03-04' });
const ninguem = async () => {};

/** A phone with the lock on, signed in as Ana, who has one athlete there. */
async function telefoneDaAna(nome = 'um') {
  const telefone = await mundo.telefone(nome);
  const fazer = <T>(passos: () => Promise<T>) => mundo.relogio.fazer(telefone.processo, passos);
  const entrar = async (conta: number): Promise<Auth> => {
    const auth = await mundo.servico.entrar(conta);
    await fazer(() => telefone.app.login.comecarLogin(auth));
    return auth;
  };
  const auth = await entrar(ana);
  const { ativarBiometria } = await import('./bloqueio');
  const { telefone: respostas } = await import('@/platform/telefone.web');
  respostas.biometria = 'aceita';
  expect(await fazer(ativarBiometria)).toBe(true);
  await fazer(() => telefone.app.store.createAtleta(atleta('Rita')));
  return {
    telefone,
    auth,
    fazer,
    entrar,
    nomes: () => fazer(async () => (await telefone.app.store.listAtletas()).map((a) => a.nome)),
    // Loaded anew after each start, like the rest of the app.
    bloqueado: async () => fazer((await import('./bloqueio')).estaBloqueado),
    async reiniciar(): Promise<void> {
      await telefone.matar();
      await telefone.ligar();
      await mundo.relogio.correr(1000);
    },
  };
}

test('a lost phone whose session was ended elsewhere stays locked, until a sign-out has put the records away', async () => {
  const { telefone, auth, fazer, nomes, bloqueado, reiniciar } = await telefoneDaAna();
  await mundo.servico.esquecerLogins();
  await expect(fazer(() => telefone.app.sync.runSync(auth.token))).rejects.toThrow('Sessão inválida');
  expect(await fazer(telefone.app.api.getAuth)).toBeNull();
  expect(await bloqueado()).toBe(true);
  for (let vez = 0; vez < 2; vez++) {
    await reiniciar();
    expect(await bloqueado()).toBe(true);
  }

  telefone.cheio = 1;
  await expect(fazer(() => telefone.app.login.terminarLoginNoBloqueio(ninguem))).rejects.toThrow();
  expect(await bloqueado()).toBe(true);
  await reiniciar();
  expect(await bloqueado()).toBe(true);

  telefone.cheio = 0;
  await fazer(() => telefone.app.login.terminarLoginNoBloqueio(ninguem));
  expect([await bloqueado(), await nomes()]).toEqual([false, []]);
});

/** Lets something happen at the n-th write to the records and at each later one. */
function aPartirDaEscrita(n: number, telefone: Telefone, acontece: () => number): { chegou: () => boolean } {
  let escritas = 0;
  Object.defineProperty(telefone, 'cheio', {
    configurable: true,
    get: () => (++escritas > n ? acontece() : 0),
  });
  return { chegou: () => escritas > n };
}

test.each(['ends', 'has no room'])(
  'a phone that %s at any step of a sign-out from the lock shows nothing',
  async (oQue) => {
    let chegou = true;
    for (let n = 0; chegou; n++) {
      const { telefone, nomes, bloqueado, reiniciar, entrar } = await telefoneDaAna(`n${n}`);
      const { processo, app } = telefone;
      const avaria = aPartirDaEscrita(n, telefone, () => {
        if (oQue === 'ends') processo.vivo = false;
        return oQue === 'ends' ? 0 : 1;
      });
      mundo.relogio.em(0, () => void app.login.terminarLoginNoBloqueio(ninguem).catch(() => {}), processo);
      await mundo.relogio.correr(60_000);
      chegou = avaria.chegou();
      const seguro = async () => (await bloqueado()) || (await nomes()).length === 0;
      if (processo.vivo) expect(await seguro(), `write ${n}`).toBe(true);
      Object.defineProperty(telefone, 'cheio', { value: 0, writable: true });
      await reiniciar();
      expect(await seguro(), `write ${n}, next start`).toBe(true);
      await entrar(ana);
      expect(await nomes()).toEqual(['Rita']);
      await telefone.matar();
    }
  },
);

test('a full phone signs out all the same: the lock holds until that is noted, and later records are the next account’s', async () => {
  const rui = await mundo.servico.registar('rui', 'treinador_gr');
  const { telefone, fazer, entrar, nomes, bloqueado, reiniciar } = await telefoneDaAna();
  const sair = async () => {
    telefone.cheio = 1;
    await fazer(() => telefone.app.login.terminarLogin(ninguem));
    expect(await fazer(telefone.app.api.getAuth)).toBeNull();
    expect(await bloqueado()).toBe(true);
  };
  await sair();
  await reiniciar();
  expect(await bloqueado()).toBe(true);
  telefone.cheio = 0;
  await fazer(() => telefone.app.store.createAtleta(atleta('Zé')));
  await reiniciar();
  expect([await bloqueado(), await nomes()]).toEqual([false, ['Rita', 'Zé']]);
  await entrar(rui);
  expect(await nomes()).toEqual(['Zé']);

  // The note of a sign-out says nothing of a later login.
  await entrar(ana);
  await sair();
  await entrar(ana);
  await mundo.servico.esquecerLogins();
  telefone.cheio = 0;
  await fazer(async () => telefone.app.login.expirarLogin((await telefone.app.api.getAuth())?.token ?? ''));
  await reiniciar();
  expect([await bloqueado(), await nomes()]).toEqual([true, ['Rita']]);
});
