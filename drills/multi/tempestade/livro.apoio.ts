import type { Db } from '@/data/db';
import { contasDe } from '@/server/salas/historico';
import type { FlashRunSummary } from '../../flash/FlashRun';
import type { FlashRunEntry } from '../../flash/ranking';
import { participantIdDeDevice } from '../../sala/participantIdDeDevice';
import type { EstadoDaSala } from '../../sala/tipos';

/** A room is known by its base colour, which reaches the server with it. */
export const corDaSala = (sala: number) => `#${String(sala).padStart(6, '0')}`;

/** The athlete for whom a phone plays in a reaction room: another one for each phone and each room. */
export const quemJogaEm = (sala: number, telefone: string) => {
  const nome = `room ${sala}, ${telefone}`;
  return { id: nome, nome };
};

const SALA = "CAST(substr(s.params ->> 'baseColor', 2) AS INTEGER)";

interface Reacao {
  sala: number;
  device_id: string;
  /** Null outside Flash. */
  atleta: string | null;
  sequence: number | null;
  ms: number | null;
  correct: number;
}

/** What differs between two lists, repeats included. */
function comparar(devidos: readonly string[], guardados: readonly string[], tolerados = new Set<string>()): string[] {
  return [...new Set([...devidos, ...guardados])].flatMap((linha) => {
    const vezes = guardados.filter((outra) => outra === linha).length;
    if (vezes === 0) return `lost: ${linha}`;
    if (vezes > 1) return `stored ${vezes} times: ${linha}`;
    return devidos.includes(linha) || tolerados.has(linha) ? [] : `should not be there: ${linha}`;
  });
}

/**
 * What the people did and what their screens showed, told without any id or record of the app: a tap is known by its
 * room, its phone and its time, which no other tap there has; a run by its athlete, who runs only once.
 */
export function criarLivro() {
  const telefones = new Map<string, string>();
  const nomes = new Map<string, string>();
  const toques = new Set<string>();
  /** How many taps each phone made in each room. */
  const feitos = new Map<string, number>();
  const devidos = new Set<string>();
  /** How many results of each phone a Bluetooth host has shown. */
  const placar = new Map<string, number>();
  const terminadas: string[] = [];
  /** The rooms whose runs went through the server, which hears more than the command phone does. */
  const peloServidor = new Set<number>();
  const queixas: string[] = [];

  const resumir = (atleta: string, ms: number, { successes, misses }: Pick<FlashRunSummary, 'successes' | 'misses'>) =>
    `${nomes.get(atleta)}, ${ms} ms in all, ${successes} hit, ${misses} missed`;
  const deQuem = (sala: number, telefone?: string) => `room ${sala}, ${telefone}`;
  const descrever = ({ sala, device_id, atleta, sequence, ms, correct }: Reacao) =>
    `${deQuem(sala, telefones.get(device_id))}, ${ms} ms${correct ? '' : ', missed'}` +
    (atleta ? `, target ${sequence} of ${nomes.get(atleta)}` : '');

  return {
    telefone: (deviceId: string, nome: string) => telefones.set(deviceId, nome),
    atleta: ({ id, nome }: { id: string; nome: string }) => nomes.set(id, nome),
    /** Something that a person saw go wrong. */
    queixar: (sala: number, queixa: string) => queixas.push(`room ${sala}: ${queixa}`),
    /** How many results the server must have. */
    devidos: () => devidos.size + peloServidor.size,

    /** A tap in a reaction room, which the server may have. The returned function says that it must. */
    tocou(sala: number, telefone: string, ms: number): () => void {
      const toque = `${deQuem(sala, telefone)}, ${ms} ms`;
      toques.add(toque);
      const quem = quemJogaEm(sala, telefone).nome;
      feitos.set(quem, (feitos.get(quem) ?? 0) + 1);
      return () => void devidos.add(toque);
    },

    mostrou(sala: number, classificacao: EstadoDaSala['classificacao']): void {
      for (const [deviceId, telefone] of telefones) {
        const linha = classificacao.find((l) => l.participantId === participantIdDeDevice(deviceId));
        if (linha) placar.set(deQuem(sala, telefone), linha.totalReactions);
      }
    },

    terminou(sala: number, { atletaId: atleta, summary }: FlashRunEntry, online: boolean): void {
      terminadas.push(resumir(atleta, summary.totalTimeMs, summary));
      if (online) return void peloServidor.add(sala);
      for (const { sequence, deviceId: device_id, outcome, reactionTimeMs: ms } of summary.records) {
        devidos.add(descrever({ sala, device_id, atleta, sequence, ms, correct: Number(outcome === 'success') }));
      }
    },

    /** All that is wrong with the server's records. */
    async provar(db: Db): Promise<string[]> {
      const todas = await db.all<Reacao>(
        `SELECT ${SALA} AS sala, p.device_id, f.atleta, r.sequence, r.reaction_time_ms AS ms, r.correct
         FROM reacoes r JOIN salas s ON s.id = r.sala JOIN participantes p ON p.id = r.participante
         LEFT JOIN flash_runs f ON f.id = r.run ORDER BY r.id`,
      );
      const reacoes = todas.filter(({ sala, atleta }) => !atleta || !peloServidor.has(sala));
      const runs = await db.all<{ id: number; atleta: string; total_time_ms: number }>(
        'SELECT id, atleta, total_time_ms FROM flash_runs WHERE terminada_em IS NOT NULL ORDER BY id',
      );
      const noHistorico: string[] = [];
      for (const { id, atleta, total_time_ms } of runs) {
        noHistorico.push(resumir(atleta, total_time_ms, await contasDe(db, id)));
      }
      const malContados = [...placar].flatMap(([quem, mostrados]) => {
        const { length } = reacoes.filter((r) => deQuem(r.sala, telefones.get(r.device_id)) === quem);
        return length === mostrados ? [] : `${quem}: the host counted ${mostrados}, the server has ${length}`;
      });
      const resultados = await db.all<{ quem: string; acertos: number }>(
        `SELECT dados ->> 'atletaNome' AS quem, sum(dados ->> 'acertos') AS acertos FROM linhas
         WHERE tabela = 'resultados' AND apagada = 0 AND dados ->> 'drill' = 'reacao-sala' GROUP BY quem`,
      );
      const semResultado = [...feitos].flatMap(([quem, toques]) => {
        const acertos = resultados.find((r) => r.quem === quem)?.acertos ?? 0;
        return acertos > 0 && acertos <= toques ? [] : `${quem}: ${toques} taps, and results with ${acertos}`;
      });
      return [
        ...queixas,
        ...semResultado,
        ...comparar([...devidos], reacoes.map(descrever), toques),
        ...comparar(terminadas, noHistorico),
        ...malContados,
      ];
    },
  };
}
export type Livro = ReturnType<typeof criarLivro>;
