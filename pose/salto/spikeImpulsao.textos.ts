/*
 * Holds the wording of the jump screen in Portuguese and English, one pair for each key that
 * SpikeImpulsao passes to t. The names in braces under crus are filled from the object given
 * there, so desloc, baseline, pico and n must match it in both languages.
 */
import type { Textos } from '@/shell/textos';

/**
 * The 4 s in registarSalto is written by hand and goes with GRAVACAO_MS in gravarSalto: change
 * them together. The percent sign in crus relies on desloc coming already multiplied by 100.
 */
export const spikeImpulsao = {
  title: { pt: 'Spike · impulsão por câmara', en: 'Spike · jump by camera' },
  experimental: {
    pt: 'Experimental (I&D). Não grava nada. Valida sempre contra um salto medido à parede antes de confiar.',
    en: 'Experimental (R&D). Records nothing. Always validate against a wall-measured jump before trusting it.',
  },
  ancaVisivel: { pt: 'anca visível', en: 'hip visible' },
  ancaNaoVista: { pt: 'anca não vista', en: 'hip not seen' },
  aGravar: { pt: '● a gravar…', en: '● recording…' },
  comprimentoLabel: { pt: 'Comprimento ombro→anca do atleta (cm)', en: "Athlete's shoulder→hip length (cm)" },
  comprimentoPlaceholder: { pt: 'ex.: 50 — medido com fita, uma vez', en: 'e.g. 50 — tape-measured, once' },
  calibracaoDica: {
    pt: 'É a calibração píxeis→cm (sem tornozelos na pose, a escala vem da anatomia). Sem isto, só sai o deslocamento normalizado.',
    en: 'This is the pixels→cm calibration (with no ankles in the pose, the scale comes from anatomy). Without it, only the normalised displacement is shown.',
  },
  aGravarSalta: { pt: 'A gravar… salta agora', en: 'Recording… jump now' },
  registarSalto: { pt: 'Registar salto (4 s)', en: 'Record jump (4 s)' },
  semCm: { pt: 'sem cm (falta calibração)', en: 'no cm (calibration missing)' },
  crus: {
    pt: 'deslocamento {desloc}% do frame · baseline {baseline} · pico {pico} · {n} amostras',
    en: 'displacement {desloc}% of frame · baseline {baseline} · peak {pico} · {n} samples',
  },
} as const satisfies Textos;
