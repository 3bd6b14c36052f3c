/** Whether the app starts behind its splash. On a phone it always does. */
export const comSplash = (): boolean => true;

/** Tells that the start is through with opening the records, well or not. On a phone nobody waits for that. */
export function registosAbertos(): void {}
