/*
 * Plays a random storm of gestures, restarts and changed rights over several phones and one
 * server, then checks that every phone holds what its account is entitled to. `criarMundo`
 * supplies the chance, clock, network and server that the people and the family share, so a seed
 * names one storm. After the storm the network is calmed and the phones settle before anything is
 * compared. `devidasA` works out the expected lists from the server's tables, and `feitas`
 * remembers the finished analyses so that lost ones can be found.
 */
import { expect, test } from 'vitest';
import { criarMundo, type Mundo, sementes } from '@/data/sync/tempestade/mundo.apoio';
import { definirAnaliseTecnica } from '@/server/analises/interruptor';
import { terminarLigacao } from '@/server/nucleo/ligacoes';
import { criarPessoa, type Feitas } from './pessoa.apoio';

const agora = () => new Date().toISOString();

/** What the guardian and the athlete do, away from these phones. */
function criarFamilia({ servico, acaso }: Mundo, atleta: number, treinadores: number[]) {
  const { db } = servico;
  // Restores all of a coach's links at once, both ended and read-only ones.
  const ligar = (treinador: number) =>
    db.run("UPDATE ligacoes SET estado = 'aceite', so_leitura = 0 WHERE treinador = ?", [treinador]);
  return {
    async mexer(): Promise<void> {
      const treinador = acaso.um(treinadores) ?? 0;
      const atletas = await db.all<{ id: string }>("SELECT id FROM linhas WHERE tabela = 'atletas' AND apagada = 0");
      // Half the time the switch turns for the athlete's own profile, otherwise for some athlete
      // not deleted, who may be a coach's own.
      const um = acaso.sim(0.5) ? `self-${atleta}` : (acaso.um(atletas)?.id ?? '');
      // `ligar` stands here twice so that rights return about as often as the two steps before it
      // take them away.
      await acaso.um([
        () => terminarLigacao({ db, agora: agora() }, { treinador, atleta }),
        () => db.run('UPDATE ligacoes SET so_leitura = 1 WHERE treinador = ?', [treinador]),
        () => ligar(treinador),
        () => ligar(treinador),
        () => definirAnaliseTecnica({ db, agora: agora() }, um, acaso.sim(0.6)),
      ])?.();
    },
    async permitirTudo(): Promise<void> {
      for (const treinador of treinadores) await ligar(treinador);
      for (const desligada of await db.all<{ atleta: string }>('SELECT atleta FROM analises_desligadas')) {
        await definirAnaliseTecnica({ db, agora: agora() }, desligada.atleta, true);
      }
    },
  };
}

/** What an account may hold, read from the rights themselves and not from what the server has told its phones. */
async function devidasA({ servico: { db } }: Mundo, conta: number) {
  // Three things must hold: the athlete's row is alive, the analyses are not switched off, and the
  // account owns the row or coaches its user through an accepted link that is not read-only.
  const analises = await db.all<{ id: string; atleta: string }>(
    `SELECT a.id, a.atleta FROM linhas a JOIN linhas l ON l.tabela = 'atletas' AND l.id = a.atleta AND l.apagada = 0
     WHERE a.tabela = 'pose_analyses' AND a.apagada = 0 AND a.atleta NOT IN (SELECT atleta FROM analises_desligadas)
     AND (l.dono = ? OR l.user_id IN (
       SELECT atleta FROM ligacoes WHERE treinador = ? AND estado = 'aceite' AND NOT so_leitura))`,
    [conta, conta],
  );
  const decisoes = await db.all<{ analise: string; decisao: string }>(
    'SELECT analise, decisao FROM decisoes_de_pose WHERE conta = ?',
    [conta],
  );
  // Same shape and order as `pessoa.analises`, since the two lists are compared as text. A missing
  // decision becomes an empty last field in both.
  return analises.map(({ id, atleta }) => [id, atleta, decisoes.find((d) => d.analise === id)?.decisao].join()).sort();
}

/**
 * Two coaches, one with two phones, and an athlete film and judge on a network that loses, delays and repeats, while
 * links end and return, the guardian's switch turns, and athletes are merged and deleted. `SEMENTES=1-200` is a soak.
 */
async function tempestade(mundo: Mundo): Promise<void> {
  const { acaso, relogio, servico, rede } = mundo;
  const bia = await servico.registar('bia', 'atleta');
  const [ana, rui] = [await servico.registar('ana', 'treinador_gr'), await servico.registar('rui', 'treinador_gr')];
  for (const treinador of [ana, rui]) await servico.ligar(treinador, bia);
  const familia = criarFamilia(mundo, bia, [ana, rui]);
  const feitas: Feitas = new Map();
  const pessoas: Awaited<ReturnType<typeof criarPessoa>>[] = [];
  // The repeated `ana` gives one account two phones, which must end up alike.
  for (const conta of [bia, ana, ana, rui]) pessoas.push(await criarPessoa(mundo, `t${pessoas.length}`, conta, feitas));

  // In a quarter of the storms the family never interferes, and then no analysis that got its result may be lost.
  const mexe = acaso.sim(0.75) ? acaso.entre(0.03, 0.2) : 0;
  const agitacao = acaso.entre(0.01, 0.15);
  for (let passo = 0; passo < 250; passo++) {
    if (acaso.sim(agitacao)) rede.mudarDeTempo();
    if (acaso.sim(agitacao / 3)) await acaso.um(pessoas)?.reiniciar();
    if (acaso.sim(mexe)) await familia.mexer();
    // Does not wait for the gesture, which runs as the clock advances; somebody still busy skips
    // the turn.
    acaso.um(pessoas)?.agir();
    await relogio.correr(acaso.entre(0, acaso.sim(0.1) ? 60_000 : 3000));
  }

  rede.acalmar();
  await relogio.correr(600_000);
  // The first round compares under the rights that the storm left, and only then is everything
  // permitted. The second shows that phones also regain what had been withheld.
  for (const depois of [familia.permitirTudo, async () => {}]) {
    // Twice over, because the first phone settles before the last one has sent its work.
    for (const pessoa of [...pessoas, ...pessoas]) await pessoa.acertar();
    for (const pessoa of pessoas) {
      expect(await pessoa.analises(), pessoa.nome).toEqual(await devidasA(mundo, pessoa.conta));
    }
    await depois();
  }

  const ids = async (sql: string) => (await servico.db.all<{ id: string }>(sql)).map(({ id }) => id);
  const vivas = await ids("SELECT id FROM linhas WHERE apagada = 0 AND tabela IN ('pose_analyses', 'atletas')");
  const fundidos = await ids('SELECT origem AS id FROM fusoes');
  // An analysis counts as lost only if its athlete is still alive or was merged into another. One
  // that went with a deleted athlete is no loss.
  const perdidas = [...feitas].filter(([id, de]) => !vivas.includes(id) && [...vivas, ...fundidos].includes(de));
  // Fails as well when nothing was finished, so an idle storm cannot pass.
  expect(feitas.size).toBeGreaterThan(perdidas.length);
  if (!mexe) expect(perdidas).toEqual([]);
}

test.each(sementes('1-3'))('after storm %i each phone holds the analyses it may see', async (n) => {
  const mundo = await criarMundo(n);
  try {
    await tempestade(mundo);
  } finally {
    await mundo.fechar();
  }
});
