import type { DadosDoJogo, PapelNaEquipa } from '@/data/api';
import { equipasDe } from '../equipas/papeis';
import { naoEncontrado, Recusa } from '../http/recusa';
import type { Autor, Direito } from '../http/rota';
import { retida } from '../nucleo/acessos';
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

/** The caller's own profile, or the children of a guardian who has not withdrawn consent. */
export async function atletasDaFamilia({ db, conta }: Autor): Promise<{ id: string; nome: string }[]> {
  const atletas = await db.all<{ id: string; nome: string; user_id: number }>(
    `SELECT id, coalesce(dados ->> 'nome', '') AS nome, user_id FROM linhas WHERE tabela = 'atletas' AND apagada = 0
     AND user_id IN (SELECT ? UNION SELECT atleta FROM educandos WHERE encarregado = ?)`,
    [conta.id, conta.id],
  );
  const seus = [];
  for (const { user_id, ...atleta } of atletas) {
    if (user_id === conta.id || !(await retida(db, user_id))) seus.push(atleta);
  }
  return seus;
}

export const ehDaFamilia = async (autor: Autor, atleta: string | null): Promise<boolean> =>
  (await atletasDaFamilia(autor)).some(({ id }) => id === atleta);

export const SEU_ENCARREGADO: Direito = {
  nome: 'o encarregado do atleta',
  pode: (pedido) => pedido.conta.tipo === 'encarregado' && ehDaFamilia(pedido, pedido.consulta.get('atleta_id')),
};
