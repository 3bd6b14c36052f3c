// The written series, a line each. A new one also takes its line in `porSerie.ts`.
export * from './serie1.dados';
export * from './serie2.dados';
export * from './serie3.dados';
export * from './serie4.dados';
export * from './serie5.dados';
export * from './serie6.dados';
export * from './serie7.dados';
export * from './serie8.dados';
export * from './serie9.dados';
export * from './serie10.dados';
