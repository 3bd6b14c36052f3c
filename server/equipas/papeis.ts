import type { PapelNaEquipa } from '@/data/api';
import type { Db } from '@/data/db';
import { papeisNoClube } from '../clubes/direitos';
import { naoEncontrado, semDireito } from '../http/recusa';
import type { Autor, Direito } from '../http/rota';
import type { Conta } from '../nucleo/conta';

export interface Equipa {
  id: number;
  treinador: number;
  nome: string;
  descricao: string | null;
  clube: number | null;
  client_op_id: string | null;
}

/** The teams on which an account has a role, with the strongest of its roles. */
const COM_PAPEL = `
SELECT e.*, CASE
  WHEN e.treinador = :c THEN 'treinador'
  WHEN EXISTS (SELECT 1 FROM adjuntos j WHERE j.equipa = e.id AND j.conta = :c) THEN 'adjunto'
  WHEN EXISTS (SELECT 1 FROM papeis p WHERE p.clube = e.clube AND p.conta = :c AND p.papel = 'administrativo')
    THEN 'administrativo'
  WHEN EXISTS (SELECT 1 FROM papeis p WHERE p.clube = e.clube AND p.conta = :c AND p.papel IN ('dirigente', 'coordenador'))
    THEN 'clube' END AS papel
FROM equipas e WHERE e.apagada = 0 AND papel IS NOT NULL`;

type ComPapel = Equipa & { papel: PapelNaEquipa };

export const equipasDe = (db: Db, conta: Conta, id: string | number | null = null) =>
  db.all<ComPapel>(`${COM_PAPEL.replaceAll(':c', String(conta.id))} AND (? IS NULL OR e.id = ?) ORDER BY e.nome`, [
    id,
    id,
  ]);

/** The team of the request and the caller's role on it. */
export async function equipaDoPedido({ db, conta, params }: Autor & { params: object }): Promise<ComPapel> {
  const { equipa: id = '' } = params as { equipa?: string };
  const [equipa] = await equipasDe(db, conta, id);
  if (equipa) return equipa;
  // The app takes 404 as done, so a stranger's team and one that is gone have to be told apart.
  const existe = await db.first('SELECT 1 FROM equipas WHERE id = ? AND apagada = 0', [id]);
  throw existe ? semDireito() : naoEncontrado('Esta equipa já não existe.');
}

const comPapel = (nome: string, ...papeis: PapelNaEquipa[]): Direito => ({
  nome,
  pode: async (pedido) => papeis.includes((await equipaDoPedido(pedido)).papel),
});
export const VER_EQUIPA = comPapel('quem tem um papel na equipa', 'treinador', 'adjunto', 'administrativo', 'clube');
export const REGISTAR_NA_EQUIPA = comPapel('o treinador da equipa e os adjuntos', 'treinador', 'adjunto');
export const PAPEIS_COM_SESSOES: readonly PapelNaEquipa[] = ['treinador', 'adjunto', 'clube'];
export const VER_SESSOES = comPapel('os treinadores da equipa e a direção do clube', ...PAPEIS_COM_SESSOES);
export const EDITAR_EQUIPA = comPapel('o treinador da equipa', 'treinador');
export const NOMEAR = comPapel('o treinador da equipa e a direção do clube', 'treinador', 'clube');

const DO_CLUBE: readonly string[] = ['dirigente', 'coordenador', 'administrativo'];
/** Any coach can put a team into a club, so the club's people can take it out, also those with another role on it. */
export const EDITAR_OU_RETIRAR_DO_CLUBE: Direito = {
  nome: 'o treinador da equipa; a direção e os administrativos do clube só a retiram do clube',
  async pode(pedido) {
    const { papel, clube } = await equipaDoPedido(pedido);
    if (papel === 'treinador') return true;
    return clube !== null && (await papeisNoClube(pedido.db, pedido.conta, clube)).some((p) => DO_CLUBE.includes(p));
  },
};
