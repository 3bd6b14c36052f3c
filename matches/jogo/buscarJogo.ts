import { guardarPapel, lerPapel, type Papel, podeOperar } from '@/athletes';
import { apiGetTeam, type DadosDoJogo, type LinhaDeConvocatoria, semAcesso } from '@/data/api';
import { apiConvocatoria } from '@/data/api/jogos';
import type { Membro } from './plantel';

export interface JogoLido {
  jogo: DadosDoJogo;
  papel: Papel;
  convocatoria: LinhaDeConvocatoria[];
  membros: Membro[];
}

/** Shows at once what a save has stored. */
export type Aplicar = (mudanca: (antes: JogoLido) => Partial<JogoLido>) => Promise<void>;

/** A game with its call-up and its team. `papelDado` is the role as the screen before knew it. */
export async function buscarJogo(token: string, id: string, papelDado: string | undefined): Promise<JogoLido> {
  const { jogo, meu_papel, convocatoria } = await apiConvocatoria(token, id);
  // To the role tests no role at all is the coach's, so whoever isn't staff gets one that passes none.
  const dito = meu_papel === null ? 'atleta' : meu_papel;
  void guardarPapel('jogo', id, dito);
  void guardarPapel('team', jogo.team_id, dito);
  const papel = dito ?? (await lerPapel('jogo', id)) ?? (papelDado || undefined);

  const membros = await apiGetTeam(token, jogo.team_id).then(
    ({ team }) => {
      // An empty roster, once saved, would empty the call-up. Without a message, so that the screen's own text shows.
      if (!team) throw new Error();
      return team.members;
    },
    (erro) => {
      // A family may read its own line, but not the team.
      if (semAcesso(erro) && !podeOperar(papel)) return convocatoria;
      throw erro;
    },
  );
  return { jogo, papel, convocatoria, membros };
}
