import { afterEach, expect, test, vi } from 'vitest';
import { criarMundo, type Mundo } from '@/data/sync/tempestade/mundo.apoio';
import type { Assignment } from '@/data/tipos';

let mundo: Mundo;
afterEach(() => mundo.fechar());

const DIA_MS = 24 * 60 * 60_000;
const CAMPOS = { name: 'Sábado', description: '', clubeId: null, clube: null };

/** A coach's phone with one athlete and a team made on it. Only the syncs that a test asks for run. */
async function comEquipa() {
  mundo = await criarMundo();
  const { relogio, servico } = mundo;
  const conta = await servico.registar('ana', 'treinador_gr');
  const auth = await servico.entrar(conta);
  const { processo, app } = await mundo.telefone('um');
  const equipas = { ...(await import('./leituras')), ...(await import('./mudancas')) };
  const fazer = <T>(passos: () => Promise<T>) => relogio.fazer(processo, passos);
  await fazer(() => app.login.comecarLogin(auth));
  app.sync.setSyncRunner(null);
  const gil = await fazer(() => app.store.createAtleta({ nome: 'Gil', dataNascimento: '2012-01-01' }));
  const ref = await fazer(() => equipas.criarEquipa(CAMPOS));
  return { ...app, ...equipas, fazer, gil, ref, token: auth.token, sincronizar: () => app.sync.runSync(auth.token) };
}

test('a team and its member that were sent just before the network went are still there, under both references', async () => {
  const t = await comEquipa();
  await t.fazer(async () => {
    await t.buscarEquipas(t.token);
    await t.adicionarMembro(t.ref, t.gil.id);
    await t.sincronizar();
    const lista = await t.lerEquipas();
    expect(lista).toMatchObject([{ name: 'Sábado', count: 1, teamId: expect.any(Number) }]);
    const id = lista?.[0]?.routeId as string;
    const equipa = await t.lerEquipa(t.ref);
    expect(equipa).toMatchObject({ routeId: id, membros: [{ nome: 'Gil', id: -1, pending: false }] });
    expect(await t.lerEquipa(id)).toEqual(equipa);

    // The row still looks like an addition, but there is nothing left to withdraw.
    for (const membro of equipa?.membros ?? []) await t.removerMembro(id, membro);
    expect((await t.lerEquipa(id))?.membros).toEqual([]);
    await t.sincronizar();
    expect((await t.api.apiGetTeam(t.token, id)).team?.members).toEqual([]);
  });
});

test('an edit without network leaves what another phone has changed, also when it is sent twice', async () => {
  const t = await comEquipa();
  const { responder } = mundo.servico;
  await t.fazer(async () => {
    await t.sincronizar();
    const [equipa] = (await t.lerEquipas()) ?? [];
    if (!equipa) throw new Error('Falta a equipa.');
    const noOutro = (mudancas: object, op: string) => t.api.apiUpdateTeam(t.token, equipa.routeId, mudancas, op);
    const noServidor = async () => (await t.api.apiGetTeam(t.token, equipa.routeId)).team;
    await t.editarEquipa(equipa, { description: ' Às 18h ' });
    await noOutro({ name: 'Domingo' }, 'a');
    mundo.servico.responder = async (pedido) => {
      const resposta = await responder(pedido);
      return pedido.metodo === 'PATCH' ? { ...resposta, estado: 503 } : resposta;
    };
    await t.sincronizar();
    mundo.servico.responder = responder;
    expect(await noServidor()).toMatchObject({ name: 'Domingo', description: 'Às 18h' });

    await noOutro({ description: 'Às 19h' }, 'b');
    expect(await t.store.opsEquipaPorEnviar()).toHaveLength(1);
    await t.sincronizar();
    expect(await t.store.opsEquipaPorEnviar()).toEqual([]);
    expect(await noServidor()).toMatchObject({ name: 'Domingo', description: 'Às 19h' });
  });
});

test('a team shows its club, also where the server’s list names it without its id, until the coach leaves it', async () => {
  const t = await comEquipa();
  const { responder } = mundo.servico;
  const clube = { id: 7, nome: 'União', tipo: 'clube' };
  await t.fazer(async () => {
    const clubeDe = async (nome: string) => (await t.lerEquipas())?.find(({ name }) => name === nome)?.clube;
    await t.criarEquipa({ ...CAMPOS, name: 'Nova', clubeId: clube.id, clube });
    expect(await clubeDe('Nova')).toEqual(clube);

    await t.sincronizar();
    mundo.servico.responder = async (pedido) => {
      const resposta = await responder(pedido);
      const { teams = [] } = resposta.corpo as { teams?: object[] };
      return { ...resposta, corpo: { teams: teams.map((equipa) => ({ ...equipa, clube: { nome: 'União' } })) } };
    };
    await t.buscarEquipas(t.token);
    expect(await clubeDe('Sábado')).toEqual({ nome: 'União' });
    const equipa = (await t.lerEquipas())?.find(({ name }) => name === 'Sábado');
    if (equipa) await t.editarEquipa(equipa, { clubeId: null, clube: null });
    expect(await clubeDe('Sábado')).toBeNull();
  });
});

