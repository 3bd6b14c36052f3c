import type { PapelNaEquipa } from './equipas';

/** One game of one team. The goals are the home and the away side's, not ours and theirs. */
export interface DadosDoJogo {
  id: number;
  team_id: number;
  /** YYYY-MM-DD */
  data: string;
  /** HH:MM, perhaps with seconds; so is `concentracao`. */
  hora: string | null;
  em_casa: boolean;
  adversario: string;
  competicao: string | null;
  jornada: number | null;
  escalao: string | null;
  recinto: string | null;
  golos_casa: number | null;
  golos_fora: number | null;
  concentracao: string | null;
  /** Local time without an offset. Only a guide: later answers count too. */
  resposta_ate: string | null;
  duracao_min: number | null;
  ficha_fechada_em: string | null;
  /** Of the saved line-up, such as "4-3-3". */
  sistema: string | null;
}
export type NovoJogo = Pick<DadosDoJogo, 'data' | 'em_casa' | 'adversario'> & { hora?: string; competicao?: string };
/** A field that is left out stays; null clears it. */
export type MudancaDoJogo = Partial<
  Pick<
    DadosDoJogo,
    'data' | 'hora' | 'concentracao' | 'resposta_ate' | 'duracao_min' | 'escalao' | 'golos_casa' | 'golos_fora'
  >
>;

export type EstadoNaConvocatoria = 'convocado' | 'indisponivel';
export type RespostaAConvocatoria = 'pendente' | 'confirmado' | 'nao_pode';
export type MotivoDeFalta = 'escola' | 'familia' | 'outro';

/** An athlete's line in a game. Athletes without one are left out of it. */
export interface LinhaDeConvocatoria {
  atleta_id: string;
  atleta?: { nome: string };
  estado: EstadoNaConvocatoria;
  resposta: RespostaAConvocatoria;
  resposta_motivo: MotivoDeFalta | null;
  resposta_papel: 'atleta' | 'encarregado' | 'treinador' | null;
  presente: boolean | null;
  numero: number | null;
  titular: boolean;
  slot: number | null;
  capitao: boolean;
  /** Null until they are recorded. */
  minutos: number | null;
  golos_sofridos: number | null;
  /** No longer in the team; only its staff are told. */
  saiu?: boolean;
}
export interface ConvocatoriaDoJogo {
  jogo: DadosDoJogo;
  /** Null for an athlete or a guardian, who get only their own line. */
  meu_papel?: PapelNaEquipa | null;
  convocatoria: LinhaDeConvocatoria[];
}
export type MudancaDaLinha = Pick<LinhaDeConvocatoria, 'atleta_id'> &
  Partial<Pick<LinhaDeConvocatoria, 'numero' | 'presente' | 'resposta' | 'resposta_motivo'>>;
export interface RespostaDaFamilia {
  atleta_id: string;
  resposta: Exclude<RespostaAConvocatoria, 'pendente'>;
  motivo?: MotivoDeFalta;
}
export interface MinutosDoAtleta {
  atleta_id: string;
  minutos: number;
  /** Leaving it out clears the stored figure. */
  golos_sofridos?: number;
}
export interface OnzeInicial {
  sistema: string;
  titulares: { atleta_id: string; slot: number }[];
  capitao_id: string | null;
}

export type TipoDeEvento =
  | 'golo'
  | 'autogolo'
  | 'golo_sofrido'
  | 'substituicao'
  | 'amarelo'
  | 'vermelho'
  | 'remate_baliza'
  | 'remate_fora'
  | 'defesa'
  | 'penalti_falhado'
  | 'penalti_defendido';

