import { abrir } from './abrir.apoio';
import type { Gesto, Momento } from './gestos.apoio';
import type { Palavra } from './livro.apoio';

/** A team as a phone shows it. `id` is that under which its maker's phone made it. */
interface Equipa {
  id: string;
  ref: string;
  daqui: boolean;
}

async function verEquipas({ store, api }: Momento): Promise<Equipa[]> {
  abrir({ store, api }, async (token, db, pedidaEm) => {
    const { teams } = await api.apiListTeams(token);
    await store.guardarLista(db, teams, pedidaEm);
  });
  const db = await store.getDb();
  const lista = (await store.listaGuardada(db))?.dados ?? [];
  const feitas = (await store.equipasFeitasAqui(db, '')).map(({ localId }) => localId);
  const todas = [
    ...feitas.map((id) => ({ id, ref: id, daqui: true })),
    ...lista.flatMap(({ id, client_op_id }) =>
      client_op_id && !feitas.includes(client_op_id) ? [{ id: client_op_id, ref: String(id), daqui: false }] : [],
    ),
  ];
  const ops = await Promise.all(todas.map(({ ref }) => store.opsSobreEquipa(db, ref, '')));
  return todas.filter((_, i) => !ops[i]?.some(({ op }) => op === 'deleteTeam'));
}

/**
 * Notes what somebody wants from now on. Until `passos` is done the former wish counts as well, and what the phone
 * shows: one that is full, or whose app is ended, may or may not have kept the new one.
 */
async function querer<T>(
  palavra: Palavra<T>,
  quem: string,
  { de, para }: { de: Iterable<T>; para: T },
  passos: () => Promise<unknown>,
): Promise<void> {
  palavra.set(quem, new Set([...(palavra.get(quem) ?? []), ...de, para]));
  await passos();
  palavra.set(quem, new Set([para]));
}

async function mexerNumaEquipa(momento: Momento): Promise<unknown> {
  const { store, acaso, n, livro, user, quem } = momento;
  if (user?.tipo !== 'treinador') return null;
  const nome = `Equipa ${n}`;
  const equipas = await verEquipas(momento);
  const equipa = equipas.length < 2 && acaso.sim(0.5) ? null : acaso.um(equipas);
  if (!equipa) {
    const nova = await store.criarEquipaLocal(nome);
    return livro.equipas.set(nova, new Map([[quem, new Set([nome])]]));
  }
  const nomes = livro.equipas.get(equipa.id);
  if (!nomes) return null;
  const de = [...nomes.values()].flatMap((deles) => [...deles]);
  if (acaso.sim(0.1)) {
    return querer(nomes, quem, { de, para: null }, async () => {
      if (equipa.daqui) return store.apagarEquipaLocal(equipa.id);
      await store.enfileirarOpEquipa({ op: 'deleteTeam', teamRef: equipa.ref });
      return store.esquecerEquipa(await store.getDb(), Number(equipa.ref));
    });
  }
  // Several changes of one team often wait together.
  for (const para of [nome, `Equipa ${livro.novoNumero()}`, `Equipa ${livro.novoNumero()}`]) {
    await querer(nomes, quem, { de, para }, () =>
      equipa.daqui
        ? store.atualizarEquipaLocal(equipa.id, { name: para })
        : store.enfileirarOpEquipa({ op: 'updateTeam', teamRef: equipa.ref, mudancas: { name: para } }),
    );
  }
  return null;
}

/** Adds an athlete to a team, or removes whoever is in it, as the phone shows it. */
async function mexerNosMembros(momento: Momento): Promise<unknown> {
  const { store, api, acaso, livro, user, quem } = momento;
  if (user?.tipo !== 'treinador') return null;
  const equipa = acaso.um(await verEquipas(momento));
  const atleta = acaso.um((await store.listAtletas()).slice(0, 3));
  if (!equipa || !atleta) return null;
  const db = await store.getDb();
  const id = await store.resolverServerTeamId(equipa.ref, db);
  if (id !== null) {
    abrir({ store, api }, async (token, db, pedidaEm) => {
      const { team } = await api.apiGetTeam(token, id);
      if (team) await store.guardarEquipa(db, { ...team, id }, [], pedidaEm, []);
    });
  }
  const guardada = id === null ? null : await store.equipaGuardada(db, id);
  const membro = guardada?.dados.members.find(({ atleta_id }) => atleta_id === atleta.id);
  const ops = await store.opsSobreEquipa(db, equipa.ref, guardada?.pedidaEm ?? '');
  const sobreEle = ops.findLast((op) => op.atletaId === atleta.id || (membro && op.memberId === membro.id));
  const dentro = sobreEle ? sobreEle.op === 'addMember' : !!membro;

  const chave = `${equipa.id}/${atleta.id}`;
  const estado = livro.membros.get(chave) ?? new Map();
  livro.membros.set(chave, estado);
  return querer(estado, quem, { de: [dentro], para: !dentro }, async () => {
    if (!dentro) return store.enfileirarOpEquipa({ op: 'addMember', teamRef: equipa.ref, atletaId: atleta.id });
    if (membro && !sobreEle) {
      return store.enfileirarOpEquipa({ op: 'removeMember', teamRef: equipa.ref, memberId: membro.id });
    }
    if (await store.cancelarAddMembroPendente(equipa.ref, atleta.id)) return null;
    return store.enfileirarOpEquipa({ op: 'undoAddMember', teamRef: equipa.ref, atletaId: atleta.id });
  });
}

export const EQUIPAS: readonly Gesto[] = [
  mexerNumaEquipa,
  mexerNumaEquipa,
  mexerNumaEquipa,
  mexerNosMembros,
  mexerNosMembros,
  mexerNosMembros,
];
