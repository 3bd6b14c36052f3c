const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's SQLite is a WebAssembly file.
config.resolver.assetExts.push('wasm');
// Only the project's own folders: packages have a `dist` and an `android` too.
const raiz = __dirname.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
config.resolver.blockList = [new RegExp(`^${raiz}[/\\\\](android|dist[^/\\\\]*|\\.dados|e2e)[/\\\\]`)];

module.exports = config;
