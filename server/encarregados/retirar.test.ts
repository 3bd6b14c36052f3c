import { afterEach, beforeEach, expect, test } from 'vitest';
import type {
  apiAnalisesEE,
  apiAutorizacoes,
  apiFisiosEE,
  apiGlobalRanking,
  apiMeusClubes,
  apiResumosFisio,
  apiTreinadoresEE,
  ClubeComAcesso,
} from '@/data/api';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';
import { pessoa } from '../dev/pessoa';

let c: Awaited<ReturnType<typeof cenario>>;
beforeEach(async () => {
  c = await cenario();
});
afterEach(() => c.servidor.parar());

const ler = async <F extends (...dados: never[]) => Promise<unknown>>(quem: TelefoneDeTeste, caminho: string) =>
  (await quem.pedir<Awaited<ReturnType<F>>>('GET', caminho)).corpo;
const estado = async (quem: TelefoneDeTeste, metodo: string, caminho: string, corpo?: object) =>
  (await quem.pedir(metodo, caminho, corpo)).estado;
const codigoDe = async (quem: string) => (await pessoa(c.servidor.db, quem)).codigo;

async function retirarTreinador(encarregado: TelefoneDeTeste, atleta: string, nome: string) {
  const { treinadores } = await ler<typeof apiTreinadoresEE>(encarregado, `/guardian/treinadores?atleta_id=${atleta}`);
  const id = treinadores.find((t) => t.nome === nome)?.id;
  return estado(encarregado, 'POST', `/guardian/treinadores/${id}/retirar`);
}

test('a coach whom the guardian removed reads nothing, and the child can’t ask for them again until 18', async () => {
  const [ana, helena, ines, olga] = [
    await c.daAmostra('ana'),
    await c.daAmostra('helena'),
    await c.daAmostra('ines'),
    await c.daAmostra('olga'),
  ];
  const dela = `self-${ines.id}`;
  const pedirDeNovo = async (atleta: TelefoneDeTeste) =>
    estado(atleta, 'POST', '/coach-links', { coach_code: await codigoDe('ana') });
  const { treinadores } = await ler<typeof apiTreinadoresEE>(helena, `/guardian/treinadores?atleta_id=${dela}`);
  const retirar = `/guardian/treinadores/${treinadores[0]?.id}/retirar`;
  expect([await estado(olga, 'POST', retirar), await estado(ines, 'POST', retirar)]).toEqual([403, 403]);
  await c.servidor.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [olga.id, ines.id]);
  const { encarregados } = await ler<typeof apiTreinadoresEE>(helena, `/guardian/treinadores?atleta_id=${dela}`);
  expect(encarregados, 'the other guardian').toEqual(['Olga Nogueira']);

  expect(await retirarTreinador(helena, dela, 'Ana Figueiredo')).toBe(204);
  expect(await estado(ana, 'GET', `/atletas/${dela}/carga`)).toBe(403);
  expect(JSON.stringify(await ler(ana, '/coach-links'))).not.toContain(dela);
  expect(await pedirDeNovo(ines)).toBe(422);
  // A slip can be put right: the child may ask again, and is linked again only once the coach accepts.
  const { retirados = [] } = await ler<typeof apiTreinadoresEE>(helena, `/guardian/treinadores?atleta_id=${dela}`);
  expect(retirados).toMatchObject([{ nome: 'Ana Figueiredo' }]);
  const permitir = `/guardian/treinadores/${retirados[0]?.id}/permitir`;
  expect([await estado(ines, 'POST', permitir), await estado(await c.daAmostra('vasco'), 'POST', permitir)]).toEqual([
    403, 403,
  ]);
  expect([await estado(helena, 'POST', permitir), await estado(ana, 'GET', `/atletas/${dela}/carga`)]).toEqual([
    204, 403,
  ]);
  expect(await pedirDeNovo(ines)).toBe(204);

  await c.acao('ligacoes', { treinador: 'ana', atleta: 'ines', estado: 'aceite' });
  expect(await estado(ana, 'GET', `/atletas/${dela}/carga`)).toBe(200);

  expect(await retirarTreinador(helena, dela, 'Ana Figueiredo')).toBe(204);
  await c.servidor.db.run("UPDATE contas SET nascimento = date('now', 'localtime', '-18 years') WHERE id = ?", [
    ines.id,
  ]);
  expect(await pedirDeNovo(ines)).toBe(204);
  await c.acao('ligacoes', { treinador: 'ana', atleta: 'ines', estado: 'aceite' });
  expect(await retirarTreinador(helena, dela, 'Ana Figueiredo'), 'from then on she alone removes her coach').toBe(422);
  expect(await estado(ana, 'GET', `/atletas/${dela}/carga`)).toBe(200);
});

