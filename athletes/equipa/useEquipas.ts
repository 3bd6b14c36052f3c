import { type Carga, useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import { buscarEquipa, buscarEquipas, type EquipaVista, type LinhaDeEquipa, lerEquipa, lerEquipas } from './leituras';

export interface CargaDeEquipas<T> extends Omit<Carga<T>, 'substituir'> {
  /** Shows a change that was just written on the phone, without asking the server. */
  reler: () => Promise<void>;
  /** The server has answered since the screen opened. */
  confirmada: boolean;
  /** Nothing failed, and yet there is nothing: it was removed on this phone. */
  desaparecida: boolean;
}

/** A former opening's data may name somebody who has left the phone since. */
const SEM_MEMORIA = { esquecer: true };

/** Shows what the phone has at once, and again after each reply. */
function usePrimeiroDoTelefone<T>(
  chave: string,
  ler: () => Promise<T | null>,
  buscar: (token: string) => Promise<boolean>,
): CargaDeEquipas<T> {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names what `ler` reads.
  const telefone = useCarregarLocal([chave], () => ler(), SEM_MEMORIA);
  const reler = () => ler().then(telefone.substituir, telefone.recarregar);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key names what `buscar` asks for.
  const servidor = useCarregar([chave], ({ token }) => buscar(token).finally(reler), SEM_MEMORIA);
  const recarregar = async () => void (await Promise.all([reler(), servidor.recarregar()]));
  useRecarregarAoEnviar(recarregar);

  const semSessao = servidor.estado === 'semSessao';
  const dados = semSessao ? undefined : (telefone.dados ?? undefined);
  const aEspera = telefone.estado === 'carregar' || servidor.estado === 'carregar' || servidor.aRecarregar;
  const semDados = aEspera ? 'carregar' : 'erro';
  return {
    estado: semSessao ? 'semSessao' : dados ? 'pronto' : semDados,
    dados,
    erro: servidor.erro ?? telefone.erro,
    recusada: servidor.recusada,
    aRecarregar: servidor.aRecarregar,
    confirmada: servidor.dados === true,
    desaparecida: servidor.estado === 'pronto' && telefone.dados === null,
    recarregar,
    reler,
  };
}

/** The account's teams, also without network. */
export const useEquipas = (): CargaDeEquipas<LinhaDeEquipa[]> =>
  usePrimeiroDoTelefone('equipas', lerEquipas, (token) => buscarEquipas(token).then(() => true));

/** One team with its members and trainings, by either of its references; nothing while `ref` is empty. */
export const useEquipa = (ref: string): CargaDeEquipas<EquipaVista> =>
  usePrimeiroDoTelefone(
    `equipa ${ref}`,
    () => lerEquipa(ref),
    (token) => buscarEquipa(token, ref),
  );
