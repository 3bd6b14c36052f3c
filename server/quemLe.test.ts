/*
 * Marks planted in a child's data show who can read what. Every person in the sample world reads
 * through the service, and each reading pairs a person with a mark that turned up. The table
 * QUEM_LE holds who should find which mark, and RETIRADAS holds what each withdrawal should take
 * away. The readings made once in beforeAll are the state before any withdrawal, and the tests of
 * both tables share them. The remaining tests build worlds of their own, to try out false claims
 * on a child, writes by strangers and a child whose phone never synced.
 */
import { beforeAll, expect, test } from 'vitest';
import type { apiEducandos } from '@/data/api';
import { emailDe } from './amostra/amostra';
import { cenario, type TelefoneDeTeste } from './cenario.apoio';
import { FAMILIAS } from './familias';
import { criancaMarcada, type Leitura, MARCAS, type Marca } from './quemLe.apoio';
import { exigirMarcas } from './semMarca.apoio';

/** Everybody with an account: the photo is in the rankings. */
const TODOS =
  'atleta encarregada outraEncarregada treinadora soLeitura adjunto adjuntoRetirado fisio fisioDoClube direcaoDaEquipa direcaoLigada administradora';

/**
 * The words stand in the order of `quem`, which is that of the sample's people with `ligacao`
 * last, since the lists are compared as whole strings. A name in the wrong place fails the test
 * just as a wrong reader does. Record<Marca, string> makes the compiler ask for a line here for
 * each new mark.
 */
const QUEM_LE: Record<Marca, string> = {
  nome: 'atleta encarregada treinadora soLeitura adjunto fisio direcaoDaEquipa direcaoLigada administradora ligacao',
  // The club's physiotherapist was asked to follow her, and hasn't answered.
  conta: 'atleta encarregada treinadora soLeitura fisio fisioDoClube administradora',
  // Where two have the same name, a club's office reads it too, and in a team's assessments whoever leads the team.
  nascimento: 'atleta treinadora soLeitura fisio',
  telefone: 'atleta',
  foto: TODOS,
  medicao: 'atleta encarregada treinadora fisio ligacao',
  postura: 'atleta encarregada treinadora fisio ligacao',
  fotograma: 'atleta treinadora',
  resultado: 'atleta treinadora soLeitura',
  // Who hosted the room; the child's name is only there while the host may read it.
  flash: 'treinadora',
  avaliacao: 'atleta encarregada treinadora soLeitura adjunto direcaoDaEquipa',
  rotina: 'atleta encarregada treinadora soLeitura',
  treino: 'atleta treinadora',
  ausencia: 'atleta encarregada treinadora adjunto direcaoDaEquipa',
  clipe: 'atleta treinadora',
  video: 'atleta treinadora',
  diario: 'treinadora',
  estadoClinico: 'atleta encarregada treinadora fisio',
  notaClinica: 'fisio',
  resumo: 'encarregada fisio',
  plano: 'atleta treinadora fisio',
  execucao: 'atleta fisio',
  conversa: 'encarregada fisio',
  partilhada: 'encarregada treinadora fisio',
  anexo: 'encarregada fisio',
  escola: 'atleta encarregada treinadora',
  destinatario: 'encarregada',
  quota: 'atleta encarregada direcaoDaEquipa administradora',
  documento: 'atleta encarregada direcaoDaEquipa administradora',
  ficheiro: 'atleta encarregada direcaoDaEquipa administradora',
  ficheiroDela: 'atleta encarregada direcaoDaEquipa administradora',
  ficheiroDoClube: 'direcaoDaEquipa administradora',
};

type Mundo = Awaited<ReturnType<typeof criancaMarcada>>;

