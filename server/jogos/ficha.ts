import type { ContaDoAtleta, DadosDaFicha, DadosDoJogo } from '@/data/api';
import type { Db } from '@/data/db';
import { contagemDeGolos } from '@/matches/registos/eventos';
import { resultadoDaFicha } from '@/matches/registos/jogo';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import { avisosDaFicha } from './avisosDaFicha';
import { calcularFicha, estatisticasDe, titularesDe } from './calcularFicha';
import { eventosDe, lerJogo, linhasDe, linhasVisiveis, mudarJogo, mudarLinha } from './registos';
import { regrasDoEscalao } from './regrasDoEscalao';

/** A game as it stands, with all its lines and events and what follows from them. */
export async function contarJogo(db: Db, id: number, login?: string) {
  const jogo = await lerJogo(db, id);
  const regras = regrasDoEscalao(jogo);
  const linhas = await linhasDe(db, id);
  const eventos = await eventosDe(db, id, login);
  const jogaram = calcularFicha({ sistema: jogo.sistema, duracao: regras.duracao, linhas, eventos });
  return { jogo, regras, linhas, eventos, jogaram };
}

/** The sheet as the caller may see it. A hidden athlete's events still count, without the name. */
export async function fichaDe(autor: Autor, id: number): Promise<DadosDaFicha> {
  const { jogo, regras, linhas, eventos, jogaram } = await contarJogo(autor.db, id, autor.login);
  const convocatoria = await linhasVisiveis(autor, jogo);
  const nomeados = new Set(eventos.flatMap((e) => [e.atleta_id, e.atleta2_id]));

  const semOnze = !titularesDe(linhas).length;

  const contas = convocatoria.flatMap(({ atleta_id: atleta, ...linha }): [string, ContaDoAtleta][] => {
    const escritos = semOnze ? linha.minutos : null;
    if (!jogaram.has(atleta) && !nomeados.has(atleta) && escritos === null) return [];
    const { minutos = 0, intervalos = [] } = semOnze ? { minutos: escritos ?? 0 } : (jogaram.get(atleta) ?? {});
    return [[atleta, { minutos, intervalos, ...estatisticasDe(atleta, eventos) }]];
  });
  const nomeDe = (atleta: string) => convocatoria.find((l) => l.atleta_id === atleta)?.atleta.nome || 'um atleta';
  const avisos = avisosDaFicha({ linhas, eventos }, regras, nomeDe);
  return { jogo, convocatoria, eventos, contas: Object.fromEntries(contas), ...regras, avisos };
}

/**
 * Writes the minutes and the goals conceded of a closed sheet anew. An open one has none to write, and without a
 * line-up there is nothing to count from: what was typed stays.
 */
export async function refazerMinutos(db: Db, id: number): Promise<void> {
  const { jogo, linhas, jogaram } = await contarJogo(db, id);
  if (!jogo.ficha_fechada_em || !titularesDe(linhas).length) return;
  for (const { atleta_id, estado } of linhas) {
    if (estado !== 'convocado') continue;
    const { minutos = 0, golos_sofridos = null } = jogaram.get(atleta_id) ?? {};
    await mudarLinha(db, id, atleta_id, { minutos, golos_sofridos });
  }
}

export async function refazerResultado(db: Db, id: number): Promise<void> {
  const golos = contagemDeGolos(await eventosDe(db, id));
  if (golos.nossos || golos.deles) return mudarJogo(db, id, resultadoDaFicha(await lerJogo(db, id), golos));
  await db.run(
    `UPDATE jogos SET golos_casa = coalesce(escritos_casa, iif(ficha_fechada_em IS NULL, NULL, 0)),
       golos_fora = coalesce(escritos_fora, iif(ficha_fechada_em IS NULL, NULL, 0)) WHERE id = ?`,
    [id],
  );
}

/** The score and the minutes of a closed sheet follow from what it records, and are never typed over it. */
export function exigirFichaAberta({ ficha_fechada_em }: DadosDoJogo): void {
  if (!ficha_fechada_em) return;
  throw new Recusa(
    422,
    'A ficha deste jogo está fechada. Corrige o resultado e os minutos na ficha de jogo, no Brenn Sulo.',
  );
}

export async function fecharFicha(db: Db, id: number, duracao_min: number, agora: string): Promise<void> {
  const { data, golos_casa, golos_fora, ficha_fechada_em } = await lerJogo(db, id);
  // Closing the sheet of a game to come would end its call-up: no family could answer any more.
  if (data > diaLocal(agora)) throw new Recusa(422, 'A ficha só se fecha a partir do dia do jogo.');
  await mudarJogo(db, id, {
    duracao_min,
    golos_casa: golos_casa ?? 0,
    golos_fora: golos_fora ?? 0,
    ficha_fechada_em: ficha_fechada_em ?? agora,
  });
  await refazerMinutos(db, id);
}
