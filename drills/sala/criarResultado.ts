import { syncNow } from '@/data/agenda';
import {
  adiarRun,
  getActiveAssignment,
  guardarAdiada,
  guardarAdiadas,
  type QuemTreina,
  type RunDeAlguem,
  uuid,
} from '@/data/store';
import type { Placar } from './criarPlacar';
import { anotarJogador, lerPassado, type Passado } from './jogadores';
import { resultadoDaSala } from './regras';
import type { EstadoDaSala } from './tipos';

/** An app that was ended has this long to come back into its room and go on with the same result. */
const ESPERA_PELO_REGRESSO_MS = 300_000;

/** The result of one stay in a room. It is kept from the first reaction on: Android may end the app before the room ends. */
export function criarResultado(placar: Placar, agora: () => number) {
  let atleta: QuemTreina | null = null;
  let passado: Passado = { run: null, acertos: 0, proprio: true };
  let treino = '';
  let anotado = false;

  /** What the athlete has done so far; null when more is kept already, or nothing. */
  function runDe({ sala, participantId }: EstadoDaSala): RunDeAlguem | null {
    const conta = participantId === null ? null : placar.de(participantId);
    // After a restart the room may have yet to tell what was done before.
    if (!conta || conta.correctReactions < passado.acertos) return null;
    return resultadoDaSala(sala?.difficulty_level ?? 1, conta);
  }

  return {
    /** Whether all that this phone has done in the room before is this athlete's, and in no result yet. */
    comPassado: () => passado.proprio,

    /** The phone is about to enter. A run that the end of the app interrupted here goes on; any other is over. */
    async comecar({ sala }: EstadoDaSala, quem: QuemTreina | null): Promise<void> {
      atleta = quem;
      if (sala) passado = await lerPassado(sala, atleta);
      await guardarAdiadas(passado.run ?? '');
      treino = await getActiveAssignment();
    },

    /** The athlete has reacted, in a room that may last until `fimMs`. */
    async adiar(estado: EstadoDaSala, fimMs: number): Promise<void> {
      const run = runDe(estado);
      const id = passado.run ?? uuid();
      if (atleta && run) {
        passado = { ...passado, run: id, acertos: run.acertos };
        const ate = Math.max(agora(), Math.min(fimMs, agora() + ESPERA_PELO_REGRESSO_MS));
        await adiarRun(id, { quem: atleta, run, treino, ate: new Date(ate).toISOString() });
      }
      if (anotado || !estado.sala) return;
      anotado = true;
      await anotarJogador(estado.sala, atleta, id);
    },

    /** The stay is over, however that came. The ranking stays on the screen also when this fails. */
    async guardar(estado: EstadoDaSala): Promise<void> {
      const { run } = passado;
      if (!run) return;
      passado = { ...passado, run: null };
      const feito = await guardarAdiada(run, runDe(estado) ?? {}).catch(() => null);
      // Nothing was stored: the athlete's own profile may have yet to come, which a sync brings.
      if (!feito) syncNow();
    },
  };
}
