/*
 * Drives a running server with HTTP requests from several test accounts, and checks who may read
 * or change what belongs to a minor. One scenario is started for the whole suite, and accounts,
 * rows and links pile up in it from test to test. A test first makes its people, then moves
 * consents, links and proofs of profession from state to state, and asks again after a change.
 * What counts is thus the order of the steps: the same question gets a different answer before and
 * after a decision.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { escalaoFor } from '@/data/escaloes';
import type { Auth } from '@/data/tipos';
import { imagemDaAmostra } from '../amostra/imagem';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { FAMILIAS } from '../familias';
import { TODOS } from '../http/rota';

/**
 * The bytes of a sample image, used as the upload wherever a test needs a picture; the ranking
 * test expects it back as image/png.
 */
const IMAGEM = Buffer.from(imagemDaAmostra('emblema').base64, 'base64');

/**
 * Shared by the tests and never reset between them, so they use different account names and, in
 * the ranking, different levels.
 */
let c: Awaited<ReturnType<typeof cenario>>;
beforeAll(async () => {
  c = await cenario();
});
afterAll(() => c.servidor.parar());

test('without a session nothing answers but what signs somebody in, and what an address of its own opens', async () => {
  const ninguem = c.telefone();
  const abertas: string[] = [];
  // Goes through the server's own table of routes, so a new route is tested here without being
  // added by hand.
  for (const { metodo, caminho, quem } of FAMILIAS.rotas) {
    // Parameters become 1, so `/email/:chave` is asked as `/email/1`. A GET gets no body, because
    // fetch refuses one.
    const { estado } = await ninguem.pedir(metodo, caminho.replace(/:\w+/g, '1'), metodo === 'GET' ? undefined : {});
    // Only 401 counts as closed. An open route may still refuse the made-up input with another
    // status, and is noted as open all the same.
    if (estado !== 401) abertas.push(caminho);
    expect(estado === 401).toBe(quem !== TODOS);
  }
  // Paths are noted once per route, not once per address, and each of these two pages is expected
  // with two open routes.
  const paginas = ['/email/:chave', '/partilha/:token'].flatMap((pagina) => [pagina, pagina]);
  const entradas = ['/auth/google', '/clipes', '/login', '/login/2fa', '/register'];
  expect(abertas.sort()).toEqual([...entradas, ...paginas].sort());
});

