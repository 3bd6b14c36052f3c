import { vi } from 'vitest';

/** A process of the simulation: a phone's app between two starts, or the server. What belongs to a dead one never runs. */
export interface Processo {
  vivo: boolean;
  /** How far its clock is from the right time, in milliseconds. */
  desvio: number;
}

const depoisDasPromessas = setImmediate;

interface Evento {
  em: number;
  ordem: number;
  dono: Processo;
  fazer: () => unknown;
}

const INICIO = Date.UTC(2026, 0, 5, 9);

/** A clock with all that is still to happen, in one order that depends on nothing but the seed. */
export function criarRelogio() {
  let agora = INICIO;
  let ordem = 0;
  let dono: Processo = { vivo: true, desvio: 0 };
  const eventos = new Map<number, Evento>();

  function em(ms: number, fazer: () => unknown, de: Processo = dono): number {
    ordem += 1;
    eventos.set(ordem, { em: agora + Math.max(0, ms), ordem, dono: de, fazer });
    return ordem;
  }

  function proximo(ate: number): Evento | undefined {
    let melhor: Evento | undefined;
    for (const evento of eventos.values()) {
      if (evento.em <= ate && (!melhor || evento.em < melhor.em)) melhor = evento;
    }
    return melhor;
  }

  /** Lets everything happen that is due within `ms`. */
  async function correr(ms: number): Promise<void> {
    const ate = agora + ms;
    for (let evento = proximo(ate); evento; evento = proximo(ate)) {
      eventos.delete(evento.ordem);
      if (!evento.dono.vivo) continue;
      agora = evento.em;
      dono = evento.dono;
      vi.setSystemTime(agora + dono.desvio);
      evento.fazer();
      await new Promise((resolve) => depoisDasPromessas(resolve));
    }
    agora = ate;
    vi.setSystemTime(agora);
  }

  return {
    em,
    correr,
    /** Lets time pass until the process has done something. */
    async fazer<T>(de: Processo, passos: () => Promise<T>): Promise<T> {
      const feito = new Promise<T>((resolve, reject) => em(0, () => passos().then(resolve, reject), de));
      let acabou = false;
      const fim = () => {
        acabou = true;
      };
      feito.then(fim, fim);
      for (let i = 0; i < 3600 && !acabou; i++) await correr(1000);
      if (!acabou) throw new Error('It never ended.');
      return feito;
    },
    /** The app's own timers and dates follow this clock. */
    instalar(): void {
      vi.useFakeTimers({ toFake: ['Date'], now: agora });
      vi.stubGlobal('setTimeout', (fazer: (...dados: unknown[]) => void, ms = 0, ...dados: unknown[]) =>
        em(ms, () => fazer(...dados)),
      );
      vi.stubGlobal('clearTimeout', (id: number) => eventos.delete(id));
    },
  };
}
export type Relogio = ReturnType<typeof criarRelogio>;

/** Random numbers that a seed repeats. */
export function criarAcaso(semente: number) {
  let estado = semente >>> 0;
  const numero = () => {
    estado = (estado + 0x6d2b79f5) >>> 0;
    let t = estado;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    numero,
    entre: (de: number, ate: number) => de + numero() * (ate - de),
    sim: (probabilidade: number) => numero() < probabilidade,
    um: <T>(lista: readonly T[]): T | undefined => lista[Math.floor(numero() * lista.length)],
  };
}
export type Acaso = ReturnType<typeof criarAcaso>;
