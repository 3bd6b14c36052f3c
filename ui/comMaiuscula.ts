/** Capitalises a finding or an advice that stands on its own; within a sentence it begins small. */
export const comMaiuscula = (texto: string): string => texto.charAt(0).toUpperCase() + texto.slice(1);
