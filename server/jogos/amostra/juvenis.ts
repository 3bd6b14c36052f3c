/*
 * Writes one team's season as if it had been followed event by event. For each played game
 * `plantel` builds the squad's lines, `jogoDaAmostra` writes the game with them, `registar` adds
 * the events and has the result worked out, and `fecharFicha` closes the sheet. That order
 * matters: events need the game's id, and the sheet is closed after they are in. Three games to
 * come follow, with ever less filled in.
 */
import type { TipoDeEvento } from '@/data/api';
import type { Amostra } from '../../amostra/amostra';
import { equipaDaAmostra } from '../../equipas/amostra';
import { inserir } from '../../nucleo/inserir';
import { fecharFicha, refazerResultado } from '../ficha';
import { type Colunas, confirmou, type Encontro, jogoDaAmostra } from './jogoDaAmostra';

/**
 * The constants hold the names that `a.atleta` looks up, and they are also the keys of the squad,
 * the lines and the events, so a slip in a name fails to compile.
 */
const ALICE = 'Alice Fontes';
const BARBARA = 'Bárbara Nunes';
const CAMILA = 'Camila Prazeres';
const DIANA = 'Diana Seabra';
const EMA = 'Ema Vilhena';
const FILIPA = 'Filipa Arruda';
const GABRIELA = 'Gabriela Pinhal';
const HELENA = 'Helena Brás';
const JOANA = 'Joana Mourato';
const LARA = 'Lara Coutinho';
const MARIA = 'Maria Benedita de Albuquerque e Sampaio';
const MATILDE = 'matilde';
const NOEMIA = 'Noémia Tavares';
const RITA = 'Rita Galvão';

/**
 * This is also the list of the squad: `plantel` makes a line for each name here, and a name
 * missing here gets none, even if it stands in the eleven.
 */
const NUMEROS: Record<string, number> = {
  [ALICE]: 1,
  [BARBARA]: 2,
  [CAMILA]: 3,
  [DIANA]: 4,
  [EMA]: 5,
  [FILIPA]: 6,
  [HELENA]: 7,
  [MATILDE]: 8,
  [LARA]: 9,
  [GABRIELA]: 10,
  [JOANA]: 11,
  [NOEMIA]: 13,
  [RITA]: 14,
  [MARIA]: 19,
};
/** By place in a 4-3-3. */
const ONZE = [ALICE, BARBARA, CAMILA, DIANA, EMA, FILIPA, MATILDE, GABRIELA, HELENA, LARA, JOANA];
/**
 * `map` keeps the positions, so the replacement takes over the same place, index 6.
 */
const ONZE_SEM_MATILDE = ONZE.map((quem) => (quem === MATILDE ? RITA : quem));

/**
 * `golo de penálti` exists in this table alone; `registar` stores it as a `golo` with `de_penalti`
 * set. `quem` is left out for goals conceded and for a goal with no known scorer.
 */
type Evento = readonly [minuto: number, tipo: TipoDeEvento | 'golo de penálti', quem?: string, outro?: string];

/**
 * No score is given here, as it comes from the events.
 */
interface Jogado {
  encontro: Encontro;
  /**
   * Without it, `ONZE` starts.
   */
  onze?: readonly string[];
  /** The lines that differ from "came and was present". */
  linhas?: Record<string, Colunas>;
  eventos: readonly Evento[];
}

/**
 * Oldest first, as the index gives the `jornada`, 1 to 6.
 */
const JOGADOS: readonly Jogado[] = [
  {
    encontro: [-56, '17:00', 'casa', 'Juventude do Pinhal'],
    onze: ONZE_SEM_MATILDE,
    linhas: { [MATILDE]: { estado: 'indisponivel' } },
    eventos: [
      [23, 'golo', LARA, JOANA],
      [40, 'substituicao', HELENA, MARIA],
      [66, 'golo_sofrido'],
    ],
  },
  {
    encontro: [-35, '17:00', 'fora', 'Académico das Dunas'],
    onze: ONZE_SEM_MATILDE,
    linhas: { [NOEMIA]: { presente: 0 } },
    eventos: [
      [9, 'golo_sofrido'],
      [31, 'penalti_defendido', ALICE],
      [48, 'autogolo', CAMILA],
      [55, 'substituicao', RITA, MATILDE],
      [72, 'remate_baliza', MATILDE],
    ],
  },
  {
    encontro: [-28, '17:00', 'casa', 'Estrela do Monte'],
    linhas: { [MARIA]: { presente: 0 } },
    eventos: [
      [12, 'golo', LARA, MATILDE],
      [37, 'golo', HELENA],
      [60, 'substituicao', MATILDE, RITA],
      [74, 'golo', RITA, GABRIELA],
    ],
  },
  {
    encontro: [-21, '17:00', 'fora', 'Operário de Lagares'],
    linhas: {
      [NOEMIA]: { presente: 0, resposta: 'nao_pode', resposta_motivo: 'familia', resposta_papel: 'treinador' },
    },
    eventos: [
      [18, 'amarelo', DIANA],
      [29, 'golo', MATILDE, FILIPA],
      [52, 'amarelo', DIANA],
      [58, 'golo_sofrido'],
      [60, 'substituicao', JOANA, RITA],
      [77, 'golo_sofrido'],
    ],
  },
  {
    encontro: [-14, '17:00', 'casa', 'Recreativo da Ponte'],
    eventos: [
      [15, 'golo'],
      [40, 'substituicao', EMA, NOEMIA],
      [44, 'amarelo', MATILDE],
      [63, 'penalti_falhado', LARA],
      [69, 'defesa', ALICE],
    ],
  },
  {
    encontro: [-7, '17:00', 'fora', 'Desportivo da Encosta'],
    eventos: [
      [6, 'remate_fora', MATILDE],
      [14, 'golo', MATILDE, HELENA],
      [22, 'defesa', ALICE],
      [33, 'golo_sofrido'],
      [38, 'amarelo', BARBARA],
      [40, 'substituicao', JOANA, MARIA],
      [51, 'golo de penálti', LARA],
      [57, 'defesa', ALICE],
      [64, 'golo', MARIA, MATILDE],
      [70, 'substituicao', MATILDE, RITA],
      [76, 'remate_baliza', RITA],
    ],
  },
];

