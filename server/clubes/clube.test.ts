/*
 * Drives the club routes over HTTP, from registration and proof to staff roles, teams and
 * athletes. The helpers sign in a phone as a sample person and send requests; decisions on proofs,
 * confirmations and deleted accounts go through `c.acao`, and direct SQL sets up states or reads
 * what was stored. The expectations lean on the roles in the club sample: in the house club jorge
 * is director, henrique coordinator, sonia office and filipa physiotherapist, while henrique also
 * coordinates União do Vale, which amelia directs. A change to that sample changes the results
 * here.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { DadosDaEntidade, MinhasEntidades } from '@/data/api';
import { addDays } from '@/data/dias';
import type { Auth } from '@/data/tipos';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { pessoa } from '../dev/pessoa';
import { diaLocal } from '../nucleo/diaLocal';
import { CLUBE_DA_CASA } from './amostra';
import { atletasDoClube, clubesDoAtleta } from './atletasDoClube';
import { DIRIGIR_CLUBE, GERIR_CLUBE, PROVAR_CLUBE, SECRETARIA, VER_CLUBE, VER_EQUIPAS_DO_CLUBE } from './direitos';

let c: Awaited<ReturnType<typeof cenario>>;
// The tests delete accounts, remove roles and unlink teams, so each starts a server of its own:
// jorge's account is deleted in one test and names staff in the next.
beforeEach(async () => {
  c = await cenario();
});
afterEach(() => c.servidor.parar());

const como = (quem: string) => c.daAmostra(quem, 'brenn');
/**
 * An unknown name gives 0 and no error, so a misspelt one only shows in a later expectation. The
 * table name goes into the SQL unescaped and has to be a literal of the test.
 */
const idDe = async (tabela: string, nome: string) =>
  (await c.servidor.db.first<{ id: number }>(`SELECT id FROM ${tabela} WHERE nome = ?`, [nome]))?.id ?? 0;
const codigoDe = async (quem: string) => (await pessoa(c.servidor.db, quem)).codigo;
const minhas = async (quem: TelefoneDeTeste) => (await quem.pedir<MinhasEntidades>('GET', '/entidades')).corpo;
const pagina = async (quem: TelefoneDeTeste, id: number) =>
  (await quem.pedir<DadosDaEntidade>('GET', `/entidades/${id}`)).corpo;
/**
 * The given fields come last, so they replace the default type and name.
 */
const registar = (quem: TelefoneDeTeste, campos: object = {}) =>
  quem.pedir<DadosDaEntidade>('POST', '/entidades', { tipo: 'clube', nome: 'Novo FC', ...campos });
/**
 * The file is called `ata.pdf` whatever its `type`, so a refusal of another type can't come from
 * the name. `conteudo` tells one upload from the next.
 */
function provar(quem: TelefoneDeTeste, id: number, conteudo = 'ata', type = 'application/pdf') {
  const formulario = new FormData();
  formulario.append('documento', new File([conteudo], 'ata.pdf', { type }));
  return quem.pedir<DadosDaEntidade>('POST', `/entidades/${id}/validacao`, formulario);
}

