export const MAX_DUR_SEC = 30;
export const MAX_BYTES = 60 * 1024 * 1024;

/** Why a clip can't be sent for analysis; null when it can. What the phone doesn't know of it passes. */
export function validarVideo(duracaoMs?: number | null, bytes?: number | null): string | null {
  // A camera that stops at the limit still writes a few frames more.
  if (duracaoMs != null && Math.round(duracaoMs / 1000) > MAX_DUR_SEC) {
    return `Vídeo demasiado longo (máx. ${MAX_DUR_SEC}s). Grava um clip mais curto.`;
  }
  if (bytes != null && bytes > MAX_BYTES) {
    return `Vídeo demasiado grande (máx. ${Math.round(MAX_BYTES / 1024 / 1024)} MB).`;
  }
  return null;
}
