import { test as base } from '../teste.apoio';
import type { Edicao } from '../volta/paragem';
import { Telemovel } from './Telemovel.apoio';

export { expect } from '@playwright/test';

/** `telemovel()` gives an Android phone on the test's server. Whatever goes wrong on it fails the test. */
export const test = base.extend<{ telemovel: (edicao?: Edicao) => Telemovel }>({
  telemovel: async ({ servico }, usar, teste) => {
    const telemoveis: Telemovel[] = [];
    await usar((edicao = 'orvel') => {
      const telemovel = new Telemovel(servico, edicao);
      telemoveis.push(telemovel);
      return telemovel;
    });
    for (const telemovel of telemoveis) telemovel.desligar();
    if (teste.status === 'passed') for (const telemovel of telemoveis) telemovel.conferir();
  },
});
