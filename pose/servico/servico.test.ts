/*
 * Tests the clip's path to the analysis service: the check before sending, the upload, the poll
 * for the result and the care of the local copy. The network is a stub that plays both our server
 * and the service, so the tests can look at what reaches the service and choose what it answers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { consultarJob } from './consultarJob';
import { enviarVideoParaAnalise } from './enviarVideoParaAnalise';
import { guardaDoVideo } from './guardaDoVideo';
import { validarVideo } from './validarVideo';

afterEach(() => vi.unstubAllGlobals());

const SERVICO = 'https://analise.test';

/** Our server gives a token and the service answers this. Gives the requests that reach the service. */
function servicoResponde(status: number, corpo: unknown) {
  const pedidos: RequestInit[] = [];
  vi.stubGlobal('fetch', async (url: string, pedido: RequestInit) => {
    // An address outside the service is taken for our server, and its request is not recorded.
    if (!url.startsWith(SERVICO)) return Response.json({ uploadUrl: SERVICO, token: 'de-envio' });
    pedidos.push(pedido);
    // A string goes out as it is, so '<html>' arrives as a body that is not JSON.
    return new Response(typeof corpo === 'string' ? corpo : JSON.stringify(corpo), { status });
  });
  return pedidos;
}
const enviar = () =>
  enviarVideoParaAnalise('da-sessao', 'lateral', { uri: 'clip', nome: 'a.mp4', tipo: 'video/mp4' }, 'ines');

// The length is rounded to seconds: 30 066 ms counts as 30 and passes, 30 500 ms counts as 31 and
// fails. 62 914 560 bytes is exactly 60 MB, still allowed. When both are too much, the length is
// named.
test.each([
  [30_000, 62_914_560, null],
  [30_066, 62_914_560, null],
  [null, undefined, null],
  [30_500, 62_914_561, 'Vídeo demasiado longo (máx. 30s). Grava um clip mais curto.'],
  [null, 62_914_561, 'Vídeo demasiado grande (máx. 60 MB).'],
])('a clip of %s ms and %s bytes', (ms, bytes, recusa) => {
  expect(validarVideo(ms, bytes)).toBe(recusa);
});

test("the service gets the view, the clip and the upload's token, never the session's", async () => {
  const pedidos = servicoResponde(202, { job_id: 'j', read_token: 'r' });
  expect(await enviar()).toEqual({ jobId: 'j', readToken: 'r', uploadUrl: SERVICO });
  expect(pedidos.map(({ headers, body }) => [headers, [...(body as unknown as Map<string, unknown>).keys()]])).toEqual([
    [{ Authorization: 'Bearer de-envio' }, ['vista', 'file']],
  ]);
});

// A bad status fails even with both values in the answer, and a good one fails when either is
// missing.
test.each([
  [401, {}, 'Autorização recusada pelo serviço de análise.'],
  [500, { job_id: 'j', read_token: 'r' }, 'O upload falhou (500).'],
  [200, { job_id: 'j' }, 'O upload falhou (200).'],
  [200, { read_token: 'r' }, 'O upload falhou (200).'],
  [200, '<html>', 'O upload falhou (200).'],
])('an upload answered with %i and %j fails', async (status, corpo, erro) => {
  servicoResponde(status, corpo);
  await expect(enviar()).rejects.toThrow(erro);
});

const metricas = { x: { valor: 0.91, classe: 'bom', n: 3 } };
// A string as the expected value is the message of an error. toEqual passes over undefined fields,
// so rows need not list a missing metricas, aviso or erro.
test.each([
  [200, { status: 'done', metricas }, { estado: 'pronta', metricas: { x: { valor: 0.91, std: null, classe: null } } }],
  [200, { status: 'done', aviso: 'a' }, { estado: 'pronta', metricas: {}, aviso: 'a' }],
  [200, { status: 'processing', metricas }, { estado: 'a_processar' }],
  [200, { status: 'error', erro: 'e' }, { estado: 'falhou', erro: 'e' }],
  [200, {}, { estado: 'pendente' }],
  [404, '', { estado: 'falhou', erro: 'A análise expirou no serviço.' }],
  [500, { status: 'error' }, 'A consulta falhou (500).'],
  [200, '<html>', 'Sem ligação ao servidor. Verifica a internet.'],
])('a poll answered with %i and %j', async (status, corpo, esperado) => {
  servicoResponde(status, corpo);
  expect(await consultarJob(SERVICO, 'r', 'j').catch((erro: Error) => erro.message)).toEqual(esperado);
});

test('a copy goes when it is replaced or the screen is left, but never under an upload', async () => {
  const apagados: string[] = [];
  const guarda = guardaDoVideo((uri) => apagados.push(uri));
  const sair = guarda.abrir();
  guarda.guardar('primeiro');
  guarda.guardar('segundo');
  // A failed upload frees the copy, but the screen still holds it, so it is not deleted.
  await expect(guarda.durante('segundo', () => Promise.reject(new Error('sem rede')))).rejects.toThrow();
  await guarda.durante('segundo', async () => {
    // Leaving lets the copy go while the upload reads it; the deletion waits for durante to end.
    sair();
    expect(apagados).toEqual(['primeiro']);
  });
  // The screen is closed by now, so a late copy is deleted on arrival.
  guarda.guardar('atrasado');
  expect(apagados).toEqual(['primeiro', 'segundo', 'atrasado']);
});
