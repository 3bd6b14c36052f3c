import type { DocumentoEscolhido, OrigemDoDocumento } from './documentos.tipos';
import { painel } from './telefone.web';

const CANCELADO: DocumentoEscolhido = { tipo: 'cancelado' };
const SEM_PERMISSAO: DocumentoEscolhido = { tipo: 'semPermissao' };

let copia: string | null = null;

function guardar(conteudo: Blob, nome: string | null): DocumentoEscolhido {
  largarDocumento();
  copia = URL.createObjectURL(conteudo);
  return { tipo: 'escolhido', uri: copia, nome };
}

function pedirFicheiro(accept: string): Promise<File | null> {
  return new Promise((resolve) => {
    const campo = Object.assign(document.createElement('input'), { type: 'file', accept });
    campo.onchange = () => resolve(campo.files?.[0] ?? null);
    campo.oncancel = () => resolve(null);
    campo.click();
  });
}

/** As the phone's picker does: whatever the picture was, it becomes a JPEG, without the place where it was taken. */
async function emJpeg(imagem: ImageBitmapSource): Promise<Blob> {
  const pontos = await createImageBitmap(imagem);
  const tela = new OffscreenCanvas(pontos.width, pontos.height);
  tela.getContext('2d')?.drawImage(pontos, 0, 0);
  return tela.convertToBlob({ type: 'image/jpeg', quality: 0.7 });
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

let veFotografias = false;

async function daGaleria(): Promise<DocumentoEscolhido> {
  veFotografias ||= await painel('Fotografias', 'A app pode ver as tuas fotografias?', [
    { rotulo: 'Permitir', valor: true },
    { rotulo: 'Não permitir', valor: false },
  ]);
  if (!veFotografias) return SEM_PERMISSAO;
  const imagem = await pedirFicheiro('image/*');
  return imagem ? guardar(await emJpeg(imagem), null) : CANCELADO;
}

/** The computer's own files; the camera is a panel with a sample card in front of it. */
export async function escolherDocumento(origem: OrigemDoDocumento): Promise<DocumentoEscolhido> {
  if (origem === 'camara') return tirarFoto();
  if (origem === 'galeria') return daGaleria();
  const pdf = await pedirFicheiro('application/pdf');
  return pdf ? guardar(pdf, pdf.name) : CANCELADO;
}

export function largarDocumento(): void {
  if (copia) URL.revokeObjectURL(copia);
  copia = null;
}
