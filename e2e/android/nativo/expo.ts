/*
 * Answers the app's calls to Expo's native modules in memory, with what the given phone and person
 * decide. One call of modulosDoExpo builds the table for one Aparelho. Most entries give a fixed
 * answer; the rest note what the app did through fez, or read and write the phone's disk. Secrets
 * lie in disco and so outlast the table, while the answer about notices lives in a closure and
 * starts afresh with each table.
 */
import { getRandomValues } from 'node:crypto';
import { parse } from 'node:path';
import { type Aparelho, inerte, type Modulos, nada, responde } from './aparelho';
import { ficheiros } from './ficheiros';
import { expoVideo } from './video';

/** The families that the build puts into the app. */
export function fontesDe({ config }: Aparelho): string[] {
  // Only an entry written as a pair matches: for a plain string, plugin[0] is its first letter.
  // Without such an entry, or without fonts in it, the result is an empty list. A path like
  // fonts/Inter-Bold.ttf gives Inter-Bold.
  const opcoes = config.plugins?.find((plugin) => plugin[0] === 'expo-font')?.[1];
  return (opcoes?.fonts ?? []).map((ficheiro: string) => parse(ficheiro).name);
}

/** As from Android 13 on: "denied" until the person says yes, and after a first no it may be asked once more. */
function permissaoDeAvisos({ feitio, fez }: Aparelho) {
  // Both functions below share this variable, so a yes shows in later checks too.
  let status = 'denied';
  const getPermissionsAsync = async () => ({ status, granted: status === 'granted', canAskAgain: true });
  return {
    getPermissionsAsync,
    requestPermissionsAsync() {
      fez('perguntar por avisos');
      // A refusal leaves the status as it was, and the promise still resolves: the app learns of
      // it from granted, not from an error.
      if (!feitio.recusaAvisos) status = 'granted';
      return getPermissionsAsync();
    },
  };
}

/** Players that tell what they play, by the name of the file. */
function som({ fez }: Aparelho) {
  class AudioPlayer {
    constructor(private fonte: { name: string }) {}
    seekTo = responde();
    remove = nada;
    /**
     * An arrow function, so that this stays the player even when the function is passed on by
     * itself.
     */
    play = () => fez(`tocar som ${this.fonte.name}`);
    release = () => fez(`largar som ${this.fonte.name}`);
  }
  return { AudioPlayer, AudioRecorder: class {}, setAudioModeAsync: responde() };
}

export function modulosDoExpo(aparelho: Aparelho): Modulos {
  const { config, disco, fez } = aparelho;
  return {
    ExpoApplication: { applicationId: config.android?.package },
    ExpoAsset: {},
    ExpoAudio: som(aparelho),
    ExpoClipboard: { setStringAsync: responde(true) },
    ExpoCrypto: { getRandomValues },
    ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
    ExpoFontLoader: { getLoadedFonts: () => fontesDe(aparelho) },
    ExpoKeepAwake: { activate: responde(), deactivate: responde() },
    ExpoLinking: { getLinkingURL: () => aparelho.ligacaoInicial },
    ExpoLocalAuthentication: { hasHardwareAsync: responde(true), isEnrolledAsync: responde(true) },
    ExpoNavigationBar: { setHidden: async (escondida: boolean) => fez(escondida ? 'esconder barra' : 'mostrar barra') },
    ExponentConstants: { executionEnvironment: 'bare', manifest: JSON.stringify(config) },
    ExpoRouter: {},
    ExpoScreenOrientation: { lockAsync: async (modo: number) => fez(modo === 0 ? 'deixar rodar' : 'pôr ao alto') },
    ExpoScreenCapture: { preventScreenCapture: responde(), allowScreenCapture: responde() },
    ExpoSecureStore: {
      // A key that was never set gives null, while a stored empty string comes back as it is.
      getValueWithKeyAsync: async (chave: string) => disco.segredos.get(chave) ?? null,
      // The value comes before the key here. The void drops the Map that set returns, so the app
      // gets undefined.
      setValueWithKeyAsync: async (valor: string, chave: string) => void disco.segredos.set(chave, valor),
      deleteValueWithKeyAsync: async (chave: string) => void disco.segredos.delete(chave),
    },
    ExpoUI: {},
    ExpoUpdates: { isEnabled: false, isEmbeddedLaunch: true },
    ExpoVideo: expoVideo(aparelho),
    ...ficheiros(aparelho),

    // The app's own module for hosting a room, which a build may lack. No guest ever comes.
    OrvelBlePeripheral: {
      startAdvertising: responde(),
      notifyTx: responde(),
      negotiatedMtu: () => 0,
      stop: responde(),
    },

    ExpoBackgroundNotificationTasksModule: {},
    ExpoBadgeModule: {},
    ExpoNotificationCategoriesModule: {},
    ExpoNotificationChannelGroupManager: {},
    ExpoNotificationChannelManager: { setNotificationChannelAsync: responde(null) },
    ExpoNotificationPermissionsModule: permissaoDeAvisos(aparelho),
    ExpoNotificationPresenter: {},
    ExpoNotificationScheduler: {
      // Just the id is noted. Nothing is put on a timer, so no notice appears later.
      scheduleNotificationAsync: async (id: string) => fez(`agendar ${id}`),
      cancelScheduledNotificationAsync: responde(),
    },
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => null, ...inerte('clearLastNotificationResponse') },
    ExpoNotificationsHandlerModule: {},
    ExpoPushTokenManager: {},
    NotificationsServerRegistrationModule: { getRegistrationInfoAsync: responde(null) },
  };
}
