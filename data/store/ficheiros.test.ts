import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Db } from '@/data/db';
import { abrirBase, apagarBase, usarPasta } from '@/platform/sqlite.node';
import { criarFicheiros, type Plataforma } from './ficheiros';

let pasta: string;
beforeEach(() => {
  pasta = mkdtempSync(join(tmpdir(), 'ficheiros-'));
  usarPasta(pasta);
});
afterEach(() => rmSync(pasta, { recursive: true, force: true }));

type Ficheiros = ReturnType<typeof criarFicheiros>;

/** A phone whose app ends at the n-th change to its files: from then on none reaches them. */
function telefoneQueMorre(passos: number): {
  telefone: Ficheiros;
  largar: () => Promise<void>;
  morreu: () => boolean;
} {
  let restam = passos;
  const abertas: Db[] = [];
  const contar =
    <A extends unknown[], R>(fazer: (...a: A) => Promise<R>) =>
    async (...a: A): Promise<R> => {
      if (restam-- <= 0) throw new Error('morto');
      return fazer(...a);
    };
  const mortal = (db: Db): Db => ({
    exec: contar(db.exec),
    run: contar(db.run),
    all: db.all,
    first: db.first,
    transaction: (fazer) => db.transaction((tx) => fazer(mortal(tx))),
    close: contar(db.close),
  });
  const plataforma: Plataforma = {
    abrirBase: contar(async (ficheiro) => {
      const db = await abrirBase(ficheiro);
      abertas.push(db);
      return mortal(db);
    }),
    apagarBase: contar(apagarBase),
  };
  return {
    telefone: criarFicheiros(plataforma),
    largar: async () => {
      for (const db of abertas) await db.close().catch(() => {});
    },
    morreu: () => restam < 0,
  };
}

const telefone = () => criarFicheiros({ abrirBase, apagarBase });

const atleta = async ({ getDb }: Ficheiros, nome: string, syncedAt: string | null = null) => {
  const db = await getDb();
  await db.run(
    `INSERT INTO atletas (id, nome, dataNascimento, escalao, posicao, createdAt, syncedAt)
     VALUES (?, ?, '2012-01-01', 'Sub-15', 'GR', '2026-01-01', ?)`,
    [`id-${nome}`, nome, syncedAt],
  );
  await db.run(
    `INSERT INTO athlete_measurements (id, atleta_id, tipo, valor, medido_em, createdAt)
     VALUES (?, ?, 'altura', 150.5, '2026-01-01', '2026-01-01')`,
    [`m-${nome}`, `id-${nome}`],
  );
};

const definir = async ({ getDb }: Ficheiros, chave: string, valor: string) =>
  (await getDb()).run('INSERT OR REPLACE INTO settings VALUES (?, ?)', [chave, valor]);

/** What the open file shows: the athletes that have their measurement, and a few settings. */
async function ver({ getDb }: Ficheiros): Promise<string> {
  const db = await getDb();
  const atletas = await db.all<{ nome: string }>(
    'SELECT nome FROM atletas a JOIN athlete_measurements m ON m.atleta_id = a.id ORDER BY nome',
  );
  const definicoes = await db.all<{ value: string }>(
    "SELECT value FROM settings WHERE key IN ('themePref', 'porque_sonho', 'lastPull') ORDER BY key DESC",
  );
  return [...atletas.map((a) => a.nome), ...definicoes.map((d) => d.value)].join(' ');
}

test('each account finds its own records, the phone keeps its settings', async () => {
  const t = telefone();
  await atleta(t, 'Antes');
  await definir(t, 'themePref', 'dark');
  await t.entrarNaConta(1);
  await definir(t, 'porque_sonho', 'seleção');
  await definir(t, 'lastPull', '2026');
  expect(await ver(t)).toBe('Antes dark seleção 2026');

  // An expired sign-in is no sign-out: what is typed then stays with the account.
  await atleta(t, 'Expirada');
  await t.entrarNaConta(2);
  expect(await ver(t)).toBe('dark');
  await definir(t, 'themePref', 'light');
  await t.fechar();
  expect(await ver(t)).toBe('light');
  expect(await t.contaAberta()).toBe(2);

  await t.entrarNaConta(1);
  expect(await ver(t)).toBe('Antes Expirada light seleção 2026');
});

