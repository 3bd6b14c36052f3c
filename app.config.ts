import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, type ConfigPlugin, withAndroidStyles } from 'expo/config-plugins';

/** The edition of this build. The three editions differ by this value alone; see `data/produto.ts`. */
const EDICOES = {
  orvel_quane: { nome: 'Orvel Quane', pacote: 'app.orvelquane', fundo: '#080C09' },
  brenn_sulo: { nome: 'Brenn Sulo', pacote: 'app.brennsulo', fundo: '#0A2535' },
  quiro_danvel: { nome: 'Quiro Danvel', pacote: 'app.quirodanvel', fundo: '#12304A' },
} as const;

const pedida = process.env.PRODUTO ?? '';
const produto = (pedida in EDICOES ? pedida : 'orvel_quane') as keyof typeof EDICOES;
const edicao = EDICOES[produto];

/** The window that the phone shows until the app draws: the edition's background, where the template puts its logo. */
const janelaDeArranque: ConfigPlugin = (config) =>
  withAndroidStyles(config, (estilos) => {
    estilos.modResults = AndroidConfig.Styles.assignStylesValue(estilos.modResults, {
      add: true,
      parent: { name: 'Theme.App.SplashScreen', parent: 'AppTheme' },
      name: 'android:windowBackground',
      value: '@color/activityBackground',
    });
    return estilos;
  });

const config: ExpoConfig = {
  name: edicao.nome,
  slug: 'orvel-quane',
  scheme: produto.replace('_', ''),
  version: '0.1.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  backgroundColor: edicao.fundo,
  icon: `./assets/marca/${produto}/icone.png`,
  platforms: ['android', 'web'],
  android: {
    package: edicao.pacote,
    permissions: ['android.permission.BLUETOOTH_ADVERTISE'],
    // The data of a child stay on the phone until a guardian agrees, also out of the owner's cloud backup.
    allowBackup: false,
    adaptiveIcon: { foregroundImage: `./assets/marca/${produto}/icone.png`, backgroundColor: edicao.fundo },
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    'expo-router',
    'expo-sqlite',
    'expo-secure-store',
    'expo-notifications',
    'expo-local-authentication',
    'expo-image-picker',
    'expo-document-picker',
    'expo-sharing',
  ],
  experiments: { reactCompiler: true, typedRoutes: false },
  extra: {
    produto,
    apiBase: process.env.API_BASE ?? 'https://api.exemplo.invalid/api',
    googleWebClientId: process.env.GOOGLE_WEB_CLIENT_ID ?? '',
    googleIosClientId: process.env.GOOGLE_IOS_CLIENT_ID ?? '',
    pushProjectId: process.env.PUSH_PROJECT_ID ?? '',
    tempoReal: {
      key: process.env.REVERB_KEY ?? '',
      host: process.env.REVERB_HOST ?? '',
      port: 443,
      scheme: 'https',
    },
  },
};

export default janelaDeArranque(config);
