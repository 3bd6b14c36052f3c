/** Tells screen readers the language of the texts. Android takes it from the phone's own settings. */
export function anunciarLingua(_lingua: string): void {}