test("a child's data are read by the family, and by coaches and physiotherapists whom they accepted", async () => {
  const crianca = await c.pessoa('crianca', 'atleta');
  const id = `self-${crianca.id}`;
  // Born on 1 January, the child is 11 on whatever day of the year the test runs.
  const nascida = `${new Date().getFullYear() - 11}-01-01`;
  // The order matters: `podem` gives the names in the order of these keys, and the expected lists
  // follow it.
  const quem = {
    crianca,
    mae: await c.pessoa('mae', 'encarregado'),
    outraMae: await c.pessoa('outra', 'encarregado'),
    treinador: await c.pessoa('treinador', 'treinador_gr'),
    treinadorPendente: await c.pessoa('pendente', 'treinador_gr'),
    fisio: await c.pessoa('fisio', 'fisio'),
    outroFisio: await c.pessoa('outrofisio', 'fisio'),
    administrativo: await c.pessoa('secretaria', 'administrativo'),
  } satisfies Record<string, TelefoneDeTeste>;
  // Asks for the child's data as each of these people, and gives the names of those who may read
  // them.
  const podem = async () => {
    const leem: string[] = [];
    for (const [nome, telefone] of Object.entries(quem)) {
      // A physiotherapist may not read how the child trains.
      const listas = nome === 'fisio' ? ['estado-clinico'] : ['estado-clinico', 'proactive-workouts'];
      const respostas = listas.map((o) => telefone.pedir('GET', `/atletas/${id}/${o}`));
      // There is no photo: whoever may look for one gets an empty answer.
      const foto = (await telefone.pedir('GET', `/athlete/${id}/photo`)).estado === 204;
      // Photo and lists must agree for one person. If the photo is allowed and a list refused, the
      // set holds true and false, its size is 2, and the test fails.
      const estados = new Set([foto, ...(await Promise.all(respostas)).map((r) => r.estado === 200)]);
      expect(estados.size).toBe(1);
      if (estados.has(true)) leem.push(nome);
    }
    return leem;
  };

  const linha = { id, nome: 'C', dataNascimento: nascida, user_id: crianca.id };
  await crianca.pedir('POST', '/consents', { atleta_id: id, guardian_email: 'mae@teste.test' });
  const aceitar = { atleta: String(crianca.id), genero: 'dados', estado: 'aceite' };
  const { codigo } = await c.acao<{ codigo: string }>('consentimentos', aceitar);
  await crianca.push({ atletas: [linha] });
  // The yes alone links nobody: until the code is claimed, the mother reads nothing either.
  expect(await podem()).toEqual(['crianca']);

  // Sent in lower case, to show that the case of the code doesn't matter. The other guardian then
  // tries the same code and gets 422, which keeps her out of the later lists.
  expect((await quem.mae.pedir('POST', '/guardian/claim', { codigo: codigo.toLowerCase() })).estado).toBe(200);
  expect((await quem.outraMae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(422);
  // Sets the state of a link directly, without a request from the coach or an answer from the
  // family.
  const ligar = (telefone: TelefoneDeTeste, estado: string) =>
    c.acao('ligacoes', { treinador: String(telefone.id), atleta: String(crianca.id), estado });
  await ligar(quem.treinador, 'aceite');
  await ligar(quem.treinadorPendente, 'pendente');
  // Both physiotherapists are invited by the mother, after the unlinked guardian was refused for
  // each. Just one of them accepts below, so the other shows that an unanswered invitation opens
  // nothing.
  for (const fisio of [quem.fisio, quem.outroFisio]) {
    const { coach_code } = (await fisio.pedir('GET', '/coach/code')).corpo;
    expect((await quem.outraMae.pedir('POST', '/guardian/fisios', { atleta_id: id, codigo: coach_code })).estado).toBe(
      403,
    );
    await quem.mae.pedir('POST', '/guardian/fisios', { atleta_id: id, codigo: coach_code });
  }
  const { links } = (await quem.fisio.pedir<{ links: { id: number }[] }>('GET', '/fisio/vinculos')).corpo;
  const aceitarPedido = async () => (await quem.fisio.pedir('POST', `/fisio/vinculos/${links[0]?.id}/accept`)).estado;
  // The invitation exists, but the profession isn't proven yet. The same request passes with 204
  // once the document is approved.
  expect(await aceitarPedido()).toBe(403);
  await c.acao('verificacoes', { pessoa: String(quem.fisio.id), estado: 'aprovada' });
  expect(await aceitarPedido()).toBe(204);
  expect(await podem()).toEqual(['crianca', 'mae', 'treinador', 'fisio']);

  // Closes the coach's access through the proof of profession alone; the accepted link isn't
  // touched here.
  await c.acao('verificacoes', { pessoa: String(quem.treinador.id), estado: 'rejeitada' });
  expect(await podem()).toEqual(['crianca', 'mae', 'fisio']);
  // The guardian's no shuts out the mother and the physiotherapist too, while the child keeps
  // reading their own data.
  await c.acao('consentimentos', { ...aceitar, estado: 'recusado' });
  expect(await podem()).toEqual(['crianca']);
});

test('a child’s name leaves the lists of teams, trainings and links when the guardian or the coach’s access closes', async () => {
  const menor = await c.pessoa('gui', 'atleta');
  const id = `self-${menor.id}`;
  const dataNascimento = `${new Date().getFullYear() - 12}-01-01`;
  await menor.pedir('POST', '/consents', { atleta_id: id, guardian_email: 'pai@teste.test' });
  const decidir = (estado: string) => c.acao('consentimentos', { atleta: String(menor.id), genero: 'dados', estado });
  await decidir('aceite');
  await menor.push({ atletas: [{ id, nome: 'Guilherme', dataNascimento, user_id: menor.id }] });
  const treinador = await c.pessoa('paulo', 'treinador_gr');
  const adjunto = await c.pessoa('porverificar', 'treinador');
  await c.acao('ligacoes', { treinador: String(treinador.id), atleta: String(menor.id), estado: 'aceite' });
  const equipa = (await treinador.pedir<{ team: { id: number } }>('POST', '/teams', { name: 'GR', client_op_id: 'e' }))
    .corpo.team.id;
  await treinador.pedir('POST', `/teams/${equipa}/members`, { atleta_id: id });
  // Gives the team a training, so that the child has a place in the lists of assignments as well.
  await treinador.pedir('POST', `/teams/${equipa}/assign`, { title: 'Sábado', client_op_id: 't' });
  await treinador.pedir('POST', `/teams/${equipa}/staff`, {
    codigo: (await adjunto.pedir('GET', '/coach/code')).corpo.coach_code,
  });

  // Counts in how many of the four lists the child's name appears. The pattern minds case, so it
  // needs both the pushed name and the one with which the account was made.
  const ondeEsta = async (quem: TelefoneDeTeste) => {
    const listas = ['/coach-links', '/coach/assignments', `/teams/${equipa}`, `/teams/${equipa}/assignments`];
    const respostas = await Promise.all(listas.map((lista) => quem.pedir('GET', lista)));
    return respostas.filter((r) => /Guilherme|gui/.test(JSON.stringify(r.corpo))).length;
  };
  // The assistant is already on the staff, but sees no name before the profession is proven.
  expect([await ondeEsta(treinador), await ondeEsta(adjunto)]).toEqual([4, 0]);
  await c.acao('verificacoes', { pessoa: String(adjunto.id), estado: 'aprovada' });
  // Approval opens two of the four lists: the assistant has a place in the team, but no link to
  // the child.
  expect(await ondeEsta(adjunto)).toBe(2);
  await decidir('recusado');
  // Nobody was taken out of the team or unlinked; the guardian's no is enough to empty the lists
  // for both.
  expect([await ondeEsta(treinador), await ondeEsta(adjunto)]).toEqual([0, 0]);
});

test('no picture, club or request to a coach of a child is taken before the guardian agrees', async () => {
  const menor = await c.pessoa('bia', 'atleta');
  const treinador = await c.pessoa('nuno', 'treinador_gr');
  const { coach_code } = (await treinador.pedir('GET', '/coach/code')).corpo;
  // Builds a new form for each upload, since the two routes take the picture under different field
  // names.
  const com = (campo: string) => {
    const formulario = new FormData();
    formulario.append(campo, new File([IMAGEM], 'x.png', { type: 'image/png' }));
    return formulario;
  };
  // Tries the five changes one after another and gives, in that order, whether each was taken.
  const tentar = async () => {
    const respostas = [
      await menor.pedir('POST', '/athlete/photo', com('photo')),
      await menor.pedir('POST', '/athlete/emblema', com('emblema')),
      await menor.pedir('PATCH', '/athlete/profile', { clube: 'União' }),
      await menor.pedir('PATCH', '/me', { clube: 'União' }),
      await menor.pedir('POST', '/coach-links', { coach_code }),
    ];
    return respostas.map((r) => r.estado < 300);
  };
  const id = `self-${menor.id}`;
  const atletas = [{ id, nome: 'B', dataNascimento: `${new Date().getFullYear() - 9}-01-01`, user_id: menor.id }];

  const nada = [false, false, false, false, false];
  // The server has no birth date yet, and an unknown age is refused like that of a child. With the
  // row of a nine-year-old, pushed below, the answers stay the same.
  expect(await tentar()).toEqual(nada);
  expect((await menor.push({ resultados: [] })).pending).toBe(true);
  await menor.push({ atletas });
  expect(await tentar()).toEqual(nada);
  // Removing the club and hiding things needs no guardian, so this passes while the changes above
  // are still refused.
  const esconder = { clube: null, clube_publico: false, foto_publica: false };
  expect((await menor.pedir('PATCH', '/athlete/profile', esconder)).estado).toBe(204);

  await menor.pedir('POST', '/consents', { atleta_id: id, guardian_email: 'mae@teste.test' });
  await c.acao('consentimentos', { atleta: String(menor.id), genero: 'dados', estado: 'aceite' });
  await menor.push({ atletas });
  expect(await tentar()).toEqual([true, true, true, true, true]);
});

test('the ranking shows of a minor no more than the guardian allows', async () => {
  const menor = await c.pessoa('joana', 'atleta');
  // The ranking is expected to shorten this name to "Joana P.", the first name and the initial of
  // the last, and not to show the "J" of the pushed row.
  await menor.pedir('PATCH', '/me', { nome: 'Joana Maria Pinto' });
  const id = `self-${menor.id}`;
  const nascida = `${new Date().getFullYear() - 11}-01-01`;
  await menor.pedir('POST', '/consents', { atleta_id: id, guardian_email: 'pai@teste.test' });
  await menor.pedir('POST', '/consents/ranking', { atleta_id: id, guardian_email: 'pai@teste.test' });
  // Two consents are decided apart here: `dados` for keeping the data, and `ranking` for what the
  // ranking may show.
  const decidir = (genero: string, estado: string) =>
    c.acao('consentimentos', { atleta: String(menor.id), genero, estado });
  await decidir('dados', 'aceite');
  // The pushed `escalao` is free text that others could read, so the ranking must show the one
  // worked out from the birth date instead. Of the points 7, 9 and 3, the best in descending order
  // is 9, out of 3 attempts.
  await menor.push({
    atletas: [{ id, nome: 'J', dataNascimento: nascida, escalao: 'Compra em http://…', user_id: menor.id }],
    resultados: [7, 9, 3].map((pontos) => ({
      id: `j${pontos}`,
      atletaId: id,
      drill: 'simon',
      levelId: 'novo',
      pontos,
    })),
  });
  const foto = new FormData();
  foto.append('photo', new File([IMAGEM], 'eu.png', { type: 'image/png' }));
  await menor.pedir('POST', '/athlete/photo', foto);
  // With the yes to `dados` alone the picture can't be made public; that takes the yes to
  // `ranking`.
  expect((await menor.pedir('PATCH', '/athlete/profile', { foto_publica: true })).estado).toBe(403);

  await decidir('ranking', 'aceite');
  expect((await menor.pedir('PATCH', '/athlete/profile', { foto_publica: true })).estado).toBe(204);
  const ranking = async () =>
    (await menor.pedir<{ rows: { foto_ref?: string }[] }>('GET', '/ranking/global?drill=simon&levelId=novo&order=DESC'))
      .corpo;
  const { rows } = await ranking();
  expect(rows).toMatchObject([{ nome_publico: 'Joana P.', escalao: escalaoFor(nascida), best: 9, tentativas: 3 }]);
  // Keeps using the reference from the first answer, so the last call shows that an address
  // already handed out stops working after the guardian's no.
  const ver = () =>
    fetch(`${c.servidor.api('x.orvel')}/r/${rows[0]?.foto_ref}/photo`, {
      headers: { Authorization: `Bearer ${menor.token}` },
    });
  expect((await ver()).headers.get('content-type')).toBe('image/png');

  await decidir('ranking', 'recusado');
  // Without the yes to `ranking` the row loses its picture reference; without the yes to `dados`,
  // below, the row itself goes.
  expect((await ranking()).rows[0]).not.toHaveProperty('foto_ref');
  expect((await ver()).status).toBe(404);
  await decidir('dados', 'recusado');
  expect((await ranking()).rows).toEqual([]);
});

test('whoever came with Google stands in the ranking under the name in their profile, not that of their address', async () => {
  const ela = c.telefone();
  const entrada = { id_token: 'google:matildesequeira2009@teste.test', perfil: 'atleta' };
  const { token, user } = (await ela.pedir<Auth>('POST', '/auth/google', entrada)).corpo;
  // This phone starts without a session, so the token from the sign-in has to be put in by hand
  // before it can push.
  ela.token = token;
  const id = `self-${user.id}`;
  const dataNascimento = `${new Date().getFullYear() - 17}-01-01`;
  // The second is what she corrects it to.
  for (const nome of ['matildesequeira2009', 'Matilde Sequeira'])
    await ela.push({ atletas: [{ id, nome, dataNascimento, user_id: user.id }] });
  // Another level than in the test before, so that no row of that one can appear in this ranking.
  await ela.push({ resultados: [{ id: 'm', atletaId: id, drill: 'simon', levelId: 'medio', pontos: 7 }] });
  const ranking = '/ranking/global?drill=simon&levelId=medio&order=DESC';
  expect((await ela.pedir('GET', ranking)).corpo).toMatchObject({ rows: [{ nome_publico: 'Matilde S.' }] });
});