test('who may do what in a club, and how little before it is validated', async () => {
  const { db } = c.servidor;
  const casa = await idDe('clubes', CLUBE_DA_CASA);
  const direitos = { VER_CLUBE, PROVAR_CLUBE, GERIR_CLUBE, DIRIGIR_CLUBE, VER_EQUIPAS_DO_CLUBE, SECRETARIA };
  const pessoas = ['jorge', 'henrique', 'sonia', 'filipa', 'alice', 'amelia', 'otavio', 'ana', 'helena'];
  // Gives, for each right, the people who hold it in the order of `pessoas`. A right that nobody
  // holds is left out, so comparing with `sempre` also proves that the other four are closed to
  // all nine.
  const quemPode = async () => {
    const podem: Record<string, string> = {};
    for (const [nome, direito] of Object.entries(direitos)) {
      const sim: string[] = [];
      for (const quem of pessoas) if (await direito.podeEm({ db, conta: await pessoa(db, quem) }, casa)) sim.push(quem);
      if (sim.length) podem[nome] = sim.join(' ');
    }
    return podem;
  };
  // The two rights that hold before validation. alice has no role in the club and gets in as
  // administrator, but sending the proof is for the director alone, so she is missing there.
  // amelia and otavio have roles only in the other club and appear nowhere.
  const sempre = { VER_CLUBE: 'jorge henrique alice', PROVAR_CLUBE: 'jorge' };
  expect(await quemPode()).toEqual({
    ...sempre,
    GERIR_CLUBE: 'jorge henrique alice',
    DIRIGIR_CLUBE: 'jorge alice',
    VER_EQUIPAS_DO_CLUBE: 'jorge henrique sonia alice',
    SECRETARIA: 'jorge sonia alice',
  });
  // Only `validacao` changes and the role rows stay, so what is lost below is lost through the
  // club's state and not through the people.
  await db.run("UPDATE clubes SET validacao = 'pendente' WHERE id = ?", [casa]);
  expect(await quemPode()).toEqual(sempre);
});

test('a club is registered once, by a director or coach with a confirmed address, and takes over nothing', async () => {
  const casa = await idDe('clubes', CLUBE_DA_CASA);
  for (const quem of ['jorge', 'sonia', 'filipa', 'helena', 'tomas']) {
    const telefone = await como(quem);
    // What the page offers and what the route accepts have to agree, so both are compared for the
    // same phone.
    expect([(await minhas(telefone)).pode.registar_clube, (await registar(telefone)).estado]).toEqual([false, 403]);
  }
  const nova = await c.pessoa('nova', 'treinador');
  // An unconfirmed address doesn't take the right away: `registar_clube` is true, and the attempt
  // ends in 422 and not in 403.
  expect(await minhas(nova)).toMatchObject({ email_confirmado: false, pode: { registar_clube: true } });
  expect((await registar(nova)).estado).toBe(422);
  await c.acao('confirmacoes', { pessoa: String(nova.id) });
  // The second and third are the house club's NIF, written plainly and then with prefix and
  // spaces; neither way of writing it gets through.
  for (const campos of [{ nome: ' A ' }, { nif: '500000001' }, { nif: 'PT 500 000 001' }, { email: 'geral' }]) {
    expect((await registar(nova, campos)).estado).toBe(422);
  }

  // A name alone claims nothing. Using that of the house club makes a separate club with another
  // id, and its new director still gets 403 on the real one. Having registered one, the same
  // account can't register a second.
  const { corpo } = await registar(nova, { nome: CLUBE_DA_CASA, nif: null });
  expect(corpo).toMatchObject({ papel: 'dirigente', membros: [], entidade: { validacao: { estado: 'por_validar' } } });
  expect(corpo.entidade.id).not.toBe(casa);
  expect((await nova.pedir('GET', `/entidades/${casa}`)).estado).toBe(403);
  expect((await registar(nova)).estado).toBe(403);

  // A coordinator may have a club of their own, which their page then opens with.
  const henrique = await como('henrique');
  // This name sorts last of the three, so its first place in the list comes from the role of
  // director and not from the alphabet.
  await registar(henrique, { nome: 'Zambujal' });
  expect((await minhas(henrique)).geridas.map(({ nome, papel }) => `${nome}: ${papel}`)).toEqual([
    'Zambujal: dirigente',
    `${CLUBE_DA_CASA}: coordenador`,
    'União do Vale: coordenador',
  ]);
  // Office staff don't manage the club, so the role is listed under `papeis` and `geridas` stays
  // empty.
  expect(await minhas(await como('sonia'))).toMatchObject({ geridas: [], papeis: [{ papel: 'administrativo' }] });
});

