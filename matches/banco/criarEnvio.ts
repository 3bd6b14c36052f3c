import { ApiError, type DadosDaFicha, jaNaoExiste, semAcesso, semLigacao } from '@/data/api';
import { criarTurno } from '@/data/criarTurno';
import { fichaSemNomes } from '@/data/store';
import { textoDaFalha } from '@/shell/falha';
import { eFicha } from '../registos/eFicha';
import { faltaAcesso } from '../registos/faltaAcesso';
import { type Entrave, relogioDeHoje, type Vista } from './criarVista';
import { chegadas, copDoApagar, enviarFila, marcarTentada, type OperacaoDaFila, semRespondidas } from './fila';
import { aSeguir } from './golo';
import { pausar, type RelogioDeJogo } from './relogio';

export interface ServidorDoBanco {
  ficha(): Promise<DadosDaFicha>;
  enviar(operacao: OperacaoDaFila): Promise<DadosDaFicha>;
  /**
   * Closes the sheet by the length that the coach typed or, without one, by the sheet's own: `mostrada`, unless another
   * phone has set it anew.
   */
  fechar(mostrada: number, escrita?: number): Promise<DadosDaFicha>;
}

export interface PortasDoEnvio {
  /** Null unless the account that owns this bench is signed in. */
  servidor(): Promise<ServidorDoBanco | null>;
  agora(): number;
  /** Does something after this many milliseconds. Gives the way to call it off. */
  daquiA(ms: number, fazer: () => void): () => void;
}

const INSISTIR_MS = 15_000;

