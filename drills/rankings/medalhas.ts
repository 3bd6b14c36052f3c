/** Gold, silver and bronze, each with the colour of the number on it. */
export const MEDALHAS = [
  { fundo: '#E6C57C', numero: '#241E0C' },
  { fundo: '#C9CED6', numero: '#20242A' },
  { fundo: '#CD9160', numero: '#241608' },
] as const;
