/*
 * Writes the sample matches of three teams, each with one call-up line for the athlete followed
 * there. `EPOCAS` holds days relative to today, which `a.dia` turns into dates when the sample is
 * written. For each entry the team is looked up once, then each match is inserted before its line,
 * which needs the match's id.
 */
import type { Amostra } from '../amostra/amostra';
import { equipaDaAmostra } from '../equipas/amostra';
import { inserir } from '../nucleo/inserir';

/** The minutes played; null while they aren't recorded. */
type Parte = number | null | 'indisponivel';
/**
 * `dias` counts from today: -7 is a week ago, 0 is today, 3 is still to come.
 */
type Jogo = readonly [dias: number, hora: string, emCasa: boolean, adversario: string, parte: Parte];

/** Each team's matches, with the part that one of its athletes had. Whole weeks apart, on whatever day it is today. */
const EPOCAS: readonly { equipa: Parameters<typeof equipaDaAmostra>[1]; quem: string; jogos: readonly Jogo[] }[] = [
  {
    equipa: 'Guarda-redes seniores',
    quem: 'tomas',
    jogos: [
      [-35, '15:00', true, 'Operário de Lagares', 45],
      [-28, '15:00', false, 'Estrela do Monte', 45],
      [-21, '11:00', true, 'Recreativo da Ponte', 15],
      // A whole match after a quarter of an hour: the sudden rise.
      [-14, '15:00', false, 'Académico das Dunas', 90],
      [-7, '15:00', true, 'Juventude do Pinhal', 60],
      [3, '10:30', true, 'Desportivo da Encosta', null],
    ],
  },
  {
    equipa: 'Guarda-redes da formação',
    quem: 'ines',
    jogos: [
      [-14, '09:30', true, 'Estrela do Monte', 30],
      [-7, '09:30', false, 'Recreativo da Ponte', 30],
      [0, '21:00', false, 'União do Vale', null],
    ],
  },
  {
    equipa: 'Juvenis femininos',
    quem: 'matilde',
    jogos: [
      [-56, '17:00', true, 'Juventude do Pinhal', 'indisponivel'],
      [-35, '17:00', false, 'Académico das Dunas', 25],
      [-28, '17:00', true, 'Estrela do Monte', 60],
      [-21, '17:00', false, 'Operário de Lagares', 80],
      [-14, '17:00', true, 'Recreativo da Ponte', 80],
      [-7, '17:00', false, 'Desportivo da Encosta', 70],
      [0, '21:00', false, 'União do Vale', null],
    ],
  },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { equipa: nome, quem, jogos } of EPOCAS) {
    const equipa = await equipaDaAmostra(a, nome);
    for (const [dias, hora, emCasa, adversario, parte] of jogos) {
      // `em_casa` is stored as 1 or 0. Only home matches have a known ground; away ones get null.
      const onde = { em_casa: Number(emCasa), recinto: emCasa ? 'Campo da Ribeira' : null };
      const jogo = await inserir(a.db, 'jogos', { equipa, data: a.dia(dias), hora, adversario, ...onde });
      // `parte` carries either minutes or a state. 45 becomes `convocado` with 45 minutes, null
      // becomes `convocado` with no minutes yet, and `indisponivel` becomes the state itself, with
      // null minutes.
      const linha =
        parte === 'indisponivel' ? { estado: parte, minutos: null } : { estado: 'convocado', minutos: parte };
      await inserir(a.db, 'convocados', { jogo, atleta: a.atleta(quem), ...linha });
    }
  }
}
