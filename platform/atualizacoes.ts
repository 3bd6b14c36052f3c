import {
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  isEnabled,
  reloadAsync,
  updateId,
} from 'expo-updates';

/** Whether the installed app can get new code without the shop. */
export const haAtualizacoes: boolean = isEnabled;

/** The identifier of the update that runs; null for the code built into the app. */
export const atualizacaoEmUso: string | null = isEmbeddedLaunch || !isEnabled ? null : (updateId ?? '?');

export async function haVersaoNova(): Promise<boolean> {
  return (await checkForUpdateAsync()).isAvailable;
}

export async function descarregarVersaoNova(): Promise<void> {
  await fetchUpdateAsync();
}

export const recarregarApp = (): Promise<void> => reloadAsync();
