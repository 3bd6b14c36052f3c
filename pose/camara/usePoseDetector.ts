import { type ComponentType, useEffect, useState } from 'react';
import { iniciarMock } from './iniciarMock';
import { makeRealCamera, type PoseCameraProps } from './makeRealCamera';
import { createChannel, type PoseChannel } from './PoseChannel';

type Mode = 'real' | 'mock';

export interface PoseSource {
  mode: Mode;
  channel: PoseChannel;
  /** Fills its parent, whose `onLayout` goes to `medirVista`. */
  CameraView: ComponentType<PoseCameraProps>;
}

const SemImagem = () => null;

/** A screen's own channel, and the camera that fills it. Both stay the same from one render to the next. */
export function usePoseDetector(mode: Mode = 'real'): PoseSource {
  const [channel] = useState(createChannel);
  const [Real] = useState(() => makeRealCamera(channel));
  useEffect(() => (mode === 'mock' ? iniciarMock(channel) : undefined), [mode, channel]);
  return { mode, channel, CameraView: mode === 'real' ? Real : SemImagem };
}
