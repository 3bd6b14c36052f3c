import { recusouDeVez } from '@/data/api/cliente';
import { apiFlashFinishRun } from '@/data/api/salas';
import { runFechada, runsPorFechar } from '@/data/store';
import type { Corrida } from './corrida';

/** Tells the server which Flash runs ended while it was out of reach, and their coach has left the screen since. */
export async function fecharRuns(corrida: Corrida): Promise<void> {
  for (const { sala, run, ...totais } of await runsPorFechar(corrida.db)) {
    corrida.confirmar();
    try {
      await apiFlashFinishRun(corrida.token, sala, run, totais);
      corrida.enviou = true;
    } catch (erro) {
      if (!recusouDeVez(erro)) continue;
    }
    await corrida.gravar((tx) => runFechada(run, tx));
  }
}
