// All built-in content, as one piece of the build that only `import()` reaches: what two pieces both import would land
// in the common script, which the start loads.
export * from './catalogo';
export * from './desenhosDaPlataforma';
export * from './rotinas/proativos';
export * from './rotinas/rotinas';
