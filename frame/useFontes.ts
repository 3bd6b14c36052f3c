/** The phone has the fonts in its build (`app.config.ts`): a text laid out before they load may keep the system's. */
export function useFontes(): void {}
