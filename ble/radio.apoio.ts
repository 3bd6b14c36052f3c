import { bluetoothDoRadio } from '@/platform/bluetoothDoRadio';
import type { Fio } from '@/platform/radio.tipos';
import { type AmbienteDoRadio, type CondicoesDoRadio, criarRadio } from '@/server/radio/criarRadio';
import type { AparelhoBle } from './ligar';

interface DoTelefone {
  agora?: () => number;
  /** Runs what the radio tells this phone, in order; a simulation runs it as that phone's process. */
  correr?: (fazer: () => void) => unknown;
}

/**
 * The development server's radio, in memory. Without delays nothing needs a timer; with them it follows fake ones.
 *
 *     const radio = criarRadioDeTeste();
 *     const ana = criarAnfitriaoBle(radio.telefone('ana'));
 *     const rui = criarConvidadoBle(undefined, radio.telefone('rui'));
 *     radio.definir('rui', { cortado: true });
 */
export function criarRadioDeTeste(ambiente: AmbienteDoRadio = {}) {
  const radio = criarRadio(ambiente);

  function telefone(nome: string, { agora = () => Date.now(), correr = (f) => queueMicrotask(f) }: DoTelefone = {}) {
    const fios: Fio[] = [];
    let vivo = true;
    const bluetooth = bluetoothDoRadio((receber) => {
      if (!vivo) return { enviar() {}, fechar() {} };
      const fio = radio.abrirFio(nome, (sinal) => correr(() => vivo && receber(sinal)));
      fios.push(fio);
      return fio;
    });
    return {
      ...({ ...bluetooth, agora, aleatorio: ambiente.aleatorio ?? Math.random } satisfies AparelhoBle),
      definir: (condicoes?: Partial<CondicoesDoRadio>) => radio.definir(nome, condicoes),
      /** The app is killed: it hears nothing more. Ask for the phone again to start it anew. */
      matar(): void {
        vivo = false;
        for (const fio of fios) fio.fechar();
      },
    };
  }

  return { ...radio, telefone };
}
export type RadioDeTeste = ReturnType<typeof criarRadioDeTeste>;