test('a removed physiotherapist is out, with the plans archived; the family keeps the summaries', async () => {
  const [ana, filipa, olga, tomas] = [
    await c.daAmostra('ana'),
    await c.daAmostra('filipa'),
    await c.daAmostra('olga'),
    await c.daAmostra('tomas'),
  ];
  const dele = `self-${tomas.id}`;
  const doFisio = () =>
    Promise.all(['ficha', 'notas', 'planos'].map((o) => estado(filipa, 'GET', `/fisio/${o}?atleta_id=${dele}`)));
  const clinico = async () => (await ana.pedir('GET', `/atletas/${dele}/estado-clinico`)).corpo;
  expect([await doFisio(), await clinico()]).toMatchObject([[200, 200, 200], { atual: { orfao: false } }]);
  const resumos = await ler<typeof apiResumosFisio>(olga, `/guardian/resumos-fisio?atleta_id=${dele}`);
  expect(resumos.resumos).toHaveLength(1);

  const id = (await ler<typeof apiFisiosEE>(olga, '/guardian/fisios')).fisios[0]?.id;
  expect(await estado(await c.daAmostra('helena'), 'POST', `/guardian/fisios/${id}/retirar`)).toBe(403);
  expect(await estado(olga, 'POST', `/guardian/fisios/${id}/retirar`)).toBe(204);
  expect([await doFisio(), await clinico()]).toMatchObject([[403, 403, 403], { atual: { orfao: true } }]);
  expect((await tomas.pedir('GET', '/me/fisio-planos')).corpo).toEqual({ planos: [] });
  expect(await ler(olga, `/guardian/resumos-fisio?atleta_id=${dele}`)).toEqual(resumos);

  // A physiotherapist who was asked and then removed can't accept any more.
  expect(
    await estado(olga, 'POST', '/guardian/fisios', {
      atleta_id: dele,
      codigo: (await codigoDe('filipa')).toLowerCase(),
    }),
  ).toBe(204);
  expect((await ler<typeof apiFisiosEE>(olga, '/guardian/fisios')).fisios).toMatchObject([{ id, status: 'pendente' }]);
  expect(await estado(olga, 'POST', `/guardian/fisios/${id}/retirar`)).toBe(204);
  expect(await estado(filipa, 'POST', `/fisio/vinculos/${id}/accept`)).toBe(404);
});

test('from the 18th birthday on the athlete removes the physiotherapist, and withdraws a request; the mother can’t', async () => {
  const [filipa, nuno, olga, tomas] = [
    await c.daAmostra('filipa'),
    await c.daAmostra('nuno'),
    await c.daAmostra('olga'),
    await c.daAmostra('tomas'),
  ];
  const dele = `self-${tomas.id}`;
  await olga.pedir('POST', '/guardian/fisios', { atleta_id: dele, codigo: await codigoDe('nuno') });
  const { fisios } = await ler<typeof apiFisiosEE>(olga, '/guardian/fisios');
  expect(fisios).toMatchObject([{ status: 'aceite' }, { status: 'pendente' }]);
  const retirar = (quem: TelefoneDeTeste) =>
    Promise.all(fisios.map(({ id }) => estado(quem, 'POST', `/guardian/fisios/${id}/retirar`)));
  expect([await ler(tomas, '/guardian/fisios'), await retirar(tomas)]).toEqual([{ fisios: [] }, [403, 403]]);

  await c.servidor.db.run("UPDATE contas SET nascimento = date('now', 'localtime', '-18 years') WHERE id = ?", [
    tomas.id,
  ]);
  expect(await retirar(olga)).toEqual([422, 422]);
  expect(await estado(filipa, 'GET', `/fisio/ficha?atleta_id=${dele}`)).toBe(200);
  expect([await ler(tomas, '/guardian/fisios'), await retirar(tomas)]).toEqual([{ fisios }, [204, 204]]);
  expect(await estado(filipa, 'GET', `/fisio/ficha?atleta_id=${dele}`)).toBe(403);
  expect(await estado(nuno, 'POST', `/fisio/vinculos/${fisios[1]?.id}/accept`)).toBe(404);
  expect((await tomas.pedir('GET', '/me/fisio-planos')).corpo).toEqual({ planos: [] });
  expect([await ler(tomas, '/guardian/fisios'), await ler(olga, '/guardian/fisios')]).toEqual([
    { fisios: [] },
    { fisios: [] },
  ]);
});

test('what ended with a blocked guardian comes back with her, but for the plan of a physiotherapist who has left meanwhile', async () => {
  const [alice, olga, tomas] = [await c.daAmostra('alice'), await c.daAmostra('olga'), await c.daAmostra('tomas')];
  const bloquear = () => alice.pedir('POST', `/admin/users/${olga.id}/block`);
  const planos = async () => (await tomas.pedir<{ planos: object[] }>('GET', '/me/fisio-planos')).corpo.planos.length;
  await bloquear();
  expect(await planos()).toBe(0);
  await bloquear();
  expect(await planos()).toBe(1);
  await bloquear();
  await c.acao('contas', { pessoa: 'filipa', faz: 'apagar' });
  await bloquear();
  expect(await planos()).toBe(0);
});

