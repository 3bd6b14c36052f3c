import type { Ref } from 'react';

export interface Leitor {
  /** Plays on from where the clip stands; from the beginning once it has reached the end. */
  tocar(): void;
  parar(): void;
  irPara(ms: number): void;
}

/** A player fills its parent, with the whole picture inside, and begins paused. Another `uri` needs another `key`. */
export interface LeitorDeVideoProps {
  uri: string;
  ref: Ref<Leitor>;
  /** Called at every frame of the screen while the clip plays, and where it stops, in whole milliseconds. */
  aoAndar(ms: number): void;
  aoTocar(aTocar: boolean): void;
  /** 0 for a clip that doesn't say how long it is. */
  aoCarregar(duracaoMs: number): void;
  aoFalhar(): void;
}

export const emMs = (segundos: number) => (Number.isFinite(segundos) ? Math.max(0, Math.round(segundos * 1000)) : 0);
