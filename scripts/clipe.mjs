// Draws the sample clip, a figure that dives for a ball, and has ffmpeg encode it: `node scripts/clipe.mjs`.
import { execFileSync } from 'node:child_process';

/**
 * The path is relative, so the script has to be started from the project's root.
 */
const DESTINO = 'server/analises/telestracoes/clipe.mp4';
const [LARGURA, ALTURA, POR_SEGUNDO, SEGUNDOS] = [640, 360, 30, 4];

/** Each pose: its second, then x and y of head, neck, hips, both elbows and hands, both knees and feet, and the ball. */
// biome-ignore format: a pose to a line.
const POSES = [
  [0, 280, 152, 280, 174, 280, 224, 256, 198, 248, 222, 304, 198, 312, 222, 264, 254, 262, 288, 296, 254, 298, 288, 170, 335],
  [1, 280, 172, 280, 193, 280, 238, 252, 212, 242, 232, 308, 212, 318, 232, 256, 258, 256, 288, 304, 258, 304, 288, 170, 335],
  [1.7, 330, 172, 320, 192, 302, 236, 338, 216, 364, 210, 348, 196, 374, 190, 278, 262, 256, 288, 334, 254, 330, 288, 310, 250],
  [2.5, 428, 194, 408, 203, 362, 226, 430, 168, 458, 176, 436, 212, 462, 198, 328, 222, 304, 246, 340, 254, 316, 278, 470, 184],
  [3.2, 446, 266, 426, 274, 376, 282, 448, 244, 474, 260, 450, 288, 476, 286, 346, 262, 318, 278, 342, 288, 308, 290, 482, 274],
  [4, 442, 260, 424, 272, 376, 282, 444, 242, 466, 260, 446, 288, 468, 286, 350, 260, 322, 278, 342, 288, 308, 290, 472, 274],
];

/**
 * Interpolates linearly between the last pose at or before `segundo` and the one after it: at 0.5
 * s the head's y is halfway from 152 to 172, so 162. `segundo` must be at least 0 and below the
 * last pose's 4, since at 4 no later pose is found and the destructuring throws.
 */
function poseEm(segundo) {
  const n = POSES.findIndex(([quando]) => quando > segundo);
  const [[antes, ...de], [depois, ...para]] = [POSES[n - 1], POSES[n]];
  const valores = de.map((v, i) => v + ((para[i] - v) * (segundo - antes)) / (depois - antes));
  return Array.from({ length: valores.length / 2 }, (_, i) => valores.slice(2 * i, 2 * i + 2));
}

/** A line with round ends and soft edges; a disc when both ends are one point. */
function traco(imagem, [ax, ay], [bx, by], raio, cor) {
  const [dx, dy] = [bx - ax, by - ay];
  for (let y = Math.floor(Math.min(ay, by) - raio - 1); y <= Math.max(ay, by) + raio + 1; y++) {
    for (let x = Math.floor(Math.min(ax, bx) - raio - 1); x <= Math.max(ax, bx) + raio + 1; x++) {
      // How far along the line the nearest point lies, from 0 to 1; the clamping is what rounds
      // the ends. A disc has length 0, where `|| 1` keeps 0 / 0 from giving NaN.
      const f = Math.max(0, Math.min(1, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1)));
      // The paint fades over one pixel around the edge: with a radius of 4 it is full up to 3.5
      // from the line, half at 4 and none from 4.5.
      const tinta = Math.max(0, Math.min(1, raio + 0.5 - Math.hypot(x - ax - f * dx, y - ay - f * dy)));
      // Nothing clips x, so shapes must keep within the picture's width: a pixel past the right
      // edge would land at the start of the next row.
      const lugar = (y * LARGURA + x) * 3;
      for (const [i, canal] of cor.entries()) imagem[lugar + i] += (canal - imagem[lugar + i]) * tinta;
    }
  }
}

const BRANCO = [240, 240, 235];
const REDE = [70, 88, 98];
const CAMISOLA = [170, 110, 220];
const CALCAS = [14, 16, 22];

function baliza() {
  const imagem = Buffer.alloc(LARGURA * ALTURA * 3);
  for (let y = 0; y < ALTURA; y++) {
    const relva = Math.floor(y / 26) % 2 ? [38, 92, 52] : [33, 82, 46];
    imagem.fill(Buffer.from(y < 234 ? [36, 52, 64] : relva), y * LARGURA * 3, (y + 1) * LARGURA * 3);
  }
  for (let x = 90; x < 550; x += 20) traco(imagem, [x, 100], [x, 270], 0.4, REDE);
  for (let y = 110; y <= 270; y += 20) traco(imagem, [90, y], [550, y], 0.4, REDE);
  traco(imagem, [4, 286], [635, 286], 1.2, BRANCO);
  for (const x of [90, 550]) traco(imagem, [x, 285], [x, 100], 4, BRANCO);
  traco(imagem, [90, 100], [550, 100], 4, BRANCO);
  return imagem;
}

function fotograma(fundo, segundo) {
  // A copy, since `traco` paints in place and the same backdrop serves every frame.
  const imagem = Buffer.from(fundo);
  const [cabeca, pescoco, anca, cotoveloA, maoA, cotoveloB, maoB, joelhoA, peA, joelhoB, peB, bola] = poseEm(segundo);
  const membro = (de, meio, fim, raio, cor) => {
    traco(imagem, de, meio, raio, cor);
    traco(imagem, meio, fim, raio - 1, cor);
  };
  // Later strokes cover earlier ones: the torso goes over the tops of the legs, and the hands come
  // last, over the ball.
  membro(anca, joelhoA, peA, 7, CALCAS);
  membro(anca, joelhoB, peB, 7, CALCAS);
  traco(imagem, pescoco, anca, 12, CAMISOLA);
  membro(pescoco, cotoveloA, maoA, 5, CAMISOLA);
  membro(pescoco, cotoveloB, maoB, 5, CAMISOLA);
  traco(imagem, cabeca, cabeca, 11, [205, 205, 210]);
  traco(imagem, bola, bola, 10, BRANCO);
  for (const mao of [maoA, maoB]) traco(imagem, mao, mao, 6, [250, 140, 60]);
  return imagem;
}

const fundo = baliza();
const fotogramas = Array.from({ length: POR_SEGUNDO * SEGUNDOS }, (_, n) => fotograma(fundo, n / POR_SEGUNDO));
/**
 * Raw frames carry no header, so the size, pixel format and rate given here must match the
 * buffers.
 */
const entrada = `-f rawvideo -pix_fmt rgb24 -s ${LARGURA}x${ALTURA} -r ${POR_SEGUNDO} -i -`;
const saida = '-c:v libx264 -pix_fmt yuv420p -crf 28 -g 30 -movflags +faststart';
// The options are split at spaces, so none of them, nor the path, may contain one.
execFileSync('ffmpeg', `-y -v error ${entrada} ${saida} ${DESTINO}`.split(' '), { input: Buffer.concat(fotogramas) });