/** The whole squad with its numbers; `outras` take the place of what is `comum`. */
function plantel(onze: readonly string[], comum: Colunas, outras: Record<string, Colunas> = {}) {
  const linhas = Object.entries(NUMEROS).map(([quem, numero]): [string, Colunas] => {
    // The index in `onze` is the `slot`, 0 for the goalkeeper. Whoever isn't in it gets null,
    // which spreads to nothing: no `slot` and no `capitao`.
    const lugar = onze.includes(quem) ? { slot: onze.indexOf(quem), capitao: Number(quem === FILIPA) } : null;
    // `outras` replaces `comum` whole and isn't merged with it. A line of `{ presente: 0 }` thus
    // also loses the confirmed answer, while the number and any place stay.
    return [quem, { numero, ...lugar, ...(outras[quem] ?? comum) }];
  });
  return Object.fromEntries(linhas);
}

async function registar(a: Amostra, jogo: number, eventos: readonly Evento[]): Promise<void> {
  // The operation ids start again at `amostra-1` in each game, so they are unique only together
  // with `jogo`.
  for (const [n, [minuto, tipo, quem, outro]] of eventos.entries()) {
    await inserir(a.db, 'eventos_de_jogo', {
      jogo,
      client_op_id: `amostra-${n + 1}`,
      minuto,
      ...(tipo === 'golo de penálti' ? { tipo: 'golo', de_penalti: 1 } : { tipo }),
      atleta: quem ? a.atleta(quem) : null,
      atleta2: outro ? a.atleta(outro) : null,
    });
  }
  // Runs once the events are all in, since the game was written without a score.
  await refazerResultado(a.db, jogo);
}

/** Rui's season, recorded from the bench. */
export async function juvenis(a: Amostra): Promise<void> {
  const equipa = await equipaDaAmostra(a, 'Juvenis femininos');
  // An assistant is tied to the team through the account, not through an athlete.
  await inserir(a.db, 'adjuntos', { equipa, conta: a.conta('sergio').id });
  const liga = { equipa, competicao: 'Liga Feminina de Juvenis', escalao: 'Sub-17' };
  const sistema = '4-3-3';
  const vai = confirmou('treinador');

  for (const [n, { encontro, onze = ONZE, linhas, eventos }] of JOGADOS.entries()) {
    // Those present had confirmed through the coach; `linhas` holds the exceptions.
    const todas = plantel(onze, { ...vai, presente: 1 }, linhas);
    const jogo = await jogoDaAmostra(a, encontro, { ...liga, sistema, jornada: n + 1 }, todas);
    await registar(a, jogo, eventos);
    // The sheet is closed on the day of the game itself: `encontro[0]` is its distance from today.
    await fecharFicha(a.db, jogo, 80, a.instante(encontro[0]));
  }
  // Today's game has an eleven but no `presente` and no events yet. `recinto` is given because
  // away games otherwise have none.
  await jogoDaAmostra(
    a,
    [0, '21:00', 'fora', 'União do Vale'],
    { ...liga, sistema, jornada: 7, recinto: 'Parque de Jogos do Vale', concentracao: '19:45' },
    plantel(ONZE, vai, { [MATILDE]: confirmou('atleta') }),
  );

  // Taking `RITA` out of the object leaves her without a line, so she isn't called up. The empty
  // eleven gives nobody a place, and an empty line means called up but not yet answered, because
  // it replaces `vai`.
  const { [RITA]: _deFora, ...respostas } = plantel([], vai, {
    [MATILDE]: {},
    [EMA]: {},
    [MARIA]: {},
    [CAMILA]: { resposta: 'nao_pode', resposta_motivo: 'escola', resposta_papel: 'treinador' },
    [NOEMIA]: { estado: 'indisponivel' },
  });
  // No `sistema`, as no eleven has been picked for this game.
  await jogoDaAmostra(
    a,
    [7, '17:00', 'casa', 'Associação Recreativa, Cultural e Desportiva de São Bartolomeu da Serra'],
    { ...liga, jornada: 8, concentracao: '15:45', resposta_ate: `${a.dia(5)}T20:00:00` },
    respostas,
  );
  // Without an age group, a time or a call-up.
  await jogoDaAmostra(a, [11, null, 'casa', 'Marítimo da Barra'], { equipa, competicao: 'Amigável' });
}
