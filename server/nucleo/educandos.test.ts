/*
 * Runs requests against one started server as sample guardians, athletes, physiotherapists and a
 * club's person, and checks who may do what before and after an athlete's 18th birthday. Both
 * server tests build their records while the athlete is a minor, run a probe named `tentar`,
 * change `nascimento` straight in the database and run it again. They share the server in `c` but
 * change different athletes, Tomás and Matilde. The last test needs no server data and tries
 * `encarregadoLe` at the edges of the birthday.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { apiChatClinico, apiCriarPartilha, apiMeusClubes, apiPartilhas, apiResumosFisio } from '@/data/api';
import { cenario } from '../cenario.apoio';
import { pessoa } from '../dev/pessoa';
import { encarregadoLe } from './educandos';

let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

test("from the 18th birthday on no guardian gives the athlete's health away, and the treatment goes on", async () => {
  const { db } = c.servidor;
  const [olga, tomas, filipa, nuno] = await Promise.all(['olga', 'tomas', 'filipa', 'nuno'].map((q) => c.daAmostra(q)));
  if (!olga || !tomas || !filipa || !nuno) throw new Error('Falta alguém.');
  const atleta_id = `self-${tomas.id}`;
  const chat = `/atletas/${atleta_id}/chat-clinico`;
  const partilha = { atleta_id, destinatario: 'Clínica', escopo: ['crescimento'], dias: 7 };
  const medicao = { atleta_id, tipo: 'peso', valor: 61, medido_em: '2026-01-02' };
  const ligarFisio = { atleta_id, codigo: (await pessoa(db, 'nuno')).codigo };
  // Made while Tomás is a minor, so that the same address can be opened again after the birthday
  // and be seen to have stopped working.
  const criada = await olga.pedir<Awaited<ReturnType<typeof apiCriarPartilha>>>(
    'POST',
    '/guardian/partilhas',
    partilha,
  );
  const { url } = criada.corpo.partilha;
  const { corpo } = await olga.pedir<Awaited<ReturnType<typeof apiChatClinico>>>('GET', chat);
  const comAnexo = corpo.mensagens.find(({ anexo }) => anexo)?.id;

  // The order of the steps counts. The pending link is looked up before `fisioNovo` asks for one,
  // so the first run finds none and gives null; the request which that run leaves behind is what
  // Nuno tries to accept in the second.
  const tentar = async () => {
    const pendente = await db.first<{ id: number }>("SELECT id FROM vinculos WHERE fisio = ? AND estado = 'pendente'", [
      nuno.id,
    ]);
    const lista = await olga.pedir<Awaited<ReturnType<typeof apiPartilhas>>>(
      'GET',
      `/guardian/partilhas?atleta_id=${atleta_id}`,
    );
    return {
      ligacaoNova: (await olga.pedir('POST', '/guardian/partilhas', partilha)).estado,
      medicaoNova: (await olga.pedir('POST', '/guardian/medicoes', medicao)).estado,
      fisioNovo: (await olga.pedir('POST', '/guardian/fisios', ligarFisio)).estado,
      fisioPedidoAntes: pendente && (await nuno.pedir('POST', `/fisio/vinculos/${pendente.id}/accept`)).estado,
      ligacao: [(await (await fetch(url)).text()).includes('Código'), lista.corpo.partilhas[0]?.viva],
      conversa: [(await olga.pedir('GET', chat)).estado, (await olga.pedir('POST', chat, { texto: 'Olá' })).estado],
      anexo: (await olga.pedir('GET', `/clinical-messages/${comAnexo}/anexo`)).estado,
      fisio: [(await filipa.pedir('GET', chat)).estado, (await filipa.pedir('POST', chat, { texto: 'Olá' })).estado],
    };
  };
  expect(await tentar()).toEqual({
    ligacaoNova: 200,
    medicaoNova: 204,
    fisioNovo: 204,
    fisioPedidoAntes: null,
    ligacao: [true, true],
    conversa: [200, 204],
    anexo: 200,
    fisio: [200, 204],
  });

  // Only the birth date changes and `menor` stays as it was: `fez18` goes by the date alone, and
  // 2000 + 18 is long past.
  await db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [tomas.id]);
  // What would give something new away is refused with 422, and what Olga could read of the chat
  // with 403. Filipa's accepted link still lets her read the chat, though not write in it. `viva`
  // is false rather than undefined, so the old link is still listed, as a dead one.
  expect(await tentar()).toEqual({
    ligacaoNova: 422,
    medicaoNova: 422,
    fisioNovo: 422,
    fisioPedidoAntes: 422,
    ligacao: [false, false],
    conversa: [403, 403],
    anexo: 403,
    fisio: [200, 422],
  });
  // A guardian without any right gets 403 too. The message shows that this refusal comes from
  // `exigirQueDecida`, called with 403 in place of its default 422.
  expect((await olga.pedir('GET', chat)).corpo.message).toBe('Tomás Nogueira já fez 18 anos e decide por si.');
});

test('from then on the papers that the athlete sends, the clubs that ask and what the physiotherapist writes are the athlete’s', async () => {
  const { db } = c.servidor;
  const [paulo, matilde, filipa, sonia] = await Promise.all(
    ['paulo', 'matilde', 'filipa', 'sonia'].map((q) => c.daAmostra(q)),
  );
  if (!paulo || !matilde || !filipa || !sonia) throw new Error('Falta alguém.');
  const atleta_id = `self-${matilde.id}`;
  const clube = await db.first<{ id: number }>("SELECT id FROM clubes WHERE nome = 'Atlético da Ribeira'");
  const vale = await db.first<{ id: number }>("SELECT id FROM clubes WHERE nome = 'União do Vale'");
  const enviar = async (quem: typeof paulo) => {
    const exame = new FormData();
    exame.append('tipo', 'exame_medico');
    exame.append('validade', '2099-01-01');
    exame.append('ficheiro', new File(['exame'], 'exame.pdf', { type: 'application/pdf' }));
    return (await quem.pedir<{ id: number }>('POST', `/entidades/${clube?.id}/atletas/${atleta_id}/documentos`, exame))
      .corpo.id;
  };
  const clubes = async (quem: typeof paulo) =>
    (await quem.pedir<Awaited<ReturnType<typeof apiMeusClubes>>>('GET', '/me/clubes')).corpo.clubes.filter(
      ({ via }) => via === 'direta',
    );
  const resumo = (texto: string) => filipa.pedir('POST', '/fisio/notas', { atleta_id, nota: texto, resumo: texto });

  // One paper sent by the athlete and one by the guardian, since after the birthday the sender
  // decides whether Paulo may still open it.
  const [dela, dele] = [await enviar(matilde), await enviar(paulo)];
  await sonia.pedir('POST', `/documentos/${dela}/recusar`, { motivo: 'Não se lê a tensão.' });
  await c.acao('ligacoes-a-clubes', { atleta: 'matilde', clube: String(vale?.id) });
  await resumo('De antes');
  // Matilde's birthday will be set to today, so a note written during the test would already fall
  // on it and be hidden from Paulo. Dated in January, it counts as written before.
  await db.run("UPDATE notas_fisio SET em = '2026-01-01T10:00:00.000Z' WHERE nota = 'De antes'");
  const tentar = async (quem: typeof paulo) => {
    const [pedido] = await clubes(quem);
    return {
      papeis: [
        (await quem.pedir('GET', `/documentos/${dela}/ficheiro`)).estado,
        (await quem.pedir('GET', `/documentos/${dele}/ficheiro`)).estado,
      ],
      motivo: JSON.stringify((await quem.pedir('GET', '/me/documentos')).corpo).includes('tensão'),
      devido: JSON.stringify((await quem.pedir('GET', '/me/documentos')).corpo).includes('exame_medico'),
      pedido: pedido?.pode_aceitar,
    };
  };
  expect(await tentar(paulo)).toEqual({ papeis: [200, 200], motivo: true, devido: true, pedido: true });
  expect(await tentar(matilde)).toEqual({ papeis: [200, 200], motivo: true, devido: true, pedido: false });

  // She turns 18 today, the first day on which `fez18` holds, because it compares with `<=`.
  await db.run("UPDATE contas SET nascimento = date('now', 'localtime', '-18 years') WHERE id = ?", [matilde.id]);
  // Paulo loses her paper and the reason for its refusal but keeps the one he sent. The club's
  // request leaves his list altogether, hence undefined and not false, while Matilde's
  // `pode_aceitar` turns from false to true.
  expect(await tentar(paulo)).toEqual({ papeis: [403, 200], motivo: false, devido: true, pedido: undefined });
  expect(await tentar(matilde)).toEqual({ papeis: [200, 200], motivo: true, devido: true, pedido: true });
  expect((await paulo.pedir('DELETE', `/documentos/${dela}`)).estado).toBe(403);

  // Taken from Matilde's list, as the pending request no longer stands in Paulo's. His three tries
  // come before she accepts, so that they meet a request still open.
  const ligacao = (await clubes(matilde))[0]?.ligacao_id;
  for (const verbo of ['aceitar', 'recusar', 'sair']) {
    expect((await paulo.pedir('POST', `/me/clubes/${ligacao}/${verbo}`)).estado, verbo).toBe(403);
  }
  expect((await matilde.pedir('POST', `/me/clubes/${ligacao}/aceitar`)).estado).toBe(204);
  // Once accepted, the club shows in the guardian's list again, but he can't take her out of it.
  expect(await clubes(paulo)).toMatchObject([{ status: 'aceite', pode_sair: false }]);

  // A summary is written for guardians, so it is refused from now on. The note after it has no
  // `resumo` and must not turn up among those that Paulo reads, where the January one stays.
  expect((await resumo('De depois')).estado).toBe(422);
  await filipa.pedir('POST', '/fisio/notas', { atleta_id, nota: 'Só minha' });
  const { resumos } = (
    await paulo.pedir<Awaited<ReturnType<typeof apiResumosFisio>>>(
      'GET',
      `/guardian/resumos-fisio?atleta_id=${atleta_id}`,
    )
  ).corpo;
  expect(resumos.map((r) => r.resumo)).toEqual(['De antes']);
});

// Born on 2008-07-03, the athlete is 18 from 2026-07-03. Portugal is an hour ahead of UTC in July,
// so 22:59:59Z is still the evening of the 2nd and 23:00Z is midnight of the 3rd. In those two
// rows `agora` is in December, so only `em` can decide. In the last row `em` lies after `agora`,
// which takes its place: 1 July 2026 is before the birthday, and the guardian reads.
test.each([
  ['the evening before', '2026-07-02T22:59:59.000Z', '2026-12-01T10:00:00.000Z', true],
  ['the first minute of the day, in Portugal', '2026-07-02T23:00:00.000Z', '2026-12-01T10:00:00.000Z', false],
  ['the day itself, without a time', '2026-07-03', '2026-07-03T08:00:00.000Z', false],
  ['a day that a child’s phone takes for years later', '2031-01-01T10:00:00.000Z', '2026-07-01T10:00:00.000Z', true],
])('guardians read what was written until the 18th birthday: %s', (_, em, agora, le) => {
  expect(encarregadoLe({ nascimento: '2008-07-03' }, em, agora)).toBe(le);
});
