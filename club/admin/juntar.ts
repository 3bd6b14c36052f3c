/** The parts that are there, with a dot between them. */
export const juntar = (...partes: (string | false | null | undefined)[]) => partes.filter(Boolean).join(' · ');