test('an addition queued under the local id is withdrawn under the server’s', async () => {
  const t = await comEquipa();
  await t.fazer(async () => {
    await t.sincronizar();
    await t.adicionarMembro(t.ref, t.gil.id);
    const id = String(await t.store.resolverServerTeamId(t.ref));
    expect(await t.store.addMembrosPendentes(id)).toEqual([t.gil.id]);
    expect(await t.store.cancelarAddMembroPendente(id, t.gil.id)).toBe(true);
    expect(await t.store.opsEquipaPorEnviar()).toEqual([]);
  });
});

test('a removed team comes back neither with a reply from before it was sent, nor with one that was under way', async () => {
  const t = await comEquipa();
  await t.fazer(async () => {
    await t.sincronizar();
    await t.buscarEquipas(t.token);
    const pedidaEm = t.store.nowIso();
    const { teams } = await t.api.apiListTeams(t.token);
    for (const equipa of (await t.lerEquipas()) ?? []) await t.removerEquipa(equipa);
    await t.buscarEquipas(t.token);
    expect(await t.lerEquipas()).toEqual([]);
    const aCaminhoDesde = t.store.nowIso();
    await t.sincronizar();
    for (const desde of [aCaminhoDesde, pedidaEm]) {
      await t.store.guardarLista(await t.store.getDb(), teams, desde);
      expect([teams.length, await t.lerEquipas()]).toEqual([1, []]);
    }
  });
});

test.each(['buscarEquipas', 'buscarEquipa'] as const)(
  '%s drops what the phone kept of a team that is gone',
  async (buscar) => {
    const t = await comEquipa();
    await t.fazer(async () => {
      await t.adicionarMembro(t.ref, t.gil.id);
      await t.sincronizar();
      await t.buscarEquipa(t.token, t.ref);
      const id = String(await t.store.resolverServerTeamId(t.ref));
      await t.store.setSetting(`plantel:${id}`, JSON.stringify([t.gil]));
      await t.api.apiDeleteTeam(t.token, id);

      const falhou = vi.fn();
      await t[buscar](t.token, id).catch(falhou);
      expect(falhou).toHaveBeenCalledTimes(buscar === 'buscarEquipa' ? 1 : 0);
      const guardado = [t.lerEquipa(t.ref), t.store.cacheGet(`team:${id}`), t.store.getSetting(`plantel:${id}`)];
      expect(await Promise.all(guardado)).toEqual([null, null, null]);
    });
  },
);

test('a refused addition waits while its athlete is on the phone, and goes with the athlete', async () => {
  const t = await comEquipa();
  await t.fazer(async () => {
    await t.sincronizar();
    const db = await t.store.getDb();
    await db.run("UPDATE atletas SET id = 'que-o-servidor-nao-conhece'");
    await t.adicionarMembro(t.ref, 'que-o-servidor-nao-conhece');
    await t.sincronizar();
    expect((await t.lerEquipa(t.ref))?.membros).toMatchObject([{ nome: 'Gil', pending: true }]);
    await t.store.deleteAtleta('que-o-servidor-nao-conhece');
    await t.sincronizar();
    expect(await t.store.opsEquipaPorEnviar()).toEqual([]);
  });
});

test('a reply doesn’t bring back an athlete whose removal is still to be sent', async () => {
  const t = await comEquipa();
  await t.fazer(async () => {
    await t.adicionarMembro(t.ref, t.gil.id);
    await t.sincronizar();
    await t.store.deleteAtleta(t.gil.id);
    await t.buscarEquipa(t.token, t.ref);
    expect((await t.lerEquipa(t.ref))?.membros).toEqual([]);
  });
});

test('nor does a reply that was under way when a pull took the athlete', async () => {
  const t = await comEquipa();
  const { buscarTreinos } = await import('@/sessions');
  const { responder } = mundo.servico;
  await t.fazer(async () => {
    const rita = await t.store.createAtleta({ nome: 'Rita', dataNascimento: '2012-01-01' });
    await t.adicionarMembro(t.ref, t.gil.id);
    await t.sincronizar();
    await t.api.apiCreateAssignment(t.token, { atleta_id: rita.id, title: 'Queda', client_op_id: 'queda' });
    mundo.servico.responder = async (pedido) => {
      const resposta = await responder(pedido);
      const quem = pedido.caminho === '/coach/assignments' ? rita : t.gil;
      if (pedido.caminho.endsWith('/assignments')) await t.store.applyServerDeletion('atletas', quem.id);
      return resposta;
    };
    await t.buscarEquipa(t.token, t.ref);
    expect((await t.lerEquipa(t.ref))?.membros).toEqual([]);
    await buscarTreinos('coach', t.token);
    expect(await t.store.atribuicoesCache('coach')).toEqual([]);
  });
});

