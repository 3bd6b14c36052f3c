const ESPERA_MS = 2500;

type Corredor = () => Promise<unknown>;

let corredor: Corredor | null = null;
let relogio: ReturnType<typeof setTimeout> | null = null;
let emCurso: Promise<void> | null = null;
let outraVez = false;
let suspensoes = 0;
let pedidoNaSuspensao = false;

/** Installs what a run calls, or removes it with null. */
export function setSyncRunner(novo: Corredor | null): void {
  corredor = novo;
}

function pararRelogio(): void {
  if (relogio) clearTimeout(relogio);
  relogio = null;
}

/** A synced record changed: one run follows, 2.5 s after the last such call. */
export function markDirty(): void {
  if (!corredor) return;
  pararRelogio();
  relogio = setTimeout(() => {
    relogio = null;
    void runSyncNow();
  }, ESPERA_MS);
}

async function correr(passos: Corredor): Promise<void> {
  // The next edit, start or return to the foreground tries again; nobody waits for this failure.
  await passos().catch(() => {});
  emCurso = null;
  if (!outraVez) return;
  outraVez = false;
  void runSyncNow();
}

/**
 * Runs now, or once more after the run in flight. The promise is that of the run in flight, so it may settle before
 * the caller's own change was sent; it never rejects.
 */
export function runSyncNow(): Promise<void> {
  if (!corredor) return Promise.resolve();
  pararRelogio();
  if (suspensoes > 0) {
    pedidoNaSuspensao = true;
    return Promise.resolve();
  }
  if (emCurso) {
    outraVez = true;
    return emCurso;
  }
  const passos = corredor;
  emCurso = correr(async () => passos());
  return emCurso;
}

export function syncNow(): void {
  void runSyncNow();
}

/**
 * Keeps runs from starting while something is measured to the millisecond. Returns the release, which starts the run
 * that was asked for meanwhile.
 */
export function suspenderSync(): () => void {
  suspensoes += 1;
  let solta = false;
  return () => {
    if (solta) return;
    solta = true;
    suspensoes -= 1;
    if (suspensoes > 0 || !pedidoNaSuspensao) return;
    pedidoNaSuspensao = false;
    syncNow();
  };
}
