import { createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import type { Difusor } from '../../http/rota';
import { CHAVE_DO_TEMPO_REAL } from './chave';

/** Who is in a channel, as the server signed it. All the phones of an account are one member. */
export interface Membro {
  user_id: string;
  user_info: { anfitriao: boolean };
}

/** Hears of each phone that comes into a channel or goes. */
interface Porteiro {
  entrou(canal: string, membro: Membro, dizer: (evento: string, dados: object) => void): void;
  saiu(canal: string, membro: Membro, como: 'de propósito' | 'a ligação caiu'): void;
}

interface Ligacao {
  id: string;
  enviar(texto: string): void;
  cortar(): void;
  /** The sign-ins with which it was let into channels. */
  logins: Set<string>;
}

/** After this silence a phone asks whether the server is still there. */
const SILENCIO_S = 30;
const SEM_AUTORIZACAO = 4009;

/** The data of a frame are a JSON text inside its JSON. */
export const trama = (event: string, dados: object, channel?: string) =>
  JSON.stringify({ event, channel, data: JSON.stringify(dados) });

function lerTrama(texto: string): { event: string; data: Record<string, unknown> } | null {
  try {
    const { event, data } = JSON.parse(texto);
    return typeof event === 'string'
      ? { event, data: (typeof data === 'string' ? JSON.parse(data) : data) ?? {} }
      : null;
  } catch {
    return null;
  }
}

/** An event's data as phones may hear them. */
export type Avisar = (evento: string, dados: object) => object;

/** The presence channels of the Pusher protocol, over anything that carries texts. Phones only listen. */
export function criarCanais(avisar: Avisar, porteiro: Porteiro) {
  // A signature is good for one socket, and no socket outlives the server: each start can have its own secret.
  const segredo = randomBytes(32);
  const canais = new Map<string, Map<Ligacao, Membro>>();
  let ligacoes = 0;

  /** Signs a phone into a channel. The sign-in stands at the signature's end: to phones it is all one text. */
  const assinar: Difusor['assinar'] = (socket, canal, membro, login) => {
    const assinatura = createHmac('sha256', segredo).update(`${socket}:${canal}:${membro}:${login}`).digest('hex');
    return `${CHAVE_DO_TEMPO_REAL}:${assinatura}:${login}`;
  };

  const difundir: Difusor['difundir'] = (canal, evento, dados) => {
    const texto = trama(evento, avisar(evento, dados), canal);
    for (const ligacao of canais.get(canal)?.keys() ?? []) ligacao.enviar(texto);
  };

  const membrosDe = (canal: string) => [...(canais.get(canal)?.values() ?? [])];
  const contas: Difusor['contas'] = (canal) => membrosDe(canal).map(({ user_id }) => Number(user_id));
  const esta = (canal: string, { user_id }: Membro) => membrosDe(canal).some((m) => m.user_id === user_id);

  function membroAssinado({ id, logins }: Ligacao, canal: string, { auth, channel_data }: Record<string, unknown>) {
    if (typeof auth !== 'string' || typeof channel_data !== 'string') return null;
    const login = auth.slice(auth.lastIndexOf(':') + 1);
    const dada = Buffer.from(auth);
    const certa = Buffer.from(assinar(id, canal, channel_data, login));
    if (dada.length !== certa.length || !timingSafeEqual(dada, certa)) return null;
    logins.add(login);
    return JSON.parse(channel_data) as Membro;
  }

  function entrar(ligacao: Ligacao, canal: string, pedido: Record<string, unknown>): void {
    const dizer = (evento: string, dados: object) => ligacao.enviar(trama(evento, avisar(evento, dados), canal));
    const membro = membroAssinado(ligacao, canal, pedido);
    if (!membro) {
      dizer('pusher:error', { code: SEM_AUTORIZACAO, message: 'A assinatura não serve para este canal.' });
      return;
    }
    const repetida = canais.get(canal)?.has(ligacao);
    if (!esta(canal, membro)) difundir(canal, 'pusher_internal:member_added', membro);
    canais.set(canal, (canais.get(canal) ?? new Map()).set(ligacao, membro));
    const hash = Object.fromEntries(membrosDe(canal).map((m) => [m.user_id, m.user_info]));
    const ids = Object.keys(hash);
    dizer('pusher_internal:subscription_succeeded', { presence: { ids, hash, count: ids.length } });
    if (!repetida) porteiro.entrou(canal, membro, dizer);
  }

  function sair(ligacao: Ligacao, canal: string, como: Parameters<Porteiro['saiu']>[2]): void {
    const dentro = canais.get(canal);
    const membro = dentro?.get(ligacao);
    if (!dentro || !membro) return;
    dentro.delete(ligacao);
    if (!dentro.size) canais.delete(canal);
    if (!esta(canal, membro)) difundir(canal, 'pusher_internal:member_removed', { user_id: membro.user_id });
    porteiro.saiu(canal, membro, como);
  }

  const presentes = (): Pick<Ligacao, 'logins' | 'cortar'>[] =>
    [...canais.values()].flatMap((dentro) => [...dentro.keys()]);

  /** Takes a new connection; its owner tells what arrives on it, and when it has ended. */
  function ligar({ enviar, cortar }: Pick<Ligacao, 'enviar' | 'cortar'>) {
    ligacoes += 1;
    const ligacao: Ligacao = { id: `${ligacoes}.${randomInt(1e9)}`, enviar, cortar, logins: new Set() };
    const recusar = (message: string) => enviar(trama('pusher:error', { code: null, message }));
    enviar(trama('pusher:connection_established', { socket_id: ligacao.id, activity_timeout: SILENCIO_S }));
    return {
      receber(texto: string): void {
        const lida = lerTrama(texto);
        const canal = typeof lida?.data.channel === 'string' ? lida.data.channel : '';
        if (!lida) recusar('A mensagem não se consegue ler.');
        else if (lida.event === 'pusher:ping') enviar(trama('pusher:pong', {}));
        else if (lida.event === 'pusher:subscribe') entrar(ligacao, canal, lida.data);
        else if (lida.event === 'pusher:unsubscribe') sair(ligacao, canal, 'de propósito');
        else if (lida.event !== 'pusher:pong') recusar('Este servidor não aceita eventos dos telefones.');
      },
      acabou(): void {
        for (const canal of [...canais.keys()]) sair(ligacao, canal, 'a ligação caiu');
      },
    };
  }

  return { assinar, contas, difundir, ligar, presentes };
}
export type Canais = ReturnType<typeof criarCanais>;
