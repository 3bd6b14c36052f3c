const { mkdirSync, readdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's SQLite is a WebAssembly file.
config.resolver.assetExts.push('wasm');
// Only the project's own folders: packages have a `dist` and an `android` too.
const raiz = __dirname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
config.resolver.blockList = [new RegExp(`^${raiz}[/\\\\](android|dist[^/\\\\]*|\\.dados|e2e)[/\\\\]`)];

/**
 * Writes the texts of each language into a file of its own, so that the browser's start loads one language. Only in a
 * build: in development a changed text has to show at once.
 */
function separarTextos() {
  const pasta = join(__dirname, '.textos');
  const { metadeDe } = require('tsx/cjs/api').require('./shell/metades.ts', __filename);
  mkdirSync(pasta, { recursive: true });
  for (const lingua of ['pt', 'en']) writeFileSync(join(pasta, `${lingua}.json`), JSON.stringify(metadeDe(lingua)));
  const metades = join(pasta, 'metades.js');
  writeFileSync(
    metades,
    `import pt from './pt.json';
const metades = { pt };
export const metadeDe = (lingua) => metades[lingua];
export async function carregarMetade(lingua) {
  metades[lingua] ??= (await import('./en.json')).default;
}
`,
  );
  return metades;
}
const publicada = process.env.NODE_ENV === 'production';
const textos = publicada ? separarTextos() : null;

const metades = join(__dirname, 'shell', 'metades.ts');
// What the React Compiler remembers in the app's own code must follow the language: see `shell/memoria.ts`.
const memoria = join(__dirname, 'shell', 'memoria.ts');
const pacotes = join(__dirname, 'node_modules');
config.resolver.resolveRequest = (contexto, nome, plataforma) => {
  const quem = contexto.originModulePath;
  // The camera library would bring a megabyte of animation code along, for a kind of view that the app doesn't use.
  if (nome === 'react-native-reanimated' && quem.includes('react-native-vision-camera')) return { type: 'empty' };
  // The database library talks to a developer's tools, but never in a build.
  if (publicada && nome === 'expo/devtools') return { type: 'empty' };
  // The router's list of all screens would load with the start, though `app/_sitemap.tsx` stands in its place.
  if (publicada && nome === './views/Sitemap') return { type: 'empty' };
  if (nome === 'react/compiler-runtime' && quem !== memoria && !quem.startsWith(pacotes)) {
    return { type: 'sourceFile', filePath: memoria };
  }
  const achado = contexto.resolveRequest(contexto, nome, plataforma);
  return textos && plataforma === 'web' && achado.filePath === metades
    ? { type: 'sourceFile', filePath: textos }
    : achado;
};

// What shows an error under `npm run dev` copies its styles as it opens: those that load later would be missing.
const logBox = join(pacotes, '@expo', 'log-box', 'src');
const blockList = Object.fromEntries(readdirSync(logBox, { recursive: true }).map((f) => [join(logBox, f), true]));
// A module is loaded when it is first used, not when one that names it is: the start needs only a part of them.
const opcoes = config.transformer.getTransformOptions;
config.transformer.getTransformOptions = async (...pedido) => {
  const dadas = await opcoes(...pedido);
  return { ...dadas, transform: { ...dadas.transform, inlineRequires: { blockList } } };
};

module.exports = config;
