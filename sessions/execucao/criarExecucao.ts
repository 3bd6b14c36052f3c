import { criarAudiencia } from '@/data/criarAudiencia';
import { marcar } from '@/data/presencas';
import type { MudancaDaSessao } from '@/data/store';
import type { SessionInstance, SessionInstanceItem } from '@/data/tipos';
import { estadoMarcado, haRegisto, marcarSemPlantel, proximoEstadoDePresenca } from '../presencas';
import { equipaDa } from './plantel';

export interface Execucao {
  sessao: SessionInstance;
  itens: SessionInstanceItem[];
}

/** What the store held, and the `agora()` from before it was asked. */
export interface Leitura extends Execucao {
  pedidaEm: number;
  /** The team's session was marked as done, and nobody in it, before the phone knew who is in the team. */
  porAcertar: boolean;
}

export type MudancaDoItem = Partial<Pick<SessionInstanceItem, 'done' | 'cargaKg' | 'notasExec'>>;

/** The writes of a row take effect in the order in which they are called. */
interface Gravador {
  sessao(id: string, mudanca: MudancaDaSessao): Promise<void>;
  item(id: string, mudanca: MudancaDoItem): Promise<void>;
  porAcertar(sim: boolean): void;
  aoFalhar(): void;
}

/** The session's squad, by id; null while the phone's athletes stand in for it. */
type Plantel = readonly string[] | null;

interface Edicao {
  /**
   * Applies the edit. It sets values, never steps from them, so it does no harm to a reading that has the edit already.
   */
  aplicar(execucao: Execucao): Execucao;
  /** Infinity while it is being written. */
  gravadaEm: number;
}

/** The session as the store will have it after a change. */
const comMudanca = (sessao: SessionInstance, { marcas, plantel, ...campos }: MudancaDaSessao): SessionInstance => ({
  ...sessao,
  ...campos,
  ...((marcas || plantel) && marcar(sessao, { marcas, plantel })),
});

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
  let { porAcertar } = primeira;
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
      ({ sessao, itens }) => ({ sessao: comMudanca(sessao, mudanca), itens }),
      () => gravador.sessao(vista.sessao.id, mudanca),
    );

  function deixarPorAcertar(sim: boolean): void {
    if (sim === porAcertar || !equipaDa(vista.sessao)) return;
    porAcertar = sim;
    gravador.porAcertar(sim);
  }

  return {
    ver: () => vista,
    ouvir,
    receber(leitura: Leitura): void {
      if (leitura.pedidaEm <= lida.pedidaEm) return;
      lida = leitura;
      ficarCom(({ gravadaEm }) => gravadaEm > leitura.pedidaEm);
    },

    togglePresenca(atleta: string, plantel: Plantel): void {
      const { sessao } = vista;
      const depois = plantel ? proximoEstadoDePresenca(sessao, atleta, plantel) : marcarSemPlantel(sessao, atleta);
      const marcas = { [atleta]: estadoMarcado(depois, atleta) ?? null };
      saveInstance(plantel && !haRegisto(sessao) ? { marcas, plantel } : { marcas });
    },
    /** Marks all of these as present whom nobody has marked. */
    marcarTodos: (atletas: readonly string[]) => saveInstance({ plantel: atletas }),
    /** A done session counts as having a register, so without one all who showed as present are written into it. */
    toggleStatus(plantel: Plantel): void {
      const { sessao } = vista;
      const semRegisto = sessao.targetType === 'group' && !haRegisto(sessao);
      const status = sessao.status === 'realizada' ? 'planeada' : 'realizada';
      saveInstance(semRegisto && plantel ? { status, plantel } : { status });
      if (semRegisto && !plantel) deixarPorAcertar(true);
    },
    /** Called once the team's members are known: all of them were there, unless somebody was marked by hand. */
    acertarPlantel(plantel: readonly string[]): void {
      if (!porAcertar) return;
      const { presencas, ausencias, status } = vista.sessao;
      if (status === 'realizada' && !haRegisto({ presencas, ausencias })) saveInstance({ plantel });
      deixarPorAcertar(false);
    },
    mudarData: (mudanca: Pick<MudancaDaSessao, 'date' | 'status'>) => saveInstance(mudanca),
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
