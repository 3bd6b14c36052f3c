// What the benchmarks that run in a browser share.

declare global {
  var resposta: Promise<number>;
}

/** Runs in the page: the time from the next event to the frame that answers it, which holds what `seletor` names. */
export function cronometrar([evento, seletor]: [string, string]): void {
  globalThis.resposta = new Promise((responder) => {
    const aoAcontecer = ({ timeStamp }: Event) => {
      const pintado = new MessageChannel();
      pintado.port1.onmessage = () => responder(performance.now() - timeStamp);
      const ver = () => {
        requestAnimationFrame(document.querySelector(seletor) ? () => pintado.port2.postMessage(null) : ver);
      };
      // The app's own listeners come first, and render at once.
      setTimeout(ver);
    };
    window.addEventListener(evento, aoAcontecer, { capture: true, once: true });
  });
}

export function resumo(valores: number[]): string {
  const ordem = [...valores].sort((a, b) => a - b);
  const ms = (valor = Number.NaN) => `${valor.toFixed(0).padStart(4)} ms`;
  return `mediana ${ms(ordem[ordem.length >> 1])} · melhor ${ms(ordem[0])} · pior ${ms(ordem.at(-1))}`;
}
