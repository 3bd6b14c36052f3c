const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's SQLite is a WebAssembly file.
config.resolver.assetExts.push('wasm');
// Only the project's own folders: packages have a `dist` and an `android` too.
const raiz = __dirname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
config.resolver.blockList = [new RegExp(`^${raiz}[/\\\\](android|dist[^/\\\\]*|\\.dados|e2e)[/\\\\]`)];

// What the React Compiler remembers in the app's own code must follow the language: see `shell/memoria.ts`.
const memoria = join(__dirname, 'shell', 'memoria.ts');
const pacotes = join(__dirname, 'node_modules');
config.resolver.resolveRequest = (contexto, nome, plataforma) => {
  const quem = contexto.originModulePath;
  // The camera library would bring a megabyte of animation code along, for a kind of view that the app doesn't use.
  if (nome === 'react-native-reanimated' && quem.includes('react-native-vision-camera')) return { type: 'empty' };
  return nome === 'react/compiler-runtime' && quem !== memoria && !quem.startsWith(pacotes)
    ? { type: 'sourceFile', filePath: memoria }
    : contexto.resolveRequest(contexto, nome, plataforma);
};

module.exports = config;
