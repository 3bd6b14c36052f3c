import { afterEach, beforeEach, expect, test } from 'vitest';
import type {
  apiAutorizacoes,
  apiConsentimentosModulos,
  apiConsentStatus,
  apiEducandos,
  apiGlobalRanking,
  apiMeusClubes,
} from '@/data/api';
import { emailDe } from '../amostra/amostra';
import { cenario, type TelefoneDeTeste } from '../cenario.apoio';

const HORA_MS = 3_600_000;
const AMIGA = 'amiga@teste.test';

let agora: number;
let c: Awaited<ReturnType<typeof cenario>>;
beforeEach(async () => {
  agora = Date.now();
  c = await cenario({ relogio: () => agora });
});
afterEach(() => c.servidor.parar());

const cartasPara = async (email: string) =>
  (await c.servidor.db.all<{ texto: string }>('SELECT texto FROM emails WHERE para = ? ORDER BY id', [email])).map(
    ({ texto }) => texto,
  );
const pedir = async (quem: TelefoneDeTeste, caminho: '/consents' | '/consents/ranking', guardian_email = AMIGA) =>
  (await quem.pedir('POST', caminho, { atleta_id: `self-${quem.id}`, guardian_email })).estado;
const responder = (quem: TelefoneDeTeste, genero: 'dados' | 'ranking', estado: string, de?: string) =>
  c.acao('consentimentos', { atleta: String(quem.id), genero, estado, de });
const sair = async ({ id }: TelefoneDeTeste, como: string) => {
  if (como === 'apagada') await c.acao('contas', { pessoa: String(id), faz: 'apagar' });
  else await c.servidor.db.run('UPDATE contas SET bloqueada = 1 WHERE id = ?', [id]);
};
const fazer18 = ({ id }: TelefoneDeTeste) =>
  c.servidor.db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [id]);

test('what a guardian refused stays refused, whomever the child asks, until the guardian says yes', async () => {
  const [ana, helena, ines] = [await c.daAmostra('ana'), await c.daAmostra('helena'), await c.daAmostra('ines')];
  const foto = await c.servidor.db.first<{ ref: string }>('SELECT ref FROM imagens WHERE chave = ?', [
    `foto:${ines.id}`,
  ]);
  const aberto = async () => {
    const ranking = '/ranking/global?drill=simon&levelId=normal&order=DESC';
    const { rows } = (await ana.pedir<Awaited<ReturnType<typeof apiGlobalRanking>>>('GET', ranking)).corpo;
    return {
      treinadora: (await ana.pedir('GET', `/atletas/self-${ines.id}/carga`)).estado === 200,
      foto: !!rows?.some(({ foto_ref }) => foto_ref === foto?.ref),
    };
  };
  const autorizar = async (mudanca: object) =>
    (await helena.pedir('POST', '/guardian/autorizacoes', { atleta_id: `self-${ines.id}`, ...mudanca })).estado;
  expect(await aberto()).toEqual({ treinadora: true, foto: true });

  await autorizar({ allow_ranking: false });
  await responder(ines, 'dados', 'recusado');
  expect([await pedir(ines, '/consents'), await pedir(ines, '/consents/ranking')]).toEqual([204, 204]);
  expect(await cartasPara(AMIGA)).toEqual([]);
  expect(await cartasPara(emailDe('helena'))).toEqual([
    expect.stringMatching(/^Inês C\. pede a tua autorização para guardar e partilhar os dados de treino\./),
    expect.stringMatching(/^Inês C\. pede a tua autorização para mostrar a fotografia nas classificações\./),
  ]);
  expect(await aberto()).toEqual({ treinadora: false, foto: false });

  await responder(ines, 'dados', 'aceite');
  expect(await aberto()).toEqual({ treinadora: true, foto: false });
  await autorizar({ allow_ranking: true });
  expect(await aberto()).toEqual({ treinadora: true, foto: true });

  await autorizar({ allow_ranking: false });
  await fazer18(ines);
  expect(await pedir(ines, '/consents/ranking'), 'nobody is written to').toBe(422);
  expect([await cartasPara(AMIGA), (await cartasPara(emailDe('helena'))).length]).toEqual([[], 2]);
  expect([await autorizar({ allow_ranking: false }), await autorizar({ allow_pose: false })]).toEqual([422, 422]);
  expect(await aberto()).toEqual({ treinadora: true, foto: true });
});

