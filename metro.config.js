const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's SQLite is a WebAssembly file.
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [/[/\\](android|dist[^/\\]*|\.dados)[/\\].*/, /[/\\]e2e[/\\].*/];

module.exports = config;
