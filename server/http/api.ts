import type { Db } from '@/data/db';
import { comChegadas } from '../nucleo/apagarOuFundir';
import type { Conta } from '../nucleo/conta';
import type { Servico } from '../nucleo/familia';
import { ler } from './entrada';
import { naoEncontrado, Recusa, semDireito } from './recusa';
import { type Difusor, type Origem, type Pedido, procurador, TODOS } from './rota';
import { resumo } from './segredos';
import { criarTentativas } from './tentativas';

export interface PedidoHttp {
  metodo: string;
  caminho: string;
  consulta: URLSearchParams;
  corpo: unknown;
  token: string | null;
  produto: string;
  origem?: Origem;
  /** False where the app is to find a service that knows only what is agreed. */
  acrescentos?: boolean;
}

export interface Resposta {
  estado: number;
  corpo: unknown;
  conta: number | null;
}

/** What is known of a request while it is applied. */
interface Visto {
  conta: number | null;
  paraDepois: (() => unknown)[];
}

const SEM_CANAIS: Difusor = {
  assinar() {
    throw new Recusa(503, 'Este servidor não tem canais em tempo real.');
  },
  async conferirSessoes() {},
  contas: () => [],
  difundir() {},
};

/**
 * The refusal for a phone whose sign-in has ended. Where its account was deleted, it names the account, so that the
 * phone forgets it.
 */
async function semLogin(db: Db, login: string): Promise<Recusa> {
  const apagada = await db.first<{ conta_eliminada: number }>(
    'SELECT conta_id AS conta_eliminada FROM logins_de_apagadas WHERE resumo = ?',
    [login],
  );
  return new Recusa(401, 'Sessão inválida ou expirada.', { ...apagada });
}

/** Applies API requests to the database, one after the other. */
export function criarApi(
  db: Db,
  { rotas, tabelas }: Pick<Servico, 'rotas' | 'tabelas'>,
  agora: () => string,
  tempoReal = SEM_CANAIS,
) {
  const procurar = procurador(rotas);
  const tentativas = criarTentativas();

  async function aplicar(tx: Db, http: PedidoHttp, visto: Visto): Promise<unknown> {
    const achada = procurar(http.metodo, http.caminho);
    if (!achada) throw naoEncontrado('Este endereço não existe na API.');
    const { rota, params } = achada;
    const login = http.token ? resumo(http.token) : '';
    const conta = await tx.first<Conta>(
      'SELECT c.* FROM contas c JOIN logins s ON s.conta_id = c.id WHERE s.resumo = ?',
      [login],
    );
    visto.conta = conta?.id ?? null;
    if (!conta && rota.quem !== TODOS) throw await semLogin(tx, login);
    const depois: Pedido['depois'] = (fazer) => void visto.paraDepois.push(fazer);
    const doServidor = { db: tx, agora: agora(), ...tentativas, tempoReal, tabelas, depois };
    const pedido = { ...http, ...doServidor, conta, login, params, corpo: {} } as Pedido;
    // Rights come before the input check: a stranger learns nothing from the messages about the fields.
    if (rota.quem !== TODOS && !(await rota.quem.pode(pedido))) throw semDireito();
    const fazer = () => rota.faz({ ...pedido, corpo: ler(rota.entrada, http.corpo) });
    // The sync notes by itself what a push brings for a merged athlete.
    const soLe = http.metodo === 'GET' || http.caminho.startsWith('/sync/');
    return soLe ? fazer() : comChegadas(doServidor, http.corpo, fazer);
  }

  return async function responder(http: PedidoHttp): Promise<Resposta> {
    const visto: Visto = { conta: null, paraDepois: [] };
    try {
      const corpo = await db.transaction(async (tx) => {
        const dado = await aplicar(tx, http, visto);
        // A request can end sign-ins in many ways, also by deleting their account: those phones must hear nothing more
        // on the real-time channels.
        if (http.metodo !== 'GET') await tempoReal.conferirSessoes(tx);
        return dado;
      });
      for (const fazer of visto.paraDepois) {
        await Promise.resolve()
          .then(fazer)
          .catch((erro) => console.error(`Depois de ${http.metodo} ${http.caminho}`, erro));
      }
      return { estado: corpo === undefined ? 204 : 200, corpo, conta: visto.conta };
    } catch (erro) {
      if (!(erro instanceof Recusa)) console.error(`${http.metodo} ${http.caminho}`, erro);
      const recusa = erro instanceof Recusa ? erro : new Recusa(500, 'O servidor falhou. Tenta de novo.');
      return { estado: recusa.estado, corpo: { ...recusa.corpo, message: recusa.message }, conta: visto.conta };
    }
  };
}
