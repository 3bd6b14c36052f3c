import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { emMs, type LeitorDeVideoProps } from './leitor.tipos';

export function LeitorDeVideo({ uri, ref, aoAndar, aoTocar, aoCarregar, aoFalhar }: LeitorDeVideoProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [aTocar, setATocar] = useState(false);
  const dizerOnde = () => aoAndar(emMs(video.current?.currentTime ?? 0));
  const andou = useEffectEvent(dizerOnde);

  // The element itself reports its position only four times a second.
  useEffect(() => {
    if (!aTocar) return;
    let pedido = 0;
    const seguir = () => {
      andou();
      pedido = requestAnimationFrame(seguir);
    };
    seguir();
    return () => cancelAnimationFrame(pedido);
  }, [aTocar]);

  useImperativeHandle(ref, () => ({
    // `play` rejects when a pause overtakes it; a clip that can't be played is told by `onError`.
    tocar: () => void video.current?.play().catch(() => {}),
    parar: () => video.current?.pause(),
    irPara(ms) {
      if (video.current) video.current.currentTime = ms / 1000;
    },
  }));

  function mudar(agora: boolean): void {
    setATocar(agora);
    aoTocar(agora);
    dizerOnde();
  }

  return (
    // biome-ignore lint/a11y/useMediaCaption: a coach's own clip has no captions.
    <video
      ref={video}
      src={uri}
      preload="auto"
      playsInline
      disablePictureInPicture
      onPlay={() => mudar(true)}
      onPause={() => mudar(false)}
      onDurationChange={({ currentTarget }) => aoCarregar(emMs(currentTarget.duration))}
      // A browser that lacks the clip's format may load the sound alone, without a picture.
      onLoadedMetadata={({ currentTarget }) => currentTarget.videoWidth || aoFalhar()}
      onError={aoFalhar}
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' }}
    />
  );
}
