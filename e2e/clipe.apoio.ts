import type { Telefone } from './teste.apoio';

const POR_SEGUNDO = 8000;

/** A file that a browser reads as lasting that long: only silence, as a WAV, which needs no encoder. */
function clipeDe(segundos: number): Buffer {
  const amostras = Math.round(segundos * POR_SEGUNDO);
  const bytes = Buffer.alloc(44 + amostras, 128);
  bytes.write('RIFF....WAVEfmt ');
  bytes.write('data', 36);
  const campos = {
    4: 36 + amostras,
    16: 16,
    20: 0x1_0001,
    24: POR_SEGUNDO,
    28: POR_SEGUNDO,
    32: 0x8_0001,
    40: amostras,
  };
  for (const [lugar, valor] of Object.entries(campos)) bytes.writeUInt32LE(valor, Number(lugar));
  return bytes;
}

/** Presses a button that asks for a clip, and hands in one of that length. */
export async function darClipe(telefone: Telefone, botao: string, segundos: number): Promise<void> {
  const seletor = telefone.page.waitForEvent('filechooser');
  await telefone.botao(botao).click();
  await (await seletor).setFiles({ name: 'clip.mp4', mimeType: 'video/mp4', buffer: clipeDe(segundos) });
}
