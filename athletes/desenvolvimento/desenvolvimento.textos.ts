import type { Textos } from '@/shell/textos';

export const desenvolvimento = {
  title: { pt: 'Desenvolvimento', en: 'Development' },
  groupLabel: { pt: 'Grupo', en: 'Group' },
  squad: { pt: 'Plantel', en: 'Squad' },
  metric_altura: { pt: 'Altura', en: 'Height' },
  metric_peso: { pt: 'Peso', en: 'Weight' },
  metric_imc: { pt: 'IMC', en: 'BMI' },
  metric_maturacao: { pt: 'Maturação', en: 'Maturation' },
  metric_crescimento: { pt: 'Cresc.', en: 'Growth' },
  emptySquad: { pt: 'Ainda não há atletas no plantel.', en: 'There are no athletes in the squad yet.' },
  emptyTeam: {
    pt: 'Sem membros nesta equipa (ou sem ligação para os obter).',
    en: 'No members in this team (or no connection to fetch them).',
  },
  statAvg: { pt: 'Média', en: 'Average' },
  statRange: { pt: 'Intervalo', en: 'Range' },
  statWithData: { pt: 'Com dados', en: 'With data' },
  byAthlete: { pt: 'Por atleta · {order}', en: 'By athlete · {order}' },
  maturationOrder: { pt: 'mais avançado primeiro', en: 'most advanced first' },
  sizeOrder: { pt: 'maior primeiro', en: 'largest first' },
  yearsAbbrev: { pt: 'a', en: 'y' },
  maturationHint: {
    pt: 'No mesmo escalão, a diferença de maturação é normal (precoce/tardio). Estimativa de Moore, auxiliar — não é diagnóstico.',
    en: 'Within the same age group, a difference in maturation is normal (early/late). Moore estimate, a guide — not a diagnosis.',
  },
  fenceNote: {
    pt: 'Comparação corporal privada — só o treinador a vê. Os atletas nunca se comparam entre si no corpo.',
    en: 'Private body comparison — only the coach sees it. Athletes never compare their bodies with each other.',
  },
  noMeasurement: { pt: 'sem medição', en: 'no measurement' },
  noSex: { pt: 'sem sexo', en: 'no sex' },
  noHeight: { pt: 'sem altura', en: 'no height' },
  needTwo: { pt: '≥2 medições', en: '≥2 measurements' },
  unitYears: { pt: 'anos', en: 'yrs' },
  unitCmYear: { pt: 'cm/ano', en: 'cm/yr' },
} as const satisfies Textos;
