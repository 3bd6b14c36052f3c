import { criarAudiencia } from '@/data/criarAudiencia';
import type { RotinaProativa, Rpe } from '@/data/store';

export interface Feedback {
  rpe: Rpe | null;
  note: string | null;
}

/** The writes of one run; those of a kind take effect in the order in which they are called. */
interface Gravador {
  alternar(posicao: number): Promise<unknown>;
  feedback(feedback: Feedback): Promise<void>;
  concluir(): Promise<unknown>;
  aoFalhar(): void;
}

interface Vista {
  feitos: readonly number[];
  rpe: Rpe | null;
  /** As it is typed. */
  nota: string;
  /** True from the press that completes the routine; only a failure opens it again. */
  fechada: boolean;
}

export type RotinaEmCurso = ReturnType<typeof criarRotinaEmCurso>;

/**
 * A routine while it is done. Every tap and letter shows and goes to the store at once. A tap that couldn't be written
 * is taken back; a note stays as typed, and goes with the next write.
 */
export function criarRotinaEmCurso(run: Pick<RotinaProativa, 'done_idx' | 'rpe' | 'note'>, gravador: Gravador) {
  let vista: Vista = { feitos: run.done_idx, rpe: run.rpe, nota: run.note ?? '', fechada: false };
  let rpeGravado = run.rpe;
  let ultimaEscrita = 0;
  const { ouvir, avisar } = criarAudiencia();

  function mostrar(mudanca: Partial<Vista>): void {
    vista = { ...vista, ...mudanca };
    avisar();
  }

  function virar(posicao: number): void {
    const { feitos } = vista;
    mostrar({ feitos: feitos.includes(posicao) ? feitos.filter((p) => p !== posicao) : [...feitos, posicao] });
  }

  async function gravarFeedback(): Promise<void> {
    const { rpe, nota } = vista;
    await gravador.feedback({ rpe, note: nota.trim() || null });
    rpeGravado = rpe;
  }

  function mudarFeedback(mudanca: Partial<Vista>): void {
    if (vista.fechada) return;
    mostrar(mudanca);
    const escrita = ++ultimaEscrita;
    gravarFeedback().catch(() => {
      // A later write carries this change too.
      if (escrita !== ultimaEscrita) return;
      mostrar({ rpe: rpeGravado });
      gravador.aoFalhar();
    });
  }

  return {
    ver: () => vista,
    ouvir,
    alternar(posicao: number): void {
      if (vista.fechada) return;
      virar(posicao);
      gravador.alternar(posicao).catch(() => {
        virar(posicao);
        gravador.aoFalhar();
      });
    },
    /** Notes how hard the routine felt. Choosing the same answer again clears it. */
    escolher: (rpe: Rpe) => mudarFeedback({ rpe: rpe === vista.rpe ? null : rpe }),
    escrever: (nota: string) => mudarFeedback({ nota }),
    async concluir(): Promise<void> {
      if (vista.fechada) return;
      mostrar({ fechada: true });
      try {
        await gravarFeedback();
        await gravador.concluir();
      } catch (erro) {
        mostrar({ fechada: false });
        throw erro;
      }
    },
  };
}
