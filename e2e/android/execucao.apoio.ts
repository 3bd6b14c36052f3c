import { randomUUID } from 'node:crypto';
import { setImmediate as aSeguir } from 'node:timers/promises';
import { constants, createContext, runInContext } from 'node:vm';
import { type Aparelho, Emissor, nada } from './nativo/aparelho';
import { camaraComDetetor, VISTA_DA_CAMARA } from './nativo/camara';
import { modulosDoExpo } from './nativo/expo';
import { modulosDoReactNative } from './nativo/reactNative';
import { expoFetch, networking, webSocket } from './nativo/rede';
import { sqlite } from './nativo/sqlite';
import { criarVistas } from './nativo/vistas';
import { ehDaApp, lugaresDe, pacote } from './pacote.apoio';

/**
 * Takes away what Node has and Hermes hasn't. Reaching for it is told too, since the app may swallow the error that
 * follows. Without `hasPromise`, React Native would put in promises of its own, which recurse here.
 */
const COMO_O_HERMES = `(procurou) => {
  const tirar = (dono, prefixo, nomes) => {
    for (const nome of nomes) {
      Object.defineProperty(dono, nome, {
        configurable: true,
        get: () => procurou(prefixo + nome, new Error().stack),
        set(value) { Object.defineProperty(this, nome, { value, writable: true, configurable: true }); },
      });
    }
  };
  const iterador = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  tirar(Array.prototype, 'Array.prototype.', ['toSorted']);
  tirar(Array, 'Array.', ['fromAsync']);
  tirar(Object, 'Object.', ['groupBy']);
  tirar(Map, 'Map.', ['groupBy']);
  tirar(iterador, 'Iterator.prototype.', 'map filter take drop flatMap reduce toArray forEach some every find'.split(' '));
  tirar(globalThis, '', ['Iterator', 'WebAssembly']);
  const temDoIntl = ['Collator', 'DateTimeFormat', 'NumberFormat', 'getCanonicalLocales'];
  tirar(Intl, 'Intl.', Object.getOwnPropertyNames(Intl).filter((nome) => !temDoIntl.includes(nome)));
  Error.stackTraceLimit = 30;
  globalThis.global = globalThis;
  globalThis.HermesInternal = { hasPromise: () => true, enablePromiseRejectionTracker() {} };
}`;

/** React Native's level of `console.warn`. */
const AVISO = 2;

type Telemovel = Pick<Aparelho, 'config' | 'disco' | 'feitio' | 'ligacaoInicial' | 'falta' | 'fez'>;

/** Starts the app: one run of the bundle, in a realm of its own. */
export function executar(telemovel: Telemovel) {
  const global = createContext(constants.DONT_CONTEXTIFY);
  const arrumacoes = new Set<() => void>();
  const relogios = new Map<number, NodeJS.Timeout>();
  let ligada = true;
  let trabalhos = 0;
  let ultimoTrabalho = performance.now();

  const falta = (texto: string, pilha?: string) => void (ligada && telemovel.falta(texto, pilha));
  const naApp = (fazer: () => void) => {
    try {
      if (ligada) fazer();
    } catch (erro) {
      falta(String(erro), (erro as Error | null)?.stack);
    }
  };
  const aparelho: Aparelho = {
    ...telemovel,
    falta,
    emitir: (evento, dados) => naApp(() => global.__rctDeviceEventEmitter.emit(evento, dados)),
    aoTerminar: (arrumar) => void arrumacoes.add(arrumar),
    async trabalhar(trabalho) {
      trabalhos += 1;
      try {
        await aSeguir();
        return await (ligada ? trabalho() : new Promise<never>(nada));
      } finally {
        trabalhos -= 1;
        ultimoTrabalho = performance.now();
        if (!ligada) await new Promise(nada);
      }
    },
  };

  let ultimoRelogio = 0;
  const marcar =
    (repete: boolean) =>
    (fazer: (...argumentos: unknown[]) => void, ms = 0, ...argumentos: unknown[]) => {
      const id = ++ultimoRelogio;
      const tocar = () => {
        if (!repete) relogios.delete(id);
        naApp(() => fazer(...argumentos));
      };
      if (ligada) relogios.set(id, (repete ? setInterval : setTimeout)(tocar, ms));
      return id;
    };
  const desmarcar = (id: number) => {
    clearTimeout(relogios.get(id));
    relogios.delete(id);
  };

  const vistas = criarVistas(aparelho);
  const doExpo = { ...modulosDoExpo(aparelho), ExpoSQLite: sqlite(aparelho), ExpoFetchModule: expoFetch(aparelho) };
  const camara = camaraComDetetor(aparelho);
  Object.assign(global, {
    ...camara.globais,
    TextEncoder,
    atob,
    btoa,
    nativePerformanceNow: () => performance.now(),
    setTimeout: marcar(false),
    setInterval: marcar(true),
    requestAnimationFrame: (fazer: (agora: number) => void) => marcar(false)(() => fazer(performance.now()), 16),
    clearTimeout: desmarcar,
    clearInterval: desmarcar,
    cancelAnimationFrame: desmarcar,
    nativeLoggingHook(texto: string, nivel: number) {
      // What a component throws comes once more, better told, to the `ExceptionsManager`.
      if (nivel >= AVISO && !texto.includes('isComponentError')) falta(`Logged: ${texto}`, new Error().stack);
    },
    RN$Bridgeless: true,
    RN$registerCallableModule: nada,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: (nome: string) =>
      nome === 'CameraView' ? structuredClone(VISTA_DA_CAMARA) : null,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeFabricUIManager: vistas.gestor,
    nativeModuleProxy: {
      ...modulosDoReactNative(aparelho),
      ...camara.modulos,
      NativeDOMCxx: vistas.dom,
      Networking: networking(aparelho),
      WebSocketModule: webSocket(aparelho),
    },
    expo: {
      uuidv4: randomUUID,
      EventEmitter: Emissor,
      NativeModule: Emissor,
      SharedObject: Emissor,
      SharedRef: Emissor,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      modules: Object.fromEntries(
        Object.entries(doExpo).map(([nome, m]) => [
          nome,
          Object.assign(new Emissor(), m, { __expo_module_name__: nome }),
        ]),
      ),
    },
  });
  runInContext(
    COMO_O_HERMES,
    global,
  )((nome: string, pilha: string) => {
    // Only the app's own code fails the test here: a library looks whether it is there, and does without.
    if (ehDaApp(lugaresDe(pilha.split('\n', 3).join('\n'))[0] ?? ''))
      falta(`The phone's engine has no ${nome}.`, pilha);
  });
  naApp(() => {
    pacote().runInContext(global);
    global.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  });

  return {
    vistas,
    emitir: aparelho.emitir,
    /** For how long the app has had nothing to load or draw. */
    paradaHa: () => (trabalhos ? 0 : performance.now() - ultimoTrabalho),
    terminar(): void {
      ligada = false;
      for (const relogio of relogios.values()) clearTimeout(relogio);
      for (const arrumar of arrumacoes) arrumar();
    },
  };
}