/** The guardian does `verbo` to the row of `lista` that holds `valor`. */
async function retirar({ pessoas, atleta }: Mundo, lista: string, valor: unknown, verbo: string): Promise<void> {
  // The list is the first value of the answer's object, whatever its key is called. The row is the
  // first with a field strictly equal to `valor`, so a name finds a person, and `true` finds the
  // first row with any field that is true.
  const { corpo } = await pessoas.encarregada.pedir('GET', `${lista}?atleta_id=${atleta}`);
  const [linhas] = Object.values(corpo) as Record<string, unknown>[][];
  const linha = linhas?.find((l) => Object.values(l).includes(valor));
  // A row that carries a `ligacao_id` is addressed by it, and others by their own id. The 204 is
  // checked here because a withdrawal that was refused would otherwise show up later as a puzzling
  // difference in who reads what.
  const { estado } = await pessoas.encarregada.pedir('POST', `${lista}/${linha?.ligacao_id ?? linha?.id}/${verbo}`);
  expect(estado).toBe(204);
}
const autorizar = ({ pessoas, atleta: atleta_id }: Mundo, mudanca: object) =>
  pessoas.encarregada.pedir('POST', '/guardian/autorizacoes', { atleta_id, ...mudanca });

/** `sai` takes the say from a guardian who was a stranger. Then the child's mother says yes and is linked. */
async function depoisDeOutroSim({ acao, pessoas, atleta, pessoa }: Mundo, sai: () => Promise<unknown>): Promise<void> {
  // The order matters: the stranger's say has to be gone before the mother's yes, so that the new
  // yes is a second one and not an addition to the first. The code that comes with the yes is what
  // links her, and the 200 makes sure that she is linked before anything is read.
  await sai();
  const mae = await pessoa('mae', 'encarregado');
  await pessoas.atleta.pedir('POST', '/consents', { atleta_id: atleta, guardian_email: 'mae@teste.test' });
  const { codigo } = await acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'aceite' });
  expect((await mae.pedir('POST', '/guardian/claim', { codigo })).estado).toBe(200);
}

/**
 * These are the words that the withdrawal test builds. `menos` lists what was lost, `só` what is
 * left, and `nada` means that no mark is left. The athlete, her guardian, the coach, `soLeitura`
 * and `fisio` aren't named, so they must keep the photo.
 */
const SEM_A_FOTO = {
  outraEncarregada: 'nada',
  adjunto: 'menos foto',
  adjuntoRetirado: 'nada',
  fisioDoClube: 'só conta',
  direcaoDaEquipa: 'menos foto',
  direcaoLigada: 'só nome',
  administradora: 'menos foto',
};
/**
 * The later keys replace those of the spread: `fisioDoClube` goes from `só conta` to `nada`, and
 * `direcaoLigada` from `só nome` to `nada`. The adjunct, the team's direction and the
 * administrator keep the entries without the photo.
 */
const SEM_OS_CONVIDADOS = {
  ...SEM_A_FOTO,
  encarregada: 'nada',
  fisio: 'nada',
  fisioDoClube: 'nada',
  direcaoLigada: 'nada',
  ligacao: 'nada',
  atleta: 'menos plano execucao',
  treinadora: 'menos plano escola',
};

/** What others than the athlete can read while no guardian agrees. */
const SEM_O_SIM = {
  ...Object.fromEntries([...TODOS.split(' ').slice(1), 'ligacao'].map((q) => [q, 'nada'])),
  treinadora: 'só flash',
  direcaoDaEquipa: 'só quota',
  administradora: 'só conta quota',
};

