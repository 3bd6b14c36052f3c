import { afterAll, beforeAll, expect, test } from 'vitest';
import { cenario } from '../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
let agora = Date.now();
beforeAll(async () => {
  c = await cenario({ relogio: () => agora });
});
afterAll(() => c.servidor.parar());

const PRANCHA = { nome: 'Prancha', categoria: 'forca', series: 3, repeticoes: '10', execucao: '', minutos: 8 };

/** What each person sends again, the table and column by which it is found, and how many rows one sending makes. */
const ENVIOS: [string, string, (atleta: string) => [string, object], string, number, depois: 'nova' | 'a mesma'][] = [
  [
    'plan',
    'filipa',
    (atleta_id) => [
      '/fisio/planos',
      { atleta_id, titulo: 'REPETE', inicio: '2026-02-02', itens: [{ ...PRANCHA, intensidade: 'media' }] },
    ],
    'planos_fisio WHERE titulo',
    1,
    'a mesma',
  ],
  [
    'note',
    'filipa',
    (atleta_id) => ['/fisio/notas', { atleta_id, nota: 'REPETE' }],
    'notas_fisio WHERE nota',
    1,
    'nova',
  ],
  [
    'message',
    'filipa',
    (atleta) => [`/atletas/${atleta}/chat-clinico`, { texto: 'REPETE' }],
    'mensagens_clinicas WHERE texto',
    1,
    'nova',
  ],
  [
    "coach's note to several",
    'ana',
    (atleta) => ['/notas', { texto: 'REPETE', atleta_ids: [atleta, 'plantel-1'] }],
    'notas WHERE texto',
    2,
    'nova',
  ],
];

test.each(ENVIOS)(
  'a %s that is sent again for want of an answer is there once',
  async (_, quem, envio, onde, n, depois) => {
    const telefone = await c.daAmostra(quem);
    const [caminho, corpo] = envio(`self-${(await c.daAmostra('tomas')).id}`);
    const enviar = async () => {
      expect((await telefone.pedir('POST', caminho, corpo)).estado).toBe(204);
      return (await c.servidor.db.all(`SELECT 1 FROM ${onde} = 'REPETE'`)).length;
    };
    expect([await enviar(), await enviar()]).toEqual([n, n]);
    agora += 11 * 60_000;
    expect(await enviar()).toBe(depois === 'nova' ? 2 * n : n);
  },
);

test('a plan that was archived can be prescribed again', async () => {
  const filipa = await c.daAmostra('filipa');
  const atleta_id = `self-${(await c.daAmostra('tomas')).id}`;
  const plano = { atleta_id, titulo: 'OUTRA VEZ', inicio: '2026-02-02', itens: [{ ...PRANCHA, intensidade: 'media' }] };
  const ids = () => c.servidor.db.all<{ id: number }>("SELECT id FROM planos_fisio WHERE titulo = 'OUTRA VEZ'");
  await filipa.pedir('POST', '/fisio/planos', plano);
  await filipa.pedir('POST', `/fisio/planos/${(await ids())[0]?.id}/arquivar`);
  await filipa.pedir('POST', '/fisio/planos', plano);
  expect(await ids()).toHaveLength(2);
});