test('a fresh list takes a child who left out of all that an assistant’s phone kept of the team', async () => {
  const t = await comEquipa();
  const { servico } = mundo;
  const adjunta = await servico.entrar(await servico.registar('carla', 'treinador_gr'));
  const daAna = await servico.entrar((await t.fazer(() => t.api.getAuth()))?.user.id as number);
  await t.fazer(async () => {
    await t.adicionarMembro(t.ref, t.gil.id);
    await t.sincronizar();
    const id = (await t.store.resolverServerTeamId(t.ref)) as number;
    await t.api.apiNomearAdjunto(t.token, id, (await t.api.apiCoachCode(adjunta.token)).coach_code);
    await t.login.comecarLogin(adjunta);
    await t.buscarEquipa(adjunta.token, String(id));
    await t.store.setSetting(`plantel:${id}`, JSON.stringify([t.gil]));
    await t.store.guardarAtribuicoesCache('coach', [{ id: 1, team_id: id, atleta_id: t.gil.id } as Assignment]);
    const guardado = async () => [
      (await t.lerEquipa(String(id)))?.membros,
      JSON.parse((await t.store.getSetting(`plantel:${id}`)) as string),
      await t.store.atribuicoesCache('coach'),
    ];
    await t.buscarEquipa(adjunta.token, String(id));
    expect((await guardado()).map((lista) => lista.length)).toEqual([1, 1, 1]);

    const { team } = await t.api.apiGetTeam(daAna.token, id);
    await t.api.apiRemoveTeamMember(daAna.token, id, team?.members[0]?.id as number);
    await t.buscarEquipas(adjunta.token);
    expect(await guardado()).toEqual([[], [], []]);
  });
});

test('a phone that never opened a team has it for the pitch, and the next day whoever took a member’s place', async () => {
  const t = await comEquipa();
  const { responder } = mundo.servico;
  const pedidos: string[] = [];
  mundo.servico.responder = (pedido) => {
    pedidos.push(pedido.caminho);
    return responder(pedido);
  };
  const levar = async () => {
    await t.levarEquipas(t.token);
    return (await t.lerEquipa(t.ref))?.membros.map(({ nome, pending }) => ({ nome, pending }));
  };
  await t.fazer(async () => {
    await t.adicionarMembro(t.ref, t.gil.id);
    const rita = await t.store.createAtleta({ nome: 'Rita', dataNascimento: '2012-01-01' });
    await t.sincronizar();
    const id = (await t.store.resolverServerTeamId(t.ref)) as number;
    expect([await levar(), await levar()]).toEqual(Array(2).fill([{ nome: 'Gil', pending: false }]));
    expect(pedidos.filter((caminho) => caminho === `/teams/${id}`)).toHaveLength(1);

    const { team } = await t.api.apiGetTeam(t.token, id);
    await t.api.apiRemoveTeamMember(t.token, id, team?.members[0]?.id as number);
    await t.api.apiAddTeamMember(t.token, id, rita.id, 'no outro telemóvel');
  });
  await mundo.relogio.correr(DIA_MS);
  expect(await t.fazer(levar)).toEqual([{ nome: 'Rita', pending: false }]);
});

test.each([
  ['treinador_gr', expect.any(Number)],
  ['encarregado', null],
] as const)('a team made after a sign-out goes to the next account: %s', async (perfil, teamId) => {
  const t = await comEquipa();
  const outra = await mundo.servico.entrar(await mundo.servico.registar('outra', perfil));
  await t.fazer(() => t.store.sairDaConta());
  await t.fazer(async () => {
    await t.criarEquipa({ ...CAMPOS, name: 'Sem sessão' });
    await t.login.comecarLogin(outra);
    await t.sync.runSync(outra.token);
    const equipas = (await t.lerEquipas()) ?? [];
    expect(equipas).toMatchObject([{ name: 'Sem sessão', teamId }]);

    for (const equipa of equipas) await t.removerEquipa(equipa);
    await t.sync.runSync(outra.token);
    expect([await t.store.equipasLocaisPorSincronizar(), await t.store.opsEquipaPorEnviar()]).toEqual([[], []]);
  });
});
