import { type Diagrama, desserializar, diagramaVazio, novoDiagrama, serializar } from '@/catalogue/diagrama';
import { ApiError, faltaRede, loginMorto, semAcesso } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import type { DesenhoPorGravar } from '@/data/store';
import { TEMPLATES, templateAMostrar } from '../geometria/templates';
import { ConflitoDiagrama, type CopiaGuardada, type RepositorioDeDiagramas } from './repositorio';

/** After this long without an answer, the built-in drawing stands in. */
const ESPERA_MS = 1000;
/** How often a save goes again over a copy that this board itself left on the server. */
const REPETICOES = 3;

/** The server's copy of a drawing. One that the exercise only borrows has no stamp. */
type Achado = Omit<CopiaGuardada, 'updatedAt'> & { updatedAt: string | null };

interface EstadoDoDesenho {
  /** What the board shows; it has at least one step. */
  desenho: Diagrama;
  /** Goes up whenever another drawing takes the place of the one shown. */
  abertura: number;
  aAbrir: boolean;
  /** Why the load failed, until it is tried again. */
  erro: string | null;
  /** A draft, or a load has succeeded. Until then nothing is edited, saved or attached. */
  editavel: boolean;
  /** The built-in drawing is standing in: the coach may have a saved one that looks different. */
  provisorio: boolean;
  /** The server couldn't be asked: this is the drawing as the phone knew it at that moment. */
  deQuando: string | null;
  /** Saved elsewhere since what is drawn here began: nothing is written before the coach has chosen. */
  outro: Versao | null;
  alterado: boolean;
  /** "Gravar" was pressed without network: the next sync run with one takes it along. */
  emEspera: boolean;
  aGravar: boolean;
}

interface Versao {
  copia: Achado;
  /** A save met it, and goes on if the coach keeps what is drawn here. */
  aoGravar: boolean;
}

export type Gravacao =
  { tipo: 'gravado' } | { tipo: 'conflito' } | { tipo: 'falhou'; erro: string; semLogin: boolean; emEspera: boolean };
type Contar = (gravacao: Gravacao) => void;

interface Ambiente {
  repositorio: Pick<RepositorioDeDiagramas, 'carregar' | 'guardar' | 'noTelefone'>;
  /** Where the phone keeps what is drawn and isn't saved, in case the app is ended. */
  rascunho: { ler(): Promise<DesenhoPorGravar | null>; guardar(desenho: DesenhoPorGravar | null): void };
  daPlataforma(exercicioId: string): Promise<Diagrama | null>;
  /** The exercise that this one is a copy of. */
  originalDe(exercicioId: string): Promise<string | null>;
  /** Returns what cancels it. */
  daquiA(ms: number, fazer: () => void): () => void;
}

/** The document as it is saved: its view follows its template, and all else that it came with goes along. */
const documentoDe = (desenho: Diagrama): Diagrama =>
  novoDiagrama({ ...desenho, view: TEMPLATES[templateAMostrar(desenho.template, desenho.view)].view });

const comPasso = (desenho: Diagrama): Diagrama => (desenho.steps.length ? desenho : { ...desenho, steps: [[]] });
const mensagemDe = (erro: unknown) => (erro instanceof Error && erro.message) || 'Erro desconhecido.';

