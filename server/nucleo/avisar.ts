import { criarAudiencia } from '@/data/criarAudiencia';
import type { Autor } from '../http/rota';

/** Title and text show on a locked phone: they name no child. */
export interface Aviso {
  titulo: string;
  corpo: string;
  /** `screen` says where a tap leads; the rest are that screen's parameters. */
  data: { screen: string } & Record<string, string | number>;
}

/** A phone as an account registered it for notices. */
export interface Destinatario {
  token: string;
  login: string;
}

const carteiros = criarAudiencia<[para: Destinatario, aviso: Aviso]>();

/** Takes part in delivering notices, until the function that it gives is called. */
export const aoAvisar = carteiros.ouvir;

/** Sends a push notice to the phones that an account registered, once all that the request wrote is kept. */
export async function avisar({ db, depois }: Pick<Autor, 'db' | 'depois'>, conta: number, aviso: Aviso): Promise<void> {
  const telefones = await db.all<Destinatario>('SELECT token, login FROM tokens_push WHERE conta_id = ?', [conta]);
  depois(() => {
    for (const para of telefones) carteiros.avisar(para, aviso);
  });
}
