import type { Db } from '@/data/db';
import { comRecusa, type Ficheiro, ficheiro } from '../http/entrada';
import { naoEncontrado, Recusa } from '../http/recusa';
import { Conteudo } from '../http/rota';
import { novoToken } from '../http/segredos';

/** Whose picture it is: `foto:<account>`, `emblema:<account>` or `equipa:<team>`. */
type Chave = `${'foto' | 'emblema' | 'equipa'}:${number}`;

const MAXIMO_MB = 15;
/** How each kind begins, a letter for each byte. */
const INICIOS = {
  'image/jpeg': /^\xff\xd8\xff/,
  'image/png': /^\x89PNG\r\n/,
  'image/webp': /^RIFF.{4}WEBP/s,
  // After `ftyp` such a file lists its brands, four letters each; one of them has to be HEIC's.
  'image/heic': /^.{4}ftyp(?:.{4})*?hei[cxms]/s,
};
const INICIO_EM_BASE64 = 88;

/** An uploaded picture. Its type is read from its first bytes, since phones only go by the file's name. */
export const imagem = comRecusa<Ficheiro>(
  {
    ler(valor, nome) {
      const lido = ficheiro(String((valor as Ficheiro | undefined)?.tipo)).ler(valor, nome);
      const inicio = Buffer.from(lido.base64.slice(0, INICIO_EM_BASE64), 'base64').toString('latin1');
      const [tipo] = Object.entries(INICIOS).find(([, comeca]) => comeca.test(inicio)) ?? [];
      const cabe = Buffer.byteLength(lido.base64, 'base64') <= MAXIMO_MB * 1024 * 1024;
      if (!tipo || !cabe) throw new Recusa(422, 'Esta imagem não serve.');
      return { ...lido, tipo };
    },
  },
  `A imagem tem de ser JPEG, PNG, HEIC ou WebP, com ${MAXIMO_MB} MB no máximo.`,
);

/** Each upload gets a new public reference, so that an old one leads nowhere. */
export const guardarImagem = (db: Db, chave: Chave, { tipo, base64 }: Ficheiro) =>
  db.run('INSERT OR REPLACE INTO imagens (chave, ref, tipo, base64) VALUES (?, ?, ?, ?)', [
    chave,
    novoToken(),
    tipo,
    base64,
  ]);

export const apagarImagem = (db: Db, chave: Chave) => db.run('DELETE FROM imagens WHERE chave = ?', [chave]);

export const refDaImagem = async (db: Db, chave: Chave) =>
  (await db.first<{ ref: string }>('SELECT ref FROM imagens WHERE chave = ?', [chave]))?.ref ?? null;

/** Undefined when there is none, which for a photo is no fault: phones ask without knowing. */
export async function procurarImagem(db: Db, chave: Chave): Promise<Conteudo | undefined> {
  const achada = await db.first<{ tipo: string; base64: string }>('SELECT tipo, base64 FROM imagens WHERE chave = ?', [
    chave,
  ]);
  return achada ? new Conteudo(achada.tipo, Buffer.from(achada.base64, 'base64')) : undefined;
}

export async function lerImagem(db: Db, chave: Chave): Promise<Conteudo> {
  const achada = await procurarImagem(db, chave);
  if (!achada) throw naoEncontrado('Não há imagem.');
  return achada;
}
