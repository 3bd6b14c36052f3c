import { expect, test } from 'vitest';
import { type Livro, minhasQuotas, secretaria } from './secretaria.apoio';

const JULHO = '2026-07-03T10:00:00Z';
const PAGAMENTO = { metodo: 'Cash', pago_em: '2026-07-03', nota: 'Recibo 12' };
const daInes = ({ prestacoes }: Livro) => prestacoes.filter(({ atleta_nome }) => atleta_nome === 'Inês Carvalhal');

test("the books open to the club's office alone, and another club's ids don't exist", async () => {
  const s = await secretaria(JULHO);
  const quota = `quotas/${(await s.criar()).corpo.quota.id}`;
  const antes = await s.livro();
  const prestacao = `prestacoes/${antes.prestacoes[0]?.id}`;
  const comId = [
    ['PATCH', quota],
    ['POST', `${quota}/gerar`],
    ...['pagar', 'isentar', 'anular', 'reabrir'].map((acao) => ['POST', `${prestacao}/${acao}`]),
  ];
  const todos = [['GET', 'quotas'], ['GET', 'prestacoes'], ['POST', 'quotas'], ...comId];
  const respostas = async (quem: string, clube: number, pedidos: string[][]) => {
    const telefone = await s.como(quem);
    const estados = pedidos.map(async ([metodo = '', caminho]) => {
      const corpo = metodo === 'GET' ? undefined : { ...PAGAMENTO, ativa: false };
      return (await telefone.pedir(metodo, `/entidades/${clube}/${caminho}`, corpo)).estado;
    });
    return [...new Set(await Promise.all(estados))];
  };

  for (const quem of ['henrique', 'filipa', 'ana', 'helena', 'ines', 'amelia', 'otavio']) {
    expect(await respostas(quem, s.clube, todos), quem).toEqual([403]);
  }
  expect(await respostas('amelia', await s.idDe('clubes', 'União do Vale'), comId)).toEqual([404]);
  for (const quem of ['jorge', 'alice']) expect(await respostas(quem, s.clube, todos.slice(0, 2))).toEqual([200]);
  expect(await s.livro()).toEqual(antes);
  expect(await minhasQuotas(await s.como('vasco'))).toEqual([]);
});

test('a fee needs whole cents and a name of its own, also in an edit', async () => {
  const s = await secretaria(JULHO);
  await s.criar();
  const outra = `quotas/${(await s.criar({ nome: 'Seguro', valor_centimos: 10_000_000 })).corpo.quota.id}`;
  const antes = await s.livro();
  for (const errado of [
    ...[12.5, -1, 10_000_001, '100', null].map((valor_centimos) => ({ nome: 'Nova', valor_centimos })),
    ...[' a ', 'Mensalidade', ' mensalidade '].map((nome) => ({ nome })),
  ]) {
    const estados = [(await s.criar(errado)).estado, (await s.pedir('PATCH', outra, errado)).estado];
    expect(estados, JSON.stringify(errado)).toEqual([422, 422]);
  }
  expect((await s.criar({ nome: 'Nova', dia_vencimento: 29 })).estado).toBe(422);
  expect((await s.pedir('PATCH', outra, { dia_vencimento: 29 })).estado).toBe(422);
  expect(await s.livro()).toEqual(antes);

  const { corpo } = await s.pedir('PATCH', outra, { nome: 'Seguro', valor_centimos: 0, ativa: false });
  expect(corpo).toMatchObject({ quota: { valor_centimos: 0, ativa: false } });
  expect((await s.pedir('POST', `${outra}/gerar`, {})).estado).toBe(422);
});

test('days turn at local midnight, for what is overdue and for the date of a payment', async () => {
  const s = await secretaria(JULHO);
  await s.criar();
  const uma = `prestacoes/${daInes(await s.livro())[0]?.id}`;
  const pagar = async (pago_em: string) => (await s.pedir('POST', `${uma}/pagar`, { ...PAGAMENTO, pago_em })).estado;

  s.relogio.agora = '2026-07-08T22:59:00Z';
  expect(daInes(await s.livro())).toMatchObject([{ vencimento: '2026-07-08', em_atraso: false }]);
  expect([await pagar('2026-07-09'), await pagar('2026-02-30')]).toEqual([422, 422]);

  s.relogio.agora = '2026-07-08T23:01:00Z';
  const [emAtraso] = daInes(await s.livro('em_atraso'));
  await pagar('2026-07-09');
  expect(daInes(await s.livro('paga'))).toMatchObject([{ ...PAGAMENTO, pago_em: '2026-07-09', em_atraso: false }]);
  await s.pedir('POST', `${uma}/reabrir`, {});
  const reaberta = { ...emAtraso, ...PAGAMENTO, pago_em: '2026-07-09' };
  expect(daInes(await s.livro('pendente'))).toEqual([reaberta]);
  await s.pedir('POST', `${uma}/anular`, {});
  expect(daInes(await s.livro('anulada'))).toMatchObject([{ pago_em: null, metodo: null, nota: PAGAMENTO.nota }]);
});

