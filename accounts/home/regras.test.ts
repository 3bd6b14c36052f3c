/*
 * Pins down the rules that the homes share, mostly at their limits: hours of the greeting, short
 * names, match details, the reminder, club overviews and pairs of cards. The functions take the
 * moment as an argument, so the tests need no fake clock.
 */
import { expect, test } from 'vitest';
import { primeiroNome } from '@/ui/iniciais';
import { aosPares, clubesComVisao, detalheDoJogo, nomesCurtos, precisaDoPorque, saudacao } from './regras';

const AGORA = new Date('2026-03-10T12:00:00.000Z');
/**
 * An ISO time `dias` days and `ms` milliseconds before AGORA; a negative `ms` brings it closer.
 */
const ha = (dias: number, ms = 0) => new Date(AGORA.getTime() - dias * 86_400_000 - ms).toISOString();

test('the greeting follows the hour, and calls people by their first name', () => {
  // The times are built without a zone and so read as local, just as `getHours` reads them; the
  // test holds in any time zone.
  const horas: [string, string][] = [
    ['11:59', 'home.bomDia'],
    ['12:00', 'home.boaTarde'],
    ['19:59', 'home.boaTarde'],
    ['20:00', 'home.boaNoite'],
    ['00:00', 'home.bomDia'],
  ];
  for (const [hora, texto] of horas) expect(saudacao(new Date(`2026-03-10T${hora}:00`))).toBe(texto);
  expect(['  Ana   Maria ', '', null].map(primeiroNome)).toEqual(['Ana', '', '']);
});

test('two sisters called Maria have their whole names, and their brother his first one', () => {
  const educandos = ['Maria João Reis', 'Tomé Reis', 'Maria Inês Reis'].map((nome, i) => ({
    atleta_id: `a${i}`,
    nome,
  }));
  // Tomé shares his first name with nobody, so it is enough for him.
  expect(nomesCurtos(educandos)).toEqual({ a0: 'Maria João Reis', a1: 'Tomé', a2: 'Maria Inês Reis' });
});

test('a call-up says what is known of the match, and nothing of what is not', () => {
  // The seconds of `hora` are cut off, and the opponent does not appear in the line.
  const jogo = { em_casa: true, adversario: 'U', data: '2026-03-14', hora: '10:30:00', recinto: 'Campo' };
  expect(detalheDoJogo(jogo, 'casa')).toBe('14/03/2026 · 10:30 · casa · Campo');
  expect(detalheDoJogo({ em_casa: false, adversario: 'U', data: '2026-03-14' }, 'fora')).toBe('14/03/2026 · fora');
});

test('after three whole days without a drill an athlete is reminded of the own dream', () => {
  // ha(3, -1) is one millisecond short of three days, which rounds down to 2. No drill at all, or
  // no dream, gives no reminder.
  const casos: [string, string | null, boolean][] = [
    ['Jogar', ha(3), true],
    ['Jogar', ha(3, -1), false],
    ['Jogar', null, false],
    ['', ha(30), false],
  ];
  for (const [sonho, treino, lembra] of casos) expect(precisaDoPorque(sonho, treino, AGORA)).toBe(lembra);
});

test('a club that somebody directs and coordinates has one overview, and one without a name has an empty one', () => {
  const gerida = (id: number, papel: string, tipo = 'clube') => ({ id, nome: `C${id}`, papel, tipo });
  // Club 1 is also directed below, so its directed entry with the name wins over this one.
  const papeis = { adjunto: [], administrativo: [], coordenador: [{ entidade_id: 1 }, { entidade_id: 4, nome: null }] };
  // Only the first passes: club 2 has another role, and 3 is not a club.
  const geridas = [gerida(1, 'dirigente'), gerida(2, 'fisio'), gerida(3, 'dirigente', 'escola')];
  expect(clubesComVisao(geridas, papeis)).toEqual([
    { entidade_id: 1, nome: 'C1' },
    { entidade_id: 4, nome: '' },
  ]);
});

test('cards stand two by two, and a last one alone', () => {
  // Five cards start pairs at 0, 2 and 4, and the last slice holds one.
  expect([0, 1, 4, 5].map((n) => aosPares(Array(n).fill(0)).map((par) => par.length))).toEqual([
    [],
    [1],
    [2, 2],
    [2, 2, 1],
  ]);
});