test('an account made by Google sign-in needs no confirmation', async () => {
  const novo = c.telefone();
  const entrada = { id_token: 'google:novo@teste.test', perfil: 'treinador' };
  // The phone needs this token for its next request. Registering then succeeds at once, where the
  // unconfirmed account of the test above got 422.
  novo.token = (await novo.pedir<Auth>('POST', '/auth/google', entrada)).corpo.token;
  expect((await registar(novo)).estado).toBe(200);
});

test('a club takes no team and no staff until its proof is accepted; each decision deletes the proof and is mailed', async () => {
  const rui = await como('rui');
  const { id } = (await registar(rui)).corpo.entidade;
  const documento = () => fetch(`http://127.0.0.1:${c.servidor.porta}/_dev/clubes/${id}/documento`);
  const decidir = (estado: string, motivo?: string) => c.acao(`clubes/${id}/validacao`, { estado, motivo });
  // Tries three things that need a validated club: finding it in the coaches' choice, attaching a
  // team, and naming a physiotherapist. For the team the stored row counts, not the answer to the
  // request. `op` differs between the two calls, so each sends its own `client_op_id`.
  const aberto = async (op: string) => {
    const { clubes } = (await rui.pedir<{ clubes: { id: number }[] }>('GET', '/clubes')).corpo;
    await rui.pedir('POST', '/teams', { name: op, clube_id: id, client_op_id: op });
    const naEquipa = await c.servidor.db.first('SELECT 1 FROM equipas WHERE clube = ?', [id]);
    const nomear = await rui.pedir('POST', `/entidades/${id}/fisios`, { codigo: await codigoDe('filipa') });
    return [clubes.some((clube) => clube.id === id), !!naEquipa, nomear.estado];
  };

  // Without a document there is nothing to decide on, so even an acceptance fails.
  await expect(decidir('validada')).rejects.toThrow('nenhum documento');
  // alice may decide on a proof but not send one, since `PROVAR_CLUBE` leaves administrators out.
  expect((await provar(await como('alice'), id)).estado).toBe(403);
  expect((await provar(rui, id, '<p>', 'text/html')).estado).toBe(422);
  // A second upload before the decision replaces the first, so only the later content can be read.
  await provar(rui, id, 'primeira');
  await provar(rui, id, 'segunda');
  expect(await (await documento()).text()).toBe('segunda');
  // A reason of blanks counts as none. The failed decision must leave the proof in place for the
  // real one that follows.
  await expect(decidir('recusada', ' ')).rejects.toThrow('motivo');
  await decidir('recusada', 'Ilegível');
  // A refusal gives the club 30 days from the local day, not the UTC day, to send another proof.
  const prazo = addDays(diaLocal(new Date().toISOString()), 30);
  expect((await pagina(rui, id)).entidade.validacao).toEqual({ estado: 'recusada', motivo: 'Ilegível', prazo });
  expect((await documento()).status).toBe(404);

  // A new proof puts the club back to waiting and clears both the reason and the deadline of the
  // refusal.
  expect((await provar(rui, id)).corpo.entidade.validacao).toEqual({ estado: 'pendente', motivo: null, prazo: null });
  expect(await aberto('antes')).toEqual([false, false, 403]);
  await decidir('validada');
  expect(await aberto('depois')).toEqual([true, true, 204]);
  // Acceptance deletes the document as well, and a validated club takes no further proof.
  expect([(await documento()).status, (await provar(rui, id)).estado]).toEqual([404, 422]);
  // Just two messages, in the order of the decisions: neither the failed decisions nor the uploads
  // sent one.
  expect(await c.servidor.db.all('SELECT texto FROM emails WHERE para = ? ORDER BY id', [emailDe('rui')])).toEqual([
    { texto: expect.stringContaining('Ilegível') },
    { texto: expect.stringContaining('está validado') },
  ]);
});

