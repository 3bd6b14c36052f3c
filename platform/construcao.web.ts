/** In the browser the server writes the manifest into the page, so that one build serves every edition. */
declare global {
  var __MANIFESTO__: string | undefined;
}

export const EXTRA_DA_CONSTRUCAO: Record<string, unknown> = {};

export function manifestoNativo(): string | undefined {
  return globalThis.__MANIFESTO__;
}

function versao(): string {
  try {
    return String(JSON.parse(globalThis.__MANIFESTO__ ?? '{}').version ?? '');
  } catch {
    return '';
  }
}

export const VERSAO_APP: string = versao();
