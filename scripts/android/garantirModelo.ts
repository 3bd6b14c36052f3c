import { createHash } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { MODELO_DE_POSE } from '@/platform/camara.tipos';

/** Where the pose detector's model comes from: 5.8 MB, under the Apache licence 2.0. No package ships it. */
const ORIGEM = {
  endereco: `https://storage.googleapis.com/mediapipe-models/pose_landmarker/pose_landmarker_lite/float16/1/${MODELO_DE_POSE}`,
  sha256: '59929e1d1ee95287735ddd833b19cf4ac46d29bc7afddbbf6753c459690d574a',
};
const PACIENCIA_MS = 120_000;

const resumoDe = (bytes: Buffer) => createHash('sha256').update(bytes).digest('hex');

async function descarregar(endereco: string): Promise<Buffer> {
  const resposta = await fetch(endereco, { signal: AbortSignal.timeout(PACIENCIA_MS) });
  if (!resposta.ok) throw new Error(`answer ${resposta.status}`);
  return Buffer.from(await resposta.arrayBuffer());
}

/** Sees to it that the pose detector's model lies in `pasta`; without it the app would build, and never see anybody. */
export async function garantirModelo(pasta: string, { endereco, sha256 } = ORIGEM): Promise<void> {
  const ficheiro = join(pasta, MODELO_DE_POSE);
  const guardado = await readFile(ficheiro).catch(() => null);
  if (guardado && resumoDe(guardado) === sha256) return;

  const falha = (razao: string) =>
    new Error(
      `The pose detector's model is missing: ${razao}.\n` +
        `Download ${endereco} to ${ficheiro} and try again. Its SHA-256 must be ${sha256}.`,
    );
  const bytes = await descarregar(endereco).catch((erro: Error) => {
    throw falha(`it could not be downloaded (${erro.message})`);
  });
  if (resumoDe(bytes) !== sha256) throw falha(`what came is not what was expected (SHA-256 ${resumoDe(bytes)})`);
  await mkdir(pasta, { recursive: true });
  await writeFile(ficheiro, bytes);
}
