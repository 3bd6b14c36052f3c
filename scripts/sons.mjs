// `node scripts/sons.mjs`: makes the target drill's four sounds in `assets/sounds/`.
import { writeFileSync } from 'node:fs';

const TAXA = 22_050;
/** The strength of each harmonic. A phone's speaker gives little below 500 Hz, so even the buzz keeps above that. */
const LIMPO = [1, 0.25];
const ASPERO = [1, 0, 0.4, 0, 0.25, 0, 0.2];

/** Notes one after the other, as hertz and milliseconds. Green rises and red falls, to be told apart from afar. */
const SONS = {
  tick: { timbre: LIMPO, notas: [[880, 110]] },
  go: { timbre: LIMPO, notas: [[1760, 420]] },
  hit_green: {
    timbre: LIMPO,
    notas: [
      [1319, 60],
      [1976, 150],
    ],
  },
  hit_red: {
    timbre: ASPERO,
    notas: [
      [740, 110],
      [523, 190],
    ],
  },
};

function nota([hz, ms], timbre) {
  const total = Math.round((TAXA * ms) / 1000);
  return Array.from({ length: total }, (_, i) => {
    const onda = timbre.reduce((soma, forca, n) => soma + forca * Math.sin((2 * Math.PI * hz * (n + 1) * i) / TAXA), 0);
    // A note begins and ends in silence, or it would click.
    return onda * Math.min(1, i / (0.004 * TAXA)) * (1 - (i / total) ** 2);
  });
}

/** One channel of 16 bits, at nine tenths of the full level. */
function wav(amostras) {
  const pico = Math.max(...amostras.map(Math.abs));
  const bytes = Buffer.alloc(44 + 2 * amostras.length);
  bytes.write('RIFF');
  bytes.writeUInt32LE(bytes.length - 8, 4);
  bytes.write('WAVEfmt ', 8);
  bytes.writeUInt32LE(16, 16);
  bytes.writeUInt16LE(1, 20);
  bytes.writeUInt16LE(1, 22);
  bytes.writeUInt32LE(TAXA, 24);
  bytes.writeUInt32LE(2 * TAXA, 28);
  bytes.writeUInt16LE(2, 32);
  bytes.writeUInt16LE(16, 34);
  bytes.write('data', 36);
  bytes.writeUInt32LE(2 * amostras.length, 40);
  for (const [i, valor] of amostras.entries())
    bytes.writeInt16LE(Math.round((valor / pico) * 0.9 * 32_767), 44 + 2 * i);
  return bytes;
}

for (const [nome, { timbre, notas }] of Object.entries(SONS)) {
  writeFileSync(`assets/sounds/${nome}.wav`, wav(notas.flatMap((uma) => nota(uma, timbre))));
}
