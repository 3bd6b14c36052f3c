import type { DadosDoJogo } from '@/data/api';
import type { Db } from '@/data/db';
import { Recusa } from '../http/recusa';
import { refazerMinutos } from './ficha';
import { lerJogo, mudarJogo } from './registos';
import { regrasDoEscalao } from './regrasDoEscalao';

type Mudanca = Partial<Omit<DadosDoJogo, 'id' | 'team_id' | 'ficha_fechada_em' | 'sistema'>>;

/** Changes a game's details, keeping its call-up and its sheet true. */
export async function atualizarJogo(db: Db, antes: DadosDoJogo, mudanca: Mudanca): Promise<DadosDoJogo> {
  if (mudanca.em_casa === !antes.em_casa) {
    // Our goals stay ours.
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
  return jogo;
}
