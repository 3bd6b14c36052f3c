import type { User } from './tipos';

/** What an account is called that came with Google: nobody has typed a name for it. */
export const nomeDoEndereco = (email: string): string => email.split('@')[0] as string;

export const temNomeDoEndereco = ({ nome, email }: Pick<User, 'nome' | 'email'>): boolean =>
  nome === nomeDoEndereco(email);
