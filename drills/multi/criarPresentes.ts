import type { OuvirChegadas, Participante } from './mensagens';

/** How long an account may be out of the server's channel before its phones count as gone: the network may flicker. */
const ESPERA_PELA_CONTA_MS = 15_000;

interface Opcoes {
  /** The phone that keeps the list, which is not on it. */
  proprio: string;
  /** A phone greets, for the first time or again. */
  saudou?: (quem: Participante) => unknown;
  mudou: (outros: readonly string[]) => void;
}

/**
 * Who else is in a room, in the order in which they came. The phone that made the room keeps the list: a phone is on it
 * from its greeting until it says that it leaves, its account is out of the server's channel for long, or it leaves
 * too much unanswered.
 */
export function criarPresentes(ouvir: OuvirChegadas, { proprio, saudou, mudou }: Opcoes) {
  /** All that ever greeted, with their accounts. */
  const contas = new Map<string, number | null>();
  const saidas = new Map<number, ReturnType<typeof setTimeout>>();
  const silencios = new Map<string, number>();
  let outros: readonly string[] = [];
  let foraDoCanal = false;

  function mudar(novos: readonly string[]): void {
    outros = novos;
    mudou(outros);
  }

  function esquecer(id: string): void {
    silencios.delete(id);
    if (outros.includes(id)) mudar(outros.filter((outro) => outro !== id));
  }

  /** A phone was heard. One that had gone is back. */
  function ouvido(id: string): void {
    silencios.delete(id);
    if (contas.has(id) && !outros.includes(id)) mudar([...outros, id]);
  }

  /** This phone's own link was down: what the others left unanswered may never have reached them. */
  const perdoar = () => silencios.clear();

  function esperarPela(conta: number): void {
    clearTimeout(saidas.get(conta));
    saidas.set(conta, setTimeout(contaSaiu, ESPERA_PELA_CONTA_MS, conta));
  }

  function contaSaiu(conta: number): void {
    saidas.delete(conta);
    for (const [id, dona] of contas) if (dona === conta) esquecer(id);
  }

  const escutas = [
    ouvir('ParticipantJoined', (quem) => {
      if (quem.device_id === proprio) return;
      contas.set(quem.device_id, quem.user_id);
      // Through the server a phone greets first, and comes into the channel a moment later.
      if (quem.user_id !== null && saidas.has(quem.user_id)) esperarPela(quem.user_id);
      ouvido(quem.device_id);
      saudou?.(quem);
    }),
    ouvir('ParticipantLeft', ({ device_id }) => esquecer(device_id)),
  ];

  return {
    outros: () => outros,
    ouvido,
    perdoar,

    /** The phone left something unanswered. After `vezes` times without a word between them it counts as gone. */
    calou(id: string, vezes: number): void {
      if (foraDoCanal) return;
      const silencio = (silencios.get(id) ?? 0) + 1;
      silencios.set(id, silencio);
      if (silencio >= vezes) esquecer(id);
    },

    /** The accounts in the server's channel; null while this phone is out of it itself. */
    noCanal(dentro: readonly number[] | null): void {
      foraDoCanal = dentro === null;
      if (foraDoCanal) perdoar();
      for (const conta of new Set(contas.values())) {
        if (conta === null) continue;
        if (!dentro || dentro.includes(conta)) {
          clearTimeout(saidas.get(conta));
          saidas.delete(conta);
        } else if (!saidas.has(conta)) esperarPela(conta);
      }
    },

    parar(): void {
      for (const deixar of escutas) deixar();
      for (const saida of saidas.values()) clearTimeout(saida);
    },
  };
}
export type Presentes = ReturnType<typeof criarPresentes>;
