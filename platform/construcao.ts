import { requireOptionalNativeModule } from 'expo';
import Constants from 'expo-constants';

/** The `extra` record with which the code was built. */
export const EXTRA_DA_CONSTRUCAO: Record<string, unknown> = Constants.expoConfig?.extra ?? {};

/** The manifest inside the installed app, as JSON text; its `extra` wins over that of the code. */
export function manifestoNativo(): string | undefined {
  const manifesto = requireOptionalNativeModule<{ manifest?: unknown }>('ExponentConstants')?.manifest;
  if (manifesto == null) return undefined;
  return typeof manifesto === 'string' ? manifesto : JSON.stringify(manifesto);
}

export const VERSAO_APP: string = Constants.expoConfig?.version ?? '';
