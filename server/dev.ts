import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Db } from '@/data/db';
import { ACOES, pessoa } from './acoes';
import { PESSOAS } from './amostra.dados';
import { criarApi } from './api';
import { abrirSessao } from './conta';
import { type Campo, lista, logico, numero, objeto, opcional, umDe } from './entrada';
import { html, pagina } from './html';
import { MODOS, type Modo } from './modos';
import { paginaDeEntrada, paginaInicial } from './paginas';
import { enviar, enviarJson, lerCorpo } from './pedido';
import { Recusa } from './recusa';
import { rota, TODOS } from './rota';
import type { Destino, Falha, Telefones } from './telefones';

const falha = objeto as unknown as Campo<Falha>;

/** The server's own pages, and the requests by which a test does what their buttons do. */
export function criarDev({ db, agora, telefones }: { db: Db; agora: () => string; telefones: Telefones }) {
  const daRede = [
    rota({
      metodo: 'GET',
      caminho: '/_dev/telefones/:nome',
      quem: TODOS,
      faz: ({ params }) => telefones.condicoes(params.nome),
    }),
    rota({
      metodo: 'PUT',
      caminho: '/_dev/telefones/:nome',
      quem: TODOS,
      entrada: { semRede: opcional(logico), atrasoMs: opcional(numero({ min: 0 })), falhas: opcional(lista(falha)) },
      faz({ params, corpo: { semRede = false, atrasoMs = 0, falhas = [] } }) {
        telefones.definir(params.nome, { semRede, atrasoMs, falhas });
        return telefones.condicoes(params.nome);
      },
    }),
    rota({
      metodo: 'POST',
      caminho: '/_dev/telefones/:nome',
      quem: TODOS,
      entrada: { modo: umDe(...(Object.keys(MODOS) as Modo[])) },
      faz: ({ params, corpo }) => telefones.definir(params.nome, MODOS[corpo.modo].condicoes),
    }),
    rota({
      metodo: 'GET',
      caminho: '/_dev/registo',
      quem: TODOS,
      faz: ({ consulta }) => ({ pedidos: telefones.registo(consulta.get('telefone') ?? undefined) }),
    }),
    rota({
      metodo: 'DELETE',
      caminho: '/_dev/registo',
      quem: TODOS,
      faz: ({ consulta }) => telefones.limparRegisto(consulta.get('telefone') ?? undefined),
    }),
  ];
  const responder = criarApi(db, [...daRede, ...ACOES], agora);

  async function entrarComo(quem: string): Promise<string> {
    return db.transaction(async (tx) => {
      return paginaDeEntrada(await abrirSessao(tx, await pessoa(tx, quem), agora()));
    });
  }

  async function mostrar(req: IncomingMessage, destino: Destino, url: URL): Promise<string> {
    if (destino.caminho === '/_dev/entrar') return entrarComo(url.searchParams.get('como') ?? '');
    return paginaInicial({ db, telefones, porta: req.socket.localPort ?? 0 }, PESSOAS);
  }

  return async function dev(req: IncomingMessage, res: ServerResponse, destino: Destino, url: URL): Promise<void> {
    const metodo = req.method ?? 'GET';
    const deFora = ['cross-site', 'same-site'].includes(String(req.headers['sec-fetch-site'] ?? ''));
    if (metodo !== 'GET' && deFora) return enviarJson(res, 403, { message: 'Só as páginas deste servidor.' });
    if (metodo === 'GET' && ['/', '/_dev/entrar'].includes(destino.caminho)) {
      const corpo = await mostrar(req, destino, url).catch((erro) => {
        if (erro instanceof Recusa) return pagina('Não foi possível', html`${erro.message}`);
        throw erro;
      });
      return enviar(res, 200, corpo, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
    }
    const corpo = await lerCorpo(req);
    const pedido = { metodo, caminho: destino.caminho, consulta: url.searchParams, corpo, token: null, produto: '' };
    const resposta = await responder(pedido);
    const deUmaPagina = String(req.headers['content-type'] ?? '').startsWith('application/x-www-form-urlencoded');
    if (deUmaPagina && resposta.estado < 300) {
      return enviar(res, 303, '', { Location: req.headers.referer ?? '/' });
    }
    enviarJson(res, resposta.estado, resposta.corpo);
  };
}
