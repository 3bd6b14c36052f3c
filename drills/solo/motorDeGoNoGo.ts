import { type Medicao, medir } from '../motor/medicao';
import { type Ambiente, criarEstado, type Motor } from '../motor/motor';
import { GONOGO_TRIALS, type GoNoGoLevel, goScore, NOGO_INHIBIT_REWARD, NOGO_PENALTY } from '../niveis';

type Estimulo = 'go' | 'nogo';

interface Marcador {
  /** Stimuli resolved so far. */
  feitos: number;
  pontos: number;
  /** Greens touched in time and reds left alone. */
  acertos: number;
  /** Greens left alone. */
  erros: number;
  /** Reds touched. */
  falsosPositivos: number;
}

export interface EstadoDoGoNoGo extends Marcador {
  /** Waiting, the stimulus that is up, the pause after a touch that came too early, or over. */
  fase: 'arming' | Estimulo | 'early' | 'done';
}

interface MotorDeGoNoGo extends Motor<EstadoDoGoNoGo>, Medicao {}

const ZERO: Marcador = { feitos: 0, pontos: 0, acertos: 0, erros: 0, falsosPositivos: 0 };
const ESPERA_MINIMA_MS = 700;
const ESPERA_A_MAIS_MS = 1300;
const PAUSA_MS = 700;
/** How long the end waits for a touch that landed in the last window and is still on its way. */
const FOLGA_MS = 50;

/** The score after one more stimulus; `reacaoMs` is null when nobody touched it. */
export function pontuar(antes: Marcador, estimulo: Estimulo, reacaoMs: number | null, windowMs: number): Marcador {
  const m = { ...antes, feitos: antes.feitos + 1 };
  if (estimulo === 'go') {
    if (reacaoMs === null) return { ...m, erros: m.erros + 1 };
    return { ...m, acertos: m.acertos + 1, pontos: m.pontos + goScore(reacaoMs, windowMs) };
  }
  if (reacaoMs === null) return { ...m, acertos: m.acertos + 1, pontos: m.pontos + NOGO_INHIBIT_REWARD };
  return { ...m, falsosPositivos: m.falsosPositivos + 1, pontos: Math.max(0, m.pontos - NOGO_PENALTY) };
}

/** Go/no-go: green is to be touched, red to be left alone. */
export function correrGoNoGo(
  { windowMs, noGoRatio }: Pick<GoNoGoLevel, 'windowMs' | 'noGoRatio'>,
  { agora, esperar, aleatorio }: Ambiente,
): MotorDeGoNoGo {
  const { ler, ouvir, mudar } = criarEstado<EstadoDoGoNoGo>({ fase: 'arming', ...ZERO });
  let parar = () => {};
  /** The stimulus that is up, or the last one: a touch that landed in its window may be told after it. */
  let exibido: Medicao | null = null;
  /** When the present phase began. */
  let desde = 0;

  const passar = (fase: EstadoDoGoNoGo['fase'], marcador: Marcador, ms: number, depois: () => void) => {
    parar();
    desde = agora();
    mudar({ ...marcador, fase });
    parar = esperar(ms, depois);
  };

  const seguir = (m: Marcador) => {
    if (m.feitos < GONOGO_TRIALS)
      passar('arming', m, ESPERA_MINIMA_MS + aleatorio() * ESPERA_A_MAIS_MS, () => mostrar(m));
    else terminar(m);
  };

  const mostrar = (m: Marcador) => {
    const estimulo = aleatorio() < noGoRatio ? 'nogo' : 'go';
    passar(estimulo, m, windowMs, () => {
      const semToque = pontuar(m, estimulo, null, windowMs);
      if (semToque.feitos < GONOGO_TRIALS) seguir(semToque);
      else passar('arming', semToque, FOLGA_MS, () => terminar(semToque));
    });
    exibido = medir(desde, (ms) => seguir(pontuar(m, estimulo, ms, windowMs)));
  };

  const terminar = (m: Marcador) => {
    parar();
    mudar({ ...m, fase: 'done' });
  };

  return {
    ler,
    ouvir,
    comecar: () => {
      exibido = null;
      seguir(ZERO);
    },
    parar: () => parar(),
    apareceu: (instante) => exibido?.apareceu(instante),
    tocou: (instante) => {
      const { fase, ...m } = ler();
      if (fase === 'early' || fase === 'done') return;
      const antes = instante < desde;
      if (antes === (fase === 'arming')) {
        // The time window of a stimulus no longer counts once it was touched.
        if (!antes) parar();
        exibido?.tocou(instante);
      } else if (m.feitos < GONOGO_TRIALS) {
        exibido = null;
        passar('early', m, PAUSA_MS, () => seguir(m));
      }
    },
  };
}
