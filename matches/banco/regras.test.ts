import { expect, test } from 'vitest';
import type { LinhaDeConvocatoria } from '@/data/api';
import { evento, fichaCom } from './ficha.apoio';
import { desfazer, marcarTentada, type OperacaoDaFila, porEnviar } from './fila';
import { avisoAoDesfazer, quadroDoJogo, textoDe } from './quadroDoJogo';
import { andar, minutoDoRelogio, mostrador, pausar, RELOGIO_PARADO, segundaParte, segundosDeJogo } from './relogio';

const COM_PAUSA = andar(pausar(pausar(andar(andar(RELOGIO_PARADO, 0), 5000), 30_000), 40_000), 100_000);

test.each([
  ['before the whistle', RELOGIO_PARADO, 9000, 90, '00:00', 0],
  ['at the end of the first minute', andar(RELOGIO_PARADO, 0), 60_999, 90, '01:00', 1],
  ['after a pause, with each button pressed twice', COM_PAUSA, 131_000, 90, '01:01', 2],
  ['in the second half', andar(segundaParte(RELOGIO_PARADO, 0), 0), 450_400, 70, '42:30', 43],
  ['at the break of an odd length', segundaParte(RELOGIO_PARADO, 0), 0, 75, '37:00', 37],
  [
    'in the second half, after the length has grown by extra time',
    andar(segundaParte(RELOGIO_PARADO, 0, 0, 40), 0),
    90_000,
    100,
    '41:30',
    42,
  ],
  ['left running', andar(segundaParte(RELOGIO_PARADO, 0), 0), 3_600_000, 90, '105:00', 105],
  ['on a phone that was set back', andar(RELOGIO_PARADO, 500_000), 0, 90, '00:00', 0],
])('the clock %s', (_caso, relogio, agora, duracao, tempo, minuto) => {
  expect(mostrador(segundosDeJogo(relogio, agora, duracao))).toBe(tempo);
  expect(minutoDoRelogio(relogio, agora, duracao)).toBe(minuto);
});

const linha = (nome: string, campos: Partial<LinhaDeConvocatoria> = {}) =>
  ({ atleta_id: nome, atleta: { nome }, estado: 'convocado', numero: null, ...campos }) as LinhaDeConvocatoria;
const CONVOCATORIA = [
  linha('Zé'),
  linha('Álvaro'),
  linha('Sai', { titular: true, numero: 10 }),
  linha('Expulso', { titular: true, numero: 4 }),
  linha('Fica', { titular: true, numero: 9 }),
  linha('Entra', { numero: 2 }),
  linha('Recusou', { resposta: 'nao_pode' }),
  linha('Faltou', { presente: false }),
  linha('Lesionado', { estado: 'indisponivel' }),
];
const aEspera = (...dados: Parameters<typeof evento>): OperacaoDaFila => {
  const { id, ...criado } = evento(...dados);
  const cop = `op-${id}`;
  return { op: 'criar', cop, dados: { ...criado, client_op_id: cop } };
};
const nomes = (linhas: LinhaDeConvocatoria[]) => linhas.map(({ atleta_id }) => atleta_id).join();

const SEM_ONZE = CONVOCATORIA.map((l) => ({ ...l, titular: false }));

test.each([
  ['', CONVOCATORIA, false, 'Entra,Fica', 'Álvaro,Zé'],
  [' and return is allowed', CONVOCATORIA, undefined, 'Entra,Fica', 'Sai,Álvaro,Zé'],
  [' and there is no line-up', SEM_ONZE, false, 'Entra,Fica,Álvaro,Faltou,Recusou,Zé', 'Fica,Álvaro,Zé'],
])(
  'who can be chosen follows the waiting records too%s',
  (_caso, convocatoria, regresso_permitido, jogam, suplentes) => {
    const amarelo = { tipo: 'amarelo', atleta_id: 'Expulso' } as const;
    const quadro = quadroDoJogo(fichaCom({ convocatoria, regresso_permitido, eventos: [evento(1, amarelo)] }), [
      aEspera(2, amarelo),
      aEspera(3, { tipo: 'substituicao', atleta_id: 'Sai', atleta2_id: 'Entra' }),
    ]);
    expect([nomes(quadro.emCampo), nomes(quadro.noBanco), quadro.substituicoes]).toEqual([jogam, suplentes, 1]);
    expect(nomes(quadro.podemVerCartao)).toBe('Entra,Fica,Sai,Álvaro,Faltou,Recusou,Zé');
  },
);

test('the five latest records come by minute, and within a minute the last recorded first', () => {
  const eventos = [
    evento(1, { minuto: 30, atleta_id: 'Fica' }),
    evento(2, { minuto: 5 }),
    evento(3, { minuto: 30, tipo: 'autogolo', atleta_id: 'Zé' }),
    evento(4, { minuto: 41, tipo: 'vermelho', atleta_id: 'quem saiu do clube' }),
  ];
  const fila = [aEspera(5, { minuto: 30, tipo: 'golo_sofrido' }), aEspera(6, { minuto: 12 })];
  const { ultimos, plantel, golos } = quadroDoJogo(fichaCom({ convocatoria: CONVOCATORIA, eventos }), fila);
  expect(ultimos.map((e) => textoDe(e, plantel))).toEqual([
    'Vermelho: —',
    'Golo sofrido',
    'Autogolo: Zé',
    'Golo de Fica',
    'Autogolo do adversário',
  ]);
  expect(golos).toEqual({ nossos: 3, deles: 2 });
});

test('whoever undoes a change that a later one counts on reads which', () => {
  const troca = (id: number, atleta_id: string, atleta2_id: string) =>
    evento(id, { minuto: id, tipo: 'substituicao', atleta_id, atleta2_id });
  const [primeira, outra, ultima] = [troca(10, 'Sai', 'Entra'), troca(20, 'Fica', 'Zé'), troca(30, 'Entra', 'Álvaro')];
  expect(avisoAoDesfazer(primeira, [ultima, outra, primeira], CONVOCATORIA)).toContain(
    "Entra Álvaro, sai Entra, aos 30'",
  );
  expect(avisoAoDesfazer(outra, [primeira, outra, ultima], CONVOCATORIA)).toBeNull();
  // The other coach told it too.
  const repetida = troca(11, 'Sai', 'Entra');
  expect(avisoAoDesfazer(repetida, [primeira, repetida, ultima], CONVOCATORIA)).toBeNull();
});

test('as many wait as show so, and while only undone records wait, these', () => {
  const tentada = marcarTentada([aEspera(1), aEspera(2), aEspera(3)], 'op-1');
  const desfeita = desfazer(tentada, evento(1), 'op-4', []);
  const soDesfeitas = desfeita.slice(0, 1);
  expect([tentada, desfeita, soDesfeitas, []].map((fila) => porEnviar([], fila))).toEqual([3, 2, 1, 0]);
  expect(porEnviar([evento(2)], desfeita)).toBe(1);
});
