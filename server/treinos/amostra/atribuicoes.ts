/*
 * Gives sample plans to sample athletes as trainings, some finished and some still to do. The
 * function first waits for the Saturday team, then takes each plan's id and coach from the plans
 * module, so the rows point at a plan that was already sent. Rows go straight into the table
 * without items, which is why a copying step follows each entry.
 */
import type { Amostra } from '../../amostra/amostra';
import { inserir } from '../../nucleo/inserir';
import { copiarItensEmFalta } from '../itens';
import { equipaDeSabado } from './equipaDeSabado';
import { type NomeDoPlano, planoDaAmostra } from './planos';

/** Who completed it: the athlete reports, the coach validates. */
type Conclusao = 'atleta' | 'treinador' | null;

/**
 * Days count from today, so -9 lies in the past. An entry's position ends up in its rows'
 * client_op_id, so reordering the list changes those ids.
 */
const ATRIBUICOES: readonly { plano: NomeDoPlano; dia: number; pelaEquipa?: true; a: Record<string, Conclusao> }[] = [
  { plano: 'Força e reação em casa', dia: -9, pelaEquipa: true, a: { tomas: 'treinador', ines: 'treinador' } },
  { plano: 'Força e reação em casa', dia: -2, pelaEquipa: true, a: { tomas: 'atleta', ines: null } },
  { plano: 'Correção da queda lateral', dia: 1, a: { tomas: null } },
  { plano: 'Cruzamentos e jogo aéreo', dia: 4, pelaEquipa: true, a: { tomas: null, ines: null } },
  { plano: 'Coordenação e prevenção', dia: -8, a: { matilde: 'treinador' } },
  { plano: 'Coordenação e prevenção', dia: -1, a: { matilde: 'atleta' } },
  { plano: 'Coordenação e prevenção', dia: 2, a: { matilde: null } },
];

export async function atribuicoes(a: Amostra): Promise<void> {
  const sabado = await equipaDeSabado(a);
  for (const [n, { plano, dia, pelaEquipa, a: quem }] of ATRIBUICOES.entries()) {
    const { id, treinador } = await planoDaAmostra(a, plano);
    for (const [atleta, concluida_por] of Object.entries(quem)) {
      // A null in the list gives a pending row with no completion time, while 'treinador' at day
      // -9 gives a completed one stamped a.instante(-9). The athlete's id in client_op_id keeps
      // apart the two rows of one entry.
      await inserir(a.db, 'atribuicoes', {
        treinador: a.conta(treinador).id,
        atleta: a.atleta(atleta),
        equipa: pelaEquipa ? sabado : null,
        plano: id,
        titulo: plano,
        para: a.dia(dia),
        estado: concluida_por ? 'completed' : 'pending',
        concluida_em: concluida_por && a.instante(dia),
        concluida_por,
        client_op_id: `treino-da-amostra-${n + 1}:${a.atleta(atleta)}`,
      });
    }
    await copiarItensEmFalta(a.db, a.conta(treinador).id);
  }
}
