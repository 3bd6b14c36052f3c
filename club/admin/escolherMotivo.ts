import { t } from '@/shell/traducao';
import { appAlert } from '@/ui';

/** Offers reasons written beforehand. The chosen one travels as it reads here, in the administrator's language. */
export function escolherMotivo(
  titulo: string,
  texto: string,
  motivos: readonly string[],
  aoEscolher: (motivo: string) => void,
): void {
  appAlert(titulo, texto, [
    ...motivos.map((text) => ({ text, onPress: () => aoEscolher(text) })),
    { text: t('common.cancel'), style: 'cancel' },
  ]);
}
