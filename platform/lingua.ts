/** Tells screen readers the language of the texts. Android takes it from the phone's own settings. */
export function anunciarLingua(_lingua: string): void {}

/** The language of a phone on which nobody has chosen one yet; null leaves that to the app. */
export const linguaDeFabrica = (): string | null => null;