test('without a linked guardian, the address that has answered before is asked, and only it can agree', async () => {
  const lia = await c.pessoa('lia', 'atleta');
  const estado = async () =>
    (await lia.pedir<Awaited<ReturnType<typeof apiConsentStatus>>>('GET', '/consents/status')).corpo;
  await pedir(lia, '/consents', 'engano@teste.test');
  await pedir(lia, '/consents', 'mae@teste.test');
  await pedir(lia, '/consents/ranking');
  await responder(lia, 'dados', 'recusado');
  await expect(responder(lia, 'ranking', 'aceite')).rejects.toThrow('já não responde');

  await pedir(lia, '/consents');
  await pedir(lia, '/consents/ranking');
  const recebidas = ['engano@teste.test', 'mae@teste.test', AMIGA].map(async (e) => (await cartasPara(e)).length);
  expect(await Promise.all(recebidas)).toEqual([1, 3, 1]);
  expect(await estado()).toMatchObject({ status: 'pendente', guardian_email: 'mae@teste.test' });
  await responder(lia, 'ranking', 'aceite');
  expect(await estado()).toMatchObject({ allow_ranking: true });

  await fazer18(lia);
  expect(await estado(), 'an adult waits for nobody').toMatchObject({ status: 'nenhum' });
});

test('a child reads who answers now, not the mistyped address of an earlier request', async () => {
  const lia = await c.pessoa('lia', 'atleta');
  const aQuem = async () =>
    (await lia.pedir<Awaited<ReturnType<typeof apiConsentStatus>>>('GET', '/consents/status')).corpo.guardian_email;
  expect(await aQuem()).toBeNull();
  await pedir(lia, '/consents', 'engano@teste.test');
  expect(await aQuem()).toBe('engano@teste.test');
  await pedir(lia, '/consents/ranking', 'mae@teste.test');
  await responder(lia, 'ranking', 'aceite');
  expect(await aQuem()).toBe('mae@teste.test');
});

