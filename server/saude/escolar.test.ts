import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import type { AcessoAoModulo, AtletaNaEscola, DadosEscolares } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { type Aviso, aoAvisar } from '../nucleo/avisar';

let c: Awaited<ReturnType<typeof cenario>>;
let helena: TelefoneDeTeste;
let ines: TelefoneDeTeste;
let ana: TelefoneDeTeste;
let escola: string;

beforeEach(async () => {
  c = await cenario();
  [helena, ines, ana] = [await c.daAmostra('helena'), await c.daAmostra('ines'), await c.daAmostra('ana')];
  escola = `/escolar/self-${ines.id}`;
  const { db } = c.servidor;
  const texto = await db.first<{ id: number }>("SELECT id FROM textos_de_modulos WHERE modulo = 'escolar'");
  const aceite = { decisao: 'aceite', texto_id: texto?.id };
  expect((await helena.pedir('POST', `/consentimentos/self-${ines.id}/escolar`, aceite)).estado).toBe(204);
});
afterEach(() => c.servidor.parar());

const ler = async <T>(quem: TelefoneDeTeste, caminho: string) => (await quem.pedir<T>('GET', caminho)).corpo;
const marcar = async (quem: TelefoneDeTeste, campos: object = {}) => {
  const teste = { disciplina: 'Matemática', data: '2025-03-01', nota: 15, nota_max: 20, ...campos };
  return (await quem.pedir('POST', `${escola}/testes`, teste)).estado;
};

test('the family writes, the coach reads and is logged, and a withdrawal takes the grades from everybody', async () => {
  expect([await marcar(helena), await marcar(ines, { disciplina: 'História' }), await marcar(ana)]).toEqual([
    204, 204, 403,
  ]);
  // Her phone never heard the answer, so she saves once more: it is still one test.
  await marcar(helena);
  const abertos = () =>
    ler<{ acessos: AcessoAoModulo[] }>(helena, `/consentimentos/self-${ines.id}/escolar/acessos`).then(
      (r) => r.acessos,
    );
  const daLista = async () =>
    (await ler<{ atletas: AtletaNaEscola[] }>(ana, '/escolar')).atletas.some((a) => a.atleta_id === `self-${ines.id}`);

  // Ana's home and the athlete's file ask for counts; an older phone's home for the list, again and again.
  expect(await ler(ana, '/escolar?resumo=1')).toMatchObject({ n: expect.any(Number), alertas: 1 });
  expect(await abertos()).toEqual([]);
  for (const _ of [1, 2]) expect(await daLista()).toBe(true);
  await ler(ana, `${escola}?resumo=1`);
  expect(await abertos()).toHaveLength(1);
  // Her open screen loads again by itself.
  await ler(ana, escola);
  const lido = await ler<DadosEscolares>(ana, escola);
  expect(lido).toMatchObject({ estado: 'aceite', pode_escrever: false, pode_apagar: false, testes: [{}, {}] });
  expect(await abertos()).toMatchObject([{ quem: 'Ana Figueiredo' }, { quem: 'Ana Figueiredo' }]);

  const teste = `/escolar/testes/${lido.testes[0]?.id}`;
  for (const estranho of [ana, await c.daAmostra('olga')]) {
    expect((await estranho.pedir('PATCH', teste, { nota: 20 })).estado).toBe(403);
    expect((await estranho.pedir('DELETE', teste)).estado).toBe(403);
  }

  await helena.pedir('POST', `/consentimentos/self-${ines.id}/escolar/revogar`, {});
  expect((await ana.pedir('GET', escola)).estado).toBe(403);
  expect((await ana.pedir('GET', `${escola}?resumo=1`)).estado).toBe(403);
  expect(await daLista()).toBe(false);
  expect(await ler(ines, escola)).toEqual({
    estado: 'revogado',
    pode_escrever: false,
    pode_apagar: false,
    testes: [],
    alertas: [],
  });
  expect(await marcar(helena)).toBe(403);
  expect(await abertos()).toHaveLength(2);
});

test('no test has an impossible date, a grade before its day, another scale, a grade outside it or no subject', async () => {
  const recusados = [
    { data: '2025-02-30' },
    { data: 'amanhã' },
    { data: '2999-01-01' },
    { nota_max: 10 },
    { nota: 21 },
    { nota: -1 },
    { nota: 6, nota_max: 5 },
    { disciplina: '  ' },
  ];
  for (const campos of recusados) expect(await marcar(ines, campos), JSON.stringify(campos)).toBe(422);

  // A test that is only written down yet gets none either.
  expect(await marcar(ines, { data: '2999-01-01', nota: null })).toBe(204);
  const { testes } = await ler<DadosEscolares>(ines, escola);
  expect((await ines.pedir('PATCH', `/escolar/testes/${testes[0]?.id}`, { nota: 15 })).estado).toBe(422);
});

test('a grade that drops tells the guardians once, without the grade or the child’s name', async () => {
  await helena.pedir('POST', '/push/token', { token: 'navegador:helena', platform: 'android' });
  const avisos: Aviso[] = [];
  onTestFinished(aoAvisar((_, aviso) => avisos.push(aviso)));

  await marcar(ines);
  await marcar(ines, { disciplina: 'matematica', data: '2025-03-20', nota: null });
  const { testes } = await ler<DadosEscolares>(ines, escola);
  const darNota = (nota: number) => ines.pedir('PATCH', `/escolar/testes/${testes[1]?.id}`, { nota });
  await darNota(13.1);
  expect(avisos).toEqual([]);
  await darNota(13);
  await darNota(12.5);
  await marcar(ines, { disciplina: 'Inglês' });
  expect(avisos.map(({ data }) => data)).toEqual([
    { screen: 'escolar', atletaId: `self-${ines.id}`, nome: 'Inês Carvalhal' },
  ]);
  expect(avisos.map(({ titulo, corpo }) => titulo + corpo).join()).not.toMatch(/\d|Inês/);
  expect(await ler(helena, escola)).toMatchObject({ alertas: [{ disciplina: 'matematica', de: 75, para: 62.5 }] });
});
