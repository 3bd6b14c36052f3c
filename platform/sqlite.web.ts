import { deleteDatabaseAsync } from 'expo-sqlite';
import type { Db } from '@/data/db';
import { calar, semTexto } from './calar';
import { abrir } from './sqlite.expo';

const OUTRO_SEPARADOR = 'A aplicação já está aberta noutro separador. Fecha-o e recarrega esta página.';
const SEM_LUGAR = 'Este navegador já não tem lugar para os dados de mais uma conta neste endereço.';

/**
 * Each access to a file costs the browser about a millisecond, whatever its size: large pages and a log that is written
 * in one go make writing several times faster. Without shared memory a log needs the file for itself.
 */
const PREPARAR = `
  PRAGMA page_size = 32768;
  PRAGMA locking_mode = EXCLUSIVE;
  PRAGMA wal_autocheckpoint = 100;
  PRAGMA cache_size = -16000;
`;

/** How many files one address holds, logs included. */
const LUGARES = 16;
const PASTA = 'expo-sqlite';
/** What the library expects at the start of a file that is free. */
const LIVRE = { type: 'write', position: 516, data: new Uint32Array([0xfecc5f80, 0xaccec037]) } as const;

async function criarLugar(pasta: FileSystemDirectoryHandle, nome: string): Promise<void> {
  const escrita = await (await pasta.getFileHandle(nome, { create: true })).createWritable();
  await escrita.write(LIVRE);
  await escrita.close();
}

/** After a reload the former page lets go of its files a moment later; another tab never does. */
const ESPERA_MS = 3000;

async function esperarQueLarguem(ficheiro: FileSystemFileHandle): Promise<void> {
  const limite = performance.now() + ESPERA_MS;
  const preso = () =>
    ficheiro.createWritable().then(
      (escrita) => escrita.abort().then(() => false),
      (erro) => erro.name === 'NoModificationAllowedError',
    );
  while ((await preso()) && performance.now() < limite) await new Promise((seguir) => setTimeout(seguir, 50));
}

/** The library makes six files and then uses those that it finds: more of them make room for more accounts. */
async function arranjarLugares(): Promise<void> {
  const pasta = await (await navigator.storage.getDirectory()).getDirectoryHandle(PASTA, { create: true });
  let ha = 0;
  for await (const ficheiro of pasta.values()) {
    if (ha === 0 && ficheiro.kind === 'file') await esperarQueLarguem(ficheiro as FileSystemFileHandle);
    ha += 1;
  }
  const faltam = Array.from({ length: Math.max(0, LUGARES - ha) }, (_, i) => `lugar-${ha + i}`);
  await Promise.all(faltam.map((nome) => criarLugar(pasta, nome)));
}

let lugares: Promise<void> | undefined;

function emPalavras(erro: unknown): unknown {
  // The worker keeps its first failure to itself: later calls only tell that it never got the files.
  if (/NoModificationAllowedError|Invalid VFS state/.test(String(erro))) return new Error(OUTRO_SEPARADOR);
  return /unable to open database file/.test(String(erro)) ? new Error(SEM_LUGAR) : semTexto(erro);
}

/** The browser's binding: the same library keeps the files in the origin, for one tab at a time. */
export async function abrirBase(ficheiro: string): Promise<Db> {
  // A browser that doesn't allow more files has those that the library makes.
  lugares ??= arranjarLugares().catch(() => {});
  await lugares;
  return abrir(ficheiro, PREPARAR).catch((erro) => Promise.reject(emPalavras(erro)));
}

export async function apagarBase(ficheiro: string): Promise<void> {
  for (const fim of ['', '-journal', '-wal']) await calar(deleteDatabaseAsync(ficheiro + fim));
}
