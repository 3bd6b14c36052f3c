import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
} from 'expo/config-plugins';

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
  push: ['PUSH_PROJECT_ID', 'GOOGLE_SERVICES_FILE', 'NOTIFICATION_ICON'],
  atualizacoes: ['UPDATES_URL', 'RUNTIME_VERSION'],
  tempoReal: ['REVERB_KEY', 'REVERB_HOST'],
} as const;

/** The README's table, as the environment gives it. */
export type Definicoes = Readonly<Record<string, string | undefined>>;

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

const SEGURANCA_DA_REDE = `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  <base-config cleartextTrafficPermitted="false" />
  <domain-config cleartextTrafficPermitted="true">
    <domain includeSubdomains="false">localhost</domain>
  </domain-config>
</network-security-config>
`;

/** Plain HTTP only for `localhost`, which `adb reverse` leads to the development server. */
const httpSoLocal: ConfigPlugin = (config) => {
  const comFicheiro = withDangerousMod(config, [
    'android',
    (projeto) => {
      const pasta = join(projeto.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(pasta, { recursive: true });
      writeFileSync(join(pasta, 'network_security_config.xml'), SEGURANCA_DA_REDE);
      return projeto;
    },
  ]);
  return withAndroidManifest(comFicheiro, (manifesto) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifesto.modResults);
    app.$['android:networkSecurityConfig'] = '@xml/network_security_config';
    return manifesto;
  });
};

/** The pose detector's library reports its use to its maker; without this service its reports have no way out. */
const semRelatoriosDeUso: ConfigPlugin = (config) =>
  withAndroidManifest(config, (manifesto) => {
    const nome = 'com.google.android.datatransport.runtime.backends.TransportBackendDiscovery';
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(
      AndroidConfig.Manifest.ensureToolsAvailable(manifesto.modResults),
    );
    const outros = (app.service ?? []).filter(({ $ }) => $['android:name'] !== nome);
    app.service = [...outros, { $: { 'android:name': nome, 'tools:node': 'remove' } }];
    return manifesto;
  });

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
      ['expo-notifications', { icon: definicoes.NOTIFICATION_ICON || undefined }],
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
      googleIosClientId: definicoes.GOOGLE_IOS_CLIENT_ID ?? '',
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

export default () => semRelatoriosDeUso(httpSoLocal(janelaDeArranque(configuracao(process.env))));