/** Holds the drawing of one opening of the board, and keeps it from being lost or written over another. No `ex`: a draft. */
export function criarGuarda(
  ex: string | undefined,
  { repositorio, rascunho, daPlataforma, originalDe, daquiA }: Ambiente,
) {
  let estado: EstadoDoDesenho = {
    desenho: diagramaVazio(),
    abertura: 0,
    aAbrir: !!ex,
    erro: null,
    editavel: !ex,
    provisorio: false,
    deQuando: null,
    outro: null,
    alterado: false,
    emEspera: false,
    aGravar: false,
  };
  const { ouvir, avisar } = criarAudiencia();
  /** The server's drawing as last loaded or saved, and its stamp. */
  let base: { texto: string | null; carimbo: string | null } = { texto: null, carimbo: null };
  /** What "Gravar" left to the next sync run. */
  let pedido: string | null = null;
  /** What this phone has sent: found on the server, it is no change from elsewhere. */
  const enviados = new Set<string>();
  let largado = false;
  /** The last save failed, and may have arrived all the same. */
  let emDuvida = false;
  let gravacao: Promise<boolean> | null = null;
  let largarLeitura = () => {};

  function por(novo: Partial<EstadoDoDesenho>): void {
    estado = { ...estado, ...novo };
    avisar();
  }

  const textoDe = (desenho: Diagrama) => serializar(documentoDe(desenho));
  const difere = (texto: string) => base.texto !== null && texto !== (pedido ?? base.texto);

  const aMostrar = (desenho: Diagrama) =>
    serializar(desenho) === serializar(estado.desenho)
      ? {}
      : { desenho: comPasso(desenho), abertura: estado.abertura + 1 };

  const porGravar = (texto: string): DesenhoPorGravar => ({
    diagrama: texto,
    de: base.texto,
    esperado: base.carimbo,
    pedido,
    enviados: [...enviados],
  });

  /** The coach leaves without what isn't saved. What "Gravar" was pressed for still goes. */
  function largar(): void {
    largado = true;
    rascunho.guardar(pedido ? porGravar(pedido) : null);
  }

  /** Nothing is kept of a drawing that the server has. */
  function guardarRascunho(texto: string): void {
    // A save that was still running when the coach left has ended.
    if (largado) {
      largar();
      return;
    }
    const falta = ex ? estado.alterado || !!pedido : estado.desenho.steps.some((passo) => passo.length > 0);
    rascunho.guardar(falta ? porGravar(texto) : null);
  }

  /** Until a copy has a drawing of its own, it shows its original's: goes up from copy to original until one is found. */
  async function naLinhagem<T>(procurar: (id: string) => Promise<T | null>): Promise<T | null> {
    const vistos = new Set<string>();
    for (let id = ex ?? null; id && !vistos.has(id); id = await originalDe(id)) {
      vistos.add(id);
      const achado = await procurar(id);
      if (achado) return achado;
    }
    return null;
  }

  /** The exercise's own drawing, else its original's, else the built-in one. */
  const procurar = (ler: (id: string) => Promise<CopiaGuardada | null>) =>
    naLinhagem<Achado>(async (id) => {
      const copia = await ler(id);
      if (copia) return id === ex ? copia : { diagrama: { ...copia.diagrama, nome: undefined }, updatedAt: null };
      const deOrigem = await daPlataforma(id);
      return deOrigem && { diagrama: deOrigem, updatedAt: null };
    });

  /** As the phone last knew it; null where it never has. */
  async function procurarNoTelefone() {
    const lidos: string[] = [];
    const achado = await procurar(async (id) => {
      const lido = await repositorio.noTelefone(id);
      if (!lido) throw new Error('never read here');
      lidos.push(lido.pedidaEm);
      return lido.copia;
    }).catch(() => undefined);
    return achado === undefined ? null : { achado, deQuando: lidos.sort()[0] ?? null };
  }
  /** Shows what was found, under what was drawn here and isn't saved: now, or before the app was ended. */
  function chegou(achado: Achado | null, deQuando: string | null, guardado: DesenhoPorGravar | null): void {
    const copia = { diagrama: comPasso(achado?.diagrama ?? diagramaVazio()), updatedAt: achado?.updatedAt ?? null };
    const texto = textoDe(copia.diagrama);
    const emCurso = estado.editavel && (estado.alterado || !!pedido) ? porGravar(textoDe(estado.desenho)) : null;
    const daqui = estado.editavel ? emCurso : guardado;
    const falta = daqui && [daqui.diagrama, daqui.pedido ?? texto].some((desenhado) => desenhado !== texto);
    const desenhado = falta ? desserializar(daqui.diagrama) : null;
    const aberto = { aAbrir: false, editavel: true, provisorio: false, erro: null, deQuando };
    if (!daqui || !desenhado?.ok) {
      base = { texto, carimbo: copia.updatedAt };
      pedido = null;
      por({ ...aMostrar(copia.diagrama), ...aberto, outro: null, alterado: false, emEspera: false });
      guardarRascunho(texto);
      return;
    }
    for (const enviado of [daqui.pedido, ...(daqui.enviados ?? [])]) if (enviado) enviados.add(enviado);
    // The run that took it along may have ended since.
    const chegouOPedido = daqui.pedido === texto;
    const continua = daqui.esperado === copia.updatedAt || daqui.de === texto || enviados.has(texto);
    base = continua ? { texto, carimbo: copia.updatedAt } : { texto: daqui.de, carimbo: daqui.esperado };
    pedido = chegouOPedido ? null : daqui.pedido;
    por({
      ...(!estado.editavel && aMostrar(desenhado.diagrama)),
      ...aberto,
      outro: continua ? null : { copia, aoGravar: false },
      alterado: difere(daqui.diagrama),
      emEspera: !!pedido,
    });
    guardarRascunho(daqui.diagrama);
  }

  /** A draft goes on where the end of the app broke it off. */
  async function retomar(): Promise<void> {
    const guardado = await rascunho.ler();
    const desenhado = guardado && desserializar(guardado.diagrama);
    if (desenhado?.ok && !estado.desenho.steps.some((passo) => passo.length > 0)) por(aMostrar(desenhado.diagrama));
  }

  async function abrir(): Promise<void> {
    if (!ex) return retomar();
    // What came from the phone is compared with the server's as soon as that answers.
    if (gravacao || (estado.editavel && !estado.deQuando && !pedido)) return;
    largarLeitura();
    let largada = false;
    const abrirDoTelefone = async () => {
      const [doTelefone, guardado] = await Promise.all([procurarNoTelefone(), rascunho.ler()]);
      if (doTelefone && !largada && !estado.editavel) chegou(doTelefone.achado, doTelefone.deQuando, guardado);
    };
    const mostrarDaPlataforma = async () => {
      if (estado.editavel) return;
      // Only a stand-in: what the coach needs to hear is how the load itself ends.
      const desenho = await naLinhagem(daPlataforma).catch(() => null);
      if (desenho && !largada && !estado.editavel) por({ ...aMostrar(desenho), provisorio: true });
    };
    const pararRelogio = daquiA(ESPERA_MS, () => abrirDoTelefone().then(mostrarDaPlataforma));
    largarLeitura = () => {
      largada = true;
      pararRelogio();
    };
    por({ aAbrir: !estado.editavel, erro: null });
    try {
      const achado = await procurar((id) => repositorio.carregar(id));
      const guardado = await rascunho.ler();
      if (!largada) chegou(achado, null, guardado);
    } catch (erro) {
      // What the server refuses, or this version can't read, an older copy doesn't replace.
      if (erro instanceof ApiError && !semAcesso(erro) && !loginMorto(erro)) await abrirDoTelefone();
      if (largada || estado.editavel) return;
      por({ aAbrir: false, erro: mensagemDe(erro) });
      await mostrarDaPlataforma();
    } finally {
      pararRelogio();
    }
  }

  async function enviar(id: string, documento: Diagrama, repeticoes = REPETICOES): Promise<void> {
    const texto = serializar(documento);
    enviados.add(texto);
    try {
      const { updatedAt } = await repositorio.guardar(id, documento, base.carimbo);
      base = { texto, carimbo: updatedAt };
      pedido = null;
      enviados.clear();
    } catch (erro) {
      const nosso = erro instanceof ConflitoDiagrama && (enviados.has(erro.texto) || erro.texto === base.texto);
      if (!nosso || repeticoes === 0) throw erro;
      // An earlier save arrived and its reply didn't: nobody else's work is there.
      base.carimbo = erro.atual.updatedAt;
      await enviar(id, documento, repeticoes - 1);
    }
  }

  async function gravarAgora(id: string, contar: Contar): Promise<boolean> {
    const documento = documentoDe(estado.desenho);
    let outro: Versao | null = null;
    const fim = await enviar(id, documento).then(
      (): Gravacao => ({ tipo: 'gravado' }),
      (erro): Gravacao => {
        if (erro instanceof ConflitoDiagrama) {
          outro = { copia: erro.atual, aoGravar: true };
          return { tipo: 'conflito' };
        }
        if (faltaRede(erro)) pedido = serializar(documento);
        return { tipo: 'falhou', erro: mensagemDe(erro), semLogin: loginMorto(erro), emEspera: faltaRede(erro) };
      },
    );
    gravacao = null;
    emDuvida = fim.tipo !== 'gravado';
    const texto = textoDe(estado.desenho);
    por({
      aGravar: false,
      alterado: difere(texto),
      emEspera: !!pedido,
      outro,
      ...(fim.tipo !== 'falhou' && { deQuando: null }),
    });
    guardarRascunho(texto);
    contar(fim);
    return fim.tipo === 'gravado';
  }

  /** True when it was saved. While a save runs no second one starts, and `contar` isn't called. */
  function gravar(contar: Contar): Promise<boolean> {
    if (!ex || !estado.editavel) return Promise.resolve(false);
    if (gravacao) return gravacao;
    // Its answer will know more than that of a load that began before, and may come first.
    largarLeitura();
    gravacao = gravarAgora(ex, contar);
    por({ aGravar: true });
    return gravacao;
  }

  return {
    estado: () => estado,
    ouvir,
    /** Loads, or tries again after a failure. A drawing that the server has given is never loaded a second time. */
    abrir,
    /** Drops the result of a load that is under way. */
    fechar: () => largarLeitura(),
    /** Each call serialises the drawing: a drag is told once, when it ends. */
    mudar(mudanca: (desenho: Diagrama) => Diagrama): void {
      if (!estado.editavel) return;
      const desenho = mudanca(estado.desenho);
      if (desenho === estado.desenho) return;
      const texto = textoDe(desenho);
      por({ desenho, alterado: difere(texto) });
      guardarRascunho(texto);
    },
    gravar,
    /** Waits for a running save, and saves what is still unsaved. True when the exercise has the drawing on screen. */
    async gravarSePreciso(contar: Contar): Promise<boolean> {
      if (!ex || !estado.editavel) return false;
      if (gravacao && !(await gravacao)) return false;
      return estado.alterado || emDuvida || pedido ? gravar(contar) : true;
    },
    /** The coach's answer where `outro` asks which of the two drawings stays. */
    async escolher(qual: 'daqui' | 'outro', contar: Contar): Promise<void> {
      const { outro } = estado;
      if (!outro) return;
      const diagrama = comPasso(outro.copia.diagrama);
      base = { texto: textoDe(diagrama), carimbo: outro.copia.updatedAt };
      pedido = null;
      emDuvida = false;
      const doOutro = qual === 'outro' && aMostrar(diagrama);
      por({ ...doOutro, outro: null, emEspera: false });
      const texto = textoDe(estado.desenho);
      por({ alterado: difere(texto) });
      guardarRascunho(texto);
      if (qual === 'daqui' && outro.aoGravar) await gravar(contar);
    },
    largar,
  };
}
