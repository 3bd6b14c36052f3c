const { compare } = new Intl.Collator('pt', { sensitivity: 'accent' });

/** People write one name with other capitals: "Sporting do Arneiro", "sporting do arneiro". */
export const mesmoNome = (um: string, outro: string): boolean => compare(um, outro) === 0;
