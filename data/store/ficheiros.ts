import type { Db } from '@/data/db';
import { gravarDefinicao, lerDefinicao } from './chaveValor';
import { prepararEsquema, vigiarEdicoes } from './esquema';
import { nowIso } from './ids';
import { eObjeto, lerJson } from './linhas';
import {
  type Chaves,
  chavesDe,
  entregar,
  largar,
  levarDefinicoesDoTelefone,
  marcarSaida,
  type Remessa,
  reunirDepoisDaSaida,
  reunirTudo,
  type Saida,
  soOQueFalta,
} from './remessa';

export interface Plataforma {
  abrirBase(ficheiro: string): Promise<Db>;
  apagarBase(ficheiro: string): Promise<void>;
}

const PRIMEIRO = 'orvelquane.db';
const CHAVE_DO_REGISTO = 'ficheiros';

/** Kept in the first file, as one value: whatever it says holds, also after a crash in the middle of a change. */
interface Registo {
  /** The file that everybody reads and writes. */
  aberto: string;
  /** The file of each account, by user id. A file that nobody owns goes to the next sign-in. */
  contas: Record<string, string>;
  /** Set while the owner of the open file is signed out. */
  saida: Saida | null;
  /** What a file must lose before it is used again, because another file has it. */
  porTirar: Record<string, Chaves | 'tudo'>;
}

/** A sign-out and whose it was. `data/saidaPorAnotar.ts` keeps it when a full phone can't note it here. */
export interface SaidaDaConta extends Saida {
  conta: number;
}

const REGISTO_INICIAL: Registo = { aberto: PRIMEIRO, contas: {}, saida: null, porTirar: {} };
const eRegisto = (lido: unknown): lido is Registo => eObjeto(lido) && typeof lido.aberto === 'string';

/**
 * Decides which store file is open: each account has its own. A change writes first what has to be undone if it
 * stops half-way, copies, and then turns to the other file by a single write; what was copied is dropped from the
 * former file afterwards, if need be at the next start. So no row is lost, and none stands in two files in use.
 */
