import { rmSync } from 'node:fs';
import Database from 'libsql';
import { type Aparelho, responde } from './aparelho';

/** `expo-sqlite` on a real SQLite. */
export function sqlite(aparelho: Aparelho) {
  /** Fails the test over a statement that fails: the app gets over it, often in silence. */
  const trabalhar = <T>(passo: () => T) =>
    aparelho.trabalhar(passo).catch((erro) => {
      aparelho.falta(String(erro));
      throw erro;
    });

  class NativeDatabase {
    readonly base: Database.Database;
    aberta = true;
    initAsync = responde();

    constructor(caminho: string) {
      this.base = new Database(caminho);
      aparelho.aoTerminar(() => this.fechar());
    }

    fechar(): void {
      if (!this.aberta) return;
      this.aberta = false;
      // The library keeps a connection, and its locks, for as long as one of its statements lives.
      if (this.base.inTransaction) this.base.exec('ROLLBACK');
      this.base.close();
    }

    closeAsync = () => trabalhar(() => this.fechar());
    // This phone's battery never runs out: waiting for the disk would be for nothing.
    execAsync = (sql: string) =>
      trabalhar(() => void this.base.exec(sql.replace('synchronous = FULL', 'synchronous = OFF')));
    prepareAsync = (instrucao: NativeStatement, sql: string) =>
      trabalhar(() => {
        instrucao.preparada = this.base.prepare(sql);
      });
  }

  class NativeStatement {
    preparada!: Database.Statement<unknown[]>;
    linhas: unknown[] = [];
    finalizeAsync = responde();

    runAsync = (_base: NativeDatabase, porPosicao: object) =>
      trabalhar(() => {
        const valores = Object.values(porPosicao);
        // The library would end the whole process over an object.
        if (valores.some((v) => v !== null && typeof v === 'object'))
          throw new TypeError('SQLite cannot bind an object.');
        if (!this.preparada.columns().length)
          return { changes: this.preparada.run(valores).changes, firstRowValues: [] };
        this.linhas = this.preparada.raw().all(valores);
        return { changes: 0, firstRowValues: this.linhas.shift() ?? [] };
      });
    getAllAsync = async () => this.linhas;
    getColumnNamesAsync = async () => this.preparada.columns().map((coluna) => coluna.name);
  }

  return {
    defaultDatabaseDirectory: aparelho.disco.pasta,
    NativeDatabase,
    NativeStatement,
    ensureDatabasePathExistsAsync: responde(),
    deleteDatabaseAsync: async (caminho: string) => rmSync(caminho),
  };
}
