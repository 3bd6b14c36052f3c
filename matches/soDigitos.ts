export const soDigitos = (texto: string, quantos: number): string => texto.replace(/\D/g, '').slice(0, quantos);
