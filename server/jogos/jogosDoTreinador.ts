import type { apiCoachJogos, JogoDoTreinador } from '@/data/api';
import { rota } from '../http/rota';
import { so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';

/** The matches of the teams that a coach leads or assists, for the calendar. */
export const JOGOS_DO_TREINADOR: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/coach/jogos',
      quem: so('treinador'),
      async faz({ db, conta }): ReturnType<typeof apiCoachJogos> {
        const jogos = await db.all<Omit<JogoDoTreinador, 'em_casa'> & { em_casa: number }>(
          `SELECT j.data, j.hora, j.em_casa, j.adversario, e.id AS team_id, e.nome AS team_nome
           FROM jogos j JOIN equipas e ON e.id = j.equipa AND e.apagada = 0
           WHERE e.treinador = ? OR e.id IN (SELECT equipa FROM adjuntos WHERE conta = ?)
           ORDER BY j.data, j.hora IS NULL, j.hora, j.id`,
          [conta.id, conta.id],
        );
        return { jogos: jogos.map((jogo) => ({ ...jogo, em_casa: !!jogo.em_casa })) };
      },
    }),
  ],
};
