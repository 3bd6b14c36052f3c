/*
 * Checks what other people can still read after an account is deleted, a team loses its staff or a
 * guardian is replaced. Each test builds a scenario of its own, reads replies as several signed-in
 * people, makes the change, reads again and compares the two readings as text. The path lists at
 * the top are templates that the tests fill with ids, and `LEITURAS` and `APAGADAS` drive the
 * first test alone. The first reading has to come before the change and after all data is in
 * place, or the comparison proves nothing.
 */
import { expect, test } from 'vitest';
import { addDays } from '@/data/dias';
import { cenario } from './cenario.apoio';
import { FAMILIAS } from './familias';
import { acabarEquipas } from './nucleo/apagarOuFundir';

/**
 * Taken once at load, so the paths read before and after a change name the same days even if
 * midnight passes in between.
 */
const HOJE = new Date().toISOString();
/**
 * Six days a week apart, from today back to 35 days ago, so a change in the load of an earlier
 * week shows as well.
 */
const CARGA = [0, -7, -14, -21, -28, -35].map((dias) => `/atletas/:atleta/carga?dia=${addDays(HOJE, dias)}`);
const DA_CRIANCA = ['/me/jogos', '/me/assignments', '/me/assessments', '/me/telestracoes', '/me/quotas', ...CARGA];
const DA_FAMILIA = [
  '/atletas/:atleta/chat-clinico',
  '/guardian/resumos-fisio?atleta_id=:atleta',
  '/guardian/jogos?atleta_id=:atleta',
  '/guardian/medicoes?atleta_id=:atleta',
  '/me/documentos',
  '/atletas/:atleta/assessments/sprint_20m',
  '/atletas/:atleta/estado-clinico',
];
/**
 * The last path has a fixed id and no parameter, so filling in the ids leaves it as it is.
 */
const DA_EQUIPA = [
  '/teams/:equipa',
  '/teams/:equipa/jogos',
  '/teams/:equipa/sessoes',
  '/teams/:equipa/assignments',
  '/teams/:equipa/benchmark/sprint_20m',
  '/jogos/:jogo/convocatoria',
  '/sessoes/sessao-de-juvenis',
];
const DO_BANCO = ['/jogos/:jogo/ficha', '/teams/:equipa/assiduidade'];
const DOS_LIVROS = ['quotas', 'prestacoes', 'documentos', 'atletas'].map((livro) => `/entidades/:clube/${livro}`);

/** Who reads what, about which sample athlete. */
const LEITURAS: readonly (readonly [leitor: string, atleta: string, caminhos: readonly string[]])[] = [
  ['tomas', 'tomas', DA_CRIANCA],
  ['olga', 'tomas', DA_FAMILIA],
  ['ines', 'ines', DA_CRIANCA],
  ['helena', 'ines', DA_FAMILIA],
  ['matilde', 'matilde', DA_CRIANCA],
  ['paulo', 'matilde', DA_FAMILIA],
  // Gabriel is 18: his own papers and clubs are read, too.
  ['gabriel', 'gabriel', [...DA_CRIANCA, '/me/documentos', '/me/clubes']],
  ['teresa', 'gabriel', ['/guardian/resumos-fisio?atleta_id=:atleta', '/me/documentos', '/me/quotas']],
  ['ana', 'tomas', ['/atletas/:atleta/notas-clinicas', ...CARGA]],
  ['filipa', 'tomas', ['/atletas/:atleta/chat-clinico']],
  ['rui', 'matilde', [...DA_EQUIPA, ...DO_BANCO]],
  ['sergio', 'matilde', [...DA_EQUIPA, ...DO_BANCO]],
  ['jorge', 'matilde', [...DA_EQUIPA, ...DOS_LIVROS, '/entidades/:clube/visao']],
  ['sonia', 'matilde', DOS_LIVROS],
];

/**
 * Whose account is deleted, and which replies to the others that changes, apart from the name of who trained a team.
 */
