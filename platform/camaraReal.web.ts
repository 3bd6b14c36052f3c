import type { Options, Pose } from '@mediapipe/pose';
import { type Ajuste, CAMINHO_DO_DETETOR, type ErroDoDetetor, type Tamanho, type Visto } from './camara.tipos';

const OPCOES: Options & { useCpuInference: boolean } = {
  modelComplexity: 0,
  minDetectionConfidence: 0.5,
  minTrackingConfidence: 0.5,
  enableSegmentation: false,
  // The detector always runs on the CPU: without a graphics card the browser's GPU is software, and four times slower.
  useCpuInference: true,
};

const pagina = globalThis as { Pose?: typeof Pose };

/** The library sets itself up through globals, so one detector has ended before the next begins. */
let anterior: Promise<unknown> = Promise.resolve();

const erroDe = (erro: unknown): ErroDoDetetor =>
  erro instanceof Error ? { code: erro.name, message: erro.message } : { code: 'Error', message: String(erro) };

async function criarDetetor(): Promise<Pose> {
  // Without this check the library would tell the lack of WebGL in a dialog of the browser's.
  if (!document.createElement('canvas').getContext('webgl2')) throw new Error('Este browser não tem WebGL.');
  if (!pagina.Pose) {
    await new Promise((fim) => {
      const src = `${CAMINHO_DO_DETETOR}pose.js`;
      document.head.append(Object.assign(document.createElement('script'), { src, onload: fim, onerror: fim }));
    });
  }
  if (!pagina.Pose) throw new Error('O detetor não carregou.');
  const detetor = new pagina.Pose({ locateFile: (ficheiro) => CAMINHO_DO_DETETOR + ficheiro });
  detetor.setOptions(OPCOES);
  await detetor.initialize();
  return detetor;
}

/** The computer's camera with the real detector. Gives what closes both. */
export function abrirCamaraReal(
  vista: HTMLElement,
  ajuste: Ajuste,
  entregar: (visto: Visto, imagem?: Tamanho, inferenceMs?: number) => void,
  camaraFalhou: (erro: ErroDoDetetor) => void,
): () => void {
  const video = Object.assign(document.createElement('video'), { muted: true, playsInline: true, autoplay: true });
  video.ariaHidden = 'true';
  video.style.cssText = `width:100%;height:100%;object-fit:${ajuste};transform:scaleX(-1)`;
  vista.append(video);

  let aberta = true;
  let acordar = () => {};
  const proximoFotograma = () =>
    new Promise<void>((seguir) => {
      acordar = seguir;
      video.requestVideoFrameCallback(() => seguir());
    });

  async function detetar(): Promise<void> {
    if (!aberta) return;
    const detetor = await criarDetetor();
    let inicio = 0;
    detetor.onResults(({ poseLandmarks }) => {
      const imagem = { w: video.videoWidth, h: video.videoHeight };
      if (aberta) entregar(poseLandmarks ?? 'ninguem', imagem, performance.now() - inicio);
    });
    try {
      while (aberta) {
        await proximoFotograma();
        inicio = performance.now();
        if (aberta) await detetor.send({ image: video });
      }
    } finally {
      await detetor.close();
    }
  }

  const fluxo = navigator.mediaDevices.getUserMedia({ video: { facingMode: 'user', width: 640, height: 480 } }).then(
    (imagens) => {
      video.srcObject = imagens;
      anterior = anterior.then(detetar).catch((erro) => aberta && entregar(erroDe(erro)));
      return imagens;
    },
    (erro) => void (aberta && camaraFalhou(erroDe(erro))),
  );

  return () => {
    aberta = false;
    acordar();
    void fluxo.then((imagens) => {
      for (const faixa of imagens?.getTracks() ?? []) faixa.stop();
    });
  };
}
