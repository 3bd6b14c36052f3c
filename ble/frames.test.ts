/*
 * Checks how messages are cut into frames and put together again, and the base64 that carries
 * them. Messages are cut with `encodeFrames` and their frames pushed by hand into a reassembler,
 * so order, repetition and age are under the test's control.
 */
import { expect, test } from 'vitest';
import { base64ToBytes, bytesToBase64 } from './base64';
import { encodeFrames, framePayloadSize, MessageReassembler, Reassembler, VALIDADE_DE_METADES_MS } from './frames';

/**
 * Values wrap at 256. As 37 is odd, the first 256 are all different, so a misplaced chunk shows.
 */
const bytes = (quantos: number) => Uint8Array.from({ length: quantos }, (_, i) => i * 37);

// MTU 23 leaves 20 bytes a frame, 16 after the header. MTU 0 counts as unknown and takes the
// fallback, while MTU 10 is raised to the least frame of 8 bytes, which carries 4.
test.each([
  [23, 0, [0]],
  [23, 16, [16]],
  [0, 17, [16, 1]],
  [10, 9, [4, 4, 1]],
  [185, 200, [178, 22]],
  [247, 241, [240, 1]],
])('at MTU %i, %i bytes go in chunks of %j', (mtu, quantos, chunks) => {
  const frames = encodeFrames(0x1234, bytes(quantos), framePayloadSize(mtu));
  expect(frames.map((frame) => [...frame.subarray(0, 4), frame.length - 4])).toEqual(
    chunks.map((tamanho, i) => [0x12, 0x34, i, chunks.length, tamanho]),
  );
});

test('255 frames are the most', () => {
  // 4080 is 255 times 16; one byte more needs chunk 256.
  expect(encodeFrames(1, bytes(4080), 20)).toHaveLength(255);
  expect(() => encodeFrames(1, bytes(4081), 20)).toThrow('Mensagem demasiado grande para o MTU (256 > 255 chunks)');
});

test('frames may come in any order, repeated and among rubbish', () => {
  const [a, b, c] = encodeFrames(7, bytes(40), 20) as [Uint8Array, Uint8Array, Uint8Array];
  // In turn: shorter than a header; index 3 of a message already held as 3 chunks, whatever count
  // this frame claims; and an index equal to its own count, which must not open a message.
  const rubbish = [Uint8Array.of(0, 7, 0), Uint8Array.of(0, 7, 3, 9, 1), Uint8Array.of(0, 8, 2, 2, 1)];
  const reassembler = new Reassembler();
  for (const frame of [c, a, a, ...rubbish]) expect(reassembler.push(frame)).toBeNull();
  expect(reassembler.pending).toBe(1);
  expect(reassembler.push(b)).toEqual(bytes(40));
  expect(reassembler.pending).toBe(0);
});

test('a half message that went stale does not spoil the next with its id; a slow one is kept', () => {
  let agora = 0;
  const reassembler = new Reassembler(() => agora);
  // Half of another message with id 1. If it were kept, the next frame with index 0 would complete
  // it with the wrong bytes.
  reassembler.push(Uint8Array.of(0, 1, 1, 2, 99));
  agora += 1;
  const feitos = encodeFrames(1, bytes(40), 20).map((frame) => {
    // The first frame comes 10,001 ms after the stale half, which is dropped. The others follow at
    // gaps of exactly 10,000 ms, which is still in time.
    agora += VALIDADE_DE_METADES_MS;
    return reassembler.push(frame);
  });
  expect(feitos).toEqual([null, null, bytes(40)]);
});

test.each(['{"event":', 'null', '7', '{"payload":1}'])('%s is no message', (texto) => {
  const [frame] = encodeFrames(1, new TextEncoder().encode(texto), 100);
  expect(new MessageReassembler().push(frame as Uint8Array)).toBeNull();
});

test("base64 is the standard's, and bad text still gives bytes", () => {
  for (const quantos of [0, 1, 2, 3, 256]) {
    const texto = Buffer.from(bytes(quantos)).toString('base64');
    expect([bytesToBase64(bytes(quantos)), base64ToBytes(texto)]).toEqual([texto, bytes(quantos)]);
  }
  expect(base64ToBytes('é! ?x')).toHaveLength(3);
});
