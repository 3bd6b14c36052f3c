import type { Db } from '@/data/db';
import { quemRespondeu } from '../nucleo/educandos';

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

/** Where the guardian answers: on the page that stands for the one of the real letter's link. */
export const ondeSeResponde = async (db: Db, conta: number, genero: Genero) =>
  `/_dev/decisoes#autorizacao-${(await consentimentoDe(db, conta, genero))?.id}`;

/** True from a guardian's first answer on. */
export const encarregadoRespondeu = async (db: Db, conta: number) => !!(await quemRespondeu(db, conta));
