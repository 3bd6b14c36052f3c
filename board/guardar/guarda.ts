import { type Diagrama, diagramaVazio, novoDiagrama, serializar } from '@/catalogue/diagrama';
import { sessaoMorta } from '@/data/api';
import { criarAudiencia } from '@/data/criarAudiencia';
import { TEMPLATES, templateAMostrar } from '../geometria/templates';
import { ConflitoDiagrama, type RepositorioDeDiagramas } from './repositorio';

/** After this long without an answer, the built-in drawing stands in. */
const ESPERA_MS = 1000;
/** How often a save goes again over a copy that this board itself left on the server. */
const REPETICOES = 3;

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
  alterado: boolean;
  aGravar: boolean;
}

export type Gravacao =
  { tipo: 'gravado' } | { tipo: 'conflito' } | { tipo: 'falhou'; erro: string; semSessao: boolean };
type Contar = (gravacao: Gravacao) => void;

interface Ambiente {
  repositorio: Pick<RepositorioDeDiagramas, 'carregar' | 'guardar'>;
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
export function criarGuarda(ex: string | undefined, { repositorio, daPlataforma, originalDe, daquiA }: Ambiente) {
  let estado: EstadoDoDesenho = {
    desenho: diagramaVazio(),
    abertura: 0,
    aAbrir: !!ex,
    erro: null,
    editavel: !ex,
    provisorio: false,
    alterado: false,
    aGravar: false,
  };
  const { ouvir, avisar } = criarAudiencia();
  /** The drawing as last loaded or saved, and the server's stamp of it. */
  let textoGravado: string | null = null;
  let carimbo: string | null = null;
  const enviados = new Set<string>();
  /** The last save failed, and may have arrived all the same. */
  let emDuvida = false;
  let gravacao: Promise<boolean> | null = null;
  let largarLeitura = () => {};

  function por(novo: Partial<EstadoDoDesenho>): void {
    estado = { ...estado, ...novo };
    avisar();
  }

  const difere = (desenho: Diagrama) => textoGravado !== null && serializar(documentoDe(desenho)) !== textoGravado;

  const aMostrar = (desenho: Diagrama) =>
    serializar(desenho) === serializar(estado.desenho)
      ? {}
      : { desenho: comPasso(desenho), abertura: estado.abertura + 1 };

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

  async function abrir(): Promise<void> {
    if (!ex || estado.editavel) return;
    largarLeitura();
    let largada = false;
    const mostrarDaPlataforma = async () => {
      // Only a stand-in: what the coach needs to hear is how the load itself ends.
      const desenho = await naLinhagem(daPlataforma).catch(() => null);
      if (desenho && !largada && !estado.editavel) por({ ...aMostrar(desenho), provisorio: true });
    };
    const pararRelogio = daquiA(ESPERA_MS, mostrarDaPlataforma);
    largarLeitura = () => {
      largada = true;
      pararRelogio();
    };
    por({ aAbrir: true, erro: null });
    try {
      const achado = await naLinhagem(async (id) => {
        const copia = await repositorio.carregar(id);
        if (copia) return id === ex ? copia : { diagrama: { ...copia.diagrama, nome: undefined }, updatedAt: null };
        const deOrigem = await daPlataforma(id);
        return deOrigem && { diagrama: deOrigem, updatedAt: null };
      });
      if (largada) return;
      const desenho = achado?.diagrama ?? estado.desenho;
      carimbo = achado?.updatedAt ?? null;
      textoGravado = serializar(documentoDe(comPasso(desenho)));
      por({ ...aMostrar(desenho), aAbrir: false, editavel: true, provisorio: false });
    } catch (erro) {
      if (largada) return;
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
      carimbo = (await repositorio.guardar(id, documento, carimbo)).updatedAt;
      textoGravado = texto;
    } catch (erro) {
      if (!(erro instanceof ConflitoDiagrama && enviados.has(erro.texto) && repeticoes > 0)) throw erro;
      // An earlier save arrived and its reply didn't: nobody else's work is there.
      carimbo = erro.atual.updatedAt;
      await enviar(id, documento, repeticoes - 1);
    }
  }

  async function gravarAgora(id: string, contar: Contar): Promise<boolean> {
    const fim = await enviar(id, documentoDe(estado.desenho)).then(
      (): Gravacao => ({ tipo: 'gravado' }),
      (erro): Gravacao =>
        erro instanceof ConflitoDiagrama
          ? { tipo: 'conflito' }
          : { tipo: 'falhou', erro: mensagemDe(erro), semSessao: sessaoMorta(erro) },
    );
    gravacao = null;
    emDuvida = fim.tipo !== 'gravado';
    por({ aGravar: false, alterado: difere(estado.desenho) });
    contar(fim);
    return fim.tipo === 'gravado';
  }

  /** True when it was saved. While a save runs no second one starts, and `contar` isn't called. */
  function gravar(contar: Contar): Promise<boolean> {
    if (!ex || !estado.editavel) return Promise.resolve(false);
    if (gravacao) return gravacao;
    gravacao = gravarAgora(ex, contar);
    por({ aGravar: true });
    return gravacao;
  }

  return {
    estado: () => estado,
    ouvir,
    /** Loads, or tries again after a failure. A drawing that has opened is never loaded a second time. */
    abrir,
    /** Drops the result of a load that is under way. */
    fechar: () => largarLeitura(),
    /** Each call serialises the drawing: a drag is told once, when it ends. */
    mudar(mudanca: (desenho: Diagrama) => Diagrama): void {
      if (!estado.editavel) return;
      const desenho = mudanca(estado.desenho);
      if (desenho !== estado.desenho) por({ desenho, alterado: difere(desenho) });
    },
    gravar,
    /** Waits for a running save, and saves what is still unsaved. True when the exercise has the drawing on screen. */
    async gravarSePreciso(contar: Contar): Promise<boolean> {
      if (!ex || !estado.editavel) return false;
      if (gravacao && !(await gravacao)) return false;
      return estado.alterado || emDuvida ? gravar(contar) : true;
    },
  };
}
