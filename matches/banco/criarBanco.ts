import {
  type DadosDaFicha,
  type EventoDeJogo,
  jaNaoExiste,
  recusouDeVez,
  semAcesso,
  semLigacao,
  type TipoDeEvento,
} from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import { criarTurno } from '@/data/criarTurno';
import { fichaSemNomes } from '@/data/store';
import { textoDaFalha } from '@/shell/falha';
import { t } from '@/shell/traducao';
import { ditoPorOutro } from '../registos/ditoPorOutro';
import { eFicha } from '../registos/eFicha';
import { titularesDe } from '../registos/emCampo';
import { encaixar } from '../registos/encaixar';
import { ultimoMinuto } from '../registos/eventos';
import { faltaAcesso } from '../registos/faltaAcesso';
import { DURACAO } from '../registos/jogo';
import {
  assistir,
  type Criar,
  chegadas,
  copDoApagar,
  desfazer,
  duracaoDoJogo,
  enviarFila,
  eventosVistos,
  marcarTentada,
  type OperacaoDaFila,
  semRespondidas,
} from './fila';
import { aindaSeCorrige, aSeguir, type GoloEmAberto, MINUTO_DO_GOLO } from './golo';
import {
  andar,
  eDeOutroDia,
  meioDoJogo,
  minutoDoRegisto,
  pausar,
  pelosRegistos,
  RELOGIO_PARADO,
  type RelogioDeJogo,
  segundaParte,
} from './relogio';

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

export interface ServidorDoBanco {
  ficha(): Promise<DadosDaFicha>;
  enviar(operacao: OperacaoDaFila): Promise<DadosDaFicha>;
  /** By the length that the coach typed or, without one, by the sheet's: `mostrada`, unless another phone has set it anew. */
  fechar(mostrada: number, escrita?: number): Promise<DadosDaFicha>;
}

interface Portas {
  /** Writes must land in the order of the calls. */
  guardar(estado: EstadoDoBanco): Promise<void>;
  /** Null without a session of the account that owns this bench. */
  servidor(): Promise<ServidorDoBanco | null>;
  agora(): number;
  novoCop(): string;
  /** Gives the way to call it off. */
  daquiA(ms: number, fazer: () => void): () => void;
}

const INSISTIR_MS = 15_000;

