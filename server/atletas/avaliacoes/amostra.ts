import type { Amostra } from '../../amostra/amostra';
import { inserir } from '../../nucleo/inserir';

/** Oldest first, a month apart; a remark is on the last. Every band and every trend is here. */
const SERIES: readonly [quem: string, protocolo: string, valores: number[], observacao?: string][] = [
  ['tomas', 'vertical_jump', [52, 55, 54.5, 59.5], 'Melhor marca da época'],
  ['tomas', 'sprint_20m', [3.08, 3.12, 3.21]],
  ['tomas', 'agility_505', [2.7, 2.7]],
  ['ines', 'vertical_jump', [26, 29]],
  ['ines', 'sprint_20m', [3.85, 3.68]],
  ['Gaspar Rebelo', 'vertical_jump', [38]],
  ['Cristiano Emanuel Gonçalves da Conceição e Vasconcelos', 'vertical_jump', [24, 23.5]],
  ['Mafalda Rosa', 'vertical_jump', [47, 49]],
  ['matilde', 'sprint_20m', [3.52, 3.4, 3.33]],
];

export async function amostra(a: Amostra): Promise<void> {
  for (const [quem, protocolo, valores, observacao = null] of SERIES) {
    const deQuem = { atleta: a.atleta(quem), autor: a.conta(quem === 'matilde' ? 'rui' : 'ana').id, protocolo };
    for (const [i, value] of valores.entries()) {
      const meses = valores.length - 1 - i;
      const context = meses ? null : observacao;
      await inserir(a.db, 'avaliacoes', { ...deQuem, value, recorded_at: a.dia(-10 - meses * 30), context });
    }
  }
}
