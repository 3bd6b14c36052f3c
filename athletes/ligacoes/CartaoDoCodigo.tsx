import { copiarTexto } from '@/platform/areaDeTransferencia';
import { partilharTexto } from '@/platform/partilha';
import { useI18n } from '@/shell/i18n';
import { appAlert, Cartao, Fila, Label, SecondaryButton, Text } from '@/ui';

/** The code that athletes type into their own app to ask for a link. */
export function CartaoDoCodigo({ codigo }: { codigo: string }) {
  const { t } = useI18n();
  const copiar = () =>
    copiarTexto(codigo).then(
      () => appAlert(t('atletasLigados.codeCopiedTitle'), t('atletasLigados.codeCopiedBody')),
      () => appAlert(t('atletasLigados.copyFailTitle'), t('atletasLigados.copyFailBody')),
    );
  // A share sheet that doesn't open is like one dismissed: the code is still there to copy.
  const partilhar = () => partilharTexto(t('atletasLigados.shareMessage', { code: codigo })).catch(() => {});

  return (
    <Cartao gap={12}>
      <Label campo style={{ textAlign: 'center', marginBottom: -6 }}>
        {t('atletasLigados.yourCode')}
      </Label>
      <Text selectable letra="figura" cor="accent" centro style={{ letterSpacing: 3 }}>
        {codigo}
      </Text>
      <Fila quebra>
        <SecondaryButton icon="copy" label={t('atletasLigados.copyCode')} onPress={copiar} style={{ flexGrow: 1 }} />
        <SecondaryButton icon="share" label={t('atletasLigados.share')} onPress={partilhar} style={{ flexGrow: 1 }} />
      </Fila>
      <Text letra="detalhe" centro>
        {t('atletasLigados.codeHint')}
      </Text>
    </Cartao>
  );
}