/** The one owner of a game's bench: it keeps every change on the phone, and sends its queue while it is open. */
export function criarBanco(guardado: EstadoDoBanco, portas: Portas) {
  let vista: VistaDoBanco = {
    ...guardado,
    aCarregar: true,
    entrave: null,
    golo: null,
    porGuardar: false,
  };
  const { ouvir, avisar } = criarAudiencia();
  let abertos = 0;
  let desarmar = () => {};
  let aoRecusar: (mensagens: string[]) => void = () => {};
  let aEnviar = false;
  let aceites = 0;
  let cargas = 0;
  const sairam: string[] = [];

  function mostrar(mudanca: Partial<VistaDoBanco>): void {
    vista = { ...vista, ...mudanca };
    avisar();
  }

  const porMandar = () => aSeguir(vista.fila, vista.golo);

  /** Shows at once; settles when the write has ended, however it ends. */
  async function mudar(mudanca: Partial<VistaDoBanco>): Promise<void> {
    mostrar(mudanca);
    const { ficha, relogio, fila } = vista;
    const porGuardar = await portas.guardar({ ficha, relogio, fila }).then(
      () => false,
      () => true,
    );
    if (porGuardar !== vista.porGuardar) mostrar({ porGuardar });
  }

  /** Runs and the closing take turns, so that the last sheet to arrive is the newest. */
  const naVez = criarTurno();

  async function pedirFicha(pedir: () => Promise<DadosDaFicha>): Promise<DadosDaFicha> {
    const jaTinhamSaido = sairam.length;
    const ficha = await pedir();
    if (!eFicha(ficha)) throw semLigacao();
    return fichaSemNomes(ficha, sairam.slice(jaTinhamSaido));
  }

  // A session that can't be read is none: the queue waits for the next try.
  const servidorSeHouver = () => portas.servidor().catch(() => null);

  /** Of a deleted game no name stays. What the coach recorded is not this function's to drop. */
  async function largarFicha(): Promise<void> {
    if (vista.ficha) await mudar({ ficha: null });
  }

  /** Once the sheet is closed the match is over, also when that was done elsewhere or by somebody else. */
  function relogioCom({ jogo }: DadosDaFicha): RelogioDeJogo {
    const agora = portas.agora();
    if (!jogo.ficha_fechada_em || vista.ficha?.jogo.ficha_fechada_em) return vista.relogio;
    return pausar(vista.relogio, Math.min(Date.parse(jogo.ficha_fechada_em) || agora, agora));
  }

  async function carregar(): Promise<void> {
    const [esta, aceitesAntes] = [++cargas, aceites];
    mostrar({ aCarregar: true, relogio: relogioDeHoje() });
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
        // What waits has nowhere to go either.
        return void enviar();
      }
      const tipo = faltaAcesso(resposta.erro) || semAcesso(resposta.erro) ? 'recusa' : 'rede';
      return mostrar({ entrave: { tipo, texto } });
    }
    // A load that began before the last accepted change may not hold it.
    const nova = aceites === aceitesAntes && {
      ficha: resposta,
      relogio: relogioCom(resposta),
      fila: semRespondidas(vista.fila, chegadas(vista.fila, resposta.eventos), resposta.eventos),
    };
    void mudar({ ...nova, entrave: null });
    void enviar();
  }

  function aceitar(operacao: OperacaoDaFila, ficha: DadosDaFicha): void {
    aceites += 1;
    const fila = semRespondidas(vista.fila, [operacao], ficha.eventos);
    void mudar({ ficha, relogio: relogioCom(ficha), fila, entrave: null });
  }

  async function enviarUma(
    servidor: ServidorDoBanco,
    { cop }: Pick<OperacaoDaFila, 'cop'>,
  ): Promise<DadosDaFicha | null> {
    const operacao = vista.fila.find((o) => o.cop === cop);
    if (!operacao) return null;
    // It goes also when this write fails: the server is then the only place where the record is safe.
    if (operacao.op === 'criar' && !operacao.fase) await mudar({ fila: marcarTentada(vista.fila, cop) });
    try {
      const ficha = await pedirFicha(() => servidor.enviar(operacao));
      aceitar(operacao, ficha);
      // Undone meanwhile, it goes before the next records find their place among the others.
      return (await enviarUma(servidor, { cop: copDoApagar(cop) })) ?? ficha;
    } catch (erro) {
      if (operacao.op !== 'apagar' || !jaNaoExiste(erro) || !vista.ficha) throw erro;
      aceitar(operacao, { ...vista.ficha, eventos: vista.ficha.eventos.filter(({ id }) => id !== operacao.eventoId) });
      void carregar();
      return null;
    }
  }

  /** One run; tells whether it reached the end of the queue that it took. */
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
    else void mudar({ fila: semRespondidas(vista.fila, respondidas, vista.ficha?.eventos ?? []), entrave });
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
    if (vista.porGuardar) void mudar({});
    if (porMandar().length) void enviar();
    else if (vista.ficha && !vista.aCarregar) void carregar();
  }

  function armar(): void {
    desarmar = portas.daquiA(INSISTIR_MS, () => {
      armar();
      insistir();
    });
  }

  function mudarFila(fila: EstadoDoBanco['fila']): void {
    void mudar({ fila, golo: null });
    void enviar();
  }

  /** The goal goes up; its question stays. */
  function soltarGolo(): void {
    if (!vista.golo?.retido) return;
    mostrar({ golo: { ...vista.golo, retido: false } });
    void enviar();
  }

  function contarMinuto({ cop, desde }: GoloEmAberto): void {
    portas.daquiA(MINUTO_DO_GOLO, () => {
      if (vista.golo?.cop !== cop || vista.golo.desde !== desde) return;
      soltarGolo();
      // Left open, the question who scored is by now that of another goal.
      if (vista.golo.aCorrigir) mostrar({ golo: null });
    });
  }

  function acertarRelogio(relogio: RelogioDeJogo): void {
    void mudar({ relogio });
    soltarGolo();
  }

  const duracao = () => (vista.ficha && duracaoDoJogo(vista.ficha, vista.fila)) ?? 0;
  const registados = () => eventosVistos(vista.ficha?.eventos ?? [], vista.fila);

  /** The goal whose scorer is being put right: the next one that is told takes its place. */
  const errado = (tipo: TipoDeEvento) => (tipo === 'golo' && vista.golo?.aCorrigir ? vista.golo : null);

  function semErrado(tipo: TipoDeEvento): EstadoDoBanco['fila'] {
    const golo = errado(tipo);
    if (!golo) return vista.fila;
    return desfazer(vista.fila, { client_op_id: golo.cop }, portas.novoCop(), vista.ficha?.eventos ?? []);
  }

  /** At the clock's minute, moved by `acerto`, or at the next one at which it can have happened. */
  function criar(tipo: TipoDeEvento, acerto: number, atleta_id: string | null, atleta2_id: string | null): Criar {
    const cop = portas.novoCop();
    const eventos = registados();
    const minuto = minutoDoRegisto(vista.relogio, portas.agora(), duracao(), {
      acerto,
      ultimo: ultimoMinuto(eventos),
      doGolo: errado(tipo)?.minuto,
    });
    const dados: EventoDeJogo = { tipo, minuto, atleta_id, atleta2_id, client_op_id: cop };
    // What another coach has told already stands where he put it.
    const mudados = ditoPorOutro(eventos, dados)
      ? null
      : encaixar(titularesDe(vista.ficha?.convocatoria ?? []), eventos, dados);
    return { op: 'criar', cop, dados: { ...dados, minuto: mudados?.get(dados) ?? minuto } };
  }

  /** A try before the match leaves no clock to the day. */
  function relogioDeHoje(): RelogioDeJogo {
    const porJogar = !registados().length && !vista.ficha?.jogo.ficha_fechada_em;
    return porJogar && eDeOutroDia(vista.relogio, portas.agora()) ? RELOGIO_PARADO : vista.relogio;
  }

  return {
    ver: (): VistaDoBanco => vista,
    ouvir,

    /** For as long as a screen shows it; several may. Gives the way to close it. */
    abrir(avisarRecusas: typeof aoRecusar): () => void {
      aoRecusar = avisarRecusas;
      if (++abertos === 1) armar();
      return () => {
        if (--abertos === 0) desarmar();
      };
    },
    carregar,
    insistir,
    largarFicha,

    andar() {
      const relogio = pelosRegistos(relogioDeHoje(), ultimoMinuto(registados()), duracao());
      acertarRelogio(andar(relogio, portas.agora()));
    },
    /** What the clock has run so far was a try. */
    comecarDeNovo: () => acertarRelogio(andar(RELOGIO_PARADO, portas.agora())),
    pausar: () => acertarRelogio(pausar(vista.relogio, portas.agora())),
    segundaParte: () => acertarRelogio(segundaParte(portas.agora(), ultimoMinuto(registados()), meioDoJogo(duracao()))),

    /**
     * Where the server can't be asked, the length waits like a record and counts meanwhile. Rejects when the server
     * refuses it, or would.
     */
    definirDuracao: (minutos: number): Promise<void> =>
      naVez(async () => {
        const operacao = { op: 'duracao', cop: portas.novoCop(), minutos } as const;
        const servidor = await servidorSeHouver();
        try {
          if (servidor) return aceitar(operacao, await pedirFicha(() => servidor.enviar(operacao)));
        } catch (erro) {
          if (recusouDeVez(erro)) throw erro;
        }
        if (minutos < DURACAO.min || minutos > DURACAO.max) throw new Error(t('banco.duracaoFora', DURACAO));
        mudarFila([...vista.fila, operacao]);
      }),

    registar: (tipo: TipoDeEvento, acerto: number, atleta: string | null = null, atleta2: string | null = null) =>
      mudarFila([...semErrado(tipo), criar(tipo, acerto, atleta, atleta2)]),
    /** A goal counts from its scorer on. Who assisted is asked, and added to it whenever it is told. */
    marcar(acerto: number, marcador: string): void {
      const novo = criar('golo', acerto, marcador, null);
      const golo: GoloEmAberto = {
        cop: novo.cop,
        marcador,
        minuto: novo.dados.minuto,
        desde: portas.agora(),
        // Once the wrong one has gone up, nobody there waits for the right one.
        retido: errado('golo')?.retido ?? true,
        aCorrigir: false,
      };
      void mudar({ fila: [...semErrado('golo'), novo], golo });
      contarMinuto(golo);
      void enviar();
    },
    /** Leads back from who assisted to who scored. False once that minute is over: the next goal is another one. */
    corrigirMarcador(): boolean {
      const { golo } = vista;
      const agora = portas.agora();
      if (!golo || !aindaSeCorrige(golo, agora)) return false;
      const aCorrigir = { ...golo, desde: agora, aCorrigir: true };
      mostrar({ golo: aCorrigir });
      contarMinuto(aCorrigir);
      return true;
    },
    /** Ends the question of the goal, if one is open; null says that nobody assisted, or that nobody answered. */
    assistir(atleta2_id: string | null): void {
      const { golo, fila } = vista;
      if (golo) mudarFila(atleta2_id ? assistir(fila, golo.cop, atleta2_id, portas.novoCop()) : fila);
    },
    soltarGolo,
    desfazer: (evento: Pick<EventoDeJogo, 'client_op_id'>) =>
      mudarFila(desfazer(vista.fila, evento, portas.novoCop(), vista.ficha?.eventos ?? [])),

    /** False without a session; rejects when the sheet did not close. */
    fechar: (...duracoes: Parameters<ServidorDoBanco['fechar']>): Promise<boolean> =>
      naVez(async () => {
        const servidor = await portas.servidor();
        if (!servidor) return false;
        const ficha = await pedirFicha(() => servidor.fechar(...duracoes));
        aceites += 1;
        void mudar({ ficha, relogio: pausar(vista.relogio, portas.agora()) });
        return true;
      }),

    /** These athletes have left the phone: their names go, also from a reply that is on its way. */
    esquecer(ids: readonly string[]): void {
      sairam.push(...ids);
      const ficha = vista.ficha && fichaSemNomes(vista.ficha, ids);
      if (ficha !== vista.ficha) void mudar({ ficha });
    },
  };
}
export type BancoDoJogo = ReturnType<typeof criarBanco>;
