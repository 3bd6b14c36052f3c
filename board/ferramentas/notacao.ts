/** The colours of what is drawn with a line tool, and of the goal-angle cone. */
export const NOTACAO = { dourado: '#E6C57C', passe: '#F4F7F2', remate: '#EF6A66', angulo: '#46BE71' } as const;
