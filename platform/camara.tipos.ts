export type Orientacao = 'portrait' | 'portrait-upside-down' | 'landscape-left' | 'landscape-right';
export type Ajuste = 'cover' | 'contain';
export type Processador = 'gpu' | 'cpu';

export interface Ponto {
  x: number;
  y: number;
}

export interface Tamanho {
  w: number;
  h: number;
}

/** A landmark as the detector gives it: in fractions of the camera's own picture, which is not mirrored. */
export interface Marco extends Ponto {
  visibility?: number;
}

/** The model's 33 landmarks in its order, with a gap where it gave none. */
export type Marcos = readonly (Marco | null | undefined)[];

export interface Detecao {
  /** Empty when nobody was found. */
  marcos: Marcos;
  inferenceMs?: number;
  /** From the camera's picture to pixels of the view: turned, mirrored and cropped. */
  naVista(marco: Ponto): Ponto;
}

export interface ErroDoDetetor {
  code: number | string;
  message: string;
}

export interface Orientacoes {
  previewOrientation?: Orientacao;
  outputOrientation?: Orientacao;
  uiRotation?: number;
}

/** The front camera with its detector. It fills its parent, and both are on for as long as it is mounted. */
export interface CamaraDePoseProps {
  resizeMode: Ajuste;
  /** Another value makes a new detector. */
  processador: Processador;
  aoDetetar(detecao: Detecao): void;
  aoFalhar(erro: ErroDoDetetor, quem: 'detetor' | 'camara'): void;
  aoRodar(orientacoes: Orientacoes): void;
}

export interface FormatoDeCamara {
  maxFps: number;
  videoWidth: number;
  videoHeight: number;
}

export interface DispositivoDeCamara {
  id: string;
  name: string;
  /** `back`, `front` or something else. */
  position: string;
  formats: readonly FormatoDeCamara[];
}

/** What the browser phone's detector finds in one frame, when it is told instead of looking. */
export type Visto = Marcos | 'ninguem' | ErroDoDetetor;

/** A stretch of scripted frames, 30 a second. The last one of a script goes on for ever; an error comes once. */
export interface Cena {
  ve: Visto;
  /** Without it, one frame. */
  ms?: number;
  /** The size of the camera's picture; without it that of the view, so that nothing is cropped. */
  imagem?: Tamanho;
}

/** The detector's model, among the app's assets. */
export const MODELO_DE_POSE = 'pose_landmarker_lite.task';

/** Where the development server gives out the browser's detector. */
export const CAMINHO_DO_DETETOR = '/_pose/';