const APAGADAS: Record<string, { quem: string; muda: readonly string[] }> = {
  // The restrictions that she had set now ask for a reassessment.
  'a physiotherapist': {
    quem: 'filipa',
    muda: ['olga', 'paulo'].map((leitor) => `${leitor} /atletas/:atleta/estado-clinico`),
  },
  'a head coach': { quem: 'rui', muda: [] },
  // The club's overview lists the assistants of its teams.
  'an assistant coach': { quem: 'bartolomeu', muda: ['jorge /entidades/:clube/visao'] },
  'a goalkeeper coach of two clubs': { quem: 'ana', muda: [] },
  'a secretary': { quem: 'sonia', muda: [] },
  'a director': { quem: 'jorge', muda: [] },
  // Her own messages leave the conversation.
  'a guardian': { quem: 'olga', muda: ['filipa /atletas/:atleta/chat-clinico'] },
  'an athlete': {
    quem: 'tomas',
    muda: [
      ...LEITURAS.filter(([leitor, atleta]) => atleta === 'tomas' && leitor !== 'tomas').flatMap(
        ([leitor, , caminhos]) => caminhos.map((caminho) => `${leitor} ${caminho}`),
      ),
      ...['documentos', 'atletas'].map((livro) => `jorge /entidades/:clube/${livro}`),
      'jorge /entidades/:clube/visao',
      ...['documentos', 'atletas'].map((livro) => `sonia /entidades/:clube/${livro}`),
    ],
  },
  'an administrator': { quem: 'alice', muda: [] },
  'a coordinator': { quem: 'henrique', muda: [] },
};

// Each deletion gets a fresh scenario, since in a shared one the deletions would add up and a
// change couldn't be put down to one account.
test.each(Object.entries(APAGADAS))('what the deletion of %s takes from others', async (_, { quem, muda }) => {
  const c = await cenario();
  const { db } = c.servidor;
  const sai = await c.daAmostra(quem);
  // Read before the deletion: the earlier replies carry this name, and it is needed at the end to
  // tell its disappearance from other changes.
  const { nome } = (await db.first<{ nome: string }>('SELECT nome FROM contas WHERE id = ?', [sai.id])) ?? { nome: '' };
  const id = async (sql: string) => String((await db.first<{ id: number }>(sql))?.id);
  // `max(j.id)` picks the newest game of the team whose sheet is closed.
  const ids = {
    equipa: await id("SELECT id FROM equipas WHERE nome = 'Juvenis femininos'"),
    jogo: await id(
      "SELECT max(j.id) AS id FROM jogos j JOIN equipas e ON e.id = j.equipa WHERE e.nome = 'Juvenis femininos' AND ficha_fechada_em IS NOT NULL",
    ),
    clube: await id("SELECT id FROM clubes WHERE nome = 'Atlético da Ribeira'"),
  };
  // The account to be deleted is left out, because its own reading ends with it. The others sign
  // in once and use the same phone for both readings. Each reader gets the ids of the athlete in
  // its row of `LEITURAS`, so one template serves families of different children.
  const leitores = await Promise.all(
    LEITURAS.filter(([leitor]) => leitor !== quem).map(async ([leitor, atleta, caminhos]) => ({
      leitor,
      caminhos,
      telefone: await c.daAmostra(leitor),
      ids: { ...ids, atleta: `self-${(await c.daAmostra(atleta)).id}` } as Record<string, string>,
    })),
  );
  // Keys are the reader and the unfilled path, such as `olga /me/documentos`, which lets
  // `APAGADAS` name replies without knowing ids. They go in following the order of `LEITURAS`, and
  // the lists in `muda` have to follow that order too.
  async function ler() {
    const lidas: Record<string, string> = {};
    for (const { leitor, caminhos, telefone, ids } of leitores) {
      for (const caminho of caminhos) {
        // With team 7, `/teams/:equipa/jogos` becomes `/teams/7/jogos`; the name after the colon
        // is the key in `ids`.
        const { estado, corpo } = await telefone.pedir(
          'GET',
          caminho.replace(/:(\w+)/g, (_, que) => ids[que] ?? ''),
        );
        // The status is part of the text, so a reply that turns from 200 into a refusal counts as
        // changed whatever its body says.
        lidas[`${leitor} ${caminho}`] = `${estado} ${JSON.stringify(corpo)}`;
      }
    }
    return lidas;
  }

  // A second plan of the physiotherapist's, the only one here who can prescribe. Both end with the account, so the
  // older doesn't count as replaced by the newer.
  const item = { nome: 'Prancha', categoria: 'forca', series: 3, repeticoes: '10', execucao: null, minutos: 10 };
  // Sent in each case of the table, whoever `quem` is, so the reply isn't checked. It has to
  // precede the first reading, or the new plan itself would look like a change.
  await sai.pedir('POST', '/fisio/planos', {
    atleta_id: `self-${(await c.daAmostra('tomas')).id}`,
    titulo: 'Core',
    inicio: HOJE.slice(0, 10),
    itens: [{ ...item, intensidade: 'media' }],
  });

  const antes = await ler();
  // A path that fails before the deletion would fail the same way after it and pass as unchanged.
  // Comparing the failures with an empty list also prints which ones they are.
  expect(Object.entries(antes).filter(([, lida]) => !lida.startsWith('200'))).toEqual([]);
  await c.acao('contas', { pessoa: quem, faz: 'apagar' });
  const depois = await ler();
  // The name is searched with its JSON quotes, so `"nome":"X"` becomes `"nome":null`, while a
  // longer text that merely contains the name stays and counts as a difference.
  const semNome = (lida: string) => lida.replaceAll(JSON.stringify(nome), 'null');
  // The name may turn into null only in replies about teams, sessions and clubs. Anywhere else its
  // loss has to be listed in `muda`. The dot in the pattern stands for the slash that follows the
  // reader's name.
  const fica = (qual: string, lida: string) => (/ .(teams|sessoes|entidades)/.test(qual) ? semNome(lida) : lida);
  const mudou = Object.entries(antes).filter(([qual, lida]) => fica(qual, lida) !== depois[qual]);
  // Compares whole lists: a change that isn't listed fails, and so does a listed one that didn't
  // happen.
  expect(mudou.map(([qual]) => qual)).toEqual(muda);
  await c.servidor.parar();
});

