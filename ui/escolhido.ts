/** Android says "selected" of a button, the browser "pressed". */
export const escolhido = (sim: boolean | undefined) =>
  process.env.EXPO_OS === 'web' ? { 'aria-pressed': sim } : { 'aria-selected': sim };
