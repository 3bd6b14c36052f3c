import type { TargetMode } from '@/data/tipos';
import { type Ambiente, criarEstado, effectiveWindowMs, type Motor, type TargetGridLevel } from '@/drills';
import type { Ponto } from '@/platform/camara.tipos';
import { gridNxM, scoreHit, type TargetZone, zoneAt } from '../camara/zonas';
import type { NomeDoSom } from './ficheirosDosSons';
import { type PoseTarget, spawnTargets } from './spawnTargets';

export interface Prova {
  nivel: TargetGridLevel;
  /** The index of the speed. */
  speed: number;
  targetMode: TargetMode;
  /** Null for a free run, which has no clock and isn't stored. */
  duracaoMs: number | null;
}

export interface Marcador {
  pontos: number;
  verdes: number;
  vermelhos: number;
}

export interface EstadoDosAlvos extends Marcador {
  fase: 'countdown' | 'running' | 'done';
  /** The number of the countdown: 3, 2, 1, and 0 for "GO". */
  numero: number;
  zones: readonly TargetZone[];
  targets: readonly PoseTarget[];
  /** Whole seconds left; null unless a timed run is under way. */
  segundos: number | null;
}

export interface MotorDosAlvos extends Motor<EstadoDosAlvos> {
  /** Where the hands are in one frame of the camera. */
  ver: (maos: readonly Ponto[]) => void;
  /** Ends the run with what it has scored. */
  terminar: () => void;
  /** The run goes on in another grid, as when the phone is turned upright on the widest level. */
  mudarNivel: (nivel: TargetGridLevel) => void;
}

const CONTAGEM = 3;
const NUMERO_MS = 700;
const GO_MS = 650;
const RELOGIO_MS = 200;

/** One run of the target drill, from its countdown to its end. */
export function correrAlvos(
  prova: Prova,
  tocar: (som: NomeDoSom) => void,
  { agora, esperar, aleatorio }: Ambiente,
): MotorDosAlvos {
  const { speed, targetMode, duracaoMs } = prova;
  let { nivel } = prova;
  const { ler, ouvir, mudar } = criarEstado<EstadoDosAlvos>({
    fase: 'countdown',
    numero: CONTAGEM,
    zones: gridNxM(nivel.rows, nivel.cols),
    targets: [],
    segundos: null,
    pontos: 0,
    verdes: 0,
    vermelhos: 0,
  });
  const por = (parte: Partial<EstadoDosAlvos>) => mudar({ ...ler(), ...parte });
  const janelaMs = () => effectiveWindowMs(nivel, speed);
  const atingidos = new Set<string>();
  let viva = false;
  let acesosEm = 0;
  let pararRelogio = () => {};
  let pararJanela = () => {};

  const contar = (numero: number) => {
    por({ numero });
    tocar(numero > 0 ? 'tick' : 'go');
    pararRelogio = numero > 0 ? esperar(NUMERO_MS, () => contar(numero - 1)) : esperar(GO_MS, beginRun);
  };

  const beginRun = () => {
    viva = true;
    por({ fase: 'running' });
    acender();
    if (duracaoMs !== null) acertarRelogio(agora() + duracaoMs);
  };

  const acender = () => {
    atingidos.clear();
    acesosEm = agora();
    por({ targets: spawnTargets(targetMode, ler().zones, nivel.redRatio, aleatorio) });
    pararJanela();
    if (targetMode === 'temporizado') pararJanela = esperar(janelaMs(), acender);
  };

  const acertarRelogio = (fim: number) => {
    const segundos = Math.ceil((fim - agora()) / 1000);
    if (segundos <= 0) return finishRun();
    if (segundos !== ler().segundos) por({ segundos });
    pararRelogio = esperar(RELOGIO_MS, () => acertarRelogio(fim));
  };

  const parar = () => {
    viva = false;
    pararRelogio();
    pararJanela();
  };

  const finishRun = () => {
    if (!viva) return;
    parar();
    por({ fase: 'done', targets: [], segundos: null });
  };

  const atingir = ({ id, kind }: PoseTarget) => {
    const conta = kind === 'green' ? 'verdes' : 'vermelhos';
    atingidos.add(id);
    por({ pontos: ler().pontos + scoreHit(kind, (agora() - acesosEm) / janelaMs()), [conta]: ler()[conta] + 1 });
    tocar(kind);
  };

  return {
    ler,
    ouvir,
    parar,
    comecar: () => contar(CONTAGEM),
    terminar: finishRun,
    ver: (maos) => {
      if (!viva) return;
      const { zones, targets } = ler();
      for (const mao of maos) {
        const zona = zoneAt(mao, zones);
        const alvo = targets.find(({ id }) => id === zona?.id);
        if (!alvo || atingidos.has(alvo.id)) continue;
        atingir(alvo);
        if (alvo.kind === 'green' && targetMode !== 'temporizado') return acender();
      }
    },
    mudarNivel: (novo) => {
      if (novo === nivel) return;
      nivel = novo;
      por({ zones: gridNxM(nivel.rows, nivel.cols) });
      // New targets are lit, since a green one in a zone that is gone could never be hit.
      if (viva) acender();
    },
  };
}
