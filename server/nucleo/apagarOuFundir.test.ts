import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Db } from '@/data/db';
import { abrirBase } from '@/platform/sqlite.node';
import { emailDe, encherComAmostra } from '../amostra/amostra';
import { PESSOAS } from '../amostra/pessoas.dados';
import { cenario } from '../cenario.apoio';
import { FAMILIAS } from '../familias';
import { criarApi } from '../http/api';
import { apagarConta } from './apagarOuFundir';
import { abrirLogin, type Conta } from './conta';
import { prepararBase } from './prepararBase';

const { tabelas } = FAMILIAS;
const agora = new Date().toISOString();
let db: Db;

beforeAll(async () => {
  db = await abrirBase(':memory:');
  await prepararBase(db, tabelas, async (tx) => {
    // Account ids that no other number equals, so that they are found in whatever column they stand.
    await tx.run("INSERT INTO sqlite_sequence (name, seq) VALUES ('contas', 7531864200)");
    await encherComAmostra(tx, FAMILIAS, agora);
  });
  // Everybody has used a phone, and Ana has analysed an athlete who has an account.
  const responder = criarApi(db, FAMILIAS, () => agora);
  const contas = await db.all<Conta>('SELECT * FROM contas WHERE NOT bloqueada');
  const ines = contas.find((c) => c.email === emailDe('ines')) as Conta;
  for (const conta of contas) {
    const { token } = await abrirLogin(db, conta, agora);
    const analise = { id: 'analise', atletaId: `self-${ines.id}`, atletaNome: ines.nome };
    const corpo = {
      envio: { de: 'telefone', ordem: 1, respondida: 0 },
      poseAnalises: conta.email === emailDe('ana') ? [analise] : [],
    };
    const pedido = { metodo: 'POST', consulta: new URLSearchParams(), corpo, token, produto: '' };
    for (const caminho of ['/sync/push', '/email/confirmacao']) {
      expect((await responder({ ...pedido, caminho })).estado).toBeLessThan(300);
    }
  }
});
afterAll(() => db.close());

/** The columns, as `table.column`, that hold one of the signs outside of what their table says it keeps. */
async function ondeAparece(tx: Db, sinais: string[]): Promise<string[]> {
  const procurado = new RegExp(`(?<!\\w)(${sinais.map((s) => s.replace(/[.+()]/g, '\\$&')).join('|')})(?!\\w)`);
  const achadas = new Set<string>();
  for (const [nome, { fica }] of Object.entries(tabelas)) {
    const ficam = fica && !fica.colunas ? (fica.onde ?? 'TRUE') : 'FALSE';
    for (const linha of await tx.all<object>(`SELECT * FROM ${nome} WHERE (${ficam}) IS NOT TRUE`)) {
      for (const [coluna, valor] of Object.entries(linha)) {
        if (!fica?.colunas?.includes(coluna) && procurado.test(String(valor))) achadas.add(`${nome}.${coluna}`);
      }
    }
  }
  return [...achadas];
}

test.each(PESSOAS)('nothing of $quem is left after the deletion, but what a table says it keeps', async ({ quem }) => {
  await db.transaction(async (tx) => {
    await tx.exec('SAVEPOINT antes');
    const conta = (await tx.first('SELECT * FROM contas WHERE email = ?', [emailDe(quem)])) as Conta;
    const atletas = await tx.all<{ id: string; nome: string }>(
      "SELECT id, json_extract(dados, '$.nome') AS nome FROM linhas WHERE tabela = 'atletas' AND dono = ?",
      [conta.id],
    );
    const sinais = [String(conta.id), conta.email, conta.nome];
    expect(await ondeAparece(tx, sinais)).toContain('logins.conta_id');

    await apagarConta({ db: tx, agora, tabelas }, conta);

    // The children of a team that goes on without its coach stay in it.
    const foram = await tx.all<{ id: string }>("SELECT id FROM linhas WHERE tabela = 'atletas' AND apagada = 1");
    const seus = atletas.filter(({ id }) => foram.some((f) => f.id === id)).flatMap(({ id, nome }) => [id, nome]);
    expect(await ondeAparece(tx, [...sinais, ...seus])).toEqual([]);
    await tx.exec('ROLLBACK TO antes');
  });
});

test('the records of an athlete move with a merge, once per team, and go with the athlete', async () => {
  const c = await cenario();
  const treinador = await c.pessoa('olga', 'treinador_gr');
  await treinador.push({ atletas: ['um', 'dois'].map((id) => ({ id, nome: id })) });
  for (const [name, atletas] of Object.entries({ A: ['um'], B: ['um', 'dois'] })) {
    const { corpo } = await treinador.pedir<{ team: { id: number } }>('POST', '/teams', { name, client_op_id: name });
    for (const atleta_id of atletas) await treinador.pedir('POST', `/teams/${corpo.team.id}/members`, { atleta_id });
  }
  const membros = async () => {
    const sql = "SELECT nome || ':' || atleta AS m FROM membros JOIN equipas e ON e.id = equipa WHERE treinador = ?";
    return (await c.servidor.db.all<{ m: string }>(sql, [treinador.id])).map(({ m }) => m).sort();
  };

  await treinador.pedir('POST', '/atletas/um/merge-into/dois');
  expect(await membros()).toEqual(['A:dois', 'B:dois']);
  await treinador.pedir('DELETE', '/sync/atletas/dois');
  expect(await membros()).toEqual([]);
  await c.servidor.parar();
});
