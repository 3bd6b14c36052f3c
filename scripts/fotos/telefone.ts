import type { Browser } from '@playwright/test';
import type { Servico } from '@/e2e/servico.apoio';
import { Telefone } from '@/e2e/Telefone.apoio';
import { preparar } from '@/e2e/visita.apoio';
import type { Paragem } from '@/e2e/volta/paragem';
import configuracao from '@/playwright.config';

/** A phone to photograph, with the records of a stop's person. */
export async function prepararTelefone(browser: Browser, servico: Servico, paragem: Paragem): Promise<Telefone> {
  const { locale, timezoneId, viewport } = configuracao.use ?? {};
  const page = await browser.newPage({ locale, timezoneId, viewport });
  page.setDefaultTimeout(120_000);
  // The compiler of this script wraps each named function, also in those that are sent to the page.
  await page.addInitScript('globalThis.__name = (f) => f');
  const telefone = await Telefone.novo(page, servico, 'fotos');
  await telefone.responde({ letra: Number(process.env.LETRA ?? 1) });
  await preparar(telefone, paragem);
  return telefone;
}
