import Pusher, { type ChannelAuthorizationHandler, type PresenceChannel } from 'pusher-js';
import type { EstadoDaLigacao } from '@/ble/centralAdapter';
import { chamarAParte, criarOuvintes } from '@/ble/criarOuvintes';
import type { DeviceMessage, RoomTransport } from '@/ble/deviceMessage';
import type { TempoReal } from '@/data/api/ambiente';
import { ApiError, entregar, recusouDeVez, semLigacao } from '@/data/api/cliente';
import { eObjeto, lerJson } from '@/data/store/linhas';
import { aoVoltarARede } from '@/platform/aoVoltarARede';

export interface ReverbConfig extends TempoReal {
  apiBaseUrl: string;
  authToken: string;
}

const EVENTOS = [
  'EventsScheduled',
  'RoomStarted',
  'RoomFinished',
  'ResultRecorded',
  'ParticipantJoined',
  'FlashTargetLit',
];
const AUTORIZACAO = '/broadcasting/auth';
const LIMITE_MS = 10_000;
const NOVA_AUTORIZACAO_MS = 2000;
const DESPEDIDA_MS = 50;

interface ErroDoCanal {
  type?: string;
  data?: { message?: string };
}

/** A phone's end of an online room's channel. It only listens: what the phone does goes to the API. */
export class ReverbTransport implements RoomTransport {
  private readonly ouvintes = criarOuvintes();
  /** Undoes `join`, from its first step on. */
  private sair: (() => Promise<void>) | null = null;

  constructor(
    private readonly config: ReverbConfig,
    private readonly onEstado?: (estado: EstadoDaLigacao) => void,
    /** The accounts in the channel, whenever they change; null while this phone is out of it itself. */
    private readonly onContas?: (contas: readonly number[] | null) => void,
  ) {}

  readonly on = this.ouvintes.on;

  headers() {
    return { Authorization: `Bearer ${this.config.authToken}`, Accept: 'application/json' };
  }

  /** Completes when the server has let the phone in. From then on a broken connection mends itself. */
  join(roomCode: string): Promise<void> {
    void this.sair?.();
    return new Promise((entrou, falhou) => {
      const nome = `presence-room.${roomCode}`;
      let aceite = false;
      let relogio = setTimeout(() => desistir(semLigacao()), LIMITE_MS);

      const seEstiver = (fazer: () => unknown) => chamarAParte(() => aceite && this.sair === sair && fazer());
      const contar = (estado: EstadoDaLigacao) => seEstiver(() => this.onEstado?.(estado));
      const contarContas = () => seEstiver(() => this.onContas?.(Object.keys(canal.members.members).map(Number)));

      const cliente = this.criarCliente((erro) => {
        if (!aceite) return desistir(erro);
        // The client would ask for the channel again only on its next connection, and this one may last.
        clearTimeout(relogio);
        if (recusouDeVez(erro)) contar('perdido');
        else relogio = setTimeout(() => cliente.subscribe(nome), NOVA_AUTORIZACAO_MS);
      });
      const pararDeReligar = religarCedo(cliente);
      const sair = async () => {
        this.sair = null;
        clearTimeout(relogio);
        pararDeReligar();
        canal.unbind_all();
        falhou(semLigacao());
        const { subscribed } = canal;
        cliente.unsubscribe(nome);
        // The client sends its goodbye from a timer. Closed at once it would send none, and the server would wait for a
        // host to come back.
        if (subscribed) await new Promise<void>((dito) => setTimeout(dito, DESPEDIDA_MS));
        cliente.disconnect();
      };
      const desistir = (erro: Error) => {
        falhou(erro);
        if (this.sair === sair) void sair();
      };
      this.sair = sair;

      const canal = cliente.subscribe(nome) as PresenceChannel;
      for (const evento of EVENTOS) canal.bind(evento, (payload: unknown) => this.ouvintes.emit(evento, payload));
      canal.bind('pusher:subscription_succeeded', () => {
        aceite = true;
        clearTimeout(relogio);
        entrou();
        contar('ligado');
        contarContas();
      });
      canal.bind('pusher:member_added', contarContas);
      canal.bind('pusher:member_removed', contarContas);
      cliente.connection.bind('connecting', () => {
        contar('a-religar');
        seEstiver(() => this.onContas?.(null));
      });
      cliente.connection.bind('error', (erro: ErroDoCanal & { error?: ErroDoCanal }) => {
        const { type, data } = erro.error ?? erro;
        if (!aceite && type === 'PusherError') desistir(data?.message ? new ApiError(data.message) : semLigacao());
      });
    });
  }

