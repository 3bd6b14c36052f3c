import { useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { endereco, type ParametrosDe, type Rota, type Rotas } from './rotas';

export interface Navegar {
  /** Opens a screen, but only from the one in front: a second tap, before the next has come, opens no second one. */
  abrir: <R extends Rota>(rota: R, ...parametros: ParametrosDe<R>) => void;
  substituir: <R extends Rota>(rota: R, ...parametros: ParametrosDe<R>) => void;
  /** Like `substituir`, for a screen that may lie below: it is opened anew in that place, and so stands there once. */
  reabrir: <R extends Rota>(rota: R, ...parametros: ParametrosDe<R>) => void;
  /** One screen back, or to the home when there is none below. */
  voltar: () => void;
  /** Back to the home, with no way back into what was above it. */
  casa: () => void;
}

const acrescentar = <R extends Rota>(name: R, ...[parametros]: ParametrosDe<R>) => ({
  type: 'PUSH',
  payload: { name, params: JSON.parse(JSON.stringify(parametros ?? {})) as object },
});

/** Moves through the stack; a wrong route or a missing parameter does not compile. */
export function useNavegar(): Navegar {
  const router = useRouter();
  const navegacao = useNavigation();
  return {
    // The stack itself is told: the router would first write an address, take it apart again and draw once more.
    abrir: (rota, ...parametros) => {
      if (navegacao.isFocused()) navegacao.dispatch(acrescentar(rota, ...parametros));
    },
    substituir: (rota, ...parametros) => router.replace(endereco(rota, ...parametros)),
    reabrir: (rota, ...parametros) => {
      router.dismissTo(endereco(rota, ...parametros));
      router.replace(endereco(rota, ...parametros));
    },
    voltar: () => (router.canGoBack() ? router.back() : router.replace('/')),
    casa: () => router.dismissTo('/'),
  };
}

/** The parameters of the route that a screen serves. An address typed by hand may lack any of them. */
export function useParametros<R extends Rota>(_rota: R): Partial<Rotas[R]> {
  return useLocalSearchParams() as Partial<Rotas[R]>;
}
