/*
 * Writes the games of two goalkeeping teams, past and to come, through `jogoDaAmostra`. Played
 * games come from compact tables, which `jogados` expands into a score and two lines: the athlete
 * with an account and whoever shared the goal. Games without typed minutes, and those ahead, are
 * written one by one, with the answers given so far.
 */
import type { Amostra } from '../../amostra/amostra';
import { equipaDaAmostra } from '../../equipas/amostra';
import { confirmou, type Encontro, jogoDaAmostra } from './jogoDaAmostra';

/** The minutes and goals conceded of the athlete with an account, then those of whoever played the rest. */
type Jogado = readonly [Encontro, nossos: number, minutos: number, sofridos: number, sofridosDoOutro: number];

/**
 * Oldest first: the position in the table becomes the `jornada`, so a game added in the middle
 * renumbers those after it.
 */
const SENIORES: readonly Jogado[] = [
  [[-35, '15:00', 'casa', 'Operário de Lagares'], 2, 45, 0, 1],
  [[-28, '15:00', 'fora', 'Estrela do Monte'], 1, 45, 1, 0],
  [[-21, '11:00', 'casa', 'Recreativo da Ponte'], 0, 15, 0, 2],
  // A whole match, a week after a quarter of an hour: the load rises suddenly.
  [[-14, '15:00', 'fora', 'Académico das Dunas'], 2, 90, 1, 0],
  [[-7, '15:00', 'casa', 'Juventude do Pinhal'], 3, 60, 0, 0],
];
const FORMACAO: readonly Jogado[] = [
  [[-14, '09:30', 'casa', 'Estrela do Monte'], 4, 30, 1, 1],
  [[-7, '09:30', 'fora', 'Recreativo da Ponte'], 2, 30, 2, 1],
];

/**
 * `quem` is the athlete whose minutes the table gives; `outro` gets what remains of each game.
 */
async function jogados(
  a: Amostra,
  epoca: { equipa: number; duracao_min: number },
  [quem, outro]: [string, string],
  jogos: readonly Jogado[],
): Promise<void> {
  for (const [n, [encontro, nossos, minutos, sofridos, doOutro]] of jogos.entries()) {
    // The opponent's goals are the sum of what both keepers conceded, so the score can't disagree
    // with the lines.
    const deles = sofridos + doOutro;
    // The table counts ours and theirs, the columns home and away. Away at -14, 2 of ours and 1 of
    // theirs are stored as 1 home, 2 away.
    const [golos_casa, golos_fora] = encontro[2] === 'casa' ? [nossos, deles] : [deles, nossos];
    // With 90 of 90 minutes played, `resto` is 0: the other keeper was present for 0 minutes, and
    // his goals conceded are null, not 0.
    const resto = epoca.duracao_min - minutos;
    const linhas = {
      [quem]: { ...confirmou('atleta'), presente: 1, minutos, golos_sofridos: sofridos },
      [outro]: { presente: 1, minutos: resto, golos_sofridos: resto ? doOutro : null },
    };
    await jogoDaAmostra(a, encontro, { ...epoca, jornada: n + 1, golos_casa, golos_fora }, linhas);
  }
}

/** Ana's teams, whose score and minutes she types after each game. */
export async function guardaRedes(a: Amostra): Promise<void> {
  // `recinto: null` is spread over the ground that `jogoDaAmostra` would fill in at home, so a
  // game shows one only where it sets it again, as the one three days ahead does.
  const seniores = {
    equipa: await equipaDaAmostra(a, 'Guarda-redes seniores'),
    competicao: 'Divisão de Honra',
    escalao: 'Sénior',
    duracao_min: 90,
    recinto: null,
  };
  await jogados(a, seniores, ['tomas', 'João Pedro Alvim'], SENIORES);
  // A match that was played, and whose minutes are still to be typed.
  await jogoDaAmostra(
    a,
    [-2, '20:00', 'fora', 'Marítimo da Barra'],
    { ...seniores, competicao: 'Taça Distrital' },
    { tomas: confirmou('atleta'), 'Lourenço Castanheira': {}, 'João Pedro Alvim': { estado: 'indisponivel' } },
  );
  // `SENIORES` took 1 to 5, so this is 6. One keeper hasn't answered: an empty line leaves just
  // the default call-up.
  await jogoDaAmostra(
    a,
    [3, '10:30', 'casa', 'Desportivo da Encosta'],
    {
      ...seniores,
      jornada: 6,
      recinto: 'Campo da Ribeira',
      concentracao: '09:15',
      resposta_ate: `${a.dia(2)}T20:00:00`,
    },
    { tomas: {}, 'João Pedro Alvim': confirmou('treinador') },
  );

  // No `recinto` here, so home games keep the default ground.
  const formacao = {
    equipa: await equipaDaAmostra(a, 'Guarda-redes da formação'),
    competicao: 'Liga de Infantis',
    escalao: 'Sub-13',
    duracao_min: 60,
  };
  await jogados(a, formacao, ['ines', 'Enzo Malheiro'], FORMACAO);
  await jogoDaAmostra(
    a,
    [0, '21:00', 'fora', 'União do Vale'],
    { ...formacao, jornada: 3, concentracao: '20:00' },
    { ines: {}, 'Daniela Quintas': {} },
  );
  // A guardian gave the confirmation for the athlete here; the other keeper has yet to answer.
  await jogoDaAmostra(
    a,
    [7, '09:30', 'casa', 'Operário de Lagares'],
    { ...formacao, jornada: 4 },
    { ines: confirmou('encarregado'), 'Enzo Malheiro': {} },
  );
}
