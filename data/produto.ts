/*
 * Describes the editions of the app as data and settles which one is running. While the module
 * loads, the manifest's `extra` is laid over the build's to give EXTRA, whose `produto` picks
 * PRODUTO. The functions further down don't read PRODUTO: they take an edition as an argument and
 * derive access, redirection and exercise audiences from its fields. As PRODUTO is computed at
 * load time, PRODUTOS has to stand above it.
 */
import { EXTRA_DA_CONSTRUCAO, manifestoNativo } from '@/platform/construcao';

export type ProdutoId = 'orvel_quane' | 'brenn_sulo' | 'quiro_danvel';
export type Tipo = 'treinador' | 'atleta' | 'encarregado' | 'fisio' | 'dirigente' | 'administrativo';
export type Perfil =
  | 'treinador_gr'
  | 'treinador'
  | 'atleta'
  | 'encarregado'
  | 'fisio'
  | 'familiar'
  | 'profissional_saude'
  | 'dirigente'
  | 'administrativo'
  | 'admin';
export type Publico = 'gr' | 'campo' | 'ambos';
export type TreinoDe = 'gr' | 'campo';
export type PapelPretendido = 'coordenador' | 'adjunto';
type Instrumento = 'diaDeJogo' | 'analiseDePose' | 'niveis' | 'rotinasDeCampo';
type OutroSitio = 'brenn_sulo_app' | 'orvel_quane_app' | 'orvel_quane_web';

export interface Produto {
  readonly id: ProdutoId;
  readonly nome: string;
  readonly palavra: readonly [string, string];
  readonly paraQuem: string;
  /**
   * Checked against an account's `tipo`, whereas the two sign-up lists below hold the finer
   * `Perfil` values, such as 'treinador_gr'.
   */
  readonly entram: readonly Tipo[];
  readonly registoNaApp: readonly Perfil[];
  readonly registoNaConsola: readonly Perfil[];
  readonly papeisPretendidos: readonly PapelPretendido[];
  /**
   * Where the types missing from `entram` are sent. One without an entry has nowhere to go:
   * quiro_danvel names four types, brenn_sulo two.
   */
  readonly foraDaqui: Readonly<Partial<Record<Tipo, OutroSitio>>>;
  /**
   * The audiences this edition carries. The functions below filter this list, so its order is also
   * the order of their results.
   */
  readonly catalogo: readonly Publico[];
  readonly pranchetaDeCampo: boolean;
  readonly instrumentosDoAtleta: readonly Instrumento[];
  readonly registoDeJogo: boolean;
  readonly frasesDoDia: 'gr' | 'campo';
  readonly posicaoDoAtleta: 'GR' | 'campo';
}

export const PRODUTOS: Readonly<Record<ProdutoId, Produto>> = {
  orvel_quane: {
    id: 'orvel_quane',
    nome: 'Orvel Quane',
    palavra: ['Orvel', 'Quane'],
    paraQuem: 'Guarda-redes, e quem os treina e acompanha.',
    entram: ['treinador', 'atleta', 'encarregado', 'fisio', 'dirigente'],
    registoNaApp: ['treinador_gr', 'atleta', 'encarregado', 'fisio'],
    registoNaConsola: ['treinador_gr', 'atleta', 'encarregado', 'fisio', 'dirigente'],
    papeisPretendidos: [],
    foraDaqui: { administrativo: 'brenn_sulo_app' },
    catalogo: ['gr', 'ambos'],
    pranchetaDeCampo: false,
    instrumentosDoAtleta: ['diaDeJogo', 'analiseDePose'],
    registoDeJogo: false,
    frasesDoDia: 'gr',
    posicaoDoAtleta: 'GR',
  },
  brenn_sulo: {
    id: 'brenn_sulo',
    nome: 'Brenn Sulo',
    palavra: ['Brenn', 'Sulo'],
    paraQuem: 'Treinadores, o fisioterapeuta do clube e quem dirige o clube.',
    entram: ['treinador', 'fisio', 'dirigente', 'administrativo'],
    registoNaApp: ['treinador_gr', 'treinador', 'fisio', 'administrativo'],
    registoNaConsola: ['treinador_gr', 'treinador', 'fisio', 'dirigente', 'administrativo'],
    papeisPretendidos: ['coordenador', 'adjunto'],
    foraDaqui: { atleta: 'orvel_quane_app', encarregado: 'orvel_quane_web' },
    catalogo: ['gr', 'campo', 'ambos'],
    pranchetaDeCampo: true,
    instrumentosDoAtleta: [],
    registoDeJogo: true,
    frasesDoDia: 'gr',
    posicaoDoAtleta: 'GR',
  },
  quiro_danvel: {
    id: 'quiro_danvel',
    nome: 'Quiro Danvel',
    palavra: ['Quiro', 'Danvel'],
    paraQuem: 'Jogadores de campo.',
    entram: ['atleta', 'encarregado'],
    registoNaApp: ['atleta', 'encarregado'],
    registoNaConsola: ['atleta', 'encarregado'],
    papeisPretendidos: [],
    foraDaqui: {
      treinador: 'brenn_sulo_app',
      fisio: 'brenn_sulo_app',
      dirigente: 'brenn_sulo_app',
      administrativo: 'brenn_sulo_app',
    },
    catalogo: ['campo', 'ambos'],
    pranchetaDeCampo: true,
    instrumentosDoAtleta: ['diaDeJogo', 'niveis', 'rotinasDeCampo'],
    registoDeJogo: false,
    frasesDoDia: 'campo',
    posicaoDoAtleta: 'campo',
  },
};

