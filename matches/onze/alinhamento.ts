import type { DadosDaFicha, LinhaDeConvocatoria, OnzeInicial } from '@/data/api';
import { porNumero } from '../registos/nomes';
import { type Colocacao, colocar, lugaresGuardados, sistemaInicial, so, titularesDe } from './colocacao';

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

type Linhas = readonly LinhaDeConvocatoria[];

const podemComecar = (linhas: Linhas): string[] =>
  linhas.filter((l) => l.estado === 'convocado' && (l.titular || !l.saiu)).map((l) => l.atleta_id);

/** The line-up without those who have become unavailable, or left the team, since the coach began to change it. */
export function semQuemSaiu(alinhamento: Alinhamento, linhas: Linhas): Alinhamento {
  const podem = podemComecar(linhas);
  return {
    ...alinhamento,
    colocacao: so(alinhamento.colocacao, (slot) => podem.includes(alinhamento.colocacao[slot] ?? '')),
  };
}

/**
 * Whether a stored line-up is one of `onzes`, also if it has since lost players who can't start any more. A service may
 * leave those in it, and needn't tell who has left the team.
 */
export function eDestes(guardado: OnzeInicial, onzes: readonly OnzeInicial[], linhas: Linhas) {
  const podem = linhas
    .filter((l) => l.titular || (l.estado === 'convocado' && l.saiu === false))
    .map((l) => l.atleta_id);
  return onzes.some(({ sistema, titulares, capitao_id }) => {
    const deAgora: OnzeInicial = {
      sistema,
      titulares: titulares.filter(({ atleta_id }) => podem.includes(atleta_id)),
      capitao_id: capitao_id && podem.includes(capitao_id) ? capitao_id : null,
    };
    return JSON.stringify(deAgora) === JSON.stringify(guardado);
  });
}

/**
 * Where everybody is: on the pitch, on the bench or out. One who can't come but was placed before stays on the pitch,
 * for the coach to replace.
 */
export function repartir(linhas: Linhas, { titulares }: OnzeInicial) {
  const emCampo = titulares.flatMap(({ atleta_id }) => linhas.filter((linha) => linha.atleta_id === atleta_id));
  const semLugar = linhas.filter((linha) => !emCampo.includes(linha));
  const naoVem = ({ estado, resposta, saiu }: LinhaDeConvocatoria) =>
    estado === 'indisponivel' || resposta === 'nao_pode' || saiu;
  return {
    emCampo,
    banco: semLugar.filter((linha) => !naoVem(linha)).sort(porNumero),
    fora: linhas.filter((l) => l.estado === 'indisponivel' || (semLugar.includes(l) && naoVem(l))),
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