test('an old letter answers nothing once somebody else answers for the child, but can take its own yes back', async () => {
  const lia = await c.pessoa('lia', 'atleta');
  const recusaTudo = async () => {
    for (const estado of ['recusado', 'aceite']) {
      await expect(responder(lia, 'ranking', estado), estado).rejects.toThrow('já não responde');
    }
  };
  await pedir(lia, '/consents/ranking');
  await pedir(lia, '/consents', 'mae@teste.test');
  const { codigo } = await responder(lia, 'dados', 'aceite');
  await recusaTudo();

  const pai = await c.pessoa('pai', 'encarregado');
  expect((await pai.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  await recusaTudo();
  await pedir(lia, '/consents/ranking');
  expect(await cartasPara(AMIGA)).toHaveLength(1);
  expect((await cartasPara('mae@teste.test')).at(-1)).toContain('mostrar a fotografia');
});

test('a letter about a child goes to the address that a guardian has proved, until that of the account is confirmed', async () => {
  const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('engano', 'encarregado')];
  const quemRecebe = async () => {
    await c.servidor.db.run('DELETE FROM emails');
    expect(await pedir(lia, '/consents/ranking')).toBe(204);
    return (await c.servidor.db.all<{ para: string }>('SELECT para FROM emails ORDER BY id')).map(({ para }) => para);
  };
  await pedir(lia, '/consents', 'casa@teste.test');
  const { codigo } = await responder(lia, 'dados', 'aceite', 'casa@teste.test');
  expect((await mae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  expect(await quemRecebe()).toEqual(['casa@teste.test']);
  const { id } = await c.pessoa('casa', 'treinador_gr');
  const bloquear = (sim: number) => c.servidor.db.run('UPDATE contas SET bloqueada = ? WHERE id = ?', [sim, id]);
  await bloquear(1);
  expect(await quemRecebe(), 'a blocked coach who reads that address hears nothing').toEqual(['engano@teste.test']);
  await bloquear(0);
  await c.acao('confirmacoes', { pessoa: String(mae.id) });
  expect(await quemRecebe()).toEqual(['engano@teste.test']);
});

test('a girl who named her own address gets no letter for her mother, and neither undoes her no nor unlinks her', async () => {
  const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('mae', 'encarregado')];
  const [dela, daMae, atleta_id] = ['lia@teste.test', 'mae@teste.test', `self-${lia.id}`];
  await lia.push({});
  for (const caminho of ['/consents/ranking', '/consents'] as const) await pedir(lia, caminho, dela);
  await responder(lia, 'ranking', 'recusado');
  const { codigo } = await responder(lia, 'dados', 'aceite');
  expect((await mae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  const deQuem = await c.servidor.db.all('SELECT email, estado FROM consentimentos WHERE conta = ? ORDER BY genero', [
    lia.id,
  ]);
  expect(deQuem, 'both answers are her mother’s now, and so is the code for another guardian').toEqual([
    { email: daMae, estado: 'aceite' },
    { email: daMae, estado: 'recusado' },
  ]);
  await c.servidor.db.run('DELETE FROM emails');

  await mae.pedir('POST', '/guardian/autorizacoes', { atleta_id, allow_ranking: false });
  await responder(lia, 'dados', 'recusado', daMae);
  for (const genero of ['ranking', 'dados'] as const) {
    await expect(responder(lia, genero, 'aceite', dela), genero).rejects.toThrow('já não responde');
  }
  for (const caminho of ['/consents/ranking', '/consents'] as const) await pedir(lia, caminho, dela);
  expect([(await cartasPara(dela)).length, (await cartasPara(daMae)).length]).toEqual([0, 2]);
  await responder(lia, 'dados', 'desconhecido', dela);
  expect((await mae.pedir('GET', '/guardian/educandos')).corpo).toMatchObject({ educandos: [{ atleta_id }] });
  expect((await lia.push({})).pending).toBe(true);
});

test.each(['by letter', 'in the app'])(
  'a father who shares the mailbox that a mother has proved doesn’t send her letters to the address that she mistyped, once she has agreed again %s',
  async (como) => {
    const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('engano', 'encarregado')];
    const ligar = async (quem: TelefoneDeTeste) => {
      const dado = await c.servidor.db.first('SELECT codigo FROM consentimentos WHERE conta = ?', [lia.id]);
      expect((await quem.pedir('POST', '/guardian/claim', dado ?? {})).estado).toBe(200);
    };
    await lia.push({});
    await pedir(lia, '/consents', 'casa@teste.test');
    await responder(lia, 'dados', 'aceite', 'casa@teste.test');
    await ligar(mae);
    await responder(lia, 'dados', 'recusado', 'casa@teste.test');
    if (como === 'by letter') await responder(lia, 'dados', 'aceite', 'casa@teste.test');
    else await mae.pedir('POST', '/guardian/autorizacoes', { atleta_id: `self-${lia.id}`, allow_account: true });
    await ligar(await c.pessoa('casa', 'encarregado'));
    await c.servidor.db.run('DELETE FROM emails');
    expect(await pedir(lia, '/consents/ranking')).toBe(204);
    expect(await c.servidor.db.all('SELECT para FROM emails')).toEqual([{ para: 'casa@teste.test' }]);
  },
);

test('a guardian whose account has another address than the letter takes the yes back, and gives it again', async () => {
  const [lia, mae, avo] = [
    await c.pessoa('lia', 'atleta'),
    await c.pessoa('mae', 'encarregado'),
    await c.pessoa('avo', 'encarregado'),
  ];
  await lia.push({});
  await pedir(lia, '/consents', 'mae@trabalho.test');
  const { codigo } = await responder(lia, 'dados', 'aceite');
  await mae.pedir('POST', '/guardian/claim', { codigo });
  const atleta_id = `self-${lia.id}`;
  const fechada = async () =>
    (
      await mae.pedir<Awaited<ReturnType<typeof apiAutorizacoes>>>(
        'GET',
        `/guardian/autorizacoes?atleta_id=${atleta_id}`,
      )
    ).corpo.fechada;
  const naApp = async (quem: TelefoneDeTeste) =>
    (await quem.pedir('POST', '/guardian/autorizacoes', { atleta_id, allow_account: true })).estado;
  expect(await fechada()).toBeUndefined();
  for (const voltar of [() => responder(lia, 'dados', 'aceite'), () => naApp(mae), () => naApp(mae)]) {
    await responder(lia, 'dados', 'recusado');
    expect(await fechada()).toMatchObject({ sua: true, pode_voltar: true });
    expect(await naApp(avo)).toBe(403);
    await voltar();
    expect(await fechada()).toBeUndefined();
  }
});

test('of a letter to both parents, the answer is that of the one who gave it, and the other can’t undo a no', async () => {
  const [ines, helena, pai] = [
    await c.daAmostra('ines'),
    await c.daAmostra('helena'),
    await c.pessoa('pai', 'encarregado'),
  ];
  const atleta_id = `self-${ines.id}`;
  await c.servidor.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [pai.id, ines.id]);
  const diz = (de: string, estado: string) => c.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado, de });
  await pai.pedir('PATCH', '/me', { nome: 'Carlos Lima' });
  const sua = async () =>
    Promise.all(
      [helena, pai].map(async (quem) => {
        const caminho = `/guardian/autorizacoes?atleta_id=${atleta_id}`;
        const { fechada } = (await quem.pedir<Awaited<ReturnType<typeof apiAutorizacoes>>>('GET', caminho)).corpo;
        return fechada && [fechada.sua, fechada.pode_voltar];
      }),
    );
  await diz(emailDe('helena'), 'recusado');
  await pedir(ines, '/consents');
  expect(await sua()).toEqual([
    [false, true],
    [false, true],
  ]);
  await diz('pai@teste.test', 'recusado');
  expect(await sua()).toEqual([
    [false, false],
    [true, true],
  ]);
  const daHelena = (await helena.pedir('GET', `/guardian/autorizacoes?atleta_id=${atleta_id}`)).corpo;
  expect(daHelena, 'without his address').toMatchObject({ fechada: { por: 'Carlos Lima' } });
  await expect(diz(emailDe('helena'), 'aceite')).rejects.toThrow('Já houve uma recusa');
  expect((await helena.pedir('POST', '/guardian/autorizacoes', { atleta_id, allow_account: true })).estado).toBe(422);
  await pedir(ines, '/consents');
  await diz(emailDe('helena'), 'aceite');
  expect(await sua()).toEqual([undefined, undefined]);
  await diz('pai@teste.test', 'recusado');
  expect((await sua())[1], 'a yes can be taken back by either').toEqual([true, true]);
});

