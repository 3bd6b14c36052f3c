import { addDays } from '@/data/dias';

export interface Atividade {
  /** YYYY-MM-DD. */
  dia: string;
  tipo: 'jogo' | 'rotina' | 'drill';
  /** With the ball; a drill marks its day and brings none. */
  minutos: number;
}

export const minutosComBola = (atividades: readonly Atividade[]): number =>
  atividades.reduce((soma, { minutos }) => soma + Math.max(0, minutos), 0);

/** The minutes at which the first levels start; after the last, one starts every `PASSO`. */
export const LIMIARES = [0, 60, 180, 360, 600, 900, 1300, 1800, 2400, 3100, 4000] as const;
const PASSO = 1000;
const ULTIMO = Math.max(...LIMIARES);

const inicioDe = (nivel: number) => LIMIARES[nivel - 1] ?? ULTIMO + (nivel - LIMIARES.length) * PASSO;

export interface NivelProgresso {
  nivel: number;
  minutos: number;
  /** The first minute of this level, and of the next. */
  deste: number;
  proximo: number;
  /** From 0, and short of 1. */
  progresso: number;
}

export function nivelDe(comBola: number): NivelProgresso {
  const minutos = Math.max(0, Math.floor(comBola));
  const alemDaTabela = Math.max(0, Math.floor((minutos - ULTIMO) / PASSO));
  const nivel = LIMIARES.filter((limiar) => limiar <= minutos).length + alemDaTabela;
  const deste = inicioDe(nivel);
  const proximo = inicioDe(nivel + 1);
  return { nivel, minutos, deste, proximo, progresso: (minutos - deste) / (proximo - deste) };
}

export interface Habito {
  atual: number;
  melhor: number;
  hojeFeito: boolean;
}

/** Days in a row with any activity. A run is current while it reaches today or yesterday, unlike `streakDias`. */
export function habitoDe(atividades: readonly Pick<Atividade, 'dia'>[], hoje: string): Habito {
  const dias = new Set(atividades.map(({ dia }) => dia).filter((dia) => dia <= hoje && !Number.isNaN(Date.parse(dia))));
  const seguidosAte = new Map<string, number>();
  for (const dia of [...dias].sort()) seguidosAte.set(dia, 1 + (seguidosAte.get(addDays(dia, -1)) ?? 0));
  return {
    atual: seguidosAte.get(hoje) ?? seguidosAte.get(addDays(hoje, -1)) ?? 0,
    melhor: Math.max(0, ...seguidosAte.values()),
    hojeFeito: dias.has(hoje),
  };
}
