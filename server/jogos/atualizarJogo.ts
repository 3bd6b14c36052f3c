import type { DadosDoJogo } from '@/data/api';
import { Recusa } from '../http/recusa';
import type { Autor } from '../http/rota';
import { momentoLocal } from '../nucleo/diaLocal';
import { pedirResposta, podeTocar } from './avisos';
import { refazerMinutos } from './ficha';
import { acabou, lerJogo, linhasVisiveis, mudarJogo } from './registos';
import { regrasDoEscalao } from './regrasDoEscalao';

type Mudanca = Partial<Omit<DadosDoJogo, 'id' | 'team_id' | 'ficha_fechada_em' | 'sistema'>>;

/**
 * Asks for new answers when a game moves to another day: who could come on the old one hasn't answered for this one.
 */
async function perguntarDeNovo(autor: Autor, jogo: DadosDoJogo): Promise<void> {
  const convocados = (await linhasVisiveis(autor, jogo)).filter(({ estado }) => estado === 'convocado');
  await autor.db.run(
    "UPDATE convocados SET resposta = 'pendente', resposta_motivo = NULL, resposta_papel = NULL WHERE jogo = ?",
    [jogo.id],
  );
  // The old day's deadline would stand under the new question, although it has passed or lies beyond the match.
  const prazo = jogo.resposta_ate?.replace('T', ' ') ?? '';
  if (prazo < momentoLocal(autor.agora) || prazo.slice(0, 10) > jogo.data) {
    await mudarJogo(autor.db, jogo.id, { resposta_ate: null });
  }
  if (!convocados.length || !(await podeTocar(autor, jogo.id, 'convocatoria'))) return;
  await pedirResposta(
    autor,
    jogo,
    convocados.map(({ atleta_id }) => atleta_id),
    'convocatoria',
  );
}

/** Changes a game's details, keeping its call-up and its sheet true. */
export async function atualizarJogo(autor: Autor, antes: DadosDoJogo, mudanca: Mudanca): Promise<DadosDoJogo> {
  const { db } = autor;
  if (mudanca.em_casa === !antes.em_casa) {
    // The score is stored as home and away: when the sides change, our goals stay ours.
    await db.run(
      `UPDATE jogos SET golos_casa = golos_fora, golos_fora = golos_casa, escritos_casa = escritos_fora,
         escritos_fora = escritos_casa WHERE id = ?`,
      [antes.id],
    );
  }
  await mudarJogo(db, antes.id, {
    ...mudanca,
    escritos_casa: mudanca.golos_casa,
    escritos_fora: mudanca.golos_fora,
  });

  const jogo = await lerJogo(db, antes.id);
  const { duracao } = regrasDoEscalao(jogo);
  if (jogo.ficha_fechada_em && duracao === null) throw new Recusa(422, 'Uma ficha fechada precisa da duração do jogo.');
  if (duracao !== regrasDoEscalao(antes).duracao) await refazerMinutos(db, jogo.id);
  if (jogo.data === antes.data || acabou(jogo, autor.agora)) return jogo;
  await perguntarDeNovo(autor, jogo);
  return lerJogo(db, jogo.id);
}
