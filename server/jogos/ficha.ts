import type { ContaDoAtleta, DadosDaFicha, DadosDoJogo } from '@/data/api';
import type { Db } from '@/data/db';
import { contagemDeGolos } from '@/matches/registos/eventos';
import { resultadoDaFicha } from '@/matches/registos/jogo';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { avisosDaFicha } from './avisosDaFicha';
import { calcularFicha, estatisticasDe } from './calcularFicha';
import { eventosDe, lerJogo, linhasDe, linhasVisiveis, mudarJogo, mudarLinha } from './registos';
import { regrasDoEscalao } from './regrasDoEscalao';

/** A game as it stands, with all its lines and events and what follows from them. */
export async function contarJogo(db: Db, id: number) {
  const jogo = await lerJogo(db, id);
  const regras = regrasDoEscalao(jogo);
  const linhas = await linhasDe(db, id);
  const eventos = await eventosDe(db, id);
  const jogaram = calcularFicha({ sistema: jogo.sistema, duracao: regras.duracao, linhas, eventos });
  return { jogo, regras, linhas, eventos, jogaram };
}

/** The sheet as the caller may see it. A hidden athlete's events still count, without the name. */
export async function fichaDe(autor: Autor, id: number): Promise<DadosDaFicha> {
  const { jogo, regras, linhas, eventos, jogaram } = await contarJogo(autor.db, id);
  const convocatoria = await linhasVisiveis(autor, jogo);
  const nomeados = new Set(eventos.flatMap((e) => [e.atleta_id, e.atleta2_id]));

  const contas = convocatoria.flatMap(({ atleta_id: atleta }): [string, ContaDoAtleta][] => {
    if (!jogaram.has(atleta) && !nomeados.has(atleta)) return [];
    const { minutos = 0, intervalos = [] } = jogaram.get(atleta) ?? {};
    return [[atleta, { minutos, intervalos, ...estatisticasDe(atleta, eventos) }]];
  });
  const nomeDe = (atleta: string) => convocatoria.find((l) => l.atleta_id === atleta)?.atleta.nome || 'um atleta';
  const avisos = avisosDaFicha({ linhas, eventos }, regras, nomeDe);
  return { jogo, convocatoria, eventos, contas: Object.fromEntries(contas), ...regras, avisos };
}

/** Writes the minutes and the goals conceded of a closed sheet anew. An open one has none to write. */
export async function refazerMinutos(db: Db, id: number): Promise<void> {
  const { jogo, linhas, jogaram } = await contarJogo(db, id);
  if (!jogo.ficha_fechada_em) return;
  for (const { atleta_id, estado } of linhas) {
    if (estado !== 'convocado') continue;
    const { minutos = 0, golos_sofridos = null } = jogaram.get(atleta_id) ?? {};
    await mudarLinha(db, id, atleta_id, { minutos, golos_sofridos });
  }
}

export async function refazerResultado(db: Db, id: number): Promise<void> {
  await mudarJogo(db, id, resultadoDaFicha(await lerJogo(db, id), contagemDeGolos(await eventosDe(db, id))));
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
  const { golos_casa, golos_fora, ficha_fechada_em } = await lerJogo(db, id);
  await mudarJogo(db, id, {
    duracao_min,
    golos_casa: golos_casa ?? 0,
    golos_fora: golos_fora ?? 0,
    ficha_fechada_em: ficha_fechada_em ?? agora,
  });
  await refazerMinutos(db, id);
}
