import type { JogoNaVisao, SessaoDaSemana } from '@/data/api';
import { nossoResultado, SEM_NOME, tituloDoJogo } from '@/matches';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';

const quando = (dia: string, hora: string | null) => diaMesAno(dia) + (hora ? ` ${hora.slice(0, 5)}` : '');

/** The team's own goals come first, wherever it played. */
export function linhaDoJogo(jogo: JogoNaVisao): string {
  const resultado = nossoResultado(jogo);
  return porPontos(
    quando(jogo.data, jogo.hora),
    tituloDoJogo(jogo),
    resultado && `${resultado.nossos}–${resultado.deles}`,
  );
}

export const linhaDaSessao = ({ date, hora, nome, treinador }: SessaoDaSemana): string =>
  porPontos(quando(date, hora), nome, treinador);

export const nomeDoTecnico = ({ nome }: { nome: string | null }): string => nome || SEM_NOME;
