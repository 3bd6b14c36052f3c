export function anunciarLingua(lingua: string): void {
  document.documentElement.lang = lingua;
}

/** The server's start page leaves it there, so that the app speaks as that page did. */
export const linguaDeFabrica = (): string | null => localStorage.getItem('lingua');