test.each([
  ['ines', 'helena', 'aberta', 'pode voltar a pedir'],
  ['ines', 'helena', 'bloqueada', 'pode voltar a pedir'],
  ['ines', 'helena', 'apagada', 'pode voltar a pedir'],
  ['matilde', 'paulo', 'aberta', 'só quem a deu'],
  ['matilde', 'paulo', 'bloqueada', null],
  ['matilde', 'paulo', 'apagada', null],
])(
  'one parent’s no to the photo of %s holds for the other until it is taken back, or the child asks again: %s, whose account is %s',
  async (quem, mae, como, recusa) => {
    const [atleta, recusou] = [await c.daAmostra(quem), await c.daAmostra(mae)];
    const pai = await c.pessoa('pai', 'encarregado');
    await c.servidor.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [pai.id, atleta.id]);
    const mostrar = async (encarregado: TelefoneDeTeste, allow_ranking: boolean) => {
      const mudanca = { atleta_id: `self-${atleta.id}`, allow_ranking };
      const { corpo } = await encarregado.pedir('POST', '/guardian/autorizacoes', mudanca);
      return corpo.message ?? corpo.allow_ranking;
    };
    expect(await mostrar(recusou, false)).toBe(false);
    if (como !== 'aberta') await sair(recusou, como);
    expect(await mostrar(pai, false), 'his screen still showed it as on').toBe(false);
    if (!recusa) return expect(await mostrar(pai, true), 'from 15 on the child can’t ask again').toBe(true);
    expect(await mostrar(pai, true)).toContain(recusa);
    if (como === 'aberta') return expect(await mostrar(recusou, true)).toBe(true);
    await pedir(atleta, '/consents/ranking');
    expect(await mostrar(pai, true)).toBe(true);
  },
);

