import { MENOR_REACAO_MS, type Medicao, medir } from '../motor/medicao';
import { type Ambiente, criarEstado, type Motor } from '../motor/motor';

export interface EstadoDaReacao {
  /** Waiting in the dark, green and measuring, or over. */
  fase: 'arming' | 'ready' | 'done';
  /** The last touch came before the green. */
  cedo: boolean;
  /** The reactions taken, in whole milliseconds. */
  tempos: readonly number[];
}

interface MotorDeReacao extends Motor<EstadoDaReacao>, Medicao {}

const ESPERA_MINIMA_MS = 1200;
const ESPERA_A_MAIS_MS = 2300;

/** Simple reaction: after a random wait the stage turns green, `trials` times. */
export function correrReacao(trials: number, { agora, esperar, aleatorio }: Ambiente): MotorDeReacao {
  const { ler, ouvir, mudar } = criarEstado<EstadoDaReacao>({ fase: 'arming', cedo: false, tempos: [] });
  let parar = () => {};
  let verde: Medicao | null = null;
  /** When the present phase began. */
  let desde = 0;

  const passar = (estado: EstadoDaReacao) => {
    parar();
    desde = agora();
    mudar(estado);
  };

  const armar = (tempos: readonly number[], cedo = false) => {
    passar({ fase: 'arming', cedo, tempos });
    parar = esperar(ESPERA_MINIMA_MS + aleatorio() * ESPERA_A_MAIS_MS, () => {
      passar({ fase: 'ready', cedo: false, tempos });
      verde = medir(desde, (ms) => (ms < MENOR_REACAO_MS ? armar(tempos, true) : reagiu([...tempos, ms])));
    });
  };

  const reagiu = (tempos: readonly number[]) => {
    if (tempos.length < trials) armar(tempos);
    else passar({ fase: 'done', cedo: false, tempos });
  };

  return {
    ler,
    ouvir,
    comecar: () => {
      verde = null;
      armar([]);
    },
    parar: () => parar(),
    apareceu: (instante) => verde?.apareceu(instante),
    tocou: (instante) => {
      const { fase, tempos } = ler();
      if (fase === 'done') return;
      // The landing decides, not the handling: a touch may land on a green that is gone by now, or before one that is up.
      const antes = instante < desde;
      if (antes === (fase === 'arming')) {
        verde?.tocou(instante);
      } else {
        verde = null;
        armar(tempos, true);
      }
    },
  };
}

/** The score of a run: the average, with the best beside it. */
export function resumirReacao(tempos: readonly number[]): { media: number; melhor: number } {
  return {
    media: Math.round(tempos.reduce((soma, ms) => soma + ms, 0) / tempos.length),
    melhor: Math.min(...tempos),
  };
}
