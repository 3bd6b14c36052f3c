import type { DadosDaFicha } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import { duracaoDoJogo, eventosVistos, type OperacaoDaFila, repetidoPor } from './fila';
import type { GoloEmAberto } from './golo';
import { eDeOutroDia, RELOGIO_PARADO, type RelogioDeJogo } from './relogio';

/** What the phone keeps of a game. */
export interface EstadoDoBanco {
  /** The last sheet that the server returned. */
  ficha: DadosDaFicha | null;
  relogio: RelogioDeJogo;
  fila: readonly OperacaoDaFila[];
  /** The records that were taken for another phone's, by their `cop`: this one is told so until he goes on. */
  repetidos: readonly string[];
}
export const BANCO_VAZIO: EstadoDoBanco = { ficha: null, relogio: RELOGIO_PARADO, fila: [], repetidos: [] };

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
  /** Null once the server has answered; undefined before the first answer, or failure. */
  entrave: Entrave | null | undefined;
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

/** The minutes at which another phone had told what this one is told of, as long as that stands. */
export function minutosRepetidos(estado: EstadoDoBanco): number[] {
  const vistos = estado.repetidos.length ? registados(estado) : [];
  const minutos = estado.repetidos.flatMap((cop) => repetidoPor(vistos, cop)?.minuto ?? []);
  return [...new Set(minutos)].sort((a, b) => a - b);
}

/** The records that stood for themselves before a change, or weren't there, and count as another phone's after it. */
function agoraRepetidos(antes: EstadoDoBanco, depois: EstadoDoBanco): string[] {
  const [vistos, verao] = [registados(antes), registados(depois)];
  const cops = new Set([...antes.fila, ...depois.fila].map(({ cop }) => cop));
  return [...cops].filter((cop) => !repetidoPor(vistos, cop) && repetidoPor(verao, cop));
}

/** What a bench shows, and keeps on the phone. Writes land in the order of the calls to `guardar`. */
export function criarVista(guardado: EstadoDoBanco, guardar: (estado: EstadoDoBanco) => Promise<void>) {
  let vista: VistaDoBanco = {
    ...guardado,
    aCarregar: true,
    entrave: undefined,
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
      const depois = { ...vista, ...mudanca };
      const novos = agoraRepetidos(vista, depois);
      // A goal whose scorer is being put right is another phone's by now: the scorer to be told belongs to the next.
      const golo = depois.golo?.aCorrigir && novos.includes(depois.golo.cop) ? null : depois.golo;
      mostrar({ ...mudanca, golo, repetidos: [...depois.repetidos, ...novos] });
      const { ficha, relogio, fila, repetidos } = vista;
      const porGuardar = await guardar({ ficha, relogio, fila, repetidos }).then(
        () => false,
        () => true,
      );
      if (porGuardar !== vista.porGuardar) mostrar({ porGuardar });
    },
  };
}
export type Vista = ReturnType<typeof criarVista>;
