/** One dictionary: each key with both languages side by side, so that a missing half does not compile. */
export type Textos = Record<string, { pt: string; en: string }>;

export type Lang = keyof Textos[string];
