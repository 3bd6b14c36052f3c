import type { DadosDaFicha, LinhaDeConvocatoria, OnzeInicial } from '@/data/api';
import { porNumero } from '../registos/nomes';
import { type Colocacao, colocar, lugaresGuardados, sistemaInicial, titularesDe } from './colocacao';

export interface Alinhamento {
  sistema: string;
  colocacao: Colocacao;
  /** Empty for none. It counts only while that athlete is on the pitch. */
  capitao: string;
}

export const alinhamentoDe = ({ jogo, convocatoria }: DadosDaFicha): Alinhamento => ({
  sistema: sistemaInicial(jogo.sistema, jogo.escalao),
  colocacao: lugaresGuardados(convocatoria),
  capitao: convocatoria.find(({ capitao }) => capitao)?.atleta_id ?? '',
});

export function onzeDe({ sistema, colocacao, capitao }: Alinhamento): OnzeInicial {
  const titulares = titularesDe(colocacao, sistema);
  return { sistema, titulares, capitao_id: titulares.some(({ atleta_id }) => atleta_id === capitao) ? capitao : null };
}

/** Where everybody is. One who can't come but was placed before stays on the pitch, for the coach to replace. */
export function repartir(linhas: readonly LinhaDeConvocatoria[], { titulares }: OnzeInicial) {
  const emCampo = titulares.flatMap(({ atleta_id }) => linhas.filter((linha) => linha.atleta_id === atleta_id));
  const semLugar = (linha: LinhaDeConvocatoria) => !emCampo.includes(linha);
  return {
    emCampo,
    banco: linhas.filter((l) => l.estado === 'convocado' && l.resposta !== 'nao_pode' && semLugar(l)).sort(porNumero),
    fora: linhas.filter((l) => l.estado === 'indisponivel' || (l.resposta === 'nao_pode' && semLugar(l))),
  };
}

export type Alvo = { tipo: 'lugar'; slot: number } | { tipo: 'suplente'; atleta: string };

/** A tap either moves somebody, or changes what is selected. */
export function tocar(
  colocacao: Colocacao,
  selecao: Alvo | null,
  alvo: Alvo,
): { colocacao: Colocacao } | { selecao: Alvo | null } {
  const por = (atleta: string, slot: number) => ({ colocacao: colocar(colocacao, atleta, slot) });
  if (!selecao) return { selecao: alvo };
  if (selecao.tipo === 'suplente') {
    if (alvo.tipo === 'lugar') return por(selecao.atleta, alvo.slot);
    return { selecao: alvo.atleta === selecao.atleta ? null : alvo };
  }
  if (alvo.tipo === 'suplente') return por(alvo.atleta, selecao.slot);
  if (alvo.slot === selecao.slot) return { selecao: null };
  const ocupante = colocacao[selecao.slot];
  return ocupante ? por(ocupante, alvo.slot) : { selecao: alvo };
}
