import { afterAll, beforeAll, expect, test } from 'vitest';
import type { apiCriarPartilha, apiPartilhas } from '@/data/api';
import { DIA_MS } from '../../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let helena: TelefoneDeTeste;
let ines: string;
let agora = Date.now();
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
  helena = await c.daAmostra('helena');
  const { corpo } = await helena.pedir<{ educandos: { atleta_id: string }[] }>('GET', '/guardian/educandos');
  ines = corpo.educandos[0]?.atleta_id ?? '';
});
afterAll(() => c.servidor.parar());

async function criar(escopo = ['crescimento'], dias = 7) {
  const pedida = { atleta_id: ines, destinatario: ' Dra. Rita ', escopo, dias };
  const { partilha } = (
    await helena.pedir<Awaited<ReturnType<typeof apiCriarPartilha>>>('POST', '/guardian/partilhas', pedida)
  ).corpo;
  return { ...partilha, ...(await lista())[0] };
}
const lista = async () =>
  (await helena.pedir<Awaited<ReturnType<typeof apiPartilhas>>>('GET', `/guardian/partilhas?atleta_id=${ines}`)).corpo
    .partilhas;

/** What a browser without an account gets. */
async function abrir(url: string, codigo?: string) {
  const resposta = await fetch(
    url,
    codigo === undefined ? {} : { method: 'POST', body: new URLSearchParams({ codigo }) },
  );
  expect(resposta.headers.get('cache-control')).toBe('no-store');
  return resposta.text();
}

test('a link names nobody before its code, shows only what was chosen, and counts openings and wrong codes', async () => {
  const { url, codigo, id } = await criar();
  expect(url + (await abrir(url))).not.toMatch(new RegExp(`Inês|helena|Rita|${codigo}`));
  expect(await abrir(url, 'ERRADO99')).not.toContain('Inês');

  const escrito = `${codigo.slice(0, 4)} ${codigo.slice(4)}`.toLowerCase();
  const dados = await abrir(url, escrito);
  expect(dados).toContain('Inês Carvalhal');
  expect(dados).toContain('Altura');
  expect(dados).not.toContain('postura');
  expect(await abrir(url), 'each visit asks again').not.toContain('Inês');

  expect((await lista()).find((p) => p.id === id)).toMatchObject({
    destinatario: 'Dra. Rita',
    viva: true,
    aberturas: 1,
    tentativas_falhadas: 1,
  });
  expect(JSON.stringify(await c.servidor.db.all('SELECT * FROM partilhas'))).not.toContain(codigo);
});

test('guessing is slowed, and a guess that had to wait is not looked at', async () => {
  const { url, codigo, id } = await criar();
  for (let vez = 0; vez < 5; vez += 1) await abrir(url, 'ERRADO99');
  expect(await abrir(url, codigo)).toContain('Demasiadas tentativas');
  expect((await lista()).find((p) => p.id === id)).toMatchObject({ aberturas: 0, tentativas_falhadas: 5 });
  agora += 31_000;
  expect(await abrir(url, codigo)).toContain('Inês');
});

test('an expired, a withdrawn and an unknown link are one page, also with the right code', async () => {
  const base = (await criar()).url.replace(/[^/]+$/, '');
  const desconhecida = await abrir(`${base}nunca-existiu`);
  const fechada = async ({ url, codigo }: { url: string; codigo: string }) => {
    expect(await abrir(url)).toBe(desconhecida);
    expect(await abrir(url, codigo)).toBe(desconhecida);
  };

  const retirada = await criar();
  await helena.pedir('POST', `/guardian/partilhas/${retirada.id}/revogar`);
  await fechada(retirada);

  const aCaducar = await criar(['postura'], 14);
  agora += 14 * DIA_MS - 1000;
  expect(await abrir(aCaducar.url)).not.toBe(desconhecida);
  agora += 1000;
  await fechada(aCaducar);

  const deBloqueada = await criar();
  const bloquear = (sim: 0 | 1) => c.servidor.db.run('UPDATE contas SET bloqueada = ? WHERE id = ?', [sim, helena.id]);
  await bloquear(1);
  await fechada(deBloqueada);
  await bloquear(0);

  // The child's account is no longer allowed: nothing of hers shows to anybody else.
  const viva = await criar();
  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' });
  await fechada(viva);
  expect((await helena.pedir('GET', `/guardian/partilhas?atleta_id=${ines}`)).estado).toBe(403);
  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'aceite' });
  expect(await abrir(viva.url, viva.codigo)).toContain('Inês');
});

test("posture travels as measured values, and not at all while the guardian's switch is off", async () => {
  const { url, codigo } = await criar(['postura']);
  expect(await abrir(url, codigo)).toMatch(/vista de (frente|lado)/);
  await c.acao('analise-tecnica', { atleta: ines, ligada: '0' });
  const desligada = await abrir(url, codigo);
  expect(desligada).toContain('está desligada');
  expect(desligada).not.toMatch(/vista de|Altura/);
  await c.acao('analise-tecnica', { atleta: ines, ligada: '1' });
});

test.each<[string, object]>([
  ['nothing to show', { escopo: [] }],
  ['something else', { escopo: ['notas'] }],
  ['another duration', { dias: 365 }],
])('a link with %s is refused', async (_, mais) => {
  const pedida = { atleta_id: ines, destinatario: '', escopo: ['crescimento'], dias: 7, ...mais };
  expect((await helena.pedir('POST', '/guardian/partilhas', pedida)).estado).toBe(422);
});

test("another child's guardian neither sees nor makes nor withdraws one", async () => {
  const { id } = await criar();
  const vasco = await c.daAmostra('vasco');
  const pedida = { atleta_id: ines, destinatario: '', escopo: ['crescimento'], dias: 7 };
  expect((await vasco.pedir('GET', `/guardian/partilhas?atleta_id=${ines}`)).estado).toBe(403);
  expect((await vasco.pedir('POST', '/guardian/partilhas', pedida)).estado).toBe(403);
  for (const qual of [id, 9999]) {
    expect((await vasco.pedir('POST', `/guardian/partilhas/${qual}/revogar`)).estado).toBe(403);
  }
  expect((await lista()).find((p) => p.id === id)?.viva).toBe(true);
});
