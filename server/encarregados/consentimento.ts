import type { Db } from '@/data/db';
import type { Conta } from '../nucleo/conta';
import { quemRespondeu } from '../nucleo/educandos';
import { nomeNaCarta } from '../nucleo/nomePublico';

export type Genero = 'dados' | 'ranking';
export interface Consentimento {
  id: number;
  conta: number;
  atleta: string;
  genero: Genero;
  email: string;
  nome: string | null;
  estado: 'pendente' | 'aceite' | 'recusado';
  codigo: string;
  respondido_em: string | null;
}

export const consentimentoDe = (db: Db, conta: number, genero: Genero) =>
  db.first<Consentimento>('SELECT * FROM consentimentos WHERE conta = ? AND genero = ?', [conta, genero]);

const O_QUE = { dados: 'guardar e partilhar os dados de treino', ranking: 'mostrar a fotografia nas classificações' };

/** The letter with a child's request. Its link leads to the page that stands for the one on which guardians answer. */
export async function cartaDoPedido(db: Db, { id, nome }: Pick<Conta, 'id' | 'nome'>, genero: Genero) {
  const pedido = await consentimentoDe(db, id, genero);
  return {
    assunto: 'Pedido de autorização',
    texto: [
      `${nomeNaCarta(nome)} pede a tua autorização para ${O_QUE[genero]}.`,
      `Vê o pedido e responde aqui: /_dev/decisoes#autorizacao-${pedido?.id}`,
    ].join('\n'),
  };
}

/** True from a guardian's first answer on. */
export const encarregadoRespondeu = async (db: Db, conta: number) => !!(await quemRespondeu(db, conta));
