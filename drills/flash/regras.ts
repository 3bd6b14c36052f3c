import type { FlashStopType, RoomSettings } from '@/data/api';
import type { NovoResultado } from '@/data/store';
import { escreverNumero } from '@/ui/numero';
import { MIN_LEVEL } from '../escada';
import { CORES_INICIAIS, type CoresDoDrill } from '../multi/cores';
import { flashRankPontos, PIOR_MEDIA_MS } from '../pontosDoFlash';
import type { FlashRunEntry } from './ranking';

/** What is chosen before a room is made or joined. */
export interface EscolhasDaSala {
  ligacao: 'online' | 'offline';
  cores: CoresDoDrill;
}

/** How a run goes; the next one begins with the same. The two texts are as typed. */
export interface RitmoDaRun {
  paragem: FlashStopType;
  /** The number of targets, or the seconds. */
  valor: string;
  comTimeout: boolean;
  timeout: string;
  nivel: number;
}

export interface EscolhasDaRun extends RitmoDaRun {
  atleta: { id: string; nome: string } | null;
}

export const SALA_INICIAL: EscolhasDaSala = { ligacao: 'online', cores: CORES_INICIAIS };

export const RUN_INICIAL: RitmoDaRun = {
  paragem: 'targets',
  valor: '25',
  comTimeout: false,
  timeout: '3000',
  nivel: MIN_LEVEL,
};

const MENOR_TIMEOUT_MS = 50;

export const lerInteiro = (texto: string): number => Number.parseInt(texto, 10) || 0;

export const segundos = (ms: number, casas = 1): string => escreverNumero((ms / 1000).toFixed(casas));

export const definicoesDaSala = (params: CoresDoDrill): RoomSettings => ({
  sync_mode: 'single_random',
  mode: 'flash',
  params,
});

export const configDaRun = (escolhas: RitmoDaRun): FlashRunEntry['config'] => ({
  stopType: escolhas.paragem,
  stopValue: Math.max(1, lerInteiro(escolhas.valor)),
  level: escolhas.nivel,
  timeoutMs: escolhas.comTimeout ? Math.max(MENOR_TIMEOUT_MS, lerInteiro(escolhas.timeout)) : null,
});

/** Runs with a timeout can miss, so they have a ranking of their own, in which the rate comes first. */
export function resultadoDaRun({ atletaId, atletaNome, summary, config }: FlashRunEntry): NovoResultado {
  const { successRate, avgTimeToTargetMs: media } = summary;
  const comTimeout = config.timeoutMs !== null;
  return {
    atletaId,
    atletaNome,
    drill: comTimeout ? 'flash-timeout' : 'flash',
    levelId: String(config.level),
    speed: 0,
    modo: 'cronometrada',
    targetMode: 'temporizado',
    duracaoMs: Math.round(media ?? 0),
    pontos: comTimeout ? flashRankPontos(successRate, media) : Math.round(media ?? PIOR_MEDIA_MS),
    acertos: summary.successes,
    erros: summary.misses,
    falsosPositivos: 0,
  };
}
