import { useEffect, useEffectEvent, useState } from 'react';
import { type EventSubscription, StyleSheet, type TurboModule, TurboModuleRegistry } from 'react-native';
import { Delegate, RunningMode, usePoseDetection } from 'react-native-mediapipe-posedetection';
import { Camera, type CameraDevice, useCameraDevice } from 'react-native-vision-camera';
import { type CamaraDePoseProps, type ErroDoDetetor, MODELO_DE_POSE, type Orientacao } from './camara.tipos';

interface Modulo extends TurboModule {
  onError(ouvir: (erro: ErroDoDetetor) => void): EventSubscription;
}

/** How the frames of a sensor lie while the phone is upright. */
const DOS_FOTOGRAMAS: Record<Orientacao, Orientacao> = {
  portrait: 'portrait',
  'portrait-upside-down': 'portrait-upside-down',
  'landscape-left': 'landscape-right',
  'landscape-right': 'landscape-left',
};

export function CamaraDePose(props: CamaraDePoseProps) {
  const device = useCameraDevice('front');
  return device ? <ComDetetor {...props} device={device} /> : null;
}

function ComDetetor(props: CamaraDePoseProps & { device: CameraDevice }) {
  const { device, resizeMode, processador, aoDetetar, aoFalhar, aoRodar } = props;

  // A GPU that fails to start says so before the library's hook knows its detector: only the module hears all errors.
  const falhou = useEffectEvent((erro: ErroDoDetetor) => aoFalhar(erro, 'detetor'));
  useEffect(() => {
    const escuta = TurboModuleRegistry.getEnforcing<Modulo>('MediapipePosedetection').onError((erro) => falhou(erro));
    return () => escuta.remove();
  }, []);

  const pose = usePoseDetection(
    {
      onResults: (resultado, vista) =>
        aoDetetar({
          marcos: resultado.results[0]?.landmarks[0] ?? [],
          inferenceMs: resultado.inferenceTime,
          naVista: (marco) => vista.convertPoint(vista.getFrameDims(resultado), marco),
        }),
      onError: () => {},
    },
    RunningMode.LIVE_STREAM,
    MODELO_DE_POSE,
    {
      numPoses: 1,
      minPoseDetectionConfidence: 0.5,
      minPosePresenceConfidence: 0.5,
      minTrackingConfidence: 0.5,
      shouldOutputSegmentationMasks: false,
      mirrorMode: 'mirror',
      delegate: processador === 'gpu' ? Delegate.GPU : Delegate.CPU,
      // A frame's own orientation depends on how the screen stood when the camera opened.
      forceCameraOrientation: DOS_FOTOGRAMAS[device.sensorOrientation],
    },
  );
  const { resizeModeChangeHandler } = pose;
  useEffect(() => resizeModeChangeHandler(resizeMode), [resizeModeChangeHandler, resizeMode]);

  // The library takes a new orientation into its mapping only when it is rendered again.
  const [, redesenhar] = useState<Orientacao>();
  const saidaRodou = (outputOrientation: Orientacao) => {
    // The channel adds half a turn to every orientation but the upright one; upside down, that is the whole turn.
    pose.cameraOrientationChangedHandler(outputOrientation === 'portrait-upside-down' ? 'portrait' : outputOrientation);
    redesenhar(outputOrientation);
    aoRodar({ outputOrientation });
  };

  return (
    <Camera
      style={StyleSheet.absoluteFill}
      device={device}
      isActive
      pixelFormat="rgb"
      androidPreviewViewType="texture-view"
      resizeMode={resizeMode}
      // The landmarks must follow the picture, which doesn't turn with the phone while the screen is held upright.
      outputOrientation="preview"
      frameProcessor={pose.frameProcessor}
      onLayout={pose.cameraViewLayoutChangeHandler}
      onOutputOrientationChanged={saidaRodou}
      onPreviewOrientationChanged={(previewOrientation) => aoRodar({ previewOrientation })}
      onUIRotationChanged={(uiRotation) => aoRodar({ uiRotation })}
      onError={(erro) => aoFalhar(erro, 'camara')}
    />
  );
}
