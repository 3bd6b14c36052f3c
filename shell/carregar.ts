import { type Query, useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useId } from 'react';
import { faltaRede, semAcesso } from '@/data/api';
import type { Auth } from '@/data/tipos';
import { textoDaFalha } from './falha';
import { consultas, eLocal, useContaDosRegistos, useLogin } from './login';

export interface Carga<T> {
  estado: 'carregar' | 'pronto' | 'erro' | 'semLogin';
  /** The loaded data, also during a reload and after one that failed, unless the server refused it. */
  dados: T | undefined;
  /** The message of the last load, when it failed, in the person's language. */
  erro: string | null;
  /** The last load failed for want of a network. */
  semRede: boolean;
  /** The server itself answered that this isn't the person's to see, or is gone. */
  recusada: boolean;
  /** Loads again; never rejects. */
  recarregar: () => Promise<void>;
  /**
   * Waits for an action. Of one that fails only the answer may have been lost, so the screen then shows how things
   * stand. Where that can't be loaded it stays as it was, unless the server refuses it.
   */
  conferirSeFalhar: <R>(acao: Promise<R>) => Promise<R>;
  aRecarregar: boolean;
  /**
   * Shows what an action's answer brought, or what follows from it for the data that are there at that moment. A load
   * under way, which would bring the former state, is dropped.
   */
  substituir: (dados: T | ((antes: T | undefined) => T | undefined)) => Promise<void>;
}

/** What a piece of a screen needs to change what the screen has loaded. */
export type Recarga = Pick<Carga<unknown>, 'recarregar' | 'conferirSeFalhar'>;

type Pedaco = string | number | boolean | null | undefined;

const UMA_HORA_MS = 60 * 60_000;

const ESTADO = { pending: 'carregar', error: 'erro', success: 'pronto' } as const;

interface Opcoes {
  /** The data go when the screen closes, so the next opening shows no former ones. */
  esquecer?: boolean;
  /** What was loaded leaves the screen when the next load fails, whatever the reason: the right to it may have ended. */
  semPassado?: boolean;
  /** Nothing loads while this is false. */
  quando?: boolean;
  /**
   * For what the screen itself doesn't show, so that nothing waits for it, and nobody sees it fail: it is then tried
   * again. Within the hour, only news, a returning network and the app's return load it anew.
   */
  semPressa?: boolean;
}

interface OpcoesComConta extends Opcoes {
  /** The load needs the account, but reads only the phone. */
  local?: boolean;
}

/** What somebody may no longer see leaves the screen; after any other failure it stays, unless nothing may. */
function largarSeRecusada(queryKey: readonly Pedaco[], erro: unknown, semPassado?: boolean): never {
  const consulta = (semPassado || semAcesso(erro)) && consultas.getQueryCache().find({ queryKey, exact: true });
  if (consulta) consulta.setState({ data: undefined, status: 'error', error: erro as Error });
  throw erro;
}

/** Loads again all that the screen in front shows, whichever that is by now. Loads under way are begun anew. */
export async function recarregarAVista(): Promise<void> {
  await consultas.cancelQueries({ type: 'active' });
  await consultas.refetchQueries({ type: 'active' });
}

/** The phone's records have changed. A first reading of them that is under way may be from before: it begins anew. */
export async function recarregarTudo(): Promise<void> {
  await consultas.cancelQueries({ type: 'active', predicate: eLocal });
  await consultas.invalidateQueries();
}

/** Settles when the readings of the phone that are under way have ended, however they end, but for the asker's own. */
export function fimDasLeituras(propria?: string): Promise<unknown> {
  const predicate = (consulta: Query) => eLocal(consulta) && consulta.queryKey[2] !== propria;
  const leituras = consultas.getQueryCache().findAll({ fetchStatus: 'fetching', predicate });
  return Promise.allSettled(leituras.map(({ promise }) => promise));
}

/** How many loads under way have never had data that the screen in front could show. */
const primeirasCargas = () =>
  consultas.isFetching({
    type: 'active',
    predicate: ({ state, meta }) => state.status === 'pending' && !meta?.semPressa,
  });

/** How long to wait for further loads: one that ends may draw what begins the next, once that is measured. */
const ASSENTAR_MS = 50;

