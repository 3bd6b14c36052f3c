import type { Locator } from '@playwright/test';

/** A finger that bounces: its second tap falls on the same place, as soon as the control has gone from there. */
export async function toqueDuplo(controlo: Locator): Promise<void> {
  await controlo.click({ trial: true });
  await controlo.evaluate(async (no) => {
    const { x, y, width, height } = no.getBoundingClientRect();
    const tocar = () => {
      const tocado = document.elementFromPoint(x + width / 2, y + height / 2);
      tocado?.closest<HTMLElement>('[role=button]')?.click();
    };
    const saiu = new Promise((seguir) => {
      new MutationObserver(() => no.isConnected || seguir(null)).observe(document, { subtree: true, childList: true });
    });
    tocar();
    await saiu;
    tocar();
  });
}
