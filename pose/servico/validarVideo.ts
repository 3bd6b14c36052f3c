export const MAX_DUR_SEC = 30;
export const MAX_BYTES = 60 * 1024 * 1024;

/** Why a clip can't be sent for analysis; null when it can. What the phone doesn't know of it passes. */
export function validarVideo(duracaoMs?: number | null, bytes?: number | null): string | null {
  if (duracaoMs != null && duracaoMs > MAX_DUR_SEC * 1000) {
    return `Vídeo demasiado longo (máx. ${MAX_DUR_SEC}s). Grava um clip mais curto.`;
  }
  if (bytes != null && bytes > MAX_BYTES) {
    return `Vídeo demasiado grande (máx. ${Math.round(MAX_BYTES / 1024 / 1024)} MB).`;
  }
  return null;
}
