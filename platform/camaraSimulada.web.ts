import type { Ajuste, Cena, Marcos, Ponto, Tamanho, Visto } from './camara.tipos';
import { fonteDaCamara } from './fonteDaCamara.web';
import { imagemNaVista } from './imagemNaVista';
import { marcosDaFigura } from './marcosDaFigura';
import { telefone } from './telefone.web';

const FOTOGRAMA_MS = 33;
/** The figure jumps three fifths of its torso: 30 cm for one of 50. */
const SALTO = { altura: 0.15, ms: 600 };

/** Limbs as the model's landmarks that they run through, with their colour and thickness in heights of the view. */
const TRACOS: [marcos: number[], cor: string, grossura: number][] = [
  [[23, 25, 27], '#10141a', 0.056],
  [[24, 26, 28], '#10141a', 0.056],
  [[29, 31], '#f4f7f2', 0.032],
  [[30, 32], '#f4f7f2', 0.032],
  [[11, 13, 15], '#3f7fc4', 0.038],
  [[12, 14, 16], '#3f7fc4', 0.038],
  [[11, 12, 24, 23, 11], '#3f7fc4', 0.056],
  [[0, 0], '#c99672', 0.12],
  [[15, 15], '#f4f7f2', 0.048],
  [[16, 16], '#f4f7f2', 0.048],
];

function desenhar(tela: HTMLCanvasElement, vista: Tamanho, marcos: Marcos, naVista: (marco: Ponto) => Ponto): void {
  // Setting the canvas's size wipes it, too.
  Object.assign(tela, { width: vista.w * devicePixelRatio, height: vista.h * devicePixelRatio });
  const pincel = tela.getContext('2d');
  if (!pincel) return;
  pincel.scale(devicePixelRatio, devicePixelRatio);
  for (const [indices, cor, grossura] of TRACOS) {
    const pontos = indices.flatMap((i) => marcos[i] ?? []).map(naVista);
    const lineWidth = grossura * vista.h;
    Object.assign(pincel, { strokeStyle: cor, fillStyle: cor, lineWidth, lineCap: 'round', lineJoin: 'round' });
    pincel.beginPath();
    // The offset makes a dot of a line without length.
    for (const [n, { x, y }] of pontos.entries()) pincel.lineTo(x + n / 100, y);
    if (indices[0] === indices.at(-1)) pincel.fill();
    pincel.stroke();
  }
}

/** A person who stands, follows the mouse with the right hand, and jumps at a click or the up arrow. */
function criarFigura(vista: HTMLElement, signal: AbortSignal): () => Cena {
  let maoDireita: Ponto | undefined;
  let saltou = Number.NEGATIVE_INFINITY;
  const saltar = () => {
    if (performance.now() - saltou > SALTO.ms) saltou = performance.now();
  };
  const seguir = ({ clientX, clientY }: PointerEvent) => {
    const { left, top, width, height } = vista.getBoundingClientRect();
    const [x, y] = [(clientX - left) / width, (clientY - top) / height];
    maoDireita = x >= 0 && x <= 1 && y >= 0 && y <= 1 ? { x, y } : undefined;
  };
  addEventListener('pointermove', seguir, { signal, capture: true });
  addEventListener('keydown', ({ key }) => key === 'ArrowUp' && saltar(), { signal, capture: true });
  vista.addEventListener('pointerdown', saltar, { signal });

  return () => {
    const voo = (performance.now() - saltou) / SALTO.ms;
    const subida = voo < 1 ? SALTO.altura * 4 * voo * (1 - voo) : 0;
    return { ve: marcosDaFigura({ maoDireita, subida, proporcao: vista.clientWidth / vista.clientHeight }) };
  };
}

/** The script goes on where it was when a detector is made anew. */
const leitura = { guiao: telefone.guiao, cena: -1, desde: 0 };

/** However busy the page is, no scene is skipped. */
function cenaDoGuiao(): Cena | undefined {
  if (leitura.guiao !== telefone.guiao) Object.assign(leitura, { guiao: telefone.guiao, cena: -1 });
  const atual = leitura.guiao[leitura.cena];
  const seguinte = leitura.guiao[leitura.cena + 1];
  if (seguinte && performance.now() - leitura.desde >= (atual?.ms ?? 0)) {
    Object.assign(leitura, { cena: leitura.cena + 1, desde: performance.now() });
    return seguinte;
  }
  return atual && (atual.ve === 'ninguem' || Array.isArray(atual.ve)) ? atual : undefined;
}

/** The drawn figure or a test's script, in the camera's place. Gives what ends it. */
export function abrirCamaraSimulada(
  vista: HTMLElement,
  ajuste: Ajuste,
  entregar: (visto: Visto, imagem?: Tamanho) => void,
): () => void {
  const tela = document.createElement('canvas');
  tela.style.cssText = 'display:block;width:100%;height:100%;background:linear-gradient(#3a4753 78%,#2f5239 78%)';
  const rotulo = Object.assign(document.createElement('span'), { textContent: 'Simulação' });
  rotulo.style.cssText =
    'position:absolute;top:70px;right:10px;padding:2px 10px;border-radius:10px;' +
    'background:#000;color:#fff;font:600 12px system-ui;pointer-events:none';
  vista.append(tela, rotulo);

  const fim = new AbortController();
  const figura = criarFigura(vista, fim.signal);
  let desenhado = '';
  const relogio = setInterval(() => {
    const tamanho = { w: vista.clientWidth, h: vista.clientHeight };
    if (!tamanho.w || !tamanho.h) return;
    const cena = fonteDaCamara() === 'guiao' ? cenaDoGuiao() : figura();
    if (!cena) return;
    const { ve, imagem } = cena;
    // Without a graphics card, painting a figure that stands still would keep a processor busy.
    const quadro = JSON.stringify([tamanho, ve, imagem]);
    if (quadro !== desenhado) {
      desenhar(tela, tamanho, Array.isArray(ve) ? ve : [], imagemNaVista(imagem ?? tamanho, tamanho, ajuste));
    }
    desenhado = quadro;
    entregar(ve, imagem);
  }, FOTOGRAMA_MS);

  return () => {
    clearInterval(relogio);
    fim.abort();
  };
}