test.each(['blocked', 'deleted'])(
  'the guests of a stranger who didn’t know the child, and whose account was then %s, come back with no yes',
  async (como) => {
    const [alice, filipa, olga, tomas] = [
      await c.daAmostra('alice'),
      await c.daAmostra('filipa'),
      await c.daAmostra('olga'),
      await c.daAmostra('tomas'),
    ];
    const responder = (resposta: string) =>
      c.acao('consentimentos', { atleta: 'tomas', genero: 'dados', estado: resposta });
    // The address of the letter by which she came, which stays hers.
    await c.servidor.db.run("UPDATE consentimentos SET email = 'engano@teste.test' WHERE conta = ?", [tomas.id]);
    await c.servidor.db.run("UPDATE educandos SET carta = 'engano@teste.test' WHERE encarregado = ?", [olga.id]);
    await responder('desconhecido');
    if (como === 'blocked') await alice.pedir('POST', `/admin/users/${olga.id}/block`);
    else await c.acao('contas', { pessoa: 'olga', faz: 'apagar' });
    await responder('aceite');
    const pedido = { atleta_id: `self-${tomas.id}`, guardian_email: 'mae@teste.test' };
    if (como === 'blocked') {
      expect(await estado(tomas, 'POST', '/consents', pedido), 'her yes doesn’t count').toBe(204);
      await responder('aceite');
    }
    expect((await tomas.push({})).pending).toBe(false);
    expect(await estado(filipa, 'GET', `/fisio/ficha?atleta_id=self-${tomas.id}`)).toBe(403);
  },
);

test('a club reads a child once a guardian accepts, until the family leaves', async () => {
  const [alice, helena, ines, olga] = [
    await c.daAmostra('alice'),
    await c.daAmostra('helena'),
    await c.daAmostra('ines'),
    await c.daAmostra('olga'),
  ];
  const clubes = async (quem: TelefoneDeTeste) => (await ler<typeof apiMeusClubes>(quem, '/me/clubes')).clubes;
  const clube = async (nome: string, quem = helena) =>
    (await clubes(quem)).find((k) => k.clube === nome) as ClubeComAcesso;
  const responder = async (quem: TelefoneDeTeste, nome: string, verbo: string, ligacao?: number | null) =>
    estado(quem, 'POST', `/me/clubes/${ligacao ?? (await clube(nome)).ligacao_id}/${verbo}`);
  const leEla = async ({ entidade_id }: ClubeComAcesso) =>
    JSON.stringify(await ler(alice, `/entidades/${entidade_id}/atletas`)).includes(`self-${ines.id}`);

  const VALE = 'União do Vale';
  const vale = await clube(VALE);
  expect([vale, await clube(VALE, ines)]).toMatchObject([
    { status: 'pendente', pode_aceitar: true, pode_sair: false },
    { status: 'pendente', pode_aceitar: false },
  ]);
  expect([await responder(ines, VALE, 'aceitar'), await responder(olga, VALE, 'recusar')]).toEqual([403, 403]);
  expect(await leEla(vale)).toBe(false);
  // The second answer is the first one's repeat.
  expect([await responder(helena, VALE, 'aceitar'), await responder(helena, VALE, 'aceitar')]).toEqual([204, 204]);
  expect(await leEla(vale)).toBe(true);
  expect(await responder(ines, VALE, 'recusar')).toBe(422);
  expect(await responder(ines, VALE, 'sair')).toBe(204);
  expect([await leEla(vale), await clube(VALE)]).toEqual([false, undefined]);

  const ESCOLA = 'Escola de Guarda-Redes da Serra';
  expect([await responder(ines, ESCOLA, 'recusar'), await clube(ESCOLA)]).toEqual([204, undefined]);

  const CASA = 'Atlético da Ribeira';
  const porEquipa = await clube(CASA);
  expect(porEquipa).toMatchObject({ via: 'treinador', ligacao_id: null, pode_sair: false });
  await c.acao('ligacoes-a-clubes', { atleta: 'ines', clube: String(porEquipa.entidade_id) });
  expect((await clubes(helena)).map((k) => [k.via, k.status])).toEqual([
    ['direta', 'pendente'],
    ['treinador', 'aceite'],
  ]);
  expect(await responder(helena, CASA, 'aceitar')).toBe(204);
  expect((await clubes(helena)).map((k) => [k.clube, k.via])).toEqual([[CASA, 'direta']]);
  expect(await responder(helena, CASA, 'sair')).toBe(204);
  expect([await clubes(helena), await leEla(porEquipa)]).toEqual([[porEquipa], true]);
});