/** What each withdrawal leaves to whom; it changes nothing for those who aren't named. */
const RETIRADAS: Record<string, { fazer: (m: Mundo) => Promise<unknown>; muda: Record<string, string> }> = {
  'a coach': {
    // The team's direction read nine marks and keeps three, so its entry says what is left. The
    // coach keeps the photo, which everybody with an account reads, and `flash`, which belongs to
    // whoever hosted the room.
    fazer: (m) => retirar(m, '/guardian/treinadores', 'Ana Figueiredo', 'retirar'),
    muda: {
      treinadora: 'só foto flash',
      adjunto: 'só foto',
      direcaoDaEquipa: 'só nome foto quota',
      administradora: 'só nome conta foto quota',
    },
  },
  'a merge of another child into her': {
    // Enzo is merged into her and the merge is then undone. The empty `muda` says that afterwards
    // nobody has lost a mark they could read before, so the undoing must give back everything that
    // the merge moved.
    async fazer(m) {
      const { db } = m.servidor;
      const enzo = await db.first<{ id: string }>("SELECT id FROM linhas WHERE dados ->> 'nome' = 'Enzo Malheiro'");
      expect((await m.fundir(m.pessoas.treinadora, enzo?.id, m.atleta)).estado).toBe(204);
      await m.acao('fusoes', { desfazer: '1' });
    },
    muda: {},
  },
  'a physiotherapist': {
    // The athlete and the coach are named too, since the plan goes for them along with the
    // physiotherapist who wrote it. The clinical state stays readable to both.
    fazer: (m) => retirar(m, '/guardian/fisios', 'Nuno Barreto', 'retirar'),
    muda: { fisio: 'só foto', atleta: 'menos plano execucao', treinadora: 'menos plano' },
  },
  'a club': {
    fazer: (m) => retirar(m, '/me/clubes', 'União do Vale', 'sair'),
    muda: { direcaoLigada: 'só foto' },
  },
  school: {
    fazer: (m) => m.pessoas.encarregada.pedir('POST', `/consentimentos/${m.atleta}/escolar/revogar`),
    muda: { atleta: 'menos escola', encarregada: 'menos escola', treinadora: 'menos escola' },
  },
  'posture analysis': {
    // `fotograma` and `video` go together with `postura`, but the three part ways in the next
    // case: once the permission is back `postura` can be read again, while the other two stay lost
    // to both who had them.
    fazer: (m) => autorizar(m, { allow_pose: false }),
    muda: {
      atleta: 'menos postura fotograma video',
      encarregada: 'menos postura',
      treinadora: 'menos postura fotograma video',
      fisio: 'menos postura',
      ligacao: 'menos postura',
    },
  },
  'posture analysis, and its return': {
    // The second change waits for the answer to the first, so that the service sees a real
    // withdrawal followed by a return.
    fazer: (m) => autorizar(m, { allow_pose: false }).then(() => autorizar(m, { allow_pose: true })),
    muda: { atleta: 'menos fotograma video', treinadora: 'menos fotograma video' },
  },
  'the ranking photo': {
    fazer: (m) => autorizar(m, { allow_ranking: false }),
    muda: SEM_A_FOTO,
  },
  'a share link': { fazer: (m) => retirar(m, '/guardian/partilhas', true, 'revogar'), muda: { ligacao: 'nada' } },
  "a guardian's say at 18": {
    // The 18th birthday is today, so that the summaries for her guardian are from before it.
    fazer: (m) =>
      m.servidor.db.run("UPDATE contas SET nascimento = date('now', 'localtime', '-18 years') WHERE id = ?", [
        m.pessoas.atleta.id,
      ]),
    muda: {
      encarregada: 'menos conversa partilhada anexo escola ficheiroDela',
      treinadora: 'menos escola',
      ligacao: 'nada',
    },
  },
  'a guardian’s say, of what was written at 18 or later': {
    // Born on this date she turned 18 on 1 January 2018, long before the sample's data was
    // written. That is why the guardian also loses `medicao`, `postura` and `resumo` here, which
    // the birthday of today leaves her.
    fazer: (m) => m.servidor.db.run("UPDATE contas SET nascimento = '2000-01-01' WHERE id = ?", [m.pessoas.atleta.id]),
    muda: {
      encarregada: 'menos medicao postura resumo conversa partilhada anexo escola ficheiroDela',
      treinadora: 'menos escola',
      ligacao: 'nada',
    },
  },
  // The blocked guardian had given the yes, and nobody else stands behind it.
  'a guardian’s account, by an administrator': {
    fazer: (m) => m.pessoas.administradora.pedir('POST', `/admin/users/${m.pessoas.encarregada.id}/block`),
    muda: { ...SEM_O_SIM, atleta: 'menos plano execucao' },
  },
  'a guardian’s account by a slip, and its return': {
    // The same address blocks and unblocks, so the second round gives the account back. She signs
    // in again before everything is read, and nobody may have lost anything by the detour.
    async fazer({ pessoas: { administradora, encarregada } }) {
      for (let vez = 0; vez < 2; vez++) await administradora.pedir('POST', `/admin/users/${encarregada.id}/block`);
      await encarregada.entrar(emailDe('helena'));
    },
    muda: {},
  },
  'a guardian’s account by a slip, then the other one’s, and the first one’s return': {
    // The list blocks the mother, then the father, and then unblocks the mother, so that for a
    // while no guardian is left and he stays blocked at the end. One guardian's return has to be
    // enough to bring everything back. The father isn't in `quem`, so what he reads isn't
    // compared.
    async fazer({ servidor, pessoa, pessoas: { administradora, encarregada, atleta } }) {
      const pai = await pessoa('pai', 'encarregado');
      await servidor.db.run('INSERT INTO educandos (encarregado, atleta) VALUES (?, ?)', [pai.id, atleta.id]);
      for (const { id } of [encarregada, pai, encarregada])
        await administradora.pedir('POST', `/admin/users/${id}/block`);
      await encarregada.entrar(emailDe('helena'));
    },
    muda: {},
  },
  // All is back but the photo, which needs an answer of its own again.
  'a child by a slip, and the same guardian’s new yes': {
    async fazer({ acao }) {
      for (const estado of ['desconhecido', 'aceite']) {
        await acao('consentimentos', { atleta: 'ines', genero: 'dados', estado });
      }
    },
    muda: SEM_A_FOTO,
  },
  'whom a blocked stranger let in, who is unblocked later': {
    // The first call blocks her before the other guardian's yes, and the second unblocks her after
    // it. Getting the account back must not give her the child again, nor bring back those she had
    // let in: in the expected table she, the physiotherapist and the share link read nothing.
    async fazer(m) {
      const { administradora, encarregada } = m.pessoas;
      const bloquear = () => administradora.pedir('POST', `/admin/users/${encarregada.id}/block`);
      await depoisDeOutroSim(m, bloquear);
      await bloquear();
      await encarregada.entrar(emailDe('helena'));
    },
    muda: SEM_OS_CONVIDADOS,
  },
  'whom a stranger let in who doesn’t know her': {
    fazer: (m) =>
      depoisDeOutroSim(m, () => m.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'desconhecido' })),
    muda: SEM_OS_CONVIDADOS,
  },
  "the account's consent": {
    // The athlete isn't named, so she must go on reading all that she read before. The guardian's
    // entry replaces the `nada` of the spread, because the account's own data stays with her.
    fazer: (m) => m.acao('consentimentos', { atleta: 'ines', genero: 'dados', estado: 'recusado' }),
    muda: { ...SEM_O_SIM, encarregada: 'só conta' },
  },
};

