import { type Aparelho, inerte, nada } from './aparelho';
import { fontesDe } from './expo';
import { ECRA, MARGENS } from './reactNative';
import { pedir } from './rede';

interface Caixa {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What the versions of one view share. */
interface Identidade {
  etiqueta: number;
  /** React's handle, to which its events go. */
  alvo: unknown;
  caixa?: Caixa;
  imagem?: string;
  /** What Android tells the screen reader of it. */
  descricao?: string;
}

/** A native view as React Native's renderer describes it; styles come flattened among the props. */
export interface Vista {
  tipo: string;
  // biome-ignore lint/suspicious/noExplicitAny: each kind of view has props of its own.
  props: Record<string, any>;
  filhos: Vista[];
  identidade: Identidade;
}

const TEXTO = /^RCT(Virtual|Selectable)?Text$|TextInput$/;
/** How PNG, JPEG, GIF, WebP and HEIC begin. */
const DESCODIFICAVEL = /^(\x89PNG|\xff\xd8|GIF8|RIFF.{4}WEBP|.{4}ftyp)/s;
const LINHA = 20;

export const textoDe = (vista: Vista): string =>
  vista.tipo === 'RCTRawText' ? vista.props.text : vista.filhos.map(textoDe).join(TEXTO.test(vista.tipo) ? '' : ' ');

/** Android writes a description only when it has one, so that without a name a button stays busy that was so once. */
function descrever({ identidade, props: { accessibilityLabel, accessibilityState } }: Vista): void {
  const ditos = [accessibilityLabel, accessibilityState?.busy && 'ocupado'].filter(Boolean);
  if (ditos.length) identidade.descricao = ditos.join(', ');
}

export const ehTexto = (vista: Vista): boolean => TEXTO.test(vista.tipo);

/** The view and all in it that can be seen: of a stack, only the screen on top. */
export function visiveis(vista: Vista): Vista[] {
  if (vista.props.display === 'none') return [];
  return [vista, ...(vista.tipo === 'RNSScreenStack' ? vista.filhos.slice(-1) : vista.filhos).flatMap(visiveis)];
}

/** The native side of the renderer: it keeps the tree, loads its pictures and tells the views a size. */
export function criarVistas(aparelho: Aparelho) {
  const { falta, trabalhar } = aparelho;
  const fontes = fontesDe(aparelho);
  let raiz: Vista[] = [];
  let porMontar = false;
  let entregar: (alvo: unknown, evento: string, dados: object) => void = nada;

  const emitir = ({ identidade }: Vista, evento: string, dados: object = {}) =>
    entregar(identidade.alvo, evento, { target: identidade.etiqueta, ...dados });

  async function carregarImagem(vista: Vista, uri: string): Promise<void> {
    const resposta = await pedir(aparelho, uri, { headers: { ...vista.props.headers } }).catch(() => null);
    const legivel = resposta?.status === 200 && DESCODIFICAVEL.test(resposta.corpo.toString('latin1', 0, 12));
    const comToken = 'Authorization' in { ...vista.props.headers };
    if (resposta?.status === 401 && !comToken) falta(`A picture was fetched without its token: ${uri}`);
    if (resposta?.status === 200 && !legivel) falta(`The phone cannot decode this picture: ${uri}`);
    emitir(vista, legivel ? 'topLoad' : 'topError', { source: { uri } });
  }

  /** No real layout: enough for a chart to get a width and for a list to draw the rows that a phone would. */
  function dispor(vista: Vista, y: number, largura: number, alturaDoPai?: number): number {
    const { props, filhos, identidade, tipo } = vista;
    descrever(vista);
    const width = typeof props.width === 'number' ? props.width : largura;
    const emFila = props.flexDirection === 'row';
    let height = 0;
    for (const filho of filhos) {
      const dele = emFila ? dispor(filho, 0, width) : dispor(filho, height, width, props.height);
      if (filho.props.position !== 'absolute') height = emFila ? Math.max(height, dele) : height + dele;
    }
    // A canvas has no height of its own: it takes the room that is left.
    if (props.flex && props.onLayout && props.role === 'img') height = ECRA.height / 2;
    if (tipo === 'RCTScrollView') height = ECRA.height;
    if (tipo === 'CameraView') height = alturaDoPai ?? ECRA.height;
    height = typeof props.height === 'number' ? props.height : Math.max(height, props.minHeight || 0, LINHA) || LINHA;
    const antes = identidade.caixa;
    identidade.caixa = { x: 0, y, width, height };
    if (!antes && tipo === 'RNCSafeAreaProvider') emitir(vista, 'topInsetsChange', MARGENS);
    if (!antes && tipo === 'CameraView') emitir(vista, 'topViewReady');
    if (props.onLayout && (antes?.y !== y || antes.width !== width || antes.height !== height)) {
      emitir(vista, 'topLayout', { layout: identidade.caixa });
    }
    const uri = tipo === 'RCTImageView' && props.source?.[0]?.uri;
    if (/^https?:/.test(uri) && uri !== identidade.imagem) {
      identidade.imagem = uri;
      void carregarImagem(vista, uri);
    }
    return props.position === 'absolute' ? 0 : height;
  }

  function clonar(vista: Vista, props: object | undefined, filhos: Vista[]): Vista {
    const nova = { ...vista, props: { ...vista.props, ...props }, filhos };
    const familia = nova.props.fontFamily;
    if (/_\d00/.test(familia) && !fontes.includes(familia)) falta(`The font ${familia} is not in the build.`);
    return nova;
  }

  const medir = (vista: Vista, contar: (...medidas: number[]) => void) => {
    const { width, height } = vista.identidade.caixa ?? ECRA;
    contar(0, 0, width, height, 0, 0);
  };

  const gestor = {
    ...inerte('setIsJSResponder', 'sendAccessibilityEvent', 'configureNextLayoutAnimation'),
    createNode: (etiqueta: number, tipo: string, _raiz: number, props: object, alvo: unknown) =>
      clonar({ tipo, props: {}, filhos: [], identidade: { etiqueta, alvo } }, props, []),
    cloneNodeWithNewProps: (vista: Vista, props: object) => clonar(vista, props, [...vista.filhos]),
    cloneNodeWithNewChildren: (vista: Vista) => clonar(vista, undefined, []),
    cloneNodeWithNewChildrenAndProps: (vista: Vista, props: object) => clonar(vista, props, []),
    appendChild(pai: Vista, filho: Vista) {
      pai.filhos.push(filho);
      if (filho.tipo !== 'RCTRawText' || ehTexto(pai)) return;
      // The fault names the text's neighbours, and some of them are yet to come.
      queueMicrotask(() => falta(`Text outside a <Text>: "${filho.props.text}", in "${textoDe(pai).slice(0, 100)}"`));
    },
    createChildSet: () => [],
    appendChildToSet: (conjunto: Vista[], vista: Vista) => conjunto.push(vista),
    completeRoot(_raiz: number, conjunto: Vista[]) {
      raiz = conjunto;
      if (porMontar) return;
      porMontar = true;
      void trabalhar(nada).then(() => {
        porMontar = false;
        for (const vista of raiz) dispor(vista, 0, ECRA.width);
      });
    },
    registerEventHandler(tratar: typeof entregar) {
      entregar = tratar;
    },
    dispatchCommand: (_vista: Vista, comando: string) => aparelho.fez(comando),
    findShadowNodeByTag_DEPRECATED: (etiqueta: number) =>
      raiz.flatMap(visiveis).find((v) => v.identidade.etiqueta === etiqueta),
    unstable_getCurrentEventPriority: () => 0,
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
  };

  /** What a ref asks of its view. */
  const dom = {
    ...inerte('setNativeProps', 'measureLayout'),
    linkRootNode: () => ({}),
    isConnected: () => true,
    measure: medir,
    measureInWindow: medir,
  };

  return { gestor, dom, emitir, visiveis: () => raiz.flatMap(visiveis) };
}
