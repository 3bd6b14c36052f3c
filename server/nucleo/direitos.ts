import type { Db } from '@/data/db';
import type { Tipo } from '@/data/produto';
import type { Autor, Direito } from '../http/rota';
import { type Acesso, atletasLigados, retida } from './acessos';
import { lerAtleta } from './atletaDaConta';
import type { Conta } from './conta';
import { acessoDe, chegaLhe } from './conta';
import type { Linha } from './linhas';

const NOMES: Record<Tipo, string> = {
  treinador: 'treinadores',
  atleta: 'atletas',
  encarregado: 'encarregados',
  fisio: 'fisioterapeutas',
  dirigente: 'dirigentes',
  administrativo: 'administrativos',
};

/** Accounts of these types; the route then gives each only what is its own. */
export const so = (...tipos: Tipo[]): Direito => ({
  nome: `a própria conta, só ${tipos.map((t) => NOMES[t]).join(' e ')}`,
  pode: ({ conta }) => tipos.includes(conta.tipo),
});

/** Read from the account at each request, so it ends with the role. */
export const ADMINISTRADOR: Direito = {
  nome: 'administradores do serviço',
  pode: ({ conta }) => !!conta.is_admin,
};

export const ehEncarregado = (db: Db, conta: Conta, atleta: number) =>
  db.first('SELECT 1 FROM educandos WHERE encarregado = ? AND atleta = ?', [conta.id, atleta]);
export const ehFisioDele = (db: Db, conta: Conta, atleta: number) =>
  db.first("SELECT 1 FROM vinculos WHERE fisio = ? AND atleta = ? AND estado = 'aceite'", [conta.id, atleta]);

/** The physiotherapists who follow an athlete: their link is accepted, and they can read what they are told. */
export const fisiosQueSeguem = async ({ db, agora }: Pick<Autor, 'db' | 'agora'>, atleta: number): Promise<Conta[]> =>
  (
    await db.all<Conta>(
      "SELECT c.* FROM vinculos v JOIN contas c ON c.id = v.fisio WHERE v.atleta = ? AND v.estado = 'aceite'",
      [atleta],
    )
  ).filter((fisio) => chegaLhe(fisio, agora));

/** Who may read what the service holds about an athlete. */
export async function podeLerAtleta({ db, conta, agora }: Autor, linha: Linha): Promise<boolean> {
  if (linha.dono === conta.id) return true;
  if (!linha.user_id || (await retida(db, linha.user_id))) return false;
  if (await ehEncarregado(db, conta, linha.user_id)) return true;
  if (acessoDe(conta, agora) === 'fechado') return false;
  if (conta.tipo === 'fisio') return !!(await ehFisioDele(db, conta, linha.user_id));
  return (await atletasLigados(db, conta, agora)).some((a) => a.atleta === linha.id);
}

export const LER_ATLETA: Direito = {
  nome: 'o próprio, quem o criou, o encarregado, e treinadores e fisioterapeutas com ligação aceite',
  async pode(pedido) {
    const linha = await lerAtleta(pedido.db, pedido.params.atletaId ?? '');
    return !!linha && podeLerAtleta(pedido, linha);
  },
};

/** Who may read how an athlete trains and plays. Physiotherapists may not: they read about the body only. */
export const LER_O_TREINO: Direito = {
  nome: 'o próprio, quem o criou, o encarregado, e treinadores com ligação aceite',
  pode: async (pedido) => pedido.conta.tipo !== 'fisio' && LER_ATLETA.pode(pedido),
};

/** The athletes of a coach: those whom the coach made, and the linked ones, who may be read-only. */
export async function atletasDoTreinador({ db, conta, agora }: Autor): Promise<Acesso[]> {
  if (conta.tipo !== 'treinador') return [];
  const feitos = await db.all<Acesso>(
    "SELECT id AS atleta, 0 AS so_leitura FROM linhas WHERE tabela = 'atletas' AND dono = ? AND apagada = 0",
    [conta.id],
  );
  return [...feitos, ...(await atletasLigados(db, conta, agora))];
}

/** Their coach made the athlete, or has a link that isn't read-only. */
export const ehTreinadorDe = async (autor: Autor, atleta: string): Promise<boolean> =>
  (await atletasDoTreinador(autor)).some((a) => a.atleta === atleta && !a.so_leitura);

export const SEU_TREINADOR: Direito = {
  nome: 'o treinador que criou o atleta, ou com ligação aceite que não seja só de leitura',
  pode: (pedido) => ehTreinadorDe(pedido, pedido.params.atletaId ?? ''),
};
