import type { Ajuste, Ponto, Tamanho } from './camara.tipos';

/** Where a point of the camera's picture lies in a view that shows the picture centred and mirrored, in pixels. */
export function imagemNaVista(imagem: Tamanho, vista: Tamanho, ajuste: Ajuste): (ponto: Ponto) => Ponto {
  const escala = (ajuste === 'cover' ? Math.max : Math.min)(vista.w / imagem.w, vista.h / imagem.h);
  return ({ x, y }) => ({
    x: vista.w / 2 + (0.5 - x) * imagem.w * escala,
    y: vista.h / 2 + (y - 0.5) * imagem.h * escala,
  });
}
