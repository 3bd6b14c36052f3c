import { alertaDoSistema } from './alertaDoSistema';
import { t } from './traducao';

export interface BotaoDeAlerta {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface Alerta {
  title?: string;
  message?: string;
  buttons?: BotaoDeAlerta[];
}

type Anfitriao = (alerta: Alerta) => void;
let anfitriao: Anfitriao | null = null;

/** The mounted host receives every alert; the last to register holds the place. */
export function receberAlertas(novo: Anfitriao): () => void {
  anfitriao = novo;
  return () => {
    if (anfitriao === novo) anfitriao = null;
  };
}

/** Shows a message or a question. An alert already on show is replaced; the answer comes through `onPress`. */
export function appAlert(title?: string, message?: string, buttons?: BotaoDeAlerta[]): void {
  (anfitriao ?? alertaDoSistema)({ title, message, buttons });
}

interface Resposta {
  label: string;
  onPress: () => unknown;
  /** The button is destructive unless this says otherwise. */
  style?: 'default';
  /** The label of the way out, where it isn't "Cancelar". */
  cancelar?: string;
}

/** Asks before something that can't be taken back. */
export function confirmar(
  titulo: string,
  texto: string | undefined,
  { label, onPress, style, cancelar }: Resposta,
): void {
  appAlert(titulo, texto, [
    { text: cancelar ?? t('common.cancel'), style: 'cancel' },
    { text: label, style: style ?? 'destructive', onPress: () => void onPress() },
  ]);
}

type Papel = 'principal' | 'perigo' | 'neutro';

/** How a button of an alert looks. */
export function papelDoBotao(botao: BotaoDeAlerta, ultimo: boolean): Papel {
  if (botao.style === 'destructive') return 'perigo';
  if (botao.style === 'default') return 'principal';
  return !botao.style && ultimo ? 'principal' : 'neutro';
}