test.each<{ quem: string; mae: string; diz: boolean[]; mostra: boolean; fez18?: true }>([
  { quem: 'ines', mae: 'helena', diz: [], mostra: true },
  { quem: 'ines', mae: 'helena', diz: [false], mostra: false },
  { quem: 'ines', mae: 'helena', diz: [false, true], mostra: true },
  { quem: 'matilde', mae: 'paulo', diz: [], mostra: true },
  { quem: 'matilde', mae: 'paulo', diz: [false], mostra: false },
  { quem: 'matilde', mae: 'paulo', diz: [false, true], mostra: true },
  { quem: 'matilde', mae: 'paulo', diz: [false], mostra: true, fez18: true },
])('the photo in the ranking, and the child’s own switch: %o', async ({ quem, mae, diz, mostra, fez18 }) => {
  const [atleta, encarregado] = [await c.daAmostra(quem), await c.daAmostra(mae)];
  const ranking = async () =>
    (await ler<typeof apiGlobalRanking>(atleta, '/ranking/global?drill=simon&levelId=normal&order=DESC')).rows ?? [];
  const fotos = async () => (await ranking()).flatMap((r) => r.foto_ref ?? []);
  const { db } = c.servidor;
  const imagem = await db.first<{ ref: string }>('SELECT ref FROM imagens WHERE chave = ?', [`foto:${atleta.id}`]);
  const sua = imagem?.ref ?? '';
  expect(await fotos()).toContain(sua);

  const atleta_id = `self-${atleta.id}`;
  for (const allow_ranking of diz) {
    const resposta = await encarregado.pedir('POST', '/guardian/autorizacoes', { atleta_id, allow_ranking });
    expect(resposta.corpo).toEqual({ allow_ranking, allow_pose: true });
    // Asking the guardian again takes no refusal back.
    if (!allow_ranking) await atleta.pedir('POST', '/consents/ranking', { atleta_id, guardian_email: emailDe(mae) });
  }
  if (fez18) {
    await db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [atleta.id]);
    expect(await estado(encarregado, 'POST', '/guardian/autorizacoes', { atleta_id, allow_ranking: false })).toBe(422);
  }

  expect((await fotos()).includes(sua)).toBe(mostra);
  expect(await estado(atleta, 'PATCH', '/athlete/profile', { foto_publica: true })).toBe(mostra ? 204 : 403);
  const morada = await fetch(`${c.servidor.api('x.orvel')}/r/${sua}/photo`, {
    headers: { Authorization: `Bearer ${atleta.token}` },
  });
  expect(morada.status).toBe(mostra ? 200 : 404);
});

test('the analyses follow the switch, and all of it the account’s consent', async () => {
  const [helena, ines, olga] = [await c.daAmostra('helena'), await c.daAmostra('ines'), await c.daAmostra('olga')];
  const dela = `atleta_id=self-${ines.id}`;
  const analises = () => ler<typeof apiAnalisesEE>(helena, `/guardian/analises?${dela}`);
  const antes = await analises();
  expect(antes).toMatchObject({ desligado: false, analises: [{ vista: 'frontal' }, { vista: 'lateral' }, {}] });
  const mudar = (allow_pose: boolean) =>
    helena.pedir('POST', '/guardian/autorizacoes', { atleta_id: `self-${ines.id}`, allow_pose });
  expect((await mudar(false)).corpo).toEqual({ allow_ranking: true, allow_pose: false });
  expect(await analises()).toEqual({ desligado: true, analises: [] });
  await mudar(true);
  expect(await analises()).toEqual(antes);
  expect((await ler<typeof apiAutorizacoes>(helena, `/guardian/autorizacoes?${dela}`)).granted_at).toMatch(/T/);

  const telas = ['treinadores', 'resumos-fisio', 'autorizacoes', 'analises'].map((o) => `/guardian/${o}?${dela}`);
  const ve = (quem: TelefoneDeTeste) => Promise.all(telas.map((tela) => estado(quem, 'GET', tela)));
  expect([await ve(helena), await ve(olga), await ve(ines)]).toEqual([200, 403, 403].map((e) => telas.map(() => e)));
  await c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' });
  expect(await ve(helena), 'her rights over the data stay').toEqual([403, 403, 200, 403]);
  expect(await ler<typeof apiAutorizacoes>(helena, `/guardian/autorizacoes?${dela}`)).toMatchObject({
    granted_at: null,
    fechada: { sua: true },
  });
  expect(await ler(helena, '/guardian/fisios')).toEqual({ fisios: [] });
  expect(await ler(helena, '/me/clubes')).toEqual({ clubes: [] });
});
