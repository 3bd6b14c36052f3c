import type { Db } from '@/data/db';
import { semDireito } from '../http/recusa';
import type { Autor } from '../http/rota';
import { idDeHoje } from './atletaConhecido';
import { type Conta, contaDe } from './conta';
import { diaLocal } from './diaLocal';
import { ehEncarregado, ehFisioDele, podeLerAtleta } from './direitos';
import { type Linha, lerLinha } from './linhas';

/** Somebody with an account, as the people who look after them reach them: the athlete's row, and the account. */
export interface Educando {
  linha: Linha;
  atleta: Conta;
}

type Laco = typeof ehEncarregado;

async function exigir(autor: Autor, atletaId: string | null | undefined, temLaco: Laco): Promise<Educando> {
  const linha = atletaId && (await lerLinha(autor.db, 'atletas', 0, await idDeHoje(autor.db, atletaId)));
  const atleta = linha && !linha.apagada && linha.user_id && (await contaDe(autor.db, linha.user_id));
  if (!atleta || !(await temLaco(autor.db, autor.conta, atleta.id)) || !(await podeLerAtleta(autor, linha))) {
    throw semDireito();
  }
  return { linha, atleta };
}

/**
 * The child whom a `/guardian/…` request is about, for that child's guardians; everybody else gets 403. A request that
 * names a record by its id gives the athlete of that record, or nothing where there is no such record.
 */
export const exigirEducando = (autor: Autor, atletaId: string | null | undefined) =>
  exigir(autor, atletaId, ehEncarregado);

/** The same of a `/fisio/…` request, for the physiotherapists whose link to the athlete is accepted. */
export const exigirPaciente = (autor: Autor, atletaId: string | null | undefined) =>
  exigir(autor, atletaId, ehFisioDele);

/**
 * Whether the athlete decides alone. It goes by the account's birth date, since a coach may change the one in the
 * athlete's row; somebody without one counts as a child.
 */
export function fez18({ nascimento }: Pick<Conta, 'nascimento'>, agora: string): boolean {
  if (!nascimento) return false;
  return `${Number(nascimento.slice(0, 4)) + 18}${nascimento.slice(4)}` <= diaLocal(agora);
}

/** An athlete's guardians, for what they are told. */
export const encarregadosDe = (db: Db, atleta: number) =>
  db.all<Conta>('SELECT c.* FROM educandos e JOIN contas c ON c.id = e.encarregado WHERE e.atleta = ? ORDER BY c.id', [
    atleta,
  ]);
