import { useLayoutEffect, useState } from 'react';
import type { TelaViva } from '../geometria/useTela';
import { criarDedo, type Dedo, type Mesa } from './criarDedo';
import { toqueEmApresentar } from './toqueEmApresentar';
import type { Editor } from './useEditor';

/** Binds the finger to the editor and its canvas. */
export function useDedo(editor: Editor, { frame, movimento, largura, altura }: TelaViva, cabecalho: number): Dedo {
  const { desenho, atual, total, ferramenta, selecao, grelha, apresentar, aReproduzir, editavel, editar } = editor;
  const mesa: Mesa = {
    // Just after the wheel, what shows is ahead of what is drawn.
    frame: () => movimento.adiantado() ?? frame,
    largura,
    altura,
    cabecalho,
    passos: desenho.steps,
    atual,
    ferramenta,
    selecao,
    grelha,
    apresentar,
    editavel,
    editar,
    selecionar: editor.selecionar,
    abrirPeca: editor.abrirPeca,
    apontar(x, arrastou) {
      // A touch that a second finger joined was cancelled, and never ends here.
      const fim = toqueEmApresentar({ x, largura, atual, total, arrastou, doisDedos: false, aReproduzir });
      if (fim.pararReproducao) editor.reproduzir(false);
      if (fim.destino !== null) editor.irPara(fim.destino);
    },
  };
  const [dedo] = useState(() => criarDedo(mesa));
  useLayoutEffect(() => dedo.usar(mesa));
  return dedo;
}
