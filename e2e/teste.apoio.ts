import { type BrowserContext, test as base } from '@playwright/test';
import { abrirServico, type Servico } from './servico.apoio';
import { Telefone } from './Telefone.apoio';
import type { Edicao } from './volta/paragem';

export { expect } from '@playwright/test';
export { PALAVRA_PASSE, type Servico } from './servico.apoio';
export type { Telefone };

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

export const test = base.extend<Pecas>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads from this pattern what a fixture needs.
  servico: async ({}, usar) => {
    const servico = await abrirServico();
    await usar(servico);
    await servico.parar();
  },
  telefone: async ({ servico, page }, usar, { title }) => {
    await usar(await Telefone.novo(page, servico, `${nomeDe(title)}-1`));
  },
  outroTelefone: async ({ servico, browser }, usar, { title }) => {
    const contextos: BrowserContext[] = [];
    await usar(async (edicao = 'orvel') => {
      const contexto = await browser.newContext();
      const nome = `${nomeDe(title)}-${contextos.push(contexto) + 1}`;
      return Object.assign(await Telefone.novo(await contexto.newPage(), servico, nome), { edicao });
    });
    await Promise.all(contextos.map((contexto) => contexto.close()));
  },
});
