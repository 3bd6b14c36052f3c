/*
 * Patches installed packages by exact text replacement. REMENDOS holds the data, remendar works on
 * a string without touching the disk, and remendarPacotes joins the two by reading and writing
 * each file. A mend that is already there is recognised, so a run over patched packages leaves
 * their text the same, while a place that is missing or doubled throws and leaves that file
 * unwritten.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { MAX_BYTES } from '@/pose/servico/validarVideo';

interface Remendo {
  /**
   * Path from the directory in which the script runs; remendar itself uses it only for its
   * message.
   */
  ficheiro: string;
  /** What goes wrong on the phone without it. */
  razao: string;
  /** Each place, which the file has once, and what stands there afterwards. */
  trocas: readonly (readonly [lugar: string, remendado: string])[];
}

const SELETOR = 'node_modules/expo-image-picker/android/src/main/java/expo/modules/imagepicker';
const CAMARA = 'node_modules/react-native-vision-camera/android/src/main/java/com/mrousavy/camera';
const DETETOR = 'node_modules/react-native-mediapipe-posedetection';

/** What the build changes in installed packages. An Expo package also has to be named under `buildFromSource`. */
export const REMENDOS: readonly Remendo[] = [
  {
    ficheiro: `${SELETOR}/ImagePickerOptions.kt`,
    razao: 'The camera never hears how long a clip may be.',
    trocas: [
      [
        '  @IntRange(from = 0)\n  var videoMaxDuration: Int',
        '  @Field\n  @IntRange(from = 0)\n  var videoMaxDuration: Int',
      ],
    ],
  },
  {
    ficheiro: `${SELETOR}/contracts/CameraContract.kt`,
    razao: 'A clip in full HD gets too big to be sent before it gets too long.',
    trocas: [
      [
        '          putExtra(MediaStore.EXTRA_DURATION_LIMIT, input.options.videoMaxDuration)\n',
        '          putExtra(MediaStore.EXTRA_DURATION_LIMIT, input.options.videoMaxDuration)\n' +
          `          putExtra(MediaStore.EXTRA_SIZE_LIMIT, ${MAX_BYTES}L)\n`,
      ],
    ],
  },
  {
    ficheiro: `${SELETOR}/ImagePickerUtils.kt`,
    razao: 'The photo of a child or of an identity paper tells where it was taken.',
    trocas: [['!omittableTags.contains(tag) }', '!omittableTags.contains(tag) && !tag.startsWith("GPS") }']],
  },
  {
    ficheiro: `${DETETOR}/android/src/main/java/com/mediapipeposedetection/posedetection/PoseDetectorHelper.kt`,
    razao: 'The detector closes the app when two frames carry the same millisecond.',
    trocas: [
      ['  private var imageRotation = 0\n', '  private var imageRotation = 0\n  private var lastFrameTime = 0L\n'],
      [
        '    val frameTime = SystemClock.uptimeMillis()\n',
        '    val frameTime = maxOf(SystemClock.uptimeMillis(), lastFrameTime + 1)\n    lastFrameTime = frameTime\n',
      ],
    ],
  },
  {
    ficheiro: `${DETETOR}/lib/module/index.js`,
    razao: 'A detector that is ready only after its screen has gone is never released.',
    trocas: [
      ['    let newHandle;\n', '    let newHandle;\n    let gone = false;\n'],
      [
        '      setDetectorHandle(handle);\n',
        '      if (gone) return getPoseDetectionModule().releaseDetector(handle);\n      setDetectorHandle(handle);\n',
      ],
      ['    return () => {\n      if (newHandle', '    return () => {\n      gone = true;\n      if (newHandle'],
    ],
  },
  {
    ficheiro: `${CAMARA}/react/CameraView.kt`,
    razao: 'Some phones show no picture: a video recorder that nobody uses takes one of their few streams.',
    trocas: [['if (video || enableFrameProcessor) {', 'if (video) {']],
  },
  {
    ficheiro: `${CAMARA}/core/OrientationManager.kt`,
    razao:
      'The screen is taken for upright until it next turns: on a phone already on its side the athlete would be lying.',
    trocas: [
      [
        '    when (targetOrientation) {\n',
        '    displayListener.onDisplayChanged(android.view.Display.DEFAULT_DISPLAY)\n    when (targetOrientation) {\n',
      ],
    ],
  },
];

/** The file's text with its mends in place, also when some were there before. Fails when a place isn't as expected. */
export function remendar(fonte: string, { ficheiro, trocas }: Remendo): string {
  // Each swap works on the text that the one before left, so a later place must still be found in
  // it.
  return trocas.reduce((texto, [lugar, remendado]) => {
    const [antes = '', depois, ...outros] = texto.split(texto.includes(remendado) ? remendado : lugar);
    // One occurrence gives exactly two pieces. None leaves depois undefined, and a second one
    // fills outros. An empty depois is accepted, as the place may end the file.
    if (depois === undefined || outros.length) {
      throw new Error(
        `${ficheiro} has changed: see whether its mend, in scripts/android/remendos.ts, is still needed.`,
      );
    }
    // For a text that was mended before, this puts back the same string that was split out.
    return antes + remendado + depois;
  }, fonte);
}

/**
 * Files are written one by one, so a throw leaves the earlier ones mended. The whole can still run
 * again over them, because remendar accepts its own result.
 */
export function remendarPacotes(): void {
  for (const remendo of REMENDOS) {
    writeFileSync(remendo.ficheiro, remendar(readFileSync(remendo.ficheiro, 'utf8'), remendo));
  }
}
