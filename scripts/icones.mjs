// Writes ui/icones.dados.ts, so that of the icon package only the drawings in use reach the app.
// Run it after adding a name here: node scripts/icones.mjs
import { readFileSync, writeFileSync } from 'node:fs';

const NOMES = `
  player-play school info-circle ruler-2 trending-up trending-down arrow-right bolt flame clipboard-list users
  chart-line video calendar chevron-right chevron-left chevron-up chevron-down arrow-left search plus check
  circle-check clock photo bulb alert-triangle x send device book-2 history list-check calendar-plus trophy camera
  thumb-up shield-check user settings logout moon sun device-mobile refresh download lock shield rosette link link-off
  grid devices bookmark trash copy inbox git-merge share play target activity whistle run hand-stop eye eye-off
`
  .trim()
  .split(/\s+/);

const conjunto = JSON.parse(readFileSync('node_modules/@tabler/icons/tabler-nodes-outline.json', 'utf8'));

/** All strokes of an icon as one path; each of the set's paths starts with an absolute move, so they can be joined. */
function doConjunto(nome) {
  return conjunto[nome]
    .map(([forma, { d }]) => {
      if (forma !== 'path' || !d.startsWith('M')) throw new Error(`${nome}: unexpected shape ${forma}`);
      return d;
    })
    .join('');
}

/** A twelve-pointed star, points 9 and inner corners 7.9 from the centre. */
function estrela() {
  const cantos = Array.from({ length: 24 }, (_, i) => {
    const raio = i % 2 ? 7.9 : 9;
    const angulo = (i * Math.PI) / 12;
    return `${+(12 + raio * Math.sin(angulo)).toFixed(2)} ${+(12 - raio * Math.cos(angulo)).toFixed(2)}`;
  });
  return `M${cantos.join('L')}z`;
}

const VISTO = 'M9 12l2 2l4 -4';
const PROPRIOS = {
  play: doConjunto('player-play'),
  device: 'M7 4h10a1 1 0 0 1 1 1v14a1 1 0 0 1 -1 1h-10a1 1 0 0 1 -1 -1v-14a1 1 0 0 1 1 -1zM12 18v.01',
  grid: 'M4 4h6v6h-6zM14 4h6v6h-6zM4 14h6v6h-6zM14 14h6v6h-6z',
  whistle: 'M4 13a6 6 0 1 0 12 0a6 6 0 1 0 -12 0M16 10l5 -2M12 7v-3h2',
  'hand-stop': doConjunto('hand-finger'),
  'ruler-2': 'M17 3l4 4l-14 14l-4 -4zM16 7l-1.5 1.5M13 10l-1.5 1.5M10 13l-1.5 1.5M7 16l-1.5 1.5',
  rosette: estrela() + VISTO,
  'shield-check': `M12 21a12 12 0 0 1 -8.5 -15a12 12 0 0 0 8.5 -3a12 12 0 0 0 8.5 3a12 12 0 0 1 -.2 7.8${VISTO}`,
};

const linhas = NOMES.map((nome) => {
  const chave = /^\w+$/.test(nome) ? nome : `'${nome}'`;
  return `  ${chave}: '${PROPRIOS[nome] ?? doConjunto(nome)}',`;
});

writeFileSync(
  'ui/icones.dados.ts',
  `// Written by scripts/icones.mjs: change the names there.

/** One path for each icon, in a box of 24 × 24. */
export const ICONES = {
${linhas.join('\n')}
} as const;

export type IconName = keyof typeof ICONES;
`,
);
