import type { DadosDoJogo, PapelNaEquipa } from '@/data/api';
import { equipasDe } from '../equipas/papeis';
import { naoEncontrado, Recusa } from '../http/recusa';
import type { Autor, Direito } from '../http/rota';
import { atletasDaFamilia } from '../nucleo/educandos';
import { lerJogo } from './registos';

/** The game that an address names as `:jogo`, and the caller's role on its team. */
export async function jogoDoPedido(
  pedido: Autor & { params: { jogo?: string } },
): Promise<{ jogo: DadosDoJogo; papel: PapelNaEquipa | null }> {
  const { db, conta, params } = pedido;
  const jogo = await lerJogo(db, params.jogo ?? '');
  if (await db.first('SELECT 1 FROM equipas WHERE id = ? AND apagada = 1', [jogo.team_id])) {
    throw naoEncontrado('Este jogo já não existe.');
  }
  const [equipa] = await equipasDe(db, conta, jogo.team_id);
  return { jogo, papel: equipa?.papel ?? null };
}

const comPapel = (nome: string, ...papeis: (PapelNaEquipa | null)[]): Direito => ({
  nome,
  pode: async (pedido) => papeis.includes((await jogoDoPedido(pedido)).papel),
});
export const EDITAR_JOGO = comPapel('quem tem um papel na equipa', 'treinador', 'adjunto', 'administrativo', 'clube');
export const CONVOCAR = comPapel('os treinadores da equipa e a secretaria', 'treinador', 'adjunto', 'administrativo');
export const APAGAR_JOGO = comPapel(
  'o treinador da equipa, a secretaria e a direção do clube',
  'treinador',
  'administrativo',
  'clube',
);

/** The refusal names a `modulo`: by that the bench knows to keep its records until the role is back. */
export function exigirRegisto(papel: PapelNaEquipa | null | undefined): true {
  if (papel === 'treinador' || papel === 'adjunto') return true;
  throw new Recusa(403, 'Só o treinador da equipa e os adjuntos registam os jogos.', { modulo: 'registo_de_jogo' });
}

export const REGISTAR_JOGO: Direito = {
  nome: 'o treinador da equipa e os adjuntos',
  pode: async (pedido) => exigirRegisto((await jogoDoPedido(pedido)).papel),
};

export const ehDaFamilia = async ({ db, conta }: Autor, atleta: string): Promise<boolean> =>
  (await atletasDaFamilia(db, conta)).some(({ atleta_id }) => atleta_id === atleta);