/** Lays the `extra` of the installed app's manifest over that of the build. */
export function juntarExtra(
  daConstrucao: Record<string, unknown>,
  manifesto: string | undefined,
): Record<string, unknown> {
  try {
    // The text 'null' parses to null, hence the `?.`; a missing manifest is read as an empty
    // object.
    const extra = JSON.parse(manifesto ?? '{}')?.extra;
    // The merge goes one level deep: a key of the manifest replaces the build's whole value, and
    // keys it lacks keep theirs. A string or number as `extra` is dropped, since spreading 'ab'
    // would add the keys 0 and 1.
    return { ...daConstrucao, ...(extra && typeof extra === 'object' ? extra : {}) };
  } catch {
    return { ...daConstrucao };
  }
}

/**
 * A failure to read counts as no manifest. This runs while the module loads, where an exception
 * would make every import of it fail.
 */
function lerManifesto(): string | undefined {
  try {
    return manifestoNativo();
  } catch {
    return undefined;
  }
}

/** The build configuration, fixed for the whole run. */
export const EXTRA: Readonly<Record<string, unknown>> = juntarExtra(EXTRA_DA_CONSTRUCAO, lerManifesto());

/**
 * Takes `unknown` because the id comes from configuration. `Object.hasOwn` keeps inherited names
 * such as 'toString' from passing as editions, and whatever isn't an edition's id gives
 * orvel_quane.
 */
export function produtoDe(id: unknown): Produto {
  return typeof id === 'string' && Object.hasOwn(PRODUTOS, id) ? PRODUTOS[id as ProdutoId] : PRODUTOS.orvel_quane;
}

/** The running edition. */
export const PRODUTO: Produto = produtoDe(EXTRA.produto);

/**
 * An administrator gets in whatever the type: an 'atleta' is turned away from brenn_sulo, but let
 * in with `is_admin`.
 */
export function temArea(produto: Produto, user: { tipo: string; is_admin?: boolean | null }): boolean {
  return !!user.is_admin || (produto.entram as readonly string[]).includes(user.tipo);
}

export function ondeEOSitio(produto: Produto, tipo: string): OutroSitio | null {
  return produto.foraDaqui[tipo as Tipo] ?? null;
}

export function temInstrumento(produto: Produto, instrumento: Instrumento): boolean {
  return produto.instrumentosDoAtleta.includes(instrumento);
}

export function mostraNoCatalogo(produto: Produto, publico: Publico): boolean {
  return produto.catalogo.includes(publico);
}

/**
 * Choosing between the two trainings makes sense only where the catalogue has both, which of the
 * three editions is brenn_sulo alone.
 */
export function escolheTreinoDe(produto: Produto, perfil: string | null | undefined): boolean {
  return perfil === 'treinador' && produto.catalogo.includes('gr') && produto.catalogo.includes('campo');
}

/**
 * The audiences whose exercises somebody sees. In brenn_sulo a 'treinador' who chose 'gr' gets gr
 * and ambos, and a 'fisio' all three; in quiro_danvel a 'treinador_gr' is left with ambos, as its
 * catalogue has no gr.
 */
export function publicosVisiveis(
  produto: Produto,
  perfil: string | null | undefined,
  treinoDe: TreinoDe = 'campo',
): Publico[] {
  // Filtering the catalogue, rather than returning the arguments, keeps out audiences that the
  // edition lacks.
  const veem = (...publicos: Publico[]) => produto.catalogo.filter((p) => publicos.includes(p));
  if (perfil === 'treinador_gr') return veem('gr', 'ambos');
  if (escolheTreinoDe(produto, perfil)) return veem(treinoDe === 'gr' ? 'gr' : 'campo', 'ambos');
  return veem('gr', 'campo', 'ambos');
}

/**
 * Wider than what is seen: the chosen training plays no part, so a 'treinador' in brenn_sulo who
 * sees gr and ambos may still create for campo.
 */
export function publicosQuePodeCriar(produto: Produto, perfil: string | null | undefined): Publico[] {
  return produto.catalogo.filter((p) => perfil !== 'treinador_gr' || p !== 'campo');
}

/**
 * The audience a new exercise starts with. The order of the checks matters: the profile decides
 * first, then the chosen training, and the catalogue only for those left over.
 */
export function publicoAoCriar(
  produto: Produto,
  perfil: string | null | undefined,
  treinoDe: TreinoDe = 'campo',
): Publico {
  if (perfil === 'fisio' || perfil === 'profissional_saude') return 'ambos';
  if (perfil === 'treinador_gr') return 'gr';
  if (escolheTreinoDe(produto, perfil)) return treinoDe;
  // So an 'atleta' in quiro_danvel starts with 'ambos', and a 'treinador' in orvel_quane, which
  // has no campo, with 'gr'.
  return produto.catalogo.includes('campo') ? 'ambos' : 'gr';
}

/**
 * Hiding comes before the audience, so a hidden exercise stays out even when its audience is
 * visible. `oculto` may be a number, where 0 means shown.
 */
export function mostraExercicio(
  visiveis: readonly Publico[],
  exercicio: { publico?: string | null; oculto?: boolean | number | null },
): boolean {
  if (exercicio.oculto) return false;
  // An exercise without an audience, be it null, undefined or empty, is shown to everybody.
  return !exercicio.publico || (visiveis as readonly string[]).includes(exercicio.publico);
}

/**
 * In orvel_quane the profile makes no difference, not even 'profissional_saude'; elsewhere it
 * decides.
 */
export function rotuloDoTreinador(produto: Produto, perfil: string | null | undefined): string {
  if (produto.id === 'orvel_quane' || perfil === 'treinador_gr') return 'Treinador de GR';
  return perfil === 'profissional_saude' ? 'Profissional de saúde' : 'Treinador';
}
