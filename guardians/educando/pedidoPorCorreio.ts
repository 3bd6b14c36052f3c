/** A new message for the phone's mail app. */
export const pedidoPorCorreio = (para: string, assunto: string, corpo: string): string =>
  `mailto:${para}?subject=${encodeURIComponent(assunto)}&body=${encodeURIComponent(corpo)}`;
