export function anunciarLingua(lingua: string): void {
  document.documentElement.lang = lingua;
}
