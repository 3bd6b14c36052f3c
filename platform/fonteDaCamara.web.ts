import { painel, type Telefone, telefone } from './telefone.web';

type Fonte = Exclude<Telefone['camara'], 'perguntar'>;

let escolhida: Fonte = 'recusada';
let pergunta: Promise<Fonte> | undefined;

/** What stands before the browser phone's camera. */
export const fonteDaCamara = (): Fonte => (telefone.camara === 'perguntar' ? escolhida : telefone.camara);

/** Asks anew each time, so that opening a screen again is the way to another choice. */
export async function escolherFonte(): Promise<Fonte> {
  if (telefone.camara !== 'perguntar') return telefone.camara;
  pergunta ??= painel<Fonte>(
    'Câmara',
    'A app pode usar a câmara?\n\nA figura simulada é um desenho: uma das mãos segue o rato, e salta com a tecla ↑ ou com um clique na imagem.',
    [
      { rotulo: 'Câmara do computador', valor: 'real' },
      { rotulo: 'Figura simulada', valor: 'figura' },
      { rotulo: 'Não permitir', valor: 'recusada' },
    ],
  );
  escolhida = await pergunta;
  pergunta = undefined;
  return escolhida;
}
