import type { JogoDoTreinador } from '@/data/api';
import type { SessionInstance, SessionPlan } from '@/data/tipos';
import { t } from '@/shell/traducao';
import { CORES, type CorDeLinha, type GrupoDeAtribuicoes, juntarPor } from './grupos';
import type { Periodo } from './periodo';

/** One line of a day. */
export type EventoDoCalendario = { dia: string; cor: CorDeLinha; nome: string; meta: string | null } & (
  | { jogo: { teamId: number; teamNome: string | null } }
  | { inst: SessionInstance }
  | { grupo: GrupoDeAtribuicoes }
);

interface Fontes {
  jogos: readonly JogoDoTreinador[];
  sessoes: readonly SessionInstance[];
  planos: readonly Pick<SessionPlan, 'id' | 'nome'>[];
  grupos: readonly GrupoDeAtribuicoes[];
}

const doJogo = ({ data, em_casa, adversario, team_id, team_nome, hora }: JogoDoTreinador): EventoDoCalendario => ({
  dia: data,
  cor: CORES.jogo,
  nome: `${em_casa ? '🏠' : '✈'} ${adversario || t('calendario.match')}`,
  meta: [team_nome, hora?.slice(0, 5)].filter(Boolean).join(' · ') || null,
  jogo: { teamId: team_id, teamNome: team_nome },
});

const daSessao = (inst: SessionInstance, plano: string | undefined): EventoDoCalendario => ({
  dia: inst.date,
  cor: CORES.sessao,
  nome: plano ?? t('calendario.session'),
  meta: inst.status === 'realizada' ? t('calendario.doneMeta') : null,
  inst,
});

const doGrupo = (grupo: GrupoDeAtribuicoes): EventoDoCalendario => ({
  dia: grupo.date,
  cor: grupo.cor,
  nome: grupo.nome,
  meta: grupo.porSincronizar ? t('meusTreinos.toSync') : t('calendario.assignedFrac', { frac: grupo.frac }),
  grupo,
});

/** The lines of each day of a period that has any: its matches, the coach's own sessions, then what was assigned. */
export function eventosPorDia({ jogos, sessoes, planos, grupos }: Fontes, { de, ate }: Periodo) {
  const dentro = (dia: string) => de <= dia && dia <= ate;
  const nomes = new Map<string | null, string>(planos.map(({ id, nome }) => [id, nome]));
  const eventos = [
    ...jogos.filter(({ data }) => dentro(data)).map(doJogo),
    ...sessoes.filter(({ date }) => dentro(date)).map((sessao) => daSessao(sessao, nomes.get(sessao.planId))),
    ...grupos.filter(({ date }) => dentro(date)).map(doGrupo),
  ];
  return juntarPor(eventos, ({ dia }) => dia);
}

export const textoDe = ({ nome, meta }: EventoDoCalendario): string => (meta ? `${nome} · ${meta}` : nome);

/** The dots under a day's number. */
export const pontosDe = (eventos: readonly EventoDoCalendario[]): CorDeLinha[] =>
  [...new Set(eventos.map(({ cor }) => cor))].slice(0, 3);
