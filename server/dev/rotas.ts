import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, join } from 'node:path';
import type { Db } from '@/data/db';
import type { Lang } from '@/shell/traducao';
import { paginaDoServico } from '../analises/servico/paginaDoServico';
import { FAMILIAS } from '../familias';
import { criarApi } from '../http/api';
import { enviar, enviarJson, enviarResposta, lerCorpo } from '../http/corpo';
import { type Campo, lista, logico, numero, objeto, opcional, umDe } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { Conteudo, type Difusor, rota, TODOS } from '../http/rota';
import type { Destino, Falha, Telefones } from '../http/telefones';
import { abrirLogin } from '../nucleo/conta';
import { perfilDe } from '../nucleo/linhas';
import type { Comandos } from '../radio/criarComandos';
import { html, pagina } from './html';
import { paginaInicial } from './inicio';
import { dizer, emLingua, linguaDe } from './lingua';
import { MODOS, type Modo } from './modos';
import { paginaDeEntrada, paginaDosEcras, paginaDosTelefones } from './paginas';
import { paginaDeDecisoes, paginaDoCorreio, paginaDosDireitos, paginaDosPedidos } from './paginasDeDecisao';
import { pessoa } from './pessoa';

/** The screens on the start page and in the README, made by `npm run fotos montra`. */
export const IMAGENS = join('server', 'dev', 'imagens');

const paginaDaRecusa = ({ message }: { message: string }) =>
  pagina(dizer('Não foi possível', "It wasn't possible"), html`<p>${message}</p>`);
const enviarPagina = (res: ServerResponse, corpo: string, estado = 200) =>
  enviar(res, estado, corpo, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' });
const ms = opcional(numero({ min: 0 }));
const falha = objeto as unknown as Campo<Falha>;

interface Pecas {
  db: Db;
  agora: () => string;
  telefones: Telefones;
  comandos: Comandos;
  tempoReal: Difusor;
}

/** The server's own pages, and the requests by which a test does what their buttons do. */
export function criarDev({ db, agora, telefones, comandos, tempoReal }: Pecas) {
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
      entrada: {
        semRede: opcional(logico),
        atrasoMs: ms,
        respostaMs: ms,
        variacaoMs: ms,
        falhas: opcional(lista(falha)),
      },
      faz({ params, corpo }) {
        telefones.definir(params.nome, corpo);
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
  const imagens = rota({
    metodo: 'GET',
    caminho: '/_dev/imagens/:nome',
    quem: TODOS,
    async faz({ params }) {
      const bytes = await readFile(join(IMAGENS, basename(params.nome))).catch(() => null);
      if (!bytes) throw naoEncontrado('Não há nenhuma imagem com este nome.');
      return new Conteudo('image/webp', bytes);
    },
  });
  const responder = criarApi(
    db,
    { ...FAMILIAS, rotas: [imagens, ...daRede, ...comandos.rotas, ...FAMILIAS.acoes] },
    agora,
    tempoReal,
  );

  /** Without `como` the phone opens as it was left. */
  async function entrar({ searchParams }: URL): Promise<string> {
    const quem = searchParams.get('como');
    const lingua = searchParams.get('lingua');
    const letra = searchParams.get('letra');
    const abrir = async (tx: Db) => abrirLogin(tx, await pessoa(tx, quem ?? ''), agora());
    const login = quem === null ? null : await db.transaction(abrir);
    const semPerfil = login?.user.tipo === 'atleta' && !(await perfilDe(db, login.user.id));
    return paginaDeEntrada({ login, lingua, letra, semPerfil });
  }

  /** The pages that people open. */
  const paginas: Record<string, (url: URL, porta: number, lingua: Lang) => Promise<string> | string> = {
    '/': (_, porta, lingua) => paginaInicial(db, porta, lingua),
    '/_dev/entrar': entrar,
    '/_dev/telefones': (_, porta) => paginaDosTelefones({ telefones, comandos, porta }),
    '/_dev/ecras': (_, porta) => paginaDosEcras(db, porta),
    '/_dev/decisoes': (_, porta) => paginaDeDecisoes(db, porta),
    '/_dev/correio': () => paginaDoCorreio(db),
    '/_dev/servico-de-analise': () => paginaDoServico(db),
    '/_dev/pedidos': () => paginaDosPedidos(telefones),
    '/_dev/direitos': () => paginaDosDireitos(),
  };

  return async function dev(req: IncomingMessage, res: ServerResponse, destino: Destino, url: URL): Promise<void> {
    const metodo = req.method ?? 'GET';
    const deFora = ['cross-site', 'same-site'].includes(String(req.headers['sec-fetch-site'] ?? ''));
    if (metodo !== 'GET' && deFora) return enviarJson(res, 403, { message: 'Só as páginas deste servidor.' });
    const mostrar = metodo === 'GET' && paginas[destino.caminho];
    if (mostrar) {
      const lingua = linguaDe(req, url);
      if (url.searchParams.has('lingua')) res.setHeader('Set-Cookie', `lingua=${lingua}; Path=/; SameSite=Lax`);
      const fazer = async () => mostrar(url, req.socket.localPort ?? 0, lingua);
      const corpo = await emLingua(lingua, fazer).catch((erro) => {
        if (erro instanceof Recusa) return erro;
        throw erro;
      });
      return corpo instanceof Recusa
        ? enviarPagina(
            res,
            emLingua(lingua, () => paginaDaRecusa(corpo)),
            corpo.estado,
          )
        : enviarPagina(res, corpo);
    }
    const corpo = await lerCorpo(req);
    const pedido = { metodo, caminho: destino.caminho, consulta: url.searchParams, corpo, token: null, produto: '' };
    const resposta = await responder(pedido);
    const deUmaPagina = String(req.headers['content-type'] ?? '').startsWith('application/x-www-form-urlencoded');
    if (!deUmaPagina) return enviarResposta(res, resposta);
    if (resposta.estado < 300) return enviar(res, 303, '', { Location: req.headers.referer ?? '/' });
    const recusa = () => paginaDaRecusa(resposta.corpo as { message: string });
    enviarPagina(res, emLingua(linguaDe(req, url), recusa));
  };
}
