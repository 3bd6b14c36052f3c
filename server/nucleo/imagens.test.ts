/*
 * Uploads a profile photo made of a few leading bytes and fetches it back, to check that the bytes
 * alone decide its type and whether it is taken.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let ana: TelefoneDeTeste;
beforeAll(async () => {
  c = await cenario();
  ana = await c.daAmostra('ana');
});
afterAll(() => c.servidor.parar());

const MB = 1024 * 1024;
const JPEG = '\xff\xd8\xff\xe0';

// A null type means refused. The limit is exact: 15 MB passes and one byte more doesn't.
test.each([
  ['JPEG', JPEG, 'image/jpeg'],
  ['PNG', '\x89PNG\r\n\x1a\n', 'image/png'],
  ['WebP', 'RIFF\x10\0\0\0WEBPVP8 ', 'image/webp'],
  ['HEIC', '\0\0\0\x18ftypheic\0\0\0\0mif1heic', 'image/heic'],
  ['HEIC under a wider brand', '\0\0\0\x18ftypmif1\0\0\0\0mif1heic', 'image/heic'],
  ['JPEG of 15 MB', JPEG.padEnd(15 * MB), 'image/jpeg'],
  ['larger JPEG', JPEG.padEnd(15 * MB + 1), null],
  ['film', '\0\0\0\x18ftypisom\0\0\0\0isommp42', null],
  ['page', '<svg xmlns="http://www.w3.org/2000/svg"><script/></svg>', null],
])('a %s is served as what it is, whatever its name says, or refused', async (_, bytes, tipo) => {
  // Without this, the photo of an earlier case would still be served after a refusal.
  await ana.pedir('DELETE', '/me/photo');
  const formulario = new FormData();
  // Name and declared type are the same in each case, so neither can explain the answer. `latin1`
  // turns each character into one byte.
  formulario.set('photo', new File([Buffer.from(bytes, 'latin1')], 'eu.jpg', { type: 'image/jpeg' }));
  expect((await ana.pedir('POST', '/me/photo', formulario)).estado).toBe(tipo ? 204 : 422);
  const headers = { Authorization: `Bearer ${ana.token}` };
  const servida = await fetch(`${c.servidor.api('ana.orvel')}/me/photo`, { headers });
  expect(servida.status === 200 && servida.headers.get('content-type')).toBe(tipo ?? false);
});
