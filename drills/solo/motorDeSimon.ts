import { type Ambiente, criarEstado, type Motor } from '../motor/motor';
import { SIMON_PADS, type SimonLevel } from '../niveis';

export interface EstadoDoSimon {
  /** The sequence is played, the athlete repeats it, or it is over. */
  fase: 'showing' | 'input' | 'done';
  /** Equals the length of the sequence. */
  ronda: number;
  aceso: number | null;
}

interface MotorDeSimon extends Motor<EstadoDoSimon> {
  /** A finger landed on a pad at this instant. */
  tocou: (instante: number, pad: number) => void;
}

const ANTES_DA_PRIMEIRA_MS = 500;
const LUZ_DO_TOQUE_MS = 160;
const PAUSA_MS = 420;

/** Simon: each round adds one random pad to the sequence, and the first wrong touch ends the run. */
export function correrSimon(
  { flashMs, gapMs }: Pick<SimonLevel, 'flashMs' | 'gapMs'>,
  { agora, esperar, aleatorio }: Ambiente,
): MotorDeSimon {
  const { ler, ouvir, mudar } = criarEstado<EstadoDoSimon>({ fase: 'showing', ronda: 1, aceso: null });
  let sequencia: number[] = [];
  let posicao = 0;
  let toques = 0;
  let desdeAResposta = 0;

  const esperas = new Set<() => void>();
  const parar = () => {
    for (const cancelar of esperas) cancelar();
    esperas.clear();
  };
  const depois = (ms: number, fazer: () => void) => esperas.add(esperar(ms, fazer));
  const acender = (aceso: number | null) => mudar({ ...ler(), aceso });

  const novaRonda = () => {
    parar();
    sequencia = [...sequencia, Math.floor(aleatorio() * SIMON_PADS)];
    mudar({ fase: 'showing', ronda: sequencia.length, aceso: null });
    let quando = ANTES_DA_PRIMEIRA_MS;
    for (const pad of sequencia) {
      depois(quando, () => acender(pad));
      depois(quando + flashMs, () => acender(null));
      quando += flashMs + gapMs;
    }
    depois(quando, () => {
      posicao = 0;
      desdeAResposta = agora();
      mudar({ ...ler(), fase: 'input' });
    });
  };

  const brilhar = (pad: number) => {
    toques += 1;
    const este = toques;
    acender(pad);
    // A quicker next touch has lit its own pad by then.
    depois(LUZ_DO_TOQUE_MS, () => {
      if (este === toques) acender(null);
    });
  };

  return {
    ler,
    ouvir,
    comecar: () => {
      sequencia = [];
      novaRonda();
    },
    parar,
    tocou: (instante, pad) => {
      if (ler().fase !== 'input' || instante < desdeAResposta) return;
      brilhar(pad);
      // In the pause after a whole round no pad is expected, so any touch is wrong.
      if (pad !== sequencia[posicao]) {
        parar();
        mudar({ ...ler(), fase: 'done' });
        return;
      }
      posicao += 1;
      if (posicao === sequencia.length) depois(PAUSA_MS, novaRonda);
    },
  };
}

/** The longest sequence repeated without a wrong touch. */
export const pontosDoSimon = ({ ronda }: Pick<EstadoDoSimon, 'ronda'>): number => ronda - 1;
