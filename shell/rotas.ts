/**
 * The route table: every screen of the app with the parameters that it reads, all of them texts. A parameter without a
 * question mark is passed by every caller.
 */
export interface Rotas {
  index: SemParametros;
  'drills/index': SemParametros;
  'drills/pose-spike': SemParametros;
  'spike-impulsao': SemParametros;
  seguranca: SemParametros;
  'admin-contas': SemParametros;
  'admin-clubes': SemParametros;
  'admin-mensagens': SemParametros;
  'admin-consentimentos': SemParametros;
  'admin-impressoes': SemParametros;
  'admin-suporte': SemParametros;
  'drills/reacao-simples': SemParametros;
  'drills/go-no-go': SemParametros;
  'drills/simon': SemParametros;
  'drills/sala-reacao': SemParametros;
  'drills/flash': SemParametros;
  'drills/flash-history': SemParametros;
  /** `corrigir` opens the own profile's form again. */
  onboarding: { corrigir?: '1' };
  /** `primeiro` is what the screen begins with. */
  perfil: { primeiro?: 'medicao' | 'autorizacao' };
  dashboard: SemParametros;
  'drill-evolucao': { drill: string; atletaId?: string; atletaNome?: string };
  'meus-treinos': SemParametros;
  'treino-livre': { key: string };
  'meu-porque': SemParametros;
  atletas: SemParametros;
  atleta: { atletaId: string };
  desenvolvimento: SemParametros;
  'atletas-ligados': SemParametros;
  equipa: { id: string; name: string };
  avaliacoes: { name?: string; teamId?: string };
  'atleta-avaliacao': { atletaId: string; name?: string; protocolKey?: string; soLer?: string; teamId?: string };
  exercicios: SemParametros;
  'exercicio-edit': { id?: string };
  calendario: SemParametros;
  mesociclos: SemParametros;
  sessoes: SemParametros;
  acompanhar: SemParametros;
  'sessao-plano': { id?: string; date?: string };
  'sessoes-instancias': SemParametros;
  'sessao-instancia': { id: string };
  analises: SemParametros;
  'analise-captura': SemParametros;
  rankings: { drill?: string; levelId?: string; speed?: string; tm?: string };
  global: { drill?: string; levelId?: string };
  conta: SemParametros;
  configuracoes: SemParametros;
  'perfil-treinador': SemParametros;
  verificacao: { passo?: string };
  'ble-diagnostico': SemParametros;
  'camera-diagnostico': SemParametros;
  jogos: { id: string; name: string; papel?: string };
  jogo: { id: string; papel?: string; team?: string };
  'calendario-importar': { id: string; name?: string };
  'ee-consentimentos': { atletaId: string; nome?: string };
  'ee-treinadores': { atletaId: string; nome?: string };
  'ee-medicoes': { atletaId: string; nome?: string };
  'ee-analises': { atletaId: string; nome?: string };
  /** `dados`: what somebody asked the guardian to share. */
  'ee-partilhas': { atletaId: string; nome?: string; dados?: 'postura' };
  'fisio-ficha': { atletaId: string; nome?: string };
  'chat-clinico': { atletaId: string; nome?: string };
  'fisio-planos': { atletaId: string; nome?: string };
  'consentimentos-modulos': SemParametros;
  escolar: { atletaId: string; nome?: string };
  'escolar-equipa': SemParametros;
  'clube-equipas': { entidadeId: string };
  'admin-exercicio-criar': SemParametros;
  'admin-exercicios': SemParametros;
  'admin-metricas': SemParametros;
  'admin-por-decidir': SemParametros;
  'admin-sistema': SemParametros;
  admin: SemParametros;
  banco: { id: string };
  clube: SemParametros;
  'dia-de-jogo': { atletaId?: string; nome?: string };
  ficha: { id: string; aba?: string };
  'meus-documentos': { atletaId?: string };
  nivel: SemParametros;
  onze: { id: string };
  'prancheta-spike': SemParametros;
  prancheta: { ex?: string; nome?: string };
  secretaria: { entidadeId: string; nome?: string };
  'sessao-equipa': { id: string };
  subscricao: { entidadeId?: string };
  telestracao: { id: string; atletaId?: string };
  'visao-clube': { entidadeId?: string };
}

type SemParametros = Record<never, string>;
export type Rota = keyof Rotas;

/** The stack's own order; the home comes first, so it is the initial screen. The other routes follow by name. */
export const ORDEM_DA_PILHA = [
  'index',
  'drills/index',
  'drills/pose-spike',
  'spike-impulsao',
  'seguranca',
  'admin-contas',
  'admin-clubes',
  'admin-mensagens',
  'admin-consentimentos',
  'admin-impressoes',
  'admin-suporte',
  'drills/reacao-simples',
  'drills/go-no-go',
  'drills/simon',
  'drills/sala-reacao',
  'drills/flash',
  'drills/flash-history',
  'onboarding',
  'perfil',
  'dashboard',
  'drill-evolucao',
  'meus-treinos',
  'treino-livre',
  'meu-porque',
  'atletas',
  'atleta',
  'desenvolvimento',
  'atletas-ligados',
  'equipa',
  'avaliacoes',
  'atleta-avaliacao',
  'exercicios',
  'exercicio-edit',
  'calendario',
  'mesociclos',
  'sessoes',
  'acompanhar',
  'sessao-plano',
  'sessoes-instancias',
  'sessao-instancia',
  'analises',
  'analise-captura',
  'rankings',
  'global',
  'conta',
  'configuracoes',
  'perfil-treinador',
  'verificacao',
  'ble-diagnostico',
  'camera-diagnostico',
  'jogos',
  'jogo',
  'calendario-importar',
  'ee-consentimentos',
  'ee-treinadores',
  'ee-medicoes',
  'ee-analises',
  'ee-partilhas',
  'fisio-ficha',
  'chat-clinico',
  'fisio-planos',
  'consentimentos-modulos',
  'escolar',
  'escolar-equipa',
  'clube-equipas',
] as const satisfies readonly Rota[];

export type ParametrosDe<R extends Rota> = SemParametros extends Rotas[R]
  ? [parametros?: Rotas[R]]
  : [parametros: Rotas[R]];

/** The path of a route: its name, and nothing for an index. */
export function caminho(rota: Rota): string {
  return `/${rota}`.replace(/\/index$/, '') || '/';
}

const paresDe = (parametros: object = {}): string[] =>
  Object.entries(parametros)
    .filter(([, valor]) => valor !== undefined)
    .map(([nome, valor]) => `${nome}=${encodeURIComponent(valor)}`);

/** The full address of a route, as the router takes it. */
export function endereco<R extends Rota>(rota: R, ...[parametros]: ParametrosDe<R>): string {
  const busca = paresDe(parametros).join('&');
  return busca ? `${caminho(rota)}?${busca}` : caminho(rota);
}

/** Whether an open screen shows what an address names. It may have been told more, but not to show one athlete alone. */
export function jaMostra({ name, params }: { name: string; params?: object }, destino: string): boolean {
  const [onde, ...pedidos] = destino.split(/[?&]/);
  const contam = paresDe(params);
  const soUm = contam.find((par) => par.startsWith('atletaId='));
  return (
    onde === caminho(name as Rota) && pedidos.every((par) => contam.includes(par)) && (!soUm || pedidos.includes(soUm))
  );
}
