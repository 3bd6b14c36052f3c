/*
 * Turns a panel's photo, a gallery picture or a chosen file into an object URL. Each source ends
 * in `guardar`, which releases the earlier copy before making the next, so `copia` holds the one
 * that is alive. Cancelling or refusing returns before that and leaves the earlier copy usable.
 */
import { type DocumentoEscolhido, type OrigemDoDocumento, TIPOS_ACEITES } from './documentos.tipos';
import { daGaleria, emJpeg, pedirFicheiro } from './galeria.web';
import { painel } from './telefone.web';

const CANCELADO: DocumentoEscolhido = { tipo: 'cancelado' };
const SEM_PERMISSAO: DocumentoEscolhido = { tipo: 'semPermissao' };

let copia: string | null = null;

function guardar(conteudo: Blob, nome: string | null, mime: string | null = null): DocumentoEscolhido {
  // This must come before the assignment: afterwards `copia` would hold the new URL, and that one
  // would be revoked.
  largarDocumento();
  copia = URL.createObjectURL(conteudo);
  return { tipo: 'escolhido', uri: copia, nome, mime };
}

/** What the browser phone's camera sees. */
function cartaoDeExemplo(): OffscreenCanvas {
  const tela = new OffscreenCanvas(800, 500);
  const desenho = tela.getContext('2d');
  if (!desenho) return tela;
  desenho.fillStyle = '#5b4a3a';
  desenho.fillRect(0, 0, 800, 500);
  desenho.fillStyle = '#f3efe4';
  desenho.fillRect(60, 50, 680, 400);
  // The title, the block and the three bars all take this colour.
  desenho.fillStyle = '#1f3d2b';
  desenho.font = '700 44px sans-serif';
  desenho.fillText('CARTÃO DE EXEMPLO', 100, 130);
  desenho.fillRect(100, 180, 170, 210);
  for (const y of [200, 260, 320]) desenho.fillRect(310, y, 360, 14);
  return tela;
}

async function tirarFoto(): Promise<DocumentoEscolhido> {
  const resposta = await painel('Câmara', 'À frente da câmara está um cartão de exemplo.', [
    { rotulo: 'Fotografar', valor: 'tirar' },
    { rotulo: 'Cancelar', valor: 'cancelar' },
    { rotulo: 'Recusar a câmara', valor: 'recusar' },
  ]);
  if (resposta === 'recusar') return SEM_PERMISSAO;
  return resposta === 'tirar' ? guardar(await emJpeg(cartaoDeExemplo()), null) : CANCELADO;
}

/** The computer's own files; the camera is a panel with a sample card in front of it. */
export async function escolherDocumento(origem: OrigemDoDocumento): Promise<DocumentoEscolhido> {
  if (origem === 'camara') return tirarFoto();
  if (origem === 'galeria') {
    const imagem = await daGaleria();
    if (imagem === 'semPermissao') return SEM_PERMISSAO;
    // No request was passed to `daGaleria`, so the JPEG is uncropped and has the default quality
    // of 0.7.
    return imagem === 'cancelada' ? CANCELADO : guardar(imagem, null);
  }
  const ficheiro = await pedirFicheiro(TIPOS_ACEITES[origem].join());
  // The browser gives an empty type for a file it doesn't recognise; that becomes null.
  return ficheiro ? guardar(ficheiro, ficheiro.name, ficheiro.type || null) : CANCELADO;
}

export function largarDocumento(): void {
  if (copia) URL.revokeObjectURL(copia);
  copia = null;
}