test('after a sign-out from the lock nothing is seen, and the next sign-in takes what was made', async () => {
  const t = telefone();
  await t.entrarNaConta(1);
  await atleta(t, 'Meu');
  await t.sairPeloBloqueio();
  expect([await ver(t), await t.contaAberta()]).toEqual(['', null]);
  await atleta(t, 'Solto');
  await definir(t, 'porque_sonho', 'subir');
  await t.entrarNaConta(1);
  expect(await ver(t)).toBe('Meu Solto subir');
  expect(readdirSync(pasta).filter((f) => f.endsWith('.db'))).toEqual(['orvelquane.db']);

  await t.sairPeloBloqueio();
  await atleta(t, 'Dela');
  await t.entrarNaConta(2);
  expect(await ver(t)).toBe('Dela');
});

test('a team made before a sign-out stays with its coach, also on a phone whose clock was set back', async () => {
  const t = telefone();
  const equipa = async (nome: string, createdAt: string) =>
    (await t.getDb()).run('INSERT INTO teams_outbox (local_id, name, createdAt) VALUES (?, ?, ?)', [
      nome,
      nome,
      createdAt,
    ]);
  const equipas = async () => (await t.getDb()).all('SELECT name FROM teams_outbox');
  await t.entrarNaConta(1);
  await equipa('Iniciados', '2999-01-01');
  await t.sairDaConta();
  await equipa('Juvenis', '1999-01-01');
  await t.entrarNaConta(2);
  expect(await equipas()).toEqual([{ name: 'Juvenis' }]);
  await t.entrarNaConta(1);
  expect(await equipas()).toEqual([{ name: 'Iniciados' }]);
});

test('whoever asks during a change gets the file that it leads to, and nobody writes to the other one', async () => {
  const t = telefone();
  await t.entrarNaConta(1);
  await atleta(t, 'Meu');
  const antiga = await t.getDb();
  const mudanca = t.entrarNaConta(2);
  expect(await ver(t)).toBe('');
  await mudanca;
  await expect(antiga.run('DELETE FROM atletas')).rejects.toMatchObject({ cause: expect.stringContaining('fechada') });
});

test('a change that fails leaves the file that was open', async () => {
  const t = criarFicheiros({
    abrirBase: (ficheiro) => (ficheiro === 'orvelquane.db' ? abrirBase(ficheiro) : Promise.reject(new Error('cheio'))),
    apagarBase,
  });
  await t.entrarNaConta(1);
  await atleta(t, 'Meu');
  await expect(t.entrarNaConta(2)).rejects.toThrow('cheio');
  expect([await ver(t), await t.contaAberta()]).toEqual(['Meu', 1]);
});

test('an opening that fails is tried again, and is shared by those who wait', async () => {
  let vezes = 0;
  const t = criarFicheiros({
    abrirBase: (ficheiro) => (++vezes === 1 ? Promise.reject(new Error('ocupada')) : abrirBase(ficheiro)),
    apagarBase,
  });
  expect((await Promise.allSettled([t.getDb(), t.getDb()])).map((r) => r.status)).toEqual(['rejected', 'rejected']);
  expect(await t.getDb()).toBe(await t.getDb());
  expect(vezes).toBe(2);
});

const doisQueSaem = async (t: Ficheiros) => {
  await t.entrarNaConta(2);
  await atleta(t, 'Dois');
  await t.entrarNaConta(1);
  await atleta(t, 'Um');
  await atleta(t, 'Sincronizado', '2026');
  await t.sairDaConta();
  await atleta(t, 'Depois');
};
const umQueFicaDeFora = async (t: Ficheiros) => {
  await t.entrarNaConta(1);
  await atleta(t, 'Um');
  await t.sairPeloBloqueio();
  await atleta(t, 'Solto');
  await definir(t, 'porque_sonho', 'subir');
};

/** Who signs in when the app ends, who signs in next, and what the accounts may then hold. */
const HISTORIAS: [string, (t: Ficheiros) => Promise<void>, number, number, Record<number, string>[]][] = [
  ['to an older account', doisQueSaem, 2, 2, [{ 1: 'Sincronizado Um', 2: 'Depois Dois' }]],
  ['to a new account', doisQueSaem, 3, 3, [{ 1: 'Sincronizado Um', 2: 'Dois', 3: 'Depois' }]],
  ['back to an account after the lock', umQueFicaDeFora, 1, 1, [{ 1: 'Solto Um subir', 2: '' }]],
  [
    'that somebody else overtakes',
    doisQueSaem,
    2,
    3,
    [
      { 1: 'Sincronizado Um', 2: 'Dois', 3: 'Depois' },
      { 1: 'Sincronizado Um', 2: 'Depois Dois', 3: '' },
    ],
  ],
];

