import { test as base } from '../teste.apoio';
import type { Edicao } from '../volta/paragem';
import { explicar } from './pacote.apoio';
import { Telemovel } from './Telemovel.apoio';

export { expect } from '@playwright/test';

// The runner fails a test over a promise that nobody catches; this makes it name the place in the sources.
process.prependListener('unhandledRejection', (razao) => {
  const erro = razao as Partial<Error> | undefined;
  if (erro?.stack?.includes('pacote.js')) erro.stack = explicar(`Not caught: ${erro.message}`, erro.stack);
});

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
