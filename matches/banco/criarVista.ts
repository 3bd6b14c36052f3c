import type { DadosDaFicha } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import { duracaoDoJogo, eventosVistos, type OperacaoDaFila } from './fila';
import type { GoloEmAberto } from './golo';
import { eDeOutroDia, RELOGIO_PARADO, type RelogioDeJogo } from './relogio';

/** What the phone keeps of a game. */
export interface EstadoDoBanco {
  /** The last sheet that the server returned. */
  ficha: DadosDaFicha | null;
  relogio: RelogioDeJogo;
  fila: readonly OperacaoDaFila[];
}
export const BANCO_VAZIO: EstadoDoBanco = { ficha: null, relogio: RELOGIO_PARADO, fila: [] };

/**
 * Why the last request came to nothing. The server's refusal has its words, and so has the end of a deleted game;
 * anything else may pass by itself.
 */
export interface Entrave {
  tipo: 'recusa' | 'rede' | 'semJogo';
  texto: string;
}

/** What is known only while the app runs. */
interface Situacao {
  aCarregar: boolean;
  entrave: Entrave | null;
  golo: GoloEmAberto | null;
  /** The last write failed: what is on show would not outlive the app. */
  porGuardar: boolean;
}
export type VistaDoBanco = EstadoDoBanco & Situacao;

export const registados = ({ ficha, fila }: EstadoDoBanco) => eventosVistos(ficha?.eventos ?? [], fila);
export const duracaoDe = ({ ficha, fila }: EstadoDoBanco): number => (ficha && duracaoDoJogo(ficha, fila)) ?? 0;

/** The bench's clock, without what is left over from a try before the match. */
export function relogioDeHoje(estado: EstadoDoBanco, agora: number): RelogioDeJogo {
  const porJogar = !registados(estado).length && !estado.ficha?.jogo.ficha_fechada_em;
  return porJogar && eDeOutroDia(estado.relogio, agora) ? RELOGIO_PARADO : estado.relogio;
}

/** What a bench shows, and keeps on the phone. Writes land in the order of the calls to `guardar`. */
export function criarVista(guardado: EstadoDoBanco, guardar: (estado: EstadoDoBanco) => Promise<void>) {
  let vista: VistaDoBanco = {
    ...guardado,
    aCarregar: true,
    entrave: null,
    golo: null,
    porGuardar: false,
  };
  const { ouvir, avisar } = criarAudiencia();

  function mostrar(mudanca: Partial<VistaDoBanco>): void {
    vista = { ...vista, ...mudanca };
    avisar();
  }

  return {
    ver: (): VistaDoBanco => vista,
    ouvir,
    /** Shows a change that needs no writing. */
    mostrar,
    /** Shows at once; settles when the write has ended, however it ends. */
    async mudar(mudanca: Partial<VistaDoBanco>): Promise<void> {
      mostrar(mudanca);
      const { ficha, relogio, fila } = vista;
      const porGuardar = await guardar({ ficha, relogio, fila }).then(
        () => false,
        () => true,
      );
      if (porGuardar !== vista.porGuardar) mostrar({ porGuardar });
    },
  };
}
export type Vista = ReturnType<typeof criarVista>;
