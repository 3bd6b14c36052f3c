import type { Locator } from '@playwright/test';

/** The middle of an element, in pixels of the window. */
export const centroDe = (elemento: Locator): Promise<{ x: number; y: number }> =>
  elemento.evaluate((no) => {
    const { x, y, width, height } = no.getBoundingClientRect();
    return { x: x + width / 2, y: y + height / 2 };
  });
