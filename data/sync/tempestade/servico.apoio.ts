import type { Perfil } from '@/data/produto';
import type { Auth } from '@/data/tipos';
import { abrirBase } from '@/platform/sqlite.node';
import { FAMILIAS } from '@/server/familias';
import { criarApi } from '@/server/http/api';
import { abrirLogin, criarConta } from '@/server/nucleo/conta';
import { prepararBase } from '@/server/nucleo/prepararBase';
import { criarTempoReal } from '@/server/salas/tempoReal';

/** The development server's API and channels without their sockets, on a database in memory. */
export async function criarServico() {
  const db = await abrirBase(':memory:');
  await prepararBase(db, FAMILIAS.tabelas);
  const agora = () => new Date().toISOString();
  const tempoReal = criarTempoReal(db, agora);
  return {
    db,
    tempoReal,
    responder: criarApi(db, FAMILIAS, agora, tempoReal),
    async registar(nome: string, perfil: Perfil): Promise<number> {
      const conta = await criarConta(db, { nome, email: `${nome}@teste.test`, perfil, palavra_passe: null }, agora());
      await db.run('UPDATE contas SET verificado = 1 WHERE id = ?', [conta.id]);
      return conta.id;
    },
    /** The coach may see and write what the athlete's phone sends. */
    async ligar(treinador: number, atleta: number): Promise<void> {
      const valores = [treinador, atleta, agora()];
      await db.run("INSERT INTO ligacoes (treinador, atleta, estado, em) VALUES (?, ?, 'aceite', ?)", valores);
    },
    /** Every phone has to sign in again. */
    esquecerLogins: async () => void (await db.run('DELETE FROM logins')),
    /** What a correct password gives. */
    async entrar(id: number): Promise<Auth> {
      const [conta] = await db.all<never>('SELECT * FROM contas WHERE id = ?', [id]);
      return abrirLogin(db, conta as never, agora());
    },
  };
}
export type Servico = Awaited<ReturnType<typeof criarServico>>;
