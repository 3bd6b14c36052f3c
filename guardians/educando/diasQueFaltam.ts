const DIA_MS = 86_400_000;

/** Begun days count, so a link's last hour is still one day; never below 0. */
export const diasQueFaltam = (expiraEm: string, agoraMs: number): number =>
  Math.max(0, Math.ceil((Date.parse(expiraEm) - agoraMs) / DIA_MS));
