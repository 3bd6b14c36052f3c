import { test as base } from '@playwright/test';
import { abrirServico, type Servico } from './servico.apoio';
import { Telefone } from './Telefone.apoio';
import type { Edicao } from './volta/paragem';

export { expect } from '@playwright/test';
export { PALAVRA_PASSE, type Servico } from './servico.apoio';
export type { Telefone };

interface Opcoes {
  /** False starts the test's server without the sample people. */
  amostra: boolean;
  /** False starts it as a server that knows only what is agreed. */
  acrescentos: boolean;
}

interface Pecas {
  /** The test's own server: whatever it does to the sample people, no other test sees. */
  servico: Servico;
  /** The phone on `page`. */
  telefone: Telefone;
  /** One more phone on the same server, each time it is called. */
  outroTelefone: (edicao?: Edicao) => Promise<Telefone>;
}

/** As much of a test's title as makes a host name. */
const nomeDe = (titulo: string) => (titulo.toLowerCase().match(/[a-z0-9]+/g) ?? ['teste']).join('-').slice(0, 40);

export const test = base.extend<Pecas & Opcoes>({
  amostra: [true, { option: true }],
  acrescentos: [true, { option: true }],
  servico: async ({ amostra, acrescentos }, usar) => {
    const servico = await abrirServico({ amostra, acrescentos });
    await usar(servico);
    await servico.parar();
  },
  telefone: async ({ servico, page }, usar, { title }) => {
    const telefone = await Telefone.novo(page, servico, `${nomeDe(title)}-1`);
    await usar(telefone);
    await telefone.desligar();
  },
  outroTelefone: async ({ servico, browser }, usar, { title }) => {
    const telefones: Telefone[] = [];
    let quantos = 1;
    await usar(async (edicao = 'orvel') => {
      const nome = `${nomeDe(title)}-${++quantos}`;
      const telefone = await Telefone.novo(await browser.newPage(), servico, nome);
      telefone.edicao = edicao;
      telefones.push(telefone);
      return telefone;
    });
    for (const telefone of telefones) {
      await telefone.desligar();
      await telefone.page.context().close();
    }
  },
});
