import { type Diagrama, desserializar, diagramaVazio, novoDiagrama, serializar } from '@/catalogue/diagrama';
import { criarAudiencia } from '@/data/criarAudiencia';
import type { DesenhoPorGravar } from '@/data/store';
import { TEMPLATES, templateAMostrar } from '../geometria/templates';
import { passosCheios } from '../passosCheios';
import { criarEnvio, type Gravacao } from './criarEnvio';
import { criarLeitura, type DaquiA } from './criarLeitura';
import { criarRascunho, type Gaveta } from './criarRascunho';
import { type Fontes, procurarDesenho } from './procurarDesenho';
import type { CopiaGuardada, RepositorioDeDiagramas } from './repositorio';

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
  /** The server hasn't answered: this is the drawing as the phone knew it at that moment. */
  deQuando: string | null;
  /** The server couldn't even be asked: it doesn't only take long. */
  semRede: boolean;
  /** Saved elsewhere since what is drawn here began: nothing is written before the coach has chosen. */
  outro: Versao | null;
  alterado: boolean;
  /** "Gravar" was pressed without network: the next sync run with one takes it along. */
  emEspera: boolean;
  aGravar: boolean;
}

interface Versao {
  copia: CopiaGuardada;
  /**
   * Whether a save came upon this copy, or waited for the network: it goes on if the coach keeps what is drawn here.
   */
  aoGravar: boolean;
}

type Contar = (gravacao: Gravacao) => void;

interface Ambiente extends Fontes {
  repositorio: Pick<RepositorioDeDiagramas, 'carregar' | 'guardar' | 'noTelefone'>;
  rascunho: Gaveta;
  daquiA: DaquiA;
}

/** The document as it is saved: its view follows its template, and all else that it came with goes along. */
const documentoDe = (desenho: Diagrama): Diagrama =>
  novoDiagrama({
    ...desenho,
    steps: passosCheios(desenho.steps),
    view: TEMPLATES[templateAMostrar(desenho.template, desenho.view)].view,
  });
const textoDe = (desenho: Diagrama) => serializar(documentoDe(desenho));

const comPasso = (desenho: Diagrama): Diagrama => (desenho.steps.length ? desenho : { ...desenho, steps: [[]] });
const temPecas = ({ steps }: Diagrama) => steps.some((passo) => passo.length > 0);

/**
 * Holds the drawing of one opening of the board, and keeps it from being lost or written over another. Without `ex` it is
 * a draft. Loading, saving and what the phone keeps meanwhile each have their own states, in `criarLeitura`, `criarEnvio`
 * and `criarRascunho`; here is what the board shows of them.
 */