/** What goes between a bench and the server: it loads the sheet, and sends the queue while a screen shows the bench. */
export function criarEnvio({ ver, mostrar, mudar }: Vista, portas: PortasDoEnvio) {
  /** How many screens show the bench. */
  let abertos = 0;
  let desarmar = () => {};
  let aoRecusar: (mensagens: string[]) => void = () => {};
  let aEnviar = false;
  /** Counted, so that a load knows what has come since it began. */
  let [aceites, cargas] = [0, 0];
  /** The athletes who left the phone while the app runs. */
  const sairam: string[] = [];

  const porMandar = () => aSeguir(ver().fila, ver().golo);

  /** Runs and the closing take turns, so that the last sheet to arrive is the newest. */
  const naVez = criarTurno();

  /** Notes with each event since when it is on show: nobody has seen what came while no screen showed the bench. */
  function comVistos(ficha: DadosDaFicha): DadosDaFicha {
    const vistos = new Map(ver().ficha?.eventos.map(({ id, visto }) => [id, visto]));
    const agora = abertos ? portas.agora() : undefined;
    return { ...ficha, eventos: ficha.eventos.map((e) => ({ ...e, visto: vistos.get(e.id) ?? agora })) };
  }

  async function pedirFicha(pedir: () => Promise<DadosDaFicha>): Promise<DadosDaFicha> {
    const jaTinhamSaido = sairam.length;
    const ficha = await pedir();
    if (!eFicha(ficha)) throw semLigacao();
    return fichaSemNomes(comVistos(ficha), sairam.slice(jaTinhamSaido));
  }

  // A login that can't be read counts as none: the queue waits for the next try.
  const servidorSeHouver = () => portas.servidor().catch(() => null);

  /** Drops the sheet of a deleted game, with its names. The queue stays: what the coach recorded isn't dropped here. */
  async function largarFicha(): Promise<void> {
    if (ver().ficha) await mudar({ ficha: null });
  }

  /** Once the sheet is closed the match is over, also when that was done elsewhere or by somebody else. */
  function relogioCom({ jogo }: DadosDaFicha): RelogioDeJogo {
    const agora = portas.agora();
    if (!jogo.ficha_fechada_em || ver().ficha?.jogo.ficha_fechada_em) return ver().relogio;
    return pausar(ver().relogio, Math.min(Date.parse(jogo.ficha_fechada_em) || agora, agora));
  }

  async function carregar(): Promise<void> {
    const [esta, aceitesAntes] = [++cargas, aceites];
    mostrar({ aCarregar: true, relogio: relogioDeHoje(ver(), portas.agora()) });
    const servidor = await servidorSeHouver();
    const resposta = servidor && (await pedirFicha(servidor.ficha).catch((erro: unknown) => ({ erro })));
    if (esta !== cargas) return;
    mostrar({ aCarregar: false });
    if (!resposta) return;
    if ('erro' in resposta) {
      const texto = textoDaFalha(resposta.erro);
      if (jaNaoExiste(resposta.erro)) {
        void largarFicha();
        mostrar({ entrave: { tipo: 'semJogo', texto } });
        // The queue has nowhere to go either: sending it gets the answer that empties it.
        return void enviar();
      }
      const tipo = faltaAcesso(resposta.erro) || semAcesso(resposta.erro) ? 'recusa' : 'rede';
      mostrar({ entrave: { tipo, texto } });
      // What was undone ends with the answer that nobody may send it.
      return void (tipo === 'recusa' && enviar());
    }
    // A load that began before the last accepted change may not hold it.
    const nova = aceites === aceitesAntes && {
      ficha: resposta,
      relogio: relogioCom(resposta),
      fila: semRespondidas(ver().fila, chegadas(ver().fila, resposta.eventos), resposta.eventos),
    };
    void mudar({ ...nova, entrave: null });
    void enviar();
  }

  function aceitar(operacao: OperacaoDaFila, ficha: DadosDaFicha): void {
    aceites += 1;
    const fila = semRespondidas(ver().fila, [operacao], ficha.eventos);
    void mudar({ ficha, relogio: relogioCom(ficha), fila, entrave: null });
  }

  async function enviarUma(
    servidor: ServidorDoBanco,
    { cop }: Pick<OperacaoDaFila, 'cop'>,
  ): Promise<DadosDaFicha | null> {
    const operacao = ver().fila.find((o) => o.cop === cop);
    if (!operacao) return null;
    // The record is sent also when this write fails: the server is then the only place where it is safe.
    if (operacao.op === 'criar' && !operacao.fase) await mudar({ fila: marcarTentada(ver().fila, cop) });
    try {
      const ficha = await pedirFicha(() => servidor.enviar(operacao));
      aceitar(operacao, ficha);
      // A record undone meanwhile is deleted at once, before the next ones find their place among the others.
      return (await enviarUma(servidor, { cop: copDoApagar(cop) })) ?? ficha;
    } catch (erro) {
      const { ficha } = ver();
      if (!jaNaoExiste(erro)) throw erro;
      if (operacao.op !== 'apagar' || !ficha) {
        // A 404 may be about the athlete in the record, not the match: where the sheet still loads, only this record is
        // refused.
        await pedirFicha(servidor.ficha);
        throw new ApiError(textoDaFalha(erro), 422, {}, true);
      }
      aceitar(operacao, { ...ficha, eventos: ficha.eventos.filter(({ id }) => id !== operacao.eventoId) });
      void carregar();
      return null;
    }
  }

  /** Sends the queue once; tells whether it reached the end of what it took. */
  async function correr(): Promise<boolean> {
    const servidor = await servidorSeHouver();
    const levada = porMandar();
    if (!servidor || !levada.length) return false;
    const { fila, recusas, semRede, semAcesso, semJogo } = await enviarFila(levada, (operacao) =>
      enviarUma(servidor, operacao),
    );
    if (semJogo !== undefined) {
      await mudar({ ficha: null, fila: [], golo: null, entrave: { tipo: 'semJogo', texto: semJogo } });
      return false;
    }
    const recusa: Entrave | null = semAcesso === null ? null : { tipo: 'recusa', texto: semAcesso };
    const entrave: Entrave | null = semRede ? { tipo: 'rede', texto: '' } : recusa;
    const respondidas = levada.filter((operacao) => !fila.includes(operacao));
    if (!respondidas.length) mostrar({ entrave });
    else void mudar({ fila: semRespondidas(ver().fila, respondidas, ver().ficha?.eventos ?? []), entrave });
    if (recusas.length) aoRecusar(recusas);
    return !fila.length;
  }

  async function enviar(): Promise<void> {
    if (aEnviar || !abertos || !porMandar().length) return;
    aEnviar = true;
    const foiTudo = await naVez(correr).finally(() => {
      aEnviar = false;
    });
    // What was recorded meanwhile.
    if (foiTudo) await enviar();
  }

  /** Tries again whatever is left undone. With nothing to send, it looks what other phones have recorded. */
  function insistir(): void {
    if (ver().porGuardar) void mudar({});
    if (porMandar().length) void enviar();
    else if (ver().ficha && !ver().aCarregar) void carregar();
  }

  function armar(): void {
    desarmar = portas.daquiA(INSISTIR_MS, () => {
      armar();
      insistir();
    });
  }

  return {
    carregar,
    enviar,
    insistir,
    largarFicha,

    /** Holds the bench open while a screen shows it; several may at once. Gives the way to close it. */
    abrir(avisarRecusas: typeof aoRecusar): () => void {
      aoRecusar = avisarRecusas;
      if (++abertos === 1) armar();
      const { ficha } = ver();
      if (ficha) mostrar({ ficha: comVistos(ficha) });
      return () => {
        if (--abertos === 0) desarmar();
      };
    },

    /** Sends one operation past the queue. False where the server can't be asked. */
    mandarJa: (operacao: OperacaoDaFila): Promise<boolean> =>
      naVez(async () => {
        const servidor = await servidorSeHouver();
        if (!servidor) return false;
        aceitar(operacao, await pedirFicha(() => servidor.enviar(operacao)));
        return true;
      }),

    /** Closes the sheet. False without a login; rejects when the sheet did not close. */
    fechar: (...duracoes: Parameters<ServidorDoBanco['fechar']>): Promise<boolean> =>
      naVez(async () => {
        const servidor = await portas.servidor();
        if (!servidor) return false;
        const ficha = await pedirFicha(() => servidor.fechar(...duracoes));
        aceites += 1;
        void mudar({ ficha, relogio: pausar(ver().relogio, portas.agora()) });
        return true;
      }),

    /** These athletes have left the phone: their names go, also from a reply that is on its way. */
    esquecer(ids: readonly string[]): void {
      sairam.push(...ids);
      const { ficha: antes } = ver();
      const ficha = antes && fichaSemNomes(antes, ids);
      if (ficha !== antes) void mudar({ ficha });
    },
  };
}