export interface DadosDoEvento {
  tipo: TipoDeEvento;
  minuto: number;
  /** Who did it, or who goes off. A `golo` without one is the opponent's own goal. */
  atleta_id: string | null;
  /** Who assisted, or who comes on. */
  atleta2_id: string | null;
  de_penalti?: boolean;
}
export interface EventoDeJogo extends DadosDoEvento {
  /** Absent while the event waits on the live bench to be sent. */
  id?: number;
  /** Made by the phone, so that a create that arrives twice is applied once. Events from elsewhere may have none. */
  client_op_id?: string | null;
}
export type EventoGuardado = Required<EventoDeJogo> & {
  /** When the event happened, in milliseconds by the bench's phone: two phones rarely start a half's clock together. */
  momento?: number | null;
  /** Only other phones have told of this event: if the caller tells the same, it is this one and not a second. */
  de_outro?: boolean;
  /** The caller has told of this event, and another phone too: an undo takes it from both. */
  tambem_de_outro?: boolean;
  /** Since when this phone's bench has shown the event: the phone's own note, which no reply has. */
  visto?: number;
  /** The `client_op_id` of what the caller told, where it was taken for this event, which another phone had told. */
  repetido_por?: string | null;
};

export interface ContaDoAtleta {
  minutos: number;
  /** The spells on the pitch; one without an end is still going. */
  intervalos: [de: number, ate: number | null][];
  golos: number;
  assistencias: number;
  remates_baliza: number;
  remates_fora: number;
  defesas: number;
  amarelos: number;
  vermelho: boolean;
}

/** The match sheet, which the server always gives whole. */
export interface DadosDaFicha {
  jogo: DadosDoJogo;
  convocatoria: LinhaDeConvocatoria[];
  /** They may name an athlete whose line the caller doesn't get. */
  eventos: EventoGuardado[];
  /** By athlete; only of those who played or whom an event names. */
  contas?: Record<string, ContaDoAtleta>;
  /** None means no limit. */
  limite_substituicoes?: number | null;
  /** Absent means true. */
  regresso_permitido?: boolean;
  /** The game's own length, else its age group's. */
  duracao: number | null;
  avisos?: string[];
}

export interface Assiduidade {
  jogos: number;
  jogos_presente: number;
  treinos: number;
  treinos_presente: number;
}
export interface LinhaDeAssiduidade extends Assiduidade {
  atleta_id: string;
  nome: string;
}

export interface EstatisticasDoJogo extends Omit<ContaDoAtleta, 'minutos' | 'intervalos'> {
  penaltis_defendidos: number;
  penaltis_falhados: number;
  autogolos: number;
}

/** A game with one athlete's line in it, as the athlete and the guardians see it. */
export interface JogoDoAtleta
  extends Pick<
      DadosDoJogo,
      | 'data'
      | 'hora'
      | 'em_casa'
      | 'adversario'
      | 'competicao'
      | 'recinto'
      | 'golos_casa'
      | 'golos_fora'
      | 'concentracao'
      | 'resposta_ate'
    >,
    Pick<
      LinhaDeConvocatoria,
      | 'atleta_id'
      | 'estado'
      | 'resposta'
      | 'resposta_motivo'
      | 'resposta_papel'
      | 'titular'
      | 'minutos'
      | 'golos_sofridos'
    > {
  jogo_id: number;
  parte: '1a' | '2a' | 'todo' | null;
  /** Null until the sheet is closed. */
  estatisticas: EstatisticasDoJogo | null;
}

/** The server's reading of an association's calendar. */
export interface PreVisualizacaoDoCalendario {
  /** Names this reading in the two calls that follow. */
  token: string;
  /** The key of the club that the team was paired with before. */
  clube_sugerido: string | null;
  total_jogos: number;
  competicao: string | null;
  escalao: string | null;
  epoca: string | null;
  /** The lines that could not be read. */
  avisos: string[];
  /** Names by key, in the order to show. */
  clubes: Record<string, string>;
}
export interface JogoDoCalendario extends Pick<DadosDoJogo, 'em_casa' | 'adversario' | 'data' | 'hora' | 'jornada'> {
  numero: number;
  /** The game is stored here already, and the calendar has changed nothing of it since. */
  ja_importado: boolean;
  /** Of a game that was imported before: what an import would change, as it is stored here now. */
  antes?: Partial<Pick<DadosDoJogo, 'data' | 'hora' | 'em_casa' | 'recinto'>>;
  recinto?: string | null;
}
