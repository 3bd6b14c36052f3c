import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Perfil } from '@/data/produto';
import type { Auth, TabelaDoSync } from '@/data/tipos';
import { guardarPalavraPasse } from '@/server/http/segredos';
import { criarConta } from '@/server/nucleo/conta';
import { criarServidor, type Opcoes } from '@/server/servidor';

export const PALAVRA_PASSE = 'treino123';

export type Servico = Awaited<ReturnType<typeof abrirServico>>;

const PASTAS = mkdtempSync(join(tmpdir(), 'servidores-'));
const apagar = (pasta: string) => rmSync(pasta, { recursive: true, force: true });
process.once('exit', () => apagar(PASTAS));
const novaPasta = () => mkdtempSync(join(PASTAS, 's-'));

/** How long one written sample serves new servers: some of it is of the moment at which it was written. */
const MOLDE_MS = 120_000;
let molde = { feito: 0, pasta: novaPasta() };

/** A folder with fresh sample people. Writing them takes ten times longer than the rest of a server's start. */
async function pastaComAmostra(): Promise<string> {
  if (Date.now() - molde.feito > MOLDE_MS) {
    const novo = { feito: Date.now(), pasta: novaPasta() };
    const servidor = await criarServidor({ dados: novo.pasta });
    await servidor.parar();
    apagar(molde.pasta);
    molde = novo;
  }
  const pasta = novaPasta();
  cpSync(molde.pasta, pasta, { recursive: true });
  return pasta;
}

/**
 * A server with fresh sample people, and the ways to do there what other people would. To stop it throws where the app or
 * the server did otherwise than agreed.
 */
export async function abrirServico({
  app = process.env.APP_DIR ?? 'dist',
  amostra = true,
  acrescentos = true,
}: Pick<Opcoes, 'app' | 'amostra' | 'acrescentos'> = {}) {
  const pasta = amostra ? await pastaComAmostra() : novaPasta();
  const quebras = new Set<string>();
  const quebrou = (linha: string) => quebras.add(linha);
  const servidor = await criarServidor({ app, amostra, dados: pasta, acrescentos, quebrou });

  /** Asks for something that the server's own pages do (`/_dev/…`); a refusal throws. */
  async function pedir<T = unknown>(method: string, caminho: string, dados?: unknown, token?: string): Promise<T> {
    const resposta = await fetch(`http://127.0.0.1:${servidor.porta}${caminho}`, {
      method,
      headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
      body: dados === undefined ? undefined : JSON.stringify(dados),
    });
    const texto = await resposta.text();
    if (!resposta.ok) throw new Error(`${method} ${caminho}: ${resposta.status} ${texto}`);
    return texto ? JSON.parse(texto) : (null as T);
  }

  /** The synchronised rows that one table has on the server, without the deleted ones. */
  async function linhas(tabela: TabelaDoSync) {
    const vivas = 'SELECT dados FROM linhas WHERE tabela = ? AND NOT apagada';
    return (await servidor.db.all<{ dados: string }>(vivas, [tabela])).map(({ dados }) => JSON.parse(dados));
  }

  const API = '/_telefone/outro/api';

  return {
    ...servidor,
    async parar(): Promise<void> {
      await servidor.parar();
      apagar(pasta);
      if (quebras.size) throw new Error([...quebras].join('\n'));
    },
    pedir,
    linhas,
    /** One synchronised row; null once it is deleted. */
    linha: async (tabela: TabelaDoSync, id: string) => (await linhas(tabela)).find((l) => l.id === id) ?? null,
    /** The address of one of the server's own pages. */
    pagina: (caminho = '/') => `http://localhost:${servidor.porta}${caminho}`,

    /** Somebody who has just signed up elsewhere. Gives the address to sign in with. */
    async novaPessoa(nome: string, perfil: Perfil): Promise<string> {
      const email = `de.${nome}@teste.test`;
      await pedir('POST', `${API}/register`, { nome, email, password: PALAVRA_PASSE, perfil });
      return email;
    },

    /** Somebody whom only the service itself can make. Gives the address to sign in with. */
    async pessoaDaCasa(nome: string, perfil: 'dirigente' | 'admin'): Promise<string> {
      const email = `${perfil}@teste.test`;
      const nova = { nome, email, perfil, palavra_passe: guardarPalavraPasse(PALAVRA_PASSE) };
      const { id } = await criarConta(servidor.db, nova, new Date().toISOString());
      await servidor.db.run('UPDATE contas SET is_admin = ? WHERE id = ?', [perfil === 'admin' ? 1 : 0, id]);
      return email;
    },

    /** A sample person, or the owner of an address, calling the API from a phone that the test doesn't open. */
    async como(quem: string, password = PALAVRA_PASSE) {
      const email = quem.includes('@') ? quem : `${quem}@exemplo.test`;
      const { token, user } = await pedir<Auth>('POST', `${API}/login`, { email, password });
      return {
        id: user.id,
        pedir: <T = unknown>(metodo: string, caminho: string, dados?: unknown) =>
          pedir<T>(metodo, API + caminho, dados, token),
      };
    },
  };
}
