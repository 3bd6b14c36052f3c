/** Escape is the browser phone's Back key. */
const ouvintes: (() => boolean)[] = [];

function carregou(tecla: KeyboardEvent): void {
  if (tecla.key !== 'Escape' || tecla.defaultPrevented) return;
  for (const tratar of [...ouvintes].reverse()) {
    if (tratar()) return;
  }
}

/** While somebody types, Back only puts the keyboard away. A text field keeps its keys, so this hears them first. */
function recolherTeclado(tecla: KeyboardEvent): void {
  const campo = tecla.target;
  if (tecla.key !== 'Escape' || !(campo instanceof HTMLInputElement || campo instanceof HTMLTextAreaElement)) return;
  tecla.preventDefault();
  tecla.stopPropagation();
  campo.blur();
}

export function aoVoltar(tratar: () => boolean): () => void {
  if (ouvintes.length === 0) {
    window.addEventListener('keydown', recolherTeclado, true);
    window.addEventListener('keydown', carregou);
  }
  ouvintes.push(tratar);
  return () => {
    ouvintes.splice(ouvintes.lastIndexOf(tratar), 1);
    if (ouvintes.length > 0) return;
    window.removeEventListener('keydown', recolherTeclado, true);
    window.removeEventListener('keydown', carregou);
  };
}
