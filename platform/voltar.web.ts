/** Escape is the browser phone's Back key. */
const ouvintes: (() => boolean)[] = [];

function carregou(tecla: KeyboardEvent): void {
  if (tecla.key !== 'Escape' || tecla.defaultPrevented) return;
  for (const tratar of [...ouvintes].reverse()) {
    if (tratar()) return;
  }
}

export function aoVoltar(tratar: () => boolean): () => void {
  if (ouvintes.length === 0) window.addEventListener('keydown', carregou);
  ouvintes.push(tratar);
  return () => {
    ouvintes.splice(ouvintes.lastIndexOf(tratar), 1);
    if (ouvintes.length === 0) window.removeEventListener('keydown', carregou);
  };
}