test('instalments are generated only for the month that the office has read, also on a screen left open since April', async () => {
  const s = await secretaria('2027-04-30T10:00:00Z');
  const { id, periodo } = (await s.criar()).corpo.quota;
  const gerar = (dela?: string) => s.pedir('POST', `quotas/${id}/gerar`, { periodo: dela });
  s.relogio.agora = '2027-05-02T10:00:00Z';
  expect([periodo, (await gerar(periodo)).estado]).toEqual(['2027-04', 409]);
  expect(new Set((await s.livro()).prestacoes.map((p) => p.periodo))).toEqual(new Set(['2027-04']));
  expect((await gerar('2027-05')).corpo).toEqual({ geradas: expect.any(Number) });
});

test('who was late is late again once a due day that was typed by a slip is put right', async () => {
  const s = await secretaria(JULHO);
  const { quota } = (await s.criar()).corpo;
  s.relogio.agora = '2026-07-20T12:00:00Z';
  const emAtraso = async (dia_vencimento: number) => {
    await s.pedir('PATCH', `quotas/${quota.id}`, { dia_vencimento });
    return daInes(await s.livro('em_atraso')).map(({ vencimento }) => vencimento);
  };
  expect([await emAtraso(28), await emAtraso(27), await emAtraso(8)]).toEqual([[], [], ['2026-07-08']]);
});

test('a child who was in the books twice owes a period once after the merge', async () => {
  const s = await secretaria(JULHO);
  const ana = await s.como('ana');
  const equipa = await s.idDe('equipas', 'Guarda-redes da formação');
  await ana.push({ atletas: [{ id: 'repetida', nome: 'Inês C.' }] });
  await ana.pedir('POST', `/teams/${equipa}/members`, { atleta_id: 'repetida' });
  /** For each fee: what the office did, to whose instalment, and what Inês has afterwards. */
  const casos = [
    [null, 'Inês C.', ['anulada', 'pendente']],
    ['pagar', 'Inês C.', ['anulada', 'paga']],
    ['isentar', 'Inês Carvalhal', ['anulada', 'isenta']],
    ['anular', 'Inês C.', ['anulada', 'pendente']],
    ['anular', 'Inês Carvalhal', ['anulada', 'pendente']],
  ] as const;
  for (const [i, [acao, nome]] of casos.entries()) {
    await s.criar({ nome: `Quota ${i}` });
    const sua = (await s.livro()).prestacoes.find((p) => p.quota === `Quota ${i}` && p.atleta_nome === nome);
    if (acao) await s.pedir('POST', `prestacoes/${sua?.id}/${acao}`, PAGAMENTO);
  }

  await ana.pedir('POST', `/atletas/repetida/merge-into/self-${(await s.como('ines')).id}`);
  const dela = (await s.livro()).prestacoes.filter(({ atleta_nome }) => /^Inês C/.test(`${atleta_nome}`));
  const estados = casos.map((_, i) => dela.flatMap((p) => (p.quota === `Quota ${i}` ? p.estado : [])).sort());
  expect(estados).toEqual(casos.map(([, , depois]) => depois));
  expect(dela.find(({ estado, quota }) => estado === 'anulada' && quota === 'Quota 0')?.nota).toContain('fundidos');
});

test('an unverified office worker charges the children whose names are kept from them', async () => {
  const s = await secretaria(JULHO);
  const carla = await s.como('carla');
  await s.acao('papeis', { pessoa: 'carla', papel: 'administrativo', tem: '1' });
  const nova = { nome: 'Seguro', valor_centimos: 900, periodicidade: 'unica', dia_vencimento: 8 };
  await carla.pedir('POST', `/entidades/${s.clube}/quotas`, nova);

  const { corpo: dela } = await carla.pedir<Livro>('GET', `/entidades/${s.clube}/prestacoes`);
  const daSonia = await s.livro();
  expect([daInes(dela).length, daInes(daSonia).length]).toEqual([0, 1]);
  expect(dela.totais).toEqual(daSonia.totais);
});
