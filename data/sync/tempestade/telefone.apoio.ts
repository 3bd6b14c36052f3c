import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { vi } from 'vitest';
import type { Db } from '@/data/db';
import type { Conteudo } from '@/data/store';
import type { PlanoBase } from '@/data/tipos';
import { abrirBase, apagarBase } from '@/platform/sqlite.node';
import type { Rede } from './rede.apoio';
import type { Acaso, Processo, Relogio } from './relogio.apoio';

/** The app's own code as one phone runs it: every start loads it anew, so that nothing lives on in memory. */
async function carregarApp() {
  return {
    api: await import('@/data/api'),
    login: await import('@/data/login'),
    store: await import('@/data/store'),
    sync: await import('@/data/sync'),
  };
}
export type App = Awaited<ReturnType<typeof carregarApp>>;

const planoBase = (n: number): PlanoBase => ({
  id: `sp-${n}`,
  nome: `Base ${n}`,
  escalao: 'Sub-13',
  fase: 'formacao',
  itens: [1, 2].map((ordem) => ({
    id: `spi-${n}-${ordem}`,
    ordem,
    exerciseId: 'base-1',
    params: { paramsVersion: 1 },
  })),
});

const CONTEUDO: Conteudo = {
  versaoDoCatalogo: 1,
  catalogo: async () => [],
  planosBase: async () => [planoBase(1), planoBase(2)],
  rotina: async (chave) => ({ nome: chave, categoria: 'tecnica', nomeDaCategoria: 'Técnica' }),
};

const nunca = <T>() => new Promise<T>(() => {});

/** What the phone answers to a process; a dead one never hears it. */
const soVivo = <T>(processo: Processo, passos: () => Promise<T>): Promise<T> =>
  processo.vivo
    ? new Promise((resolve, reject) => {
        passos().then(
          (valor) => processo.vivo && resolve(valor),
          (erro) => processo.vivo && reject(erro),
        );
      })
    : nunca();

class SemEspaco extends Error {}

/** Swallows the failure of a full phone, which has kept nothing; any other failure is the app's own. */
export function ignorarFaltaDeEspaco(erro: unknown): void {
  if (!(erro instanceof SemEspaco)) throw erro;
}

/** `caber` fails while the phone is full. Scripts always find room: that is how the storm clears its own diary. */
function deUmProcesso(processo: Processo, base: Db, caber: () => void): Db {
  const dentro = (tx: Db, aoEscrever: () => void): Db => {
    const passo =
      <A extends unknown[], T>(fazer: (...args: A) => Promise<T>) =>
      (...args: A): Promise<T> =>
        // The file rolls back what a killed app left open.
        processo.vivo ? fazer(...args) : Promise.reject(new Error('killed'));
    return {
      exec: passo(tx.exec),
      run: passo(async (sql, valores) => {
        aoEscrever();
        return tx.run(sql, valores);
      }),
      all: passo(tx.all) as Db['all'],
      first: passo(tx.first) as Db['first'],
      transaction: (passos) => passos(dentro(tx, aoEscrever)),
      close: tx.close,
    };
  };
  return {
    exec: (sql) => soVivo(processo, () => base.exec(sql)),
    run: (sql, valores) =>
      soVivo(processo, async () => {
        caber();
        return base.run(sql, valores);
      }),
    all: (sql, valores) => soVivo(processo, () => base.all(sql, valores)),
    first: (sql, valores) => soVivo(processo, () => base.first(sql, valores)),
    transaction: (passos) =>
      soVivo(processo, () =>
        base.transaction(async (tx) => {
          let escreveu = false;
          const aoEscrever = () => {
            escreveu = true;
            caber();
          };
          const feito = await passos(dentro(tx, aoEscrever));
          // What fitted step by step may still find no room as a whole.
          if (escreveu) caber();
          return feito;
        }),
      ),
    close: () => soVivo(processo, () => base.close()),
  };
}

interface Mundo {
  relogio: Relogio;
  rede: Rede;
  acaso: Acaso;
  pasta: string;
}

export function criarTelefone(nome: string, { relogio, rede, acaso, pasta }: Mundo) {
  const segredos = new Map<string, string>();
  const ficheiro = (f: string) => join(pasta, nome, f);
  let arranques = 0;
  let abertas: Db[] = [];
  mkdirSync(join(pasta, nome), { recursive: true });
  const caber = () => {
    if (telefone.cheio && acaso.sim(telefone.cheio)) throw new SemEspaco('database or disk is full');
  };

  const telefone = {
    nome,
    processo: { vivo: false, desvio: 0 } as Processo,
    app: {} as App,
    /** How likely a write finds no room. */
    cheio: 0,

    /** Starts the app as its root does. */
    async ligar(): Promise<void> {
      arranques += 1;
      const processo: Processo = { vivo: true, desvio: acaso.entre(-120_000, 120_000) };
      const host = `${nome}-${arranques}.test`;
      rede.ligar(host, processo);
      vi.resetModules();
      vi.stubGlobal('__MANIFESTO__', JSON.stringify({ extra: { apiBase: `http://${host}/api` } }));
      vi.doMock('@/platform/aleatorio', () => ({
        bytesAleatorios: (n: number) => Uint8Array.from({ length: n }, () => acaso.entre(0, 256)),
      }));
      vi.doMock('@/platform/segredos', () => ({
        lerSegredo: (k: string) => soVivo(processo, async () => segredos.get(k) ?? null),
        guardarSegredo: (k: string, v: string) => soVivo(processo, async () => void segredos.set(k, v)),
        apagarSegredo: (k: string) => soVivo(processo, async () => void segredos.delete(k)),
      }));
      vi.doMock('@/platform/sqlite', () => ({
        apagarBase: (f: string) => soVivo(processo, () => apagarBase(ficheiro(f))),
        abrirBase: (f: string) =>
          soVivo(processo, async () => {
            const base = await abrirBase(ficheiro(f));
            abertas.push(base);
            // An app that is ended loses nothing that it has written: only a power cut would, and here there is none.
            const exec: Db['exec'] = (sql) => base.exec(sql.replace('synchronous = FULL', 'synchronous = OFF'));
            return deUmProcesso(processo, { ...base, exec }, caber);
          }),
      }));
      const app = await carregarApp();
      app.store.ligarConteudo(CONTEUDO);
      Object.assign(telefone, { app, processo });
      relogio.em(0, () => arrancar(app), processo);
    },

    /** The phone ends the app, whatever it is doing. */
    async matar(): Promise<void> {
      telefone.processo.vivo = false;
      await Promise.all(abertas.map((base) => base.close().catch(() => {})));
      abertas = [];
    },
  };
  return telefone;
}
export type Telefone = ReturnType<typeof criarTelefone>;

function arrancar({ api, login, sync }: App): void {
  sync.setSyncRunner(async () => {
    const auth = await api.getAuth();
    if (auth) await sync.runSync(auth.token);
  });
  api.setUnauthorizedHandler((token) => void login.expirarLogin(token));
  api.aoApagaremConta((conta) => void login.esquecerConta(conta).catch(ignorarFaltaDeEspaco));
  void login.retomarLogin().then(sync.syncNow, ignorarFaltaDeEspaco);
}
