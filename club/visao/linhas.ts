import type { JogoNaVisao, SessaoDaSemana } from '@/data/api';
import { SEM_NOME, tituloDoJogo } from '@/matches';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';

const quando = (dia: string, hora: string | null) => diaMesAno(dia) + (hora ? ` ${hora.slice(0, 5)}` : '');

/** The home side's goals come first, wherever the team played. */
export function linhaDoJogo(jogo: JogoNaVisao): string {
  const { golos_casa, golos_fora } = jogo;
  const resultado = golos_casa !== null && golos_fora !== null && `${golos_casa}–${golos_fora}`;
  return porPontos(quando(jogo.data, jogo.hora), tituloDoJogo(jogo), resultado);
}

export const linhaDaSessao = ({ date, hora, nome, treinador }: SessaoDaSemana): string =>
  porPontos(quando(date, hora), nome, treinador);

export const nomeDoTecnico = ({ nome }: { nome: string | null }): string => nome || SEM_NOME;