export function criarFicheiros({ abrirBase, apagarBase }: Plataforma) {
  let atual: Promise<Db> | null = null;
  /** The two connections: to the first file, and to the open one, which may be the same. */
  let primeiro: Db | null = null;
  let aberta: Db | null = null;
  let registo = REGISTO_INICIAL;

  async function preparar(ficheiro: string): Promise<Db> {
    const db = await abrirBase(ficheiro);
    try {
      // A commit is on the disk when it is done: what was tapped survives an empty battery.
      await db.exec('PRAGMA synchronous = FULL; PRAGMA temp_store = MEMORY;');
      await prepararEsquema(db);
      // The log is turned on last, so that a new file gets its tables without the detour through it.
      await db.exec('PRAGMA journal_mode = WAL;');
      await vigiarEdicoes(db);
      return db;
    } catch (erro) {
      await db.close().catch(() => {});
      throw erro;
    }
  }

  async function gravar(mudancas: Partial<Registo>): Promise<void> {
    if (!primeiro) throw new Error('A base de dados não está aberta.');
    const novo = { ...registo, ...mudancas };
    await gravarDefinicao(primeiro, CHAVE_DO_REGISTO, JSON.stringify(novo));
    registo = novo;
  }

  const semTirar = (ficheiro: string) => {
    const { [ficheiro]: _, ...porTirar } = registo.porTirar;
    return porTirar;
  };

  async function abrir(ficheiro: string): Promise<Db> {
    const db = ficheiro === PRIMEIRO && primeiro ? primeiro : await preparar(ficheiro);
    return arrumar(ficheiro, db);
  }

  async function arrumar(ficheiro: string, db: Db): Promise<Db> {
    const chaves = registo.porTirar[ficheiro];
    if (chaves && chaves !== 'tudo') {
      await largar(db, chaves);
      await gravar({ porTirar: semTirar(ficheiro) });
    }
    return db;
  }

  /** The first file has the register, so it stays, without a record in it. */
  async function esvaziarOPrimeiro(): Promise<void> {
    const db = primeiro;
    const tabelas = await db?.all<{ name: string }>(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'",
    );
    await db?.transaction(async (tx) => {
      for (const { name } of tabelas ?? []) {
        await tx.run(`DELETE FROM main."${name}"${name === 'settings' ? ` WHERE key <> '${CHAVE_DO_REGISTO}'` : ''}`);
      }
    });
    // What is deleted stands in the file until its pages are written anew.
    await db?.exec('VACUUM; PRAGMA wal_checkpoint(TRUNCATE);');
  }

  async function apagar(ficheiro: string): Promise<void> {
    await (ficheiro === PRIMEIRO ? esvaziarOPrimeiro() : apagarBase(ficheiro));
    await gravar({ porTirar: semTirar(ficheiro) });
  }

  async function abrirOUltimo(): Promise<Db> {
    primeiro = await preparar(PRIMEIRO);
    try {
      registo = lerJson(await lerDefinicao(primeiro, CHAVE_DO_REGISTO), eRegisto, REGISTO_INICIAL);
      for (const [ficheiro, chaves] of Object.entries(registo.porTirar)) {
        // What can't be deleted now is deleted by a later start.
        if (chaves === 'tudo') await apagar(ficheiro).catch(() => {});
      }
      aberta = await abrir(registo.aberto);
      return aberta;
    } catch (erro) {
      await fecharTudo();
      throw erro;
    }
  }

  async function fecharTudo(): Promise<void> {
    const abertas = new Set([aberta, primeiro]);
    aberta = null;
    primeiro = null;
    for (const db of abertas) await db?.close().catch(() => {});
  }

  /** Whoever still holds the open file finds it closed: nothing is written there while it is handed over. */
  async function isolar(): Promise<Db> {
    const eraOPrimeiro = aberta === primeiro;
    const db = aberta;
    aberta = null;
    await db?.close();
    aberta = await preparar(registo.aberto);
    if (eraOPrimeiro) primeiro = aberta;
    return aberta;
  }

  /** Has every call of `getDb` wait for this opening; when it fails, the next call opens anew. */
  function esperarPor(abertura: Promise<Db>): Promise<Db> {
    atual = abertura;
    abertura.catch(() => {
      if (atual === abertura) atual = null;
    });
    return abertura;
  }

  const getDb = (): Promise<Db> => atual ?? esperarPor(abrirOUltimo());

  async function recomecar(): Promise<Db> {
    await fecharTudo();
    return abrirOUltimo();
  }

  /** Whoever asks for the database during a change waits for it; one that fails leaves the file that was open. */
  async function mudar(passos: (db: Db) => Promise<Db>): Promise<void> {
    const antes = getDb();
    const depois = antes.then(passos);
    void esperarPor(depois.catch(() => aberta ?? recomecar()));
    await depois;
  }

  const donoDe = (ficheiro: string) => Object.keys(registo.contas).find((conta) => registo.contas[conta] === ficheiro);

  async function prepararSaida(): Promise<SaidaDaConta | null> {
    const db = await getDb();
    const conta = donoDe(registo.aberto);
    return conta && !registo.saida ? { conta: Number(conta), ...(await marcarSaida(db, nowIso())) } : null;
  }

  function nomeLivre(): string {
    const usados = new Set([registo.aberto, ...Object.values(registo.contas)]);
    let n = 2;
    while (usados.has(`orvelquane-${n}.db`)) n += 1;
    return `orvelquane-${n}.db`;
  }

  async function criar(ficheiro: string): Promise<Db> {
    await gravar({ porTirar: { ...registo.porTirar, [ficheiro]: 'tudo' } });
    await apagarBase(ficheiro);
    const db = await preparar(ficheiro);
    // The one-time repair of older plans has nothing to do in a new file.
    await gravarDefinicao(db, 'repairSessionPlanCreatedByV1', '1');
    return db;
  }

  /**
   * Turns from the open file to another, new or not, which receives the phone's own settings and what `escolher`
   * takes from the former.
   */
  async function passarPara(
    destino: string,
    contas: Registo['contas'],
    escolher: (origem: Db) => Promise<Remessa>,
  ): Promise<Db> {
    const origem = registo.aberto;
    const novo = donoDe(destino) === undefined;
    const antes = await isolar();
    let depois: Db | null = null;
    try {
      const remessa = await escolher(antes);
      depois = novo ? await criar(destino) : await abrir(destino);
      const falta = await soOQueFalta(depois, remessa);
      if (!novo) await gravar({ porTirar: { ...registo.porTirar, [destino]: chavesDe(falta) } });
      await depois.transaction(async (tx) => {
        await entregar(tx, falta);
        await levarDefinicoesDoTelefone(antes, tx);
      });
      const temDono = Object.values(contas).includes(origem);
      const porTirar = { ...semTirar(destino), [origem]: temDono ? chavesDe(remessa) : ('tudo' as const) };
      await gravar({ aberto: destino, contas, saida: null, porTirar });
    } catch (erro) {
      if (depois !== primeiro) await depois?.close().catch(() => {});
      // The browser has room for a few files only: one that is left behind takes the place of another account's.
      if (novo) await apagar(destino).catch(() => {});
      throw erro;
    }
    aberta = depois;
    // The change stands; what fails from here on is done by a later start.
    await deixar(origem, antes).catch(() => {});
    return depois;
  }

  async function deixar(ficheiro: string, db: Db): Promise<void> {
    await arrumar(ficheiro, db);
    if (db !== primeiro) await db.close();
    if (registo.porTirar[ficheiro] === 'tudo') await apagar(ficheiro);
  }

  return {
    /** The open database; the first call opens the file that was open last. */
    getDb,

    /**
     * Opens the records of an account, before its sign-in is stored. Costs nothing when they are open, so that each
     * start can make sure.
     */
    entrarNaConta: (userId: number): Promise<void> =>
      mudar(async (db) => {
        const dono = donoDe(registo.aberto);
        const seu = registo.contas[userId];
        if (seu === registo.aberto) {
          if (registo.saida) await gravar({ saida: null });
          return db;
        }
        if (!dono && !seu) {
          await gravar({ contas: { ...registo.contas, [userId]: registo.aberto } });
          return db;
        }
        const destino = seu ?? nomeLivre();
        const { saida } = registo;
        const doDono = async (origem: Db) => (saida ? reunirDepoisDaSaida(origem, saida) : {});
        return passarPara(destino, { ...registo.contas, [userId]: destino }, dono ? doDono : reunirTudo);
      }),

    /** What a sign-out notes now; null when no account is there to leave. */
    prepararSaida,

    /** Notes a sign-out, also one that was prepared earlier: the account's records stay open. */
    sairDaConta: async (preparada?: SaidaDaConta | null): Promise<void> => {
      const esta = preparada ?? (await prepararSaida());
      await mudar(async (db) => {
        if (!esta || registo.saida) return db;
        const { conta, ...saida } = esta;
        if (donoDe(registo.aberto) === String(conta)) await gravar({ saida });
        return db;
      });
    },

    /** Sets the account's records aside: who can't unlock the app doesn't see them. */
    sairPeloBloqueio: (): Promise<void> =>
      mudar(async (db) => (donoDe(registo.aberto) ? passarPara(nomeLivre(), registo.contas, async () => ({})) : db)),

    /**
     * Deletes the records of an account that is no more, also those that were never sent; what was made after its
     * sign-out stays. Once it is noted, whatever fails is done by a later start. Tells whether they were the open ones.
     */
    apagarConta: async (userId: number): Promise<boolean> => {
      let eramOsAbertos = false;
      await mudar(async (db) => {
        const { [userId]: seu, ...contas } = registo.contas;
        if (!seu) return db;
        eramOsAbertos = seu === registo.aberto;
        const { saida } = registo;
        if (eramOsAbertos) {
          return passarPara(nomeLivre(), contas, async (de) => (saida ? reunirDepoisDaSaida(de, saida) : {}));
        }
        await gravar({ contas, porTirar: { ...registo.porTirar, [seu]: 'tudo' } });
        await apagar(seu).catch(() => {});
        return db;
      });
      return eramOsAbertos;
    },

    /** The account that is signed in with the open records; null when there is none, or it has signed out. */
    contaAberta: async (): Promise<number | null> => {
      await getDb();
      const dono = registo.saida ? undefined : donoDe(registo.aberto);
      return dono === undefined ? null : Number(dono);
    },

    /** The account whose records are open, also after it has signed out. */
    donoDosRegistos: async (): Promise<number | null> => {
      await getDb();
      const dono = donoDe(registo.aberto);
      return dono === undefined ? null : Number(dono);
    },

    /** For tests and measurements: the next call opens anew, as after a restart. */
    fechar: async (): Promise<void> => {
      await atual?.catch(() => {});
      atual = null;
      await fecharTudo();
    },
  };
}