  async send(_message: DeviceMessage): Promise<void> {}

  async timeProbe(): Promise<{ serverMs: number }> {
    const { server_ms: serverMs } = await this.pedir('/time');
    if (typeof serverMs !== 'number') throw semLigacao();
    return { serverMs };
  }

  async leave(): Promise<void> {
    await this.sair?.();
  }

  private criarCliente(aoNaoAutorizar: (erro: Error) => void): Pusher {
    const { key, host, port, scheme, apiBaseUrl } = this.config;
    const customHandler: ChannelAuthorizationHandler = ({ socketId, channelName }, responder) => {
      // An answer is good only for the connection that asked.
      const aindaServe = () => cliente.connection.state === 'connected' && cliente.connection.socket_id === socketId;
      this.autorizar(socketId, channelName).then(
        (assinatura) => aindaServe() && responder(null, assinatura),
        (erro: Error) => {
          if (!aindaServe()) return;
          responder(erro, null);
          aoNaoAutorizar(erro);
        },
      );
    };
    const cliente = new Pusher(key, {
      cluster: '',
      wsHost: host,
      wsPort: port,
      wssPort: port,
      forceTLS: scheme === 'https',
      enabledTransports: ['ws', 'wss'],
      channelAuthorization: { transport: 'ajax', endpoint: apiBaseUrl + AUTORIZACAO, customHandler },
    });
    return cliente;
  }

  private async autorizar(socket: string, canal: string) {
    const formulario = `socket_id=${encodeURIComponent(socket)}&channel_name=${encodeURIComponent(canal)}`;
    const { auth, channel_data } = await this.pedir(AUTORIZACAO, formulario);
    if (typeof auth !== 'string' || typeof channel_data !== 'string') throw semLigacao();
    return { auth, channel_data };
  }

  /** A reply that is not the API's reads as an empty one. */
  private async pedir(caminho: string, formulario?: string): Promise<Record<string, unknown>> {
    const { apiBaseUrl, authToken } = this.config;
    const { status, texto } = await entregar(authToken, LIMITE_MS, async (signal) => {
      const resposta = await fetch(apiBaseUrl + caminho, {
        method: formulario ? 'POST' : 'GET',
        headers: { ...this.headers(), ...(formulario && { 'Content-Type': 'application/x-www-form-urlencoded' }) },
        body: formulario,
        cache: 'no-store',
        signal,
      });
      return { status: resposta.status, texto: await resposta.text() };
    });
    const corpo = lerJson(texto, eObjeto, {});
    if (status >= 200 && status < 300) return corpo;
    throw typeof corpo.message === 'string' ? new ApiError(corpo.message, status, corpo, true) : semLigacao();
  }
}

/**
 * Left alone, the client waits up to a minute after an attempt that failed, and the server waits only half of that for
 * a host. This tries anew when the network returns, and whenever the client has found none for ten seconds.
 */
function religarCedo(cliente: Pusher): () => void {
  const religar = () => {
    if (cliente.connection.state !== 'connecting' && cliente.connection.state !== 'unavailable') return;
    cliente.disconnect();
    cliente.connect();
  };
  cliente.connection.bind('unavailable', religar);
  return aoVoltarARede(religar);
}
