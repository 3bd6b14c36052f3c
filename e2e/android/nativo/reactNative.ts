/*
 * Answers the app's calls to React Native's own native modules, mostly with fixed values that
 * describe one phone: awake, online, dark, with permissions granted. The answers take the shape
 * each module needs: constants, a callback or a promise. What a test may want to see, such as
 * spoken texts and opened addresses, goes to the Aparelho, and so do reported exceptions. The
 * start link is read when the table is built, so it must be set before modulosDoReactNative is
 * called.
 */
import { type Aparelho, inerte, type Modulos, nada, responde } from './aparelho';

/**
 * Sizes are in layout units, not pixels: at scale 3, 360 by 800 stands for 1080 by 2400 pixels.
 * Window, screen and safe area frame share this object, so they can't disagree.
 */
export const ECRA = { x: 0, y: 0, width: 360, height: 800, scale: 3, fontScale: 1 };
/**
 * The top inset equals the HEIGHT of StatusBarManager below; change both together.
 */
export const MARGENS = { insets: { top: 24, left: 0, right: 0, bottom: 0 }, frame: ECRA };

const constantes = (valores: object) => ({ getConstants: () => valores });
/**
 * Subscribing through these does nothing. Events reach the app through emitir of the Aparelho
 * instead.
 */
const COM_EVENTOS = inerte('addListener', 'removeListeners');
/**
 * For modules that answer through a callback and not a promise. The callback runs before the call
 * returns, and further arguments, such as one for errors, are ignored.
 */
const diz = (valor: unknown) => (responder: (valor: unknown) => void) => responder(valor);

/** An animation ends at once, unless it is endless. */
const animacoes = ({ trabalhar }: Aparelho) => ({
  ...COM_EVENTOS,
  ...inerte(
    'startOperationBatch',
    'finishOperationBatch',
    'createAnimatedNode',
    'updateAnimatedNodeConfig',
    'dropAnimatedNode',
    'getValue',
    'connectAnimatedNodes',
    'disconnectAnimatedNodes',
    'connectAnimatedNodeToView',
    'disconnectAnimatedNodeFromView',
    'startListeningToAnimatedNodeValue',
    'stopListeningToAnimatedNodeValue',
    'setAnimatedNodeValue',
    'setAnimatedNodeOffset',
    'flattenAnimatedNodeOffset',
    'extractAnimatedNodeOffset',
    'restoreDefaultValues',
    'stopAnimation',
    'addAnimatedEventToView',
    'removeAnimatedEventFromView',
    'connectAnimatedNodeToShadowNodeFamily',
  ),
  startAnimatingNode(
    _id: number,
    _no: number,
    como: { iterations?: number; toValue?: number },
    acabar: (fim: object) => void,
  ) {
    // An iterations of -1 means endless: its end is never told, or code that waits for it would go
    // on too early. For the others the empty work makes the phone count as busy, and acabar runs
    // after this call has returned, with toValue as the value reached. An animation without
    // toValue reports undefined.
    if (como.iterations !== -1) void trabalhar(nada).then(() => acabar({ finished: true, value: como.toValue }));
  },
});

interface Excecao {
  message: string;
  extraData: { rawStack?: string };
}

/** React Native's own modules, and those of libraries that are built like them. */
export const modulosDoReactNative = (aparelho: Aparelho): Modulos => ({
  AccessibilityInfo: {
    isReduceMotionEnabled: diz(false),
    isTouchExplorationEnabled: diz(false),
    announceForAccessibility: (texto: string) => aparelho.fez(`falar ${texto}`),
  },
  Appearance: { ...COM_EVENTOS, getColorScheme: () => 'dark', setColorScheme: nada },
  AppState: {
    ...COM_EVENTOS,
    ...constantes({ initialAppState: 'active' }),
    getCurrentAppState: diz({ app_state: 'active' }),
  },
  DeviceEventManager: inerte('invokeDefaultBackPressHandler'),
  DeviceInfo: constantes({ Dimensions: { window: ECRA, screen: ECRA }, isEdgeToEdge: true }),
  ExceptionsManager: {
    // An exception that the app reports thus fails the test, even if the screen still looks right.
    // Without a rawStack the message goes alone.
    reportException: ({ message, extraData }: Excecao) => aparelho.falta(message, extraData.rawStack),
  },
  ImageLoader: {},
  IntentAndroid: {
    getInitialURL: responde(aparelho.ligacaoInicial),
    openURL: async (endereco: string) => {
      // Noted and not opened: the app stays in front and is told that it worked.
      aparelho.fez(`abrir ${endereco}`);
      return true;
    },
    canOpenURL: responde(true),
  },
  NativeAnimatedModule: animacoes(aparelho),
  NativeIdleCallbacksCxx: {},
  NativeMicrotasksCxx: { queueMicrotask },
  // Every flag keeps its default.
  NativeReactNativeFeatureFlagsCxx: {},
  PermissionsAndroid: {
    checkPermission: responde(true),
    requestPermission: responde('granted'),
    // The answer is keyed by permission: asking for a and b gives a: granted, b: granted.
    requestMultiplePermissions: async (quais: string[]) => Object.fromEntries(quais.map((qual) => [qual, 'granted'])),
  },
  PlatformConstants: constantes({ reactNativeVersion: { major: 0, minor: 86, patch: 3 }, Version: 35, Model: 'Teste' }),
  ShareModule: { share: responde({ action: 'sharedAction' }) },
  SoundManager: inerte('playTouchSound'),
  SourceCode: constantes({ scriptURL: 'assets://index.android.bundle' }),
  StatusBarManager: { ...constantes({ HEIGHT: 24 }), ...inerte('setHidden', 'setStyle', 'setColor', 'setTranslucent') },

  // No other phone is ever in range.
  BlePlx: {
    ...COM_EVENTOS,
    ...inerte('createClient'),
    state: responde('PoweredOn'),
    startDeviceScan: responde(),
    stopDeviceScan: responde(),
    cancelTransaction: responde(),
    destroyClient: responde(),
    ...Object.fromEntries(
      ['ScanEvent', 'ReadEvent', 'StateChangeEvent', 'RestoreStateEvent', 'DisconnectionEvent'].map((e) => [e, e]),
    ),
  },
  RNCNetInfo: {
    ...COM_EVENTOS,
    configure: nada,
    getCurrentState: responde({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }),
  },
  RNCSafeAreaContext: constantes({ initialWindowMetrics: MARGENS }),
  RNGoogleSignin: {
    ...constantes({}),
    configure: responde(),
    playServicesAvailable: responde(true),
    signOut: responde(),
    signIn: responde({ idToken: 'google:paulo@exemplo.test' }),
  },
  RNSModule: {},
  RNSVGRenderableModule: {},
  RNSVGSvgViewModule: {},
});
