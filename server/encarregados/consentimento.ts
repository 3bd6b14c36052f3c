import type { Db } from '@/data/db';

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
}

export const consentimentoDe = (db: Db, conta: number, genero: Genero) =>
  db.first<Consentimento>('SELECT * FROM consentimentos WHERE conta = ? AND genero = ?', [conta, genero]);
