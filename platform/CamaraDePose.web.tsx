import { useEffect, useEffectEvent, useRef } from 'react';
import type { CamaraDePoseProps, Tamanho, Visto } from './camara.tipos';
import { abrirCamaraReal } from './camaraReal.web';
import { abrirCamaraSimulada } from './camaraSimulada.web';
import { fonteDaCamara } from './fonteDaCamara.web';
import { imagemNaVista } from './imagemNaVista';
import { telefone } from './telefone.web';

/** The browser turns the picture upright by itself, so no orientation is ever reported. */
export function CamaraDePose({ resizeMode, processador, aoDetetar, aoFalhar }: CamaraDePoseProps) {
  const caixa = useRef<HTMLDivElement>(null);
  const detetou = useEffectEvent(aoDetetar);
  const falhou = useEffectEvent(aoFalhar);

  useEffect(() => {
    const vista = caixa.current;
    if (!vista) return;
    return abrir(vista, {
      resizeMode,
      processador,
      aoDetetar: (detecao) => detetou(detecao),
      aoFalhar: (erro, quem) => falhou(erro, quem),
    });
  }, [resizeMode, processador]);

  return <div ref={caixa} style={{ position: 'absolute', inset: 0, overflow: 'hidden' }} />;
}

/** Real, drawn and scripted frames all go in through `entregar`. Gives what closes the camera. */
function abrir(vista: HTMLElement, props: Omit<CamaraDePoseProps, 'aoRodar'>): () => void {
  const { resizeMode, processador, aoDetetar, aoFalhar } = props;

  function entregar(visto: Visto, imagem?: Tamanho, inferenceMs?: number): void {
    if (visto !== 'ninguem' && 'message' in visto) {
      aoFalhar(visto, 'detetor');
      return;
    }
    const tamanho = { w: vista.clientWidth, h: vista.clientHeight };
    const naVista = imagemNaVista(imagem ?? tamanho, tamanho, resizeMode);
    aoDetetar({ marcos: visto === 'ninguem' ? [] : visto, inferenceMs, naVista });
  }

  const fechar =
    fonteDaCamara() === 'real'
      ? abrirCamaraReal(vista, resizeMode, entregar, (erro) => aoFalhar(erro, 'camara'))
      : abrirCamaraSimulada(vista, resizeMode, entregar);
  telefone.detetor = { processador, entregar };
  return () => {
    telefone.detetor = null;
    fechar();
    vista.replaceChildren();
  };
}