/**
 * The order of the marks here is the order of the words in every `menos` and `só` that the
 * withdrawal test builds, so the entries of RETIRADAS have to follow it.
 */
const NOMES = Object.keys(MARCAS) as Marca[];
/**
 * Going through the marks and not the readings gives each mark once, in a fixed order, however
 * many addresses gave it away.
 */
const lidasPor = (quem: string, leituras: readonly Leitura[]) =>
  NOMES.filter((marca) => leituras.some((l) => l.quem === quem && l.marca === marca));

/**
 * Set once in beforeAll and not changed after that, so that the cases of withdrawal can all be
 * compared with the same first reading. Some tests below have an `antes` or a `quem` of their own
 * that hides these.
 */
let antes: Leitura[];
let quem: string[];
beforeAll(async () => {
  const mundo = await criancaMarcada();
  quem = [...Object.keys(mundo.pessoas), 'ligacao'];
  antes = await mundo.lerTudo();
  await mundo.servidor.parar();
});

test('who reads which data of a child, through any address of the service', () => {
  // Compared first, since a failure here names the address that gave the data away.
  expect(antes.filter((l) => !QUEM_LE[l.marca].split(' ').includes(l.quem))).toEqual([]);
  const leem = (marca: Marca) => quem.filter((q) => lidasPor(q, antes).includes(marca)).join(' ');
  // The check before this finds readers too many. This one also finds those too few, since a
  // person who should read a mark and doesn't is missing from the string.
  expect(Object.fromEntries(NOMES.map((marca) => [marca, leem(marca)]))).toEqual(QUEM_LE);
});

// Leaving out the mark of the plan must make its column the one thing complained about. The
// pattern wants it straight after the colon and at the very end, so a message that listed a second
// column would fail.
test('what is kept about a child and has neither a mark nor a word on why not fails by its name', async () => {
  const { servidor } = await cenario();
  const { plano: _, ...outras } = MARCAS;
  await expect(exigirMarcas(servidor.db, Object.values(outras))).rejects.toThrow(/: planos_fisio\.titulo$/);
});