test('a proved club takes over the teams for which coaches had proposed it, also from a phone without network', async () => {
  const [graca, alice] = [await como('graca'), await como('alice')];
  const treinadores = await Promise.all(['ana', 'rui'].map(como));
  const equipas: { id: number; antigo: number }[] = [];
  // The two proposals differ only in capitals, so the takeover has to ignore case. Each team gets
  // one athlete, which the fee further down counts on.
  for (const [i, quem] of treinadores.entries()) {
    const clube = { nome: ['Novo FC', 'novo fc'][i], tipo: 'clube' };
    const proposto = await quem.pedir<{ clube: { id: number } }>('POST', '/clubes', clube);
    const antigo = proposto.corpo.clube.id;
    const nova = { name: 'Novos', clube_id: antigo, client_op_id: 'novos' };
    const { id } = (await quem.pedir<{ team: { id: number } }>('POST', '/teams', nova)).corpo.team;
    await quem.push({ atletas: [{ id: `de-${quem.id}`, nome: 'Zeca' }] });
    await quem.pedir('POST', `/teams/${id}/members`, { atleta_id: `de-${quem.id}` });
    equipas.push({ id, antigo });
  }
  // For each coach, the names in the choice that begin with `novo fc` in either case, so a
  // leftover proposal would show up beside the validated club.
  const aEscolha = async () => {
    const listas = treinadores.map((quem) => quem.pedir<{ clubes: { id: number; nome: string }[] }>('GET', '/clubes'));
    const nomes = (await Promise.all(listas)).map(({ corpo }) => corpo.clubes.map(({ nome }) => nome));
    return nomes.map((de) => de.filter((nome) => nome.toLowerCase().startsWith('novo fc')));
  };

  await c.acao('confirmacoes', { pessoa: 'graca' });
  // The proposals named no town and this club does, which doesn't keep it from taking them over.
  const { id } = (await registar(graca, { localidade: 'Vale' })).corpo.entidade;
  await provar(graca, id);
  await c.acao(`clubes/${id}/validacao`, { estado: 'validada' });
  expect(await aEscolha()).toEqual([['Novo FC'], ['Novo FC']]);

  // Her phone was without network, and still knows the club that she had proposed.
  const [daAna] = equipas;
  // The old id has to lead to the validated club: the request still sends `antigo`, and the row
  // below must hold `id`.
  await treinadores[0]?.pedir('PATCH', `/teams/${daAna?.id}`, { name: 'Benjamins', clube_id: daAna?.antigo });
  const naEquipa = 'SELECT nome, clube FROM equipas WHERE id IN (?, ?) ORDER BY nome';
  expect(
    await c.servidor.db.all(
      naEquipa,
      equipas.map((equipa) => equipa.id),
    ),
  ).toEqual([
    { nome: 'Benjamins', clube: id },
    { nome: 'Novos', clube: id },
  ]);
  // One single payment for each of the two athletes makes 2, so both teams' athletes now count as
  // the club's.
  const quota = { nome: 'Seguro', valor_centimos: 900, periodicidade: 'unica', dia_vencimento: 8 };
  expect((await graca.pedir('POST', `/entidades/${id}/quotas`, quota)).corpo).toMatchObject({ geradas: 2 });

  // A club of another town is another club, and its coaches have to find it.
  const criar = async (localidade: string | null) =>
    (await alice.pedir('POST', '/admin/clubes', { nome: 'Novo FC', tipo: 'clube', localidade })).estado;
  // With the club of Vale validated, the same name is refused without a town and with `vale` in
  // small letters; only another town makes it a new club. From then on the choice shows the town
  // behind the name, to tell the two apart.
  expect([await criar(null), await criar('vale'), await criar('Serra')]).toEqual([422, 422, 204]);
  expect((await aEscolha())[0]).toEqual(['Novo FC (Serra)', 'Novo FC (Vale)']);
  // A club that names no town can't be both of these, so it takes neither over.
  const [, rui] = treinadores as [TelefoneDeTeste, TelefoneDeTeste];
  const semTerra = (await registar(rui)).corpo.entidade.id;
  await provar(rui, semTerra);
  await c.acao(`clubes/${semTerra}/validacao`, { estado: 'validada' });
  expect((await aEscolha())[0]).toEqual(['Novo FC', 'Novo FC (Serra)', 'Novo FC (Vale)']);
});

