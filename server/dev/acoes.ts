/*
 * Looks up accounts and serves the development routes that act on them in place of other people:
 * reading mail, linking coach and athlete, answering consents, verifying papers, deciding
 * exercises, granting roles and closing accounts. The routes that take a person in the body pass
 * it through `pessoa` first, which throws when there is no such account, so their writes start
 * from an existing id. The handlers then write straight to the tables with `db`, or hand over to
 * the service's own functions, such as `decidirProposta` and `apagarConta`, where a decision takes
 * more than one statement here. Times come from `agora`, not from the clock.
 */
import type { Db } from '@/data/db';
import { emailDe } from '../amostra/amostra';
import type { Conta } from '../esquema';
import { decidirProposta } from '../exercicios/propostas';
import { objeto, opcional, texto, umDe } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { Conteudo, type Rota, rota, TODOS } from '../http/rota';
import { apagarConta } from '../nucleo/apagarConta';
import { escreverEmail } from '../nucleo/conta';

/** A person of the service: the first part of a sample person's address, a whole address, or the account's id. */
export async function pessoa(db: Db, quem: string): Promise<Conta> {
  // Only a value with an @ is taken as a whole address. An account's id goes through `emailDe`
  // too, which does no harm, since the query compares the untouched `quem` with the id as well.
  const endereco = quem.includes('@') ? quem : emailDe(quem);
  const conta = await db.first<Conta>('SELECT * FROM contas WHERE email = ? OR id = ?', [endereco, quem]);
  // Throwing here lets the callers use the account without a check of their own.
  if (!conta) throw naoEncontrado(`Não há nenhuma conta «${quem}».`);
  return conta;
}

/**
 * What other people do in parts of the service that have no screen here: a button of the development pages, or the
 * same request sent by a test.
 */
