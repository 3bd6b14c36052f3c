import { afterEach, beforeEach, expect, test } from 'vitest';
import type { ConsentimentoModulo } from '@/data/api';
import { cenario, type TelefoneDeTeste } from '../../cenario.apoio';

let c: Awaited<ReturnType<typeof cenario>>;
beforeEach(async () => {
  c = await cenario();
});
afterEach(() => c.servidor.parar());

async function ver(quem: TelefoneDeTeste, modulo = 'escolar') {
  const { corpo } = await quem.pedir<{ consentimentos: ConsentimentoModulo[] }>('GET', '/me/consentimentos');
  return corpo.consentimentos.find((k) => k.modulo === modulo);
}
/** Answers with the text that the person has read, and gives the reply's status. */
async function responder(quem: TelefoneDeTeste, k: ConsentimentoModulo | undefined, decisao: string) {
  const caminho = `/consentimentos/${k?.atleta_id}/escolar`;
  if (decisao === 'revogar') return (await quem.pedir('POST', `${caminho}/revogar`, {})).estado;
  return (await quem.pedir('POST', caminho, { decisao, texto_id: k?.texto?.id })).estado;
}
const publicar = () => c.acao('modulos/textos', { modulo: 'escolar', titulo: 'Novo', corpo: 'Outro texto' });

test('a guardian answers the current text, takes it back, and a club may ask again after a no', async () => {
  const [helena, ines, olga] = [await c.daAmostra('helena'), await c.daAmostra('ines'), await c.daAmostra('olga')];
  const pedido = await ver(helena);
  expect(pedido).toMatchObject({ estado: 'por_responder', clubes: ['Atlético da Ribeira'], pode_decidir: true });
  expect(await ver(helena, 'nutricao')).toMatchObject({ estado: 'sem_texto', texto: null });
  expect(await ver(ines)).toMatchObject({ estado: 'por_responder', pode_decidir: false, decide: 'encarregado' });
  for (const outro of [ines, olga]) expect(await responder(outro, pedido, 'aceite')).toBe(403);

  await publicar();
  expect(await responder(helena, pedido, 'aceite')).toBe(409);
  expect(await responder(helena, await ver(helena), 'aceite')).toBe(204);
  await publicar();
  expect(await ver(helena)).toMatchObject({ estado: 'aceite', texto: { versao: 3 }, historico: [{ versao: 2 }] });
  // The other parent's phone still showed the question.
  expect(await responder(helena, await ver(helena), 'recusado')).toBe(409);

  expect(await responder(helena, pedido, 'revogar')).toBe(204);
  const pedir = () => c.acao('modulos/pedidos', { atleta: 'ines', clube: 'Atlético da Ribeira', modulo: 'escolar' });
  await pedir();
  expect(await ver(helena)).toMatchObject({ estado: 'por_responder' });
  expect(await responder(helena, await ver(helena), 'recusado')).toBe(204);
  expect(await ver(helena)).toMatchObject({
    estado: 'recusado',
    historico: [
      { decisao: 'recusado', versao: 3, por: 'Helena Carvalhal', papel: 'encarregado' },
      { decisao: 'revogado', versao: 2 },
      { decisao: 'aceite', versao: 2 },
    ],
  });

  // Without the account's own consent there is nothing of the child's to decide about.
  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' });
  expect(await ver(helena)).toBeUndefined();
});

test('from the 18th birthday on only the athlete answers, and until then reads alone', async () => {
  const [gabriel, teresa] = [await c.daAmostra('gabriel'), await c.daAmostra('teresa')];
  const treinador = await c.pessoa('treinador', 'treinador_gr');
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: 'gabriel', estado: 'aceite', so_leitura: '0' });
  const escola = `/escolar/self-${gabriel.id}`;
  const quemLe = async () => {
    const estados = await Promise.all([gabriel, teresa, treinador].map((quem) => quem.pedir('GET', escola)));
    return estados.map(({ estado }) => estado);
  };

  expect(await ver(teresa)).toMatchObject({ estado: 'caducado', pode_decidir: false, pode_revogar: false });
  expect(await responder(teresa, await ver(teresa), 'aceite')).toBe(403);
  expect(await quemLe()).toEqual([200, 403, 403]);
  const { corpo } = await gabriel.pedir<{ testes: { id: number }[] }>('GET', escola);
  expect(corpo).toMatchObject({ estado: 'caducado', pode_escrever: false, pode_apagar: true });
  const teste = `/escolar/testes/${corpo.testes[0]?.id}`;
  expect((await gabriel.pedir('PATCH', teste, { nota: 10 })).estado).toBe(403);
  expect((await teresa.pedir('DELETE', teste)).estado).toBe(403);
  expect((await gabriel.pedir('DELETE', teste)).estado).toBe(204);

  expect(await responder(gabriel, await ver(gabriel), 'aceite')).toBe(204);
  expect(await quemLe()).toEqual([200, 403, 200]);
  expect(await ver(teresa)).toBeUndefined();
});
