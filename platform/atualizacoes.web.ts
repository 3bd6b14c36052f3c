/** A browser page is always the newest: the build behaves like one without updates. */
export const haAtualizacoes: boolean = false;

export const atualizacaoEmUso: string | null = null;

export async function haVersaoNova(): Promise<boolean> {
  return false;
}

export async function descarregarVersaoNova(): Promise<void> {}

export async function recarregarApp(): Promise<void> {
  location.reload();
}
