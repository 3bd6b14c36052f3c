import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Valor } from '@/data/db';
import { cenario } from './cenario.apoio';

type Linha = Record<string, Valor>;

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

const DO_RUI = "equipa IN (SELECT id FROM equipas WHERE nome = 'Juvenis femininos')";

/** Who changes which row, where, and new values for it. */
const CASOS: [quem: string, caminho: string, tabela: string, qual: string, Record<string, Valor | boolean>][] = [
  ['ana', '/me', 'contas', "email LIKE 'ana@%'", { nome: 'Ana F.', telefone: '912', clube: 'Outro' }],
  ['tomas', '/athlete/profile', 'contas', "email LIKE 'tomas@%'", { clube: 'Outro', clube_publico: false }],
  ['ana', '/teams/:id', 'equipas', 'clube NOTNULL', { name: 'Formação', description: 'Às 18h', clube_id: null }],
  [
    ...(['rui', '/jogos/:id', 'jogos', `${DO_RUI} AND ficha_fechada_em IS NULL`] as const),
    {
      data: '2040-05-05',
      hora: '09:01',
      concentracao: '08:01',
      resposta_ate: '2040-05-04T20:00:00',
      duracao_min: 64,
      escalao: 'Sub-9',
      golos_casa: 7,
      golos_fora: 8,
    },
  ],
  [
    ...(['sonia', '/entidades/:clube/quotas/:id', 'quotas', "nome = 'Mensalidade'"] as const),
    { nome: 'Mês', valor_centimos: 1234, dia_vencimento: 21, ativa: false },
  ],
  ['ana', '/assessments/:id', 'avaliacoes', 'TRUE', { value: 3.21, recorded_at: '2026-01-02' }],
  [
    ...(['alice', '/admin/clubes/:id', 'clubes', "estado = 'approved'"] as const),
    { nome: 'Outro clube', tipo: 'escola', localidade: 'Beja' },
  ],
];

test.each(CASOS)(
  '%s, PATCH %s: a partial body changes only what it names',
  async (quem, caminho, tabela, qual, novos) => {
    const ler = async (onde: string) => (await c.servidor.db.first(`SELECT * FROM ${tabela} WHERE ${onde}`)) as Linha;
    let antes = await ler(qual);
    const endereco = caminho.replace(/:(\w+)/g, (_, coluna) => String(antes[coluna]));
    const autor = await c.daAmostra(quem, 'brenn');
    for (const [campo, valor] of Object.entries(novos)) {
      const { estado, corpo } = await autor.pedir('PATCH', endereco, { [campo]: valor });
      expect(estado, JSON.stringify(corpo)).toBeLessThan(300);
      const depois = await ler(`id = ${antes.id}`);
      const mudaram = Object.keys(depois).filter((coluna) => depois[coluna] !== antes[coluna]);
      // A typed score stands twice: as it was typed, and as it counts.
      expect([...new Set(mudaram.map((coluna) => depois[coluna]))]).toEqual([
        typeof valor === 'boolean' ? Number(valor) : valor,
      ]);
      antes = depois;
    }
  },
);
