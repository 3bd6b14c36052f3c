import type { Perfil } from '@/data/produto';
import type { Auth, RespostaDoPull, RespostaDoPush } from '@/data/tipos';
import { emailDe } from './amostra/amostra';
import { PALAVRA_PASSE } from './amostra/pessoas.dados';
import { criarServidor, type Opcoes, type Servidor } from './servidor';

type Corpo = Record<string, unknown>;

async function ler<T>(resposta: Response): Promise<{ estado: number; corpo: T }> {
  const texto = await resposta.text();
  const json = /json/.test(resposta.headers.get('content-type') ?? '');
  return { estado: resposta.status, corpo: (json && texto ? JSON.parse(texto) : {}) as T };
}

/** A phone of the tests: it speaks to the API as the app does, without the app. */
function criarTelefone(servidor: Servidor, nome: string) {
  const telefone = { id: 0, token: '' };

  async function pedir<T = Corpo>(metodo: string, caminho: string, corpo?: unknown) {
    const formulario = corpo instanceof FormData;
    const headers: Record<string, string> = formulario ? {} : { 'Content-Type': 'application/json' };
    if (telefone.token) headers.Authorization = `Bearer ${telefone.token}`;
    const body = formulario ? corpo : JSON.stringify(corpo);
    return ler<T>(await fetch(servidor.api(nome) + caminho, { method: metodo, headers, body }));
  }

  async function comecar(caminho: string, corpo: Corpo): Promise<void> {
    const login = (await pedir<Auth>('POST', caminho, { password: PALAVRA_PASSE, ...corpo })).corpo;
    Object.assign(telefone, { token: login.token, id: login.user.id });
  }

  return Object.assign(telefone, {
    pedir,
    entrar: (email: string) => comecar('/login', { email }),
    registar: (email: string, perfil: Perfil) => comecar('/register', { nome: email, email, perfil }),
    push: async (listas: Corpo) => (await pedir<RespostaDoPush>('POST', '/sync/push', listas)).corpo,
    pull: async (since = '') =>
      (await pedir<RespostaDoPull>('GET', `/sync/pull?since=${encodeURIComponent(since)}`)).corpo,
  });
}
export type TelefoneDeTeste = ReturnType<typeof criarTelefone>;

/** A server of its own, with phones on which new people sign up. */
export async function cenario(opcoes: Opcoes = {}) {
  const servidor = await criarServidor(opcoes);
  const telefone = (nome = 'teste.orvel') => criarTelefone(servidor, nome);

  /** Does what a button of the development pages does. */
  async function acao<T = Corpo>(caminho: string, corpo: Corpo, method = 'POST') {
    const headers = { 'Content-Type': 'application/json' };
    const url = `http://127.0.0.1:${servidor.porta}/_dev/${caminho}`;
    const resposta = await ler<T>(await fetch(url, { method, headers, body: JSON.stringify(corpo) }));
    if (resposta.estado >= 300) throw new Error(`${caminho}: ${JSON.stringify(resposta.corpo)}`);
    return resposta.corpo;
  }

  return {
    servidor,
    telefone,
    acao,
    /**
     * Merges an athlete of the sample into another. The first loses its birth date, as athletes with different ones
     * can't be merged.
     */
    async fundir(treinador: TelefoneDeTeste, origem: string | undefined, destino: string | undefined) {
      const semData =
        "UPDATE linhas SET dados = json_remove(dados, '$.dataNascimento') WHERE tabela = 'atletas' AND id = ?";
      await servidor.db.run(semData, [origem ?? '']);
      return treinador.pedir('POST', `/atletas/${origem}/merge-into/${destino}`);
    },
    /** A sample person, signed in on a phone of their own. */
    async daAmostra(quem: string, edicao: 'orvel' | 'brenn' = 'orvel') {
      const seu = telefone(`${quem}.${edicao}`);
      await seu.entrar(emailDe(quem));
      return seu;
    },
    /** Somebody new, with a phone of the name `quem`; coaches are verified. */
    async pessoa(quem: string, perfil: Perfil) {
      const novo = telefone(`${quem}.orvel`);
      await novo.registar(`${quem}@teste.test`, perfil);
      if (perfil === 'treinador_gr') await acao('verificacoes', { pessoa: String(novo.id), estado: 'aprovada' });
      return novo;
    },
  };
}
