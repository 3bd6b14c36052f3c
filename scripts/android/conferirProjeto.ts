// After `expo prebuild`: fails unless the native project has what the app needs, and nothing that it doesn't.
import { existsSync, readFileSync } from 'node:fs';
import { executar } from '../comum.mjs';
import { verPermissoes } from './permissoes';

const MANIFESTO = 'android/app/src/main/AndroidManifest.xml';
const RECURSOS = 'android/app/src/main/res';

/** What other plugins, or a new version of the template, could undo. */
const ESPERADO: readonly (readonly [ficheiro: string, padrao: RegExp])[] = [
  ['android/gradle.properties', /^org\.gradle\.jvmargs=-Xmx4g -XX:MaxMetaspaceSize=1536m$/m],
  ...['fontScale', 'density', 'locale', 'layoutDirection'].map(
    (mudanca) => [MANIFESTO, new RegExp(`"\\.MainActivity" android:configChanges="[^"]*\\b${mudanca}\\b`)] as const,
  ),
  [MANIFESTO, /<property android:name="[\w.]+ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/],
  [MANIFESTO, /notifications\.default_notification_icon" android:resource="@drawable\/notification_icon"/],
  [MANIFESTO, /TransportBackendDiscovery" tools:node="remove"/],
  [MANIFESTO, /android:networkSecurityConfig="@xml\/network_security_config"/],
  [`${RECURSOS}/xml/network_security_config.xml`, /<base-config cleartextTrafficPermitted="false"/],
];

function ligados(comando: string) {
  const argumentos = ['node_modules/expo/bin/autolinking', comando, '--platform', 'android', '--json'];
  return JSON.parse(String(executar('node', argumentos, { stdio: 'pipe' }).stdout));
}
const doExpo: { packageName: string; projects: { sourceDir: string }[] }[] = ligados('resolve').modules;
const outros: Record<string, { platforms: { android: { sourceDir: string } } }> =
  ligados('react-native-config').dependencies;
const pastas = [
  ...doExpo.flatMap(({ projects }) => projects),
  ...Object.values(outros).map((p) => p.platforms.android),
];

const faltas = [
  ...ESPERADO.filter(([ficheiro, padrao]) => !padrao.test(readFileSync(ficheiro, 'utf8'))).map(
    ([ficheiro, padrao]) => `${ficheiro} lacks ${padrao}: see scripts/android/projeto.ts.`,
  ),
  ...['mdpi', 'xxxhdpi']
    .map((tamanho) => `${RECURSOS}/drawable-${tamanho}/notification_icon.png`)
    .filter((icone) => !existsSync(icone))
    .map((icone) => `${icone} is missing.`),
  ...['react-native-gesture-handler', 'react-native-reanimated']
    .filter((pacote) => pacote in outros || doExpo.some(({ packageName }) => packageName === pacote))
    .map((pacote) => `${pacote} would be built for nothing.`),
  ...verPermissoes(
    MANIFESTO,
    pastas.map(({ sourceDir }) => sourceDir),
  ),
];
console.log(faltas.join('\n') || 'The native project has what the app needs, and no other permission.');
process.exitCode = faltas.length ? 1 : 0;
