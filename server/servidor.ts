import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as esperar } from 'node:timers/promises';
import { CAMINHO_DO_DETETOR } from '@/platform/camara.tipos';
import { CAMINHO_DO_RADIO } from '@/platform/radio.tipos';
import { abrirBase } from '@/platform/sqlite.node';
import { criarAcordo, type OpcoesDoAcordo } from './acordo';
import { encherComAmostra } from './amostra/amostra';
import { criarServicoDeAnalise } from './analises/servico/criarServicoDeAnalise';
import { CAMINHO_DO_SERVICO } from './analises/servico/trabalhos';
import { molduraDe } from './dev/moldura';
import { criarDev } from './dev/rotas';
import { tirarNomesDaBiblioteca } from './exercicios/diagramas/desenhoDoAutor';
import { FAMILIAS } from './familias';
import { criarAoVivo } from './http/aoVivo';
import { criarApi, type Resposta } from './http/api';
import { enviar, enviarJson, enviarResposta, lerCorpo } from './http/corpo';
import { comManifesto, criarEstaticos, type Manifesto } from './http/estaticos';
import { Recusa } from './http/recusa';
import { Conteudo } from './http/rota';
import { CAMINHO_DOS_AVISOS, servirAvisos } from './http/servirAvisos';
import { servirDetetor } from './http/servirDetetor';
import { CAMINHO_DA_REDE, servirRede } from './http/servirRede';
import { criarTelefones, type Destino, destinoDe, type Falha } from './http/telefones';
import { apagarCaducadas } from './nucleo/apagarCaducadas';
import { acabarEquipas } from './nucleo/apagarOuFundir';
import { prepararBase } from './nucleo/prepararBase';
import { criarComandos } from './radio/criarComandos';
import { criarRadio } from './radio/criarRadio';
import { servirRadio } from './radio/servirRadio';
import { criarTempoReal } from './salas/tempoReal';
import { CHAVE_DO_TEMPO_REAL } from './salas/tempoReal/chave';
import { criarSockets } from './salas/tempoReal/sockets';
import { ultimaHora } from './sync/ultimaHora';

const LIMPEZA_MS = 60_000;

export interface Opcoes extends Partial<OpcoesDoAcordo> {
  /** 0 takes a free port. */
  porta?: number;
  /** Folder of the browser build. */
  app?: string;
  /** Port of a bundler on this computer, whose live build takes the place of the folder's. */
  bundler?: number;
  /** Folder of the server's own database, or `:memory:`. */
  dados?: string;
  /** False leaves a new database without the sample people. */
  amostra?: boolean;
  /** Milliseconds since 1970. */
  relogio?: () => number;
  /** The version that the browser build reports about itself. */
  versao?: string;
  /** How long a drill room waits for a host whose connection broke. */
  esperaPeloAnfitriaoMs?: number;
}

export type Servidor = Awaited<ReturnType<typeof criarServidor>>;