test('a tax number is taken by who proves to be that club, not by who typed it first', async () => {
  const [rui, ana, henrique] = [await como('rui'), await como('ana'), await como('henrique')];
  const doRui = (await registar(rui, { nif: '502' })).corpo.entidade.id;
  await provar(rui, doRui);
  // While rui's proof awaits its decision, the number is closed to others. The refusal below opens
  // it again, although his club still exists.
  expect((await registar(ana, { nif: '502' })).estado).toBe(422);
  await c.acao(`clubes/${doRui}/validacao`, { estado: 'recusada', motivo: 'De outro clube' });
  const daAna = (await registar(ana, { nif: '502' })).corpo.entidade.id;
  await provar(ana, daAna);
  // The roles are now reversed: ana's proof is waiting, so rui can't send his again. Once hers is
  // accepted, the number is closed to him and to newcomers alike.
  expect((await provar(rui, doRui)).estado).toBe(422);
  await c.acao(`clubes/${daAna}/validacao`, { estado: 'validada' });
  expect([(await provar(rui, doRui)).estado, (await registar(henrique, { nif: '502' })).estado]).toEqual([422, 422]);
});

test('a club that was never validated goes with its director, and frees its NIF; a validated one stays', async () => {
  const rui = await como('rui');
  await provar(rui, (await registar(rui, { nif: '501' })).corpo.entidade.id);
  // rui directs a club whose proof is still waiting, jorge a validated one. Only the first may
  // disappear with the account, along with its proof.
  for (const quem of ['rui', 'jorge']) await c.acao('contas', { pessoa: quem, faz: 'apagar' });
  expect(await c.servidor.db.all('SELECT 1 FROM provas_de_clube')).toEqual([]);
  expect((await registar(await como('ana'), { nif: '501' })).estado).toBe(200);
  const { entidade } = await pagina(await como('henrique'), await idDe('clubes', CLUBE_DA_CASA));
  // The house club still opens for its coordinator and keeps a director entry, whose name is now
  // null.
  expect(entidade.dirigente).toEqual({ nome: null });
});

