import { calar } from './calar';
import type { PedidoDeFoto } from './fotos.tipos';
import { painel } from './telefone.web';

export function pedirFicheiro(accept: string): Promise<File | null> {
  return new Promise((resolve) => {
    const campo = Object.assign(document.createElement('input'), { type: 'file', accept });
    campo.onchange = () => resolve(campo.files?.[0] ?? null);
    campo.oncancel = () => resolve(null);
    campo.click();
  });
}

/**
 * As the phone's picker does: whatever the picture was, it becomes a JPEG, without the place where it was taken. A
 * square is cut out of its middle.
 */
export async function emJpeg(
  imagem: ImageBitmapSource,
  { qualidade = 0.7, quadrada }: Partial<PedidoDeFoto> = {},
): Promise<Blob> {
  const pontos = await createImageBitmap(imagem);
  const lado = Math.min(pontos.width, pontos.height);
  const [largura, altura] = quadrada ? [lado, lado] : [pontos.width, pontos.height];
  const tela = new OffscreenCanvas(largura, altura);
  tela.getContext('2d')?.drawImage(pontos, (largura - pontos.width) / 2, (altura - pontos.height) / 2);
  return tela.convertToBlob({ type: 'image/jpeg', quality: qualidade });
}

let veFotografias = false;

/** One of the computer's own pictures stands for one of the phone's. */
export async function daGaleria(pedido?: PedidoDeFoto): Promise<Blob | 'cancelada' | 'semPermissao'> {
  veFotografias ||= await painel('Fotografias', 'A app pode ver as tuas fotografias?', [
    { rotulo: 'Permitir', valor: true },
    { rotulo: 'Não permitir', valor: false },
  ]);
  if (!veFotografias) return 'semPermissao';
  const imagem = await pedirFicheiro('image/*');
  return imagem ? calar(emJpeg(imagem, pedido)) : 'cancelada';
}
