import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { emMs, type LeitorDeVideoProps } from './leitor.tipos';

const UM_FOTOGRAMA_S = 1 / 60;

/** Reading the position waits for the main thread, so the player reports it; but only while it plays. */
function relatar(leitor: VideoPlayer, aTocar: boolean): void {
  leitor.timeUpdateEventInterval = aTocar ? UM_FOTOGRAMA_S : 0;
}

/** Seeks a little past `ms`, since the player cuts fractions of a millisecond off: 1.001 × 1000 is just below 1001. */
function procurar(leitor: VideoPlayer, ms: number): void {
  leitor.currentTime = (ms + 0.25) / 1000;
}

export function LeitorDeVideo({ uri, ref, aoAndar, aoTocar, aoCarregar, aoFalhar }: LeitorDeVideoProps) {
  const leitor = useVideoPlayer(uri);
  const noFim = useRef(false);
  const andou = useEffectEvent((segundos: number) => aoAndar(emMs(segundos)));
  const tocou = useEffectEvent(aoTocar);
  const mudou = useEffectEvent((estado: VideoPlayer['status']) => {
    if (estado === 'readyToPlay') aoCarregar(emMs(leitor.duration));
    if (estado === 'error') aoFalhar();
  });

  useEffect(() => {
    const escutas = [
      leitor.addListener('timeUpdate', ({ currentTime }) => andou(currentTime)),
      leitor.addListener('statusChange', ({ status }) => mudou(status)),
      leitor.addListener('playingChange', ({ isPlaying }) => {
        relatar(leitor, isPlaying);
        tocou(isPlaying);
        if (!isPlaying) andou(leitor.currentTime);
      }),
      leitor.addListener('playToEnd', () => {
        noFim.current = true;
        // Without this pause the next seek would set the player off again.
        leitor.pause();
      }),
    ];
    mudou(leitor.status);
    return () => {
      for (const escuta of escutas) escuta.remove();
    };
  }, [leitor]);

  useImperativeHandle(ref, () => ({
    tocar() {
      if (noFim.current) leitor.replay();
      else leitor.play();
      noFim.current = false;
    },
    parar: () => leitor.pause(),
    irPara(ms) {
      noFim.current = false;
      procurar(leitor, ms);
    },
  }));

  // The default surface lies outside the views' drawing: it would ignore the rounded corners and lag behind a scroll.
  return (
    <VideoView
      player={leitor}
      surfaceType="textureView"
      contentFit="contain"
      nativeControls={false}
      style={StyleSheet.absoluteFill}
    />
  );
}
