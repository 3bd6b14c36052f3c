import { suspenderSync } from '@/data/agenda';
import { textoDaFalha } from '@/shell/falha';
import { t } from '@/shell/traducao';
import { criarEstado } from '../motor/motor';

/** What a drill's screen shows. */
export interface Ecra<E> {
  ler: () => E;
  mudar: (mudancas: Partial<E>) => void;
}

/** One phone's stay in one room. */
interface Estadia {
  entrar: () => Promise<void>;
  /** Leaves the room; also called after a failed `entrar`, or in the middle of it. */
  sair: () => Promise<void>;
}

export const mensagemDe = (erro: unknown): string => textoDaFalha(erro) || t('common.actionFailed');

/** A phone's stays in a drill's rooms, one after another. A failure to get in leaves again and shows in `erro`. */
export function criarVisitas<E extends { erro: string | null; ocupado: boolean }, V extends Estadia>(
  fora: E,
  emJogo: (estado: E) => boolean,
) {
  const estado = criarEstado(fora);
  const { ler, ouvir } = estado;
  let visita: V | null = null;
  let saida: Promise<unknown> = Promise.resolve();
  let retomarSync: (() => void) | null = null;

  function mudar(mudancas: Partial<E>): void {
    estado.mudar({ ...ler(), ...mudancas });
    // A sync would disturb the measurement.
    if (emJogo(ler())) retomarSync ??= suspenderSync();
    else {
      retomarSync?.();
      retomarSync = null;
    }
  }

  async function sair(erro: string | null = null): Promise<void> {
    saida = Promise.all([saida, visita?.sair()]);
    visita = null;
    mudar({ ...fora, erro });
    await saida;
  }

  /** Does nothing while the phone is in another room. A failure is told with the advice, if there is one. */
  async function abrir(esta: V, inicio: Partial<E>, conselho: string | null = null): Promise<void> {
    if (visita) return;
    visita = esta;
    mudar({ ...inicio, erro: null, ocupado: true });
    // The Bluetooth of the room before must have stopped, or its stop would end this one.
    await saida;
    await esta.entrar().catch(async (erro) => {
      if (visita === esta) await sair([mensagemDe(erro), conselho ?? []].flat().join('\n'));
    });
  }

  return { ler, ouvir, mudar, abrir, atual: () => visita, sair: () => sair() };
}