test('a father who typed the code of the mother’s letter can’t undo her no, once she has an account', async () => {
  const [lia, pai, mae] = [
    await c.pessoa('lia', 'atleta'),
    await c.pessoa('pai', 'encarregado'),
    await c.pessoa('mae', 'encarregado'),
  ];
  await lia.push({});
  await pedir(lia, '/consents', 'mae@teste.test');
  for (const quem of [pai, mae]) {
    const { codigo } = await responder(lia, 'dados', 'aceite');
    expect((await quem.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  }
  await responder(lia, 'dados', 'recusado');
  const voltar = { atleta_id: `self-${lia.id}`, allow_account: true };
  const estados = [pai, mae].map(async (quem) => (await quem.pedir('POST', '/guardian/autorizacoes', voltar)).estado);
  expect(await Promise.all(estados)).toEqual([422, 200]);
});

test.each(['aceite', 'recusado'])(
  'an address that doesn’t know the child is forgotten, also after a slip with «%s», and the child asks somebody else',
  async (antes) => {
    const [lia, estranha] = [await c.pessoa('lia', 'atleta'), await c.pessoa('estranha', 'encarregado')];
    const estado = async () =>
      (await lia.pedir<Awaited<ReturnType<typeof apiConsentStatus>>>('GET', '/consents/status')).corpo;
    const aMae = { atleta_id: `self-${lia.id}`, guardian_email: 'estranha@teste.test', guardian_name: 'Marta Lima' };
    await lia.pedir('POST', '/consents', aMae);
    const { codigo } = await responder(lia, 'dados', antes);
    expect(await estado()).toMatchObject({ status: antes, answered_by: 'estranha@teste.test' });
    await estranha.pedir('PATCH', '/me', { nome: 'Zeca Dias' });
    expect(await estado()).toMatchObject({ answered_by: 'Zeca Dias (estranha@teste.test)' });
    if (antes === 'aceite') await estranha.pedir('POST', '/guardian/claim', { codigo });
    await responder(lia, 'dados', 'desconhecido');
    await responder(lia, 'dados', 'recusado');
    expect(await estado()).toEqual({
      status: 'desconhecido',
      guardian_email: null,
      answered_by: 'estranha@teste.test',
      settled: null,
      allow_ranking: false,
      ranking_status: 'nenhum',
    });
    expect((await estranha.pedir('GET', '/guardian/educandos')).corpo).toEqual({ educandos: [] });
    await pedir(lia, '/consents', 'mae@teste.test');
    await responder(lia, 'dados', 'aceite');
    expect((await lia.push({})).pending).toBe(false);
  },
);

test.each(['bloqueada', 'apagada'])(
  'a guardian whose account is %s has no say, and a no still waits for a yes',
  async (como) => {
    const { db } = c.servidor;
    const fechada = async (quem: TelefoneDeTeste) => (await quem.push({})).pending;
    const [ines, helena] = [await c.daAmostra('ines'), await c.daAmostra('helena')];
    const pai = await c.pessoa('pai', 'encarregado');
    await db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [pai.id, ines.id]);
    await sair(helena, como);
    expect(await fechada(ines), 'her father stands behind the yes').toBe(false);
    expect(JSON.stringify((await ines.pedir('GET', '/consents/status')).corpo)).not.toContain('Helena');
    await sair(pai, como);
    expect(await fechada(ines)).toBe(true);
    await pedir(ines, '/consents', 'avo@teste.test');
    expect((await cartasPara('avo@teste.test')).length).toBe(1);
    await responder(ines, 'dados', 'aceite');
    expect(await fechada(ines)).toBe(false);

    const [matilde, paulo] = [await c.daAmostra('matilde'), await c.daAmostra('paulo')];
    await responder(matilde, 'dados', 'recusado');
    await sair(paulo, como);
    expect(await fechada(matilde)).toBe(true);
    await pedir(matilde, '/consents', 'engano@teste.test');
    await pedir(matilde, '/consents', 'avo@teste.test');
    expect([await fechada(matilde), (await cartasPara('avo@teste.test')).length]).toEqual([true, 3]);
    await responder(matilde, 'dados', 'aceite');
    expect(await fechada(matilde)).toBe(false);
  },
);

test.each([
  ['bloqueada', 'pai@teste.test'],
  ['bloqueada', 'pai@trabalho.test'],
  ['apagada', 'pai@teste.test'],
])(
  'a guardian whose account is %s doesn’t come back under another name, with the next code that the page of %s showed',
  async (como, carta) => {
    const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('mae', 'encarregado')];
    const [pai, pai2] = [await c.pessoa('pai', 'encarregado'), await c.pessoa('pai2', 'encarregado')];
    const codigo = async () =>
      (await c.servidor.db.first<{ codigo: string }>('SELECT codigo FROM consentimentos WHERE conta = ?', [lia.id]))
        ?.codigo;
    const ligar = async (quem: TelefoneDeTeste, com?: string) =>
      (await quem.pedir('POST', '/guardian/claim', { codigo: com })).estado;
    await pedir(lia, '/consents', carta);
    await responder(lia, 'dados', 'aceite');
    expect([await ligar(pai, await codigo()), await ligar(mae, await codigo())]).toEqual([200, 200]);
    const lido = await codigo();
    expect([await ligar(mae, lido), await codigo()], 'typed by the wrong one, it still serves').toEqual([200, lido]);
    await sair(pai, como);
    expect(await ligar(pai2, lido)).toBe(422);
    const { answered_by } = (await lia.pedir<Awaited<ReturnType<typeof apiConsentStatus>>>('GET', '/consents/status'))
      .corpo;
    expect(answered_by, 'who stands behind the yes now').toBe('mae@teste.test');
    await expect(responder(lia, 'dados', 'recusado', carta)).rejects.toThrow('já não responde');
  },
);