/** Calls back once the screen in front has loaded all that it shows, until the returned function is called. */
export function aoFimDasPrimeirasCargas(acabaram: () => void): () => void {
  let aAssentar: ReturnType<typeof setTimeout> | undefined;
  const ver = () => {
    if (!primeirasCargas()) aAssentar ??= setTimeout(acabaram, ASSENTAR_MS);
    else {
      clearTimeout(aAssentar);
      aAssentar = undefined;
    }
  };
  const parar = consultas.getQueryCache().subscribe(ver);
  ver();
  return () => {
    parar();
    clearTimeout(aAssentar);
  };
}

function useCarga<T>(pedacos: readonly Pedaco[], carregar: () => Promise<T>, pode: boolean, opcoes?: Opcoes): Carga<T> {
  const emFoco = useIsFocused();
  const abertura = useId();
  const esquecer = opcoes?.esquecer;
  const chave = esquecer ? [...pedacos, abertura] : pedacos;
  useEffect(() => {
    if (esquecer) return () => consultas.removeQueries({ predicate: ({ queryKey }) => queryKey.at(-1) === abertura });
  }, [esquecer, abertura]);

  const { data, error, status, refetch, isFetching } = useQuery({
    queryKey: chave,
    queryFn: () => carregar().catch((erro) => largarSeRecusada(chave, erro, opcoes?.semPassado)),
    enabled: pode && opcoes?.quando !== false,
    staleTime: opcoes?.semPressa ? UMA_HORA_MS : 0,
    retry: opcoes?.semPressa ? 3 : false,
    meta: { semPressa: opcoes?.semPressa },
    subscribed: emFoco,
    // The cached data are dropped when the screen closes, so they needn't expire while it lies below another.
    ...(esquecer && { gcTime: Number.POSITIVE_INFINITY }),
  });
  const recarregar = async () => {
    // A first load that is under way is joined, not begun anew, and it may have read before what the caller waits for.
    const antes = consultas.getQueryState(chave);
    if (antes?.data === undefined && antes?.fetchStatus === 'fetching') await refetch();
    await refetch();
  };
  const substituir: Carga<T>['substituir'] = async (dados) => {
    await consultas.cancelQueries({ queryKey: chave, exact: true });
    consultas.setQueryData<T>(chave, dados);
  };
  const conferir = async () => {
    // A reload under way may have read before the action.
    if (consultas.getQueryData(chave) !== undefined) await consultas.cancelQueries({ queryKey: chave, exact: true });
    const versao = () => consultas.getQueryState(chave)?.dataUpdateCount;
    const antes = versao();
    const dados = await carregar().catch((erro) => largarSeRecusada(chave, erro));
    // What has arrived meanwhile is newer, and a screen that has closed remembers nothing.
    if (antes !== undefined && antes === versao()) await substituir(dados);
  };
  const conferirSeFalhar: Carga<T>['conferirSeFalhar'] = (acao) =>
    acao.catch((falha) => {
      conferir().catch(() => {});
      throw falha;
    });
  return {
    estado: ESTADO[status],
    dados: data,
    erro: error && textoDaFalha(error),
    semRede: faltaRede(error),
    recusada: semAcesso(error),
    recarregar,
    conferirSeFalhar,
    aRecarregar: isFetching,
    substituir,
  };
}

/**
 * Loads what a screen shows from the server, each time the screen gains focus or the app comes back to the front. The
 * key names everything that the answer depends on, so a late answer for another athlete, week or account never reaches
 * the screen.
 */
export function useCarregar<T>(
  chave: readonly Pedaco[],
  carregar: (auth: Auth) => Promise<T>,
  opcoes?: OpcoesComConta,
): Carga<T> {
  const auth = useLogin();
  const deOnde = opcoes?.local ? ['local'] : [];
  const carga = useCarga([auth?.user.id, ...deOnde, ...chave], () => carregar(auth as Auth), !!auth, opcoes);
  return auth === null ? { ...carga, estado: 'semLogin' } : carga;
}

/** Loads what a screen shows from the phone itself, with or without an account. */
export function useCarregarLocal<T>(chave: readonly Pedaco[], carregar: () => Promise<T>, opcoes?: Opcoes): Carga<T> {
  const auth = useLogin();
  // An expired login keeps the account's records on show, so that no form vanishes from under the fingers.
  const conta = useContaDosRegistos();
  return useCarga([conta, 'local', ...chave], carregar, auth !== undefined, opcoes);
}
