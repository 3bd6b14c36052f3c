import type { Textos } from '@/shell/textos';

export const escolar = {
  coachTitulo: { pt: 'Escolar', en: 'School' },
  coachSub: { pt: '{n} atleta(s) com acompanhamento', en: '{n} athlete(s) with follow-up' },
  fichaTitulo: { pt: 'Escolar', en: 'School' },
  fichaResumo: { pt: '{p} teste(s) marcado(s) · {a} alerta(s)', en: '{p} scheduled test(s) · {a} alert(s)' },
  fichaAbrir: { pt: 'Ver testes e notas', en: 'See tests and grades' },
} as const satisfies Textos;