test('each role takes the code of its kind of account, from those who may give it', async () => {
  const casa = await idDe('clubes', CLUBE_DA_CASA);
  // Who names, for which list, whose code, and the expected status. 403 means that the caller may
  // not fill that list in this club, 422 that the code doesn't fit the role or is the caller's
  // own. The repeated first case shows that naming somebody twice does no harm.
  const casos = [
    ['jorge', 'coordenadores', 'rui', 204],
    ['jorge', 'coordenadores', 'rui', 204],
    ['jorge', 'coordenadores', 'otavio', 422],
    ['jorge', 'fisios', 'ana', 422],
    ['jorge', 'administrativos', 'helena', 422],
    ['alice', 'coordenadores', 'carla', 204],
    ['henrique', 'coordenadores', 'ana', 403],
    ['henrique', 'administrativos', 'otavio', 403],
    ['sonia', 'administrativos', 'sonia', 422],
    ['sonia', 'administrativos', 'ana', 204],
    ['jorge', 'administrativos', 'otavio', 204],
    ['sonia', 'fisios', 'filipa', 403],
    ['amelia', 'fisios', 'filipa', 403],
  ] as const;
  for (const [quem, lista, nomeado, esperado] of casos) {
    // Codes are sent in small letters, so the route has to accept them in either case.
    const codigo = (await codigoDe(nomeado)).toLowerCase();
    const { estado } = await (await como(quem)).pedir('POST', `/entidades/${casa}/${lista}`, { codigo });
    // The case is part of both sides, so that a failure says which one it was.
    expect([quem, lista, nomeado, estado]).toEqual([quem, lista, nomeado, esperado]);
  }
  const jorge = await como('jorge');
  const { membros = [] } = await pagina(jorge, casa);
  // The list leaves out the director, so the first three are henrique, sonia and filipa from the
  // sample. The others follow in the order of naming, and rui, named twice, is there once.
  expect(membros.slice(3).map(({ papel, email }) => `${papel} ${email?.split('@')[0]}`)).toEqual([
    'coordenador rui',
    'coordenador carla',
    'administrativo ana',
    'administrativo otavio',
  ]);

  // filipa holds this role already, so the right code changes nothing and only the counting of
  // attempts is tested. The same code that gave 204 is refused after one more wrong one.
  const tentar = (codigo: string) => jorge.pedir('POST', `/entidades/${casa}/fisios`, { codigo });
  const certo = await codigoDe('filipa');
  await tentar('0001');
  expect((await tentar(certo)).estado).toBe(204);
  await tentar('0002');
  expect((await tentar(certo)).corpo.message, 'a right code wipes out no wrong one').toContain('Demasiadas tentativas');
});

test('a role is removed only in its own club, by those who may give it, and its access ends at once', async () => {
  const [casa, vale] = [await idDe('clubes', CLUBE_DA_CASA), await idDe('clubes', 'União do Vale')];
  const [jorge, henrique, amelia] = [await como('jorge'), await como('henrique'), await como('amelia')];
  // The membership is looked up in the house club whichever club the address names, so a caller
  // can try to remove it through the wrong club.
  const retirar = async (quem: TelefoneDeTeste, clube: number, papel: string) => {
    const daCasa = 'SELECT id FROM papeis WHERE clube = ? AND papel = ?';
    const membro = await c.servidor.db.first<{ id: number }>(daCasa, [casa, papel]);
    return (await quem.pedir('DELETE', `/entidades/${clube}/membros/${membro?.id}`)).estado;
  };
  const equipa = await idDe('equipas', 'Juvenis femininos');
  const acessos = async () => {
    const enderecos = [`/entidades/${casa}`, `/teams/${equipa}`, `/entidades/${vale}`];
    return (await Promise.all(enderecos.map((endereco) => henrique.pedir('GET', endereco)))).map((r) => r.estado);
  };
  // amelia has no right in the house club, hence 403. In her own club she has the right, but the
  // membership isn't of that club, hence 404. The director's role can't be removed this way even
  // by the director.
  expect(await retirar(amelia, casa, 'fisio')).toBe(403);
  expect(await retirar(amelia, vale, 'fisio')).toBe(404);
  expect(await retirar(jorge, casa, 'dirigente')).toBe(404);
  for (const papel of ['coordenador', 'administrativo']) expect(await retirar(henrique, casa, papel)).toBe(403);
  for (const papel of ['coordenador', 'fisio']) expect(await retirar(await como('sonia'), casa, papel)).toBe(403);
  expect(await retirar(henrique, casa, 'fisio')).toBe(204);
  expect(await acessos()).toEqual([200, 200, 200]);
  expect(await retirar(jorge, casa, 'coordenador')).toBe(204);
  // henrique's phone keeps its session, so the roles are read anew on each request. União do Vale
  // stays open, because a role counts for one club only.
  expect(await acessos()).toEqual([403, 403, 200]);
});

