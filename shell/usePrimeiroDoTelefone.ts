import { type Carga, useCarregar, useCarregarLocal } from './carregar';
import { useRecarregarAoEnviar } from './sincronizar';

export interface CargaGuardada<T> extends Omit<Carga<T>, 'substituir' | 'conferirSeFalhar'> {
  /** Shows a change that was just written on the phone, without asking the server. */
  reler: () => Promise<void>;
  /** The server has answered since the screen opened. */
  confirmada: boolean;
  /** Both loads succeeded, and yet the record isn't there: it was removed on this phone. */
  desaparecida: boolean;
}

/** Nothing is remembered from one opening to the next: it may name somebody who has left the phone since. */
const SEM_MEMORIA = { esquecer: true };

/** Shows what the phone has at once, and again after each reply. */
export function usePrimeiroDoTelefone<T>(
  chave: string,
  ler: () => Promise<T | null>,
  buscar: (token: string) => Promise<boolean>,
): CargaGuardada<T> {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names what `ler` reads.
  const telefone = useCarregarLocal([chave], () => ler(), SEM_MEMORIA);
  const reler = () => ler().then(telefone.substituir, telefone.recarregar);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names what `buscar` asks for.
  const servidor = useCarregar([chave], ({ token }) => buscar(token).finally(reler), SEM_MEMORIA);
  const recarregar = async () => void (await Promise.all([reler(), servidor.recarregar()]));
  useRecarregarAoEnviar(recarregar);

  const semLogin = servidor.estado === 'semLogin';
  const dados = semLogin ? undefined : (telefone.dados ?? undefined);
  const aEspera = telefone.estado === 'carregar' || servidor.estado === 'carregar' || servidor.aRecarregar;
  const semDados = aEspera ? 'carregar' : 'erro';
  return {
    estado: semLogin ? 'semLogin' : dados ? 'pronto' : semDados,
    dados,
    erro: servidor.erro ?? telefone.erro,
    semRede: servidor.semRede,
    recusada: servidor.recusada,
    aRecarregar: servidor.aRecarregar,
    confirmada: servidor.dados === true,
    desaparecida: servidor.estado === 'pronto' && telefone.dados === null,
    recarregar,
    reler,
  };
}