test.each(['is deleted', 'leaves it'])(
  'a team ends when the last who had a role on it %s; athletes with accounts keep what they played and did',
  async (sai) => {
    const c = await cenario();
    const { db } = c.servidor;
    const [ana, sergio, alice] = [await c.daAmostra('ana'), await c.daAmostra('sergio'), await c.daAmostra('alice')];
    const tomas = await c.daAmostra('tomas');
    const dele = `self-${tomas.id}`;
    const ontem = addDays(HOJE, -1);
    // One athlete here has no account. The held session has both athletes present and the planned
    // one has nobody, so the end of the team can be checked for past and future apart. The note
    // has a wording that can be searched for later.
    await ana.push({
      atletas: [{ id: 'sem-conta', nome: 'Zé Sozinho' }],
      sessionInstances: [
        { id: 'feita', date: ontem, status: 'realizada', targetType: 'group', presencas: [dele, 'sem-conta'] },
        { id: 'por-fazer', date: addDays(HOJE, 3), status: 'planeada', targetType: 'group', presencas: [] },
      ],
      sessionInstanceItems: [{ id: 'i', instanceId: 'feita', done: 'sim', durationSec: 1800, notasExec: 'Distraído.' }],
    });
    const nova = { name: 'Sem clube', client_op_id: 'sem-clube' };
    const { id } = (await ana.pedir<{ team: { id: number } }>('POST', '/teams', nova)).corpo.team;
    for (const atleta_id of [dele, 'sem-conta']) await ana.pedir('POST', `/teams/${id}/members`, { atleta_id });
    const { codigo } =
      (await db.first<{ codigo: string }>('SELECT codigo FROM contas WHERE id = ?', [sergio.id])) ?? {};
    // The assistant is added by the code of his account, which the test takes from the database.
    await ana.pedir('POST', `/teams/${id}/staff`, { codigo });
    const jogo = { data: ontem, em_casa: true, adversario: 'Os Leões' };
    const doJogo = (await ana.pedir<{ jogo: { id: number } }>('POST', `/teams/${id}/jogos`, jogo)).corpo.jogo;
    const atletas = [dele, 'sem-conta'].map((atleta_id) => ({ atleta_id, estado: 'convocado' }));
    await ana.pedir('PUT', `/jogos/${doJogo.id}/convocatoria`, { atletas });
    await ana.pedir('POST', `/jogos/${doJogo.id}/minutos`, { minutos: [{ atleta_id: dele, minutos: 40 }] });

    const apagar = (quem: typeof ana) => alice.pedir('DELETE', `/admin/users/${quem.id}`);
    // Both replies become one string, read for the day of the session and the game, so one
    // comparison covers games and load.
    const doTomas = async () =>
      JSON.stringify([
        (await tomas.pedir('GET', '/me/jogos')).corpo,
        (await tomas.pedir('GET', `/atletas/${dele}/carga?dia=${ontem}`)).corpo,
      ]);
    // Read as the assistant, who still has a role after the coach's account is gone. It can't be
    // used once he has left too.
    const membros = async () =>
      (await sergio.pedir<{ team: { members: { atleta_id: string }[] } }>('GET', `/teams/${id}`)).corpo.team.members;
    const antes = await doTomas();
    // Without this, two replies that both lack the game would compare as equal.
    expect(antes).toContain('Os Leões');

    await apagar(ana);
    // One role is left, so the team goes on with both members. Sorting puts `self-…` before
    // `sem-conta`, since l comes before m.
    expect([await doTomas(), (await membros()).map((m) => m.atleta_id).sort()]).toEqual([antes, [dele, 'sem-conta']]);
    // What the deleted coach wrote about the session must be gone from the stored rows, even
    // though the athlete's load is unchanged.
    expect(JSON.stringify(await db.all('SELECT dados FROM linhas'))).not.toContain('Distraído.');
    const ligacoes = (await tomas.pedir<{ links: { id: number; coach_nome: string }[] }>('GET', '/me/coach-links'))
      .corpo;
    expect(ligacoes.links.map(({ coach_nome }) => coach_nome)).toEqual([expect.stringContaining('Sem clube')]);

    // Tomás was never in Ana's other team.
    expect(ligacoes.links[0]?.coach_nome).not.toContain('formação');

    // Tomás can still leave the team whose coach was deleted.
    await tomas.pedir('POST', `/coach-links/${ligacoes.links[0]?.id}/revoke`);
    expect((await membros()).map((m) => m.atleta_id)).toEqual(['sem-conta']);

    // A new baseline, taken after he left the team: the last step is compared with this state and
    // not with `antes`.
    const jogado = await doTomas();
    expect(jogado).toContain('Os Leões');
    if (sai === 'is deleted') await apagar(sergio);
    else {
      // The route wants the id of the row in `adjuntos`, not that of the account.
      const adjunto = await db.first<{ id: number }>('SELECT id FROM adjuntos WHERE equipa = ?', [id]);
      await sergio.pedir('DELETE', `/teams/${id}/staff/${adjunto?.id}`);
      // Leaving is followed by an explicit call that ends teams without staff; the other branch
      // relies on the deletion to do it.
      await acabarEquipas({ db, agora: new Date().toISOString(), tabelas: FAMILIAS.tabelas });
    }
    expect(await doTomas()).toBe(jogado);
    // Synced rows are marked with `apagada` and not necessarily removed, so only unmarked ones
    // count. The union lets one empty list cover the athlete without account, the planned session
    // and his call-up.
    const sozinhos = "SELECT id FROM linhas WHERE apagada = 0 AND id IN ('sem-conta', 'por-fazer')";
    expect(await db.all(`${sozinhos} UNION SELECT atleta FROM convocados WHERE atleta = 'sem-conta'`)).toEqual([]);
    await c.servidor.parar();
  },
);