test.each([
  ['is blocked', ''],
  ['doesn’t know the child', 'mae@gmial.test'],
  ['doesn’t know the child, by a letter to the account', 'zeca@teste.test'],
])('a stranger with an account of another address %s: the child can ask the real mother', async (_, de) => {
  const [lia, zeca, alice] = [
    await c.pessoa('lia', 'atleta'),
    await c.pessoa('zeca', 'encarregado'),
    await c.daAmostra('alice'),
  ];
  await pedir(lia, '/consents', 'mae@gmial.test');
  const { codigo } = await responder(lia, 'dados', 'aceite');
  await pedir(lia, '/consents/ranking', 'mae@gmial.test');
  await responder(lia, 'ranking', 'recusado');
  expect((await zeca.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  expect(await pedir(lia, '/consents', 'mae@gmail.test')).toBe(422);
  if (de) await responder(lia, 'dados', 'desconhecido', de);
  else {
    await alice.pedir('POST', `/admin/users/${zeca.id}/block`);
    await pedir(lia, '/consents', 'mae@gmial.test');
    await responder(lia, 'dados', 'aceite');
  }
  expect((await lia.push({})).pending).toBe(true);
  expect(await pedir(lia, '/consents', 'mae@gmail.test')).toBe(204);
  expect(await cartasPara('mae@gmail.test')).toHaveLength(1);
  await responder(lia, 'dados', 'aceite');
  expect((await lia.push({})).pending).toBe(false);
  expect((await zeca.pedir('GET', '/guardian/educandos')).corpo).not.toMatchObject({ educandos: [{}] });
});

test('support ends the yes of a stranger who has no account: it makes one with that address, and blocks it', async () => {
  const [lia, alice] = [await c.pessoa('lia', 'atleta'), await c.daAmostra('alice')];
  const email = 'mae@gmial.test';
  await pedir(lia, '/consents', email);
  const { codigo } = await responder(lia, 'dados', 'aceite');
  await alice.pedir('POST', '/admin/users', {
    nome: 'Endereço errado',
    email,
    password: 'de-apoio',
    tipo: 'encarregado',
  });
  const contas = (await alice.pedir<{ id: number; email: string }[]>('GET', '/admin/users')).corpo;
  await alice.pedir('POST', `/admin/users/${contas.find((conta) => conta.email === email)?.id}/block`);
  expect((await lia.push({})).pending).toBe(true);
  const zeca = await c.pessoa('zeca', 'encarregado');
  expect((await zeca.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(422);
  expect(await pedir(lia, '/consents', 'mae@gmail.test')).toBe(204);
  await expect(responder(lia, 'dados', 'aceite', email)).rejects.toThrow('já não responde');
  await responder(lia, 'dados', 'aceite');
  expect((await lia.push({})).pending).toBe(false);
});

test('nobody becomes the guardian of an 18-year-old with the code of an old letter', async () => {
  const [lia, estranha] = [await c.pessoa('lia', 'atleta'), await c.pessoa('estranha', 'encarregado')];
  await pedir(lia, '/consents', 'mae@teste.test');
  const { codigo } = await responder(lia, 'dados', 'aceite');
  await fazer18(lia);
  const { estado, corpo } = await estranha.pedir('POST', '/guardian/claim', { codigo });
  expect([estado, corpo.message]).toEqual([422, expect.stringContaining('já fez 18 anos')]);
});

test('a guardian’s refusal of the data outlasts the 15th birthday, until a yes or the 18th', async () => {
  const [matilde, rui] = [await c.daAmostra('matilde'), await c.daAmostra('rui')];
  const fechado = async () => [
    (await matilde.push({})).pending,
    (await rui.pedir('GET', `/atletas/self-${matilde.id}/carga`)).estado === 403,
  ];
  expect(await fechado()).toEqual([false, false]);
  await responder(matilde, 'dados', 'recusado');
  expect(await fechado()).toEqual([true, true]);
  await pedir(matilde, '/consents');
  expect(await fechado()).toEqual([true, true]);
  await responder(matilde, 'dados', 'aceite');
  expect(await fechado()).toEqual([false, false]);
  await responder(matilde, 'dados', 'recusado');
  await fazer18(matilde);
  expect(await fechado()).toEqual([false, false]);
  const tomas = await c.daAmostra('tomas');
  await fazer18(tomas);
  await expect(responder(tomas, 'dados', 'recusado'), 'a yes of earlier days').rejects.toThrow('já não responde');
});

test.each([
  ['has made herself 16 since, and asked again', 12, 16],
  ['has made herself an adult since', 12, 25],
  ['had asked before her phone sent her age, and has made herself an adult since', 12, 25, 'antes'],
  ['had asked as one of 16', 16, 12],
])('a guardian’s no closes the account of a girl of 12 who %s', async (_, aoPedir, depois, pediu = 'depois') => {
  const sara = await c.pessoa('sara', 'atleta');
  const com = (anos: number) => `${new Date().getFullYear() - anos}-01-01`;
  const retida = async (idade: number) => {
    const atletas = [{ id: `self-${sara.id}`, nome: 'Sara', dataNascimento: com(idade), user_id: sara.id }];
    return (await sara.push({ atletas })).pending;
  };
  if (pediu === 'antes') await pedir(sara, '/consents');
  expect(await retida(aoPedir)).toBe(aoPedir < 15);
  if (pediu === 'depois') await pedir(sara, '/consents');
  expect(await retida(depois), 'an unanswered request holds back nobody of 15 or more').toBe(depois < 15);
  if (depois === 16) await pedir(sara, '/consents');
  await responder(sara, 'dados', 'recusado');
  expect([await retida(depois), await retida(16), await retida(25)]).toEqual([true, true, true]);
  const [dela] = (await sara.pull()).atletas ?? [];
  if (depois === 25) expect(dela, 'on her phone too').toMatchObject({ dataNascimento: com(12) });
  await responder(sara, 'dados', 'aceite');
  expect(await retida(16)).toBe(false);
});

test('what a girl of 12 agreed to as an adult waits for her mother’s answer once she is a child again', async () => {
  const [sara, mae] = [await c.pessoa('sara', 'atleta'), await c.pessoa('mae', 'encarregado')];
  const ter = async (anos: number) => {
    const dataNascimento = `${new Date().getFullYear() - anos}-01-01`;
    await sara.push({ atletas: [{ id: `self-${sara.id}`, nome: 'Sara', dataNascimento, user_id: sara.id }] });
  };
  const ver = async (quem: TelefoneDeTeste) => {
    const { clubes } = (await quem.pedir<Awaited<ReturnType<typeof apiMeusClubes>>>('GET', '/me/clubes')).corpo;
    const { consentimentos } = (
      await quem.pedir<Awaited<ReturnType<typeof apiConsentimentosModulos>>>('GET', '/me/consentimentos')
    ).corpo;
    return { ligacao: clubes[0], escola: consentimentos[0] };
  };
  await ter(12);
  await pedir(sara, '/consents', 'mae@teste.test');
  await ter(25);
  const clube = await c.servidor.db.first<{ id: number }>("SELECT id FROM clubes WHERE nome = 'União do Vale'");
  await c.acao('ligacoes-a-clubes', { atleta: String(sara.id), clube: String(clube?.id) });
  const { ligacao } = await ver(sara);
  expect((await sara.pedir('POST', `/me/clubes/${ligacao?.ligacao_id}/aceitar`)).estado).toBe(204);
  await c.acao('modulos/pedidos', { atleta: String(sara.id), clube: 'União do Vale', modulo: 'escolar' });
  const { escola } = await ver(sara);
  const sim = { decisao: 'aceite', texto_id: escola?.texto?.id };
  expect((await sara.pedir('POST', `/consentimentos/self-${sara.id}/escolar`, sim)).estado).toBe(204);

  await responder(sara, 'dados', 'recusado');
  const { codigo } = await responder(sara, 'dados', 'aceite');
  await mae.pedir('POST', '/guardian/claim', { codigo });
  expect(await ver(mae)).toMatchObject({
    ligacao: { status: 'pendente', pode_aceitar: true },
    escola: { estado: 'por_responder', pode_decidir: true },
  });
});

test('whoever asks for a guardian from 15 on loses nothing by a no, and can ask another one', async () => {
  const sara = await c.pessoa('sara', 'atleta');
  const mae = await c.pessoa('mae', 'encarregado');
  const dataNascimento = `${new Date().getFullYear() - 16}-01-01`;
  const atletas = [{ id: `self-${sara.id}`, nome: 'Sara', dataNascimento, user_id: sara.id }];
  const retida = async () => (await sara.push({ atletas })).pending;
  const estado = async () =>
    (await sara.pedir<Awaited<ReturnType<typeof apiConsentStatus>>>('GET', '/consents/status')).corpo;
  // Her phone may send her age only after the request.
  await pedir(sara, '/consents', 'engano@teste.test');
  expect(await retida()).toBe(false);
  await responder(sara, 'dados', 'recusado');
  expect(await estado()).toMatchObject({ status: 'declinado', answered_by: 'engano@teste.test', settled: null });
  expect(await retida()).toBe(false);

  await pedir(sara, '/consents', 'mae@teste.test');
  const { codigo } = await responder(sara, 'dados', 'aceite');
  expect((await mae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
  expect(await estado()).toMatchObject({ status: 'aceite', settled: 'guardian' });
  await responder(sara, 'dados', 'recusado');
  expect(await retida(), 'a yes that is taken back').toBe(false);
});

test('letters to any address carry no link in a name, and only so many go out in a day', async () => {
  const [ana, bia] = [await c.daAmostra('ana'), await c.pessoa('bia', 'atleta')];
  await bia.pedir('PATCH', '/me', { nome: 'Prémio! Vê em http://premio.test/x?1' });
  await pedir(bia, '/consents');
  expect(await cartasPara(AMIGA)).toEqual([expect.stringMatching(/^Prémio X\. pede a tua autorização/)]);

  await ana.push({ atletas: [{ id: 'pequeno', nome: 'www.premio.test' }] });
  const convidar = async (guardian_email: string) => {
    const { estado, corpo } = await ana.pedir('POST', '/consents/managed', { atleta_id: 'pequeno', guardian_email });
    return estado === 422 ? corpo.message : estado;
  };
  const convites = [];
  for (let vez = 0; vez < 4; vez++) convites.push(await convidar('mae@teste.test'));
  expect(convites).toEqual([204, 204, 204, expect.stringContaining('3 pedidos à mesma pessoa')]);
  expect((await cartasPara('mae@teste.test')).join()).not.toContain('www.');
  const confirmar = async () => (await bia.pedir('POST', '/email/confirmacao')).estado;
  expect([await confirmar(), await confirmar(), await confirmar(), await confirmar()]).toEqual([204, 204, 204, 422]);

  for (let n = 3; n < 60; n++) expect(await convidar(`mae${n}@teste.test`)).toBe(204);
  expect(await convidar('outra@teste.test')).toContain('60 pedidos');
  expect(await pedir(bia, '/consents'), 'another account’s letters').toBe(204);
  agora += 25 * HORA_MS;
  expect(await convidar('mae@teste.test')).toBe(204);
});

test.each(['the usual id', 'the id of a profile from before the account'])(
  'what a guardian does before the child’s phone has sent its profile holds once that comes with %s',
  async (qual) => {
    const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('mae', 'encarregado')];
    await pedir(lia, '/consents', 'mae@teste.test');
    await responder(lia, 'dados', 'aceite');
    const codigo = /código: (\w{8})$/.exec((await cartasPara('mae@teste.test')).at(-1) ?? '')?.[1];
    expect((await mae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
    const dela = async () =>
      (await mae.pedir<Awaited<ReturnType<typeof apiEducandos>>>('GET', '/guardian/educandos')).corpo.educandos[0]
        ?.atleta_id;
    const antes = await dela();
    const altura = { tipo: 'altura', valor: 151, medido_em: '2026-01-02' };
    const fisio = await c.servidor.db.first<{ codigo: string }>("SELECT codigo FROM contas WHERE tipo = 'fisio'");
    for (const [caminho, corpo] of [
      ['/guardian/medicoes', altura],
      ['/guardian/autorizacoes', { allow_pose: false }],
      ['/guardian/fisios', fisio ?? {}],
    ] as const) {
      expect((await mae.pedir('POST', caminho, { atleta_id: antes, ...corpo })).estado, caminho).toBeLessThan(300);
    }

    const id = qual.startsWith('the usual') ? `self-${lia.id}` : 'de-antes';
    await lia.push({ atletas: [{ id, nome: 'Lia', dataNascimento: '2014-03-07', user_id: lia.id }] });
    expect(await dela()).toBe(id);
    // The mother's screens may still have the former id.
    for (const atleta of [antes, id]) {
      const ler = async (oQue: string) => (await mae.pedir('GET', `/guardian/${oQue}?atleta_id=${atleta}`)).corpo;
      expect(await ler('medicoes')).toMatchObject({ medicoes: [{ ...altura, meu: true }] });
      expect(await ler('autorizacoes')).toMatchObject({ allow_pose: false });
      expect(await ler('fisios')).toMatchObject({ fisios: [{ atleta_id: id }] });
    }
    expect((await lia.pull()).measurements).toMatchObject([{ atleta_id: id, valor: 151 }]);
  },
);
