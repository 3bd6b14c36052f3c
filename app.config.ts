import type { ExpoConfig } from 'expo/config';
import { require as carregar } from 'tsx/cjs/api';

/** The edition of this build. The three editions differ by this value alone; see `data/produto.ts`. */
const EDICOES = {
  orvel_quane: { nome: 'Orvel Quane', pacote: 'app.orvelquane', fundo: '#080C09' },
  brenn_sulo: { nome: 'Brenn Sulo', pacote: 'app.brennsulo', fundo: '#0A2535' },
  quiro_danvel: { nome: 'Quiro Danvel', pacote: 'app.quirodanvel', fundo: '#12304A' },
} as const;

const FONTES = [
  'Inter_400Regular',
  'Inter_500Medium',
  'Inter_600SemiBold',
  'Inter_700Bold',
  'Sora_700Bold',
  'Sora_800ExtraBold',
];

/** What the template and the libraries ask for and the app has no use for. The rest: `scripts/android/permissoes.ts`. */
const DISPENSADAS = ['ACCESS_WIFI_STATE', 'READ_MEDIA_IMAGES', 'RECORD_AUDIO', 'SYSTEM_ALERT_WINDOW', 'VIBRATE'];

/** Where `npm run android` keeps the pose detector's model. Every file in it becomes one of the app's assets. */
export const PASTA_DOS_MODELOS = '.modelos';

/** What takes several settings is off unless all of them are there. */
export const CONJUNTOS = {
  push: ['PUSH_PROJECT_ID', 'GOOGLE_SERVICES_FILE'],
  atualizacoes: ['UPDATES_URL', 'RUNTIME_VERSION'],
  tempoReal: ['REVERB_KEY', 'REVERB_HOST'],
} as const;

/** The README's table, as the environment gives it. */
export type Definicoes = Readonly<Record<string, string | undefined>>;

export function configuracao(definicoes: Definicoes): ExpoConfig {
  const pedida = definicoes.PRODUTO ?? '';
  const produto = (Object.hasOwn(EDICOES, pedida) ? pedida : 'orvel_quane') as keyof typeof EDICOES;
  const edicao = EDICOES[produto];
  const tem = (conjunto: keyof typeof CONJUNTOS) => CONJUNTOS[conjunto].every((nome) => definicoes[nome]);
  return {
    name: edicao.nome,
    slug: 'orvel-quane',
    scheme: produto.replace('_', ''),
    version: '0.1.0',
    orientation: 'portrait',
    userInterfaceStyle: 'automatic',
    backgroundColor: edicao.fundo,
    icon: `./assets/marca/${produto}/icone.png`,
    platforms: ['android', 'web'],
    ...(tem('atualizacoes')
      ? { updates: { url: definicoes.UPDATES_URL }, runtimeVersion: definicoes.RUNTIME_VERSION }
      : { updates: { enabled: false } }),
    android: {
      package: edicao.pacote,
      permissions: ['android.permission.BLUETOOTH_ADVERTISE'],
      blockedPermissions: DISPENSADAS.map((nome) => `android.permission.${nome}`),
      // The data of a child stay on the phone until a guardian agrees, also out of the owner's cloud backup.
      allowBackup: false,
      adaptiveIcon: { foregroundImage: `./assets/marca/${produto}/icone.png`, backgroundColor: edicao.fundo },
      ...(tem('push') && { googleServicesFile: definicoes.GOOGLE_SERVICES_FILE }),
    },
    web: { bundler: 'metro', output: 'single' },
    plugins: [
      'expo-router',
      'expo-sqlite',
      'expo-secure-store',
      ['expo-font', { fonts: FONTES.map((nome) => `./assets/fonts/${nome}.ttf`) }],
      ['expo-notifications', { icon: `./assets/marca/${produto}/aviso.png` }],
      'expo-local-authentication',
      ['expo-image-picker', { microphonePermission: false }],
      'expo-document-picker',
      'expo-sharing',
      'expo-video',
      ['expo-audio', { recordAudioAndroid: false, enableBackgroundPlayback: false }],
      'react-native-vision-camera',
      ['react-native-mediapipe-posedetection', { assetsPaths: [`./${PASTA_DOS_MODELOS}`] }],
      ['react-native-ble-plx', { neverForLocation: true }],
    ],
    experiments: { reactCompiler: true, typedRoutes: false },
    extra: {
      produto,
      apiBase: definicoes.API_BASE || 'http://localhost:8080/api',
      googleWebClientId: definicoes.GOOGLE_WEB_CLIENT_ID ?? '',
      pushProjectId: tem('push') ? definicoes.PUSH_PROJECT_ID : '',
      emailDeApoio: definicoes.SUPPORT_EMAIL ?? '',
      paginaDePrivacidade: definicoes.PRIVACY_URL ?? '',
      tempoReal: {
        key: definicoes.REVERB_KEY ?? '',
        host: definicoes.REVERB_HOST ?? '',
        port: Number(definicoes.REVERB_PORT || 443),
        scheme: definicoes.REVERB_SCHEME === 'http' ? 'http' : 'https',
      },
    },
  };
}

export default () => {
  // Expo reads this file alone; another one in TypeScript takes tsx.
  const projeto: typeof import('./scripts/android/projeto') = carregar('./scripts/android/projeto.ts', __filename);
  return projeto.AJUSTES.reduce((config, ajustar) => ajustar(config), configuracao(process.env));
};
