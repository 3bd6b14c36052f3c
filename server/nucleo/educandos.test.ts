import { afterAll, beforeAll, expect, test } from 'vitest';
import type { apiChatClinico, apiCriarPartilha, apiPartilhas } from '@/data/api';
import { cenario } from '../cenario.apoio';
import { pessoa } from '../dev/pessoa';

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
  const ligarFisio = { atleta_id, codigo: (await pessoa(db, 'nuno')).codigo };
  const criada = await olga.pedir<Awaited<ReturnType<typeof apiCriarPartilha>>>(
    'POST',
    '/guardian/partilhas',
    partilha,
  );
  const { url } = criada.corpo.partilha;
  const { corpo } = await olga.pedir<Awaited<ReturnType<typeof apiChatClinico>>>('GET', chat);
  const comAnexo = corpo.mensagens.find(({ anexo }) => anexo)?.id;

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
    fisioNovo: 204,
    fisioPedidoAntes: null,
    ligacao: [true, true],
    conversa: [200, 204],
    anexo: 200,
    fisio: [200, 204],
  });

  await db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [tomas.id]);
  expect(await tentar()).toEqual({
    ligacaoNova: 422,
    fisioNovo: 422,
    fisioPedidoAntes: 422,
    ligacao: [false, false],
    conversa: [403, 403],
    anexo: 403,
    fisio: [200, 422],
  });
  expect((await olga.pedir('GET', chat)).corpo.message).toBe('Tomás Nogueira já fez 18 anos e decide por si.');
});
