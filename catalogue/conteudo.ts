// The built-in content that every edition has, as one piece of the build that only `import()` reaches.
export * from './catalogo';
export { comMovimento } from './diagrama/movimento';
export { DESENHOS_GR } from './gr/desenhosGr';
export * from './rotinas/proativos';
export * from './rotinas/rotinas';
