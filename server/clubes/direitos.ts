import type { IdentidadeDoClube, PapelDePessoal, ValidacaoDoClube } from '@/data/api';
import type { Db, Valor } from '@/data/db';
import { naoEncontrado, semDireito } from '../http/recusa';
import type { Autor, Direito } from '../http/rota';
import type { Conta } from '../nucleo/conta';

type PapelNoClube = 'dirigente' | PapelDePessoal;
/** An administrator of the service has the role `admin` in every club. */
type Papel = PapelNoClube | 'admin';

export interface Clube extends IdentidadeDoClube {
  id: number;
  tipo: string;
  estado: string;
  validacao: ValidacaoDoClube['estado'];
  motivo: string | null;
  prazo: string | null;
  troca_de_dirigente: number;
}

export async function lerClube(db: Db, id: Valor): Promise<Clube> {
  const clube = await db.first<Clube>('SELECT * FROM clubes WHERE id = ?', [id]);
  if (!clube) throw naoEncontrado('Este clube não existe.');
  return clube;
}

/** The club that a route's address names as `:clube`. */
export const clubeDoPedido = ({ db, params }: { db: Db; params: { clube?: string } }) =>
  lerClube(db, params.clube ?? '');

export async function papeisNoClube(db: Db, conta: Conta, clube: number): Promise<Papel[]> {
  const seus = await db.all<{ papel: PapelNoClube }>('SELECT papel FROM papeis WHERE clube = ? AND conta = ?', [
    clube,
    conta.id,
  ]);
  return [...seus.map(({ papel }) => papel), ...(conta.is_admin ? (['admin'] as const) : [])];
}

/** The accounts that hold one of these roles in a club, each once. */
export async function contasComPapel(db: Db, clube: number, ...papeis: PapelNoClube[]): Promise<Conta[]> {
  return db.all<Conta>(
    `SELECT * FROM contas WHERE id IN (
       SELECT conta FROM papeis WHERE clube = ? AND papel IN (${papeis.map(() => '?')})) ORDER BY id`,
    [clube, ...papeis],
  );
}

/** A right in a club. As a route's `quem` it is about the address's `:clube`; `podeEm` asks about any other. */
export interface DireitoNoClube extends Direito {
  podeEm(autor: Pick<Autor, 'db' | 'conta'>, clube: Valor): Promise<boolean>;
}

function direito(nome: string, papeis: readonly Papel[], { antesDeValidado = false } = {}): DireitoNoClube {
  const temPapel = async ({ db, conta }: Pick<Autor, 'db' | 'conta'>, { id }: Clube) =>
    (await papeisNoClube(db, conta, id)).some((papel) => papeis.includes(papel));
  const aberto = (clube: Clube) => antesDeValidado || clube.validacao === 'validada';
  return {
    nome: antesDeValidado ? nome : `${nome}, com o clube validado`,
    async podeEm(autor, id) {
      const clube = await lerClube(autor.db, id);
      return aberto(clube) && temPapel(autor, clube);
    },
    async pode(pedido) {
      const clube = await clubeDoPedido(pedido);
      if (!(await temPapel(pedido, clube))) return false;
      if (!aberto(clube)) throw semDireito('O clube ainda não está validado.');
      return true;
    },
  };
}

const GESTAO = ['dirigente', 'coordenador', 'admin'] as const;
const DA_GESTAO = 'o dirigente, os coordenadores e a administração do serviço';

export const VER_CLUBE = direito(DA_GESTAO, GESTAO, { antesDeValidado: true });
export const PROVAR_CLUBE = direito('o dirigente do clube', ['dirigente'], { antesDeValidado: true });
/** The overview, and naming and removing physiotherapists. */
export const GERIR_CLUBE = direito(DA_GESTAO, GESTAO);
/** Naming and removing coordinators. */
export const DIRIGIR_CLUBE = direito('o dirigente e a administração do serviço', ['dirigente', 'admin']);
/** The club's teams and athletes. */
export const VER_EQUIPAS_DO_CLUBE = direito(
  'o dirigente, os coordenadores, os administrativos e a administração do serviço',
  [...GESTAO, 'administrativo'],
);
/** Fees, instalments, document types and documents, and naming and removing those who keep them. */
export const SECRETARIA = direito('o dirigente, os administrativos e a administração do serviço', [
  'dirigente',
  'administrativo',
  'admin',
]);
