export function anunciarLingua(lingua: string): void {
  document.documentElement.lang = lingua;
}

/** The server's start page stores its language there, so that the app opens in the same one. */
export const linguaDeFabrica = (): string | null => localStorage.getItem('lingua');
