/*
 * Stands in for the native video player: construction downloads the address and reports the
 * outcome as `statusChange`. Playing runs to the end within the call, so no test waits four real
 * seconds, and only the closing events come later, in a microtask. `fez` records starts and
 * releases, for a test to compare.
 */
import { type Aparelho, Emissor } from './aparelho';

const DURACAO_S = 4;

/** A player that fetches its address like the real one, and plays four seconds in four steps. At the end it stays. */
export function expoVideo({ fez, trabalhar }: Aparelho) {
  class VideoPlayer extends Emissor {
    __expo_shared_object_id__ = 1;
    status = 'loading';
    duration = 0;
    currentTime = 0;
    timeUpdateEventInterval = 0;

    constructor({ uri }: { uri: string }) {
      super();
      void trabalhar(async () => {
        // A fetch that fails becomes null, so no connection and a refusing status end alike, in
        // `error`.
        const resposta = await fetch(uri, { headers: { Range: 'bytes=0-' } }).catch(() => null);
        await resposta?.arrayBuffer();
        Object.assign(this, resposta?.ok ? { status: 'readyToPlay', duration: DURACAO_S } : { status: 'error' });
        this.emit('statusChange', { status: this.status });
      });
    }

    play(): void {
      if (this.currentTime >= DURACAO_S) return;
      fez(`tocar vídeo desde ${this.currentTime}`);
      this.emit('playingChange', { isPlaying: true });
      while (this.currentTime < DURACAO_S) {
        // The cap makes the last step shorter: from 2.50025 the time goes to 3.50025, then to 4.
        this.currentTime = Math.min(DURACAO_S, this.currentTime + 1);
        if (this.timeUpdateEventInterval) this.emit('timeUpdate', { currentTime: this.currentTime });
      }
      queueMicrotask(() => {
        this.emit('playingChange', { isPlaying: false });
        this.emit('playToEnd', {});
      });
    }

    replay(): void {
      this.currentTime = 0;
      this.play();
    }

    pause(): void {}

    release(): void {
      fez('largar vídeo');
    }
  }
  return { VideoPlayer };
}