test.each(Object.entries(RETIRADAS))('what withdrawing %s takes from whom, at once', async (_, { fazer, muda }) => {
  // Each case gets a world of its own, as a withdrawal changes the data for good and would
  // otherwise add to the next one.
  const mundo = await criancaMarcada();
  await fazer(mundo);
  const depois = await mundo.lerTudo(antes);
  await mundo.servidor.parar();
  const mudou: Record<string, string> = {};
  for (const q of quem) {
    const ficam = lidasPor(q, depois);
    const perdidas = lidasPor(q, antes).filter((marca) => !ficam.includes(marca));
    // Those who lost nothing stay out of the result, so the comparison at the end also proves that
    // nobody but the people named in `muda` lost a mark. A mark that someone gained wouldn't show.
    if (!perdidas.length) continue;
    const resta = ficam.length ? `só ${ficam.join(' ')}` : 'nada';
    // The shorter list wins, and a tie goes to `só`. When the coach leaves, the administrator goes
    // from eight marks to four: four lost isn't less than four kept, so the entry is `só nome
    // conta foto quota`.
    mudou[q] = perdidas.length < ficam.length ? `menos ${perdidas.join(' ')}` : resta;
  }
  expect(mudou).toEqual(muda);
});

test('no coach becomes the athlete of a child, by saying so, by merging or with accounts of his own', async () => {
  const c = await cenario();
  const [ana, sonia, duplo] = [
    await c.daAmostra('ana'),
    await c.daAmostra('sonia', 'brenn'),
    await c.pessoa('duplo', 'atleta'),
  ];
  // Picks a paper about Enzo that the club sent in, together with its club. The coach and the
  // false athlete will try to open this one.
  const papel = await c.servidor.db.first<{ id: number; clube: number; atleta: string }>(
    `SELECT d.id, d.clube, d.atleta FROM documentos d JOIN linhas l ON l.id = d.atleta
     WHERE l.dados ->> 'nome' = 'Enzo Malheiro' AND d.enviado_papel = 'clube'`,
  );
  const { atleta: enzo = '', clube, id } = papel ?? {};
  const abre = async (quem: TelefoneDeTeste) => (await quem.pedir('GET', `/documentos/${id}/ficheiro`)).estado;
  const papeisDe = async (quem: TelefoneDeTeste) =>
    JSON.stringify((await quem.pedir('GET', '/me/documentos')).corpo).includes('nome_original');
  /** What the office has of everybody: who owes what, and how many papers. */
  const daSecretaria = async () => [
    (await sonia.pedir('GET', `/entidades/${clube}/prestacoes`)).corpo,
    await c.servidor.db.all('SELECT count(*) AS n FROM documentos WHERE clube = ?', [clube ?? 0]),
    await abre(sonia),
  ];
  const antes = await daSecretaria();
  // The later checks compare the office's view with this one, which would prove little if it were
  // empty. So the child has to be in the list of dues and the paper has to open before anything is
  // tried.
  expect([JSON.stringify(antes).includes('Enzo Malheiro'), await abre(sonia)]).toEqual([true, 200]);

  const linha = (await ana.pull()).atletas?.find((a) => a.id === enzo);
  // First attempt: the coach sends back the child's row as it was pulled, with her own account as
  // its athlete.
  await ana.push({ atletas: [{ ...linha, user_id: ana.id }] });
  expect([await abre(ana), await papeisDe(ana), await daSecretaria()]).toEqual([403, false, antes]);

  // Second attempt: a coach's second account claims the child's row, then makes a row of its own
  // and is linked to her, and she merges the child into that row. The merge itself is allowed,
  // hence the 204, but it must not open the child's papers to that account.
  const dele = `self-${duplo.id}`;
  await duplo.push({ atletas: [{ ...linha, user_id: duplo.id }] });
  await duplo.push({ atletas: [{ id: dele, nome: 'Duplo', dataNascimento: '1990-01-01', user_id: duplo.id }] });
  await c.acao('ligacoes', { treinador: 'ana', atleta: String(duplo.id), estado: 'aceite' });
  expect((await c.fundir(ana, enzo, dele)).estado).toBe(204);
  expect([await abre(duplo), await papeisDe(duplo), await daSecretaria()]).toEqual([403, false, antes]);

  // With both accounts gone the office still has who owed what, and its papers.
  await c.acao('contas', { pessoa: String(duplo.id), faz: 'apagar' });
  expect(await daSecretaria()).toEqual(antes);
  await c.acao('contas', { pessoa: 'ana', faz: 'apagar' });
  expect(await daSecretaria()).toEqual(antes);
  await c.servidor.parar();
});

