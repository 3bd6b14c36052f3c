import { criarAudiencia } from '@/data/criarAudiencia';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { haRegisto, proximoEstadoDePresenca } from '../presencas';

export interface Execucao {
  sessao: SessionInstance;
  itens: SessionInstanceItem[];
}

/** What the store held, and the `agora()` from before it was asked. */
export interface Leitura extends Execucao {
  pedidaEm: number;
}

export type MudancaDoItem = Partial<Pick<SessionInstanceItem, 'done' | 'cargaKg' | 'notasExec'>>;
type MudancaDaSessao = Partial<Pick<SessionInstance, 'presencas' | 'ausencias' | 'date' | 'status'>>;

/** The writes of a row take effect in the order in which they are called. */
interface Gravador {
  sessao(id: string, sessao: SessionInstance): Promise<void>;
  item(id: string, mudanca: MudancaDoItem): Promise<void>;
  aoFalhar(): void;
}

interface Edicao {
  /** Sets values, never steps from them: it does no harm over a reading that holds it already. */
  aplicar(execucao: Execucao): Execucao;
  /** Infinity while it is being written. */
  gravadaEm: number;
}

let instante = 0;

/** Orders readings and writes among each other, which a clock's milliseconds could not. */
export const agora = (): number => ++instante;

/**
 * A session while it is run. Every edit shows and goes to the store at once, from what the edit before it left. It
 * lies over each reading until one comes that was asked for after it was written, so no reload takes a tap back.
 */
export function criarExecucao(primeira: Leitura, gravador: Gravador) {
  let lida = primeira;
  let edicoes: Edicao[] = [];
  let vista: Execucao = primeira;
  /** The register written for a squad that wasn't known yet. */
  let provisorio: string | null = null;
  const { ouvir, avisar } = criarAudiencia();

  function mostrar(nova: Execucao): void {
    vista = nova;
    avisar();
  }

  function ficarCom(fica: (edicao: Edicao) => boolean): void {
    edicoes = edicoes.filter(fica);
    mostrar(edicoes.reduce<Execucao>((execucao, { aplicar }) => aplicar(execucao), lida));
  }

  function editar(aplicar: Edicao['aplicar'], gravar: () => Promise<void>): void {
    const edicao = { aplicar, gravadaEm: Number.POSITIVE_INFINITY };
    edicoes.push(edicao);
    mostrar(aplicar(vista));
    gravar().then(
      () => {
        edicao.gravadaEm = agora();
      },
      () => {
        ficarCom((outra) => outra !== edicao);
        gravador.aoFalhar();
      },
    );
  }

  const saveInstance = (mudanca: MudancaDaSessao) =>
    editar(
      ({ sessao, itens }) => ({ sessao: { ...sessao, ...mudanca }, itens }),
      () => gravador.sessao(vista.sessao.id, vista.sessao),
    );

  return {
    ver: () => vista,
    ouvir,
    receber(leitura: Leitura): void {
      if (leitura.pedidaEm <= lida.pedidaEm) return;
      lida = leitura;
      ficarCom(({ gravadaEm }) => gravadaEm > leitura.pedidaEm);
    },

    togglePresenca(atleta: string, plantel: readonly string[]): void {
      const { presencas, ausencias } = proximoEstadoDePresenca(vista.sessao, atleta, plantel);
      saveInstance({ presencas, ausencias });
    },
    /**
     * A done session counts as having a register, so without one all who showed as present are written into it. While
     * the server is still asked for the squad, `plantel` is a guess that `acertarPlantel` corrects.
     */
    toggleStatus(plantel: readonly string[], incerto = false): void {
      const { sessao } = vista;
      const semRegisto = sessao.targetType === 'group' && !haRegisto(sessao);
      if (semRegisto && incerto) provisorio = plantel.join();
      const status = sessao.status === 'realizada' ? 'planeada' : 'realizada';
      saveInstance(semRegisto ? { status, presencas: [...plantel] } : { status });
    },
    acertarPlantel(plantel: readonly string[]): void {
      if (provisorio === vista.sessao.presencas.join()) saveInstance({ presencas: [...plantel] });
      provisorio = null;
    },
    mudarData: (date: string) => saveInstance({ date }),
    patchItem: (id: string, mudanca: MudancaDoItem) =>
      editar(
        ({ sessao, itens }) => ({
          sessao,
          itens: itens.map((item) => (item.id === id ? { ...item, ...mudanca } : item)),
        }),
        () => gravador.item(id, mudanca),
      ),
  };
}
