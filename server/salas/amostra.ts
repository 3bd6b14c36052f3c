/*
 * Writes three past Flash sessions of one account into the sample data. For each it opens a room
 * at a moment in the past, admits three targets, stores the runs with one reaction for each
 * number, and then ends the room. The steps wait for one another, since a reaction needs the ids
 * of its run and of the participant that was lit. No lights are stored here.
 */
import { resolveDifficulty } from '@/drills/escada';
import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';
import { admitir, criarSala, terminarSala } from './salas';

interface Run {
  atleta: string;
  alvos: number;
  falhas: number;
  /** The usual time to a target. */
  ms: number;
  nivel: number;
  timeout: number | null;
  /** A run that stopped by the clock, after so long. */
  segundos?: number;
}

const SENIORES = { alvos: 25, nivel: 7, timeout: 2000 };
/**
 * Spread first into a run, so that what the run itself names wins: the one with 10 targets also
 * replaces level 2 by 1 and the 3000 ms by no timeout.
 */
const FORMACAO = { alvos: 15, nivel: 2, timeout: 3000 };

const SESSOES: readonly { dias: number; runs: readonly Run[] }[] = [
  { dias: -16, runs: [{ atleta: 'Hugo Sobral', alvos: 25, falhas: 0, ms: 1180, nivel: 1, timeout: null }] },
  {
    dias: -9,
    runs: [
      { ...FORMACAO, atleta: 'Cristiano Emanuel Gonçalves da Conceição e Vasconcelos', falhas: 4, ms: 1890 },
      { ...FORMACAO, atleta: 'ines', falhas: 1, ms: 1420 },
      { ...FORMACAO, atleta: 'Enzo Malheiro', alvos: 10, falhas: 0, ms: 1760, nivel: 1, timeout: null },
      { ...FORMACAO, atleta: 'Francisca Teles', alvos: 16, falhas: 2, ms: 1510, nivel: 4, segundos: 60 },
    ],
  },
  {
    dias: -2,
    runs: [
      { ...SENIORES, atleta: 'João Pedro Alvim', falhas: 3, ms: 1090 },
      { ...SENIORES, atleta: 'tomas', falhas: 1, ms: 960 },
      { ...SENIORES, atleta: 'Mafalda Rosa', falhas: 1, ms: 905 },
      { ...SENIORES, atleta: 'Lourenço Castanheira', falhas: 2, ms: 1010 },
    ],
  },
];

const ALVOS = ['alvo-1', 'alvo-2', 'alvo-3'];
/**
 * Three minutes as a fraction of a day: in a session of four, the runs end 3, 6, 9 and 12 minutes
 * after its start, and the room at 15.
 */
const ENTRE_RUNS_DIAS = 3 / (24 * 60);

/** The time to each target of a run, null for a miss; the misses are spread over it. */
const temposDe = ({ alvos, falhas, ms }: Run) =>
  Array.from({ length: alvos }, (_, i) => ((i * falhas) % alvos < falhas ? null : ms + (((i * 7) % 11) - 5) * 23));

async function escreverRun(a: Amostra, sala: number, alvos: readonly number[], run: Run, em: string): Promise<void> {
  // With 15 targets and 4 misses, the indexes 0, 4, 8 and 12 become null. The other times stay
  // within 115 ms of the run's usual one.
  const tempos = temposDe(run);
  const pausas = (run.alvos - 1) * resolveDifficulty(run.nivel).intervalMs;
  // Undefined for a run that stops by its targets. For one of 60 seconds it is 60000, which is
  // then both the stop value and the total time, whatever the reactions add up to.
  const duracao = run.segundos && run.segundos * 1000;
  const id = await inserir(a.db, 'flash_runs', {
    sala,
    atleta: a.atleta(run.atleta),
    stop_type: duracao ? 'duration' : 'targets',
    stop_value: duracao ?? run.alvos,
    timeout_ms: run.timeout,
    difficulty_level: run.nivel,
    total_time_ms: duracao ?? tempos.reduce<number>((soma, ms) => soma + (ms ?? run.timeout ?? 0), pausas),
    criada_em: em,
    terminada_em: em,
  });
  for (const [i, ms] of tempos.entries()) {
    await inserir(a.db, 'reacoes', {
      sala,
      client_op_id: `${id}-${i}`,
      participante: alvos[i % alvos.length] ?? null,
      run: id,
      sequence: i + 1,
      reaction_time_ms: ms,
      correct: Number(ms !== null),
      registered_via: 'touch',
      do_comando: 1,
      em,
    });
  }
}

/** Ana's past Flash sessions. */
export async function amostra(a: Amostra): Promise<void> {
  const params = { baseColor: '#111A14', targetColor: '#46BE71' };
  for (const { dias, runs } of SESSOES) {
    const ana = { ...a.como('ana'), agora: a.instante(dias) };
    const sala = await criarSala(ana, { sync_mode: 'single_random', mode: 'flash', params }, 'comando');
    const alvos = [];
    for (const device_id of ALVOS) {
      alvos.push((await admitir(a.db, sala, { device_id, conta: ana.conta.id, user_id: null })).id);
    }
    const fimDa = (run: number) => a.instante(dias + (run + 1) * ENTRE_RUNS_DIAS);
    for (const [i, run] of runs.entries()) await escreverRun(a, sala.id, alvos, run, fimDa(i));
    await terminarSala(a.db, sala.codigo, fimDa(runs.length));
  }
}