test('a club’s direction and office let a team go, and change nothing else of it', async () => {
  const { db } = c.servidor;
  const [casa, equipa] = [await idDe('clubes', CLUBE_DA_CASA), await idDe('equipas', 'Juvenis femininos')];
  const ler = () =>
    db.first<{ clube: number | null }>('SELECT nome, descricao, clube FROM equipas WHERE id = ?', [equipa]);
  const mudar = async (quem: string, corpo: object) =>
    (await (await como(quem)).pedir('PATCH', `/teams/${equipa}`, corpo)).estado;
  const antes = await ler();

  for (const quem of ['bartolomeu', 'filipa', 'amelia', 'alice', 'ana', 'matilde']) {
    expect([quem, await mudar(quem, { clube_id: null })]).toEqual([quem, 403]);
  }
  // jorge may only let the team go: an empty change, a new name, the same club and another club
  // are all refused, and the row stays as it was.
  for (const corpo of [
    {},
    { name: 'Do clube' },
    { clube_id: casa },
    { clube_id: await idDe('clubes', 'União do Vale') },
  ]) {
    expect(await mudar('jorge', corpo)).toBe(403);
  }
  expect(await ler()).toEqual(antes);

  // An assistant of the team and its own coach may be in the office too.
  for (const pessoa of ['bartolomeu', 'rui']) await c.acao('papeis', { pessoa, papel: 'administrativo', tem: '1' });
  for (const quem of ['jorge', 'henrique', 'sonia', 'bartolomeu', 'rui']) {
    // The others also send a name and a description, which are accepted and ignored: the row
    // differs from `antes` only in its club. rui, as the team's own coach, could really change
    // them, so he sends neither.
    const corpo = { clube_id: null, ...(quem !== 'rui' && { name: 'Do clube', description: 'Do clube' }) };
    expect([quem, await mudar(quem, corpo)]).toEqual([quem, 204]);
    expect(await ler()).toEqual({ ...antes, clube: null });
    // Once the team is out of the club, the right that came from the club is gone too. rui's comes
    // from the team, so he isn't asked again. The update after it puts the team back for the next
    // person.
    if (quem !== 'rui') expect([quem, await mudar(quem, corpo)]).toEqual([quem, 403]);
    await db.run('UPDATE equipas SET clube = ? WHERE id = ?', [casa, equipa]);
  }
});

test('a club’s athletes are the members of its teams, each once, and a child only while the guardian agrees', async () => {
  const { db } = c.servidor;
  const casa = await idDe('clubes', CLUBE_DA_CASA);
  const ines = await pessoa(db, 'ines');
  // Counts how often each of the three names occurs in the list: 1 is right, 2 would be a
  // duplicate, 0 means absent.
  const vezes = async (quem?: Parameters<typeof atletasDoClube>[2]) => {
    const nomes = (await atletasDoClube(db, casa, quem)).map(({ nome }) => nome);
    return [ines.nome, 'Enzo Malheiro', 'Mafalda Rosa'].map((nome) => nomes.filter((n) => n === nome).length);
  };
  // Puts ines in a team of the club; `OR IGNORE` lets the line pass if she is in it already.
  await db.run('INSERT OR IGNORE INTO membros (equipa, atleta) VALUES (?, ?)', [
    await idDe('equipas', 'Juvenis femininos'),
    `self-${ines.id}`,
  ]);
  expect(await vezes()).toEqual([1, 1, 0]);
  // Without a caller the list is complete; with carla as caller ines drops out and Enzo stays.
  expect(await vezes({ conta: await pessoa(db, 'carla'), agora: new Date().toISOString() })).toEqual([0, 1, 0]);
  expect(await clubesDoAtleta(db, `self-${ines.id}`)).toEqual([{ entidade_id: casa, nome: CLUBE_DA_CASA }]);

  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' });
  // The guardian's refusal hides ines even from the list without a caller, which no access level
  // limits.
  expect(await vezes()).toEqual([0, 1, 0]);
  // With all teams deleted Enzo goes as well: he belonged to the club only through a team.
  await db.run('UPDATE equipas SET apagada = 1');
  expect(await vezes()).toEqual([0, 0, 0]);
});