test.each(HISTORIAS)(
  'a change %s loses and doubles nothing, wherever it dies',
  async (_, preparar, um, outro, fins) => {
    const antes = telefone();
    await preparar(antes);
    await antes.fechar();
    const inicio = `${pasta}-inicio`;
    renameSync(pasta, inicio);
    let acabou = false;
    for (let passos = 0; !acabou; passos++) {
      rmSync(pasta, { recursive: true, force: true });
      cpSync(inicio, pasta, { recursive: true });

      const { telefone: t, largar, morreu } = telefoneQueMorre(passos);
      await t.entrarNaConta(um).catch(() => {});
      await largar();
      acabou = !morreu();
      expect(acabou && passos < 10).toBe(false);

      const depois = telefone();
      await depois.entrarNaConta(outro);
      const visto: Record<number, string> = {};
      for (const conta of Object.keys(fins[0] ?? {}).map(Number)) {
        await depois.entrarNaConta(conta);
        visto[conta] = await ver(depois);
      }
      await depois.fechar();
      expect(fins, `morto ao passo ${passos}`).toContainEqual(visto);
    }
    rmSync(inicio, { recursive: true });
  },
);

/** The raw content of the phone's files, also of what no reader shows any more. */
const noDisco = () =>
  readdirSync(pasta)
    .map((f) => readFileSync(join(pasta, f), 'latin1'))
    .join('');

test.each([
  ['open', 1, 'in the first file', 1],
  ['open', 2, 'in a file of their own', 2],
  ['set aside', 1, 'in the first file', 2],
  ['set aside', 2, 'in a file of their own', 1],
] as const)(
  'a deleted account whose records are %s (%i, %s) leaves nothing, nobody else loses any, wherever it dies',
  async (_, apagada, __, aberta) => {
    const outra = apagada === 1 ? 2 : 1;
    const t = telefone();
    for (const conta of [1, 2, aberta]) {
      await t.entrarNaConta(conta);
      if (!(await ver(t))) await atleta(t, `Da${conta}`);
    }
    await definir(t, 'themePref', 'dark');
    await t.fechar();
    const inicio = mkdtempSync(join(tmpdir(), 'ficheiros-inicio-'));
    cpSync(pasta, inicio, { recursive: true });
    let morreu = true;
    for (let passos = 0; morreu; passos += 1) {
      rmSync(pasta, { recursive: true });
      cpSync(inicio, pasta, { recursive: true });
      const mortal = telefoneQueMorre(passos);
      await mortal.telefone.apagarConta(apagada).catch(() => {});
      await mortal.largar();
      morreu = mortal.morreu();

      // The account's sign-in ends last of all, so the next start deletes its records once more.
      const depois = telefone();
      await depois.apagarConta(apagada);
      expect(await ver(depois), `morto ao passo ${passos}`).toBe(aberta === outra ? `Da${outra} dark` : 'dark');
      expect(await depois.donoDosRegistos()).toBe(aberta === outra ? outra : null);
      await depois.entrarNaConta(outra);
      expect(await ver(depois)).toBe(`Da${outra} dark`);
      await depois.entrarNaConta(3);
      expect(await ver(depois)).toBe('dark');
      await depois.fechar();
      expect(noDisco()).not.toContain(`Da${apagada}`);
      expect(noDisco()).toContain(`Da${outra}`);
    }
    rmSync(inicio, { recursive: true });
  },
);

test('who typed an athlete after a deleted account had signed out keeps that one', async () => {
  const t = telefone();
  await t.entrarNaConta(1);
  await atleta(t, 'Antes');
  await t.sairDaConta();
  await atleta(t, 'Depois');
  expect(await t.apagarConta(1)).toBe(true);
  expect(await ver(t)).toBe('Depois');
  await t.entrarNaConta(2);
  expect(await ver(t)).toBe('Depois');
  expect(await t.apagarConta(1)).toBe(false);
});