export async function criarServidor({
  porta = 0,
  app = 'dist',
  bundler,
  dados = ':memory:',
  amostra = true,
  relogio = Date.now,
  versao = '0.1.0',
  esperaPeloAnfitriaoMs,
  acrescentos = true,
  quebrou = console.error,
}: Opcoes = {}) {
  const db = await abrirBase(dados === ':memory:' ? dados : `${dados}/servidor.db`);
  let ultimo = 0;
  // The clock never runs back: a change that is older than the last pull would never be fetched.
  const agora = () => {
    ultimo = Math.max(ultimo, relogio());
    return new Date(ultimo).toISOString();
  };
  await prepararBase(db, FAMILIAS.tabelas, async (tx) => {
    if (amostra) await encherComAmostra(tx, FAMILIAS, agora());
  });
  // The computer's clock may have been set back since the last start.
  ultimo = Math.max(ultimo, await ultimaHora(db));
  const limpar = () =>
    db.transaction(async (tx) => {
      const momento = { db: tx, agora: agora(), tabelas: FAMILIAS.tabelas };
      await apagarCaducadas(momento, momento.tabelas);
      await acabarEquipas(momento);
    });
  await limpar();
  await tirarNomesDaBiblioteca({ db, agora: agora() });

  const telefones = criarTelefones();
  const acordo = criarAcordo({ acrescentos, quebrou });
  const tempoReal = criarTempoReal(db, agora, esperaPeloAnfitriaoMs, acordo.avisar);
  const sockets = criarSockets(tempoReal, telefones);
  const responder = criarApi(db, FAMILIAS, agora, tempoReal);
  const analisar = criarServicoDeAnalise(db, agora);
  const entregar = criarEstaticos(app);
  const aoVivo = bundler ? criarAoVivo(bundler) : null;
  const radio = criarRadio();
  const fiosDoRadio = servirRadio(radio);
  const comandos = criarComandos(radio);
  const dev = criarDev({ db, agora, telefones, comandos, tempoReal });

  function manifesto(destino: Destino, host: string): Manifesto {
    const { hostname, port } = new URL(`http://${host}`);
    const extra = {
      produto: destino.produto,
      apiBase: `http://${host}/api`,
      googleWebClientId: 'google-de-teste',
      pushProjectId: 'avisos-de-teste',
      tempoReal: { key: CHAVE_DO_TEMPO_REAL, host: hostname, port: Number(port || 80), scheme: 'http' },
      desvioDoRelogioMs: comandos.desvioDoRelogio(destino.telefone) || undefined,
    };
    return { name: destino.titulo, version: versao, extra };
  }

  async function servirApi(req: IncomingMessage, res: ServerResponse, destino: Destino, url: URL): Promise<void> {
    const { telefone } = destino;
    const metodo = req.method ?? 'GET';
    const caminho = destino.caminho.slice('/api'.length);
    const inicio = performance.now();
    const corpo = await lerCorpo(req).catch((erro) => {
      if (erro instanceof Recusa) return erro;
      throw erro;
    });
    const anotar = ({ estado, conta, corpo: resposta }: Resposta) =>
      telefones.registar({
        telefone,
        em: agora(),
        metodo,
        caminho: caminho + url.search,
        estado,
        ms: Math.round(performance.now() - inicio),
        conta,
        corpo,
        resposta: resposta instanceof Conteudo ? resposta.tipo : resposta,
      });
    const semResposta = (conta: number | null = null) => {
      anotar({ estado: 0, conta, corpo: null });
      res.destroy();
    };

    const atrasoMs = telefones.demora(telefone, 'atrasoMs');
    if (atrasoMs) await esperar(atrasoMs);
    if (telefones.condicoes(telefone).semRede) return semResposta();
    const falha: Falha | undefined = telefones.falhaPara(telefone, metodo, caminho);
    if (falha?.efeito === 'cortar') return semResposta();

    let resposta: Resposta;
    if (falha?.efeito === 'recusar') {
      const message = 'O serviço está indisponível. Tenta daqui a pouco.';
      resposta = { estado: falha.estado ?? 503, corpo: { message }, conta: null };
    } else if (corpo instanceof Recusa) {
      resposta = { estado: corpo.estado, corpo: { message: corpo.message }, conta: null };
    } else {
      const token = /^Bearer (.+)$/.exec(req.headers.authorization ?? '')?.[1] ?? null;
      const produto = String(req.headers['x-produto'] ?? destino.produto ?? '');
      const origem = { telefone, api: `http://${req.headers.host}${url.pathname.slice(0, -caminho.length)}` };
      const pedido = { metodo, caminho, consulta: url.searchParams, corpo, token, produto, origem };
      // Files travel without the app's name. Tests ask for themselves, and so do the pages that letters open.
      const daApp = req.headers['x-client'] || (token && /^(Mozilla|okhttp)/.test(req.headers['user-agent'] ?? ''));
      if (caminho.startsWith(`${CAMINHO_DO_SERVICO}/`)) resposta = await analisar(pedido);
      else resposta = await (daApp ? acordo.cumprir(pedido, responder) : responder(pedido));
    }
    const respostaMs = telefones.demora(telefone, 'respostaMs');
    if (respostaMs) await esperar(respostaMs);
    if (falha?.efeito === 'perder' || telefones.condicoes(telefone).semRede) return semResposta(resposta.conta);

    anotar(resposta);
    enviarResposta(res, resposta);
  }

  async function servir(req: IncomingMessage, res: ServerResponse): Promise<void> {
    const host = req.headers.host ?? '';
    const url = new URL(req.url ?? '/', 'http://localhost');
    const destino = destinoDe(host, url.pathname);
    if (!destino) return enviar(res, 403, 'Este servidor só responde a nomes deste computador.');
    // Browsers ask for an icon by themselves, with every page; that there is none is no fault to report.
    if (destino.caminho === '/favicon.ico') return enviar(res, 204, '');
    if (/^\/api(\/|$)/.test(destino.caminho)) return servirApi(req, res, destino, url);
    if (destino.caminho === CAMINHO_DOS_AVISOS) return servirAvisos(res, destino.telefone, db, telefones);
    if (destino.caminho === CAMINHO_DA_REDE) return servirRede(res, destino.telefone, telefones);
    if (destino.caminho.startsWith('/_dev/') || !destino.telefone) return dev(req, res, destino, url);
    if (!destino.produto) return enviar(res, 404, 'O endereço de um telefone acaba em orvel, brenn ou quiro.');
    if (destino.caminho.startsWith(CAMINHO_DO_DETETOR)) return servirDetetor(res, destino.caminho);
    const preparar = (pagina: string) =>
      comManifesto(pagina, manifesto(destino, host)).replace(
        '</body>',
        () => `${molduraDe(destino, port).texto}</body>`,
      );
    if (aoVivo) return aoVivo.entregar(req, res, preparar);
    const { estado, cabecalhos, corpo } = await entregar(destino.caminho, preparar);
    enviar(res, estado, corpo, cabecalhos);
  }

  const http = createServer((req, res) => {
    servir(req, res).catch((erro) => {
      if (erro instanceof Recusa) return enviarJson(res, erro.estado, { message: erro.message });
      // A phone that gave up in the middle of a request is nobody's fault.
      if (!req.destroyed) console.error(erro);
      if (res.headersSent) res.destroy();
      else enviarJson(res, 500, { message: 'O servidor falhou.' });
    });
  });
  // The `try` is needed: an error outside of a promise would end the server.
  http.on('upgrade', (req, ponta, inicio) => {
    ponta.on('error', () => ponta.destroy());
    try {
      if (sockets.aceitar(req, ponta, inicio)) return;
      if (req.url === CAMINHO_DO_RADIO) fiosDoRadio.ligar(req, ponta, inicio);
      else if (aoVivo) aoVivo.ligar(req, ponta, inicio);
      else ponta.destroy();
    } catch (erro) {
      console.error(erro);
      ponta.destroy();
    }
  });
  await new Promise<void>((pronto, falhou) => {
    http.once('error', falhou);
    http.listen(porta, '127.0.0.1', pronto);
  });
  const { port } = http.address() as AddressInfo;
  const limpeza = setInterval(() => limpar().catch(console.error), LIMPEZA_MS).unref();

  return {
    porta: port,
    /** Base address of the API as the phone of this name sees it, for callers outside a browser. */
    api: (telefone: string) => `http://127.0.0.1:${port}/_telefone/${telefone}/api`,
    telefones,
    radio,
    db,
    async parar(): Promise<void> {
      clearInterval(limpeza);
      fiosDoRadio.parar();
      aoVivo?.parar();
      tempoReal.parar();
      sockets.parar();
      http.closeAllConnections();
      await new Promise((fechado) => http.close(fechado));
      // The library still holds its statements as it closes, so SQLite would leave the newest changes in a file beside it.
      await db.all('PRAGMA wal_checkpoint(TRUNCATE)');
      await db.close();
    },
  };
}
