// One piece of the build: the catalogue is made from the routines too.
export * from './catalogo';
export * from './rotinas/rotinas';
