import { expect, test } from 'vitest';
import { ambienteFalso } from '../motor/ambiente.apoio';
import { correrSimon, pontosDoSimon } from './motorDeSimon';

const RAPIDO = { flashMs: 300, gapMs: 120 };

/** A run whose pads come in the order 0, 1, 2, 3, 0… */
function correr() {
  const ambiente = ambienteFalso(...Array.from({ length: 12 }, (_, i) => (i % 4) / 4));
  const motor = correrSimon(RAPIDO, ambiente);
  motor.comecar();
  const tocar = (pad: number) => motor.tocou(ambiente.agora(), pad);
  const mostrar = () => ambiente.passar(500 + motor.ler().ronda * 420);
  const repetir = () => {
    for (let i = 0; i < motor.ler().ronda; i++) tocar(i % 4);
  };
  return { ambiente, motor, tocar, mostrar, repetir };
}

test('the sequence grows by one pad each round, and the first wrong touch ends the run', () => {
  const { ambiente, motor, tocar, mostrar, repetir } = correr();
  for (let ronda = 1; ronda <= 6; ronda++) {
    mostrar();
    expect(motor.ler()).toMatchObject({ fase: 'input', ronda });
    repetir();
    ambiente.passar(420);
  }
  mostrar();
  tocar(3);
  expect(motor.ler().fase).toBe('done');
  expect(pontosDoSimon(motor.ler())).toBe(6);
});

test('each pad lights for its time, and touches meanwhile do nothing', () => {
  const { ambiente, motor, tocar, mostrar, repetir } = correr();
  mostrar();
  repetir();
  ambiente.passar(420);
  const luzes: (number | null)[] = [];
  for (const ms of [499, 1, 299, 1, 119, 1]) {
    ambiente.passar(ms);
    tocar(3);
    luzes.push(motor.ler().aceso);
  }
  expect(luzes).toEqual([null, 0, 0, null, null, 1]);
  expect(motor.ler()).toMatchObject({ fase: 'showing', ronda: 2 });
});

test('the light of a touch does not put out that of a quicker next one', () => {
  const { ambiente, motor, tocar, mostrar, repetir } = correr();
  mostrar();
  repetir();
  ambiente.passar(420);
  mostrar();
  tocar(0);
  ambiente.passar(100);
  tocar(1);
  ambiente.passar(100);
  expect(motor.ler().aceso).toBe(1);
  ambiente.passar(60);
  expect(motor.ler().aceso).toBeNull();
});

test('a touch in the pause after a whole round ends the run', () => {
  const { ambiente, motor, tocar, mostrar, repetir } = correr();
  mostrar();
  repetir();
  ambiente.passar(200);
  tocar(1);
  expect(motor.ler().fase).toBe('done');
  expect(pontosDoSimon(motor.ler())).toBe(0);
  ambiente.passar(5000);
  expect(motor.ler().fase).toBe('done');
});
