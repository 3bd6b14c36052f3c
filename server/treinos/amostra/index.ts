import type { Amostra } from '../../amostra/amostra';
import type { Familia } from '../../nucleo/familia';
import { atribuicoes } from './atribuicoes';
import { sessoes } from './sessoes';

/** The blocks of a season: one past, one under way, one to come. */
const BLOCOS = [
  { nome: 'Preparação geral', de: -42, ate: -15, foco: 'Força de base e apoios' },
  { nome: 'Primeira volta', de: -14, ate: 13, foco: 'Jogo aéreo e decisão' },
  { nome: 'Fase final', de: 14, ate: 41, foco: 'Velocidade de reação' },
];

async function mesociclos(a: Amostra): Promise<void> {
  const linhas = BLOCOS.map(({ de, ate, ...bloco }, n) => ({
    ...bloco,
    id: `mesociclo-${n + 1}`,
    inicio: a.dia(de),
    fim: a.dia(ate),
    createdAt: a.instante(-45),
  }));
  for (const treinador of ['ana', 'rui']) await a.enviar(treinador, 'mesociclos', linhas);
}

/** What Ana and Rui have planned, run and assigned. */
export const PLANEAMENTO: Familia = {
  async amostra(a) {
    for (const parte of [sessoes, atribuicoes, mesociclos]) await a.depoisDe(parte);
  },
};
