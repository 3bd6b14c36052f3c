import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
  withGradleProperties,
} from 'expo/config-plugins';

const SEGURANCA_DA_REDE = `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  <base-config cleartextTrafficPermitted="false" />
  <domain-config cleartextTrafficPermitted="true">
    <domain includeSubdomains="false">localhost</domain>
  </domain-config>
</network-security-config>
`;

const { ensureToolsAvailable, getMainActivityOrThrow, getMainApplicationOrThrow } = AndroidConfig.Manifest;
type Aplicacao = AndroidConfig.Manifest.ManifestApplication & { property?: { $: Record<string, string> }[] };

const noManifesto =
  (mudar: (aplicacao: Aplicacao, atividade: AndroidConfig.Manifest.ManifestActivity) => void): ConfigPlugin =>
  (config) =>
    withAndroidManifest(config, (projeto) => {
      const manifesto = ensureToolsAvailable(projeto.modResults);
      mudar(getMainApplicationOrThrow(manifesto), getMainActivityOrThrow(manifesto));
      return projeto;
    });

/** What the app changes in the native project that Expo makes. Each must bear to be made twice. */
export const AJUSTES: readonly ConfigPlugin[] = [
  // The window that the phone shows until the app draws has the edition's background; the template puts its logo there.
  (config) =>
    withAndroidStyles(config, (estilos) => {
      estilos.modResults = AndroidConfig.Styles.assignStylesValue(estilos.modResults, {
        add: true,
        parent: { name: 'Theme.App.SplashScreen', parent: 'AppTheme' },
        name: 'android:windowBackground',
        value: '@color/activityBackground',
      });
      return estilos;
    }),

  // Plain HTTP only for `localhost`, which `adb reverse` leads to the development server.
  (config) =>
    withDangerousMod(config, [
      'android',
      (projeto) => {
        const pasta = join(projeto.modRequest.platformProjectRoot, 'app/src/main/res/xml');
        mkdirSync(pasta, { recursive: true });
        writeFileSync(join(pasta, 'network_security_config.xml'), SEGURANCA_DA_REDE);
        return projeto;
      },
    ]),
  noManifesto((aplicacao) => {
    aplicacao.$['android:networkSecurityConfig'] = '@xml/network_security_config';
  }),

  // The pose detector's library reports its use to its maker; without this service its reports have no way out.
  noManifesto((aplicacao) => {
    const nome = 'com.google.android.datatransport.runtime.backends.TransportBackendDiscovery';
    const outros = (aplicacao.service ?? []).filter(({ $ }) => $['android:name'] !== nome);
    aplicacao.service = [...outros, { $: { 'android:name': nome, 'tools:node': 'remove' } }];
  }),

  // By itself Android starts the app's screen anew on a new font size, display size or language, or when the phone is
  // unfolded, and what somebody was writing is gone.
  noManifesto((_, { $: atributos }) => {
    const doModelo = atributos['android:configChanges']?.split('|') ?? [];
    const mudancas = new Set([...doModelo, 'fontScale', 'density', 'locale', 'layoutDirection']);
    atributos['android:configChanges'] = [...mudancas].join('|');
  }),

  // Android 16 lets every screen of a tablet turn and stretch, unless the app asks for its own orientation.
  noManifesto((aplicacao) => {
    const nome = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    const outras = (aplicacao.property ?? []).filter(({ $ }) => $['android:name'] !== nome);
    aplicacao.property = [...outras, { $: { 'android:name': nome, 'android:value': 'true' } }];
  }),

  // With the template's 512 MB of metaspace a release build of this size can run out of memory.
  (config) =>
    withGradleProperties(config, (propriedades) => {
      const key = 'org.gradle.jvmargs';
      propriedades.modResults = [
        ...propriedades.modResults.filter((linha) => linha.type !== 'property' || linha.key !== key),
        { type: 'property', key, value: '-Xmx4g -XX:MaxMetaspaceSize=1536m' },
      ];
      return propriedades;
    }),
];
