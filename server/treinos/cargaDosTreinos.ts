import { rotinaByKey } from '@/catalogue/rotinas/rotinas';
import type { Db } from '@/data/db';
import type { Done } from '@/data/tipos';
import { juntarPor } from '@/sessions/calendario/grupos';
import { minutosPlaneados, realizado } from '@/sessions/minutos';
import type { Entrada, Fonte } from '../atletas/carga/cargaDaSemana';
import { diaLocal } from '../nucleo/diaLocal';
import { itensDe } from './itens';
import type { Atribuicao } from './rotas';

const ESFORCO_DO_RPE: Record<string, Entrada['esforco']> = { facil: 'baixa', medio: 'media', duro: 'alta' };

const treino = (quando: string, minutos: number, esforco: Entrada['esforco'] = null): Entrada => ({
  dia: diaLocal(quando),
  genero: 'treino',
  minutos,
  esforco,
});

/** A synced row holds whatever a phone sent. */
const comSegundos = <I extends { durationSec: unknown }>(itens: I[]) =>
  itens.map((item) => ({ ...item, durationSec: Math.max(0, Number(item.durationSec) || 0) }));

/**
 * Anybody's phone can name any athlete in a session: only those who train the athlete add to the load. What was done
 * `ate` the end of a link stays, or the next coach's first week would look like a sudden rise.
 */
const QUEM_O_TREINA = `
  SELECT dono AS conta, NULL AS ate FROM linhas WHERE tabela = 'atletas' AND espaco = 0 AND id = ?
  UNION SELECT g.treinador, IIF(g.estado = 'terminada', date(g.em), NULL) FROM ligacoes g
    JOIN linhas l ON l.user_id = g.atleta AND l.tabela = 'atletas' AND l.espaco = 0
    WHERE l.id = ? AND g.estado IN ('aceite', 'terminada') AND g.so_leitura = 0
  UNION SELECT a.conta, NULL FROM adjuntos a JOIN membros m ON m.equipa = a.equipa WHERE m.atleta = ?`;

const ITENS_DAS_SESSOES_FEITAS = `
  WITH treina AS (${QUEM_O_TREINA})
  SELECT s.espaco, s.id AS sessao, CAST(s.dados->>'date' AS TEXT) AS dia,
    s.dados->>'planId' AS plano, i.dados->>'done' AS done, i.dados->>'durationSec' AS durationSec
  FROM linhas s
  JOIN linhas i ON i.pai = s.id AND i.espaco = s.espaco AND i.tabela = 'session_instance_items' AND i.apagada = 0
  WHERE s.tabela = 'session_instances' AND s.espaco IN (SELECT conta FROM treina) AND s.apagada = 0
    AND EXISTS (SELECT 1 FROM treina WHERE conta = s.espaco AND (ate IS NULL OR s.dados->>'date' <= ate))
    AND s.dados->>'status' = 'realizada' AND dia IS NOT NULL
    AND CASE s.dados->>'targetType'
      WHEN 'athlete' THEN s.dados->>'targetRef' = ?
      ELSE ? IN (SELECT value FROM json_each(s.dados, '$.presencas') WHERE value IS NOT NULL) END`;

interface ItemFeito {
  espaco: number;
  sessao: string;
  dia: string;
  plano: string | null;
  done: Done | null;
  durationSec: unknown;
}

/** Of a session that was marked done as a whole, with none of its exercises, the planned minutes count. */
function daSessao(feitos: ItemFeito[]): Entrada {
  const itens = comSegundos(feitos).map(({ done, durationSec }) => ({ done: done ?? 'nao', durationSec }));
  const porMarcar = itens.every(({ done }) => done === 'nao');
  return treino(feitos[0]?.dia ?? '', porMarcar ? minutosPlaneados(itens) : realizado({ itens }).real);
}

const lugarDe = (plano: string, dia: string) => `${diaLocal(dia)} ${plano}`;

/**
 * The done sessions that an athlete was in, and the completed trainings. A plan that the coach gave as a training and
 * also ran as a session that day was done once.
 */
async function dosPlanos(db: Db, atleta: string): Promise<Entrada[]> {
  const itens = await db.all<ItemFeito>(ITENS_DAS_SESSOES_FEITAS, Array(5).fill(atleta));
  const sessoes = [...juntarPor(itens, ({ espaco, sessao }) => `${espaco} ${sessao}`).values()];
  const corridos = new Set(itens.map(({ plano, dia }) => plano && lugarDe(plano, dia)));
  const concluidas = await db.all<Atribuicao & { concluida_em: string }>(
    'SELECT * FROM atribuicoes WHERE atleta = ? AND concluida_em IS NOT NULL AND apagada = 0',
    [atleta],
  );
  // A training that was ticked off on another day still belongs to the session on the day for which it was given.
  const correu = ({ plano, para, concluida_em }: (typeof concluidas)[number]) =>
    plano !== null && [para, concluida_em].some((dia) => dia && corridos.has(lugarDe(plano, dia)));
  const sozinho = concluidas.filter((a) => !correu(a));
  return [
    ...sessoes.map(daSessao),
    ...sozinho.map((a) => treino(a.concluida_em, minutosPlaneados(comSegundos(itensDe(a))))),
  ];
}

async function dasRotinas(db: Db, atleta: string): Promise<Entrada[]> {
  const feitas = await db.all<{ done_at: string; rotina: string; rpe: string | null }>(
    "SELECT done_at, dados->>'routine_key' AS rotina, dados->>'rpe' AS rpe FROM rotinas WHERE atleta = ?",
    [atleta],
  );
  return feitas.map(({ done_at, rotina, rpe }) =>
    treino(done_at, rotinaByKey(rotina)?.duracaoMin ?? 0, ESFORCO_DO_RPE[rpe ?? '']),
  );
}

/** What an athlete trained by the coaches' plans, and the free routines. */
export const cargaDosTreinos: Fonte = async ({ db }, atleta) =>
  (await Promise.all([dosPlanos, dasRotinas].map((de) => de(db, atleta)))).flat();