export function criarGuarda(ex: string | undefined, { rascunho: gaveta, daquiA, ...fontes }: Ambiente) {
  let estado: EstadoDoDesenho = {
    desenho: diagramaVazio(),
    abertura: 0,
    aAbrir: !!ex,
    erro: null,
    editavel: !ex,
    provisorio: false,
    deQuando: null,
    semRede: false,
    outro: null,
    alterado: false,
    emEspera: false,
    aGravar: false,
  };
  /** The save under way. */
  let gravacao: Promise<boolean> | null = null;
  const { ouvir, avisar } = criarAudiencia();
  const envio = criarEnvio(ex ?? '', fontes.repositorio);
  const rascunho = criarRascunho(gaveta, envio);
  const leitura = criarLeitura(procurarDesenho(ex ?? '', fontes), rascunho.ler, daquiA, {
    jaTem: () => estado.editavel,
    chegou,
    provisorio: (desenho) => por({ ...aMostrar(desenho), provisorio: true }),
    falhou: (erro) => por(estado.editavel ? { semRede: true } : { aAbrir: false, erro }),
  });

  function por(novo: Partial<EstadoDoDesenho>): void {
    estado = { ...estado, ...novo };
    avisar();
  }

  /** What to show of a drawing that was found. The same one changes nothing, so that an empty step just added stays. */
  const aMostrar = (desenho: Diagrama) =>
    textoDe(desenho) === textoDe(estado.desenho) ? {} : { desenho: comPasso(desenho), abertura: estado.abertura + 1 };

  /** What the server lacks of the drawing, for the board and for the phone's memory. */
  function conferir(mais: Partial<EstadoDoDesenho> = {}): void {
    const texto = textoDe(mais.desenho ?? estado.desenho);
    por({ ...mais, alterado: envio.difere(texto), emEspera: !!envio.pedido() });
    const falta = ex ? estado.alterado || estado.emEspera : temPecas(estado.desenho);
    rascunho.guardar(falta ? texto : null);
  }

  /** Shows what was found, under what was drawn here and isn't saved: now, or before the app was ended. */
  function chegou(achado: CopiaGuardada | null, deQuando: string | null, guardado: DesenhoPorGravar | null): void {
    const copia = { diagrama: comPasso(achado?.diagrama ?? diagramaVazio()), updatedAt: achado?.updatedAt ?? null };
    const texto = textoDe(copia.diagrama);
    const emCurso = estado.alterado || envio.pedido() ? envio.porGravar(textoDe(estado.desenho)) : null;
    const daqui = estado.editavel ? emCurso : guardado;
    const falta = daqui && [daqui.diagrama, daqui.pedido ?? texto].some((desenhado) => desenhado !== texto);
    const desenhado = falta ? desserializar(daqui.diagrama) : null;
    const aberto = { aAbrir: false, editavel: true, provisorio: false, erro: null, deQuando };
    if (!daqui || !desenhado?.ok) {
      envio.partirDe(texto, copia.updatedAt);
      conferir({ ...aMostrar(copia.diagrama), ...aberto, outro: null });
      return;
    }
    const continua = envio.retomar(daqui, texto, copia.updatedAt);
    const outro = continua ? null : { copia, aoGravar: !!daqui.pedido };
    conferir({ ...(!estado.editavel && aMostrar(desenhado.diagrama)), ...aberto, outro });
  }

  /** A draft goes on where the end of the app broke it off. */
  async function retomar(): Promise<void> {
    const guardado = await rascunho.ler();
    const desenhado = guardado && desserializar(guardado.diagrama);
    if (desenhado?.ok && !temPecas(estado.desenho)) por(aMostrar(desenhado.diagrama));
  }

  async function abrir(): Promise<void> {
    if (!ex) return retomar();
    // What came from the phone is compared with the server's as soon as that answers.
    if (gravacao || (estado.editavel && !estado.deQuando && !envio.pedido())) return;
    por({ aAbrir: !estado.editavel, erro: null, semRede: false });
    await leitura.ler();
  }

  async function gravarAgora(contar: Contar): Promise<boolean> {
    const documento = documentoDe(estado.desenho);
    envio.darLugarA(documento);
    conferir({ aGravar: true });
    const fim = await envio.gravar(documento);
    gravacao = null;
    const outro = fim.tipo === 'conflito' ? { copia: fim.atual, aoGravar: true } : null;
    conferir({ aGravar: false, outro, ...(fim.tipo === 'falhou' ? { semRede: true } : { deQuando: null }) });
    contar(fim);
    return fim.tipo === 'gravado';
  }

  /** True when it was saved. While a save runs no second one starts, and `contar` isn't called. */
  function gravar(contar: Contar): Promise<boolean> {
    if (!ex || !estado.editavel) return Promise.resolve(false);
    if (gravacao) return gravacao;
    // The save's answer will know more than that of a load that began before it, and may come first.
    leitura.largar();
    gravacao = gravarAgora(contar);
    return gravacao;
  }

  return {
    estado: () => estado,
    ouvir,
    /** Loads, or tries again after a failure. A drawing that the server has given is never loaded a second time. */
    abrir,
    /** Drops the result of a load that is under way. */
    fechar: leitura.largar,
    /** Each call serialises the drawing: a drag is told once, when it ends. */
    mudar(mudanca: (desenho: Diagrama) => Diagrama): void {
      if (!estado.editavel) return;
      const desenho = mudanca(estado.desenho);
      if (desenho !== estado.desenho) conferir({ desenho });
    },
    gravar,
    /** Waits for a running save, and saves what is still unsaved. True when the exercise has the drawing on screen. */
    async gravarSePreciso(contar: Contar): Promise<boolean> {
      if (!ex || !estado.editavel) return false;
      if (gravacao && !(await gravacao)) return false;
      return estado.alterado || envio.porConfirmar() ? gravar(contar) : true;
    },
    /** The coach's answer where `outro` asks which of the two drawings stays. */
    async escolher(qual: 'daqui' | 'outro', contar: Contar): Promise<void> {
      const { outro } = estado;
      if (!outro) return;
      const diagrama = comPasso(outro.copia.diagrama);
      envio.partirDe(textoDe(diagrama), outro.copia.updatedAt);
      conferir({ ...(qual === 'outro' && aMostrar(diagrama)), outro: null });
      if (qual === 'daqui' && outro.aoGravar) await gravar(contar);
    },
    /** The coach leaves without what isn't saved. */
    largar: rascunho.largar,
  };
}
