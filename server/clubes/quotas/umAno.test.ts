import { expect, test } from 'vitest';
import type { TelefoneDeTeste } from '../../cenario.apoio';
import { secretaria } from './secretaria.apoio';

const nomeDe = (n: number) => `Criança ${n}`;
const de = (primeira: number, ultima: number) => Array.from({ length: ultima - primeira + 1 }, (_, i) => primeira + i);

test('the books of sixty children add up all year, whatever the office mistypes and the coaches tidy up', async () => {
  const s = await secretaria('2026-09-01T10:00:00Z');
  const [ana, rui, alice] = await Promise.all(['ana', 'rui', 'alice'].map(s.como));
  await s.db.run('DELETE FROM membros');
  async function entrar(treinador: TelefoneDeTeste | undefined, equipa: string, quais: number[]) {
    await treinador?.push({ atletas: quais.map((n) => ({ id: `crianca-${n}`, nome: nomeDe(n) })) });
    const membros = `/teams/${await s.idDe('equipas', equipa)}/members`;
    for (const n of quais) await treinador?.pedir('POST', membros, { atleta_id: `crianca-${n}` });
  }
  await entrar(ana, 'Guarda-redes da formação', de(1, 45));
  await entrar(rui, 'Juvenis femininos', de(46, 60));

  const gerar = async (nome: string) =>
    (await s.pedir<{ geradas: number }>('POST', `quotas/${await s.idDe('quotas', nome)}/gerar`, {})).corpo.geradas;
  const guardar = async (valor_centimos: number) =>
    s.pedir('PATCH', `quotas/${await s.idDe('quotas', 'Mensalidade')}`, { nome: 'Mensalidade', valor_centimos });
  async function mensalidade(n: number, acao: string) {
    const { prestacoes } = await s.livro();
    const sua = prestacoes.find((p) => p.atleta_nome === nomeDe(n) && p.quota + p.periodo === 'Mensalidade2026-09');
    const corpo = acao === 'pagar' ? { metodo: 'MB WAY', pago_em: s.relogio.agora.slice(0, 10) } : {};
    expect((await s.pedir('POST', `prestacoes/${sua?.id}/${acao}`, corpo)).estado).toBe(204);
  }

  const passos: [string, () => Promise<unknown>, porPagar: number, emAtraso: number, pago: number][] = [
    ['09-01', () => s.criar({ valor_centimos: 25_000 }), 15_000, 0, 0],
    ['09-01', () => guardar(2500), 1500, 0, 0],
    ['09-01', () => s.criar({ nome: 'Equipamento', valor_centimos: 4250, periodicidade: 'unica' }), 4050, 0, 0],
    [
      '09-09',
      async () => {
        for (const n of [...de(1, 35), ...de(46, 60)]) await mensalidade(n, 'pagar');
      },
      ...([2800, 250, 1250] as const),
    ],
    ['09-09', () => mensalidade(1, 'reabrir').then(() => mensalidade(1, 'pagar')), 2800, 250, 1250],
    ['09-12', () => mensalidade(1, 'reabrir').then(() => mensalidade(1, 'anular')), 2800, 250, 1225],
    [
      '09-20',
      async () => {
        await entrar(ana, 'Guarda-redes da formação', [61]);
        expect([await gerar('Mensalidade'), await gerar('Equipamento')]).toEqual([1, 1]);
      },
      ...([2867.5, 250, 1225] as const),
    ],
    ['09-25', () => ana?.pedir('DELETE', '/sync/atletas/crianca-45') as Promise<unknown>, 2867.5, 250, 1225],
    ['09-25', () => alice?.pedir('DELETE', `/admin/users/${rui?.id}`) as Promise<unknown>, 2867.5, 250, 1225],
    // The team of the deleted coach goes on.
    ['10-01', async () => expect(await gerar('Mensalidade')).toBe(60), 4367.5, 250, 1225],
    ['11-02', () => guardar(3000), 4367.5, 4367.5, 1225],
    ['11-02', async () => expect(await gerar('Mensalidade')).toBe(60), 6167.5, 4367.5, 1225],
    ['11-03', () => mensalidade(45, 'pagar'), 6142.5, 4342.5, 1250],
  ];
  for (const [i, [dia, fazer, ...euros]] of passos.entries()) {
    s.relogio.agora = `2026-${dia}T10:00:00Z`;
    await fazer();
    const { totais, prestacoes } = await s.livro();
    const soma = [totais.pendente, totais.em_atraso, totais.paga].map((centimos) => centimos / 100);
    expect([i, dia, ...soma]).toEqual([i, dia, ...euros]);
    expect(prestacoes.filter(({ atleta_nome }) => !atleta_nome?.startsWith('Criança '))).toEqual([]);
  }
});
