/**
 * What the phone has beyond ES2022 and React Native's own types, for `tsconfig.android.json`. Its engine, Hermes, lacks
 * `toSorted`, `Object.groupBy`, `Map.groupBy`, `Array.fromAsync` and the iterator helpers: they must stay out of here.
 */

declare const performance: { now(): number };
declare function btoa(texto: string): string;
declare class TextEncoder {
  encode(texto: string): Uint8Array;
}
/** Expo supplies it, for UTF-8 only. */
declare class TextDecoder {
  decode(bytes: Uint8Array): string;
}

interface ReadonlyArray<T> {
  findLast<S extends T>(predicate: (value: T, index: number) => value is S): S | undefined;
  findLast(predicate: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(predicate: (value: T, index: number) => unknown): number;
  toReversed(): T[];
  toSpliced(start: number, deleteCount?: number, ...items: T[]): T[];
  with(index: number, value: T): T[];
}

interface Array<T> extends Pick<ReadonlyArray<T>, 'findLast' | 'findLastIndex' | 'toReversed' | 'toSpliced' | 'with'> {}

interface RequestInit {
  /** Only the browser heeds it. */
  cache?: 'no-store';
}

/** The browser's page; the phone has none. */
declare var location: { origin: string; hostname: string } | undefined;