export const ACOES: readonly Rota[] = [
  rota({
    metodo: 'GET',
    caminho: '/_dev/emails',
    quem: TODOS,
    async faz({ db, consulta }) {
      const para = consulta.get('para');
      // Without `para` in the query string, `consulta.get` gives null, the first condition holds
      // for each row and nothing is filtered. The value is bound twice because each question mark
      // takes one parameter. The highest ids come first, and the list stops at 200.
      const emails = await db.all('SELECT * FROM emails WHERE ? IS NULL OR para = ? ORDER BY id DESC LIMIT 200', [
        para,
        para,
      ]);
      return { emails };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/ligacoes',
    quem: TODOS,
    entrada: {
      treinador: texto(),
      atleta: texto(),
      estado: umDe('pendente', 'aceite', 'rejeitado', 'terminada'),
      so_leitura: opcional(umDe('0', '1')),
    },
    async faz({ db, corpo, agora }) {
      const treinador = await pessoa(db, corpo.treinador);
      const atleta = await pessoa(db, corpo.atleta);
      // There is one row for each pair of coach and athlete, so a second request for the same pair
      // overwrites its state and time. `so_leitura` is overwritten as well: leaving it out stores
      // 0, even where the link was read-only before.
      await db.run(
        `INSERT INTO ligacoes (treinador, atleta, estado, so_leitura, em) VALUES (?, ?, ?, ?, ?)
         ON CONFLICT (treinador, atleta) DO UPDATE SET estado = excluded.estado, so_leitura = excluded.so_leitura,
         em = excluded.em`,
        [treinador.id, atleta.id, corpo.estado, Number(corpo.so_leitura ?? 0), agora],
      );
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/consentimentos',
    quem: TODOS,
    entrada: { atleta: texto(), genero: umDe('dados', 'ranking'), estado: umDe('pendente', 'aceite', 'recusado') },
    async faz({ db, corpo, agora }) {
      const atleta = await pessoa(db, corpo.atleta);
      // This only answers a request that exists and never creates one. When no row matches the
      // athlete and the kind, `changes` is 0 and the caller gets a not-found error instead of a
      // silent success.
      const { changes } = await db.run('UPDATE consentimentos SET estado = ?, em = ? WHERE conta = ? AND genero = ?', [
        corpo.estado,
        agora,
        atleta.id,
        corpo.genero,
      ]);
      if (!changes) throw naoEncontrado(`${atleta.nome} ainda não pediu esta autorização.`);
      // The caller gets the code of the consent just answered, so a test can go on with it.
      return db.first('SELECT codigo FROM consentimentos WHERE conta = ? AND genero = ?', [atleta.id, corpo.genero]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/verificacoes',
    quem: TODOS,
    entrada: { pessoa: texto(), estado: umDe('aprovada', 'rejeitada'), motivo: opcional(texto({ max: 500 })) },
    async faz({ db, corpo, agora }) {
      const { id, email } = await pessoa(db, corpo.pessoa);
      // A reason is kept only with a refusal: one sent along with an approval is stored as null.
      // The update touches pending requests alone, so decisions made earlier keep their state and
      // reason.
      const aprovada = corpo.estado === 'aprovada';
      // The document served its purpose; nobody keeps a copy of somebody's papers.
      await db.run(
        `UPDATE verificacoes SET estado = ?, motivo = ?, documento = NULL WHERE conta_id = ? AND estado = 'pendente'`,
        [corpo.estado, aprovada ? null : (corpo.motivo ?? null), id],
      );
      // Both outcomes are written, so a refusal also takes the mark from an account that had it.
      await db.run('UPDATE contas SET verificado = ? WHERE id = ?', [aprovada ? 1 : 0, id]);
      const frase = aprovada ? 'A tua conta está verificada.' : `O documento não foi aceite. ${corpo.motivo ?? ''}`;
      await escreverEmail(db, email, 'Verificação profissional', frase, agora);
    },
  }),
  rota({
    metodo: 'GET',
    caminho: '/_dev/documento',
    quem: TODOS,
    async faz({ db, consulta }) {
      // `de` is compared with the account's id directly and doesn't go through `pessoa`, so an
      // address finds nothing here. Once a pending request is decided its document is null, and
      // this route answers that there is none.
      const documento = await db.first<{ documento: string; documento_tipo: string }>(
        'SELECT documento, documento_tipo FROM verificacoes WHERE conta_id = ? AND documento IS NOT NULL',
        [consulta.get('de') ?? ''],
      );
      if (!documento) throw naoEncontrado('Não há documento.');
      // The table holds the file as base64 text. It is decoded to bytes and sent under the type
      // stored beside it.
      return new Conteudo(documento.documento_tipo, Buffer.from(documento.documento, 'base64'));
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/exercicios',
    quem: TODOS,
    entrada: { de: texto(), id: texto(), estado: umDe('approved', 'rejected') },
    async faz({ db, corpo, agora }) {
      const autor = await pessoa(db, corpo.de);
      // A truthy result means that the decision was carried out. Otherwise the author has no such
      // exercise, and the request ends as not found.
      if (await decidirProposta(db, autor.id, corpo.id, corpo.estado, agora)) return;
      throw naoEncontrado(`${autor.nome} não tem este exercício.`);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/catalogo',
    quem: TODOS,
    entrada: {
      exercicio_id: texto({ min: 1 }),
      nome: opcional(texto()),
      campos: opcional(objeto),
      publico: opcional(umDe('', 'gr', 'campo', 'ambos')),
      oculto: opcional(umDe('0', '1')),
    },
    async faz({ db, corpo, agora }) {
      const { exercicio_id, nome, publico, oculto } = corpo;
      // `nome` is spread last, so it wins over a name inside `campos`. When it is left out or
      // empty, nothing is spread and the name in `campos` stays.
      const campos = { ...corpo.campos, ...(nome && { nome }) };
      const partilhado = await db.first<{ dados: string }>('SELECT dados FROM biblioteca WHERE id = ?', [exercicio_id]);
      // An exercise in `biblioteca` is changed in its own record: the stored data come first and
      // the new fields replace those of the same name. `oculto` is set each time, so a request
      // without it makes the exercise visible again. `mudou` records the time of the change.
      if (partilhado) {
        const dados = {
          ...JSON.parse(partilhado.dados),
          ...campos,
          ...(publico && { publico }),
          oculto: oculto === '1',
        };
        await db.run('UPDATE biblioteca SET dados = ?, mudou = ? WHERE id = ?', [
          JSON.stringify(dados),
          agora,
          exercicio_id,
        ]);
      } else if (!Object.keys(campos).length && !publico && oculto !== '1') {
        // For other exercises `catalogo` holds only what differs. A request with no fields, no
        // audience and no hiding says that nothing differs, so the row goes.
        await db.run('DELETE FROM catalogo WHERE exercicio = ?', [exercicio_id]);
      } else {
        // The whole row is replaced, not merged: whatever this request leaves out is lost from an
        // earlier one. With only `oculto` as '1', the row holds the fields `{}`, a null audience
        // and 1.
        await db.run('INSERT OR REPLACE INTO catalogo (exercicio, campos, publico, oculto) VALUES (?, ?, ?, ?)', [
          exercicio_id,
          JSON.stringify(campos),
          publico || null,
          Number(oculto ?? 0),
        ]);
      }
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/propostas/:id',
    quem: TODOS,
    entrada: { estado: umDe('approved', 'rejected') },
    async faz({ db, params, corpo, agora }) {
      const proposta = await db.first<{ de: number; dados: string }>('SELECT * FROM propostas WHERE id = ?', [
        params.id,
      ]);
      if (!proposta) throw naoEncontrado('Esta proposta não existe.');
      await db.run('UPDATE propostas SET estado = ? WHERE id = ?', [corpo.estado, params.id]);
      // A refusal ends here, with only the proposal's state changed. What follows publishes an
      // approved one.
      if (corpo.estado === 'rejected') return;
      // The id is derived from the proposal's, so proposal 7 becomes `proposta-7`, and approving
      // it again writes to that same id instead of adding a second exercise.
      const id = `proposta-${params.id}`;
      const dados = JSON.stringify({ id, ...JSON.parse(proposta.dados), oculto: false });
      // It never was on its author's phone, so it is nobody's own.
      await db.run('INSERT OR REPLACE INTO biblioteca (id, de, dados, mudou) VALUES (?, 0, ?, ?)', [id, dados, agora]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/papeis',
    quem: TODOS,
    entrada: {
      pessoa: texto(),
      papel: umDe('dirigente', 'coordenador', 'administrativo', 'fisio'),
      tem: umDe('0', '1'),
    },
    async faz({ db, corpo }) {
      const { id } = await pessoa(db, corpo.pessoa);
      // Both statements take the account and the role in the same order, so one call serves
      // either. Granting a role twice is ignored, and removing one that isn't there deletes
      // nothing. The club is fixed at 1.
      const sql =
        corpo.tem === '1'
          ? 'INSERT OR IGNORE INTO papeis (clube, conta, papel) VALUES (1, ?, ?)'
          : 'DELETE FROM papeis WHERE clube = 1 AND conta = ? AND papel = ?';
      await db.run(sql, [id, corpo.papel]);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/contas',
    quem: TODOS,
    entrada: { pessoa: texto(), faz: umDe('terminar', 'apagar') },
    async faz({ db, corpo, agora }) {
      const { id } = await pessoa(db, corpo.pessoa);
      // Ending and deleting both begin by removing the sessions and push tokens. Only 'apagar'
      // goes on to delete the account.
      await db.run('DELETE FROM sessoes WHERE conta_id = ?', [id]);
      await db.run('DELETE FROM tokens_push WHERE conta_id = ?', [id]);
      if (corpo.faz === 'apagar') await apagarConta(db, id, agora);
    },
  }),
];
