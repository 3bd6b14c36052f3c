/*
 * Checks the go/no-go engine against a fake clock and a fixed row of random numbers. correr starts
 * a run; the tests then move the time by hand, report first frames and touches, and read the
 * state. The numbers are used up in order, so they must stand in the order in which the engine
 * draws them.
 */
import { expect, test } from 'vitest';
import { ambienteFalso } from '../motor/ambiente.apoio';
import { correrGoNoGo, pontuar } from './motorDeGoNoGo';

const BASE = { windowMs: 750, noGoRatio: 0.35 };
/** The random numbers of one trial: the wait, then the stimulus. */
const VERDE = [0, 0.9];
/**
 * A draw below the noGoRatio of 0.35 gives red: 0.1 does, 0.9 doesn't.
 */
const VERMELHO = [0, 0.1];

function correr(...sortes: number[]) {
  const ambiente = ambienteFalso(...sortes);
  const motor = correrGoNoGo(BASE, ambiente);
  motor.comecar();
  return {
    ambiente,
    motor,
    /** Waits for the next stimulus, whose first frame comes after 10 ms. */
    estimulo: () => {
      ambiente.passar(700);
      const visto = ambiente.agora() + 10;
      motor.apareceu(visto);
      return visto;
    },
  };
}

test('points reward a fast touch on green and a held-back one on red', () => {
  // Starting at 30 points shows the floor: the penalty for a touched red stops at 0.
  const antes = { feitos: 0, pontos: 30, acertos: 0, erros: 0, falsosPositivos: 0 };
  expect(pontuar(antes, 'go', 300, 750)).toMatchObject({ feitos: 1, pontos: 125, acertos: 1 });
  expect(pontuar(antes, 'go', 900, 750)).toMatchObject({ pontos: 80, acertos: 1 });
  expect(pontuar(antes, 'go', null, 750)).toMatchObject({ pontos: 30, erros: 1, acertos: 0 });
  expect(pontuar(antes, 'nogo', null, 750)).toMatchObject({ pontos: 50, acertos: 1 });
  expect(pontuar(antes, 'nogo', 300, 750)).toMatchObject({ pontos: 0, falsosPositivos: 1, acertos: 0 });
});

test('a run is twenty stimuli, however often the touch comes too early', () => {
  // An early touch costs a second wait but no stimulus, so each round draws three numbers: wait,
  // wait again, colour.
  const { ambiente, motor, estimulo } = correr(...Array.from({ length: 20 }, () => [0, ...VERDE]).flat());
  for (let i = 0; i < 20; i++) {
    ambiente.passar(100);
    motor.tocou(ambiente.agora());
    expect(motor.ler()).toMatchObject({ fase: 'early', feitos: i });
    ambiente.passar(300);
    // This touch falls in the pause and must not start it anew.
    motor.tocou(ambiente.agora());
    ambiente.passar(400);
    const visto = estimulo();
    ambiente.passar(310);
    motor.tocou(visto + 300);
  }
  expect(motor.ler()).toEqual({ fase: 'done', feitos: 20, pontos: 1900, acertos: 20, erros: 0, falsosPositivos: 0 });
});

test('a window that ends resolves its stimulus, also the last one', () => {
  const { ambiente, motor, estimulo } = correr(...Array.from({ length: 10 }, () => [...VERMELHO, ...VERDE]).flat());
  for (let i = 0; i < 20; i++) {
    estimulo();
    ambiente.passar(750);
  }
  // After the last window the run stays open for 50 ms more, in case a touch is still on its way.
  ambiente.passar(50);
  expect(motor.ler()).toEqual({ fase: 'done', feitos: 20, pontos: 200, acertos: 10, erros: 10, falsosPositivos: 0 });
});

test('a touch that landed inside the window counts, also when it is told after its end', () => {
  const { ambiente, motor, estimulo } = correr(...VERDE, ...VERMELHO);
  const verde = estimulo();
  ambiente.passar(760);
  expect(motor.ler()).toMatchObject({ fase: 'arming', feitos: 1, erros: 1 });
  // The green was written off as missed 10 ms ago. A touch 700 ms after its first frame takes the
  // miss back and earns 55; the second touch finds the green resolved.
  motor.tocou(verde + 700);
  motor.tocou(verde + 705);
  expect(motor.ler()).toMatchObject({ fase: 'arming', feitos: 1, erros: 0, acertos: 1, pontos: 55 });

  const vermelho = estimulo();
  motor.tocou(vermelho - 11); // Landed before the red came up.
  expect(motor.ler()).toMatchObject({ fase: 'early', feitos: 1, falsosPositivos: 0 });
});