test.each(['is blocked', 'is deleted', 'doesn’t know the child'])(
  'whoever passed for a guardian %s: the child and the real mother have all that was there',
  async (como) => {
    const c = await cenario();
    const [ines, helena, alice] = [await c.daAmostra('ines'), await c.daAmostra('helena'), await c.daAmostra('alice')];
    const dela = `self-${ines.id}`;
    await c.servidor.db.run(
      "INSERT INTO testes_escolares (atleta, disciplina, data, nota, nota_max) VALUES (?, 'História', '2026-01-09', 14, 20)",
      [dela],
    );
    // The guardian is a parameter, so the old and the new one are read through the same paths. The
    // lists for child and guardian share no path, so the path alone is enough as a key.
    const ler = async (mae: typeof helena) => {
      const lidas: Record<string, string> = {};
      for (const [quem, caminhos] of [
        [ines, DA_CRIANCA],
        [mae, [...DA_FAMILIA, '/escolar/:atleta']],
      ] as const) {
        for (const caminho of caminhos) {
          const { estado, corpo } = await quem.pedir('GET', caminho.replace(':atleta', dela));
          lidas[caminho] = `${estado} ${JSON.stringify(corpo)}`;
        }
      }
      return lidas;
    };
    const antes = await ler(helena);
    expect(Object.values(antes).filter((lida) => !lida.startsWith('200'))).toEqual([]);
    // Three ways for the first guardian to lose her place; what follows is the same for all of
    // them.
    if (como === 'is blocked') await alice.pedir('POST', `/admin/users/${helena.id}/block`);
    else if (como === 'is deleted') await c.acao('contas', { pessoa: 'helena', faz: 'apagar' });
    else await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'desconhecido' });

    // The order matters: the child names the new guardian's address, accepting that consent yields
    // a code, and the code lets the new account claim the child.
    const mae = await c.pessoa('mae', 'encarregado');
    await ines.pedir('POST', '/consents', { atleta_id: dela, guardian_email: 'mae@teste.test' });
    const { codigo } = await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'aceite' });
    await mae.pedir('POST', '/guardian/claim', { codigo });
    const depois = await ler(mae);
    // Lists the paths whose reply differs between the two guardians, so a failure names what got
    // lost on the way.
    expect(Object.keys(antes).filter((caminho) => antes[caminho] !== depois[caminho])).toEqual([]);
    await c.servidor.parar();
  },
);