test('no stranger changes anything of a child, through any address that writes', async () => {
  const mundo = await criancaMarcada();
  const estranhos = {
    treinador: await mundo.pessoa('estranho', 'treinador_gr'),
    atleta: await mundo.pessoa('estranha', 'atleta'),
    encarregada: mundo.pessoas.outraEncarregada,
    fisio: await mundo.pessoa('outro-fisio', 'fisio'),
  };
  await estranhos.treinador.push({ atletas: [{ id: 'do-estranho', nome: 'Dele' }] });
  // Taken once, before any stranger writes, and compared again after each of them. A changed
  // record shows up twice, as an old one that is missing and a new one that wasn't there. The
  // stranger's name is the message of the check, so a failure says who did it.
  const antes = await mundo.registosDela();
  for (const [quem, telefone] of Object.entries(estranhos)) {
    await mundo.escreverTudo(telefone);
    const depois = await mundo.registosDela();
    expect(
      { faltam: antes.filter((r) => !depois.includes(r)), novos: depois.filter((r) => !antes.includes(r)) },
      quem,
    ).toEqual({ faltam: [], novos: [] });
  }
  await mundo.servidor.parar();
});

test('of a child whose phone never synced after the yes, the guardian reads what there is, and nobody else anything', async () => {
  const c = await cenario();
  const [lia, mae] = [await c.pessoa('lia', 'atleta'), await c.pessoa('mae', 'encarregado')];
  // The id `no-telefone` stands for a row that was never pushed, so the yes has to work from the
  // account alone.
  await lia.pedir('POST', '/consents', { atleta_id: 'no-telefone', guardian_email: 'mae@teste.test' });
  const { codigo } = await c.acao('consentimentos', { atleta: String(lia.id), genero: 'dados', estado: 'aceite' });
  await mae.pedir('POST', '/guardian/claim', { codigo });

  // Takes the GET addresses that start with `/guardian/` or name an athlete anywhere in the path.
  // The other parameters get fixed values, while `:atletaId` stays in, as the last check needs to
  // know which paths had it.
  const caminhos = FAMILIAS.rotas
    .filter(({ metodo, caminho }) => metodo === 'GET' && /^\/guardian\/|:atletaId/.test(caminho))
    .map(({ caminho }) => caminho.replace(':modulo', 'escolar').replace(':chave', 'sprint_20m'));
  const ler = async (quem: TelefoneDeTeste, atleta: string) => {
    const leituras = caminhos.map(async (caminho) => {
      const { estado, corpo } = await quem.pedir('GET', `${caminho.replace(':atletaId', atleta)}?atleta_id=${atleta}`);
      return { caminho, recusada: estado === 403, dela: JSON.stringify(corpo).includes('lia@') };
    });
    return Promise.all(leituras);
  };
  const recusadas = (leituras: Awaited<ReturnType<typeof ler>>) =>
    leituras.filter((l) => l.recusada).map((l) => l.caminho);

  const { educandos } = (await mae.pedir<Awaited<ReturnType<typeof apiEducandos>>>('GET', '/guardian/educandos')).corpo;
  const dela = educandos[0]?.atleta_id ?? '';
  const ines = `self-${(await c.daAmostra('ines')).id}`;
  // The measure is a guardian whose child did sync: the mother must be refused at the same
  // addresses as Helena is for Ines, no more and no fewer.
  expect(recusadas(await ler(mae, dela))).toEqual(recusadas(await ler(await c.daAmostra('helena'), ines)));
  for (const outro of ['olga', 'ana', 'filipa', 'tomas']) {
    // Where the path names the child, anything but a 403 counts as a reading. Elsewhere an answer
    // is fine, since it may be about the reader's own children, as long as the girl's address
    // isn't in it.
    const leu = (await ler(await c.daAmostra(outro), dela)).filter(
      (l) => l.dela || (!l.recusada && l.caminho.includes(':atletaId')),
    );
    expect(leu, outro).toEqual([]);
  }
  await c.servidor.parar();
});
