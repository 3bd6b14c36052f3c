import { marcosDaFigura } from '@/platform/marcosDaFigura';
import { type Aparelho, inerte, nada } from './aparelho';

const formato = (maxFps: number) => ({ maxFps, videoWidth: 1920, videoHeight: 1080 });
const camara = (id: string, position: string, sensorOrientation: string, ...fps: number[]) => ({
  id,
  name: `${id} (${position})`,
  position,
  sensorOrientation,
  physicalDevices: ['wide-angle-camera'],
  formats: fps.map(formato),
});
const CAMARAS = [camara('0', 'back', 'landscape-left', 30, 60), camara('1', 'front', 'landscape-right', 30)];

/** The drawn figure off centre, as the front sensor of an upright phone has it: lying on its side. */
const RESULTADO = {
  results: [{ landmarks: [marcosDaFigura({ centro: 0.7 }).map((m) => ({ ...m, x: 1 - m.y, y: m.x }))] }],
  inputImageWidth: 640,
  inputImageHeight: 480,
  inferenceTime: 20,
};
const FOTOGRAMA = { orientation: 'landscape-left', ...inerte('incrementRefCount', 'decrementRefCount') };
const GPU = 1;

const evento = (nome: string) => [`top${nome}`, { registrationName: `on${nome}` }];

/** The camera's view is of the older kind, which tells its own props and events. */
export const VISTA_DA_CAMARA = {
  NativeProps: { cameraId: 'String', isActive: 'boolean', onLayout: 'boolean' },
  directEventTypes: Object.fromEntries(
    ['Layout', 'ViewReady', 'OutputOrientationChanged', 'PreviewOrientationChanged'].map(evento),
  ),
};

/** A front camera with somebody standing before it, on a phone whose GPU cannot run the detector. */
export function camaraComDetetor({ fez, trabalhar, aoTerminar }: Aparelho) {
  const resultados = new Set<(dados: object) => void>();
  const erros = new Set<(dados: object) => void>();
  const escutar = (ouvintes: typeof erros) => (ouvir: (dados: object) => void) => {
    ouvintes.add(ouvir);
    return { remove: () => ouvintes.delete(ouvir) };
  };
  const aCorrer = new Set<number>();
  let ultimo = 0;
  let processar: (fotograma: object) => void = nada;
  const relogio = setInterval(() => processar(FOTOGRAMA), 33);
  aoTerminar(() => clearInterval(relogio));

  const modulos = {
    CameraView: { installFrameProcessorBindings: () => true },
    CameraDevices: {
      ...inerte('addListener', 'removeListeners'),
      getConstants: () => ({ availableCameraDevices: CAMARAS }),
    },
    Worklets: {},
    MediapipePosedetection: {
      onResults: escutar(resultados),
      onError: escutar(erros),
      async createDetector(...definicoes: unknown[]) {
        const handle = ++ultimo;
        const naGpu = definicoes[6] === GPU;
        fez(`detetor na ${naGpu ? 'GPU' : 'CPU'}`);
        await trabalhar(nada);
        // As on a phone, the failure is told before the app has the handle.
        if (naGpu) for (const ouvir of erros) ouvir({ handle, code: 1, message: 'Failed to initialize.' });
        else aCorrer.add(handle);
        return trabalhar(() => handle);
      },
      async releaseDetector(handle: number) {
        if (aCorrer.delete(handle)) fez('largar detetor');
      },
    },
  };
  const globais = {
    Worklets: { createSharedValue: (value: unknown) => ({ value }), createRunOnJS: (fazer: unknown) => fazer },
    VisionCameraProxy: {
      setFrameProcessor(_vista: number, novo: typeof processar) {
        processar = novo;
      },
      initFrameProcessorPlugin: () => ({
        call(_fotograma: object, { detectorHandle: handle }: { detectorHandle: number }) {
          if (aCorrer.has(handle)) for (const ouvir of resultados) ouvir({ handle, ...RESULTADO });
        },
      }),
    },
  };
  return { modulos, globais };
}
